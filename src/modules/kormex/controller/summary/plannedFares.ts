import type { FareSelection } from '#kormex/records/fares/BoundInput';
import type { ClassicSelection } from '#kormex/records/fares/ClassicSelection';
import type { PlannedFare } from '#kormex/records/fares/PlannedFare';
import type { NoSelectedFlight, SelectedFlight } from '#kormex/records/fares/SelectedFlight';
import type { SelectFareRequest } from '#kormex/records/fares/SummaryRequest';

type Price = PlannedFare['price'];

/**
 * Returns the fares of a trip whose outbound and inbound were selected separately. An alternative fare is for the whole
 * trip, so its price is used for both.
 */
export function getSelectedFares(bounds: FareSelection[]): PlannedFare[] {
  const wholeTripFare = bounds.find(({ svmidmarket }) => svmidmarket);
  return bounds.map(({ recommendation, price }) => ({ recommendation, price: (wholeTripFare ?? { price }).price }));
}

/**
 * Combines the selected flights with the given prices, one for each bound. For a one-way trip, the second bound is an
 * empty record, which is omitted.
 */
export const createPlannedFares = (bounds: (SelectedFlight | NoSelectedFlight)[], ...prices: Price[]): PlannedFare[] =>
  bounds.flatMap(({ recommendation }, index) => (recommendation ? { recommendation, price: prices[index] } : []));

/**
 * Returns the bounds of a request that are priced separately. The list is empty if the request is for an offer that
 * covers the whole trip.
 */
export const getRequestedFares = ({ outbound, inbound }: SelectFareRequest): PlannedFare[] =>
  [outbound, inbound].flatMap((bound) => (bound && 'recommendation' in bound && bound.recommendation ? bound : []));

/**
 * Returns the fares of an offer for a whole trip. The offer has a single price, which is used for both the outbound and
 * the inbound.
 */
export const getOfferFares = ({ outbound, inbound, price, productType, isWebfare }: ClassicSelection): PlannedFare[] =>
  [outbound, inbound].flatMap((bound) => {
    if (!bound) return [];
    const segments = bound.segments.map(({ airLineCode: code, flightNumber: tripNumber }) => ({
      company: { code },
      tripNumber,
    }));
    return {
      recommendation: { productType: bound.productType || productType, segments },
      price: { ...price, isWebfare },
    };
  });
