/** A bag that the traveller has selected for the outbound or for the return. */
export interface BaggageListEntry {
  /**
   * The allowance (`bagValue`) and its unit (`bagUnit`), such as 23 and "KG". Missing if the booking site sells the bag
   * without an allowance.
   */
  bagValue?: number;
  bagUnit?: string;
  bagEligibilityKey: string;
  /** The formatted price, such as "EUR 30". */
  price?: string;
  bagName: string;
  /** The airports along the route, such as "NCE-CDG-JFK". */
  location: string;
  /** Whether the bag has an allowance, which is then in `bagValue`. */
  isFirstCase: boolean;
  /** Always the opposite of `isFirstCase`. */
  isSubmitTripplan: boolean;
  /** True if the traveller is removing this bag. */
  deleteSegment?: boolean;
  /**
   * Identifies the bag on the page: the index of the outbound or return, followed by the index of the bag in its list,
   * such as "01".
   */
  indexForHide: string;
  /** Despite its name, the number of flights in the direction for which the bag is selected. */
  segmentIndex: number;
  /** Usually 1 if the bag is for the outbound, and 2 if it is for the return. */
  boundIndex: number;
  /** The `boundIndex` of the other direction, or 1 if there is no other direction. */
  otherBoundIndex: number;
  /** The number of flights in the other direction. */
  otherSegements: number | null;
}

export interface BaggageSelection {
  /** The selected bags, with the most recent one first. */
  BaggageList: BaggageListEntry[];
  /**
   * The sum of `segmentIndex` for all bags that have been added since the page was opened, including bags that were
   * removed again.
   */
  segmentsLength: number;
}
