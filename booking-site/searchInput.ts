import * as v from 'valibot';
import { dateTime, filledText } from './fields';
import { assertValid } from './InvalidRequest';
import { isKnownPlace } from './records/location';
import { airCabins, railCabins } from './records/login';
import type { TravellerContext } from './Topic';

const createCodeSchema = (entries: { code: string }[]) => v.optional(v.picklist(entries.map(({ code }) => code)));

/** A place as entered in the search form. The form for packages sends further fields, which are ignored. */
const requestedPlace = v.object({
  cityName: filledText,
  locationCode: filledText,
  iata: v.optional(filledText),
  type: v.optional(v.nullable(v.union([v.number(), v.string()]))),
  exactMatch: v.optional(v.boolean()),
  userInput: v.optional(v.boolean()),
});

const matchedPlace = v.object({
  locationCode: v.pipe(v.string(), v.check(isKnownPlace)),
  cityCode: filledText,
  cityName: filledText,
});

const commonFields = {
  searchType: v.picklist(['AIR', 'RAIL', 'MIXED']),
  departure: requestedPlace,
  arrival: requestedPlace,
  departureDate: dateTime,
  timeWindow: v.pipe(v.string(), v.regex(/^\d*$/)),
  tripReason: v.optional(filledText),
  isDirectTrips: v.optional(v.boolean()),
  airCabin: createCodeSchema(airCabins),
  railCabin: createCodeSchema(railCabins),
  pageTicket: v.optional(v.nullable(filledText)),
  airDepartureAirport: v.optional(v.nullable(matchedPlace)),
  airArrivalAirport: v.optional(v.nullable(matchedPlace)),
  railDepartureStation: v.optional(matchedPlace),
  railArrivalStation: v.optional(matchedPlace),
};

/**
 * The schema of a search. It is the input of the actions that look up the places, and of those that find the offers.
 */
export const searchInput = v.variant('tripType', [
  v.strictObject({ ...commonFields, tripType: v.literal('O'), arrivalDate: v.null() }),
  v.strictObject({ ...commonFields, tripType: v.literal('R'), arrivalDate: dateTime }),
]);

export type SiteSearch = v.InferOutput<typeof searchInput>;

const getDatePart = (text: string): string => text.slice(0, 10);

/** Checks what the schema can't: whether the site has the trip reason, and whether the dates are in the right order. */
export function checkSearch({ tripReason, departureDate, arrivalDate }: SiteSearch, context: TravellerContext): void {
  const reasons = context.site.parameters[context.traveller.site].tripReasons ?? [];
  const isKnownReason = reasons.some(({ code }) => code === tripReason);
  assertValid(reasons.length === 0 || isKnownReason, 'tripReason must be one of the reasons of the site');
  assertValid(
    !arrivalDate || getDatePart(arrivalDate) >= getDatePart(departureDate),
    'arrivalDate must not be before departureDate',
  );
}
