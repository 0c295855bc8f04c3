import type { ClassicBound, ClassicRecommendation } from '#kormex/records/search/ClassicRecommendation';
import type { PolicyData, PolicyVendor } from '#kormex/records/search/PolicyData';
import { members } from '#vanto/global/members';

interface OfferList extends modules.kormex.templates.pages.ClassicSearchScript {}

type RankedVendor = PolicyVendor & { rank: number };

/** Ticks tell how well an offer that is in policy fits it. */
export const countTicks = ({ showTicks, showStars, noOfTicks }: PolicyData): number =>
  showTicks && !showStars ? Number(noOfTicks) : 0;

/** How an offer and its carriers stand to the policy of the traveller's company. */
export const policyMarks = members<OfferList>()({
  /** The policy marks of an offer, which keeps them for the details page. */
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

  /** The carriers of a bound: those that the company would rather not have come first, the others by their rank. */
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
