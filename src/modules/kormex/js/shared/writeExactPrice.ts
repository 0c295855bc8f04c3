import type { Amount } from '#kormex/records/Amount';

/** "120.50 EUR". */
export const writeExactPrice = (amount: Amount, code: string): string => `${Number(amount).toFixed(2)} ${code}`;
