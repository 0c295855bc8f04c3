import { findInstant } from './findInstant';
import type { ServerDate } from './ServerDate';

const day = 86_400_000;

/** Whether something with that end is over. Of a stay only the last day is known. */
export const isOver = (end: ServerDate): boolean => findInstant(end) + (end.GMTDate ? 0 : day) < Date.now();
