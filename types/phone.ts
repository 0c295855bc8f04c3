/** What the application asks of the phone. platform/ gives it in an ordinary browser; a shell brings its own. */

export type Answer = (answer: unknown) => void;

export interface Shell {
  /** Calls a service of the phone; it answers later, through one of the two callbacks. */
  exec(
    success: Answer | undefined,
    failure: Answer | undefined,
    service: string,
    action: string,
    args: unknown[],
  ): void;
  /** Runs the page's side of a plugin, once for each id. */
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
  /** Answers the text of the packaged file. */
  get(request: ResourceRequest, success: Answer, failure?: Answer): void;
}

/** A server action for the phone's own HTTP client. */
export interface NativeRequestRecord {
  url: string;
  session: string;
  action: string;
  siteCode: string;
  language: string;
  octx: string;
}

/** Its answer; one without `data` is a failure of the transport. */
export interface NativeAnswer {
  frameworkInfo?: { session?: { id: string } };
  data?: unknown;
}

/** A request whose answer nobody reads. */
export interface TrackingRequest {
  requestURL: string;
  getParams: string;
  cookie: string;
  host: string;
  referer: string;
  userAgent: string;
}

export interface NativeHttpRequest {
  /** Answers a `NativeAnswer`, after a failure as well. */
  post(request: NativeRequestRecord, input: unknown, callback: Answer): void;
  get(request: TrackingRequest, callback?: Answer): void;
}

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
  nativeControls: NativeControls;
  nativeHttpRequest: NativeHttpRequest;
  nativeHotelShopperHttpRequest: NativeHotelShopperHttpRequest;
  preferences: Preferences;
  resources: Resources;
  device: { platform: string; version: string; uuid: string };
  /** "none" without a network, "unknown" while the phone can't tell. */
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

/** The phone's language and country. */
export interface LocaleRecord {
  available: boolean;
  country: string | null;
  /** Language and country joined by "_". */
  displayName: string | null;
  language: string | null;
  /** The folder of the texts: that of the phone's language, after the login that of the traveller's. */
  selectedLanguage: string | null;
}

export interface LocaleBridge extends LocaleRecord {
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

export type ScrollerClass = new (element: HTMLElement | string, options?: ScrollerOptions) => Scroller;
