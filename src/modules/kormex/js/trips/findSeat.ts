import type { RailLeg } from '#kormex/records/Train';

/** Finds the coach and seat number for one train of a journey. */
export const findSeat = ({ id, coachSeatList }: RailLeg) => coachSeatList?.find(({ legId }) => legId === id);
