import type { ServerDate } from '#kormex/records/ServerDate';

/** Formats the time of day, such as "07:10", in the local time of the place. */
export const formatTime = ({ formatTimeAsHHMM }: ServerDate): string =>
  `${formatTimeAsHHMM.slice(0, 2)}:${formatTimeAsHHMM.slice(2)}`;
