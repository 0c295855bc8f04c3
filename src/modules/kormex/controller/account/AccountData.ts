import type { ActivationData } from '#kormex/records/ActivationData';
import type { User } from '#kormex/records/User';
import type { AppInfo } from '#types/phone';
import type { LoginInput } from './LoginInput';

/** Called when a login has ended: with its answer or, with `executeAfter`, when the landing page has loaded. */
export type LoginCompletedCallback =
  ((failed?: 0) => void) | { fn: (failed?: 0) => void; scope?: object; executeAfter?: boolean };

/** The traveller, the device and the login. */
export interface AccountData {
  user: User;
  /** Whose data these are; a logout leaves some of them. */
  owner: string;
  /** The booking site's token of the current booking. */
  pageTicket: string;
  /** Kept from the login's answer; nothing reads them. */
  profile: unknown;
  triplist: unknown;
  activationData: ActivationData;
  farmUrl: string;
  deviceIdCode: string;
  helpdeskLoginname: string;
  helpdeskOrganisation: string;
  helpdeskLoginname2: string;

  /** Holds the password only until the site has decided on it. */
  loginInput: LoginInput;
  loginCompletedCallback: LoginCompletedCallback;
  directLoginAfterActivation: boolean;
  trackManualLogin: boolean;
  /** The session has ended and is being renewed: the next login shows no loader. */
  loginLoadingNotRequired: boolean;
  /** The device logs in by itself as soon as there is a network. */
  loginIsDue: boolean;
  /** The next "login.loaded" hides the loader. */
  sessionExpired: boolean;
  /** The search form has been filled with the embedding host's event. */
  knowsHostTrip: boolean;
  /** Version of the booking site's mobile package. */
  projectVersion: string;
  appConfig: object;

  appInfo: AppInfo;
  platformInfo: { platform?: string; version?: string };
  trackingBaseUrl: string;
  /** A page shows a dialog of its own. */
  isDialogOpen: boolean;
  /** The page that the privacy page returns to. */
  previousLayout: string;
  killTestCallback: ((argument: unknown) => void) | { fn: (argument: unknown) => void; scope?: object };

  // Sub-modules and layout as they stand before the login; nothing reads them
  calendarCtrl: Record<string, never>;
  bookingCtrl: Record<string, never>;
  layout: { current: null; transition: null };
}
