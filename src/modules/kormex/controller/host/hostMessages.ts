import type { ActivationData } from '#kormex/records/ActivationData';
import type { BookingResponse, ConfirmedTrip } from '#kormex/records/booking/ConfirmationData';
import type { HostConfig, HostTexts } from '#kormex/records/HostSettings';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';

/** The booking site's response to a booking, with the trips that were booked. */
interface BookedTrips extends Omit<BookingResponse, 'pnr' | 'pnrList'> {
  /** The first booked trip. */
  pnr: ConfirmedTrip;
  pnrList: ConfirmedTrip[];
}

/** A message from the application to the program that embeds it. */
export type HostMessage =
  | { _actionName: 'ready' }
  | { _actionName: 'saveActivationData'; activationData: ActivationData }
  | { _actionName: 'clearActivationData' }
  | { _actionName: 'config'; config: HostConfig; i10n: HostTexts }
  | { _actionName: 'confirmTrip'; trip: BookedTrips };

export const hostMessages = defineMembers<Controller>()({
  /** Sends a message to the embedding program. Does nothing if the origin of that program isn't known. */
  postData(message: HostMessage): void {
    if (kormex.hostOrigin) parent.postMessage(JSON.stringify(message), kormex.hostOrigin);
  },
});
