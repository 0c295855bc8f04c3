import type { Ride } from '../data/BookedTrip';
import { fareFamilies } from '../data/fares';
import { airCabins, railCabins } from './login';

export const getCabinName = (cabin: string): string =>
  [...airCabins, ...railCabins].find(({ code }) => code === cabin)?.name ?? '';

/** Returns the cabin of the booked fare, or the given ordinary cabin if the ride has no fare family. */
export const getBookedCabin = ({ fareFamily }: Ride, defaultCabin: string): string =>
  Object.values(fareFamilies)
    .flat()
    .find(({ code }) => code === fareFamily)?.cabin ?? defaultCabin;
