import type { FareChoice } from '#kormex/records/fares/BoundInput';
import type { ClassicChoice } from '#kormex/records/fares/ClassicChoice';
import type { PlannedFare } from '#kormex/records/fares/PlannedFare';
import type { NoFlight, SelectedFlight } from '#kormex/records/fares/SelectedFlight';

type Price = PlannedFare['price'];

/** The prices that were tapped, or one of the more fares, which is for the whole trip. */
export function listTapped(bounds: FareChoice[]): PlannedFare[] {
  const whole = bounds.find(({ svmidmarket }) => svmidmarket);
  return bounds.map(({ recommendation, price }) => ({ recommendation, price: (whole ?? { price }).price }));
}

/** Other fares for the flights that were tapped; a one-way trip has an empty record for the way back. */
export const listOthers = (bounds: (SelectedFlight | NoFlight)[], ...prices: Price[]): PlannedFare[] =>
  bounds.flatMap(({ recommendation }, index) => (recommendation ? { recommendation, price: prices[index] } : []));

/** An offer of the combined list, which has one price. */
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
