import type { ClassicRecommendation } from './ClassicRecommendation';
import type { SearchType } from './SearchInput';

/** What the search form, its options, the combined list and the filter page keep in the data that all pages share. */
export interface SearchPagesData {
  currentTab?: SearchType | null;
  /** The tab when the options were last drawn. */
  previousTab?: SearchType | null;
  /** The hotel shopper is embedded in the form. */
  shopperDisplay?: boolean;

  moreOptionsShown?: boolean;
  cardCollapsedAIR?: boolean;
  cardCollapsedRAIL?: boolean;

  /** The offers on display. */
  firstBounds?: ClassicRecommendation[];
  /** Changed to have the list drawn anew. */
  refreshBounds?: boolean;
}
