import type { FareChoice } from '#kormex/records/fares/BoundInput';
import type { ClassicChoice } from '#kormex/records/fares/ClassicChoice';
import type { PlannedFare } from '#kormex/records/fares/PlannedFare';
import type { NoFlight, SelectedFlight } from '#kormex/records/fares/SelectedFlight';

type Price = PlannedFare['price'];

/**
 * Returns the fares of a trip whose outbound and inbound were selected separately. An alternative fare is for the whole
 * trip, so its price is used for both.
 */
export function listTapped(bounds: FareChoice[]): PlannedFare[] {
  const whole = bounds.find(({ svmidmarket }) => svmidmarket);
  return bounds.map(({ recommendation, price }) => ({ recommendation, price: (whole ?? { price }).price }));
}

/**
 * Combines the selected flights with the given prices, one for each bound. For a one-way trip, the second bound is an
 * empty record, which is omitted.
 */
export const listOthers = (bounds: (SelectedFlight | NoFlight)[], ...prices: Price[]): PlannedFare[] =>
  bounds.flatMap(({ recommendation }, index) => (recommendation ? { recommendation, price: prices[index] } : []));

/**
 * Returns the fares of an offer for a whole trip. The offer has a single price, which is used for both the outbound and
 * the inbound.
 */
export const listOffered = ({ outbound, inbound, price, productType, isWebfare }: ClassicChoice): PlannedFare[] =>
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
