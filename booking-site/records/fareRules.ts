import type { MiniRule, MiniRuleCategory } from '#kormex/records/fares/MiniRule';
import type { PurchaseCondition } from '#kormex/records/fares/PurchaseCondition';
import { fareFee, fareRules, shortRules } from '../data/fareRules';
import type { FareFamily } from '../data/fares';
import type { CurrencyCode } from '../data/places';
import { translate } from '../language';
import type { Buyer } from '../offers/Buyer';
import type { Choice } from '../offers/Option';
import { findPlace } from './location';
import { convert } from './price';

const writeFee = (currency: CurrencyCode): string =>
  `${currency} ${Math.round(convert(fareFee, 'EUR', currency)).toFixed(2)}`;

/** Returns the fare rules of the given categories, in the wording of the reservation system. */
export const writeConditions = (
  codes: string[],
  { fare: { family } }: Choice,
  { currency }: Buyer,
  language: string,
): PurchaseCondition[] =>
  codes.map((code) => {
    const name = translate(fareRules[code].name, language);
    const text = fareRules[code].write(family, writeFee(currency)).join('\n');
    return { toCode: code, toName: name, categories: [{ code, name, conditions: [text] }] };
  });

function writeCategories({ change, refund }: FareFamily, { currency }: Buyer, language: string): MiniRuleCategory[] {
  const write = (text: keyof typeof shortRules): string => translate(shortRules[text], language);
  const writeRule = (rule: 'change' | 'refund', kind: FareFamily['change']): MiniRuleCategory => {
    const fee = kind === 'fee' ? ` <b>${writeFee(currency)}</b>` : '';
    const known = kind === 'unknown' ? 'no' : kind;
    return {
      name: write(rule),
      situations: {
        BEFORE_DEPARTURE: { name: write('before'), rules: [`${write(known)}${fee}`] },
        BEFORE_DEPARTURE_NO_SHOW: { name: write('noShow'), rules: [write('no')] },
        ...(known !== 'no' && { AFTER_DEPARTURE: { name: write('after'), rules: [`${write(known)}${fee}`] } }),
      },
      uncategorizedSituations: [],
    };
  };
  return [
    writeRule('change', change),
    writeRule('refund', refund),
    { name: write('stay'), situations: {}, uncategorizedSituations: [write('longest')] },
  ];
}

/** Returns one entry for each bound of a fare. Each entry also repeats the rules of the bounds before it. */
export function writeMiniRules(bounds: Choice[], buyer: Buyer, language: string): MiniRule[] {
  const ways = bounds.map(({ option: { journey }, fare: { family } }) => ({
    location: {
      fromName: findPlace(journey[0].from).city,
      toName: findPlace(journey[journey.length - 1].to).city,
    },
    fare: { fareInfName: family.name },
    categories: writeCategories(family, buyer, language),
  }));
  return ways.map((_, index) => {
    const said = ways.slice(0, index + 1);
    return {
      locationsInfo: said.map(({ location }) => location),
      fareInformation: said.map(({ fare }) => fare),
      categories: said.flatMap(({ categories }) => categories),
    };
  });
}
