import type { ClassicRecommendation } from './ClassicRecommendation';
import type { SearchType } from './SearchInput';
import type { SearchPlace } from './SearchPlace';

/** What the search form, its options, the combined list and the filter page keep in the data that all pages share. */
export interface SearchPagesData {
  currentTab?: SearchType | null;
  /** The tab when the options were last drawn. */
  previousTab?: SearchType | null;
  /** Set after a swap, so that the places are drawn anew. */
  departureLocation?: SearchPlace | null;
  arrivalLocation?: SearchPlace | null;
  /** The hotel shopper is embedded in the form. */
  shopperDisplay?: boolean;
  /** Width of the switch for direct trips, in pixels. */
  widthToMove?: number;
  directTripsWidthToMove?: number;

  moreOptionsShown?: boolean;
  timeDialog?: boolean;
  timeWindow?: string | null;
  /** The name of the cabin, not its code. */
  selectedAIRClass?: string | null;
  selectedRAILClass?: string | null;
  cardCollapsedAIR?: boolean;
  cardCollapsedRAIL?: boolean;

  /** The offers on display. */
  firstBounds?: ClassicRecommendation[];
  /** Changed to have the list drawn anew. */
  refreshBounds?: boolean;
}
