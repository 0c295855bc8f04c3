import type { AirItinerary } from './AirItinerary';
import type { Amount } from './Amount';
import type { Approval } from './Approval';
import type { CarRental } from './CarRental';
import type { DiscountCard } from './DiscountCard';
import type { ExternalService } from './ExternalService';
import type { HotelContent } from './HotelContent';
import type { HotelStay } from './HotelStay';
import type { Price } from './Price';
import type { Train } from './Train';
import type { TripElement } from './TripElement';

/** Whether a part of a trip can be cancelled on its own. */
interface Permission {
  isCancellationAllowed: 'true' | 'false';
}

export interface BookedBaggage {
  serviceName: string;
  /** The flights that the bag is booked for, by their position in the whole trip, starting at 1. */
  segmentsIndex?: { index: number }[] | null;
  /** The total price of all bags. `totalBaggageCode` is its currency. */
  totalBaggagePrice?: Amount | null;
  totalBaggageCode: string;
}

/**
 * A trip with everything that is booked for it. If the trip has no hotels, for example, `hotels` is null. Older booking
 * sites omit the optional fields.
 */
export interface TripRecord extends Partial<Approval> {
  /** The record locator. */
  recLoc: string;
  status: string;
  tripReason: { code: string; name: string; detail: string | null; tripName?: string | null } | null;
  tripOutOfPolicy: boolean;
  totalPrice: Price;
  listFlightPrices?: Price[] | null;
  trainTotalPrice?: Price | null;
  listBaggageservice?: BookedBaggage[] | null;
  airItineraries: AirItinerary[] | null;
  trains: Train[] | null;
  hotels: HotelStay[] | null;
  cars: CarRental[] | null;
  externalProviders?: ExternalService[] | null;
  /** Notes from the booking system, such as a rail reference. No page shows them. */
  misc?: TripElement[] | null;
  numberOfAir: number;
  numberOfRail: number;
  numberOfHotel: number;
  numberOfCar: number;
  /** The first departure and the last arrival of the trip. */
  preview: Pick<TripElement, 'departureDate' | 'arrivalDate' | 'departureLocation' | 'arrivalLocation'>;
  orderedTravellers: number[];
  /** The travellers by their `travellerId`. */
  travellers: Record<string, { travellerId: number; fullName: string; lastName: string }>;
  listDiscountCards: DiscountCard[] | null;
  cancelAllowed: 'true' | 'false';
  ticketedPnr?: boolean;
  /** Whether pages show "--" as the confirmation number instead of the record locator. */
  ticketLess?: boolean;
  airItineraryPermissions?: (Permission | null)[] | null;
  railItineraryPermissions?: (Permission | null)[] | null;
  /** One permission for each hotel, in the same order as `hotels`. */
  hotelListPermissions?: (Permission | null)[] | null;
  webfarePermission?: Permission | null;
  addAirDisabled?: boolean;
  addRailDisabled?: boolean;
  addHotelDisabled?: boolean;
  trainReservationNumber: string | null;
  /** The descriptions of the hotels. A single description applies to all of them. */
  hotelContentBeans: ({ hotelContent: HotelContent | null } | null)[] | null;
}
