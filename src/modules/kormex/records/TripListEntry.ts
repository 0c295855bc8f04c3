import type { FlightChange } from './FlightStatus';
import type { LocationBean } from './LocationBean';

type ListedPlace = Pick<LocationBean, 'cityCode' | 'cityName'>;

/** A trip in one of the trip lists. */
export interface TripListEntry {
  recordLocator: string;
  tripStatus?: { code: string; name: string } | null;
  /** "None" when the trip has no name. */
  tripName?: string;
  itinerary: {
    origin: ListedPlace;
    destination: ListedPlace | null;
    /** Local time of the departure with a GMT label, as in `ServerDate`. */
    departureDate: string;
    departureDateTime: number;
    /** "08:30". */
    departureHour: string;
  };
  containingAirSegment: boolean;
  containingRailSegment: boolean;
  containingWebfareSegment: boolean;
  containingHotelSegment?: boolean;
  containingCarSegment?: boolean;
  containsExternalSegment?: boolean;
  /** When the approver must have decided; only in the approver's list, as are the traveller's names. */
  expiryDate?: string;
  firstName?: string;
  lastName?: string;
  /** Set on the device, for the flights whose status has changed. */
  displayFlightStatInfo?: boolean;
  changes?: FlightChange[][] | null;
}
