import type { ClassicRecommendation } from '../search/ClassicRecommendation';
import type { PolicyData } from '../search/PolicyData';

/** What the combined list hands to the details page. */
export interface SelectedRecommendation {
  /** The whole offer, not one of its bounds. */
  selectedBound: ClassicRecommendation;
  /** Left out for a fare chosen among more fares; the offer's own counts then. */
  policyData?: PolicyData;
}
