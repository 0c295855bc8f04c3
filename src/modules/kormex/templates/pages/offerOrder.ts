import { listBounds, listSegments } from '#kormex/js/fares/classicOffers';
import { findFirstAmount, getPriceRange, isPriceInRange } from '#kormex/js/fares/priceRange';
import { attempt } from '#kormex/js/shared/attempt';
import type { ClassicRecommendation } from '#kormex/records/search/ClassicRecommendation';
import type { SortOptions } from '#kormex/records/search/SearchCache';
import { defineMembers } from '#vanto/global/defineMembers';

interface OfferList extends modules.kormex.templates.pages.ClassicSearchScript {}

/** For each sort key, in lower case: the function that returns the value to sort by. */
const sortValues: Record<string, ((offer: ClassicRecommendation) => number) | undefined> = {
  price: ({ price }) => findFirstAmount([price]),
  duration: ({ outBound, inBound }) => outBound.duration + (inBound?.duration ?? 0),
  deptimeout: ({ outBound }) => outBound.itinerary.departureDateTime,
};

/** Filters and sorts the offers, each of which is a whole trip. */
export const offerOrder = defineMembers<OfferList>()({
  /** Returns the offers as the traveller has filtered and sorted them. */
  getSortBounds({ isSortActive, sortBy, direction }: SortOptions): ClassicRecommendation[] {
    const offers = this.applyFilterSorting(!this.getCache().filterOptions.isFilterActive);
    if (!isSortActive || !sortBy) return offers;
    this.sortJsonArrayByProp(offers, sortBy);
    return direction === 'desc' ? offers.reverse() : offers;
  },

  sortJsonArrayByProp(offers: ClassicRecommendation[], key: string): void {
    const getSortValue = sortValues[key.toLowerCase()];
    if (getSortValue) offers.sort((first, second) => getSortValue(first) - getSortValue(second));
  },

  /**
   * Returns all offers if `isUnfiltered` is true, and otherwise those that match the filter. Keeps the order in which
   * the booking site returned them.
   */
  applyFilterSorting(isUnfiltered: boolean): ClassicRecommendation[] {
    const offers = this.moduleCtrl.getClassicSearchAvailability() ?? [];
    if (isUnfiltered) return [...offers];
    const filter = () => offers.filter((offer) => this.applyFilter(offer));
    return attempt('ClassicSearchScript', 'applyFilterSorting', filter) ?? [];
  },

  applyFilter(offer: ClassicRecommendation): boolean {
    const { fares, stops, price, selectedCompany } = this.moduleCtrl.getCommonSearchFilter().classic;
    const { minPrice, maxPrice } = this.getCache().filterOptions;
    const range = Array.isArray(price) ? { min: minPrice, max: maxPrice } : price;
    const fareType = this.label[offer.isWebfare ? 'WebSearch' : 'Standard'];
    const stopNumber = Math.max(...listBounds(offer).map((bound) => bound.stopNumber));
    const carriers = this.getDistinctCompanyList(offer).map((code) => code.toLowerCase());
    return (
      !!fares?.includes(fareType) &&
      !!stops?.some((stop) => Number(stop) === stopNumber) &&
      isPriceInRange(offer.price, range) &&
      selectedCompany.some((code) => carriers.includes(code.toLowerCase()))
    );
  },

  /** Returns the codes of all carriers of an offer, without duplicates. */
  getDistinctCompanyList(offer: ClassicRecommendation): string[] {
    return [...new Set(listSegments(offer).map(({ airLineCode }) => airLineCode))];
  },

  /**
   * Stores the lowest and the highest price of the offers. These are the ends of the price slider on the filter page.
   */
  setMinMaxPrice(): void {
    const offers = this.moduleCtrl.getClassicSearchAvailability() ?? [];
    Object.assign(this.getCache().filterOptions, getPriceRange(offers.map(({ price }) => price)));
  },
});
