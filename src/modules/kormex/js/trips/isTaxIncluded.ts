import { writeExactPrice, writeSums } from '#kormex/js/shared/prices';
import type { HotelStay } from '#kormex/records/HotelStay';

/** Whether the nights cost as much as the stay, so that nothing is added. */
export function isTaxIncluded({ rateList, totalRateList, numOfNights }: HotelStay): boolean {
  const rates = (rateList ?? []).map(({ listPrices }) => listPrices?.[0]);
  // A rate that stands alone is that of every night
  const nights = rates.length === 1 ? Array.from({ length: numOfNights }, () => rates[0]) : rates;
  const [cost] = writeSums(nights.map((rate) => ({ amount: rate?.price, code: rate?.currency.code })));
  const [total] = totalRateList ?? [];
  return !!cost && cost === writeExactPrice(total?.price, total?.currency.code);
}
