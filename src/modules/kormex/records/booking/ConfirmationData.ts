import type { AirItinerary } from '../AirItinerary';
import type { CodeAndName } from '../CodeAndName';
import type { ServerMessage } from '../ServerMessage';
import type { Train } from '../Train';
import type { TripRecord } from '../TripRecord';

/** A part of a trip as an answer tells it. Its locator may stand elsewhere in the answer; one that failed has none. */
export interface AnsweredTrip extends Omit<TripRecord, 'recLoc' | 'status'> {
  recLoc: string | null;
  status: string | null;
}

/** The site's answer when a trip or a package was booked: read it with `readBookings`. */
export interface BookingAnswer {
  amount: string | number;
  currency?: CodeAndName | null;
  /** "A" waits for its approval, "Q" is confirmed. */
  tripStatus?: CodeAndName | null;
  firstName: string;
  lastName: string;
  /** The trips, one for each booking that was asked for, where there are several. */
  pnrList?: (AnsweredTrip | null)[] | null;

  // A package has none of these
  pageTicket?: string | null;
  /** The first one. */
  pnr?: AnsweredTrip | null;
  /** The label of the reason. */
  tripReason?: string | null;
  cancellationAllowed?: 'true' | 'false';
  /** The reservation number of the trains. */
  trainPnr?: string | null;
}

export interface CheckoutAnswer extends BookingAnswer {
  /** "173.3". */
  amount: string;
  pnr: AnsweredTrip | null;
  /** Record locator of the first booking. */
  rec_loc?: string | null;
  rec_locList?: (string | null)[] | null;
  /** The end of the time for the approval: "Tue Dec 11 07:00:00 GMT 2012". */
  expireDate?: string | null;
  /** A list of `FareFamilySegments` as JSON text. */
  fareFamilySegments?: string | null;
  infos?: ServerMessage[] | null;
}

/** A booking that exists. Nothing but its name is known when the answer has no record of it. */
export interface ConfirmedTrip extends Partial<TripRecord> {
  /** Empty while the booking waits for its locator; its status stands for it until then. */
  recLoc: string;
  status: string;
  /** Set by the confirmation page: flights and trains by their departure. */
  itineryList?: (AirItinerary | Train)[];
}

/** Something that a traveller books: a way, a hotel or a car. */
export interface TripPart {
  kind: 'AIR' | 'RAIL' | 'HOTEL' | 'CAR';
  /** "London > Copenhagen", or the name of the hotel or the rental company. */
  name: string;
}

/** What became of a booking. */
export interface BookingOutcome {
  booked: ConfirmedTrip[];
  notBooked: TripPart[];
  /** The answer has a record without a locator. Unless an error explains that, it may be a booking. */
  isDoubtful: boolean;
  /** The answer leaves open whether all of it is booked: it names no status, or not the part that waits. */
  isOpen: boolean;
}

/** What has just been booked, and the answer that told it. */
export type ConfirmationData = BookingAnswer & BookingOutcome;
