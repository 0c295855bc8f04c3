/**
 * What the application asks of the phone. `platform/` gives it in an ordinary browser; a shell brings its own.
 *
 * Its `shell.js` runs before the page's other scripts and sets three globals: `locale` (`LocaleBridge`), `plugins` (of
 * `Plugins` at least `preferences` and `resources`; the application does without what else is missing) and `shell`. Then
 * it raises the document event "deviceready".
 */

export type Answer = (answer: unknown) => void;

/** Where `locale` and `plugins` are complete, both operations may be empty. */
export interface Shell {
  /** Calls a service of the phone, as `src/plugins` does; it answers later, through one of the two callbacks. */
  exec(
    success: Answer | undefined,
    failure: Answer | undefined,
    service: string,
    action: string,
    args: unknown[],
  ): void;
  /** Runs the page's side of a plugin, once for each id: that adds what `locale` and `plugins` lack, by way of `exec`. */
  define(id: string, load: () => void): void;
}

export interface NativeControls {
  showSplashScreen(): void;
  hideSplashScreen(): void;
  /** Brings the input focus to the web view, then calls back. */
  requestFocus(callback?: Answer): void;
  hideKeyboard(callback?: Answer): void;
  /** Answers an `AppInfo`. */
  getAppInfo(callback: Answer): void;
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
  /** Answers the values in the order of the names, as JSON text or list; "" for one that was never set. */
  get(names: (string | Preference)[], success?: Answer, failure?: Answer): void;
  set(preferences: Preference[], success?: Answer, failure?: Answer): void;
}

export interface ResourceRequest {
  /** "resources", "errors" or "globals". */
  name: string;
  /** Folder of the language: a language code, or a country code in lower case. */
  locale?: string | null;
  extension?: string;
}

export interface Resources {
  /** Answers the text of the packaged file `resources/LOCALE/NAME.json`; without a locale the folder is "en_GB". */
  get(request: ResourceRequest, success: Answer, failure?: Answer): void;
}

/**
 * A server action for the phone's own HTTP client. It goes by POST to `url`, with the query parameters SITE (`siteCode`),
 * LANGUAGE and OCTX, as a form whose field "data" holds the input as JSON text. The session travels as a cookie. The site
 * gets two minutes to answer, for "search" and the steps of a booking three, for "retrieve" four.
 */
export interface NativeRequestRecord {
  url: string;
  /** Id of the session, as the last answer had it. */
  session: string;
  action: string;
  siteCode: string;
  language: string;
  octx: string;
}

/**
 * Its answer: the booking site sends an XML document, whose elements "framework", "data" and "errors" each hold a JSON
 * text. One that has neither field is a failure of the transport.
 */
export interface NativeAnswer {
  /** What "framework" holds. */
  frameworkInfo?: { session?: { id: string } };
  /** What "errors" holds, if there is something; else what "data" holds. */
  data?: unknown;
}

/** A GET of `requestURL` with the query `getParams`, whose answer nobody reads. */
export interface TrackingRequest {
  requestURL: string;
  getParams: string;
  cookie: string;
  host: string;
  referer: string;
  userAgent: string;
}

/**
 * The phone's own HTTP client. It shares its session with the web view, which asks the booking site as well: for packages,
 * hotels, rail stations and the conditions of fares. How, says "docs/deployment.md". Without the client the web view sends
 * everything.
 */
export interface NativeHttpRequest {
  /** Answers a `NativeAnswer`, after a failure as well. */
  post(request: NativeRequestRecord, input: unknown, callback: Answer): void;
  get(request: TrackingRequest, callback?: Answer): void;
}

/** For the hotel search that the booking site brings; the application itself never calls it. */
export interface NativeHotelShopperHttpRequest {
  send(callback: Answer, request: unknown): void;
}

export interface CalendarEvent {
  title: string;
  location: string;
  /** Milliseconds since 1970, as is `endTime`. */
  startTime: number;
  endTime: number;
  notes: string;
}

type Permission = 'READ_CALENDAR' | 'WRITE_CALENDAR';
type PermissionAnswer = (status: { hasPermission: boolean }) => void;

/** The plugin registry; only a shell fills it, so read it as `globalThis.plugins?.…`. */
export interface Plugins {
  /** Without them the application takes itself to be online, and asks no `network`. */
  nativeControls: NativeControls;
  nativeHttpRequest: NativeHttpRequest;
  nativeHotelShopperHttpRequest: NativeHotelShopperHttpRequest;
  preferences: Preferences;
  resources: Resources;
  device: { platform: string; version: string; uuid: string };
  /** "none" without a network, "unknown" while the phone can't tell; both are offline, as is a phone that lacks this. */
  network: { readonly type: string };
  splashScreen: { show(): void; hide(): void };
  dialogs: { alert(message: string, callback: () => void, title: string, button: string): void };
  /** Answers 500 (not allowed), 200 (there already), 400 (nothing to add) or another number (added). */
  calendar: { createEvents(events: CalendarEvent[], success: (result: number) => void, failure: Answer): void };
  permissions: {
    check(permission: Permission, success: PermissionAnswer, failure: Answer): void;
    request(permission: Permission, success: PermissionAnswer, failure: Answer): void;
  };
  /** The phone's own browser; it also takes "mailto:" and "tel:" addresses. */
  systemBrowser: { open(address: string): void };
  application: { exit(): void };
}

/** What a shell calls in the page. */
export interface PageHooks {
  /**
   * With an opened link of the application's scheme, decoded. `scheme://any?code=…` brings an activation code, and
   * `scheme://any?pnrData={"recLoc":…,"firstName":…,"lastName":…}` opens a trip; it has the two names in each other's place.
   */
  handleOpenURL(link: string): void;
  /**
   * With a push message, as JSON text. For these a phone registers whoever logs in, by
   * `kormex.appCtrl.getCtrl().successNotificationRegister({ gcm })`, with the id that the push service has given it; that
   * also sends what `device` and `nativeControls` say of the phone. To notice a login, ask every few seconds for
   * `kormex.appCtrl?.getCtrl()?.getUser()?.userId`: it is there as long as somebody is logged in.
   */
  onNotification(message: string): void;
}

/** The phone's language and country. */
export interface LocaleRecord {
  available: boolean;
  country: string | null;
  /** Language and country joined by "_". */
  displayName: string | null;
  language: string | null;
  /**
   * The folder of the texts. At the start it is that of the phone's language, as `src/plugins/phoneTexts.ts` finds it
   * ("gb", "no", "tw"); after the login the application writes that of the traveller's.
   */
  selectedLanguage: string | null;
}

export interface LocaleBridge extends LocaleRecord {
  /** Answers a `LocaleRecord`. */
  get(success: Answer, failure?: Answer): void;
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
    /** Told of the failure, which ends the transaction and undoes what it did. */
    failure?: (transaction: SqlTransaction, error: SqlError) => void,
  ): void;
}

export interface SqlDatabase {
  /** Runs the statements that `work`, and the callbacks of these statements, ask for: all of them or none. */
  transaction(
    work: (transaction: SqlTransaction) => void,
    failure?: (error: SqlError) => void,
    success?: () => void,
  ): void;
}

/** The global `openDatabase`; the package has one for a shell that brings none. */
export type OpenDatabase = (name: string, version: string, displayName: string, size: number) => SqlDatabase;

/** The start of a touch, as the hook `beforeStart` gets it. */
export interface ScrollStart {
  readonly target: EventTarget | null;
  preventDefault(): void;
}

export interface ScrollerOptions {
  beforeStart?: (this: Scroller, event: ScrollStart) => void;
  move?: (this: Scroller) => void;
  end?: (this: Scroller) => void;
  refresh?: (this: Scroller) => void;
  /** Shows scroll bars; they are on by default. */
  bars?: boolean;
  /** Scrolls sideways as well, and leaves a pull to the area around it. */
  horizontal?: boolean;
  /** Height of the strip at the top of the content that stays hidden until it is pulled down. */
  topOffset?: number;
}

/** Scrolls the first child of an element within that element. */
export interface Scroller {
  /** Position of the content: 0 at its top, negative further down, positive while it is pulled down past its top. */
  readonly y: number;
  /** The position at the content's end. */
  readonly maxScrollY: number;
  /** Where the content comes to rest after a pull: minus the top offset while the strip is hidden. */
  minScrollY: number;
  /** A flag for the owner. */
  callForFse?: boolean;
  /** Takes in a change of the content's height. */
  refresh(): void;
  /** Goes to a position, or on by a distance when `relative`; a `time` in milliseconds makes it a smooth move. */
  scrollTo(x: number, y: number, time?: number, relative?: boolean): void;
  destroy(): void;
}

/** The global `TouchScroller`; the package has one for a shell that brings none. */
export type ScrollerClass = new (element: HTMLElement | string, options?: ScrollerOptions) => Scroller;
