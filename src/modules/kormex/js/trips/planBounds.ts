import type { Company } from '#kormex/records/search/Company';
import type { BoundItinerary, BoundTrip } from '#kormex/records/tripPlan/BoundTrip';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';

export const listTripBounds = (trips: BoundTrip[] | null | undefined): BoundItinerary[] =>
  (trips ?? []).flatMap(({ boundItineraryList }) => boundItineraryList ?? []);

/** Returns the outbound and return journeys in the trip plan, by air and by rail, as the summary page shows them. */
export const listPlanBounds = (plan: TripPlan | null | undefined): BoundItinerary[] =>
  listTripBounds(plan?.boundTripsToDisplay);

/**
 * Returns the outbound and return flights in the trip plan: those with low-cost fares ("web fares") if `isWebfare` is
 * true, otherwise those with regular fares.
 */
export const listFlightBounds = (plan: TripPlan | null | undefined, isWebfare: boolean): BoundItinerary[] =>
  listPlanBounds(plan).filter(({ productType, webfare }) => productType !== 'RAIL' && !!webfare === isWebfare);

/**
 * Returns the airline of each flight in the trip plan, except for flights with low-cost fares. An airline can appear
 * more than once.
 */
export const listAirlines = (plan: TripPlan | null | undefined): Company[] =>
  listFlightBounds(plan, false).flatMap(({ segments }) => segments.map(({ company }) => company));
