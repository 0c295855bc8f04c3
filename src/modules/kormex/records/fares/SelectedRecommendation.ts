import type { ClassicRecommendation } from '../search/ClassicRecommendation';
import type { PolicyData } from '../search/PolicyData';

/** The offer that the traveller has opened from the result list, as passed to the page with its details. */
export interface SelectedRecommendation {
  /** Despite the field's name, the whole offer, not just the outbound or the return. */
  selectedBound: ClassicRecommendation;
  /**
   * How the offer complies with the travel policy. If this is missing, the details page uses
   * `selectedBound.policyData`.
   */
  policyData?: PolicyData;
}
