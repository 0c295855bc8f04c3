import type { SearchFormData } from '../search/SearchFormData';

/** The change of a booked trip; it ends with its trip plan. */
export interface ChangeData {
  /** A booked trip is open, and the plan, once there is one, changes it. */
  summaryToPnr: boolean;
}

/** A search whose result joins the trip plan, or a booked trip. */
export interface AdditionData {
  isRebooking: boolean;
  /** What stood in the search form before; it comes back afterwards. */
  formBefore: { [Name in keyof SearchFormData]?: SearchFormData[Name] | null };
}
