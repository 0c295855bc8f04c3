/*
 * Keeps the view state of the offer lists in the controller's shared `data`. Each getter stores a
 * default on its first read and afterwards returns that same stored value. Storing null therefore
 * means "build the default again on the next read". The filter defaults come from the current
 * lists of stops and fares, so a filter has to be cleared when new offers replace those lists.
 */
import type { SearchCache } from '#kormex/records/search/SearchCache';
import type {
  BoundFilter,
  ClassicFilter,
  CommonSearchFilter,
  FareFilter,
  ListFilter,
} from '#kormex/records/search/SearchFilter';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';

type FareFilterEntries = [
  company: FareFilter['company'],
  stops: FareFilter['stops'],
  fares: FareFilter['fares'],
  price: FareFilter['price'],
];

/**
 * A function rather than a shared constant, so that the common and the classic cache never share
 * their nested option objects.
 */
const createSearchCache = (): SearchCache => ({
  startIndex: 10,
  scrollPositionY: 0,
  filterOptions: { isFilterActive: false, minPrice: 0, maxPrice: 1000 },
  sortOptions: { isSortActive: false, sortBy: 'default', direction: 'default' },
  activeTab: 0,
});

/** Preserves the paging, filters and sorting of the offer lists while other pages are shown. */
export const listView = defineMembers<Controller>()({
  /** Resets the filter and the sorting, so that a new list appears as the booking site has sent it. */
  __resetListView(): void {
    // Null instead of new defaults: `__searchCallback` calls this before it stores the new list of
    // stops, so a filter built here would use the old one.
    this.data.commonSearchFilter = null;
    this.setCommonSearchCache(null);
  },

  getCommonSearchCache(): SearchCache {
    this.data.commonSearchCache ??= createSearchCache();
    return this.data.commonSearchCache;
  },
  setCommonSearchCache(cache: SearchCache | null): void {
    this.data.commonSearchCache = cache;
  },
  getClassicSearchCache(): SearchCache {
    this.data.classicSearchCache ??= createSearchCache();
    return this.data.classicSearchCache;
  },
  setClassicSearchCache(cache: SearchCache | null): void {
    this.data.classicSearchCache = cache;
  },

  getCommonSearchFilter(): CommonSearchFilter {
    this.data.commonSearchFilter ??= {
      outbound: this.__createListFilter(0),
      inbound: this.__createListFilter(1),
      classic: this.__createListFilter(0),
    };
    return this.data.commonSearchFilter;
  },
  __createListFilter(bound: number): ListFilter {
    return { company: [], stops: this.getStopsList(bound), fares: this.getFareList(), price: [], selectedCompany: [] };
  },
  setCommonSearchFilter(
    ...[company, stops, fares, price, isClassic, bound, selectedCompany]: [
      ...FareFilterEntries,
      isClassic: boolean,
      bound: number,
      selectedCompany: string[],
    ]
  ): void {
    const { classic, outbound, inbound } = this.getCommonSearchFilter();
    // With `isClassic`, `bound` is ignored. Otherwise 0 selects outbound and 1 inbound; for
    // another number, such as 2, `filter` is undefined and nothing changes.
    const filter = isClassic ? classic : [outbound, inbound][bound];
    if (filter) Object.assign(filter, { company, stops, fares, price, selectedCompany } satisfies ListFilter);
  },

  getClassicSearchFilter(): ClassicFilter {
    const { selectedCompany: selCompanyList, ...filter } = this.__createListFilter(0);
    // The classic filter names its selected companies `selCompanyList`, hence the renaming above.
    this.data.classicSearchFilter ??= { ...filter, selCompanyList };
    return this.data.classicSearchFilter;
  },
  setClassicSearchFilter(
    ...[company, stops, fares, price, selCompanyList]: [...FareFilterEntries, selCompanyList: string[]]
  ): void {
    // Replaces the whole object, so a filter fetched earlier keeps its old values, unlike in
    // `setCommonSearchFilter`.
    this.data.classicSearchFilter = { company, stops, fares, price, selCompanyList };
  },
  clearFilterData(): void {
    // Clears the classic filter only; the common, outbound and inbound filters stay.
    this.data.classicSearchFilter = null;
  },

  getOutboundFilter(): BoundFilter {
    this.data.outboundSearchFilter ??= { company: [], stops: this.getStopsList(0) };
    return this.data.outboundSearchFilter;
  },
  setOutboundFilter(company: string[], stops: BoundFilter['stops']): void {
    // Going through the getter ensures that there is an object to update in place.
    Object.assign(this.getOutboundFilter(), { company, stops });
  },
  getInboundFilter(): BoundFilter {
    this.data.inboundSearchFilter ??= { company: [], stops: this.getStopsList(1) };
    return this.data.inboundSearchFilter;
  },
  setInboundFilter(company: string[], stops: BoundFilter['stops']): void {
    Object.assign(this.getInboundFilter(), { company, stops });
  },

  getOutboundSorting(): number {
    // `??=` replaces only a missing value, so a stored sorting of 0 is kept.
    this.data.outboundSorting ??= -1;
    return this.data.outboundSorting;
  },
  setOutboundSorting(sorting: number): void {
    this.data.outboundSorting = sorting;
  },
  getInboundSorting(): number {
    this.data.inboundSorting ??= -1;
    return this.data.inboundSorting;
  },
  setInboundSorting(sorting: number): void {
    this.data.inboundSorting = sorting;
  },
});
