import type { PublicController } from '#kormex/controller/Controller';
import { roundToCents } from '#kormex/js/shared/roundToCents';
import type { FareChoice } from '#kormex/records/fares/BoundInput';
import type { SelectedFlight } from '#kormex/records/fares/SelectedFlight';
import type { ChosenBound } from '#kormex/records/fares/SummaryRequest';
import type { BoundItinerary, BoundTrip, PlanPrice, PlanSegment } from '#kormex/records/tripPlan/BoundTrip';
import type { SummaryHotel } from '#kormex/records/tripPlan/SummaryHotel';

type Choice = FareChoice | SelectedFlight;

/** What was chosen in the single view; an offer of the combined list has no record that says what it is. */
const isChoice = (bound: ChosenBound): bound is Choice => 'recommendation' in bound;

const listFlights = (moduleCtrl: PublicController): Choice[] =>
  (moduleCtrl.getPriceList() ?? [])
    .filter(isChoice)
    .filter(({ recommendation }) => recommendation.productType !== 'RAIL');

/** Whether both web fares and other air fares were chosen. */
export const mixesWebFares = (moduleCtrl: PublicController): boolean =>
  new Set(listFlights(moduleCtrl).map(({ price }) => price.isWebfare === true)).size > 1;

/** Whether one of two flights has a subscriber's or travel-pass fare, and the other has not. */
export function mixesPrograms(moduleCtrl: PublicController): boolean {
  const flights = listFlights(moduleCtrl).filter(({ recommendation }) => recommendation.productType === 'AIR');
  const programs = flights.flatMap(({ price }) => price.listSpecialProgram ?? []).length;
  return programs % 2 === 1 && programs !== flights.length;
}

/** Whether the flight was chosen with a subscriber's or travel-pass fare. */
export function hasProgram(
  bounds: ChosenBound[],
  { company, tripNumber }: Pick<PlanSegment, 'company' | 'tripNumber'>,
): boolean {
  const choice = bounds.filter(isChoice).find(({ recommendation: { segments } }) => {
    const [first] = segments ?? [];
    return first?.tripNumber === tripNumber && first.company.code === company.code;
  });
  return !!choice?.price.listSpecialProgram?.length;
}

/** Forgets the choices of which nothing is left in the plan. */
export function forgetDeleted(moduleCtrl: PublicController, left: BoundItinerary[]): void {
  const isLeft = ({ recommendation, price }: Choice): boolean =>
    left.some(({ productType, webfare }) =>
      recommendation.productType === 'RAIL'
        ? productType === 'RAIL'
        : productType === 'AIR' && webfare === (price.isWebfare === true),
    );
  const choices = moduleCtrl.getPriceList();
  if (choices) moduleCtrl.setPriceList(choices.filter((bound) => !isChoice(bound) || isLeft(bound)));
}

export const writePrice = (amount: number, code: string): string => `${roundToCents(amount)} ${code}`;

/** As an amount to be paid is written; nothing when the site does not tell it. */
export const writeTotal = (amount?: string | number | null, code?: string | null): string =>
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
export function listHotelPrices({ RATES: { LIST_TOTAL_RATE = [] } }: SummaryHotel): string[] {
  const [own, other] = LIST_TOTAL_RATE;
  return [
    ...(own ? [`${Number(own.PRICE)} ${own.CURRENCY.CODE}`] : []),
    ...(other ? [`(${Number(other.PRICE).toFixed(2)} ${other.CURRENCY.CODE})`] : []),
  ];
}
