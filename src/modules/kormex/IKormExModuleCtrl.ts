import { operationsOf } from '../../vanto/global/operationsOf';

// Resolved late, so that the controller can name this as its interface
interface Controller extends modules.kormex.KormExModuleCtrl {}

/** Everything that the controller and the pages tell each other. */
const events = `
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
`;

/** What pages, overlays and the application controller may do with the main module controller. */
export default Vanto.interfaceDefinition({
  $classpath: 'modules.kormex.IKormExModuleCtrl',
  $extends: 'vanto.templates.IModuleCtrl',
  $events: Object.fromEntries(
    events
      .trim()
      .split(/\s+/)
      .map((name) => [name, '']),
  ),
  $interface: operationsOf<Controller>()(
    'raiseEvent',
    'updateLayout',
    'toggleMenu',
    'getCurrentLayout',
    'getPageEngineMode',
    'displaySettings',
    'cleanDataModel',
    'getData',
    'getResourceSet',
    'getUser',
    'getSiteParameters',
    'getActivationData',
    'setDialogOpen',
    'setPreviousLayout',
    'handleBack',
    'getIsRebooking',
    'setIsRebooking',
    'getSummaryToPnr',
    'setSummaryToPnr',
    'getPurcConditionFromSummary',
    'getCFName',
    'getCurrentPnr',
    'getSelectedPnrItinerary',
    'getDeparture',
    'getArrival',
    'getApproverDate',
    'getDepartureLocation',
    'getArrivalLocation',
    'getDepartureDate',
    'getArrivalDate',
    'getofflineFn',
    'getofflineLn',
    'getofflinePl',
    'isBookingFuncAvailable',
    'getIsPackageShopperEnabled',
    'setPageTicket',
    'setFseAvailable',
    'scrollDownAvailable',
    'getBaseURL',
    'getProjectVersion',
    'getCurrentSkinProperties',
    'hasFeature',
    'manageResumeApp',
    'changeOnlineStatus',
    'checkSessionTimeout',
    'sessionExpired',
    'tracePageView',
    'setActivationDataFromLocalStorage',
    'chooseLoginMethod',
    'checkOpenUrlStatus',
    'resetAppSecondStep',
    'retrievePnr',
    'retrievePnrsList',
    'singleApproval',
    'fireListing',
    'deleteTripPlan',
    'onFlightStatusClick',
    'onFlightPnrClick',
    'onFlightStatSegClick',
  ),
});
