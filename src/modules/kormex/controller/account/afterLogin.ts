import type { PageId } from '#kormex/cfg/PageId';
import { dayLength } from '#kormex/js/dates/days';
import { getSearchPage } from '#kormex/js/page/returnToSearch';
import { createOwnMessage } from '#kormex/js/shared/ownMessages';
import { parsePhoneResponse } from '#kormex/js/shared/phoneResponse';
import type { RetrieveInput, TripCategory } from '#kormex/records/actions/TripActions';
import type { User } from '#kormex/records/User';
import { defineMembers } from '#vanto/global/defineMembers';
import type { SubModuleDefinition } from '#vanto/templates/SubModuleDefinition';
import type { Controller } from '../Controller';
import { readResponse } from '../server/readResponse';
import type { ResponseTo } from '../server/responses';

interface FirstTripsOptions {
  category: TripCategory;
  /** True if the first page is already open, so that the trips are loaded in the background. */
  alreadyLoadedSearchPage?: boolean;
}

type LandingOptions = Partial<FirstTripsOptions>;

type TripsResponse = ResponseTo<'getPnrsList'>;

/**
 * The time in milliseconds before the application handles a link that was opened. The page can load in the meantime.
 */
const linkDelay = 3000;

/** Finishes the login: loads the texts in the traveller's language and the sub-modules, and opens the first page. */
export const afterLogin = defineMembers<Controller>()({
  /**
   * Loads the texts for a locale. The phone stores them in a folder named after the country, or after the language if
   * the locale has no country.
   */
  __refreshProviders(preferredLocale: string): void {
    const folder = preferredLocale.slice(preferredLocale.indexOf('_') + 1).toLowerCase();
    this.__loadLanguageTexts(folder, () => this.__loginLoadSubModules());
  },

  /**
   * Loads the global lists, the error messages and the screen texts from a folder. Calls `onLoaded` when the screen
   * texts have been loaded, without waiting for the rest.
   */
  __loadLanguageTexts(folder: string, onLoaded: () => void): void {
    if (globalThis.plugins) locale.selectedLanguage = folder;
    this.globalLists.refreshData();
    kormex.appCtrl.errors.refreshData();
    this.__loadScreenTexts(folder, onLoaded);
  },

  /**
   * Loads the screen texts for a language through the phone's `resources` plugin, then calls `onLoaded`. If the plugin
   * is missing or doesn't return any texts, the current texts stay in use.
   */
  __loadScreenTexts(language: string, onLoaded: () => void): void {
    const { resources } = globalThis.plugins ?? {};
    if (!resources) {
      onLoaded();
      return;
    }
    const onResponse = (response: unknown): void => {
      const $resources = parsePhoneResponse<object>(response);
      if ($resources) Vanto.resourcesDefinition({ $classpath: 'modules.KoRM ME.Res', $resources });
      onLoaded();
    };
    resources.get({ name: 'resources', locale: language }, onResponse, onResponse);
  },

  /** Loads the files of the sub-modules and continues the login. If they can't be loaded, refuses the login. */
  __loginLoadSubModules(): void {
    const continueLogin = (): void => this.__loadSubModules(() => this.__loadSubModuleCallback());
    this.__preloadFirstPage(continueLogin, () => this.__cancelLogin());
  },

  /**
   * Loads the files that are needed for the first page after a login. To save time, this method is already called when
   * the login request is sent.
   */
  __preloadFirstPage(oncomplete?: () => void, onerror?: () => void): void {
    vanto.core.ClassMgr.unloadFailedClasses();
    const classes = this.__createSubModuleDefinitions().map(({ classpath }) => classpath);
    Vanto.load({ classes, templates: ['modules.kormex.templates.pages.Search'], oncomplete, onerror });
  },

  /** Cancels a login for which the application's files couldn't be loaded. The next login requests them again. */
  __cancelLogin(): void {
    const { PageNotAvailable } = this.getResourceSet().res.application.label;
    this.data.user = null;
    this.__onLoginFailed();
    kormex.appCtrl.load(kormex.appCtrl.loginPage, [createOwnMessage(PageNotAvailable, 'E')]);
  },

  /**
   * Creates the sub-modules at the first login. Later logins reuse them, except for the calendar, whose language and
   * first day of the week may have changed.
   */
  __loadSubModules(onLoaded: () => void): void {
    const definitions = this.__createSubModuleDefinitions();
    if (!this.bookingCtrl || !this.checkoutModule || !this.calendarCtrl) {
      this.loadSubModules(definitions, onLoaded);
      return;
    }
    // Raise this event before the requests that have waited for the login are sent. Raised later, it would hide their
    // loader.
    if (this.getCurrentLayout() !== kormex.appCtrl.loginPage) this.raiseEvent({ name: 'login.loaded' });
    /**
     * Starts an optional sub-module. Creates it if it doesn't exist yet, for example because an earlier booking site
     * didn't need it.
     */
    const start = (name: 'outlookModule' | 'packageShopper', onStarted: () => void): void => {
      const definition = definitions.find(({ refpath }) => refpath === name);
      if (!definition) onStarted();
      else if (this[name]) this[name].init(definition.initArgs ?? {}, onStarted);
      else this.loadSubModules([definition], onStarted);
    };
    // Start the sub-module for travel packages again, because the traveller's language may have changed.
    const startPackageShopper = (): void => start('packageShopper', onLoaded);
    this.disposeSubModule(this.calendarCtrl);
    const calendar = definitions.filter(({ refpath }) => refpath === 'calendarCtrl');
    this.loadSubModules(calendar, () => {
      // The sub-module `outlookModule` prefills the search form from the mail client's calendar event. Don't start it
      // again if the event has already been processed.
      if (this.data.isHostEventProcessed) startPackageShopper();
      else start('outlookModule', startPackageShopper);
    });
  },

  __createSubModuleDefinitions(): SubModuleDefinition[] {
    const definitions: SubModuleDefinition[] = [
      {
        refpath: 'calendarCtrl',
        classpath: 'vanto.widgets.calendar.CalendarController',
        initArgs: { settings: this.__createCalendarSettings() },
      },
      { refpath: 'bookingCtrl', classpath: 'modules.kormex.subcontrollers.BookingCtrl' },
      { refpath: 'checkoutModule', classpath: 'modules.checkout.CheckoutModuleCtrl', initArgs: { debug: true } },
    ];
    if (kormex.appCtrl.getIsOutlookContext()) {
      const { eLocation, bDateTime, eDateTime } = kormex.additionalFlow ?? {};
      const initArgs = { eLocation, bDateTime, eDateTime };
      definitions.push({ refpath: 'outlookModule', classpath: 'modules.outlook.OutlookModuleCtrl', initArgs });
    }
    if (this.getIsPackageShopperEnabled()) {
      const { label, config } = this.getResourceSet().res.packageShopper;
      const mapProviderKey = this.getSiteParameters()?.SITE_MOB_BING_MAPS_KEY;
      const initArgs = { data: { i18n: label, config: { ...config, mapProviderKey } } };
      definitions.push({ refpath: 'packageShopper', classpath: 'modules.packageshopper.PackageShopper', initArgs });
    }
    definitions.push({ refpath: 'purchaseConditions', classpath: 'modules.purchaseconditions.PurchaseConditions' });
    return definitions;
  },

  /** Returns the settings of the calendar, which covers the next twelve months. */
  __createCalendarSettings(): object {
    const firstDay = Number.parseInt(String(this.getSiteParameters()?.SITE_FIRST_DAY_OF_WEEK), 10);
    return {
      minValue: new Date(),
      maxValue: new Date(Date.now() + 365 * dayLength),
      startDate: new Date(),
      displayUnit: 'M',
      numberOfUnits: 12,
      firstDayOfWeek: Number.isNaN(firstDay) ? 1 : firstDay,
      monthLabelFormat: 'MMMM',
      dayOfWeekLabelFormat: 'EEE',
    };
  },

  /** Opens the traveller's first page, or the trip that a link or the embedding program has named. */
  __loadSubModuleCallback(): void {
    const trip = kormex.pnrDataFromCalendar;
    // Open the first page in the demo, which doesn't contain the trip. Also open it if requests of the traveller have
    // waited for the login, because one of them may open the trip.
    if (!trip || kormex.appCtrl.isDemoMode() || this.__waitingSteps.length > 0) {
      this.__openFirstPage();
      return;
    }
    // Links and mail clients swap the first name and the last name.
    const input = { recLoc: trip.recLoc, lastName: trip.firstName, firstName: trip.lastName };
    this.__requestTrip(input, this.__getFirstTripCallback);
  },

  /**
   * Usually shows the requested trip or, if it couldn't be loaded, the traveller's first page with an error message.
   */
  __getFirstTripCallback(response: ResponseTo<'retrieve'>, input: RetrieveInput): void {
    if (response.noResponseReason === 'session') return;
    kormex.appCtrl.endAutomaticLogin();
    // If a booking from the last session has been confirmed in the meantime, show its confirmation instead of the trip.
    if (this.__showBookingsFromEndedSession()) {
      kormex.pnrDataFromCalendar = null;
    } else if (!this.__retrievePnrCallback({ ...response, isPartOfLogin: true }, input)) {
      this.__openFirstPage();
    }
  },

  __openFirstPage(): void {
    if (this.__canStayOnPage()) {
      this.__openLandingPage(this.getCurrentLayout());
      return;
    }
    const alreadyLoadedSearchPage = this.__startsOnSearchPage();
    if (alreadyLoadedSearchPage) this.__openLandingPage(getSearchPage(this));
    const callback = this.__isApprover() ? this.__getPnrsApproverCallback : this.__getPnrsListCallback;
    this.__requestFirstTrips(callback, { category: 'PLANNED', alreadyLoadedSearchPage });
  },

  __isApprover(): boolean {
    return !!this.getUser()?.approver && !kormex.appCtrl.getIsOutlookContext();
  },
  /** Whether the first page is the search form. Otherwise it is a list of trips. */
  __startsOnSearchPage(): boolean {
    return this.isBookingFuncAvailable() && !this.__isApprover();
  },

  __requestFirstTrips(
    fn: (response: TripsResponse, options: FirstTripsOptions) => void,
    options: FirstTripsOptions,
  ): void {
    const onResponse = (response: TripsResponse): void => {
      // If the session has ended, ignore the response: the next login opens the first page.
      if (response.noResponseReason !== 'session') fn.call(this, response, options);
    };
    const isNeededForFirstPage = !options.alreadyLoadedSearchPage;
    this._submitJsonRequest('getPnrsList', { category: options.category }, { fn: onResponse, isNeededForFirstPage });
  },

  /** Stores the approver's own trips, then requests the trips that await approval. */
  __getPnrsApproverCallback(response: TripsResponse, options: FirstTripsOptions): void {
    this.__storeFirstTrips(response, options.category);
    const approvalOptions: FirstTripsOptions = { category: 'REQUESTING_APPROVAL' };
    // If the request for the approver's own trips was dropped, don't send another one.
    if (response.noResponseReason) this.__getPnrsListCallback(response, approvalOptions);
    else this.__requestFirstTrips(this.__getPnrsListCallback, approvalOptions);
  },

  __getPnrsListCallback(response: TripsResponse, options: FirstTripsOptions): void {
    this.__storeFirstTrips(response, options.category);
    kormex.appCtrl.setFlowType(options.category);
    this.__loadLandingPage(options);
  },

  /**
   * Stores a trip list without reporting errors, since the traveller hasn't requested it. If it couldn't be loaded, the
   * page that shows the list requests it again and reports the error.
   */
  __storeFirstTrips(response: TripsResponse, category: TripCategory): void {
    const { model, errors, fatalErrors } = readResponse(response);
    const hasFailed = !model || errors.length + fatalErrors.length > 0;
    this.__storeTripList(category, hasFailed ? null : (model.pnrsList ?? []));
  },

  __loadLandingPage({ category, alreadyLoadedSearchPage }: LandingOptions): void {
    if (!alreadyLoadedSearchPage) this.__openLandingPage(this.__getLandingPage(this.getUser(), category));
  },

  __getLandingPage(user?: User | null, category?: TripCategory): PageId {
    if (!user) return 'kormex/login';
    const isApprover = user.approver || category === 'REQUESTING_APPROVAL';
    if (isApprover && !kormex.appCtrl.getIsOutlookContext()) return 'kormex/approverPnrsList';
    return user.traveller && this.isBookingFuncAvailable() ? getSearchPage(this) : 'kormex/pnrsList';
  },

  /** Usually opens the first page after a login. Then sends the traveller's requests that have waited for the login. */
  __openLandingPage(pageId: PageId): void {
    const { appCtrl } = kormex;
    if (this.__canStayOnPage()) {
      this.__showPendingMessages();
    } else if (this.__waitingSteps.length > 0 || !this.__showBookingsFromEndedSession()) {
      appCtrl.load(pageId, null, true);
    }
    this.__applyDelayedLoginCallback();
    this.__runWaitingSteps();
    this.__showBookingsWhenIdle();
  },

  /** Asks the traveller what to do with an opened link that contains an activation code. */
  checkOpenUrlStatus(isImmediate = false): void {
    // While a login is in progress, do nothing: this method is called again after the login has succeeded.
    const isLoginPending = isImmediate && this.__isChangingSession();
    if (!kormex.handleOpenUrl || !kormex.activationToBePrefilled || isLoginPending) return;
    kormex.handleOpenUrl = false;
    const askAboutLink = (): void => {
      // If the traveller has logged out in the meantime, the login page may already have used the code.
      if (!kormex.activationToBePrefilled) return;
      if (!this.canOpenPageAutomatically()) {
        setTimeout(askAboutLink, linkDelay);
        return;
      }
      this.raiseEvent({
        name: 'kormex.showActivationWarning',
        message: this.getResourceSet().res.activation.label.ActivationLinkWarning,
        callbackScope: this,
        callbackYes: this.__handleContinue,
        callbackNo: this.__handleReinitApp,
      });
    };
    if (isImmediate) askAboutLink();
    else setTimeout(askAboutLink, linkDelay);
  },

  __handleContinue(): void {
    kormex.activationToBePrefilled = null;
    this.raiseEvent({ name: 'close.message' });
  },

  /** Resets the application. The login page then fills in the activation code from the link. */
  __handleReinitApp(): void {
    this.raiseEvent({ name: 'close.message' });
    this.resetApp();
  },
});
