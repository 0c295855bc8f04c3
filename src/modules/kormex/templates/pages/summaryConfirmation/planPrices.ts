import type { PublicController } from '#kormex/controller/Controller';
import { addAmounts, writeExactPrice, writePrice } from '#kormex/js/shared/prices';
import type { PlannedFare } from '#kormex/records/fares/PlannedFare';
import type { BoundTrip, PlanPrice, PlanSegment } from '#kormex/records/tripPlan/BoundTrip';
import type { SummaryHotel } from '#kormex/records/tripPlan/SummaryHotel';

const listFlights = (moduleCtrl: PublicController): PlannedFare[] =>
  (moduleCtrl.getPriceList() ?? []).filter(({ recommendation }) => recommendation.productType !== 'RAIL');

/** Whether the selected flights include both web fares and other air fares. */
export const mixesWebFares = (moduleCtrl: PublicController): boolean =>
  new Set(listFlights(moduleCtrl).map(({ price }) => price.isWebfare === true)).size > 1;

/** Whether one of two flights has a subscriber or travel-pass fare, and the other one doesn't. */
export function mixesPrograms(moduleCtrl: PublicController): boolean {
  const flights = listFlights(moduleCtrl).filter(({ recommendation }) => recommendation.productType === 'AIR');
  const programs = flights.flatMap(({ price }) => price.listSpecialProgram ?? []).length;
  return programs % 2 === 1 && programs !== flights.length;
}

/** Whether a flight has a subscriber or travel-pass fare. */
export function hasProgram(
  fares: PlannedFare[],
  { company, tripNumber }: Pick<PlanSegment, 'company' | 'tripNumber'>,
): boolean {
  const fare = fares.find(({ recommendation: { segments } }) => {
    const [first] = segments;
    return first?.tripNumber === tripNumber && first.company.code === company.code;
  });
  return !!fare?.price.listSpecialProgram?.length;
}

const sum = (prices: Pick<PlanPrice, 'displayedAmount'>[]): number | undefined =>
  addAmounts(prices.map(({ displayedAmount }) => displayedAmount));

/** Formats the total price of the selected flights, rounded down to a whole number. */
export function writeChosenPrice(moduleCtrl: PublicController): string {
  const prices = listFlights(moduleCtrl).map(({ price }) => price);
  const total = sum(prices);
  return writePrice(total && Math.floor(total), prices[0].currency.code);
}

/**
 * Formats the sum of the prices that have the same currency as the first price. The other prices are the same amounts
 * in a second currency.
 */
export function writeOwnPrice({ prices }: BoundTrip): string {
  if (!prices?.length) return '';
  const { code } = prices[0].currency;
  return writePrice(sum(prices.filter(({ currency }) => currency.code === code)), code);
}

/** Returns the price of the stay and, if there is one, the price in the traveller's currency, in parentheses. */
export function listHotelPrices({ RATES }: SummaryHotel): string[] {
  const [own, other] = RATES?.LIST_TOTAL_RATE ?? [];
  const otherPrice = writeExactPrice(other?.PRICE, other?.CURRENCY.CODE);
  return [writePrice(own?.PRICE, own?.CURRENCY.CODE), otherPrice && `(${otherPrice})`].filter(Boolean);
}
