import type { ClassicRecommendation } from './ClassicRecommendation';
import type { BoundNumber } from './Journey';
import type { PriceRange } from './SearchFilter';

export interface FilterOptions {
  isFilterActive: boolean;
  /** The ends of the price slider, in whole amounts. */
  minPrice: number;
  maxPrice: number;
  currency?: string;
  /** The single view takes those ends from its prices. */
  isDefaultMaxPriceEnabled: boolean;
  isFilterResetCalling: boolean;
  filteredData?: ClassicRecommendation[];
}

export type SortKey = 'price' | 'duration' | 'depTimeOut';
export type SortDirection = 'asc' | 'desc';

/** A reset leaves it empty. */
export interface SortOptions {
  isSortActive?: boolean;
  sortBy?: SortKey | 'default';
  direction?: SortDirection | 'default';
}

/** How a list of results was left: its paging, filter and order. */
export interface SearchCache {
  /** The number of offers on display, where the next page starts. */
  startIndex: number;
  endIndex: number;
  isMoreAvailable: boolean;
  /** The offers on display, and their number. */
  totalPageData: ClassicRecommendation[];
  totalRecos: number;
  defaultData: ClassicRecommendation[];
  selectedRecoId?: string;
  scrollPositionY: number;
  /** With both of these set, the list starts as it was left. */
  isCached: boolean;
  isFromBacknavigation: boolean;
  isFromDetailsBacknavigation?: boolean;
  filterOptions: FilterOptions;
  isFilterResetCalling: boolean;
  sortOptions: SortOptions;
  isSortResetCalling: boolean;
  /** Of the filter page: filtering or sorting. */
  activeTab: 0 | 1;
}

/** The one that the lists and the filter page share. */
export interface CommonSearchCache extends SearchCache {
  isClassicView: boolean;
  svCurrnetBound: BoundNumber;
  /** The lowest and the highest price of the single view, not rounded. */
  price: PriceRange;
}
