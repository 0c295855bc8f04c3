import type { Choice, Option } from './offers/Option';
import { addAmounts } from './records/offer';
import { round } from './records/price';
import type { Basket } from './Sessions';

export const listBounds = ({ offers }: Basket): Choice[] => offers.flatMap(({ bounds }) => bounds);

/** What all of it costs, in the traveller's currency. */
export const findTotal = (basket: Basket): number =>
  round(basket.stays.reduce((sum, { amount }) => sum + amount, addAmounts(listBounds(basket))));

export const isEmpty = ({ offers, stays }: Basket): boolean => offers.length + stays.length === 0;

/** Takes out all that is sold as one of these. An offer may lose one of its ways and keep the other. */
export function removeBounds(basket: Basket, types: Option['type'][]): void {
  const isLeft = ({ option }: Choice): boolean => !types.includes(option.type);
  basket.offers = basket.offers
    .map((offer) => ({ ...offer, bounds: offer.bounds.filter(isLeft) }))
    .filter(({ bounds }) => bounds.length > 0);
}
