/** A carrier of a bound, and how the traveller's company ranks it. */
export interface PolicyVendor {
  vendorCode: string;
  vendorName: string;
  /** The policy's `levelOfPref`; empty when it has none. */
  rank: number | '';
  /** Place in the order: 4 for rank 0, 0 for no rank, else the rank. */
  index: number;
  policytype: '';
}

/** The policy marks of an offer of the combined list, as the list works them out. */
export interface PolicyData {
  showPolicyIcon: boolean;
  /** The offer is in policy. */
  showGreenIcon: boolean;
  showTicks: boolean;
  /** Empty for an offer without a rank, as is `noOfStars`. */
  noOfTicks: number | '';
  showStars: boolean;
  noOfStars: number | '';
  vendorsOutbound: PolicyVendor[];
  vendorsInbound: PolicyVendor[];
  maxPrice: 0;
  maxPriceCurrency: '';
}
