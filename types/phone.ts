/**
 * The interfaces between the application and the phone. `platform/` implements them for an ordinary browser, and a
 * phone's native shell has its own implementation.
 *
 * The shell's `shell.js` runs before the page's other scripts and sets the global variable `shell`. It can also set
 * `locale` (a `LocaleBridge`) and `plugins`. Otherwise, the scripts in `src/plugins` create `locale` and some of the
 * plugins. Of the `Plugins`, only `preferences` and `resources` are required. Then `shell.js` raises the document event
 * "deviceready".
 */

export type ResponseCallback = (response: unknown) => void;

/**
 * Connects the scripts in `src/plugins` with the phone. If `shell.js` sets a complete `locale` and all `plugins`
 * itself, both methods may do nothing.
 */
export interface Shell {
  /**
   * Calls a service of the phone, which responds later through one of the two callbacks. The scripts in `src/plugins`
   * use this method.
   */
  exec(
    success: ResponseCallback | undefined,
    failure: ResponseCallback | undefined,
    service: string,
    action: string,
    args: unknown[],
  ): void;
  /**
   * Calls `load` once for each id. If the shell has not set a plugin or `locale` itself, `load` creates it and
   * implements it with `exec`.
   */
  define(id: string, load: () => void): void;
}

export interface NativeControls {
  showSplashScreen(): void;
  hideSplashScreen(): void;
  /** Gives the input focus to the web view, then runs the callback. */
  requestFocus(callback?: ResponseCallback): void;
  hideKeyboard(callback?: ResponseCallback): void;
  /** Passes an `AppInfo` to the callback. */
  getAppInfo(callback: ResponseCallback): void;
}

export interface AppInfo {
  appName: string;
  appVersionName: string;
  deviceName: string;
}

export interface Preference {
  name: string;
  value?: string;
  type?: string;
}

export interface Preferences {
  /**
   * Passes the values to `success`, in the order of the names, as a list or as its JSON text. The value of a preference
   * that was never set is an empty string.
   */
  get(names: (string | Preference)[], success?: ResponseCallback, failure?: ResponseCallback): void;
  set(preferences: Preference[], success?: ResponseCallback, failure?: ResponseCallback): void;
}

export interface ResourceRequest {
  /** The name of the file without its extension: "resources", "errors" or "globals". */
  name: string;
  /** The folder of the language. Its name is a language code, or a country code in lower case. */
  locale?: string | null;
  extension?: string;
}

export interface Resources {
  /**
   * Passes the text of the packaged file `resources/LOCALE/NAME.json` to `success`. Without a locale, the folder is
   * "en_GB".
   */
  get(request: ResourceRequest, success: ResponseCallback, failure?: ResponseCallback): void;
}

/**
 * A server action that the phone's own HTTP client sends to the booking site. It is a POST request to `url` with the
 * query parameters SITE (`siteCode`), LANGUAGE and OCTX. The body is a form, whose field "data" contains the input as
 * JSON text. The session is identified by a cookie. The request times out after two minutes, after three for "search"
 * and the steps of a booking, and after four for "retrieve".
 */
export interface NativeRequestRecord {
  url: string;
  /** The id of the session, from the last response. */
  session: string;
  action: string;
  siteCode: string;
  language: string;
  octx: string;
}

/**
 * The response to a server action. The booking site sends an XML document, whose elements "framework", "data" and
 * "errors" each contain JSON text. If `frameworkInfo` and `data` are both missing, the request has failed.
 */
export interface NativeResponse {
  /** The content of the element "framework". */
  frameworkInfo?: { session?: { id: string } };
  /** The content of the element "errors", or of "data" if there are no errors. */
  data?: unknown;
}

/** A GET request to `requestURL` with the query `getParams`. The response is ignored. */
export interface TrackingRequest {
  requestURL: string;
  getParams: string;
  cookie: string;
  host: string;
  referer: string;
  userAgent: string;
}

/**
 * The phone's own HTTP client. It has to share its session with the web view, which sends some requests to the booking
 * site itself: for packages, hotels, rail stations and fare conditions. See docs/deployment.md. On a phone without this
 * client, the web view sends all requests.
 */
export interface NativeHttpRequest {
  /** Passes a `NativeResponse` to the callback, even if the request fails. */
  post(request: NativeRequestRecord, input: unknown, callback: ResponseCallback): void;
  get(request: TrackingRequest, callback?: ResponseCallback): void;
}

/** For the hotel search, a script that comes from the booking site. The application itself never uses this plugin. */
export interface NativeHotelShopperHttpRequest {
  send(callback: ResponseCallback, request: unknown): void;
}

export interface CalendarEvent {
  title: string;
  location: string;
  /** In milliseconds since 1970, like `endTime`. */
  startTime: number;
  endTime: number;
  notes: string;
}

type Permission = 'READ_CALENDAR' | 'WRITE_CALENDAR';
type PermissionCallback = (status: { hasPermission: boolean }) => void;

/**
 * The plugins of the phone. Without a shell, the global variable `plugins` may be missing, so read it with
 * `globalThis.plugins?.`.
 */
export interface Plugins {
  /** If this plugin is missing, the application assumes that it is online and doesn't read `network`. */
  nativeControls: NativeControls;
  nativeHttpRequest: NativeHttpRequest;
  nativeHotelShopperHttpRequest: NativeHotelShopperHttpRequest;
  preferences: Preferences;
  resources: Resources;
  device: { platform: string; version: string; uuid: string };
  /**
   * The type is "none" if the phone is offline, and "unknown" if the phone can't tell. The application treats both as
   * offline, and also a missing `network`.
   */
  network: { readonly type: string };
  splashScreen: { show(): void; hide(): void };
  dialogs: { alert(message: string, callback: () => void, title: string, button: string): void };
  /**
   * Passes a result code to `success`: 500 (not allowed), 200 (the events already exist), 400 (there is nothing to add)
   * or any other number (added).
   */
  calendar: {
    createEvents(events: CalendarEvent[], success: (result: number) => void, failure: ResponseCallback): void;
  };
  permissions: {
    check(permission: Permission, success: PermissionCallback, failure: ResponseCallback): void;
    request(permission: Permission, success: PermissionCallback, failure: ResponseCallback): void;
  };
  /** Opens a URL in the phone's browser. URLs that start with "mailto:" or "tel:" are also possible. */
  systemBrowser: { open(address: string): void };
  application: { exit(): void };
}

/** The functions of the page that the phone's shell calls. */
export interface PageHooks {
  /**
   * Called when a link with the application's URL scheme is opened. `link` is the decoded link. `scheme://any?code=…`
   * contains an activation code. `scheme://any?pnrData={"recLoc":…,"firstName":…,"lastName":…}` opens a trip. Note that
   * the two names are swapped: `firstName` is the last name, and `lastName` the first name.
   */
  handleOpenURL(link: string): void;
  /**
   * Called with a push message, as JSON text.
   *
   * To receive push messages, the phone has to register each traveller who logs in. It calls
   * `kormex.appCtrl.getCtrl().successNotificationRegister({ gcm })` with the id from the push service. The application
   * then also sends the information from `device` and `nativeControls`.
   *
   * To notice a login, the phone reads `kormex.appCtrl?.getCtrl()?.getUser()?.userId` every few seconds. It has a value
   * as long as a traveller is logged in.
   */
  onNotification(message: string): void;
}

/** The phone's language and country. */
export interface LocaleRecord {
  available: boolean;
  country: string | null;
  /** The language and the country, joined by "_". */
  displayName: string | null;
  language: string | null;
  /**
   * The folder of the texts. At the start, it is the folder for the phone's language, such as "gb", "no" or "tw", which
   * `src/plugins/phoneTexts.ts` finds. After the login, the application sets it to the folder for the traveller's
   * language.
   */
  selectedLanguage: string | null;
}

export interface LocaleBridge extends LocaleRecord {
  /** Passes a `LocaleRecord` to `success`. */
  get(success: ResponseCallback, failure?: ResponseCallback): void;
}

export interface SqlError {
  code: number;
  message: string;
}

export interface SqlResult {
  rows: { readonly length: number; item(index: number): Record<string, unknown> };
}

export interface SqlTransaction {
  executeSql(
    text: string,
    values?: unknown[],
    success?: (transaction: SqlTransaction, result: SqlResult) => void,
    /** Called if the statement fails. The transaction then ends, and its changes are undone. */
    failure?: (transaction: SqlTransaction, error: SqlError) => void,
  ): void;
}

export interface SqlDatabase {
  /**
   * Runs the SQL statements that are added by `work` and by the callbacks of the statements. If one fails, the changes
   * of all of them are undone.
   */
  transaction(
    work: (transaction: SqlTransaction) => void,
    failure?: (error: SqlError) => void,
    success?: () => void,
  ): void;
}

/** The type of the global function `openDatabase`. If the shell doesn't provide it, the package uses its own. */
export type OpenDatabase = (name: string, version: string, displayName: string, size: number) => SqlDatabase;

/** The event that `beforeStart` gets when a touch starts. */
export interface ScrollStart {
  readonly target: EventTarget | null;
  preventDefault(): void;
}

export interface ScrollerOptions {
  beforeStart?: (this: Scroller, event: ScrollStart) => void;
  move?: (this: Scroller) => void;
  end?: (this: Scroller) => void;
  refresh?: (this: Scroller) => void;
  /** Whether scroll bars are visible. The default is true. */
  bars?: boolean;
  /** Whether the content also scrolls sideways. Such content can't be pulled down past its top. */
  horizontal?: boolean;
  /** The height of the strip at the top of the content that is hidden until the content is pulled down. */
  topOffset?: number;
}

/** Scrolls the first child of an element within that element. */
export interface Scroller {
  /**
   * The position of the content: 0 at its top, negative when it is scrolled down, and positive while it is pulled down
   * past its top.
   */
  readonly y: number;
  /** The value of `y` at the end of the content. */
  readonly maxScrollY: number;
  /**
   * The value of `y` to which the content returns after a pull. To hide the strip at the top, this is the negative
   * `topOffset`.
   */
  minScrollY: number;
  /**
   * Set by the application: true if it will request the flight status when the pull ends. The scroller itself ignores
   * this value.
   */
  callForFse?: boolean;
  /** Call this when the height of the content has changed. */
  refresh(): void;
  /**
   * Scrolls to a position, or by a distance if `relative` is true. The movement is smooth if `time`, in milliseconds,
   * is greater than 0.
   */
  scrollTo(x: number, y: number, time?: number, relative?: boolean): void;
  destroy(): void;
}

/** The type of the global class `TouchScroller`. If the shell doesn't provide it, the package uses its own. */
export type ScrollerClass = new (element: HTMLElement | string, options?: ScrollerOptions) => Scroller;
