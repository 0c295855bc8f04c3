/*
 * Turns legs and journeys of the timetable into the small records that result lists and bookings
 * share: companies, equipment, places with terminals, times and fare keys. Codes are looked up in
 * the data tables, and the type of a leg decides whether the rail or the air tables apply. A
 * journey is an ordered, non-empty list of legs, and its ends are taken from the first and the
 * last one.
 */
import type { CodeAndName } from '#kormex/records/CodeAndName';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { Company, PreferredVendor } from '#kormex/records/search/Company';
import type { Journey as JourneyRecord, ServiceKeys } from '#kormex/records/search/Journey';
import { aircraft, airlines, railCompanies } from '../data/companies';
import type { FareFamily } from '../data/fares';
import { findTerminal } from '../data/terminals';
import type { Buyer } from '../offers/Buyer';
import type { Journey, Leg } from '../timetable/journeys';
import { createLocation } from './location';
import { createDateRecord, formatTime } from './moment';

/**
 * Railways and airlines have separate tables, so the type must be checked before the code is
 * looked up.
 */
export const createCompany = ({ type, company }: Leg): CodeAndName => ({
  code: company,
  name: (type === 'RAIL' ? railCompanies : airlines)[company],
});

/**
 * The name comes from the airline table whatever the type of the leg, so an operator must be
 * listed there.
 */
export const createOperator = ({ operator }: Leg): CodeAndName | null =>
  operator === null ? null : { code: operator, name: airlines[operator] };

/**
 * Tests whether the company has a rating, not whether the rating is truthy, so a rating of 0 would
 * still give a record.
 */
export const createPreferredVendor = ({ company }: Leg, { policy }: Buyer): PreferredVendor | null =>
  company in policy.vendorRatings ? { levelOfPref: policy.vendorRatings[company] } : null;

/**
 * For a train, the equipment is already a readable name and the code is fixed. For a flight, it is
 * a key of the aircraft table.
 */
export const createEquipment = ({ type, equipment }: Leg): CodeAndName =>
  type === 'RAIL' ? { code: 'TRN', name: equipment } : { code: equipment, name: aircraft[equipment] };

/**
 * The terminal depends on the company as well as on the airport, so it can't be part of
 * createLocation and is set over its result.
 */
const createLocationWithTerminal = (code: string, { company }: Leg): LocationBean => ({
  ...createLocation(code),
  terminal: findTerminal(code, company),
});

/** Returns the places and the local times at which a journey begins and ends. */
export function createJourneyRecord(journey: Journey): JourneyRecord {
  // Both are the same leg if the journey is direct. The departure comes from the first and the
  // arrival from the last, each with its own clock.
  const [first, last] = [journey[0], journey[journey.length - 1]];
  return {
    origin: createLocationWithTerminal(first.from, first),
    destination: createLocationWithTerminal(last.to, last),
    departureDateTime: first.departure.clock,
    arrivalDateTime: last.arrival.clock,
    departureHour: formatTime(first.departure.clock),
    arrivalHour: formatTime(last.arrival.clock),
  };
}

/**
 * The fare basis joins the cabin, up to three characters of the family code and the company: cabin
 * M, code FLEX and company BA give MFLEBA.
 */
export const createServiceKeys = (leg: Leg, { cabin, code }: FareFamily): ServiceKeys => ({
  departureDateFormatted: createDateRecord(leg.departure).formatDateTimeAsYYYYMMddHHMM,
  arrivalDateFormatted: createDateRecord(leg.arrival).formatDateTimeAsYYYYMMddHHMM,
  fareCode: cabin,
  fareBasis: `${cabin}${code.slice(0, 3)}${leg.company}`,
});

/** Returns the companies of the given flights or trains, without duplicates. */
export const createCompanies = (legs: Leg[]): CodeAndName[] => [
  ...new Map(legs.map((leg) => [leg.company, createCompany(leg)])).values(),
];

/** Returns the companies and the numbers of stops that occur in a list of journeys, for the filter of that list. */
export function createFilterOptions(journeys: Journey[]): { companies: Company[]; stops: number[] } {
  // A journey has one stop fewer than it has legs: journeys of 3, 1 and 1 legs give [0, 2]. The
  // comparison function is needed because sort() would otherwise order numbers as text, with 10
  // before 2.
  const stops = new Set(journeys.map((legs) => legs.length - 1));
  return { companies: createCompanies(journeys.flat()), stops: [...stops].sort((a, b) => a - b) };
}
