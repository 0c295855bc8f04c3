import { dayLength } from '../js/shared/days';
import { findInstant } from './findInstant';
import type { ServerDate } from './ServerDate';

/** Whether something with that end is over. Of a stay only the last day is known. */
export const isOver = (end: ServerDate): boolean => findInstant(end) + (end.GMTDate ? 0 : dayLength) < Date.now();
