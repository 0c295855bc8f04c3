import { listTripBounds } from '#kormex/js/trips/planBounds';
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
  const solutionIds = plan.pricingSolutionsIds;
  const hasIdPerTrip =
    solutionIds?.length === receivedTrips.length &&
    (solutionIds.length !== listTripBounds(boundTrips).length || !solutionIds[receivedTrips.indexOf(null)]);
  return {
    ...plan,
    boundTrips,
    pricingSolutionsIds: hasIdPerTrip ? solutionIds.filter((_id, index) => receivedTrips[index]) : solutionIds,
    json: json ? normaliseEmptyValues(JSON.parse(json)) : null,
  };
}
