import { isListOf, isRecord, isRecordList, isText, readJson } from '#kormex/js/shared/shapes';
import { readBookings } from '#kormex/js/trips/readBookings';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import type { BookingAnswer, ConfirmedTrip } from '#kormex/records/booking/ConfirmationData';
import { readTripList } from '#kormex/records/readTripList';
import type { ServerMessage } from '#kormex/records/ServerMessage';

type Shape = (model: unknown) => boolean;

/** Null entries are taken out later. */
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

/** A package that can't be had is explained by messages alone. Information says so of a search, but not of a booking. */
const isExplained = (model: Record<string, unknown>): boolean =>
  model.resultEvent === 'error' ||
  (isFilledList(model.messages) &&
    (model.messages as (ServerMessage | null)[]).some((message) => message?.type === 'E' || message?.type === 'W'));

export const listBooked = (model: unknown): ConfirmedTrip[] =>
  isRecord(model) ? readBookings(model as object as BookingAnswer).booked : [];

export const hasBooking = (model: unknown): boolean => listBooked(model).length > 0;

/** The answer has a record of what was to be booked: it may be booked or not. */
const hasRecord = (model: Record<string, unknown>): boolean =>
  hasBooking(model) || isRecord(model.pnr) || isFilledList(model.pnrList);

export const isPackageList = (found: unknown): boolean =>
  isRecord(found) &&
  isRecord(found.selection) &&
  isFilledList(found.packages) &&
  [found.products, found.selection.products].every((list) => isRecordList(list) && isFilledList(list));

const isJson = (text: unknown): boolean => typeof text === 'string' && isRecord(readJson(text));

/** A single trip may stand there without its list. */
const areTrips = (trips: unknown): boolean =>
  isGappedList(trips) || (isRecord(trips) && isFilledList(trips.boundItineraryList));

const isPlan: Shape = (model) =>
  hasLists('justifications')(model) &&
  isRecord(model) &&
  areTrips(model.boundTrips || []) &&
  isJson(model.json || '{}');
/** The plan holds what has just been chosen, or the site asks for a reason. */
const isPlanWithRides: Shape = (model) => {
  if (!isPlan(model) || !isRecord(model)) return false;
  const trips = [model.boundTrips].flat() as ({ boundItineraryList?: unknown } | null | undefined)[];
  return !!model.justifications || trips.some((trip) => isFilledList(trip?.boundItineraryList));
};
const isLastForm = hasLists('travel_approver', 'travellerList', 'customList', 'providerCustomList');
const hasElements = hasLists('airItineraries', 'trains', 'hotels', 'cars', 'externalProviders');
const serviceLists = hasLists('list_service', 'list_price');

const placeLists = hasLists('bLocationList', 'eLocationList', 'bRailLocationList', 'eRailLocationList');

/** A row is for a model that is no record, or that would be kept or shown as empty although it is spoilt. */
const shapes: Partial<Record<ActionName, Shape>> = {
  getPnrsList: (model) => isRecord(model) && !!readTripList(model.pnrsList || []),
  retrieve: (model) => isRecord(model) && isText(model.recLoc) && hasElements(model),
  retrievePnrs: isReadableList,
  getTripFlightInfo: isReadableList,
  // The file is kept on the device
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
  // Where there is no booking, words say why
  checkout: (model) => isRecord(model) && (hasRecord(model) || [model.warnings, model.infos].some(isFilledList)),
  'searchPackageShopper@packageshopper': (model) =>
    isRecord(model) && (isExplained(model) || isFilledList(model.messages) || isPackageList(model.avail ?? model)),
  // Terms and conditions stay with their offer, and would not be asked for again
  'getCarTerms@packageshopper': (model) => isRecord(model) && hasLists('infos')(model.terms || {}),
  'getHotelPurchaseConditions@packageshopper': (model) =>
    isRecord(model) && hasLists('sections')(model.conditions || {}),
  'bookPackageShopper@packageshopper': (model) => isRecord(model) && (isExplained(model) || hasRecord(model)),
};

/** Whether the model can be the action's. A refusal needs nothing beside its errors. */
export function isModelOf(action: ActionName, model: unknown): boolean {
  const hasErrors = isRecord(model) && [model.errors, model.fatalErrors].flat().some(Boolean);
  // The site would refuse all that is sent with another ticket
  const hasTicket = !isRecord(model) || typeof (model.pageTicket ?? '') !== 'object';
  return hasErrors || (hasTicket && (shapes[action] ?? isRecord)(model));
}
