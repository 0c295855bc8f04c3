import type { ServerDate } from '#kormex/records/ServerDate';

/** The time of day by the clocks of the place: "07:10". */
export const writeTime = ({ formatTimeAsHHMM }: ServerDate): string =>
  `${formatTimeAsHHMM.slice(0, 2)}:${formatTimeAsHHMM.slice(2)}`;
