import { isRecord } from '#kormex/js/shared/shapes';

/** Lists that say something of each entry of another one beside them. */
export const companions: Record<string, string[]> = {
  prices: ['baggages', 'fareFamilyList'],
  hotels: ['hotelContentBeans'],
  listWebfareBookingDetails: ['webfarePurchaseList'],
};

/** Lists in which a place has a meaning, so that null is an entry like any other. */
export const placed = new Set([
  ...Object.values(companions).flat(),
  ...`segmentbaggages fareFamilyServices stops pricingSolutionsIds categories locationsInfo fareInformation list_baggage
  frequentFlyer hotelsMopList listWebfareluggages airItineraryPermissions railItineraryPermissions
  hotelListPermissions pnrList rec_locList recordLocatorList products recos`.split(/\s+/),
]);

/** Lists of trips and plans. In place of one without entries, a site may write an empty text. */
export const lists = new Set(
  `airItineraries stops trains hotels cars externalProviders addressList boundTrips boundItineraryList justifications
  bagPrices listDiscountCards listFlightPrices listBaggageservice segmentsIndex approvers nextApprovalsData
  hotelCancellationInformations engagementCodes activityCodes customFields`.split(/\s+/),
);

/**
 * Takes the null entries out of the lists of an answer, so that nobody who reads them has to skip any. A list without
 * entries may be null.
 */
export function dropGaps<Value>(value: Value, name = ''): Value {
  if (Array.isArray(value)) {
    for (const entry of value) dropGaps(entry);
    return value.includes(null) && !placed.has(name) ? (value.filter((entry) => entry !== null) as Value) : value;
  }
  if (!isRecord(value)) return value;
  const record: Record<string, unknown> = value;
  for (const [key, field] of Object.entries(record)) {
    if (Array.isArray(field) && field.includes(null))
      for (const companion of companions[key] ?? []) {
        const list = record[companion];
        if (Array.isArray(list) && list.length === field.length)
          record[companion] = list.filter((_entry, place) => field[place] !== null);
      }
    record[key] = field === '' && lists.has(key) ? null : dropGaps(record[key], key);
  }
  return value;
}
