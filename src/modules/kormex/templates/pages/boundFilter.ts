import { findFirstAmount, findPriceEnds, isInRange } from '#kormex/js/fares/priceRange';
import type { AvailabilityPrice } from '#kormex/records/search/AvailabilityPrice';
import type { Recommendation } from '#kormex/records/search/Recommendation';
import type { SortKey } from '#kormex/records/search/SearchCache';
import type { ListFilter, PriceRange } from '#kormex/records/search/SearchFilter';
import { members } from '#vanto/global/members';

interface Table extends modules.kormex.templates.pages.BoundScript {}

/** Hours and minutes as minutes. */
function readMinutes(text: string): number {
  const [hours, minutes] = text.split(':');
  return 60 * Number(hours) + Number(minutes);
}

const sortKeys: Record<SortKey, (recommendation: Recommendation) => number> = {
  price: ({ prices }) => findFirstAmount(prices),
  depTimeOut: ({ itinerary }) => readMinutes(itinerary.departureHour),
  duration: ({ itinerary }) => readMinutes(itinerary.duration),
};

/** Which offers the table shows, and in which order. */
export const boundFilter = members<Table>()({
  /** Positions of the offers in the unfiltered list; nothing when the filter keeps none. */
  applyFilterSorting(): number[] | undefined {
    this.setMinMaxPrice();
    this.priceRange = this._findPriceRange();
    const { recommendations } = this.bounds;
    const { filterOptions, sortOptions } = this.moduleCtrl.getCommonSearchCache();
    const kept = [...recommendations.keys()].filter((index) => this.applyFilter(recommendations[index]));
    this.hasFilterData = kept.length > 0 || !filterOptions.isFilterActive;
    if (!this.hasFilterData) return undefined;
    const { sortBy, direction } = sortOptions;
    if (sortBy && sortBy !== 'default') {
      const keys = recommendations.map(sortKeys[sortBy]);
      kept.sort((first, second) => keys[first] - keys[second]);
    }
    return direction === 'desc' ? kept.reverse() : kept;
  },

  /** Keeps the ends of the filter page's price slider. */
  setMinMaxPrice(): void {
    const prices = this.bounds.recommendations.flatMap((recommendation) => recommendation.prices);
    Object.assign(this.moduleCtrl.getCommonSearchCache().filterOptions, findPriceEnds(prices));
  },

  _findFilter(): ListFilter {
    return this.moduleCtrl.getCommonSearchFilter()[this.bounds.boundNumber === 0 ? 'outbound' : 'inbound'];
  },

  _findPriceRange(): PriceRange {
    const { price } = this._findFilter();
    if ('min' in price) return price;
    const { minPrice, maxPrice } = this.moduleCtrl.getCommonSearchCache().filterOptions;
    return { min: minPrice, max: maxPrice };
  },
  isPriceAvailableInFilterRange(price: AvailabilityPrice): boolean {
    return isInRange(price, this.priceRange);
  },

  applyFilter({ prices, segments }: Recommendation): boolean {
    const { stops, company, selectedCompany } = this._findFilter();
    const companies = this.moduleCtrl.getCompanyList(this.bounds.boundNumber);
    const hasStops = !stops || stops.some((number) => Number(number) === segments.length - 1);
    const isCarrierKept =
      selectedCompany.length === 0 ||
      segments.some(({ company: { code } }) =>
        selectedCompany.some((kept) => kept.toUpperCase() === code.toUpperCase()),
      );
    // With every carrier left out nothing is kept, though none is named as kept
    const isAnyKept = !companies || company.length < companies.length;
    return hasStops && isAnyKept && isCarrierKept && prices.some((price) => this.isPriceAvailableInFilterRange(price));
  },
});
