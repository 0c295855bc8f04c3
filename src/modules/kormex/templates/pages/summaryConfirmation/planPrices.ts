import type { PublicController } from '#kormex/controller/Controller';
import type { FareChoice } from '#kormex/records/fares/BoundInput';
import type { SelectedFlight } from '#kormex/records/fares/SelectedFlight';
import type { ChosenBound } from '#kormex/records/fares/SummaryRequest';
import type { BoundTrip, PlanPrice } from '#kormex/records/tripPlan/BoundTrip';
import type { SummaryHotel } from '#kormex/records/tripPlan/SummaryHotel';

type ChosenFlight = FareChoice | SelectedFlight;

const isFlight = (bound: ChosenBound): bound is ChosenFlight =>
  'recommendation' in bound && bound.recommendation?.productType === 'AIR';

/** The flights that were chosen by their prices; an offer of the combined list is not among them. */
const listFlights = (moduleCtrl: PublicController): ChosenFlight[] =>
  (moduleCtrl.getPriceList() ?? []).filter(isFlight);

/** Whether both web fares and other air fares were chosen. */
export const mixesWebFares = (moduleCtrl: PublicController): boolean =>
  new Set(listFlights(moduleCtrl).map(({ price }) => price.isWebfare === true)).size > 1;

/** Whether one of two flights has a subscriber's or travel-pass fare, and the other has not. */
export function mixesPrograms(moduleCtrl: PublicController): boolean {
  const flights = listFlights(moduleCtrl);
  const programs = flights.flatMap(({ price }) => price.listSpecialProgram ?? []).length;
  return programs % 2 === 1 && programs !== flights.length;
}

const roundToCents = (amount: number): number => Math.round(amount * 100) / 100;

export const writePrice = (amount: number, code: string): string => `${roundToCents(amount)} ${code}`;

/** As an amount to be paid is written. */
export const writeTotal = (amount: string | number, code: string): string =>
  `${Number(amount) > 0 ? Number(amount).toFixed(2) : amount} ${code}`;

const sum = (prices: Pick<PlanPrice, 'displayedAmount'>[]): number =>
  prices.reduce((total, { displayedAmount }) => total + Number(displayedAmount), 0);

/** Of all choices together, in whole numbers. */
export function writeChoices(choices: ChosenBound[]): string {
  const prices = choices.map(({ price }) => price).filter((price) => price !== undefined);
  return `${Math.floor(sum(prices))} ${prices[0].currency.code}`;
}

/** The prices in the currency of the first; the others are the same in another currency. */
export function writeRailPrice({ prices = [] }: Partial<BoundTrip>): string {
  const code = prices[0]?.currency.code ?? '';
  return writePrice(sum(prices.filter(({ currency }) => currency.code === code)), code);
}

/** Of the stay; a second one is in the traveller's currency. */
export function listHotelPrices({ RATES: { LIST_TOTAL_RATE = [] } }: SummaryHotel): string[] {
  const [own, other] = LIST_TOTAL_RATE;
  return [
    ...(own ? [`${Number(own.PRICE)} ${own.CURRENCY.CODE}`] : []),
    ...(other ? [`(${Number(other.PRICE).toFixed(2)} ${other.CURRENCY.CODE})`] : []),
  ];
}
