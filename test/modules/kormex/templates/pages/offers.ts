/*
 * Builds flight search responses from small pieces, so that a test spells out just the values it
 * cares about. A short text becomes a flight, flights become a bound, a bound goes into an offer,
 * and offers become the response. The builders for flights, bounds and offers spread their `more`
 * argument last, so a test can replace any default, including a computed one. They share no
 * mutable state and can be called in any order.
 */
import type { LocationBean } from '#kormex/records/LocationBean';
import type { ClassicBound, ClassicRecommendation, ClassicSegment } from '#kormex/records/search/ClassicRecommendation';
import type { ClassicSearchModel } from '#kormex/records/search/ClassicSearchModel';

const hour = 3_600_000;
/**
 * Months count from zero, so 2 is March and the default departure is 8 March 2027, 08:00 UTC.
 */
const morning = Date.UTC(2027, 2, 8, 8);

const places: Record<string, [city: string, airport: string]> = {
  AMS: ['AMSTERDAM', 'SCHIPHOL'],
  BCN: ['BARCELONA', 'EL PRAT'],
  CDG: ['PARIS', 'CHARLES DE GAULLE'],
  ORY: ['PARIS', 'ORLY'],
};

/**
 * Works only for the codes listed in `places`; another code makes the destructuring throw.
 */
function createPlace(code: string): LocationBean {
  const [cityName, locationName] = places[code];
  return { locationCode: code, cityCode: code, cityName, locationName } as LocationBean;
}

/**
 * ISO text is in UTC, so the result doesn't depend on the time zone of the machine:
 * "2027-03-08T08:00:00.000Z" becomes "08:00".
 */
const formatHour = (time: number): string => new Date(time).toISOString().slice(11, 16);

/** Creates a flight of one hour. The text contains its number and its airports, such as "KL 1665 AMS BCN". */
export function createFlight(text: string, more: Partial<ClassicSegment> = {}, departure = morning): ClassicSegment {
  // The four parts must be separated by single spaces, because a double space would shift the
  // airports.
  const [airLineCode, flightNumber, from, to] = text.split(' ');
  return {
    airLineCode,
    airLineName: `Carrier ${airLineCode}`,
    flightNumber,
    origin: createPlace(from),
    destination: createPlace(to),
    departureDateTime: departure,
    arrivalDateTime: departure + hour,
    departureHour: formatHour(departure),
    arrivalHour: formatHour(departure + hour),
    departureDateFormatted: 'out',
    arrivalDateFormatted: 'in',
    fareCode: 'Y',
    fareBasis: 'YOW',
    ...more,
  };
}

export function createBound(segments: ClassicSegment[], more: Partial<ClassicBound> = {}): ClassicBound {
  // The bound starts where the first segment starts and ends where the last one ends, so an empty
  // list throws here.
  const [{ origin, departureDateTime, departureHour }] = segments;
  const { destination, arrivalDateTime, arrivalHour } = segments.at(-1) as ClassicSegment;
  const itinerary = { origin, destination, departureDateTime, departureHour, arrivalDateTime, arrivalHour };
  const price = { displayedAmount: '100', currency: { code: 'EUR' }, inPolicy: true };
  // Two segments give one stop. The duration stays 60 however many segments there are, unless
  // `more` sets it.
  return { itinerary, duration: 60, stopNumber: segments.length - 1, segments, price, ...more };
}

export function createOffer(more: Partial<ClassicRecommendation> = {}, amount = '100'): ClassicRecommendation {
  return {
    recommendationId: 'offer0',
    productType: 'AIR',
    price: { displayedAmount: amount, currency: { code: 'EUR' }, inPolicy: true },
    inPolicy: true,
    isWebfare: false,
    airFranceSubscriber: false,
    flexibilityInfo: { changeabilityText: 'NO', refundabilityText: 'NO' },
    outBound: createBound([createFlight('KL 1665 AMS BCN')]),
    ...more,
  };
}

/** Creates a search response with the given offers, and numbers their ids from "offer0". */
export function createSearchResponse(offers: ClassicRecommendation[]): ClassicSearchModel {
  // Ids that the offers already have are replaced, in copies, so the given offers keep theirs.
  const recommendations = offers.map((offer, index) => ({ ...offer, recommendationId: `offer${index}` }));
  return {
    recommendations,
    companies: [{ code: 'KL', name: 'KLM' }],
    stops: [0, 1],
    webfares: true,
    standard: true,
    airFranceSubscriber: false,
    fareFamilyServices: { 1: { code: 'LIGHT', name: 'Light' }, 2: { code: 'FLEX<br>', name: 'Flex' } },
    changeability: { displayTexts: { NO: 'No changes' } },
    refundability: { displayTexts: { NO: '???tx_no_refund_information???' } },
  };
}
