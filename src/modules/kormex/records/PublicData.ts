import type { PageId } from '../cfg/PageId';
import type { TripFinishData } from './booking/TripFinishData';
import type { DisplayEvent } from './DisplayEvent';
import type { FareFamilyContent } from './FareFamilyContent';
import type { FlightServices } from './FlightServices';
import type { PackageShopperData } from './packages/PackageShopperData';
import type { QuestionEvent } from './QuestionEvent';
import type { ServerMessage } from './ServerMessage';
import type { SearchPagesData } from './search/SearchPagesData';

/** What all templates of a page share: mainly, what lies over the page. */
export interface PublicData extends SearchPagesData, Partial<TripFinishData> {
  errorDialogOpen?: boolean;
  /** The messages of the dialog; they stay after it has closed. */
  messages?: ServerMessage[];
  /** The same, as they have come, and on which page: what follows on closing is told by the first of each group. */
  messageGroups?: { page: PageId; messages: ServerMessage[] }[];
  extraData?: DisplayEvent['extraData'] | null;

  popupYesNoQuestionOpen?: boolean;
  /** The question, or the text of the loader. */
  message?: string | null;
  cbScope?: QuestionEvent['callbackScope'];
  cbYes?: QuestionEvent['callbackYes'];
  cbNo?: QuestionEvent['callbackNo'];
  /** The question is whether to go on without an activation. */
  activationWarning?: boolean;

  fareFamilyContentView?: boolean;
  fareFamilyContentsToBeDisplayed?: FareFamilyContent[];
  catalogServicesView?: boolean;
  baggageServicesToBeDisplayed?: FlightServices[];
  popUpView?: boolean;
  /** Arguments of the latest title of the hotel list. */
  valueToSave?: unknown[];

  /** Replaced whenever the loader is to be drawn anew. */
  refreshLoader?: object;
  /** The traveller has tapped the offline banner away. */
  hidemsg?: boolean;
  /** The login page asks for an activation code as well. */
  activationData?: boolean;
  /** The approver has chosen all that a decision on a trip needs, and can confirm it. */
  showButton?: boolean;
  /** The site has not taken the last decision. */
  isRefused?: boolean;
  /** Is there after the login, on a site with packages. */
  packageShopper?: PackageShopperData;
}
