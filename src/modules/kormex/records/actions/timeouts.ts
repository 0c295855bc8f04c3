import type { ActionName } from './ServerActions';

const timeouts: ReadonlyMap<string, number> = new Map<ActionName, number>([
  ['search', 180_000],
  ['retrieve', 240_000],
  ['tripFinish', 180_000],
  ['noHotelJustification', 180_000],
  ['checkoutWebfare', 180_000],
  ['checkoutOBFeesfare', 180_000],
  ['checkout', 180_000],
]);
const defaultTimeout = 120_000;

/** Returns how long the booking site may take to respond to a server action, in milliseconds. */
export const getActionTimeout = (action: string): number => timeouts.get(action) ?? defaultTimeout;
