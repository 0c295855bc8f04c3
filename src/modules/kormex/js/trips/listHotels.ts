import type { SummaryHotel } from '#kormex/records/tripPlan/SummaryHotel';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';

/** The hotels of the trip plan. While a booked trip is changed, the site goes on naming those that were deleted. */
export const listHotels = (plan: Pick<TripPlan, 'json'> | null | undefined): SummaryHotel[] =>
  (plan?.json?.HOTEL ?? []).filter(({ DELETED_ELEMENT }) => !DELETED_ELEMENT);
