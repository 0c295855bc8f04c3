/*
 * Drives the application through a flight search and, in `planTrip`, on to a complete trip plan.
 * The order of the steps matters: the search fills the outbound list, the chosen outbound leads to
 * the inbound list, and the chosen inbound completes the plan. The `waitForSite` after each step
 * lets the response arrive before the next list is read.
 */
import type { FareChoice } from '#kormex/records/fares/BoundInput';
import type { BoundList } from '#kormex/records/search/BoundList';
import type { SearchInput, TripType } from '#kormex/records/search/SearchInput';
import type { Screen } from './screen';

const day = 86_400_000;

/** Searches from Amsterdam, a month from now. */
export async function searchFlights(screen: Screen, to: string, tripType: TripType = 'R'): Promise<void> {
  const place = (code: string) => ({ cityName: code, iata: code, locationCode: code });
  const departureDate = new Date(Date.now() + 30 * day);
  // Sets 8:00 local time, so the departure doesn't depend on the hour at which the test runs. The
  // return is exactly 72 hours later.
  departureDate.setHours(8, 0, 0, 0);
  const search: SearchInput = {
    searchType: 'AIR',
    tripType,
    departure: place('AMS'),
    arrival: place(to),
    departureDate,
    arrivalDate: tripType === 'R' ? new Date(departureDate.getTime() + 3 * day) : null,
    timeWindow: '12',
    tripReason: 'CUSTOMER',
    isDirectTrips: false,
  };
  screen.wrapper.setTripType(tripType);
  screen.wrapper.initSearch(search);
  await screen.waitForSite();
}

/** The first price of a list that is in policy, or is not. */
export function choosePrice(screen: Screen, list: BoundList | null | undefined, inPolicy: boolean): FareChoice {
  for (const recommendation of list?.recommendations ?? []) {
    const price = recommendation.prices.find((candidate) => candidate.inPolicy === inPolicy);
    // The page ticket is read at the moment of the choice, so the response that brought the list
    // must have arrived before.
    if (price) return { price, recommendation, pageTicket: screen.wrapper.getPageTicket() };
  }
  throw new Error(`The list has no price that is ${inPolicy ? 'in' : 'out of'} policy`);
}

/** Makes a trip plan of the first prices in policy. */
export async function planTrip(screen: Screen, to: string): Promise<void> {
  await searchFlights(screen, to);
  const { wrapper } = screen;
  wrapper.searchInbound(choosePrice(screen, wrapper.getOutbounds(), true) as never);
  await screen.waitForSite();
  wrapper.justification(choosePrice(screen, wrapper.getInbounds(), true));
  await screen.waitForSite();
}
