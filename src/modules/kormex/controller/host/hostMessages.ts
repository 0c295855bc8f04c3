import type { ActivationData } from '#kormex/records/ActivationData';
import type { BookingAnswer, ConfirmedTrip } from '#kormex/records/booking/ConfirmationData';
import type { HostConfig, HostTexts } from '#kormex/records/HostSettings';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';

/** The site's answer, with the bookings that exist. */
interface BookedTrips extends Omit<BookingAnswer, 'pnr' | 'pnrList'> {
  /** The first booking. */
  pnr: ConfirmedTrip;
  pnrList: ConfirmedTrip[];
}

/** What the application tells the program that embeds it. */
export type HostMessage =
  | { _actionName: 'ready' }
  | { _actionName: 'saveActivationData'; activationData: ActivationData }
  | { _actionName: 'clearActivationData' }
  | { _actionName: 'config'; config: HostConfig; i10n: HostTexts }
  | { _actionName: 'confirmTrip'; trip: BookedTrips };

export const hostMessages = members<Controller>()({
  /** A page that is not known as a host hears nothing. */
  postData(message: HostMessage): void {
    if (kormex.hostOrigin) parent.postMessage(JSON.stringify(message), kormex.hostOrigin);
  },
});
