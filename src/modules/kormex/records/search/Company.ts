/** An airline or a rail provider. */
export interface Company {
  code: string;
  name?: string | null;
}

/** The carrier that operates a flight sold by another carrier. */
export interface OperatedCompany {
  code?: string | null;
  name: string;
}

/** How strongly the traveller's company prefers a carrier. */
export interface PreferredVendor {
  /** The number of stars to show; 0 means "not preferred". */
  levelOfPref: number;
}
