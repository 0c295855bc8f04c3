import { listBounds } from '#kormex/js/trips/listFlights';
import type { RestOfPlan, TripPlan } from '#kormex/records/tripPlan/TripPlan';
import { dropGaps } from '../server/dropGaps';

/**
 * Converts a trip plan from the booking site: parses its JSON string, turns a single trip into a list, and removes
 * trips that are null.
 *
 * `pricingSolutionsIds` can have one entry for the whole plan, for each trip, or for each outbound and return. If there
 * is one for each trip, the entries of the removed trips are removed, too.
 */
export function readPlan({ json, ...plan }: RestOfPlan): TripPlan & Required<Pick<TripPlan, 'boundTrips'>> {
  const places = [plan.boundTrips ?? []].flat();
  const boundTrips = places.filter((trip) => trip !== null);
  const ids = plan.pricingSolutionsIds;
  const isForEach =
    ids?.length === places.length && (ids.length !== listBounds(boundTrips).length || !ids[places.indexOf(null)]);
  return {
    ...plan,
    boundTrips,
    pricingSolutionsIds: isForEach ? ids.filter((_id, place) => places[place]) : ids,
    json: json ? dropGaps(JSON.parse(json)) : null,
  };
}
