import type { ClassicBound, ClassicRecommendation } from '#kormex/records/search/ClassicRecommendation';
import type { PolicyData, PolicyVendor } from '#kormex/records/search/PolicyData';
import { defineMembers } from '#vanto/global/defineMembers';

interface OfferList extends modules.kormex.templates.pages.ClassicSearchScript {}

type RankedVendor = PolicyVendor & { rank: number };

/** Returns the number of ticks (check marks) that rate an offer, or 0 if the offer is rated with stars instead. */
export const countTicks = ({ showTicks, showStars, noOfTicks }: PolicyData): number =>
  showTicks && !showStars ? Number(noOfTicks) : 0;

/** Rates offers and their carriers by the travel policy of the traveller's company. */
export const policyMarks = defineMembers<OfferList>()({
  /**
   * Returns the icons, ticks and stars that show how an offer complies with the travel policy. Also stores them in the
   * offer, where the details page reads them.
   */
  getPoliciesPeritinerary(offer: ClassicRecommendation): PolicyData {
    const showsPreference = this.site.SITE_SHOW_PROVIDER_PREF === true;
    const { inPolicy } = offer;
    const rank = offer.displayRank || '';
    const ticks = inPolicy ? rank || 1 : 0;
    offer.policyData = {
      showPolicyIcon: showsPreference,
      showGreenIcon: inPolicy,
      showTicks: !showsPreference,
      noOfTicks: showsPreference ? rank : ticks,
      showStars: showsPreference || !inPolicy,
      noOfStars: rank,
      vendorsOutbound: this.prepareVendorsFromItenary(offer.outBound),
      vendorsInbound: this.prepareVendorsFromItenary(offer.inBound),
      maxPrice: 0,
      maxPriceCurrency: '',
    };
    return offer.policyData;
  },

  /**
   * Returns the carriers of one direction of a trip. Carriers with rank 0, which the company doesn't prefer, come
   * first. The others follow in descending order of rank.
   */
  prepareVendorsFromItenary(bound?: ClassicBound | null): PolicyVendor[] {
    const vendors = new Map<string, PolicyVendor>();
    for (const { airLineCode, airLineName, preferredVendor } of bound?.segments ?? []) {
      const level = preferredVendor?.levelOfPref ?? -1;
      const rank = level >= 0 ? level : '';
      if (vendors.has(airLineCode)) continue;
      const index = this.getIndexForRank(rank);
      vendors.set(airLineCode, { vendorCode: airLineCode, vendorName: airLineName, rank, index, policytype: '' });
    }
    return [...vendors.values()].sort((first, second) => first.index - second.index).reverse();
  },
  getIndexForRank(rank: PolicyVendor['rank']): number {
    return rank === 0 ? 4 : rank || 0;
  },

  countTicks,

  removeEmptyRanks(vendors: PolicyVendor[]): RankedVendor[] {
    return vendors.filter((vendor): vendor is RankedVendor => vendor.rank !== '');
  },
});
