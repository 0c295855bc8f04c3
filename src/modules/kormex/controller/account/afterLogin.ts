import type { PageId } from '#kormex/cfg/PageId';
import { findSearchPage } from '#kormex/js/page/returnToSearch';
import { dayLength } from '#kormex/js/shared/days';
import { readPhoneAnswer } from '#kormex/js/shared/phoneAnswer';
import type { RetrieveInput, TripCategory } from '#kormex/records/actions/TripActions';
import type { User } from '#kormex/records/User';
import { members } from '#vanto/global/members';
import type { SubModuleDefinition } from '#vanto/templates/SubModuleDefinition';
import type { Controller } from '../Controller';
import type { AnswerTo } from '../server/answers';
import { readContent } from '../server/readContent';

interface FirstTrips {
  category: TripCategory;
  /** The traveller is on a page already, and the trips arrive in the background. */
  alreadyLoadedSearchPage?: boolean;
}

type Landing = Partial<FirstTrips>;

type TripsAnswer = AnswerTo<'getPnrsList'>;

/** How long a page gets to be there before an opened link is followed, in milliseconds. */
const linkDelay = 3000;

/** Finishes the login: texts of the traveller's language, sub-modules, first page. */
export const afterLogin = members<Controller>()({
  /** The phone keeps a traveller's texts by country, or by language where a locale has no country. */
  __refreshProviders(preferredLocale: string): void {
    const folder = preferredLocale.slice(preferredLocale.indexOf('_') + 1).toLowerCase();
    this.__changeTexts(folder, () => this.__loginLoadSubModules());
  },

  /** Takes all three files from one folder; `next` waits for the screens' texts alone. */
  __changeTexts(folder: string, next: () => void): void {
    if (globalThis.plugins) locale.selectedLanguage = folder;
    this.globalLists.refreshData();
    kormex.appCtrl.errors.refreshData();
    this.__loadTexts(folder, next);
  },

  /** Without a phone's package, and when that has no such texts, the present ones stay. */
  __loadTexts(language: string, next: () => void): void {
    const { resources } = globalThis.plugins ?? {};
    if (!resources) {
      next();
      return;
    }
    const receive = (answer: unknown): void => {
      const $resources = readPhoneAnswer<object>(answer);
      if ($resources) Vanto.resourcesDefinition({ $classpath: 'modules.KoRM ME.Res', $resources });
      next();
    };
    resources.get({ name: 'resources', locale: language }, receive, receive);
  },

  /** Nobody is led into the application without its files. */
  __loginLoadSubModules(): void {
    const goOn = (): void => this.__loadSubModules(() => this.__loadSubModuleCallback());
    this.__loadAhead(goOn, () => this.__refuseLogin());
  },

  /**
   * Brings what leads from a login to the first page, already while the booking site looks at it. What was lost is asked
   * for again.
   */
  __loadAhead(oncomplete?: () => void, onerror?: () => void): void {
    vanto.core.ClassMgr.unloadFailedClasses();
    const classes = this.__listSubModules().map(({ classpath }) => classpath);
    Vanto.load({ classes, templates: ['modules.kormex.templates.pages.Search'], oncomplete, onerror });
  },

  /** The next login asks for the files again. */
  __refuseLogin(): void {
    const { PageNotAvailable } = this.getResourceSet().res.application.label;
    this.data.user = null;
    this.__failLogin();
    kormex.appCtrl.load(kormex.appCtrl.loginPage, this.createError('xxx', 'E', PageNotAvailable));
  },

  /**
   * They are made at the first login and stay, but for the calendar, which has the language and the weeks of one login.
   * The one for packages joins them when a site sells some.
   */
  __loadSubModules(next: () => void): void {
    const definitions = this.__listSubModules();
    if (!this.bookingCtrl || !this.checkoutModule || !this.calendarCtrl) {
      this.loadSubModules(definitions, next);
      return;
    }
    // First, as what waits for the login then shows that it is under way
    if (this.getCurrentLayout() !== kormex.appCtrl.loginPage) this.raiseEvent({ name: 'login.loaded' });
    /** A module that a site may lack, or whose start the end of the session has cut short, is made now. */
    const start = (name: 'outlookModule' | 'packageShopper', goOn: () => void): void => {
      const definition = definitions.find(({ refpath }) => refpath === name);
      if (!definition) goOn();
      else if (this[name]) this[name].init(definition.initArgs ?? {}, goOn);
      else this.loadSubModules([definition], goOn);
    };
    // Packages take the texts of the new traveller
    const startPackages = (): void => start('packageShopper', next);
    this.disposeSubModule(this.calendarCtrl);
    const calendar = definitions.filter(({ refpath }) => refpath === 'calendarCtrl');
    this.loadSubModules(calendar, () => {
      // The search of whoever comes after a demo, or after somebody else, starts from the host's event too
      if (this.data.knowsHostTrip) startPackages();
      else start('outlookModule', startPackages);
    });
  },

  __listSubModules(): SubModuleDefinition[] {
    const list: SubModuleDefinition[] = [
      {
        refpath: 'calendarCtrl',
        classpath: 'vanto.widgets.calendar.CalendarController',
        initArgs: { settings: this.__describeCalendar() },
      },
      { refpath: 'bookingCtrl', classpath: 'modules.kormex.subcontrollers.BookingCtrl' },
      { refpath: 'checkoutModule', classpath: 'modules.checkout.CheckoutModuleCtrl', initArgs: { debug: true } },
    ];
    if (kormex.appCtrl.getIsOutlookContext()) {
      const { eLocation, bDateTime, eDateTime } = kormex.additionalFlow ?? {};
      const initArgs = { eLocation, bDateTime, eDateTime };
      list.push({ refpath: 'outlookModule', classpath: 'modules.outlook.OutlookModuleCtrl', initArgs });
    }
    if (this.getIsPackageShopperEnabled()) {
      const { label, config } = this.getResourceSet().res.packageShopper;
      const mapProviderKey = this.getSiteParameters()?.SITE_MOB_BING_MAPS_KEY;
      const initArgs = { data: { i18n: label, config: { ...config, mapProviderKey } } };
      list.push({ refpath: 'packageShopper', classpath: 'modules.packageshopper.PackageShopper', initArgs });
    }
    list.push({ refpath: 'purchaseConditions', classpath: 'modules.purchaseconditions.PurchaseConditions' });
    return list;
  },

  /** The coming year. */
  __describeCalendar(): object {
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

  /** A trip that a link or the host names comes first; then the traveller's own page. */
  __loadSubModuleCallback(): void {
    const trip = kormex.pnrDataFromCalendar;
    // The demo has other trips; and a step that waits may be the link's
    if (!trip || kormex.appCtrl.isDemoMode() || this.__steps.length > 0) {
      this.__openFirstPage();
      return;
    }
    // Links and mail clients carry the two names in each other's place
    const input = { recLoc: trip.recLoc, lastName: trip.firstName, firstName: trip.lastName };
    this.__askForTrip(input, this.__getFirstTripCallback);
  },

  /** When the trip can't be had, the traveller's own page says why. */
  __getFirstTripCallback(answer: AnswerTo<'retrieve'>, input: RetrieveInput): void {
    if (answer.dropped === 'session') return;
    kormex.appCtrl.endAutomaticLogin();
    // What was booked at the end of the last session is read first
    if (this.__showLateBooking()) {
      kormex.pnrDataFromCalendar = null;
    } else if (!this.__retrievePnrCallback({ ...answer, isOfNewSession: true }, input)) {
      this.__openFirstPage();
    }
  },

  __openFirstPage(): void {
    if (this.__staysOnPage()) {
      this.__land(this.getCurrentLayout());
      return;
    }
    const alreadyLoadedSearchPage = this.__beginsWithSearch();
    if (alreadyLoadedSearchPage) this.__land(findSearchPage(this));
    const take = this.__approves() ? this.__getPnrsApproverCallback : this.__getPnrsListCallback;
    this.__getFirstTrips(take, { category: 'PLANNED', alreadyLoadedSearchPage });
  },

  __approves(): boolean {
    return !!this.getUser()?.approver && !kormex.appCtrl.getIsOutlookContext();
  },
  /** Otherwise the first page is a list of trips. */
  __beginsWithSearch(): boolean {
    return this.isBookingFuncAvailable() && !this.__approves();
  },

  __getFirstTrips(fn: (answer: TripsAnswer, landing: FirstTrips) => void, landing: FirstTrips): void {
    const take = (answer: TripsAnswer): void => {
      // Otherwise the next login leads to the first page
      if (answer.dropped !== 'session') fn.call(this, answer, landing);
    };
    const bringsFirstPage = !landing.alreadyLoadedSearchPage;
    this._submitJsonRequest('getPnrsList', { category: landing.category }, { fn: take, bringsFirstPage });
  },

  /** The approver's own trips; those of the others follow. */
  __getPnrsApproverCallback(answer: TripsAnswer, landing: FirstTrips): void {
    this.__keepFirstTrips(answer, landing.category);
    const others: FirstTrips = { category: 'REQUESTING_APPROVAL' };
    // What has ended the one without an answer would end the other, too
    if (answer.dropped) this.__getPnrsListCallback(answer, others);
    else this.__getFirstTrips(this.__getPnrsListCallback, others);
  },

  __getPnrsListCallback(answer: TripsAnswer, landing: FirstTrips): void {
    this.__keepFirstTrips(answer, landing.category);
    kormex.appCtrl.setFlowType(landing.category);
    this.__loadLandingPage(landing);
  },

  /** Nobody has asked for it yet. A page that shows a list which could not be had asks again, and then says why. */
  __keepFirstTrips(answer: TripsAnswer, category: TripCategory): void {
    const { model, errors, fatalErrors } = readContent(answer);
    const isRefused = !model || errors.length + fatalErrors.length > 0;
    this.__keepTrips(category, isRefused ? null : (model.pnrsList ?? []));
  },

  __loadLandingPage({ category, alreadyLoadedSearchPage }: Landing): void {
    if (!alreadyLoadedSearchPage) this.__land(this.__findLandingPage(this.getUser(), category));
  },

  __findLandingPage(user?: User | null, category?: TripCategory): PageId {
    if (!user) return 'kormex/login';
    const approves = user.approver || category === 'REQUESTING_APPROVAL';
    if (approves && !kormex.appCtrl.getIsOutlookContext()) return 'kormex/approverPnrsList';
    return user.traveller && this.isBookingFuncAvailable() ? findSearchPage(this) : 'kormex/pnrsList';
  },

  /** The page may be there from the last session. Then what waits for the login goes on. */
  __land(pageId: PageId): void {
    const { appCtrl } = kormex;
    if (this.__staysOnPage()) {
      this.__showKeptMessages();
    } else if (this.__steps.length > 0 || !this.__showLateBooking()) {
      appCtrl.load(pageId, null, true);
    }
    this.__applyLateCallback();
    this.__takeSteps();
    this.__awaitRest();
  },

  /** Asks what to do with an opened link that carries an activation code. */
  checkOpenUrlStatus(isAtOnce = false): void {
    // After a login that is under way it is asked in any case
    const isLater = isAtOnce && this.__isChangingSession();
    if (!kormex.handleOpenUrl || !kormex.activationToBePrefilled || isLater) return;
    kormex.handleOpenUrl = false;
    const ask = (): void => {
      // After a logout the login page has taken the code
      if (!kormex.activationToBePrefilled) return;
      if (!this.isPageFree()) {
        setTimeout(ask, linkDelay);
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
    if (isAtOnce) ask();
    else setTimeout(ask, linkDelay);
  },

  __handleContinue(): void {
    kormex.activationToBePrefilled = null;
    this.raiseEvent({ name: 'close.message' });
  },

  /** The login page then takes the code. */
  __handleReinitApp(): void {
    this.raiseEvent({ name: 'close.message' });
    this.resetApp();
  },
});
