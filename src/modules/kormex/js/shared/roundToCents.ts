import type { Amount } from '#kormex/records/Amount';

export const roundToCents = (amount: Amount): number => Math.round(Number(amount) * 100) / 100;
