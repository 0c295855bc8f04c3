import { isListOf, isRecord, isRecordList, isText, readJson } from '#kormex/js/shared/shapes';
import { readBookings } from '#kormex/js/trips/readBookings';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import type { BookingAnswer, ConfirmedTrip } from '#kormex/records/booking/ConfirmationData';
import { readTripList } from '#kormex/records/readTripList';
import type { ServerMessage } from '#kormex/records/ServerMessage';

type Shape = (model: unknown) => boolean;

/** Whether the value is a list of records. Null entries are allowed. */
const isGappedList: Shape = (value) => isListOf(value, (entry) => entry === null || isRecord(entry));
const isFilledList: Shape = (value) => isGappedList(value) && (value as unknown[]).some(isRecord);
const isReadableList: Shape = (value) => isFilledList(value) || (Array.isArray(value) && value.length === 0);

const hasLists =
  (...names: string[]): Shape =>
  (model) =>
    isRecord(model) && names.every((name) => isGappedList(model[name] || []));

const hasText =
  (name: string): Shape =>
  (model) =>
    isRecord(model) && typeof (model[name] ?? '') === 'string';

/** Whether the response to a package search or booking contains an error or a warning. */
const isExplained = (model: Record<string, unknown>): boolean =>
  model.resultEvent === 'error' ||
  (isFilledList(model.messages) &&
    (model.messages as (ServerMessage | null)[]).some((message) => message?.type === 'E' || message?.type === 'W'));

export const listBooked = (model: unknown): ConfirmedTrip[] =>
  isRecord(model) ? readBookings(model as object as BookingAnswer).booked : [];

export const hasBooking = (model: unknown): boolean => listBooked(model).length > 0;

/** Whether the response contains a booking record. Its presence alone doesn't mean that the booking succeeded. */
const hasRecord = (model: Record<string, unknown>): boolean =>
  hasBooking(model) || isRecord(model.pnr) || isFilledList(model.pnrList);

export const isPackageList = (found: unknown): boolean =>
  isRecord(found) &&
  isRecord(found.selection) &&
  isFilledList(found.packages) &&
  [found.products, found.selection.products].every((list) => isRecordList(list) && isFilledList(list));

const isJson = (text: unknown): boolean => typeof text === 'string' && isRecord(readJson(text));

/** Whether the value is a list of trips, or a single trip without an enclosing list. */
const areTrips = (trips: unknown): boolean =>
  isGappedList(trips) || (isRecord(trips) && isFilledList(trips.boundItineraryList));

const isPlan: Shape = (model) =>
  hasLists('justifications')(model) &&
  isRecord(model) &&
  areTrips(model.boundTrips || []) &&
  isJson(model.json || '{}');
/**
 * Whether the model is a trip plan with at least one flight or train. A plan without them is accepted if the booking
 * site asks the traveller to justify the selection (`justifications`).
 */
const isPlanWithRides: Shape = (model) => {
  if (!isPlan(model) || !isRecord(model)) return false;
  const trips = [model.boundTrips].flat() as ({ boundItineraryList?: unknown } | null | undefined)[];
  return !!model.justifications || trips.some((trip) => isFilledList(trip?.boundItineraryList));
};
const isLastForm = hasLists('travel_approver', 'travellerList', 'customList', 'providerCustomList');
const hasElements = hasLists('airItineraries', 'trains', 'hotels', 'cars', 'externalProviders');
const serviceLists = hasLists('list_service', 'list_price');

const placeLists = hasLists('bLocationList', 'eLocationList', 'bRailLocationList', 'eRailLocationList');

/**
 * Functions that check the response data of server actions. For an action without an entry, the data only has to be a
 * record. Add an entry if malformed data could be stored or mistaken for an empty result.
 */
const shapes: Partial<Record<ActionName, Shape>> = {
  getPnrsList: (model) => isRecord(model) && !!readTripList(model.pnrsList || []),
  retrieve: (model) => isRecord(model) && isText(model.recLoc) && hasElements(model),
  retrievePnrs: isReadableList,
  getTripFlightInfo: isReadableList,
  // The file is stored on the device, so a malformed one must not be accepted.
  autoComplete: hasText('fileAsString'),
  initSearch: placeLists,
  initAirportsForMixedSearch: placeLists,
  search: hasLists('outbounds', 'fareGroups'),
  searchInbound: hasLists('inbounds', 'fareGroups'),
  classicSearch: hasLists('recommendations'),
  summary: isPlanWithRides,
  selectFare: isPlanWithRides,
  onewayFares: isPlanWithRides,
  'summary@checkout': isPlan,
  deleteElement: isPlan,
  deleteSpecialService: isPlan,
  multipleFares: hasLists('multipleFaresReco'),
  fareFamilyDescription: hasLists('fareFamilyServiceContents'),
  retrievePurcCond: hasLists('purcCondtions'),
  retrieveMiniRules: hasLists('minirules'),
  'PurchaseCondition@purchaseconditions': hasLists('purchaseCondtionsList'),
  'MiniRules@purchaseconditions': hasLists('miniRulesList'),
  servicesAvailiability: serviceLists,
  additionalBaggage: serviceLists,
  onPriceSelection: hasLists('baggagePriceList'),
  onAddTripPlan: hasLists('bagPrices'),
  tripFinish: isLastForm,
  engagementCodesFlow: isLastForm,
  getProjectCodes: hasLists('engagementCodes'),
  getActivityCodes: hasLists('activityCodes'),
  getCustomFields: hasLists('customFields'),
  noHotelJustification: hasLists('justifications'),
  checkoutOBFeesfare: hasLists('listOBFeesBookingDetails'),
  checkoutWebfare: hasLists('listGDSBookingDetails', 'listWebfareBookingDetails'),
  approve: hasText('STAT_FLOW'),
  // A response without a booking record must contain messages that explain why nothing was booked.
  checkout: (model) => isRecord(model) && (hasRecord(model) || [model.warnings, model.infos].some(isFilledList)),
  'searchPackageShopper@packageshopper': (model) =>
    isRecord(model) && (isExplained(model) || isFilledList(model.messages) || isPackageList(model.avail ?? model)),
  // Terms and conditions are stored with their offer and then not requested again, so reject malformed ones.
  'getCarTerms@packageshopper': (model) => isRecord(model) && hasLists('infos')(model.terms || {}),
  'getHotelPurchaseConditions@packageshopper': (model) =>
    isRecord(model) && hasLists('sections')(model.conditions || {}),
  'bookPackageShopper@packageshopper': (model) => isRecord(model) && (isExplained(model) || hasRecord(model)),
};

/** Whether the response data of an action has the expected shape. If it contains errors, no other data is needed. */
export function isModelOf(action: ActionName, model: unknown): boolean {
  const hasErrors = isRecord(model) && [model.errors, model.fatalErrors].flat().some(Boolean);
  // A malformed page ticket would be sent with the next requests, and the booking site would refuse them.
  const hasTicket = !isRecord(model) || typeof (model.pageTicket ?? '') !== 'object';
  return hasErrors || (hasTicket && (shapes[action] ?? isRecord)(model));
}
