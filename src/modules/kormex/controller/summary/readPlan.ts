import type { RestOfPlan, TripPlan } from '#kormex/records/tripPlan/TripPlan';
import { dropGaps } from '../server/dropGaps';

/** The answer's document comes as text, and a single trip may come without its list. */
export const readPlan = ({
  json,
  boundTrips,
  ...plan
}: RestOfPlan): TripPlan & Required<Pick<TripPlan, 'boundTrips'>> => ({
  ...plan,
  boundTrips: [boundTrips ?? []].flat(),
  json: json ? dropGaps(JSON.parse(json)) : null,
});
