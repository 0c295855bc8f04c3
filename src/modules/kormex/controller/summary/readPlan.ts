import { listBounds } from '#kormex/js/trips/listFlights';
import type { RestOfPlan, TripPlan } from '#kormex/records/tripPlan/TripPlan';
import { dropGaps } from '../server/dropGaps';

/** The answer's document comes as text, and a single trip without its list. The price of a trip that is null goes with it. */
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
