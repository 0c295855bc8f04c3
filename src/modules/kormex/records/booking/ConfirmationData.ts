import type { AirItinerary } from '../AirItinerary';
import type { CodeAndName } from '../CodeAndName';
import type { ServerMessage } from '../ServerMessage';
import type { Train } from '../Train';
import type { TripRecord } from '../TripRecord';

export interface ConfirmedTrip extends TripRecord {
  /** Set by the confirmation page: flights and trains by their departure. */
  itineryList?: (AirItinerary | Train)[];
}

/** What has just been booked, by a checkout or as a package. */
export interface ConfirmationData {
  amount: string | number;
  currency: CodeAndName;
  /** "A" waits for its approval, "Q" is confirmed. */
  tripStatus: CodeAndName;
  firstName: string;
  lastName: string;
  /** One for each booking that was made. */
  pnrList?: ConfirmedTrip[] | null;

  // A package has none of these
  pageTicket?: string | null;
  pnr?: ConfirmedTrip;
  /** The label of the reason. */
  tripReason?: string | null;
  cancellationAllowed?: 'true' | 'false';
  /** The reservation number of the trains. */
  trainPnr?: string | null;
}

export interface CheckoutAnswer extends ConfirmationData {
  /** "173.3". */
  amount: string;
  pnr: ConfirmedTrip;
  /** With a record locator the trip is booked, whatever errors come with it. */
  rec_loc?: string | null;
  rec_locList?: string[] | null;
  /** The end of the time for the approval: "Tue Dec 11 07:00:00 GMT 2012". */
  expireDate?: string | null;
  /** A list of `FareFamilySegments` as JSON text. */
  fareFamilySegments?: string | null;
  infos?: ServerMessage[] | null;
}
