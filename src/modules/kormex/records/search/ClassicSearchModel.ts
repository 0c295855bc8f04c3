import type { CodeAndName } from '../CodeAndName';
import type { ClassicRecommendation } from './ClassicRecommendation';
import type { Company } from './Company';

/** The fare families of the offers. The keys are the values of `fareFamilyId` in the segments. */
export type FareFamilies = Record<string, CodeAndName | undefined>;

/** Texts about changes or refunds. The keys are those in the `flexibilityInfo` of an offer. */
export interface FlexibilityTexts {
  displayTexts?: Record<string, string | undefined> | null;
}

/** The response to a search in which each offer is a whole trip. */
export interface ClassicSearchModel {
  recommendations?: ClassicRecommendation[] | null;
  /** `companies` and `stops` contain the carriers and the numbers of stops that occur in the offers. */
  companies?: Company[] | null;
  stops?: (number | null)[] | null;
  /**
   * `webfares` is true if any offer is a web fare, which is a fare of a low-cost airline. `standard` is true if any
   * offer isn't a web fare.
   */
  webfares: boolean;
  standard: boolean;
  airFranceSubscriber: boolean;
  fareFamilyServices?: FareFamilies | null;
  changeability?: FlexibilityTexts | null;
  refundability?: FlexibilityTexts | null;
}
