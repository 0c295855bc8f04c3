import type { LocationBean } from '../LocationBean';
import type { SearchPlace } from './SearchPlace';

/** A round trip (R) or a one-way trip (O). */
export type TripType = 'R' | 'O';

/** What the booking site searches for. "MIXED" means flights and trains. */
export type TransportType = 'AIR' | 'RAIL' | 'MIXED';

/** A tab of the search form. */
export type SearchType = TransportType | 'HOTEL';

/**
 * A place as it is sent in a search request. The search form for flights and trains omits `cityCode` and
 * `locationName`.
 */
export type RequestedPlace = Pick<
  SearchPlace,
  'cityName' | 'exactMatch' | 'iata' | 'locationCode' | 'type' | 'userInput' | 'cityCode' | 'locationName'
>;

/**
 * A place that the booking site has found for the text that the traveller entered. Can also be the airport that the
 * traveller has selected for a town without one.
 */
export type MatchedPlace = Pick<LocationBean, 'cityCode' | 'cityName' | 'locationCode'> & Partial<LocationBean>;

/**
 * The airports and stations for the entered places. The application adds them when they are known. If an airport isn't
 * known, it is null in the request for offers.
 */
interface MatchedPlaces {
  airDepartureAirport?: MatchedPlace | null;
  airArrivalAirport?: MatchedPlace | null;
  railDepartureStation?: MatchedPlace;
  railArrivalStation?: MatchedPlace;
}

/** The criteria of an air, rail or mixed search. */
export interface SearchInput extends MatchedPlaces {
  tripType: TripType;
  searchType: TransportType;
  departure: RequestedPlace;
  arrival: RequestedPlace;
  /** The requested day and time of the departure as "yyyy/MM/dd HH:mm:ss". The time 00:01 stands for any time. */
  departureDate: string;
  /** The day and time of the return, in the same format as `departureDate`. Null for a one-way trip. */
  arrivalDate: string | null;
  /**
   * The number of hours by which the departure may differ from the requested time. A string of digits, which can be
   * empty.
   */
  timeWindow: string;
  /** Missing if the site has no trip reasons. */
  tripReason?: string;
  /** Missing in a search for packages. */
  isDirectTrips?: boolean;
  /** `airCabin` and `railCabin` are missing if all cabin classes are allowed. */
  airCabin?: string;
  railCabin?: string;
  /**
   * The token of the current booking. The search form for flights and trains sets it only if the traveller is adding
   * something to an existing trip plan.
   */
  pageTicket?: string | null;
}
