/*
 * Builds flights, prices, table rows and result lists as test data, so that a test states just the
 * values it depends on. The pieces nest: segments and amounts go into a row, which derives its
 * itinerary and prices from them, and rows go into a list, which derives its fare groups. Times
 * count from one fixed morning in UTC. Where a builder accepts extra fields, they are spread last
 * and so overwrite the defaults.
 */
import type { LocationBean } from '#kormex/records/LocationBean';
import type { AvailabilityPrice } from '#kormex/records/search/AvailabilityPrice';
import type { BoundList } from '#kormex/records/search/BoundList';
import type { FareGroup } from '#kormex/records/search/FareGroup';
import type { Itinerary, Recommendation, Segment } from '#kormex/records/search/Recommendation';

const minute = 60_000;
/**
 * Months count from 0, so this is 8:00 on 8 March 2027.
 */
const morning = Date.UTC(2027, 2, 8, 8);

const places: Record<string, [city: string, airport: string]> = {
  LHR: ['LONDON', 'HEATHROW'],
  CPH: ['COPENHAGEN', 'KASTRUP'],
  CDG: ['PARIS', 'CHARLES DE GAULLE'],
  ORY: ['PARIS', 'ORLY'],
};

function createPlace(code: string): LocationBean {
  // A code outside the table above throws here, since undefined can't be destructured.
  const [cityName, locationName] = places[code];
  return { locationCode: code, cityCode: code, cityName, locationName } as LocationBean;
}

/**
 * Cuts hour and minute out of the ISO text, so the result is in UTC whatever the time zone of the
 * test.
 */
const formatHour = (time: number): string => new Date(time).toISOString().slice(11, 16);

export const createGroup = (id: number, more: Partial<FareGroup> = {}): FareGroup =>
  ({ id, shortName: `Group ${id}`, backgroundColor: '#null', textColor: '#FFFFFF', ...more }) as FareGroup;

/** Creates a flight that departs `start` minutes after 8:00. */
export function createSegment(
  from: string,
  to: string,
  start = 0,
  duration = 60,
  more: Partial<Segment> = {},
): Segment {
  const departureDateTime = morning + start * minute;
  const arrivalDateTime = departureDateTime + duration * minute;
  return {
    origin: createPlace(from),
    destination: createPlace(to),
    departureDateTime,
    arrivalDateTime,
    departureHour: formatHour(departureDateTime),
    arrivalHour: formatHour(arrivalDateTime),
    company: { code: 'BA', name: 'British Airways' },
    operatedCompany: null,
    tripNumber: '810',
    boundElementId: 1,
    ...more,
  } as Segment;
}

export const createPrice = (group: number, amount: number, more: Partial<AvailabilityPrice> = {}): AvailabilityPrice =>
  ({
    displayedAmount: String(amount),
    currency: { code: 'EUR', name: 'Euro' },
    fareGroup: createGroup(group),
    inPolicy: true,
    ref: `${group}`,
    priceRef: amount,
    listRef: null,
    ...more,
  }) as AvailabilityPrice;

/** Creates a row of the table. `amounts` contains a price for each fare group, or null if the group has none. */
export function createRow(
  amounts: (number | null)[],
  segments: Segment[] = [createSegment('LHR', 'CPH')],
  more: Partial<Recommendation> = {},
): Recommendation {
  const [first, last] = [segments[0], segments[segments.length - 1]];
  const minutes = (last.arrivalDateTime - first.departureDateTime) / minute;
  const { origin, departureDateTime, departureHour } = first;
  const { destination, arrivalDateTime, arrivalHour } = last;
  const itinerary = {
    origin,
    destination,
    departureDateTime,
    departureHour,
    arrivalDateTime,
    arrivalHour,
  } as Itinerary;
  // The minutes of the duration aren't padded: 60 minutes give 1:0. A null amount leaves out its
  // price, but the later prices keep their group numbers.
  return {
    productType: 'AIR',
    isWebfare: false,
    itinerary: { ...itinerary, duration: `${Math.floor(minutes / 60)}:${minutes % 60}` },
    segments,
    prices: amounts.flatMap((amount, group) => (amount === null ? [] : createPrice(group, amount))),
    ...more,
  };
}

/**
 * The number of groups is the highest number of prices in a row, so one row should have a price
 * for every group. An empty list of rows gives no groups.
 */
export const createList = (recommendations: Recommendation[], boundNumber: 0 | 1 = 0): BoundList => ({
  fareGroups: Array.from({ length: Math.max(...recommendations.map(({ prices }) => prices.length)) }, (_, id) =>
    createGroup(id),
  ),
  recommendations,
  boundNumber,
});
