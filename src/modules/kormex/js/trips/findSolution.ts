import type { BoundItinerary } from '#kormex/records/tripPlan/BoundTrip';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';
import { listBounds } from './listFlights';

/** The site has priced each way by itself, each part of the plan, or all of it. */
export function findSolution({ boundTrips, pricingSolutionsIds }: TripPlan, bound: BoundItinerary): string | undefined {
  const ids = pricingSolutionsIds ?? [];
  const trips = (boundTrips ?? []).map(({ boundItineraryList }) => boundItineraryList ?? []);
  const position = [trips.flat(), trips].find(({ length }) => length === ids.length);
  const index = position === undefined ? 0 : position.findIndex((part) => [part].flat().includes(bound));
  return ids[index] || ids[0] || undefined;
}

const isSame = ({ segments: [one] }: BoundItinerary, { segments: [other] }: BoundItinerary): boolean =>
  one?.tripNumber === other?.tripNumber && one?.departureDate === other?.departureDate;

/** The site need not repeat the solutions of what stays in the plan. */
export function keepSolutions(before: TripPlan, after: TripPlan): string[] {
  const earlier = listBounds(before.boundTrips);
  return listBounds(after.boundTrips).map((bound) => {
    const same = earlier.find((one) => isSame(one, bound));
    return (same && findSolution(before, same)) ?? '';
  });
}
