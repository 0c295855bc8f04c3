import type { LocationBean } from '../LocationBean';
import type { SearchPlace } from './SearchPlace';

/** Round trip or one way. */
export type TripType = 'R' | 'O';

/** What the site searches; "MIXED" is air and rail. */
export type TransportType = 'AIR' | 'RAIL' | 'MIXED';

/** A tab of the search form. */
export type SearchType = TransportType | 'HOTEL';

/**
 * The form for flights and trains sends a copy without `cityCode` and `locationName`, on which the loader's text falls
 * back; that for packages sends the whole place.
 */
export type RequestedPlace = Pick<
  SearchPlace,
  'cityName' | 'exactMatch' | 'iata' | 'locationCode' | 'type' | 'userInput' | 'cityCode' | 'locationName'
>;

/** One of the site's candidates, or the airport that the traveller gave for a town without one. */
export type MatchedPlace = Pick<LocationBean, 'cityCode' | 'cityName' | 'locationCode'> & Partial<LocationBean>;

/** What the controller and the choosing pages add once the site has answered; a search sends null for no airport. */
interface MatchedPlaces {
  airDepartureAirport?: MatchedPlace | null;
  airArrivalAirport?: MatchedPlace | null;
  railDepartureStation?: MatchedPlace;
  railArrivalStation?: MatchedPlace;
}

/** An air, rail or mixed search. */
export interface SearchInput extends MatchedPlaces {
  tripType: TripType;
  searchType: TransportType;
  departure: RequestedPlace;
  arrival: RequestedPlace;
  /** The day and hour that were chosen, as "yyyy/MM/dd HH:mm:ss"; 00:01 stands for any time. */
  departureDate: string;
  /** The same of the return; null for one way. */
  arrivalDate: string | null;
  /** Hours around the one asked for, in digits; may be empty. */
  timeWindow: string;
  /** Left out when the site has no trip reasons. */
  tripReason?: string;
  /** Left out for packages. */
  isDirectTrips?: boolean;
  /** Left out for all classes, as is the next one. */
  airCabin?: string;
  railCabin?: string;
  /** The form gives one only while a trip is rebooked. */
  pageTicket?: string | null;
}
