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

/**
 * Called when an attempt to log in has ended. If `executeAfter` is true, the call after a successful login is delayed
 * until the first page opens.
 */
export type LoginCompletedCallback =
  ((failed?: 0) => void) | { fn: (failed?: 0) => void; scope?: object; executeAfter?: boolean };

/** The state of the login. Null means that the application can't log in automatically, so the traveller has to. */
export type LoginState =
  /** There is no active session. The application has to log in before it can send other requests. */
  | 'due'
  /**
   * From the login request until the first response to another request. If the booking site ends the session during
   * this time, the application doesn't log in again at once, because the next session would end, too.
   */
  | 'new'
  | 'open';

/** Data of the device and of the login in progress. */
export interface DeviceData {
  activationData: ActivationData;
  farmUrl: string;
  deviceIdCode: string;
  helpdeskLoginname: string;
  helpdeskOrganisation: string;
  helpdeskLoginname2: string;

  /**
   * The input of the last login. It holds the password only until the booking site has accepted or rejected the login.
   */
  loginInput: LoginInput;
  loginCompletedCallback: LoginCompletedCallback;
  directLoginAfterActivation: boolean;
  trackManualLogin: boolean;

  appConfig: object;
  appInfo: AppInfo;
  platformInfo: { platform?: string; version?: string };
  /** Whether the current page has opened a dialog. */
  isDialogOpen: boolean;
  killTestCallback: ((argument: unknown) => void) | { fn: (argument: unknown) => void; scope?: object };

  // Placeholders for the sub-modules and the layout before the login. Nothing reads them.
  calendarCtrl: Record<string, never>;
  bookingCtrl: Record<string, never>;
  layout: { current: null; transition: null };
}

/**
 * Data kept from the login to the logout. Renewing the session clears the page ticket, the past trips and `siteTrip`.
 */
export interface LoginData {
  user: User;
  loginState: LoginState;
  /** The booking site's token for the current booking. */
  pageTicket: string;
  /**
   * Set if the page ticket may be outdated:
   * - "open": a newer ticket may have been lost with a response. The next booking step requests a new one first.
   * - "possible": a response contained no ticket. The stored one is used until the booking site refuses a request.
   */
  ticketUncertainty: 'open' | 'possible';
  /**
   * Page tickets from requests that were sent before this time are ignored. The time is a value of `performance.now`.
   */
  ticketSentAt: number;
  /** Identifies the login of this browser window, to tell it from a login in another window. */
  windowLoginId: string;
  /** The trip plan or booked trip that is currently open on the booking site. */
  siteTrip: SiteTrip;
  /**
   * Whether the calendar event of the embedding mail client has already been processed. The search form is prefilled
   * from this event.
   */
  isHostEventProcessed: boolean;
  /** The page from which the privacy page was opened. Only external users of the public interface read it. */
  previousLayout: string;
  pastTripList: TripListEntry[];
  /** Full trip records, loaded in order to request the status of their flights. */
  fsePnr: TripRecord[];
  /**
   * The trip list requests the flight status automatically only if this is true. Set to true when the traveller opens
   * the list from the menu.
   */
  isFseClickable: boolean;
}

/** Data fetched for a traveller. It is kept after a logout, but cleared when another traveller logs in. */
export interface TravellerData extends TripData {
  /** Identifies the traveller to whom the data belongs. */
  travellerKey: string;
  /** Unused, like `triplist`. */
  profile: unknown;
  triplist: unknown;
  /** Version of the booking site's mobile package. */
  projectVersion: string;
  trackingBaseUrl: string;
  airCabins: CodeAndName[];
  railCabins: CodeAndName[];
  /**
   * Toggled whenever the traveller widens or narrows the flight column of the fare table. The change is counted in the
   * usage statistics only if the value was true before.
   */
  limitFareSV: boolean;
  /** The currency of the first selected fare. The application itself doesn't read it. */
  boundInputCurrencyCode: string;
  nearestAirport: SearchPlace;
  lastAutoCompleteCall: AutocompleteFileRequest;
  autoCompleteLoading: boolean;
}
