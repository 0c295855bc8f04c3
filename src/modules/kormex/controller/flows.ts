import type { Words } from '#kormex/js/shared/declareEvents';
import type { Flows, SessionData } from './SessionData';

/** The type of a record that sets all fields of one flow to null. It can't contain fields of other flows. */
type ClearedFlow<Flow extends keyof Flows> = Record<keyof Flows[Flow], null> & {
  [Name in Exclude<keyof SessionData, keyof Flows[Flow]>]?: never;
};

const empty = <Names extends string>(names: Names): Record<Words<Names>, null> =>
  Object.fromEntries(names.split(/\s+/).map((name) => [name, null])) as Record<Words<Names>, null>;

/**
 * For each flow, a record that sets its entries to null when the flow ends. The device data isn't included, because it
 * doesn't end with any flow.
 */
export const clearedFlows = {
  traveller: empty(
    `currentPNR tripRight currentPNRItinerary selectedBaseDetail currentPNRSegment currentPNRDetail offPnrDtl checkinUrl
    pnrsList approvePnrList approverActionOptions Departure Arrival ApproverExpDate offlinePnrsList offlineUid
    offlineFn offlineLn offlinePl offlinePnr offlinePnrDtl fseChanges travellerKey profile triplist
    projectVersion trackingBaseUrl airCabins railCabins limitFareSV boundInputCurrencyCode nearestAirport
    lastAutoCompleteCall autoCompleteLoading`,
  ),
  login: empty(
    `user loginState pageTicket ticketUncertainty ticketSentAt windowLoginId siteTrip isHostEventProcessed previousLayout
    pastTripList fsePnr isFseClickable`,
  ),
  form: empty(
    `tripType searchType departureDate arrivalDate departureLocation arrivalLocation locationDecodingList DepartureTime
    returnTime selectedDepartureDate selectedArrivalDate eventDates defDepartureDate defArrivalDate defdepartureTime
    defreturnTime isReturnAdded selectTripReason timeWindow AIRCabinClass RAILCabinClass isDirectTrips bool
    rebookingMoreoptions`,
  ),
  search: empty(
    `searchInput missingAirport outbounds inbounds boundNumber OutCompanyList InCompanyList OutStopsList InStopsList
    isClassicSearchActive ClassicSearchAvailability ClassicSearchAvailabilityMasterData
    ClassicSearchAvailabilityCompanies ClassicSearchFareFamilyServices ClassicSearchChangeabilityInfo
    ClassicSearchRefundabilityInfo airFranceSubscriber webfares standard fareList policyRules commonSearchCache
    classicSearchCache commonSearchFilter classicSearchFilter outboundSearchFilter inboundSearchFilter
    outboundSorting inboundSorting tmpFilter selectedRecommendation selectedFlight selectedOutbound selectedInbound
    boundInput boundInputFaregroup hotelInputData justifications origName destName seg`,
  ),
  addition: empty('isRebooking previousSearchForm'),
  change: empty('summaryToPnr'),
  plan: empty(
    `summaryDataModel airSummaryData subscriberDetails priceList selectedBoundsDetails boundsDetails pricingBoundId
    minirules fareFamilySegments isFromSummary hotelList hotelContent additionalBaggageData baggageServices
    priceForSelection baggagePrice confirmationData middleName uncertainChangeRequest isBookingUncertain`,
  ),
  checkout: empty(
    `tripFinish tripFinishBackup engagementCode activityCodes activityName selectedActivityCode codeSearch cf cfId
    cfName railMOD noHotelJustifications isNoHotelJustificationFlow uncertainBookingRequest`,
  ),
} satisfies { [Flow in Exclude<keyof Flows, 'device'>]: ClearedFlow<Flow> };

/** Properties of the controller's public interface that are reset when a flow ends. */
export const initialPageFlags: { [Flow in keyof Flows]?: Partial<modules.kormex.IKormExModuleCtrl> } = {
  search: {
    fareDetails: null,
    shouldShowFareDetails: false,
    oneWayFares: false,
    oneWayFaresSelection: false,
    isAllOptionSelectedInFilter: undefined,
  },
};

/** Fields of the application controller that are reset when a flow ends. */
export const initialApplicationFlags: { [Flow in keyof Flows]?: Partial<modules.kormex.js.AppCtrl> } = {
  change: { firstClickFromPnr: false, isAirInitialElement: false, isRailInitialElement: false },
};

/** Copies the named entries, so that they can be restored after their flow has ended. */
export const pickEntries = (data: SessionData, names: (keyof SessionData)[]): SessionData =>
  Object.fromEntries(names.map((name) => [name, data[name]]));
