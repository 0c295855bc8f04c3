import type { PageId } from '../cfg/PageId';
import type { TripFinishData } from './booking/TripFinishData';
import type { DisplayEvent } from './DisplayEvent';
import type { FareFamilyContent } from './FareFamilyContent';
import type { FlightServices } from './FlightServices';
import type { PackageShopperData } from './packages/PackageShopperData';
import type { QuestionEvent } from './QuestionEvent';
import type { ServerMessage } from './ServerMessage';
import type { SearchPagesData } from './search/SearchPagesData';

/** The data that all templates of a page share. Most of it belongs to dialogs and other overlays. */
export interface PublicData extends SearchPagesData, Partial<TripFinishData> {
  errorDialogOpen?: boolean;
  /** The messages in the message dialog. They are kept after the traveller has closed the dialog. */
  messages?: ServerMessage[];
  /**
   * The entries of `messages` in the groups in which they arrived. `page` is the page that was open then. The first
   * message of a group determines what happens when the dialog is closed.
   */
  messageGroups?: { page: PageId; messages: ServerMessage[] }[];
  extraData?: DisplayEvent['extraData'] | null;

  popupYesNoQuestionOpen?: boolean;
  /** The text of the yes/no question, or of the loader that covers the page. */
  message?: string | null;
  cbScope?: QuestionEvent['callbackScope'];
  cbYes?: QuestionEvent['callbackYes'];
  cbNo?: QuestionEvent['callbackNo'];
  /** Whether the question is about an opened link that contains an activation code. */
  activationWarning?: boolean;

  fareFamilyContentView?: boolean;
  fareFamilyContentsToBeDisplayed?: FareFamilyContent[];
  catalogServicesView?: boolean;
  baggageServicesToBeDisplayed?: FlightServices[];
  popUpView?: boolean;
  /**
   * The arguments of the latest "navigation.updateTitle" event from the hotel list. They contain the function of the
   * filter button.
   */
  valueToSave?: unknown[];

  /** Replaced with a new value to refresh the loader. */
  refreshLoader?: object;
  /** Whether the traveller has dismissed the offline banner. */
  hidemsg?: boolean;
  /** Whether the login page also shows the field for an activation code. */
  activationData?: boolean;
  /** Whether the button that confirms the approver's decision is enabled. */
  showButton?: boolean;
  /** True if the booking site hasn't accepted the approver's last decision. */
  isDecisionRefused?: boolean;
  /** The data of the package search. Set after the login if the site sells packages. */
  packageShopper?: PackageShopperData;
}
