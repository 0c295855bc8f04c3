import type { AirItinerary } from '../AirItinerary';
import type { CodeAndName } from '../CodeAndName';
import type { ServerMessage } from '../ServerMessage';
import type { Train } from '../Train';
import type { TripRecord } from '../TripRecord';

/**
 * A booking as it appears in a response. `recLoc` can be null even if the booking has succeeded: its record locator may
 * be in another field of the response, such as `rec_locList`.
 */
export interface ReturnedBooking extends Omit<TripRecord, 'recLoc' | 'status'> {
  recLoc: string | null;
  status: string | null;
}

/** The response to a booking request for a trip or a package. Use `parseBookingOutcome` to interpret it. */
export interface BookingResponse {
  amount: string | number;
  currency?: CodeAndName | null;
  /** The code is "A" for a trip that waits for approval, and "Q" for a confirmed one. */
  tripStatus?: CodeAndName | null;
  firstName: string;
  lastName: string;
  /** If the trip needs several bookings, this list has an entry for each of them. */
  pnrList?: (ReturnedBooking | null)[] | null;

  // A package has none of the following fields.
  pageTicket?: string | null;
  /** The first booking. */
  pnr?: ReturnedBooking | null;
  /** The label of the trip reason. */
  tripReason?: string | null;
  cancellationAllowed?: 'true' | 'false';
  /** The reservation number of the trains. */
  trainPnr?: string | null;
}

export interface CheckoutResponse extends BookingResponse {
  /** A decimal number, such as "173.3". */
  amount: string;
  pnr: ReturnedBooking | null;
  /** The record locator of the first booking. */
  rec_loc?: string | null;
  rec_locList?: (string | null)[] | null;
  /** The deadline for the approval, such as "Tue Dec 11 07:00:00 GMT 2012". */
  expireDate?: string | null;
  /** A list of `FareFamilySegments` as a JSON string. */
  fareFamilySegments?: string | null;
  infos?: ServerMessage[] | null;
}

/** A booking that was made. If the response contains only its record locator, most of the fields are missing. */
export interface ConfirmedTrip extends Partial<TripRecord> {
  /** An empty string while the booking is waiting for approval and has no record locator yet. */
  recLoc: string;
  status: string;
  /** The flights and trains in the order of their departure, set by the confirmation page. */
  itineryList?: (AirItinerary | Train)[];
}

/** A part of a trip that can be booked: a journey by air or rail, a hotel, or a car. */
export interface TripPart {
  kind: 'AIR' | 'RAIL' | 'HOTEL' | 'CAR';
  /** The route, such as "London > Copenhagen", or the name of the hotel or rental company. */
  name: string;
}

/** The result of a booking request. */
export interface BookingOutcome {
  booked: ConfirmedTrip[];
  notBooked: TripPart[];
  /**
   * True if the response contains a booking that has no record locator and isn't known to be waiting for approval. That
   * booking may have failed.
   */
  isUncertain: boolean;
  /** True if the response doesn't show whether the whole trip is booked, for example because it has no trip status. */
  isOpen: boolean;
}

/** The response to the latest booking request, with the result read from it. */
export type ConfirmationData = BookingResponse & BookingOutcome;
