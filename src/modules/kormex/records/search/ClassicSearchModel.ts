import type { CodeAndName } from '../CodeAndName';
import type { ClassicRecommendation } from './ClassicRecommendation';
import type { Company } from './Company';

/** Fare families by the `fareFamilyId` of a segment. */
export type FareFamilies = Record<string, CodeAndName | undefined>;

/** What may be changed or refunded, by the keys of an offer's `flexibilityInfo`. */
export interface FlexibilityTexts {
  displayTexts?: Record<string, string | undefined> | null;
}

/** The combined list. */
export interface ClassicSearchModel {
  recommendations?: ClassicRecommendation[] | null;
  /** The carriers and the numbers of stops that occur in the list. */
  companies?: Company[] | null;
  stops?: (number | null)[] | null;
  /** Whether there are web fares among the offers, and whether there are others. */
  webfares: boolean;
  standard: boolean;
  airFranceSubscriber: boolean;
  fareFamilyServices?: FareFamilies | null;
  changeability?: FlexibilityTexts | null;
  refundability?: FlexibilityTexts | null;
}
