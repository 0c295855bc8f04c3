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

/** Says whether a part can be cancelled on its own. */
interface Permission {
  isCancellationAllowed: 'true' | 'false';
}

export interface BookedBaggage {
  serviceName: string;
  /** The flights of this way, counted from 1 through the whole trip. */
  segmentsIndex?: { index: number }[] | null;
  /** Amount and currency of all bags together. */
  totalBaggagePrice?: Amount | null;
  totalBaggageCode: string;
}

/**
 * A trip with all that is booked for it. Elements that it does not have are null; the site sends more than is read,
 * and older sites leave the optional fields out.
 */
export interface TripRecord extends Partial<Approval> {
  /** Record locator. */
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
  numberOfAir: number;
  numberOfRail: number;
  numberOfHotel: number;
  numberOfCar: number;
  /** First departure and last arrival. */
  preview: Pick<TripElement, 'departureDate' | 'arrivalDate' | 'departureLocation' | 'arrivalLocation'>;
  orderedTravellers: number[];
  /** The travellers by their numbers, which are texts. */
  travellers: Record<string, { travellerId: number; fullName: string; lastName: string }>;
  listDiscountCards: DiscountCard[] | null;
  cancelAllowed: 'true' | 'false';
  ticketedPnr?: boolean;
  /** No confirmation number is shown. */
  ticketLess?: boolean;
  airItineraryPermissions?: (Permission | null)[] | null;
  railItineraryPermissions?: (Permission | null)[] | null;
  /** What may be done with each hotel, in their order. */
  hotelListPermissions?: (Permission | null)[] | null;
  webfarePermission?: Permission | null;
  addAirDisabled?: boolean;
  addRailDisabled?: boolean;
  addHotelDisabled?: boolean;
  trainReservationNumber: string | null;
  /** One for each hotel, or one for all. */
  hotelContentBeans: ({ hotelContent: HotelContent | null } | null)[] | null;
}
