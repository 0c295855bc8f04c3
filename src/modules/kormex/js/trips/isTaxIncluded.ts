import type { HotelStay } from '#kormex/records/HotelStay';

/** Whether the price of a night is also that of the stay, so that nothing is added. */
export function isTaxIncluded({ rateList, totalRateList }: HotelStay): boolean {
  const [rate] = rateList?.[0]?.listPrices ?? [];
  const [total] = totalRateList ?? [];
  return !!rate && !!total && rate.price === total.price;
}
