import { operationsOf } from '#vanto/global/operationsOf';
import type { Controller } from './controller/Controller';
import { accessors } from './controller/core/accessors';
import { moduleEvents } from './controller/core/moduleEvents';
import type { FareDetails } from './records/fares/FareDetails';

/** What pages, overlays and the application controller may do with the main module controller. */
export default Vanto.interfaceDefinition({
  $classpath: 'modules.kormex.IKormExModuleCtrl',
  $extends: 'vanto.templates.IModuleCtrl',
  $events: moduleEvents,
  $interface: {
    ...operationsOf<Controller>()(
      ...(Object.keys(accessors) as (keyof typeof accessors)[]),
      'getData',
      'setData',
      'getResourceSet',

      // Start, module events and helpers
      'raiseEvent',
      'updateLayout',
      'toggleMenu',
      'getCurrentLayout',
      'getGlobalList',
      'getPageEngineMode',
      'displaySettings',
      'requestFocus',
      'createError',
      'toProperCase',
      'setResources',
      'cleanDataModel',
      'addExternalEventManager',
      // Hooks of an automation driver
      'setTestCallBack',
      'setKillTestCallback',
      'applyKillTestCompletedCallback',
      'setMockedSiteParameters',
      'mockHandleResponse',
      // Session data
      'getCalendar',
      'setBoundInputFaregroup',
      'getTripType',
      'setTripType',
      'getLimitFareSV',
      'setLimitFareSV',
      'setFareList',
      'getSelectedItem',
      'setSelectedItem',
      'setControllerData',
      'getControllerData',
      'setPublicData',
      'getPublicData',
      'setIsDirect',
      'getFarmUrl',
      // Search
      'initSearch',
      'initAirportsForMixedSearch',
      'clearFilterData',
      'clearSearchData',
      'search',
      'searchInbound',
      'getSearchType',
      'setSearchType',
      'getCommonSearchCache',
      'setCommonSearchCache',
      'setCommonSearchFilter',
      'getCommonSearchFilter',
      'getClassicSearchCache',
      'setClassicSearchCache',
      'setClassicSearchFilter',
      'getClassicSearchFilter',
      'setSearchInput',
      'getCompanyList',
      'getStopsList',
      'getOutboundFilter',
      'setOutboundFilter',
      'getInboundFilter',
      'setInboundFilter',
      'getOutboundSorting',
      'setOutboundSorting',
      'getInboundSorting',
      'setInboundSorting',
      'getAutocompleteFile',
      'autoCompleteLoading',
      'getDefaultAirport',
      'getDefaultStation',
      'setDefaultDeparture',
      'getRailProvider',
      'getIsPackageShopperEnabled',
      'classicSearch',
      // Chosen fare and trip plan
      'justification',
      'justificationSave',
      'skipJustification',
      'summary',
      'setBoundInputCurrencyCode',
      'retrieveMiniRules',
      'getMinirules',
      'clearJustifications',
      'multipleFares',
      'selectFare',
      'bookflowForonewayFares',
      'getPurChaseConditionsForCodes',
      'fareFamilyDescription',
      'transformFareFamilyContent',
      'getFareFamilyInfo',
      'getFareFamilyName',
      'summaryClassic',
      'skipSummary',
      'deleteElement',
      'deleteTripPlan',
      'cacheData',
      'initTripSummary',
      'fireListing',
      'servicesAvailibility',
      'onAdditionalBaggage',
      'priceBasketSubmit',
      'addTripPlan',
      'deleteBaggageElement',
      'deleteBaggageForSegment',
      // Trips
      'retrievePnrsList',
      'retrievePastTripsList',
      'retrievePnr',
      'tripMail',
      'pnrGlobalDelete',
      'singleApproval',
      // Flight status
      'retrieveFsePnr',
      'onFlightStatusClick',
      'onFlightPnrClick',
      'onFlightStatSegClick',
      'requestInputForFse',
      'flightStatusRequest',
      'getFseSegments',
      'setFseDataForPnr',
      'scrollDownAvailable',
      'clearFsePnrData',
      'setFseStatusForPnrs',
      // Trips stored on the device
      'populateOfflineStorageDB',
      'callOfflineSelect',
      'callOffPnrDtlSelect',
      'getofflineFn',
      'getofflineLn',
      // Back navigation and network
      'handleBack',
      'enableBack',
      'mailGoBack',
      'isDialogOpen',
      'changeOnlineStatus',
      'exitConfirmation',
      'tracePageView',
      // What the hotel shopper asks for
      'hasFeature',
      'getLanguage',
      'getSiteCode',
      'getBaseURL',
      'getCurrentSkinProperties',
      'getHotelSearchParams',
      '__hotelSummary',
      'fetchHotelDetails',
      // Booking
      'bookingEntryPoint',
      'onSubModuleEvent',
      'engagementCodesFlow',
      // Codes and device
      'autoCompleteEngagementCode',
      'autoCompleteCustomFields',
      'autoCompleteActivityCode',
      'getCustomField',
      'setCustomField',
      'setCustomFieldToNull',
      'setNoHotelJustifications',
      'getAppInfo',
      'getPlatformInfo',
      'notificationSave',
      'successNotificationRegister',
      'errorNotificationRegister',
      // Activation
      'saveActivationData',
      'startActivationProcess',
      'activationComplete',
      'activateLogin',
      'getCurrentActivationCode',
      'setCurrentActivationCode',
      'setActivationDataFromLocalStorage',
      'getActivationDataFromLocalStorage',
      'isActivationDataValid',
      // Login and session
      'chooseLoginMethod',
      'handleSessionDuplicated',
      'applyLoginCompletedCallback',
      'getSiteParameters',
      'getSessionId',
      'getPreferredLanguage',
      'isBookingFuncAvailable',
      'checkOpenUrlStatus',
      'logout',
      'checkSessionTimeout',
      'manageResumeApp',
      'sessionExpired',
      'showFailure',
      'resetApp',
      'resetAppSecondStep',
      'postData',
      'parsePhoneNumber',
      'clickOnEmail',
    ),
    // Kept on the wrapper itself
    ...({} as {
      /** While it is set, the back button does nothing. */
      disableBackButton: { $signature: boolean };
      /** From the first tap on a price of the single view. */
      fareDetails: { $signature: FareDetails | null | undefined };
      /** Inverted, through the data model, to have the fare details drawn anew. */
      openMySelection: { $signature: boolean | undefined };
      shouldShowFareDetails: { $signature: boolean | undefined };
      /** Each bound can have a ticket of its own. */
      oneWayFares: { $signature: boolean | undefined };
      /** The traveller has taken such a pair. */
      oneWayFaresSelection: { $signature: boolean | undefined };
      /** Of the filter's carriers "All" was tapped last, not "None"; unset counts as true. */
      isAllOptionSelectedInFilter: { $signature: boolean | undefined };
      // Sub-modules, from the first login on
      bookingCtrl: { $signature: modules.kormex.subcontrollers.IBookingCtrl };
      purchaseConditions: { $signature: modules.purchaseconditions.IPurchaseConditions };
      /** Only where the site sells packages, as on their pages. */
      packageShopper: { $signature: modules.packageshopper.IPackageShopper };
    }),
  },
});
