import type { Company } from '#kormex/records/search/Company';
import type { BoundItinerary, BoundTrip } from '#kormex/records/tripPlan/BoundTrip';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';

export const listBounds = (trips: BoundTrip[] | null | undefined): BoundItinerary[] =>
  (trips ?? []).flatMap(({ boundItineraryList }) => boundItineraryList ?? []);

/** The ways of the trip, by air and by rail, as the summary shows them. */
export const listPlanBounds = (plan: TripPlan | null | undefined): BoundItinerary[] =>
  listBounds(plan?.boundTripsToDisplay);

/** The ways by air: with web fares, or with the others. */
export const listFlights = (plan: TripPlan | null | undefined, isWebfare: boolean): BoundItinerary[] =>
  listPlanBounds(plan).filter(({ productType, webfare }) => productType === 'AIR' && !!webfare === isWebfare);

/** The airlines of the flights that are not web fares, in their order; one that flies again is there again. */
export const listAirlines = (plan: TripPlan | null | undefined): Company[] =>
  listFlights(plan, false).flatMap(({ segments }) => segments.map(({ company }) => company));
