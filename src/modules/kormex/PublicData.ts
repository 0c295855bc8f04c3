import type { ServerMessage } from './ServerMessage';

/** What all templates of a page share: mainly, what lies over the page. */
export interface PublicData {
  errorDialogOpen?: boolean;
  /** Those of the message dialog. */
  messages?: ServerMessage[];
  popupYesNoQuestionOpen?: boolean;
  fareFamilyContentView?: boolean;
  catalogServicesView?: boolean;
  popUpView?: boolean;
  /** Arguments of the latest title of the hotel list. */
  valueToSave?: unknown[];
}
