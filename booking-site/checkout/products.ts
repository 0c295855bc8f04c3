import type { TripProducts } from '#kormex/records/booking/TripProducts';
import type { Option } from '../offers/Option';
import type { Basket } from '../Sessions';

export function listProducts({ offers }: Basket): TripProducts {
  const has = (type: Option['type']): boolean =>
    offers.some(({ bounds }) => bounds.some(({ option }) => option.type === type));
  return { isAir: has('AIR'), isLowCost: has('WEB_FARE'), isRail: has('RAIL'), isHotel: false };
}
