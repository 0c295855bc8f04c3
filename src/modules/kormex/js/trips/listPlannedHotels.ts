import { listRecords } from '#kormex/js/shared/shapes';
import type { SummaryHotel } from '#kormex/records/tripPlan/SummaryHotel';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';

/**
 * Returns the hotels of the trip plan, except for deleted ones. The booking site still sends deleted hotels while a
 * booked trip is being changed.
 */
export const listPlannedHotels = (plan: Pick<TripPlan, 'json'> | null | undefined): SummaryHotel[] =>
  listRecords(plan?.json?.HOTEL).filter(({ DELETED_ELEMENT }) => !DELETED_ELEMENT);
