import type { Day, TripTime } from '#kormex/js/shared/days';
import type { LocationDecodingList } from '#kormex/records/search/InitSearchModel';
import type { SearchType, TripType } from '#kormex/records/search/SearchInput';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';

/** What stands in the search form, until a trip is booked. What is added to a trip plan has a form of its own. */
export interface SearchFormData {
  tripType: TripType;
  searchType: SearchType;
  /** The days that are shown, and searched for. */
  departureDate: Day;
  arrivalDate: Day;
  /** What the traveller has chosen of them. */
  chosenDepartureDate: Day;
  chosenArrivalDate: Day;
  /** What the event of a mail client proposes. */
  eventDates: Record<'departure' | 'back', TripTime>;
  departureLocation: SearchPlace;
  arrivalLocation: SearchPlace;
  /** The places that the typed ones may mean, for the way back to that question. */
  locationDecodingList: LocationDecodingList;
  /** An hour that was chosen, "8" or "08", as are the other times; "24" is any time. */
  DepartureTime: string;
  returnTime: string;
  /** What is proposed is found anew each time, and kept nowhere. */
  defDepartureDate: Day;
  defArrivalDate: Day;
  /** One way has become a round trip, whose return is proposed for the next day. */
  isReturnAdded: boolean;
  defdepartureTime: string;
  /** The hour that was chosen last, which outlasts one way. */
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
