import type { Ride } from '../data/BookedTrip';
import { fareFamilies } from '../data/fares';
import { airCabins, railCabins } from './login';

export const nameCabin = (cabin: string): string =>
  [...airCabins, ...railCabins].find(({ code }) => code === cabin)?.name ?? '';

/** The cabin of what was bought; a ride without a fare family is in the ordinary one. */
export const findCabin = ({ fareFamily }: Ride, ordinary: string): string =>
  Object.values(fareFamilies)
    .flat()
    .find(({ code }) => code === fareFamily)?.cabin ?? ordinary;
