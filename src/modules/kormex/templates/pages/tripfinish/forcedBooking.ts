import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import type { ServerMessage } from '#kormex/records/ServerMessage';

const codes = ['66110', '66102'];

/** What the site says when it books a trip without approval, although approvers are offered. */
export const listForcedBookings = ({ infos }: TripFinishModel): ServerMessage[] =>
  (infos ?? []).filter(({ code }) => codes.includes(String(code)));
