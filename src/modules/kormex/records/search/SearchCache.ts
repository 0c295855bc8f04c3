export interface FilterOptions {
  isFilterActive: boolean;
  /** The ends of the price slider, in whole amounts. */
  minPrice: number;
  maxPrice: number;
  currency?: string;
}

export type SortKey = 'price' | 'duration' | 'depTimeOut';
export type SortDirection = 'asc' | 'desc';

/** A reset leaves it empty. */
export interface SortOptions {
  isSortActive?: boolean;
  sortBy?: SortKey | 'default';
  direction?: SortDirection | 'default';
}

/** How the lists of offers were left, for them and the filter page. */
export interface SearchCache {
  /** The number of offers on display, where the next page starts. */
  startIndex: number;
  scrollPositionY: number;
  /** The list scrolls to where it was. */
  isFromDetailsBacknavigation?: boolean;
  filterOptions: FilterOptions;
  sortOptions: SortOptions;
  isSortResetCalling?: boolean;
  /** The open tab of the filter page: filtering or sorting. */
  activeTab: 0 | 1;
}
