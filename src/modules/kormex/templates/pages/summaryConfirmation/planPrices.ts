import type { PublicController } from '#kormex/controller/Controller';
import { roundToCents } from '#kormex/js/shared/roundToCents';
import { writeExactPrice } from '#kormex/js/shared/writeExactPrice';
import type { Amount } from '#kormex/records/Amount';
import type { PlannedFare } from '#kormex/records/fares/PlannedFare';
import type { BoundTrip, PlanPrice, PlanSegment } from '#kormex/records/tripPlan/BoundTrip';
import type { SummaryHotel } from '#kormex/records/tripPlan/SummaryHotel';

const listFlights = (moduleCtrl: PublicController): PlannedFare[] =>
  (moduleCtrl.getPriceList() ?? []).filter(({ recommendation }) => recommendation.productType !== 'RAIL');

/** Whether both web fares and other air fares were chosen. */
export const mixesWebFares = (moduleCtrl: PublicController): boolean =>
  new Set(listFlights(moduleCtrl).map(({ price }) => price.isWebfare === true)).size > 1;

/** Whether one of two flights has a subscriber's or travel-pass fare, and the other has not. */
export function mixesPrograms(moduleCtrl: PublicController): boolean {
  const flights = listFlights(moduleCtrl).filter(({ recommendation }) => recommendation.productType === 'AIR');
  const programs = flights.flatMap(({ price }) => price.listSpecialProgram ?? []).length;
  return programs % 2 === 1 && programs !== flights.length;
}

/** Whether the flight has a subscriber's or travel-pass fare. */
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

export const writePrice = (amount: Amount, code: string): string => `${roundToCents(amount)} ${code}`;

/** As an amount to be paid is written; nothing when the site does not tell it. */
export const writeTotal = (amount?: Amount | null, code?: string | null): string =>
  isUndefined(amount) ? '' : `${Number(amount) > 0 ? Number(amount).toFixed(2) : amount} ${code ?? ''}`;

const sum = (prices: Pick<PlanPrice, 'displayedAmount'>[]): number =>
  prices.reduce((total, { displayedAmount }) => total + Number(displayedAmount), 0);

/** Of all flights together, in whole numbers. */
export function writeChosenPrice(moduleCtrl: PublicController): string {
  const prices = listFlights(moduleCtrl).map(({ price }) => price);
  return `${Math.floor(sum(prices))} ${prices[0].currency.code}`;
}

/** The prices in the currency of the first; the others are the same in another currency. */
export function writeRailPrice({ prices = [] }: Partial<BoundTrip>): string {
  const code = prices[0]?.currency.code ?? '';
  return writePrice(sum(prices.filter(({ currency }) => currency.code === code)), code);
}

/** Of the stay; a second one is in the traveller's currency. */
export function listHotelPrices({ RATES }: SummaryHotel): string[] {
  const [own, other] = RATES?.LIST_TOTAL_RATE ?? [];
  return [
    ...(own ? [`${Number(own.PRICE)} ${own.CURRENCY.CODE}`] : []),
    ...(other ? [`(${writeExactPrice(other.PRICE, other.CURRENCY.CODE)})`] : []),
  ];
}
