import type { FlightChange } from './FlightStatus';
import type { LocationBean } from './LocationBean';

type ListedPlace = Pick<LocationBean, 'cityCode' | 'cityName'>;

/** A trip in one of the trip lists. */
export interface TripListEntry {
  recordLocator: string;
  tripStatus?: { code: string; name: string } | null;
  /** "None" if the trip has no name. */
  tripName?: string;
  itinerary: {
    origin: ListedPlace;
    destination: ListedPlace | null;
    /** The local time of departure, even though it is labelled as GMT: "2014/08/31 07:10:00 GMT+0000". */
    departureDate: string;
    departureDateTime: number;
    /** The local time of departure, such as "08:30". */
    departureHour: string;
  };
  containingAirSegment: boolean;
  containingRailSegment: boolean;
  containingWebfareSegment: boolean;
  containingHotelSegment?: boolean;
  containingCarSegment?: boolean;
  containsExternalSegment?: boolean;
  /**
   * The deadline for the approver's decision. Like `firstName` and `lastName`, it is sent only in the trip list of an
   * approver.
   */
  expiryDate?: string;
  firstName?: string;
  lastName?: string;
  /**
   * Whether the status of any flight in the trip has changed. The application sets this field and `changes`, which has
   * a list of changes for each of those flights.
   */
  displayFlightStatInfo?: boolean;
  changes?: FlightChange[][] | null;
}
