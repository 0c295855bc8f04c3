import { formatPriceWithDecimals, formatTotalsByCurrency } from '#kormex/js/shared/prices';
import type { HotelStay } from '#kormex/records/HotelStay';

/** Whether the rates per night include the tax. They do if they add up to the total price of the stay. */
export function isTaxIncluded({ rateList, totalRateList, numOfNights }: HotelStay): boolean {
  const rates = (rateList ?? []).map(({ listPrices }) => listPrices?.[0]);
  // A single rate applies to every night. If the number of nights is missing, assume a single night.
  const nights = rates.length === 1 ? Array.from({ length: numOfNights || 1 }, () => rates[0]) : rates;
  const [sumOfRates] = formatTotalsByCurrency(
    nights.map((rate) => ({ amount: rate?.price, code: rate?.currency.code })),
  );
  const [total] = totalRateList ?? [];
  return !!sumOfRates && sumOfRates === formatPriceWithDecimals(total?.price, total?.currency.code);
}
