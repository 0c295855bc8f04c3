import { findFirstAmount, getPriceRange, isPriceInRange } from '#kormex/js/fares/priceRange';
import type { AvailabilityPrice } from '#kormex/records/search/AvailabilityPrice';
import type { Recommendation } from '#kormex/records/search/Recommendation';
import type { SortKey } from '#kormex/records/search/SearchCache';
import type { ListFilter, PriceRange } from '#kormex/records/search/SearchFilter';
import { defineMembers } from '#vanto/global/defineMembers';

interface Table extends modules.kormex.templates.pages.BoundScript {}

/** Converts a time or duration such as "02:30" to minutes. */
function parseTimeInMinutes(text: string): number {
  const [hours, minutes] = text.split(':');
  return 60 * Number(hours) + Number(minutes);
}

const sortKeys: Record<SortKey, (recommendation: Recommendation) => number> = {
  price: ({ prices }) => findFirstAmount(prices),
  depTimeOut: ({ itinerary }) => parseTimeInMinutes(itinerary.departureHour),
  duration: ({ itinerary }) => parseTimeInMinutes(itinerary.duration),
};

/** Filters and sorts the offers for the outbound or for the return. */
export const boundFilter = defineMembers<Table>()({
  /**
   * Returns the indexes of the offers that match the filter, in the selected order. Returns undefined if the filter
   * excludes every offer.
   */
  applyFilterSorting(): number[] | undefined {
    this.setMinMaxPrice();
    this.priceRange = this._getPriceRange();
    const { recommendations } = this.bounds;
    const { filterOptions, sortOptions } = this.moduleCtrl.getCommonSearchCache();
    const matchingIndexes = [...recommendations.keys()].filter((index) => this.applyFilter(recommendations[index]));
    this.hasFilterData = matchingIndexes.length > 0 || !filterOptions.isFilterActive;
    if (!this.hasFilterData) return undefined;
    const { sortBy, direction } = sortOptions;
    if (sortBy && sortBy !== 'default') {
      const keys = recommendations.map(sortKeys[sortBy]);
      matchingIndexes.sort((first, second) => keys[first] - keys[second]);
    }
    return direction === 'desc' ? matchingIndexes.reverse() : matchingIndexes;
  },

  /**
   * Stores the lowest and the highest price of the offers. These are the ends of the price slider on the filter page.
   */
  setMinMaxPrice(): void {
    const prices = this.bounds.recommendations.flatMap((recommendation) => recommendation.prices);
    Object.assign(this.moduleCtrl.getCommonSearchCache().filterOptions, getPriceRange(prices));
  },

  _getBoundFilter(): ListFilter {
    return this.moduleCtrl.getCommonSearchFilter()[this.bounds.boundNumber === 0 ? 'outbound' : 'inbound'];
  },

  _getPriceRange(): PriceRange {
    const { price } = this._getBoundFilter();
    if ('min' in price) return price;
    const { minPrice, maxPrice } = this.moduleCtrl.getCommonSearchCache().filterOptions;
    return { min: minPrice, max: maxPrice };
  },
  isPriceAvailableInFilterRange(price: AvailabilityPrice): boolean {
    return isPriceInRange(price, this.priceRange);
  },

  applyFilter({ prices, segments }: Recommendation): boolean {
    const { stops, company, selectedCompany } = this._getBoundFilter();
    const companies = this.moduleCtrl.getCompanyList(this.bounds.boundNumber);
    const hasStops = !stops || stops.some((number) => Number(number) === segments.length - 1);
    const isCarrierSelected =
      selectedCompany.length === 0 ||
      segments.some(({ company: { code } }) =>
        selectedCompany.some((selectedCode) => selectedCode.toUpperCase() === code.toUpperCase()),
      );
    // `selectedCompany` is empty without a filter, but also if the traveller has deselected all carriers. In the second
    // case, no offer may match.
    const isAnyCarrierSelected = !companies || company.length < companies.length;
    return (
      hasStops &&
      isAnyCarrierSelected &&
      isCarrierSelected &&
      prices.some((price) => this.isPriceAvailableInFilterRange(price))
    );
  },
});
