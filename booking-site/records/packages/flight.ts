/*
 * Builds the flight part of a package, from the offer down to its bounds and their segments.
 * `createEndpoints` serves two levels: with two legs it spans a whole bound, and with one leg it
 * describes a single flight. Dates are written from the `clock` of each leg, so they show the
 * local time at each end.
 */
import type { FlightOffer, PackageBound, PackageSegment } from '#kormex/records/packages/FlightOffer';
import type { CurrencyCode } from '../../data/places';
import { findTerminal } from '../../data/terminals';
import type { Offer, PricedBound } from '../../offers/Offer';
import { getDuration, type Leg } from '../../timetable/journeys';
import { getCabinName } from '../cabin';
import { createCompanies, createCompany, createEquipment, createOperator } from '../leg';
import { formatDateTime } from '../moment';
import { getTotalAmount } from '../offer';
import { createPlace, createPrice, getOfferNumber } from './parts';

/** Returns the places and times from the departure of the first flight to the arrival of the last. */
const createEndpoints = (
  first: Leg,
  last = first,
): Omit<PackageBound, 'airlines' | 'duration' | 'nbStops' | 'segments'> => ({
  from: createPlace(first.from),
  to: createPlace(last.to),
  fromDate: formatDateTime(first.departure.clock),
  toDate: formatDateTime(last.arrival.clock),
  fromTerminal: findTerminal(first.from, first.company),
  toTerminal: findTerminal(last.to, last.company),
});

/**
 * The whole bound is passed along because the cabin and rate come from its fare; flights in the
 * same bound therefore show the same cabin and rate.
 */
const createSegment = (leg: Leg, { fare }: PricedBound): PackageSegment => ({
  ...createEndpoints(leg),
  carrierNumber: leg.number,
  supplier: createCompany(leg),
  operatingSupplier: createOperator(leg),
  equipment: createEquipment(leg),
  cabin: { code: fare.family.cabin, name: getCabinName(fare.family.cabin) },
  rateType: { code: fare.family.code, name: fare.family.name },
});

/**
 * Needs a journey with at least one leg. Two legs give one stop and two segments, with the
 * endpoints running from the first departure to the last arrival.
 */
export function createBound(bound: PricedBound): PackageBound {
  const { journey } = bound.option;
  return {
    ...createEndpoints(journey[0], journey[journey.length - 1]),
    airlines: createCompanies(journey),
    duration: getDuration(journey),
    nbStops: journey.length - 1,
    segments: journey.map((leg) => createSegment(leg, bound)),
  };
}

/** Airlines that require travellers to confirm that they carry no dangerous goods. */
const airlinesWithNotice = ['AA', 'BA', 'DL', 'LH'];

/**
 * The price is the sum over the bounds, in the given currency. The dangerous goods notice looks at
 * the company of each bound's first leg, and one match is enough.
 */
export const createFlightOffer = ({ id, bounds }: Offer, index: number, currency: CurrencyCode): FlightOffer => ({
  type: 'AIR',
  index: getOfferNumber(index),
  subIndex: null,
  recommendationId: id,
  price: createPrice(getTotalAmount(bounds), currency),
  dangerousGoods: bounds.some(({ option }) => airlinesWithNotice.includes(option.journey[0].company)),
  purchaseConditionsAvailable: true,
  bounds: bounds.map(createBound),
});
