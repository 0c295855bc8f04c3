import { listBounds } from '#kormex/js/trips/planBounds';
import type { RemainingTripPlan, TripPlan } from '#kormex/records/tripPlan/TripPlan';
import { normaliseEmptyValues } from '../server/normaliseEmptyValues';

/**
 * Converts a trip plan from the booking site: parses its JSON string, turns a single trip into a list, and removes
 * trips that are null.
 *
 * `pricingSolutionsIds` can have one entry for the whole plan, for each trip, or for each outbound and return. If there
 * is one for each trip, the entries of the removed trips are removed, too.
 */
export function readPlan({ json, ...plan }: RemainingTripPlan): TripPlan & Required<Pick<TripPlan, 'boundTrips'>> {
  const receivedTrips = [plan.boundTrips ?? []].flat();
  const boundTrips = receivedTrips.filter((trip) => trip !== null);
  const ids = plan.pricingSolutionsIds;
  const hasIdPerTrip =
    ids?.length === receivedTrips.length &&
    (ids.length !== listBounds(boundTrips).length || !ids[receivedTrips.indexOf(null)]);
  return {
    ...plan,
    boundTrips,
    pricingSolutionsIds: hasIdPerTrip ? ids.filter((_id, index) => receivedTrips[index]) : ids,
    json: json ? normaliseEmptyValues(JSON.parse(json)) : null,
  };
}
