import type { BoundItinerary } from '#kormex/records/tripPlan/BoundTrip';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';
import { listTripBounds } from './planBounds';

/**
 * Returns the id of the pricing solution for a bound (the outbound or return journey). The booking site sends one id
 * for each bound, for each entry of `boundTrips`, or for the whole plan.
 */
export function findPricingSolutionId(
  { boundTrips, pricingSolutionsIds }: TripPlan,
  bound: BoundItinerary,
): string | undefined {
  const ids = pricingSolutionsIds ?? [];
  const boundsByTrip = (boundTrips ?? []).map(({ boundItineraryList }) => boundItineraryList ?? []);
  const pricedParts = [boundsByTrip.flat(), boundsByTrip].find(({ length }) => length === ids.length);
  const index = pricedParts === undefined ? 0 : pricedParts.findIndex((part) => [part].flat().includes(bound));
  return ids[index] || ids[0] || undefined;
}

const isSameBound = ({ segments: [segment] }: BoundItinerary, { segments: [otherSegment] }: BoundItinerary): boolean =>
  segment?.tripNumber === otherSegment?.tripNumber && segment?.departureDate === otherSegment?.departureDate;

/**
 * Returns the pricing solution id of each bound (outbound or return) after a change of the trip plan. The booking site
 * may omit these ids, so they are copied from the plan before the change. A new bound gets an empty string.
 */
export function carryOverPricingSolutionIds(previousPlan: TripPlan, changedPlan: TripPlan): string[] {
  const previousBounds = listTripBounds(previousPlan.boundTrips);
  return listTripBounds(changedPlan.boundTrips).map((bound) => {
    const previousBound = previousBounds.find((candidate) => isSameBound(candidate, bound));
    return (previousBound && findPricingSolutionId(previousPlan, previousBound)) ?? '';
  });
}
