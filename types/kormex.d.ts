/// <reference types="jquery" />
/// <reference types="jqueryui" />

import type { PublicController } from '../src/modules/kormex/controller/Controller';
import type { MiniRuleList } from '../src/modules/kormex/records/fares/MiniRule';
import type { ModuleEvent } from '../src/modules/kormex/records/ModuleEvent';
import type { PublicData } from '../src/modules/kormex/records/PublicData';
import type { ResourceSections } from '../src/modules/kormex/records/ResourceSections';
import type { ServerMessage } from '../src/modules/kormex/records/ServerMessage';
import type { EnvironmentRecord } from '../src/start/EnvironmentRecord';
import type { InstanceOf } from './definitions';
import type { LocaleBridge, OpenDatabase, PageHooks, Plugins, ScrollerClass, Shell } from './phone';

/** What the host page of the embedded mode says before the application starts. */
interface AdditionalFlow {
  callingApp?: string;
  eLocation?: string;
  bDateTime?: string | number;
  eDateTime?: string | number;
  /** The host's copy of the activation record, as JSON text. */
  activationData?: string | null;
}

/** The application's one global record. */
interface Kormex {
  appCtrl: InstanceOf<'modules.kormex.js.AppCtrl'>;
  /** True from a start with a stored activation to the first message or landing page. */
  autoLogin: boolean;
  /** The environment of the default booking site. */
  defaultTarget: EnvironmentRecord;
  /** An opened link waits for the end of the login. */
  handleOpenUrl?: boolean;
  activationToBePrefilled?: string | null;
  pnrDataFromCalendar?: { recLoc: string; firstName: string; lastName: string } | null;
  /** Prefix of the account's keys in local storage. */
  accountName?: string;
  screenHeight?: number;
  additionalFlow?: AdditionalFlow;
  /** Origin of the page that embeds the application and has given this context. */
  hostOrigin?: string;
  useNewActivationProcess?: boolean;
  forcedHashMode?: boolean;
  animationRequired?: boolean;
  /** The last mini rules, set through the observable data model. */
  condtionId?: MiniRuleList | null;
  refreshPurcCond?: boolean;
  /** Number of the segment line being written. */
  segmentNumber?: number;
  selectedElementForIframe?: string;
  activationTarget?: string;
  activationLoginName?: string;
  activationSiteCode?: string;
  activationSSOStatus?: string;
  /** Hooks of an automation driver. */
  templateSetupMethod?: (controller: unknown) => void;
  setUpCheckout?: (controller: unknown) => void;
}

declare module './definitions' {
  interface ApplicationMembers {
    moduleCtrl: PublicController;
    moduleRes: { res: ResourceSections };
    /** A template that is given other data, or keeps more in it, says so in the `$fields` of its script. */
    data: PublicData;
    onModuleEvent(event: ModuleEvent): void;
  }
}

type TextValues = string | number | readonly (string | number)[];

declare global {
  var kormex: Kormex;
  var KormexApp: { initialize(platform: string): void };
  var JSONData: EnvironmentRecord;
  /** Set when the phone is ready. */
  var operatingSystem: { iphone: boolean; blackberry: boolean; android: boolean };

  /** Deployment settings, see src/start/settings.ts. */
  var defaultURL: string;
  var defaultSite: string;
  var defaultLanguage: string;
  var homeReservationSystem: string;
  var hostOrigins: string[];
  var mapUrl: string;
  var mapTiles: string;
  var mapAttribution: string;
  var mapKey: string;
  var locationHost: string;
  var securityDataUrl: string;
  var mailSender: string;
  var carrierTerms: Partial<Record<string, string>>;
  var fixedAssignmentTag: string | undefined;
  /** Set by the development server and the tests, never in the package: the application's log prints up to this level. */
  var developmentLogLevel: number | undefined;

  var uiResponseEvent: string;
  var handleOpenURL: PageHooks['handleOpenURL'];
  var onNotification: PageHooks['onNotification'];

  var shell: Shell;
  var plugins: Partial<Plugins> | undefined;
  var locale: LocaleBridge;
  var openDatabase: OpenDatabase;
  var TouchScroller: ScrollerClass;

  /** True for a missing value and for null. */
  function isUndefined(value: unknown): value is null | undefined;
  /** True for a missing value, an empty list and an empty text. */
  function isEmpty(value: unknown): boolean;
  /** True for a missing value and for a text of white space. */
  function isBlank(value: unknown): boolean;

  interface Storage {
    /** False when the storage is full; the text is then kept only until the application ends. */
    setText(key: string, text: string): boolean;
    getText(key: string): string | null;
    /** The same for a value, as JSON text. */
    setObject(key: string, value: unknown): boolean;
    /** The value; null when it is missing, can't be read or does not fit. */
    getObject<T = unknown>(key: string, fits?: (value: unknown) => boolean): T | null;
    removeObject(key: string): void;
  }
  /** Checks and marks of form fields; each mark is a class of the field's block and a tooltip below it. */
  interface JQuery {
    /** Position of the failing validator, -1 when the field passes, nothing when it can't be checked. */
    validate(errors: ServerMessage[], keepMarks?: boolean): number | undefined;
    /** True when every field of the form passes. */
    check(errors: ServerMessage[], keepMarks?: boolean): boolean | undefined;
    addError(code: string | number, message: string, keep?: boolean): JQuery | undefined;
    addWarning(code: string | number, message: string, keep?: boolean): JQuery | undefined;
    addValidation(kind: string, code: string | number, message: string, keep?: boolean): JQuery | undefined;
    removeError(): void;
    removeWarning(): void;
    hasError(): boolean | undefined;
    addValidator(validator: string | { scope: object; fcn: string; bind: string }, code: string): this | undefined;
    /** Shows the chosen option of a select in the element that stands for it. */
    selectmenu(callback?: (value: unknown) => void): this | undefined;
    /** Called when a touch starts: runs the handler when the finger is lifted without having moved. */
    tap(handler: () => void): void;
    /** The form's fields by name; a name that occurs more than once gives a list. */
    serializeObject(): Record<string, string | string[]>;
  }

  interface JQueryStatic {
    /** Replaces "{0}", "{1}", ... by the values. */
    substitute(template: string | null | undefined, values?: TextValues): string;
    /** The same; null as values removes the placeholders. */
    templateReplace(template: string | null | undefined, values?: TextValues | null): string;
    /** The element that the handler was bound to. */
    currentTarget(event: { currentTarget: unknown }): Node | null;
  }
}
