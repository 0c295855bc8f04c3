import { declareEvents } from '#kormex/js/shared/declareEvents';

/** The names of the events that the controller and the pages exchange. */
export const moduleEvents = declareEvents(`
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
  approval.loading approval.loaded deletePNR.loading deletePNR.loaded tripMail.loading tripMail.loaded
  refresh.Pnrslist refresh.pastTrips
  pastTripsList flightStatusRequest fseDisplayRequest refreshFseSegments fse.loading fse.loaded refreshDisplay
  hotelShopper.initialization.success hotelShopper.initialization.error hotelShopper.error.display
  hotelShopper.warning.display hotelShopper.error.hide hotelShopper.warning.hide hotelShopper.loading
  hotelShopper.loaded hotelShopper.result dateClick keyevent focusChanged
`);
