import type { SearchFormData } from '../search/SearchFormData';

/** State of a change to a booked trip. It is usually cleared when the trip plan is discarded. */
export interface ChangeData {
  /** True while a booked trip is open for changes. The next trip plan then changes that trip. */
  summaryToPnr: boolean;
}

/** State of a search whose result is added to the trip plan or to a booked trip. */
export interface AdditionData {
  isRebooking: boolean;
  /** The contents of the search form before this search. They are restored afterwards. */
  previousSearchForm: { [Name in keyof SearchFormData]?: SearchFormData[Name] | null };
}
