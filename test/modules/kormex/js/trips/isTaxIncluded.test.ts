/*
 * Checks whether the prices of the single nights add up to the total of a hotel stay, which means
 * that they already include the taxes.
 */
import { expect, test } from 'vitest';
import { isTaxIncluded } from '#kormex/js/trips/isTaxIncluded';
import type { Amount } from '#kormex/records/Amount';
import type { HotelStay } from '#kormex/records/HotelStay';

const write = (price: Amount) => ({ price, currency: { code: 'EUR' } });

// A single listed price stands for all nights: 3 x 142.10 = 426.30 matches, but 142 for three
// nights does not, as 426 would be needed. Several prices are added instead: 1,110.50 + 120 =
// 1230.50. If a price or the total is unknown, the answer is false.
test.each<[string, nights: Amount[], numOfNights: number | null, total: Amount, boolean]>([
  ['three nights that cost the same', [142.1], 3, '426.30', true],
  ['nights at several prices', ['1,110.50', 120], 2, '1230.5', true],
  ['a stay without a number of nights', [142], null, 142, true],
  ['a night with a city tax', [142], 1, 147.2, false],
  ['three nights that cost as much as one', [142], 3, 142, false],
  ['a night without a price', [], 1, 142, false],
  ['an unknown total', [142], 1, 'on request', false],
])('detects whether the price of a night includes taxes: %s', (_stay, nights, numOfNights, total, isIncluded) => {
  const rateList = nights.map((price) => ({ listPrices: [write(price)] }));
  expect(isTaxIncluded({ rateList, numOfNights, totalRateList: [write(total)] } as HotelStay)).toBe(isIncluded);
});
