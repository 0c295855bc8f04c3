import type { FlowContext } from '#kormex/records/fares/PurchaseCondition';
import type { PurchaseConditionCardData } from '#kormex/records/fares/PurchaseConditionCardData';
import type { LabelKey, Labels } from '#kormex/records/ResourceSections';

type Card = Pick<PurchaseConditionCardData, 'code1' | 'code2'> & { label: LabelKey<'purchaseCondition'> };

const cards: Card[] = [
  { code1: 'PE', code2: 'SU', label: 'penaltiesAndSurcharges' },
  { code1: 'AP', code2: 'TE', label: 'additionalPurchaseRestrictions' },
  { code1: 'SO', code2: 'TF', label: 'stopoversAndTransfers' },
  { code1: 'EL', code2: 'FL', label: 'eligibilityAndFlightApplication' },
  { code1: 'MN', code2: 'MX', label: 'minimumAndMaximum' },
  { code1: 'BO', code2: 'SE', label: 'blackoutAndSeasonality' },
  { code1: 'DA', code2: 'SR', label: 'dayTimeAndSalesRestrictions' },
  { code1: 'TR', code2: 'MD', label: 'travelRestrictionsAndMiscellaneousData' },
  { code1: 'VC', code2: '', label: 'voluntaryChanges' },
];

/**
 * Returns the data of the cards that show the conditions of a fare. `recommendationIndex` is needed only for a package,
 * and is the index of the flight offer in it.
 */
export const listConditionCards = (
  labels: Labels<'purchaseCondition'>,
  flowContext: FlowContext,
  recommendationIndex?: number,
): PurchaseConditionCardData[] =>
  cards.map(({ code1, code2, label }) => ({
    code1,
    code2,
    title: labels[label],
    config: { cardTitle: labels[label], cardCollapsed: true },
    purcConditions: null,
    flowContext,
    recommendationIndex,
  }));
