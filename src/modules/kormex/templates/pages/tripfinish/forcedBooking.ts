import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import { bookedWithoutApproval } from '#kormex/records/messageCodes';
import type { ServerMessage } from '#kormex/records/ServerMessage';

/** Returns the messages that announce a booking without approval. */
export const listForcedBookingMessages = ({ infos }: TripFinishModel): ServerMessage[] =>
  (infos ?? []).filter(({ code }) => bookedWithoutApproval.includes(String(code)));
