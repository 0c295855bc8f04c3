import { accessors } from './controller/core/accessors';

// Keep the import of `accessors` first, so that its file is close to `IKormExModuleCtrl` in the bundle. The download
// then compresses better.

import { activation } from './controller/account/activation';
import { afterLogin } from './controller/account/afterLogin';
import { login } from './controller/account/login';
import { session } from './controller/account/session';
import { traveller } from './controller/account/traveller';
import { attemptPublicMethods } from './controller/attemptPublicMethods';
import { booking } from './controller/booking/booking';
import { codes } from './controller/booking/codes';
import { core } from './controller/core/core';
import { endings } from './controller/core/endings';
import { environment } from './controller/core/environment';
import { type EventManager, events } from './controller/core/events';
import { generic } from './controller/core/generic';
import { subModuleEvents } from './controller/core/subModuleEvents';
import { automation } from './controller/host/automation';
import { device } from './controller/host/device';
import { hostMessages } from './controller/host/hostMessages';
import { tracking } from './controller/host/tracking';
import { backNavigation } from './controller/navigation/backNavigation';
import type { SessionData } from './controller/SessionData';
import { hotels } from './controller/search/hotels';
import { listView } from './controller/search/listView';
import { offers } from './controller/search/offers';
import { placeFiles } from './controller/search/placeFiles';
import { search } from './controller/search/search';
import { searchForm } from './controller/search/searchForm';
import { searchState } from './controller/search/searchState';
import { pageTicket } from './controller/server/pageTicket';
import { type Request, requests } from './controller/server/requests';
import { responses } from './controller/server/responses';
import { transport } from './controller/server/transport';
import { type WaitingStep, waitingSteps } from './controller/server/waitingSteps';
import { bags } from './controller/summary/bags';
import { fareQuestions } from './controller/summary/fareQuestions';
import { summary } from './controller/summary/summary';
import { summaryState } from './controller/summary/summaryState';
import { tripPlan } from './controller/summary/tripPlan';
import { uncertainChange } from './controller/summary/uncertainChange';
import { flightStatus } from './controller/trips/flightStatus';
import { offlineTrips } from './controller/trips/offlineTrips';
import { siteTrip } from './controller/trips/siteTrip';
import { trips } from './controller/trips/trips';
import type { ModuleEvent, PlainEventName } from './records/ModuleEvent';
import type { PublicData } from './records/PublicData';
import type { ResourceSections } from './records/ResourceSections';

/**
 * The main module controller. It holds the traveller's session, sends requests to the booking site, and notifies the
 * pages of events.
 */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.KormExModuleCtrl',
  $extends: 'vanto.templates.ModuleCtrl',
  $implements: ['modules.kormex.IKormExModuleCtrl'],
  $dependencies: [
    'modules.kormex.KormExPatternURLCreationImpl',
    'modules.kormex.js.AppSkinProperties',
    'modules.kormex.js.helpers.ActivationManager',
    'vanto.utils.Date',
  ],
  $resources: {
    res: 'modules.KoRM ME.Res',
    globalLists: {
      provider: 'modules.kormex.resources.providers.GlobalListProvider',
      handler: 'globals',
      resources: ['LANG_CURRENCY_DESCRIPTION', 'LANGUAGE_ISO'],
    },
  },
  $statics: {
    $publicInterfaceName: 'modules.kormex.IKormExModuleCtrl',
  },
  $fields: {} as {
    _data: PublicData;
    $raiseEvent(event: ModuleEvent | PlainEventName): void;
    getResourceSet(): { res: ResourceSections };
    data: SessionData;
    // Sub-modules, created after a login.
    calendarCtrl: vanto.widgets.calendar.ICalendarController;
    bookingCtrl: modules.kormex.subcontrollers.IBookingCtrl;
    checkoutModule: modules.checkout.ICheckoutModuleCtrl;
    purchaseConditions: modules.purchaseconditions.IPurchaseConditions;
    /** The sub-module for travel packages, created if the booking site sells them. */
    packageShopper: modules.packageshopper.IPackageShopper;
    /** The sub-module for the embedded mode, in which the application runs inside a mail client. */
    outlookModule: modules.outlook.IOutlookModuleCtrl;

    appSkinProperties: modules.kormex.js.AppSkinProperties;
    activationManager: modules.kormex.js.helpers.ActivationManager;
    globalLists: modules.kormex.resources.providers.GlobalListProvider;
    /** External listeners for the events raised with `raiseEvent`. */
    externalEventManagers: EventManager[];
    item: object;
    /** The requests in progress. */
    __requests: Request[];
    /** Requests of the traveller that wait for the next login, such as opening a trip. */
    __waitingSteps: WaitingStep[];
    /**
     * The timers, by purpose:
     * - "reader" checks whether the traveller has finished reading, so that the session can be renewed.
     * - "rest" checks whether the traveller is idle, so that a late booking confirmation can be shown.
     * - "firstPage" limits how long the traveller's requests wait for the first page after a login.
     * - "flightStatus" delays the loader of a flight status request.
     */
    __timers: Partial<Record<'reader' | 'rest' | 'firstPage' | 'flightStatus', ReturnType<typeof setTimeout>>>;
    /** The session ID of the booking site, received by the phone's HTTP client or with the login response. */
    jsessionid?: string | null;
    currentActivationCode?: string | null;
    /** The traveller's language and country, such as "en_GB". */
    preferredLocale: string | null;
  },
  $constructor: function () {
    this._enableMethodEvents = false;
    this.$ModuleCtrl.constructor.call(this);
    this.appSkinProperties = new modules.kormex.js.AppSkinProperties();
    this.activationManager = new modules.kormex.js.helpers.ActivationManager();
    this.externalEventManagers = [];
    this.item = {};
    this.__requests = [];
    this.__waitingSteps = [];
    this.__timers = {};
    this.preferredLocale = null;
    this.data = { calendarCtrl: {}, bookingCtrl: {}, layout: { current: null, transition: null } };
  },
  $destructor: function () {
    for (const timer of Object.values(this.__timers)) clearTimeout(timer);
    this.$ModuleCtrl.$destructor.call(this);
  },
  $prototype: {
    ...core,
    ...endings,
    ...events,
    ...accessors,
    ...generic,
    ...environment,
    ...automation,
    ...transport,
    ...requests,
    ...waitingSteps,
    ...pageTicket,
    ...responses,
    ...tracking,
    ...activation,
    ...login,
    ...traveller,
    ...afterLogin,
    ...session,
    ...backNavigation,
    ...trips,
    ...siteTrip,
    ...flightStatus,
    ...offlineTrips,
    ...searchForm,
    ...searchState,
    ...attemptPublicMethods(search),
    ...placeFiles,
    ...attemptPublicMethods(offers),
    ...listView,
    ...summaryState,
    ...attemptPublicMethods(summary),
    ...attemptPublicMethods(fareQuestions),
    ...attemptPublicMethods(tripPlan),
    ...uncertainChange,
    ...attemptPublicMethods(bags),
    ...hotels,
    ...subModuleEvents,
    ...booking,
    ...codes,
    ...device,
    ...hostMessages,
  },
});
