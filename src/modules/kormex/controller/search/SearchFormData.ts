import type { Day } from '#kormex/js/shared/days';
import type { LocationDecodingList } from '#kormex/records/search/InitSearchModel';
import type { SearchType, TripType } from '#kormex/records/search/SearchInput';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';

/** What stands in the search form, until a trip is booked. What is added to a trip plan has a form of its own. */
export interface SearchFormData {
  tripType: TripType;
  searchType: SearchType;
  departureDate: Day;
  arrivalDate: Day;
  departureLocation: SearchPlace;
  arrivalLocation: SearchPlace;
  /** The places that the typed ones may mean, for the way back to that question. */
  locationDecodingList: LocationDecodingList;
  /** An hour that was chosen, "8" or "08", as are the other times; "24" is any time. */
  DepartureTime: string;
  returnTime: string;
  /** A day that was only proposed is its own default. */
  defDepartureDate: Day;
  defArrivalDate: Day;
  /** One way has become a round trip, whose return is proposed for the next day. */
  isReturnAdded: boolean;
  defdepartureTime: string;
  defreturnTime: string;
  selectTripReason: string;
  /** Hours, in digits. */
  timeWindow: string;
  /** The code of a cabin; empty for all of them. */
  AIRCabinClass: string;
  RAILCabinClass: string;
  isDirectTrips: boolean;
  /** The date pickers move on to the next day. */
  bool: boolean;
  /** The traveller has changed an hour of what is added. */
  rebookingMoreoptions: boolean;
}
