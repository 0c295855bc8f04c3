/** An airline or rail provider of an offer, and how strongly the traveller's company prefers it. */
export interface PolicyVendor {
  vendorCode: string;
  vendorName: string;
  /** The `levelOfPref` from the search response, or an empty string if the response has none for this carrier. */
  rank: number | '';
  /**
   * The number by which the carriers are sorted. It is the same as `rank`, but 4 if `rank` is 0, and 0 if `rank` is an
   * empty string.
   */
  index: number;
  policytype: '';
}

/**
 * The icons, ticks and stars that show how an offer complies with the travel policy. The page with the search results
 * computes them.
 */
export interface PolicyData {
  showPolicyIcon: boolean;
  /** Whether the offer complies with the travel policy. */
  showGreenIcon: boolean;
  showTicks: boolean;
  /** `noOfTicks` and `noOfStars` can be an empty string if the offer has no rank. */
  noOfTicks: number | '';
  showStars: boolean;
  noOfStars: number | '';
  vendorsOutbound: PolicyVendor[];
  vendorsInbound: PolicyVendor[];
  maxPrice: 0;
  maxPriceCurrency: '';
}
