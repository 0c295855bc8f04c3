import { dayLength } from '../js/shared/days';
import { findInstant } from './findInstant';
import type { ServerDate } from './ServerDate';

/** Whether something with that planned end, and so many minutes late, is over. Of a stay only the last day is known. */
export const isOver = (end: ServerDate, delay = 0): boolean =>
  findInstant(end) + (end.GMTDate ? 0 : dayLength) + delay * 60_000 < Date.now();
