import type { BoundItinerary } from '#kormex/records/tripPlan/BoundTrip';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';

/** The ways of the trip that are flown: with web fares, or with the others. */
export const listFlights = (plan: TripPlan | null | undefined, isWebfare: boolean): BoundItinerary[] =>
  (plan?.boundTripsToDisplay ?? [])
    .flatMap(({ boundItineraryList }) => boundItineraryList ?? [])
    .filter(({ productType, webfare }) => productType === 'AIR' && webfare === isWebfare);
