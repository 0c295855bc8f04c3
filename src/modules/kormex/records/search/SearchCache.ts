export interface FilterOptions {
  isFilterActive: boolean;
  /** `minPrice` and `maxPrice` are the ends of the price slider, as whole numbers. */
  minPrice: number;
  maxPrice: number;
  currency?: string;
}

export type SortKey = 'price' | 'duration' | 'depTimeOut';
export type SortDirection = 'asc' | 'desc';

/** The order in which the offers are sorted. After a reset, this is an empty record. */
export interface SortOptions {
  isSortActive?: boolean;
  sortBy?: SortKey | 'default';
  direction?: SortDirection | 'default';
}

/** The state of the search results and of the filter page, which is restored when the traveller returns to them. */
export interface SearchCache {
  /** The number of offers to show, starting with the first one. */
  startIndex: number;
  scrollPositionY: number;
  /** Whether the traveller is returning from the details of an offer. The list then restores its scroll position. */
  isFromDetailsBacknavigation?: boolean;
  filterOptions: FilterOptions;
  sortOptions: SortOptions;
  isSortResetCalling?: boolean;
  /** The selected tab of the filter page: 0 for the filter, 1 for the sort order. */
  activeTab: 0 | 1;
}
