import type { TripProducts } from '#kormex/records/booking/TripProducts';
import { listBounds } from '../basket';
import { airNetworks } from '../data/networks';
import type { Choice } from '../offers/Option';
import { findPlace } from '../records/location';
import type { Basket } from '../Sessions';

/** A flight of a low-cost airline that is sold like any other, but without a ticket. */
export const isTicketless = ({ option }: Choice): boolean =>
  option.type === 'AIR' && airNetworks[option.journey[0].company].lowCost === 'ticketless';

export const isWebFare = ({ option }: Choice): boolean => option.type === 'WEB_FARE';

export const isLowCost = (choice: Choice): boolean => isWebFare(choice) || isTicketless(choice);

export const isTrain = ({ option }: Choice): boolean => option.type === 'RAIL';

/** A flight with a ticket. */
export const isTicketed = (choice: Choice): boolean => !isTrain(choice) && !isLowCost(choice);

/** The United States want to know more of a passenger. */
export const asksSecurityData = (basket: Basket): boolean =>
  listBounds(basket)
    .filter((choice) => !isTrain(choice))
    .some(({ option }) =>
      option.journey.some(({ from, to }) => [from, to].some((code) => findPlace(code).country === 'US')),
    );

/** The pass pays for it. */
export const isOnPass = ({ fare }: Choice): boolean => fare.program === 'TPC';

/** What is not booked yet; that is all unless a booked trip is being changed. */
export const findAdded = (basket: Basket): Basket => ({
  ...basket,
  offers: basket.offers.filter(({ isBooked }) => !isBooked),
  stays: basket.stays.filter(({ confirmationNumber }) => !confirmationNumber),
});

/** Whether there are flights to book, of any airline. */
export const addsFlights = (basket: Basket): boolean => !listBounds(findAdded(basket)).every(isTrain);

/** As the phone reads them from the plan: of the hotels only the added ones count. */
export function listProducts(basket: Basket): TripProducts {
  const bounds = listBounds(basket);
  return {
    isAir: bounds.some(isTicketed),
    isLowCost: bounds.some(isLowCost),
    isRail: bounds.some(isTrain),
    isHotel: findAdded(basket).stays.length > 0,
  };
}
