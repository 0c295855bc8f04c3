import type { PublicController } from '#kormex/controller/Controller';
import { addAmounts, formatPrice, formatPriceWithDecimals } from '#kormex/js/shared/prices';
import type { PlannedFare } from '#kormex/records/fares/PlannedFare';
import type { BoundTrip, PlanPrice, PlanSegment } from '#kormex/records/tripPlan/BoundTrip';
import type { SummaryHotel } from '#kormex/records/tripPlan/SummaryHotel';

const listFlightFares = (moduleCtrl: PublicController): PlannedFare[] =>
  (moduleCtrl.getPriceList() ?? []).filter(({ recommendation }) => recommendation.productType !== 'RAIL');

/** Whether the selected flights include both web fares and other air fares. */
export const hasWebAndOtherFares = (moduleCtrl: PublicController): boolean =>
  new Set(listFlightFares(moduleCtrl).map(({ price }) => price.isWebfare === true)).size > 1;

/** Whether one of two flights has a subscriber or travel-pass fare, and the other one doesn't. */
export function hasSpecialAndRegularFares(moduleCtrl: PublicController): boolean {
  const flights = listFlightFares(moduleCtrl).filter(({ recommendation }) => recommendation.productType === 'AIR');
  const programCount = flights.flatMap(({ price }) => price.listSpecialProgram ?? []).length;
  return programCount % 2 === 1 && programCount !== flights.length;
}

/** Whether a flight has a subscriber or travel-pass fare. */
export function hasSpecialProgram(
  fares: PlannedFare[],
  { company, tripNumber }: Pick<PlanSegment, 'company' | 'tripNumber'>,
): boolean {
  const fare = fares.find(({ recommendation: { segments } }) => {
    const [first] = segments;
    return first?.tripNumber === tripNumber && first.company.code === company.code;
  });
  return !!fare?.price.listSpecialProgram?.length;
}

const sumPrices = (prices: Pick<PlanPrice, 'displayedAmount'>[]): number | undefined =>
  addAmounts(prices.map(({ displayedAmount }) => displayedAmount));

/** Formats the total price of the selected flights, rounded down to a whole number. */
export function formatSelectedFlightsPrice(moduleCtrl: PublicController): string {
  const prices = listFlightFares(moduleCtrl).map(({ price }) => price);
  const total = sumPrices(prices);
  return formatPrice(total && Math.floor(total), prices[0].currency.code);
}

/**
 * Formats the sum of the prices that have the same currency as the first price. The other prices are the same amounts
 * in a second currency.
 */
export function formatTripPrice({ prices }: BoundTrip): string {
  if (!prices?.length) return '';
  const { code } = prices[0].currency;
  return formatPrice(sumPrices(prices.filter(({ currency }) => currency.code === code)), code);
}

/** Returns the price of the stay and, if there is one, the price in the traveller's currency, in parentheses. */
export function formatHotelPrices({ RATES }: SummaryHotel): string[] {
  const [stayPrice, other] = RATES?.LIST_TOTAL_RATE ?? [];
  const otherPrice = formatPriceWithDecimals(other?.PRICE, other?.CURRENCY.CODE);
  return [formatPrice(stayPrice?.PRICE, stayPrice?.CURRENCY.CODE), otherPrice && `(${otherPrice})`].filter(Boolean);
}
