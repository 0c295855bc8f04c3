import type { BoundItinerary } from '#kormex/records/tripPlan/BoundTrip';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';

/** The site has priced each way by itself, each part of the plan, or all of it. */
export function findSolution({ boundTrips, pricingSolutionsIds }: TripPlan, bound: BoundItinerary): string | undefined {
  const ids = pricingSolutionsIds ?? [];
  const trips = (boundTrips ?? []).map(({ boundItineraryList }) => boundItineraryList);
  const position = [trips.flat(), trips].find(({ length }) => length === ids.length);
  const index = position === undefined ? 0 : position.findIndex((part) => [part].flat().includes(bound));
  return ids[Math.max(index, 0)];
}

const listBounds = ({ boundTrips = [] }: TripPlan): BoundItinerary[] =>
  boundTrips.flatMap(({ boundItineraryList }) => boundItineraryList ?? []);

const isSame = ({ segments: [one] }: BoundItinerary, { segments: [other] }: BoundItinerary): boolean =>
  one?.tripNumber === other?.tripNumber && one?.departureDate === other?.departureDate;

/** The site need not repeat the solutions of what stays in the plan. */
export const keepSolutions = (before: TripPlan, after: TripPlan): string[] =>
  listBounds(after).map((bound) => {
    const same = listBounds(before).find((earlier) => isSame(earlier, bound));
    return (same && findSolution(before, same)) ?? '';
  });
