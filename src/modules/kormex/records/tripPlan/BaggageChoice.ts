/** One bag for one bound. */
export interface BaggageListEntry {
  /** The allowance and its unit ("KG"); a bag that is priced as a service has neither. */
  bagValue?: number;
  bagUnit?: string;
  bagEligibilityKey: string;
  /** "EUR 30". */
  price?: string;
  bagName: string;
  /** The bound's route: "NCE-CDG-JFK". */
  location: string;
  /** The bag has an allowance. */
  isFirstCase: boolean;
  /** Always the opposite of `isFirstCase`. */
  isSubmitTripplan: boolean;
  /** Withdraws this bag. */
  deleteSegment?: boolean;
  /** Index of the bound, then that of the service on it: "01". */
  indexForHide: string;
  /** The number of the bound's flights. */
  segmentIndex: number;
  /** From 1; always 2 when the first bound is a web fare. */
  boundIndex: number;
  /** From 1; 1 when there is no other bound. */
  otherBoundIndex: number;
  /** The number of the other bound's flights. */
  otherSegements: number | null;
}

/** The bags that the traveller has chosen. */
export interface BaggageChoice {
  /** The newest first. */
  BaggageList: BaggageListEntry[];
  /** The flights of all bags ever added on the page, withdrawn ones too. */
  segmentsLength: number;
}
