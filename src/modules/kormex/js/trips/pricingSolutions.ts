import type { BoundItinerary } from '#kormex/records/tripPlan/BoundTrip';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';
import { listBounds } from './planBounds';

/**
 * Returns the id of the pricing solution for a bound (the outbound or return journey). The booking site sends one id
 * for each bound, for each entry of `boundTrips`, or for the whole plan.
 */
export function findPricingSolutionId(
  { boundTrips, pricingSolutionsIds }: TripPlan,
  bound: BoundItinerary,
): string | undefined {
  const ids = pricingSolutionsIds ?? [];
  const trips = (boundTrips ?? []).map(({ boundItineraryList }) => boundItineraryList ?? []);
  const position = [trips.flat(), trips].find(({ length }) => length === ids.length);
  const index = position === undefined ? 0 : position.findIndex((part) => [part].flat().includes(bound));
  return ids[index] || ids[0] || undefined;
}

const isSameBound = ({ segments: [one] }: BoundItinerary, { segments: [other] }: BoundItinerary): boolean =>
  one?.tripNumber === other?.tripNumber && one?.departureDate === other?.departureDate;

/**
 * Returns the pricing solution id of each bound (outbound or return) after a change of the trip plan. The booking site
 * may omit these ids, so they are copied from the plan before the change. A new bound gets an empty string.
 */
export function carryOverSolutionIds(before: TripPlan, after: TripPlan): string[] {
  const previousBounds = listBounds(before.boundTrips);
  return listBounds(after.boundTrips).map((bound) => {
    const previousBound = previousBounds.find((one) => isSameBound(one, bound));
    return (previousBound && findPricingSolutionId(before, previousBound)) ?? '';
  });
}
