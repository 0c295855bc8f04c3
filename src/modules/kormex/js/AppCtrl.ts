import { createOwnMessage } from '#kormex/js/shared/ownMessages';
import type { Callback } from '#types/definitions';
import type { PageId } from '../cfg/PageId';
import { getPageTraits } from '../cfg/pageTraits';
import type { PublicController } from '../controller/Controller';
import type { ApprovalDecision } from '../controller/trips/trips';
import type { ActivationData } from '../records/ActivationData';
import type { TripCategory } from '../records/actions/TripActions';
import type { ServerMessage } from '../records/ServerMessage';
import type { SingleApprovalData } from '../records/SingleApprovalData';
import type { ClassicRecommendation } from '../records/search/ClassicRecommendation';
import { backButton } from './application/backButton';
import { browserBack } from './application/browserBack';
import { caches } from './application/caches';
import { keyboard } from './application/keyboard';
import { log } from './application/log';
import { scrollAreas } from './application/scrollAreas';
import { sharedValues } from './application/sharedValues';
import { slides } from './application/slides';
import { attempt } from './shared/attempt';
import { readStoredActivation } from './shared/storedActivation';

/** The record locators of the trips that are stored on the device. */
export interface OfflineTripIndex {
  pnrs: { pnr: string }[];
  pnrLength?: number;
}

const demoFilter = 'modules.kormex.io.RequestFilter';

/** The codes of the errors that the application itself reports. */
const errorCodes =
  '1011 1150 1022 10006 1036 1037 350001 350002 350004 350005 350006 350007 350008 350009 350011 112400 150026 117218'.split(
    ' ',
  );

/**
 * Starts the page engine, navigates between pages, and stores values that outlive a page. The only instance is
 * `kormex.appCtrl`.
 */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.js.AppCtrl',
  $dependencies: [
    'vanto.templates.ModuleCtrlFactory',
    'modules.kormex.cfg.FlowCfg',
    'modules.kormex.io.ExceptionReporter',
  ],
  $resources: {
    errors: {
      provider: 'modules.kormex.resources.providers.ErrorsProvider',
      handler: 'errors',
      resources: errorCodes,
    },
  },
  $fields: {} as {
    errors: { getData(): Record<string, ServerMessage>; refreshData(callback?: Callback): void };
    pageEngineStartMode: 'history' | 'hash';
    loginPage: PageId;
    landingPage: PageId;
    pageEngine: vanto.pageEngine.PageEngine | null;
    /** The public wrapper of the main module controller. Null until the first page layout is created. */
    _controller: PublicController | null;
    /** Called once, after the main module controller has started. Receives that controller. */
    callback?: ((controller: unknown) => void) | null;
    html5History: boolean;
    /** Whether the next page appears with the backward transition. If `noAnimation` is true, it appears without any. */
    transitionBackward: boolean;
    noAnimation?: boolean;
    /** Whether opening the trip list also requests the flight status. False after the first time. */
    fseCallForPnrs: boolean;
    bIsOutlookContext: boolean;
    _sTrackingCategory: string;
    flowHistory: { state: { pageId: PageId } }[];
    __flowType: TripCategory | null;
    __demoMode: boolean;
    __isMenuDisplayed: boolean;
    __prevWarnings: ServerMessage[] | null;
    _approvalData: SingleApprovalData | null;
    __value: OfflineTripIndex | null;
    pnrDtlRecLoc?: string;
    __tripPNRsListLength: number | null;
    __approversPNRsListLength: number | null;
    hotelShopperLoaded: 'no' | 'yes' | 'fail';
    /** True while a page is loading, from the call to `load` until the page is shown or has failed to load. */
    _updatingLayout: boolean;
    /**
     * The last scroll position of the element `mainTable`, which contains search results. Used to detect whether the
     * traveller is scrolling up.
     */
    last_scroll: number;
    _abortController: AbortController;

    // Most of these values are shared between pages and controllers.
    isLoading?: boolean;
    isLoggedIn?: boolean;
    firstClickFromPnr?: boolean;
    isAirInitialElement?: boolean;
    isRailInitialElement?: boolean;
    isGoingBack?: boolean;
    /** The number that identifies the visible page's entry in the browser history. */
    _historyEntryNumber: number;
    /** The offers of the combined list, in which each offer is a whole trip. They are grouped by fare type. */
    classicData?: Record<'standard' | 'webfares', ClassicRecommendation[]>;
    forceIscrollCreation?: boolean;
    testCallBackEnabled?: boolean;
    doNotTrack?: boolean;
    mockAir?: boolean;
    mockWebfare?: boolean;
    mockRail?: boolean;
    mockAirRail?: boolean;
    mockAirWebfare?: boolean;
    mockHotel?: boolean;
    mockCar?: boolean;
    mockAll?: boolean;
  },
  $constructor: function () {
    this.pageEngineStartMode = 'history';
    this.loginPage = 'kormex/login';
    this.landingPage = this.loginPage;
    this.pageEngine = null;
    this._controller = null;
    this.html5History = false;
    this.transitionBackward = false;
    this.fseCallForPnrs = true;
    this.bIsOutlookContext = false;
    this._sTrackingCategory = 'KORMEX';
    this.flowHistory = [];
    this._historyEntryNumber = 0;
    this.__flowType = null;
    this.__demoMode = false;
    this.__isMenuDisplayed = false;
    this.__prevWarnings = null;
    this._approvalData = null;
    this.__value = null;
    this.__tripPNRsListLength = null;
    this.__approversPNRsListLength = null;
    this.hotelShopperLoaded = 'no';
    this._updatingLayout = false;
    this.last_scroll = 0;
    kormex.accountName ||= '';

    this._abortController = new AbortController();
    const { signal } = this._abortController;
    const storeSleepTimestamp = (): unknown => localStorage.setObject('sleepTimestamp', Date.now());
    const listeners: Record<string, () => void> = {
      pause: storeSleepTimestamp,
      resume: () => this._controller?.manageResumeApp(true),
      online: () => this._controller?.changeOnlineStatus(true),
      offline: () => {
        storeSleepTimestamp();
        this._controller?.changeOnlineStatus(false);
      },
      showkeyboard: () => this._onKeyboardShown(),
      hidekeyboard: () => this._onKeyboardHidden(),
      backbutton: () => this._onBackButton(),
    };
    for (const [name, listener] of Object.entries(listeners)) document.addEventListener(name, listener, { signal });
    this.handleDocumentListeners();
  },
  $destructor: function () {
    this._abortController.abort();
    this.pageEngine?.$dispose();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    ...backButton,
    ...browserBack,
    ...caches,
    ...sharedValues,
    ...keyboard,
    ...log,
    ...scrollAreas,
    ...slides,
    getPageTraits,

    /** Starts the page engine, which first shows the landing page. */
    init(landingPage?: PageId | null, callback?: ((controller: unknown) => void) | null): void {
      attempt('AppCtrl', 'init', () => {
        // Switch to HTTPS, except for pages from the local machine, which browsers treat as secure.
        if (location.protocol === 'http:' && !isSecureContext) {
          location.protocol = 'https:';
          return;
        }
        if (location.hash) history.replaceState(null, '', location.pathname + location.search);
        this.html5History = true;
        if (landingPage) this.landingPage = landingPage;
        if (callback) this.callback = callback;
        kormex.screenHeight = this.getDocHeight();
        const defaultWidgetLibs = {
          vanto: 'vanto.widgets.VantoLib',
          html: 'vanto.html.HtmlLibrary',
          embed: 'vanto.embed.EmbedLib',
          kormex: 'modules.kormex.widgets.KoRMMobileWidgetsLib',
        };
        vanto.core.AppEnvironment.setEnvironment({ defaultWidgetLibs });
        this._startPageEngine(this._configureForCallingApp());
      });
    },

    /**
     * Adapts the settings to the program that embeds the application, such as a mail client. Returns the path of the
     * page engine's configuration file.
     */
    _configureForCallingApp(): string {
      const host = kormex.additionalFlow?.callingApp;
      if (host === 'OUTLOOK') {
        this.bIsOutlookContext = true;
        this._sTrackingCategory = 'OUTLOOK';
        this.loginPage = 'kormex/outlookLogin';
        this.landingPage = this.loginPage;
      }
      if (JSONData.isApp || !host) return 'modules/kormex/pageEngine/site.json';
      if (this.bIsOutlookContext) {
        this.pageEngineStartMode = 'hash';
        kormex.useNewActivationProcess = true;
        kormex.forcedHashMode = true;
        this._listenForBrowserBack();
      }
      return `modules/kormex/pageEngine/site-${host}.json`;
    },

    _startPageEngine(siteConfigLocation: string): void {
      const start = (): void => {
        const configuration = { siteConfigLocation, homePageId: this.landingPage };
        const pageProvider = new modules.kormex.pageEngine.KormExPageProvider(configuration);
        this.pageEngine = new vanto.pageEngine.PageEngine();
        this.pageEngine.$on({ pageReady: this.pageEnginePageReadyListener, scope: this });
        this.pageEngine.start({ pageProvider, onerror: { fn: this._onPageFailure, scope: this } });
      };
      const classes = ['vanto.pageEngine.PageEngine', 'modules.kormex.pageEngine.KormExPageProvider'];
      Vanto.load({ classes, oncomplete: { fn: start, scope: this } });
    },

    /**
     * Opens a page, which then shows the given warnings. A page that is already visible is loaded again only if
     * `forceReload` is true, which means that the page's data has been replaced. While a page is loading, the call
     * doesn't navigate, but its warnings are still shown.
     */
    load(pageId: PageId, warnings?: ServerMessage[] | null, forceReload = false): void {
      const controller = this._controller as PublicController;
      const notifyIfOpen = (page: PageId): boolean => {
        if (forceReload || controller.getCurrentLayout() !== page) return false;
        // This event hides the loader, which must stay visible while another page is loading.
        if (!this._updatingLayout) controller.raiseEvent({ name: 'navigation.loaded', path: page });
        if (warnings?.length) controller.raiseEvent({ name: 'error.display', messages: warnings });
        return true;
      };
      try {
        if (notifyIfOpen(pageId)) return;
        controller.setDialogOpen(false);
        this.logInfo('AppCtrl::Entering load function');
        if (warnings?.length) this.addPreviousWarnings(warnings);
        if (this._updatingLayout) return;
        const target = this.getAllowedPage(pageId);
        if (target !== pageId && notifyIfOpen(target)) return;
        this._updatingLayout = true;
        if (this.bIsOutlookContext && getPageTraits(target).isEmbeddedRoot) this.clearPageFlowHistory();
        this.flowHistory.push({ state: { pageId: target } });
        controller.updateLayout(target, forceReload);
      } catch (error) {
        this._updatingLayout = false;
        const message = 'AppCtrl::An error occured in load function';
        console.error(message);
        this.logError(message, error);
      }
    },

    /**
     * Returns the given page, or the login page if the traveller has to log in first. Until the main module controller
     * exists, the login state is unknown, so any page is allowed.
     */
    getAllowedPage(pageId: PageId): PageId {
      if (pageId === 'kormex/login') return this.loginPage;
      const isAllowed =
        pageId === 'kormex/settings' || !this._controller || this._controller.getUser()?.logged === true;
      return isAllowed ? pageId : this.loginPage;
    },

    pageEnginePageReadyListener({ pageId }: { pageId: PageId }): void {
      this._updatingLayout = false;
      if (this.pageEngineStartMode === 'hash') this._numberHistoryEntry();
      this._controller?.raiseEvent({ name: 'navigation.loaded', path: pageId });
      modules.kormex.io.ExceptionReporter.reportFailure();
    },

    /** Called when a page can't be loaded. The current page stays open and shows an error message. */
    _onPageFailure(): void {
      this._updatingLayout = false;
      vanto.core.ClassMgr.unloadFailedClasses();
      modules.kormex.io.ExceptionReporter.clearFailure();
      const controller = this._controller;
      if (!controller) return;
      const localizedMessage = controller.getResourceSet().res.application.label.PageNotAvailable;
      controller.raiseEvent({ name: 'error.display', messages: [createOwnMessage(localizedMessage, 'E')] });
    },

    getCtrl(): PublicController {
      this.logInfo('AppCtrl::Entering getCtrl function');
      return this._controller as PublicController;
    },

    clearPageFlowHistory(): void {
      this.flowHistory.length = 0;
    },

    getPageEngineMode(): string {
      return this.pageEngineStartMode;
    },
    getIsOutlookContext(): boolean {
      return this.bIsOutlookContext;
    },
    getTrackingCategory(): string {
      return this._sTrackingCategory;
    },

    retrievePnrsList(input: { category: TripCategory }): void {
      this._controller?.setDialogOpen(false);
      this._controller?.retrievePnrsList(input);
    },
    singleApproval(input: ApprovalDecision): void {
      this._controller?.setDialogOpen(false);
      this._controller?.singleApproval(input);
    },
    displaySettings(): void {
      this._controller?.setDialogOpen(false);
      this._controller?.displaySettings();
    },

    /** Always null, because the application never stores the password. */
    getPassword(): null {
      return null;
    },

    /**
     * Whether the device is online. Always true in demo mode, and when the application runs in a browser. Also hides
     * the splash screen.
     */
    isOnline(): boolean {
      for (const id of ['splashImage', 'splashScreen'])
        document.getElementById(id)?.style.setProperty('display', 'none');
      const { plugins } = globalThis;
      if (!plugins?.nativeControls || this.__demoMode) return true;
      return !['none', 'unknown'].includes(plugins.network?.type ?? 'unknown');
    },

    /** Switches demo mode on or off. In demo mode, packaged responses replace those of the booking site. */
    setDemoMode(isOn: boolean): void {
      if (isOn === this.__demoMode) return;
      this.__demoMode = isOn;
      vanto.core.ClassMgr.unloadFailedClasses();
      if (isOn) vanto.core.IOFiltersMgr.addFilter(demoFilter);
      else vanto.core.IOFiltersMgr.removeFilter(demoFilter);
    },
    isDemoMode(): boolean {
      return this.__demoMode;
    },

    getActivationDataFromLocalStorage(): ActivationData | null {
      return readStoredActivation();
    },

    getDocHeight(): number {
      const heights = [document.body, document.documentElement].flatMap((element) => [
        element.scrollHeight,
        element.offsetHeight,
        element.clientHeight,
      ]);
      return Math.max(...heights);
    },

    /** Hides the splash screen that is visible during the automatic login. */
    endAutomaticLogin(): void {
      document.getElementById('androidSplash')?.style.setProperty('display', 'none');
      kormex.autoLogin = false;
    },

    removeSplashScreen(): void {
      document.getElementById('splashScreen')?.remove();
    },
    /** Removes the splash screen after a delay in milliseconds, so that the page behind it can be painted first. */
    removeSplashScreenAfterDelay(delay = 200): void {
      setTimeout(() => this.removeSplashScreen(), delay);
    },
  },
});
