import type { CodeAndName } from '#kormex/records/CodeAndName';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { Company, PreferredVendor } from '#kormex/records/search/Company';
import type { Journey as JourneyRecord, ServiceKeys } from '#kormex/records/search/Journey';
import { aircraft, airlines, railCompanies } from '../data/companies';
import type { FareFamily } from '../data/fares';
import type { Policy } from '../data/policies';
import type { Journey, Leg } from '../timetable/journeys';
import { writeLocation } from './location';
import { type Moment, writeDate } from './moment';

export const writeCompany = (code: string): Company => ({ code, name: airlines[code] ?? railCompanies[code] });

export const writeVendor = (code: string, { vendors }: Policy): PreferredVendor | null =>
  code in vendors ? { levelOfPref: vendors[code] } : null;

export const writeEquipment = ({ type, equipment }: Leg): CodeAndName =>
  type === 'RAIL' ? { code: 'TRN', name: equipment } : { code: equipment, name: aircraft[equipment] };

const writeHour = ({ clock }: Moment): string => new Date(clock).toISOString().slice(11, 16);

const writePlace = (code: string): LocationBean => ({ ...writeLocation(code), terminal: null });

/** From where to where, and when. */
export function writeJourney(journey: Journey): JourneyRecord {
  const [first, last] = [journey[0], journey[journey.length - 1]];
  return {
    origin: writePlace(first.from),
    destination: writePlace(last.to),
    departureDateTime: first.departure.clock,
    arrivalDateTime: last.arrival.clock,
    departureHour: writeHour(first.departure),
    arrivalHour: writeHour(last.arrival),
  };
}

export const writeServiceKeys = (leg: Leg, { bookingClass, code }: FareFamily): ServiceKeys => ({
  departureDateFormatted: writeDate(leg.departure).formatDateTimeAsYYYYMMddHHMM,
  arrivalDateFormatted: writeDate(leg.arrival).formatDateTimeAsYYYYMMddHHMM,
  fareCode: bookingClass,
  fareBasis: `${bookingClass}${code.slice(0, 3)}${leg.company}`,
});

/** What occurs in a list of journeys, for its filter. */
export function writeChoices(journeys: Journey[]): { companies: Company[]; stops: number[] } {
  const codes = new Set(journeys.flatMap((legs) => legs.map(({ company }) => company)));
  const stops = new Set(journeys.map((legs) => legs.length - 1));
  return { companies: [...codes].sort().map(writeCompany), stops: [...stops].sort((a, b) => a - b) };
}
