import type { TripPlan, TripPlanAnswer } from '#kormex/records/tripPlan/TripPlan';

/** The answer's document comes as text. */
export const readPlan = ({ json, ...plan }: TripPlanAnswer): TripPlan => ({ ...plan, json: json && JSON.parse(json) });
