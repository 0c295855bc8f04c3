import type { Day, TripTime } from '#kormex/js/dates/days';
import type { LocationDecodingList } from '#kormex/records/search/InitSearchModel';
import type { SearchType, TripType } from '#kormex/records/search/SearchInput';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';

/**
 * The contents of the search form, kept until a trip is booked or the traveller logs out. A search for something to add
 * to the trip plan has separate contents.
 */
export interface SearchFormData {
  tripType: TripType;
  searchType: SearchType;
  /** The days of departure and return that the form shows and the search uses. */
  departureDate: Day;
  arrivalDate: Day;
  /** The days of departure and return that the traveller has selected. Days proposed by the form aren't stored here. */
  selectedDepartureDate: Day;
  selectedArrivalDate: Day;
  /** The dates that the form proposes for the mail client's calendar event. */
  eventDates: Record<'departure' | 'back', TripTime>;
  departureLocation: SearchPlace;
  arrivalLocation: SearchPlace;
  /**
   * The places that match the typed names. They are kept for the page on which the traveller selects the right ones.
   */
  locationDecodingList: LocationDecodingList;
  /**
   * The selected hour of departure, such as "8" or "08"; "24" stands for any time. `returnTime` has the same format.
   */
  DepartureTime: string;
  returnTime: string;
  /**
   * The application itself doesn't set this field. If an external caller has set it, the hotel search uses it when a
   * date is missing.
   */
  defDepartureDate: Day;
  /** Unused: the form calculates its proposed dates each time instead of storing them. */
  defArrivalDate: Day;
  /**
   * Whether a one-way trip was changed to a round trip. The return is then usually proposed for the day after the
   * departure.
   */
  isReturnAdded: boolean;
  defdepartureTime: string;
  /** The last return hour selected. Unlike `returnTime`, it is kept when the trip type changes. */
  defreturnTime: string;
  selectTripReason: string;
  /** The selected time window of the search in hours, as a string. */
  timeWindow: string;
  /** The code of the selected cabin class; an empty string for all classes. */
  AIRCabinClass: string;
  RAILCabinClass: string;
  isDirectTrips: boolean;
  /**
   * The application itself doesn't use this field. External users of the controller can access it with
   * `getDateChangeToNext` and `setDateChangeToNext`.
   */
  bool: boolean;
  /** Whether the traveller has changed a time while searching for something to add to the trip plan. */
  rebookingMoreoptions: boolean;
}
