import { Violation } from '../Violation';
import type { Choice, Option } from './Option';

/** Names a price of the single view. */
export const numberPrice = ({ option, fare }: Choice): number => option.id * 10 + fare.family.group;

/** What a return price says of the outbound price that it goes with. */
export const linkPrices = (outbound: number, inbound: number): Record<string, number> => ({
  [outbound]: outbound * 10_000 + inbound,
});

/** The price of that number, as the site has offered it. */
export function findPrice(options: Option[], number: number | string | undefined): Choice {
  const choices = options.flatMap((option) => option.fares.map((fare) => ({ option, fare })));
  const found = choices.find((choice) => numberPrice(choice) === number);
  if (!found) throw new Violation('the price must be one that the site has offered');
  return found;
}
