import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import { bookedWithoutApproval } from '#kormex/records/messageCodes';
import type { ServerMessage } from '#kormex/records/ServerMessage';

/** What the site says when it books a trip without approval, although approvers are offered. */
export const listForcedBookings = ({ infos }: TripFinishModel): ServerMessage[] =>
  (infos ?? []).filter(({ code }) => bookedWithoutApproval.includes(String(code)));
