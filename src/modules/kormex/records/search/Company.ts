/** An airline or a rail provider. */
export interface Company {
  code: string;
  name?: string | null;
}

/** The carrier that runs a flight sold by another one. */
export interface OperatedCompany {
  code?: string | null;
  name: string;
}

/** How the traveller's company ranks a carrier. */
export interface PreferredVendor {
  /** The number of stars; 0 is "not preferred". */
  levelOfPref: number;
}
