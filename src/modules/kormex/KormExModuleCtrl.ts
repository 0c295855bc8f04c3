import type { Callback } from '../../../types/definitions';
import type { ActivationData } from './ActivationData';
import type { PublicData } from './PublicData';
import type { ResourceSections } from './ResourceSections';
import type { SiteParameters } from './SiteParameters';
import type { User } from './User';

interface Place {
  cityName?: string;
  locationName?: string;
}

/** What the header reads of a trip's element. */
interface TripElement {
  type: string;
  departureLocation?: Place | null;
  arrivalLocation?: Place | null;
  segments: { arrivalLocation: Place }[];
}

/** What is known of the traveller's session; read and written through the operations below. */
interface SessionData {
  user?: User | null;
  activationData?: ActivationData | null;
  pageTicket?: string | null;
  isRebooking?: boolean;
  summaryToPnr?: boolean;
  purcConditionFromSummary?: boolean;
  isDialogOpen?: boolean;
  isFseClickable?: boolean;
  previousLayout?: string | null;
  customFieldName?: string;
  currentPNR?: { recLoc: string } | null;
  selectedPnrItinerary?: TripElement | null;
  departure?: string;
  arrival?: string;
  approverDate?: string | null;
  departureLocation?: Place | null;
  arrivalLocation?: Place | null;
  departureDate?: Date | null;
  arrivalDate?: Date | null;
  offlineFn?: string;
  offlineLn?: string;
  offlinePl?: unknown[];
}

/** Holds the traveller's session and the texts of the screens. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.KormExModuleCtrl',
  $extends: 'vanto.templates.ModuleCtrl',
  $implements: ['modules.kormex.IKormExModuleCtrl'],
  $dependencies: ['modules.kormex.KormExPatternURLCreationImpl', 'modules.kormex.js.AppSkinProperties'],
  $resources: { res: 'modules.KoRM ME.Res' },
  $statics: {
    $publicInterfaceName: 'modules.kormex.IKormExModuleCtrl',
  },
  $fields: {} as {
    _data: PublicData;
    getData(): PublicData;
    getResourceSet(): { res: ResourceSections };
    data: SessionData;
    appSkinProperties: modules.kormex.js.AppSkinProperties;
  },
  $constructor: function () {
    this._enableMethodEvents = false;
    this.$ModuleCtrl.constructor.call(this);
    this.appSkinProperties = new modules.kormex.js.AppSkinProperties();
    this.data = {};
  },
  $prototype: {
    /** The first page is shown when the callback returns; only then the start-up goes on. */
    init(_initArgs: object, callback: Callback): void {
      const { appCtrl } = kormex;
      appCtrl.isOnline();
      this.$callback(callback, true);
      const onStarted = appCtrl.callback;
      if (!onStarted) return;
      onStarted.call(this, this);
      appCtrl.callback = null;
      appCtrl.forceIscrollCreation = true;
      setTimeout(() => this.raiseEvent({ name: 'refresh.Iscroller' }), 500);
    },

    raiseEvent(event: { name: string; [field: string]: unknown }): void {
      this.$raiseEvent(event);
    },
    updateLayout(pageId: string): void {
      this.$raiseEvent({ name: 'navigate', page: { pageId } });
    },
    toggleMenu(event?: { preventDefault(): void; stopPropagation(): void }): void {
      event?.preventDefault();
      event?.stopPropagation();
      this.$raiseEvent('toggleMenu');
    },
    getCurrentLayout(): string {
      return kormex.appCtrl.pageEngine?.currentPageId ?? kormex.appCtrl.loginPage;
    },
    getPageEngineMode(): string {
      return kormex.appCtrl.getPageEngineMode();
    },
    displaySettings(): void {
      kormex.appCtrl.load('kormex/settings');
    },
    handleBack(isRoot?: boolean): void {
      if (isRoot) return;
      kormex.appCtrl.transitionBackward = true;
      history.back();
    },
    cleanDataModel(): void {
      this.data = {};
    },

    getUser(): User | null | undefined {
      return this.data.user;
    },
    getSiteParameters(): SiteParameters | null {
      return sessionStorage.getObject('siteParameters');
    },
    getActivationData(): ActivationData | null | undefined {
      return this.data.activationData;
    },
    setDialogOpen(isOpen: boolean): void {
      this.data.isDialogOpen = isOpen;
    },
    setPreviousLayout(pageId: string): void {
      this.data.previousLayout = pageId;
    },
    getIsRebooking(): boolean {
      return this.data.isRebooking === true;
    },
    setIsRebooking(isRebooking: boolean): void {
      this.data.isRebooking = isRebooking;
    },
    getSummaryToPnr(): boolean {
      return this.data.summaryToPnr === true;
    },
    setSummaryToPnr(isChange: boolean): void {
      this.data.summaryToPnr = isChange;
    },
    getPurcConditionFromSummary(): boolean {
      return this.data.purcConditionFromSummary === true;
    },
    getCFName(): string | undefined {
      return this.data.customFieldName;
    },
    getCurrentPnr(): { recLoc: string } | null | undefined {
      return this.data.currentPNR;
    },
    getSelectedPnrItinerary(): TripElement | null | undefined {
      return this.data.selectedPnrItinerary;
    },
    getDeparture(): string | undefined {
      return this.data.departure;
    },
    getArrival(): string | undefined {
      return this.data.arrival;
    },
    getApproverDate(): string | null | undefined {
      return this.data.approverDate;
    },
    getDepartureLocation(): Place | null | undefined {
      return this.data.departureLocation;
    },
    getArrivalLocation(): Place | null | undefined {
      return this.data.arrivalLocation;
    },
    getDepartureDate(): Date | null | undefined {
      return this.data.departureDate;
    },
    getArrivalDate(): Date | null | undefined {
      return this.data.arrivalDate;
    },
    getofflineFn(): string | undefined {
      return this.data.offlineFn ?? this.data.user?.firstName;
    },
    getofflineLn(): string | undefined {
      return this.data.offlineLn ?? this.data.user?.lastName;
    },
    getofflinePl(): unknown[] | undefined {
      return this.data.offlinePl;
    },
    setPageTicket(ticket: string | null): void {
      this.data.pageTicket = ticket;
    },
    setFseAvailable(isAvailable: boolean): void {
      this.data.isFseClickable = isAvailable;
    },
    getBaseURL(): string {
      return JSONData.staticsBaseUrl;
    },
    getProjectVersion(): string {
      return '';
    },
    getCurrentSkinProperties(): object {
      return this.appSkinProperties.skinObject;
    },
    hasFeature(_name: string): boolean {
      return false;
    },

    // What needs the booking site
    isBookingFuncAvailable(): boolean {
      return false;
    },
    getIsPackageShopperEnabled(): boolean {
      return false;
    },
    scrollDownAvailable(): boolean {
      return false;
    },
    checkSessionTimeout(): boolean {
      return true;
    },
    sessionExpired(): void {},
    manageResumeApp(_isResumed: boolean): void {},
    changeOnlineStatus(_isOnline: boolean): void {},
    tracePageView(_record: { type: string; category: string; action: string; label: string }): void {},
    setActivationDataFromLocalStorage(_rebuild: boolean): void {
      this.data.activationData = kormex.appCtrl.getActivationDataFromLocalStorage();
    },
    chooseLoginMethod(_input?: object | null, callback?: Callback): void {
      this.$callback(callback, 0);
    },
    checkOpenUrlStatus(_isLoggedIn: boolean): void {},
    resetAppSecondStep(): void {},
    retrievePnr(_input: { recLoc: string; lastName: string; firstName: string }): void {},
    retrievePnrsList(_input: { category: string }): void {},
    singleApproval(_input: object): void {},
    fireListing(_staysOnPage?: boolean): void {},
    deleteTripPlan(_isForced?: boolean, _loadsSearch?: boolean): void {},
    onFlightStatusClick(): void {},
    onFlightPnrClick(): void {},
    onFlightStatSegClick(): void {},
  },
});
