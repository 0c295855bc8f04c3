import { canBeMissingOrNull, readModelShapes, type Shape } from '#build/recordShapes';

/**
 * Actions whose responses aren't reduced, because a missing field has a meaning in them. For example, it can mean that
 * the traveller lacks a right.
 */
const unreducedActions = [
  'activate newActivation mobileLogin mobileSessionDuplicated',
  'tripFinish engagementCodesFlow noHotelJustification checkoutOBFeesfare getCustomFields',
].flatMap((line) => line.split(' '));

/** Fields that are never removed. Without them there would be nothing to book or to show. */
const requiredFields = new Set(
  [
    'pageTicket fileAsString locationList bLocationList eLocationList bRailLocationList eRailLocationList rule_id',
    'outbounds inbounds recommendations singleFare oneWayMidmarket outBound inBound midMarketList',
    'multipleFaresReco listRef recommendation price boundTrips json',
    'displayedAmount list_service list_price list_baggage listAssociation list_attribute bagValue bagUnit',
    'baggagePriceList engagementCodes activityCodes pnrsList tripReason tripName airItineraries trains hotels cars hotel',
    'hotelInformation tripStatus externalProviders destination arrivalLocation latitude longitude checkinUrl checkinInfo',
    'listSpecialProgram listWebfareBookingDetails pnr pnrList rec_loc rec_locList',
    'travelerData isMultiLevelApproval noOfRemainigSteps nextApprovalsData',
  ].flatMap((line) => line.split(' ')),
);

/** Formats an amount with thousands separators and at least two decimals, such as "1,234.50". */
const formatAmount = (amount: number): string =>
  amount.toLocaleString('en-US', { minimumFractionDigits: 2, maximumFractionDigits: 20 });

let shapes: Map<string, Shape> | undefined;

function reduceValue(value: unknown, shape: Shape | undefined, name = ''): unknown {
  if (!shape || value === null) return value;
  if (typeof value === 'number' && shape.mayBeText)
    return /amount|price/i.test(name) ? formatAmount(value) : String(value);
  if (Array.isArray(value)) {
    const entries = value.map((entry) => reduceValue(entry, shape.entry));
    return shape.mayBeSingleEntry && entries.length === 1 ? entries[0] : entries;
  }
  if (typeof value !== 'object') return value;
  return Object.fromEntries(
    Object.entries(value).flatMap(([fieldName, field]) => reduceField(fieldName, field, shape)),
  );
}

function reduceField(name: string, value: unknown, { fields }: Shape): [name: string, value: unknown][] {
  const shape = fields.get(name);
  const isOptional = !!shape && !requiredFields.has(name) && canBeMissingOrNull(shape);
  if (!isOptional) return [[name, reduceValue(value, shape, name)]];
  if (Array.isArray(value)) return [[name, []]];
  return shape.mayBeMissing ? [] : [[name, null]];
}

/**
 * Reduces a response to the minimum that a booking site must send. Most optional fields are emptied or removed, and
 * numbers become text where the application accepts text. The responses to `unreducedActions` stay complete.
 */
export function reduceResponse(action: string, model: object): object {
  if (unreducedActions.includes(action)) return model;
  shapes ??= readModelShapes();
  return reduceValue(model, shapes.get(action)) as object;
}
