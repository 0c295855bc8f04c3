import type { BoundNumber } from './Journey';

/** A range of prices in whole amounts, both ends included. */
export interface PriceRange {
  min: number;
  max: number;
}

export interface BoundFilter {
  /** The codes of the carriers that the traveller has deselected. */
  company: string[];
  /** The numbers of stops that the filter allows. After the traveller has used the filter page, they are strings. */
  stops: (number | string)[] | null | undefined;
}

export interface FareFilter extends BoundFilter {
  /** The fare types that the filter allows, as they are labelled on the filter page. */
  fares: string[] | null | undefined;
  /** An empty list allows every price. */
  price: PriceRange | [];
}

/** The filter for one list of offers. */
export interface ListFilter extends FareFilter {
  /** The codes of the carriers that the traveller has selected. Also empty if there is no filter. */
  selectedCompany: string[];
}

/** The filters for the lists of outbound offers, of return offers, and of offers for a whole trip ("classic"). */
export type CommonSearchFilter = Record<'outbound' | 'inbound' | 'classic', ListFilter>;

export interface ClassicFilter extends FareFilter {
  selCompanyList: string[];
}

/** Tells the filter page from which list of offers it was opened. */
export interface FilterParameters {
  /** A suffix for the name under which the use of the filter is logged. Currently always an empty string. */
  on: string;
  /**
   * The direction of the offers in the list: 0 for the outbound, 1 for the return. Also 0 if each offer is a whole
   * trip.
   */
  bound: BoundNumber;
}
