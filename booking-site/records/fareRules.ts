/*
 * Writes fare rules in two forms. createConditions returns the full text of the requested rule
 * categories for one bound, while createMiniRules returns short change, refund and stay summaries
 * for a list of bounds. Both show the same fee through formatChangeOrRefundFee, in the buyer's
 * currency.
 */
import type { MiniRule, MiniRuleCategory } from '#kormex/records/fares/MiniRule';
import type { PurchaseCondition } from '#kormex/records/fares/PurchaseCondition';
import { changeOrRefundFee, fareRules, ruleSummaryTexts } from '../data/fareRules';
import type { FareFamily } from '../data/fares';
import type { CurrencyCode } from '../data/places';
import { translate } from '../language';
import type { Buyer } from '../offers/Buyer';
import type { PricedBound } from '../offers/Offer';
import { getPlace } from './location';
import { convertCurrency } from './price';

/**
 * The fee is kept in euros. It is converted and rounded to a whole unit before the two decimals
 * are added, so a result of 61.7 in GBP is shown as "GBP 62.00".
 */
const formatChangeOrRefundFee = (currency: CurrencyCode): string =>
  `${currency} ${Math.round(convertCurrency(changeOrRefundFee, 'EUR', currency)).toFixed(2)}`;

/** Returns the fare rules of the given categories, in the wording of the reservation system. */
export const createConditions = (
  codes: string[],
  { fare: { family } }: PricedBound,
  { currency }: Buyer,
  language: string,
): PurchaseCondition[] =>
  codes.map((code) => {
    // Each code must be a key of fareRules, because a missing entry throws here.
    const name = translate(fareRules[code].name, language);
    const text = fareRules[code].write(family, formatChangeOrRefundFee(currency)).join('\n');
    return { toCode: code, toName: name, categories: [{ code, name, conditions: [text] }] };
  });

function createRuleCategories(
  { change, refund }: FareFamily,
  { currency }: Buyer,
  language: string,
): MiniRuleCategory[] {
  const translateText = (text: keyof typeof ruleSummaryTexts): string => translate(ruleSummaryTexts[text], language);
  const createRuleCategory = (rule: 'change' | 'refund', kind: FareFamily['change']): MiniRuleCategory => {
    // The fee contains markup and starts with a space, since it is appended directly to the
    // translated text. Other kinds add nothing.
    const fee = kind === 'fee' ? ` <b>${formatChangeOrRefundFee(currency)}</b>` : '';
    // An unknown rule is shown as "no", which also leaves out the AFTER_DEPARTURE entry below. The
    // no-show entry says "no" for each kind.
    const displayedKind = kind === 'unknown' ? 'no' : kind;
    return {
      name: translateText(rule),
      situations: {
        BEFORE_DEPARTURE: { name: translateText('before'), rules: [`${translateText(displayedKind)}${fee}`] },
        BEFORE_DEPARTURE_NO_SHOW: { name: translateText('noShow'), rules: [translateText('no')] },
        ...(displayedKind !== 'no' && {
          AFTER_DEPARTURE: { name: translateText('after'), rules: [`${translateText(displayedKind)}${fee}`] },
        }),
      },
      uncategorizedSituations: [],
    };
  };
  // The stay category has no situations. Its one text goes into uncategorizedSituations instead.
  return [
    createRuleCategory('change', change),
    createRuleCategory('refund', refund),
    { name: translateText('stay'), situations: {}, uncategorizedSituations: [translateText('maxStay')] },
  ];
}

/** Returns one entry for each bound of a fare. Each entry also repeats the rules of the bounds before it. */
export function createMiniRules(bounds: PricedBound[], buyer: Buyer, language: string): MiniRule[] {
  // The names are the cities of the first departure and the last arrival, so cities where the
  // traveller changes are not mentioned.
  const boundRules = bounds.map(({ option: { journey }, fare: { family } }) => ({
    location: {
      fromName: getPlace(journey[0].from).city,
      toName: getPlace(journey[journey.length - 1].to).city,
    },
    fare: { fareInfName: family.name },
    categories: createRuleCategories(family, buyer, language),
  }));
  // With two bounds, the first entry has one location, one fare and three categories, and the
  // second has two locations, two fares and six categories.
  return boundRules.map((_, index) => {
    const rulesSoFar = boundRules.slice(0, index + 1);
    return {
      locationsInfo: rulesSoFar.map(({ location }) => location),
      fareInformation: rulesSoFar.map(({ fare }) => fare),
      categories: rulesSoFar.flatMap(({ categories }) => categories),
    };
  });
}
