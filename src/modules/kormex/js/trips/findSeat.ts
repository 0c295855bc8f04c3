import type { RailLeg } from '#kormex/records/Train';

/** Coach and seat on one train of a journey. */
export const findSeat = ({ id, coachSeatList }: RailLeg) => coachSeatList?.find(({ legId }) => legId === id);
