import type { TripProducts } from '#kormex/records/booking/TripProducts';
import { airNetworks } from '../data/networks';
import type { PricedBound } from '../offers/Offer';
import { getPlace } from '../records/location';
import type { TripPlan } from '../Sessions';
import { listBounds } from '../tripPlan';

/**
 * Whether this is a flight of a low-cost airline that issues no tickets. It is sold like the flights of other airlines,
 * not on the airline's own website.
 */
export const isTicketless = ({ option }: PricedBound): boolean =>
  option.type === 'AIR' && airNetworks[option.journey[0].company].lowCost === 'ticketless';

export const isWebFare = ({ option }: PricedBound): boolean => option.type === 'WEB_FARE';

export const isLowCost = (bound: PricedBound): boolean => isWebFare(bound) || isTicketless(bound);

export const isTrain = ({ option }: PricedBound): boolean => option.type === 'RAIL';

/** Whether this is a flight for which a ticket is issued. */
export const isTicketed = (bound: PricedBound): boolean => !isTrain(bound) && !isLowCost(bound);

/**
 * Whether the trip plan contains a flight to, from or within the United States. Such flights require more data about
 * the passengers.
 */
export const needsSecurityData = (plan: TripPlan): boolean =>
  listBounds(plan)
    .filter((bound) => !isTrain(bound))
    .some(({ option }) =>
      option.journey.some(({ from, to }) => [from, to].some((code) => getPlace(code).country === 'US')),
    );

/** Whether the traveller's travel pass pays for the flight. */
export const isPaidByTravelPass = ({ fare }: PricedBound): boolean => fare.program === 'TPC';

/**
 * Returns the trip plan without the flights, trains and hotels that are already booked. A trip plan contains booked
 * ones only while a booked trip is being changed.
 */
export const removeBookedElements = (plan: TripPlan): TripPlan => ({
  ...plan,
  offers: plan.offers.filter(({ isBooked }) => !isBooked),
  stays: plan.stays.filter(({ confirmationNumber }) => !confirmationNumber),
});

/** Whether the trip plan contains flights that aren't booked yet, including those of low-cost airlines. */
export const hasUnbookedFlights = (plan: TripPlan): boolean => !listBounds(removeBookedElements(plan)).every(isTrain);

/**
 * Returns which products the trip plan contains, by the same rules as the application. Hotels that are already booked
 * don't count.
 */
export function getTripProducts(plan: TripPlan): TripProducts {
  const bounds = listBounds(plan);
  return {
    isAir: bounds.some(isTicketed),
    isLowCost: bounds.some(isLowCost),
    isRail: bounds.some(isTrain),
    isHotel: removeBookedElements(plan).stays.length > 0,
  };
}
