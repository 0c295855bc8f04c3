import { operationsOf } from '#vanto/global/operationsOf';
import { accessors } from './controller/core/accessors';
import { declareEvents } from './js/shared/declareEvents';

// Resolved late, so that the controller can name this as its interface
interface Controller extends modules.kormex.KormExModuleCtrl {}

/** Everything that the controller and the pages tell each other. */
const events = declareEvents(`
  navigate toggleMenu navigation.updateTitle navigation.updateHeaderButton navigation.showMore navigation.loaded
  layout.body.updated mainRefresh refresh.Iscroller update offline.pnrlist online.pnrlist offline.login online.login
  offline.menu online.menu online.status.changed error.display warning.display success.display close.message
  popupYesNoQuestion.display kormex.showActivationWarning storeValues popUpView.display popUpView.close
  fareFamilyContentView.display fareFamilyContentView.close catalogServicesView.display catalogServicesView.close
  common.display activation.loading activation.loaded login.loading login.loaded loginSSO.loading loginSSO.loaded
  login.ui.setInputNeutral login.ui.setInputLoading login.ui.setInputValid login.ui.setInputInvalid
  login.ui.unsetLoginButtonProcessing login.error.ui.display logout.loading logout.loaded home.loading
  hideActivation session.Expired search.loading search.loaded calendar.loading calendar.loaded location.selected
  locationCode.selected file.request file.received kormex.search.hotel.submit kormex.search.tripReasonSelected
  justification.loading justification.loaded justification.showWarning summary.showWarning summary.loading
  summary.loaded summary.addHotel summary.menu summary.summaryDataLoaded inSubtemplate.loading inSubtemplate.loaded
  tripFinish.backupData tripFinish.saveData tripFinish.clearData tripFinish.backEvent miniRules.loading
  miniRules.loaded purchaseCondition.conditionLoading purchaseCondition.conditionLoaded
  purchaseCondition.errorDuringLoad purchaseConditions.standardPurchaseConditionsError
  purchaseConditions.standardPurchaseConditionsAvailable purchaseConditions.miniRulesAvailable.loaded
  fareFamily.loading fareFamily.loaded baggage.loading baggage.loaded baggageSelectionForDisplay activityCode.loaded
  engagementCode.loaded customFields.loaded engagementCode.showPopup engagementCode.hidePopup checkout.submit
  checkout.response package.loading package.loaded pnrsList.loading pnrsList.loaded pnr.loading pnr.loaded
  approval.loading approval.loaded deletePNR.loading deletePNR.loaded refresh.Pnrslist refresh.pastTrips
  pastTripsList flightStatusRequest fseDisplayRequest refreshFseSegments fse.loading fse.loaded refreshDisplay
  hotelShopper.initialization.success hotelShopper.initialization.error hotelShopper.error.display
  hotelShopper.warning.display hotelShopper.error.hide hotelShopper.warning.hide hotelShopper.loading
  hotelShopper.loaded hotelShopper.result
`);

/** What pages, overlays and the application controller may do with the main module controller. */
export default Vanto.interfaceDefinition({
  $classpath: 'modules.kormex.IKormExModuleCtrl',
  $extends: 'vanto.templates.IModuleCtrl',
  $events: events,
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
      // Sub-modules, from the first login on
      bookingCtrl: { $signature: modules.kormex.subcontrollers.IBookingCtrl };
      purchaseConditions: { $signature: modules.purchaseconditions.IPurchaseConditions };
    }),
  },
});
