import { isListOf, isNonEmptyString, isRecord, isRecordList, parseJson } from '#kormex/js/shared/shapes';
import { parseBookingOutcome } from '#kormex/js/trips/bookingOutcome';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import type { BookingResponse, ConfirmedTrip } from '#kormex/records/booking/ConfirmationData';
import { readTripList } from '#kormex/records/readTripList';
import type { ServerMessage } from '#kormex/records/ServerMessage';

type ShapeCheck = (model: unknown) => boolean;

/** Whether the value is a list of records. Null entries are allowed. */
const isRecordOrNullList: ShapeCheck = (value) => isListOf(value, (entry) => entry === null || isRecord(entry));
const isNonEmptyRecordList: ShapeCheck = (value) => isRecordOrNullList(value) && (value as unknown[]).some(isRecord);
const isEmptyOrRecordList: ShapeCheck = (value) =>
  isNonEmptyRecordList(value) || (Array.isArray(value) && value.length === 0);

const hasValidLists =
  (...names: string[]): ShapeCheck =>
  (model) =>
    isRecord(model) && names.every((name) => isRecordOrNullList(model[name] || []));

const hasValidText =
  (name: string): ShapeCheck =>
  (model) =>
    isRecord(model) && typeof (model[name] ?? '') === 'string';

/** Whether the response to a package search or booking contains an error or a warning. */
const hasErrorOrWarning = (model: Record<string, unknown>): boolean =>
  model.resultEvent === 'error' ||
  (isNonEmptyRecordList(model.messages) &&
    (model.messages as (ServerMessage | null)[]).some((message) => message?.type === 'E' || message?.type === 'W'));

export const getBookedTrips = (model: unknown): ConfirmedTrip[] =>
  isRecord(model) ? parseBookingOutcome(model as object as BookingResponse).booked : [];

export const hasBooking = (model: unknown): boolean => getBookedTrips(model).length > 0;

/** Whether the response contains a booking record. Its presence alone doesn't mean that the booking succeeded. */
const hasBookingRecord = (model: Record<string, unknown>): boolean =>
  hasBooking(model) || isRecord(model.pnr) || isNonEmptyRecordList(model.pnrList);

export const isPackageSearchResult = (result: unknown): boolean =>
  isRecord(result) &&
  isRecord(result.selection) &&
  isNonEmptyRecordList(result.packages) &&
  [result.products, result.selection.products].every((list) => isRecordList(list) && isNonEmptyRecordList(list));

const isJsonRecord = (text: unknown): boolean => typeof text === 'string' && isRecord(parseJson(text));

/** Whether the value is a list of trips, or a single trip without an enclosing list. */
const isTripOrTripList = (trips: unknown): boolean =>
  isRecordOrNullList(trips) || (isRecord(trips) && isNonEmptyRecordList(trips.boundItineraryList));

const isTripPlan: ShapeCheck = (model) =>
  hasValidLists('justifications')(model) &&
  isRecord(model) &&
  isTripOrTripList(model.boundTrips || []) &&
  isJsonRecord(model.json || '{}');
/**
 * Whether the model is a trip plan with at least one flight or train. A plan without them is accepted if the booking
 * site asks the traveller to justify the selection (`justifications`).
 */
const isTripPlanWithBounds: ShapeCheck = (model) => {
  if (!isTripPlan(model) || !isRecord(model)) return false;
  const trips = [model.boundTrips].flat() as ({ boundItineraryList?: unknown } | null | undefined)[];
  return !!model.justifications || trips.some((trip) => isNonEmptyRecordList(trip?.boundItineraryList));
};
const isCheckoutForm = hasValidLists('travel_approver', 'travellerList', 'customList', 'providerCustomList');
const hasValidTripElements = hasValidLists('airItineraries', 'trains', 'hotels', 'cars', 'externalProviders');
const hasValidServiceLists = hasValidLists('list_service', 'list_price');

const hasValidPlaceLists = hasValidLists('bLocationList', 'eLocationList', 'bRailLocationList', 'eRailLocationList');

/**
 * Functions that check the response data of server actions. For an action without an entry, the data only has to be a
 * record. Add an entry if malformed data could be stored or mistaken for an empty result.
 */
const shapeChecks: Partial<Record<ActionName, ShapeCheck>> = {
  getPnrsList: (model) => isRecord(model) && !!readTripList(model.pnrsList || []),
  retrieve: (model) => isRecord(model) && isNonEmptyString(model.recLoc) && hasValidTripElements(model),
  retrievePnrs: isEmptyOrRecordList,
  getTripFlightInfo: isEmptyOrRecordList,
  // The file is stored on the device, so a malformed one must not be accepted.
  autoComplete: hasValidText('fileAsString'),
  initSearch: hasValidPlaceLists,
  initAirportsForMixedSearch: hasValidPlaceLists,
  search: hasValidLists('outbounds', 'fareGroups'),
  searchInbound: hasValidLists('inbounds', 'fareGroups'),
  classicSearch: hasValidLists('recommendations'),
  summary: isTripPlanWithBounds,
  selectFare: isTripPlanWithBounds,
  onewayFares: isTripPlanWithBounds,
  'summary@checkout': isTripPlan,
  deleteElement: isTripPlan,
  deleteSpecialService: isTripPlan,
  multipleFares: hasValidLists('multipleFaresReco'),
  fareFamilyDescription: hasValidLists('fareFamilyServiceContents'),
  retrievePurcCond: hasValidLists('purcCondtions'),
  retrieveMiniRules: hasValidLists('minirules'),
  'PurchaseCondition@purchaseconditions': hasValidLists('purchaseCondtionsList'),
  'MiniRules@purchaseconditions': hasValidLists('miniRulesList'),
  servicesAvailiability: hasValidServiceLists,
  additionalBaggage: hasValidServiceLists,
  onPriceSelection: hasValidLists('baggagePriceList'),
  onAddTripPlan: hasValidLists('bagPrices'),
  tripFinish: isCheckoutForm,
  engagementCodesFlow: isCheckoutForm,
  getProjectCodes: hasValidLists('engagementCodes'),
  getActivityCodes: hasValidLists('activityCodes'),
  getCustomFields: hasValidLists('customFields'),
  noHotelJustification: hasValidLists('justifications'),
  checkoutOBFeesfare: hasValidLists('listOBFeesBookingDetails'),
  checkoutWebfare: hasValidLists('listGDSBookingDetails', 'listWebfareBookingDetails'),
  approve: hasValidText('STAT_FLOW'),
  // A response without a booking record must contain messages that explain why nothing was booked.
  checkout: (model) =>
    isRecord(model) && (hasBookingRecord(model) || [model.warnings, model.infos].some(isNonEmptyRecordList)),
  'searchPackageShopper@packageshopper': (model) =>
    isRecord(model) &&
    (hasErrorOrWarning(model) || isNonEmptyRecordList(model.messages) || isPackageSearchResult(model.avail ?? model)),
  // Terms and conditions are stored with their offer and then not requested again, so reject malformed ones.
  'getCarTerms@packageshopper': (model) => isRecord(model) && hasValidLists('infos')(model.terms || {}),
  'getHotelPurchaseConditions@packageshopper': (model) =>
    isRecord(model) && hasValidLists('sections')(model.conditions || {}),
  'bookPackageShopper@packageshopper': (model) =>
    isRecord(model) && (hasErrorOrWarning(model) || hasBookingRecord(model)),
};

/** Whether the response data of an action has the expected shape. If it contains errors, no other data is needed. */
export function hasExpectedShape(action: ActionName, model: unknown): boolean {
  const hasErrors = isRecord(model) && [model.errors, model.fatalErrors].flat().some(Boolean);
  // A malformed page ticket would be sent with the next requests, and the booking site would refuse them.
  const hasValidTicket = !isRecord(model) || typeof (model.pageTicket ?? '') !== 'object';
  return hasErrors || (hasValidTicket && (shapeChecks[action] ?? isRecord)(model));
}
