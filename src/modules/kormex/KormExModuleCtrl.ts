import { accessors } from './controller/accessors';
import { activation } from './controller/activation';
import { afterLogin } from './controller/afterLogin';
import { answers } from './controller/answers';
import { automation } from './controller/automation';
import { backNavigation } from './controller/backNavigation';
import { booking } from './controller/booking';
import { codes } from './controller/codes';
import { core } from './controller/core';
import { device } from './controller/device';
import { environment } from './controller/environment';
import { type EventManager, events } from './controller/events';
import { flightStatus } from './controller/flightStatus';
import { generic } from './controller/generic';
import { hostMessages } from './controller/hostMessages';
import { hotels } from './controller/hotels';
import { login } from './controller/login';
import { offlineTrips } from './controller/offlineTrips';
import type { SessionData } from './controller/SessionData';
import { search } from './controller/search';
import { searchState } from './controller/searchState';
import { session } from './controller/session';
import { subModuleEvents } from './controller/subModuleEvents';
import { summary } from './controller/summary';
import { summaryState } from './controller/summaryState';
import { tracking } from './controller/tracking';
import { transport } from './controller/transport';
import { traveller } from './controller/traveller';
import { tripPlan } from './controller/tripPlan';
import { trips } from './controller/trips';
import type { PublicData } from './PublicData';
import type { ResourceSections } from './ResourceSections';

/** Holds the traveller's session, talks to the booking site, and tells the pages what happens. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.KormExModuleCtrl',
  $extends: 'vanto.templates.ModuleCtrl',
  $implements: ['modules.kormex.IKormExModuleCtrl'],
  $dependencies: [
    'vanto.utils.Date',
    'modules.kormex.KormExPatternURLCreationImpl',
    'modules.kormex.js.AppSkinProperties',
    'modules.kormex.js.helpers.ActivationManager',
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
    getResourceSet(): { res: ResourceSections };
    data: SessionData;
    // Sub-modules, from the first login on
    calendarCtrl: vanto.widgets.calendar.ICalendarController;
    bookingCtrl: modules.kormex.subcontrollers.IBookingCtrl;
    checkoutModule: modules.checkout.ICheckoutModuleCtrl;
    purchaseConditions: modules.purchaseconditions.IPurchaseConditions;

    appSkinProperties: modules.kormex.js.AppSkinProperties;
    activationManager: modules.kormex.js.helpers.ActivationManager;
    globalLists: modules.kormex.resources.providers.GlobalListProvider;
    /** They hear of every event that goes through `raiseEvent`. */
    externalEventManagers: EventManager[];
    item: object;
    /** Session of the booking site, as the phone's own HTTP client or the login has told it. */
    jsessionid?: string | null;
    currentActivationCode?: string | null;
    /** The traveller's language and country, "en_GB". */
    preferredLocale: string | null;
  },
  $constructor: function () {
    this._enableMethodEvents = false;
    this.$ModuleCtrl.constructor.call(this);
    this.appSkinProperties = new modules.kormex.js.AppSkinProperties();
    this.activationManager = new modules.kormex.js.helpers.ActivationManager();
    this.externalEventManagers = [];
    this.item = {};
    this.preferredLocale = null;
    this.data = { calendarCtrl: {}, bookingCtrl: {}, layout: { current: null, transition: null } };
  },
  $prototype: {
    ...core,
    ...events,
    ...accessors,
    ...generic,
    ...environment,
    ...automation,
    ...transport,
    ...answers,
    ...tracking,
    ...activation,
    ...login,
    ...traveller,
    ...afterLogin,
    ...session,
    ...backNavigation,
    ...trips,
    ...flightStatus,
    ...offlineTrips,
    ...searchState,
    ...search,
    ...summaryState,
    ...summary,
    ...tripPlan,
    ...hotels,
    ...subModuleEvents,
    ...booking,
    ...codes,
    ...device,
    ...hostMessages,
  },
});
