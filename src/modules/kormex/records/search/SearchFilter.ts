import type { BoundNumber } from './Journey';

/** A range of prices in whole amounts, both ends included. */
export interface PriceRange {
  min: number;
  max: number;
}

export interface BoundFilter {
  /** Codes of the carriers that are left out. */
  company: string[];
  /** The numbers of stops that are kept; texts once the filter page has written them. */
  stops: (number | string)[] | null | undefined;
}

export interface FareFilter extends BoundFilter {
  /** The fare types that are kept, as the texts of `fareList`. */
  fares: string[] | null | undefined;
  /** The empty list keeps every price. */
  price: PriceRange | [];
}

/** What the traveller keeps of one list. */
export interface ListFilter extends FareFilter {
  /** Codes of the carriers that are kept. */
  selectedCompany: string[];
}

/** The filters that the lists and the filter page work with. */
export type CommonSearchFilter = Record<'outbound' | 'inbound' | 'classic', ListFilter>;

export interface ClassicFilter extends FareFilter {
  selCompanyList: string[];
}

/** Tells the filter page from which list it is opened. */
export interface FilterParameters {
  /** Ends the name of the usage record; the lists leave it empty. */
  on: string;
  /** 0 for the combined list too. */
  bound: BoundNumber;
}
