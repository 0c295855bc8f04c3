import type { ActivationData } from '#kormex/records/ActivationData';
import type { CodeAndName } from '#kormex/records/CodeAndName';
import type { AutocompleteFileRequest } from '#kormex/records/search/AutocompleteFile';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import type { TripRecord } from '#kormex/records/TripRecord';
import type { User } from '#kormex/records/User';
import type { AppInfo } from '#types/phone';
import type { SiteTrip } from '../trips/siteTrip';
import type { TripData } from '../trips/TripData';
import type { LoginInput } from './LoginInput';

/** Called when a login has ended: with its answer or, with `executeAfter`, when the landing page has loaded. */
export type LoginCompletedCallback =
  ((failed?: 0) => void) | { fn: (failed?: 0) => void; scope?: object; executeAfter?: boolean };

/** Where the login stands; null where only the traveller can log in. */
export type LoginState =
  /** There is no session, or none any more: the next step that needs the site logs in first. */
  | 'due'
  /** A login is under way, or the site has answered nothing since. If the session ends now, the next one would, too. */
  | 'new'
  | 'open';

/** The device, and the login that is under way. */
export interface DeviceData {
  activationData: ActivationData;
  farmUrl: string;
  deviceIdCode: string;
  helpdeskLoginname: string;
  helpdeskOrganisation: string;
  helpdeskLoginname2: string;

  /** The last login. It holds the password only until the site has decided on it. */
  loginInput: LoginInput;
  loginCompletedCallback: LoginCompletedCallback;
  directLoginAfterActivation: boolean;
  trackManualLogin: boolean;

  appConfig: object;
  appInfo: AppInfo;
  platformInfo: { platform?: string; version?: string };
  /** A page shows a dialog of its own. */
  isDialogOpen: boolean;
  killTestCallback: ((argument: unknown) => void) | { fn: (argument: unknown) => void; scope?: object };

  // Sub-modules and layout as they stand before the login; nothing reads them
  calendarCtrl: Record<string, never>;
  bookingCtrl: Record<string, never>;
  layout: { current: null; transition: null };
}

/** What is kept from the login to the logout. Of it a session that is renewed ends the page ticket and the past trips. */
export interface LoginData {
  user: User;
  loginState: LoginState;
  /** The booking site's token of the current booking. */
  pageTicket: string;
  /**
   * "open" after an answer that has not come: the next step needs a new page ticket. One that came without a ticket makes
   * another "possible": the last one counts until the site refuses something.
   */
  ticketDoubt: 'open' | 'possible';
  /** When the request was sent whose answer has brought the page ticket, by `performance.now`. */
  ticketSentAt: number;
  /** Tells this window's login from that of another one. */
  sessionMark: string;
  /** What the booking site has open. */
  siteTrip: SiteTrip;
  /** The search form has been filled with the embedding host's event. */
  knowsHostTrip: boolean;
  /** The page from which the privacy page was opened; only users of the public interface read it. */
  previousLayout: string;
  pastTripList: TripListEntry[];
  /** The trips read for the status of their flights. */
  fsePnr: TripRecord[];
  /** The trip list may ask for the flight status by itself. */
  isFseClickable: boolean;
}

/** What was fetched for a traveller outlives the logout, but not the login of another one. */
export interface TravellerData extends TripData {
  /** The traveller whose data these are. */
  owner: string;
  /** The profile and the trips that the login's answer has brought; nothing reads them. */
  profile: unknown;
  triplist: unknown;
  /** Version of the booking site's mobile package. */
  projectVersion: string;
  trackingBaseUrl: string;
  airCabins: CodeAndName[];
  railCabins: CodeAndName[];
  /** The single view shows its flights in full. */
  limitFareSV: boolean;
  /** The currency of the first fare that was chosen; nothing reads it. */
  boundInputCurrencyCode: string;
  nearestAirport: SearchPlace;
  lastAutoCompleteCall: AutocompleteFileRequest;
  autoCompleteLoading: boolean;
}
