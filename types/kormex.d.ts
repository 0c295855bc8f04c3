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

/** What a program that embeds the application, such as a mail client, sends before the application starts. */
interface AdditionalFlow {
  callingApp?: string;
  eLocation?: string;
  bDateTime?: string | number;
  eDateTime?: string | number;
  /** The activation data that the embedding program has stored, as JSON text. */
  activationData?: string | null;
}

/** The type of the global variable `kormex`, which contains the application's own global state. */
interface Kormex {
  appCtrl: InstanceOf<'modules.kormex.js.AppCtrl'>;
  /** True while the application logs in automatically at the start. */
  autoLogin: boolean;
  /** The settings for the connection to the default booking site. */
  defaultTarget: EnvironmentRecord;
  /**
   * True if the application still has to ask the traveller about an activation code from an opened link. The code is in
   * `activationToBePrefilled`.
   */
  handleOpenUrl?: boolean;
  activationToBePrefilled?: string | null;
  pnrDataFromCalendar?: { recLoc: string; firstName: string; lastName: string } | null;
  /** The prefix of the key under which the activation data is stored in the local storage. */
  accountName?: string;
  screenHeight?: number;
  additionalFlow?: AdditionalFlow;
  /** The origin of the page that embeds the application. Messages to that page are sent to this origin. */
  hostOrigin?: string;
  useNewActivationProcess?: boolean;
  forcedHashMode?: boolean;
  animationRequired?: boolean;
  /**
   * The fare conditions that were loaded last. They are set with `Json.setValue`, which refreshes the sections that
   * show them.
   */
  condtionId?: MiniRuleList | null;
  refreshPurcCond?: boolean;
  /**
   * A counter for rendering the trip plan or the confirmation: the number of the flight or train that is rendered next.
   */
  segmentNumber?: number;
  selectedElementForIframe?: string;
  activationTarget?: string;
  activationLoginName?: string;
  activationSiteCode?: string;
  activationSSOStatus?: string;
  /**
   * Hooks for programs that control the application automatically. `templateSetupMethod` and `setUpCheckout` are called
   * with the controller when it is initialised.
   */
  templateSetupMethod?: (controller: unknown) => void;
  setUpCheckout?: (controller: unknown) => void;
}

declare module './definitions' {
  interface ApplicationMembers {
    moduleCtrl: PublicController;
    moduleRes: { res: ResourceSections };
    /**
     * The data that all templates of a page share. If a template gets other data or adds fields, the `$fields` of its
     * script declare the type.
     */
    data: PublicData;
    onModuleEvent(event: ModuleEvent): void;
  }
}

type TextValues = string | number | readonly (string | number)[];

declare global {
  var kormex: Kormex;
  var KormexApp: { initialize(platform: string): void };
  var JSONData: EnvironmentRecord;
  /** The system of the device. Set at the event "deviceready". */
  var operatingSystem: { iphone: boolean; blackberry: boolean; android: boolean };

  /**
   * The settings of the deployment, from `defaultURL` to `fixedAssignmentTag`. They are explained in
   * src/start/settings.ts.
   */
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
  /**
   * The application prints log messages up to this level: 0 for errors, 1 for warnings, 2 for information. Set by the
   * development server and the tests, never in the package.
   */
  var developmentLogLevel: number | undefined;

  var uiResponseEvent: string;
  var handleOpenURL: PageHooks['handleOpenURL'];
  var onNotification: PageHooks['onNotification'];

  var shell: Shell;
  var plugins: Partial<Plugins> | undefined;
  var locale: LocaleBridge;
  var openDatabase: OpenDatabase;
  var TouchScroller: ScrollerClass;

  /** Returns true for undefined and null. */
  function isUndefined(value: unknown): value is null | undefined;
  /** Returns true for undefined, null, an empty list and an empty string. */
  function isEmpty(value: unknown): boolean;
  /** Returns true for undefined, null and a string that is empty or contains only white space. */
  function isBlank(value: unknown): boolean;

  interface Storage {
    /** Stores a text. If the storage is full, returns false and keeps the text only until the application ends. */
    setText(key: string, text: string): boolean;
    getText(key: string): string | null;
    /** Stores a value as JSON text. Returns false if the storage is full, like `setText`. */
    setObject(key: string, value: unknown): boolean;
    /**
     * Returns a value that was stored with `setObject`. Returns null if the value is missing or can't be parsed, or if
     * `isValid` returns false for it.
     */
    getObject<T = unknown>(key: string, isValid?: (value: unknown) => boolean): T | null;
    removeObject(key: string): void;
  }
  /**
   * The application's own jQuery methods. An error or warning marks a form field with a class on the block around the
   * field and a tooltip below it. The mark disappears when the field loses the focus, unless `keepMark` or `keepMarks`
   * is true.
   */
  interface JQuery {
    /**
     * Returns the index of the first validator that fails, or -1 if none does. Returns undefined if an error occurs, or
     * if the field has no error code.
     */
    validate(errors: ServerMessage[], keepMarks?: boolean): number | undefined;
    /** Validates all fields of a form. Returns true if all of them are valid. */
    check(errors: ServerMessage[], keepMarks?: boolean): boolean | undefined;
    addError(code: string | number, message: string, keepMark?: boolean): JQuery | undefined;
    addWarning(code: string | number, message: string, keepMark?: boolean): JQuery | undefined;
    addValidation(kind: string, code: string | number, message: string, keepMark?: boolean): JQuery | undefined;
    removeError(): void;
    removeWarning(): void;
    hasError(): boolean | undefined;
    addValidator(validator: string | { scope: object; fcn: string; bind: string }, code: string): this | undefined;
    /**
     * Makes the element that is displayed in place of a `select` element show the option that the traveller selects.
     */
    selectmenu(callback?: (value: unknown) => void): this | undefined;
    /** Call this when a touch starts. Runs the handler when the finger is lifted, unless the finger has moved. */
    tap(handler: () => void): void;
    /**
     * Returns the values of the form's fields by name. If several fields have the same name, their values are in a
     * list.
     */
    serializeObject(): Record<string, string | string[]>;
  }

  interface JQueryStatic {
    /**
     * Replaces the placeholders "{0}", "{1}", ... in a text with the values. If a placeholder occurs several times,
     * only the first one is replaced.
     */
    substitute(template: string | null | undefined, values?: TextValues): string;
    /** Does the same as `substitute`. If `values` is null, removes the placeholders instead. */
    templateReplace(template: string | null | undefined, values?: TextValues | null): string;
    /** Returns the element that the event handler belongs to. */
    currentTarget(event: { currentTarget: unknown }): Node | null;
  }
}
