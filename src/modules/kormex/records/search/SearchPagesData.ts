import type { ClassicRecommendation } from './ClassicRecommendation';
import type { SearchType } from './SearchInput';

/**
 * The state of the search form and of the pages with the search results. These fields are part of the data that all
 * pages share.
 */
export interface SearchPagesData {
  currentTab?: SearchType | null;
  /** The tab that was selected when the search options were last rendered. */
  previousTab?: SearchType | null;
  /** Whether the booking site's hotel search is embedded in the search form. */
  shopperDisplay?: boolean;

  moreOptionsShown?: boolean;
  cardCollapsedAIR?: boolean;
  cardCollapsedRAIL?: boolean;

  /** The visible search results, if each of them is a whole trip. */
  firstBounds?: ClassicRecommendation[];
  /** Inverted to refresh the list of search results. It doesn't matter whether the value is true or false. */
  refreshBounds?: boolean;
}
