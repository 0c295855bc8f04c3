import type { TripProducts } from '#kormex/records/booking/TripProducts';
import { listBounds } from '../basket';
import { airNetworks } from '../data/networks';
import type { Choice } from '../offers/Option';
import type { Basket } from '../Sessions';

/** A flight of a low-cost airline that is sold like any other, but without a ticket. */
export const isTicketless = ({ option }: Choice): boolean =>
  option.type === 'AIR' && airNetworks[option.journey[0].company].lowCost === 'ticketless';

export const isWebFare = ({ option }: Choice): boolean => option.type === 'WEB_FARE';

export const isLowCost = (choice: Choice): boolean => isWebFare(choice) || isTicketless(choice);

export const isTrain = ({ option }: Choice): boolean => option.type === 'RAIL';

/** A flight with a ticket. */
export const isTicketed = (choice: Choice): boolean => !isTrain(choice) && !isLowCost(choice);

/** The pass pays for it. */
export const isOnPass = ({ fare }: Choice): boolean => fare.program === 'TPC';

export function listProducts(basket: Basket): TripProducts {
  const bounds = listBounds(basket);
  return {
    isAir: bounds.some(isTicketed),
    isLowCost: bounds.some(isLowCost),
    isRail: bounds.some(isTrain),
    isHotel: false,
  };
}
