import type { Wording } from '../language';

/** The columns of the single view, in order. */
export const fareGroups = [
  { name: 'Lowest Price', shortName: 'Lowest', description: 'The lowest fare, without changes or refund' },
  { name: 'Economy Classic', shortName: 'Classic', description: 'With a bag, and changes for a fee' },
  { name: 'Economy Flex', shortName: 'Flex', description: 'Changes are free' },
  { name: 'Premium Economy', shortName: 'Premium', description: 'More room on long flights' },
  { name: 'Business Class', shortName: 'Business', description: 'Business class, or first class on a train' },
] as const;

/** In place of what it doesn't know the site sends names of texts that the application has. */
export const changes = {
  no: ['No changes', 'Non modifiable'],
  fee: ['Changes for a fee', 'Modifiable avec frais'],
  free: ['Free changes', 'Modifiable sans frais'],
  unknown: ['???tx_no_change_information???', '???tx_no_change_information???'],
} satisfies Record<string, Wording>;

export const refunds = {
  no: ['Not refundable', 'Non remboursable'],
  fee: ['Refundable for a fee', 'Remboursable avec frais'],
  free: ['Fully refundable', 'Remboursable'],
  unknown: ['???tx_no_refund_information???', '???tx_no_refund_information???'],
} satisfies Record<string, Wording>;

export interface FareFamily {
  /** Its column, as an index into the fare groups. */
  group: number;
  code: string;
  name: string;
  /** As the login names them. */
  cabin: string;
  /** The lowest fare costs 1. */
  factor: number;
  /** Number of bags; null is not known. */
  bags: string | null;
  change: keyof typeof changes;
  refund: keyof typeof refunds;
  /** Only on long flights. */
  isLong?: true;
}

const economy = { cabin: 'M' };

/** What can be bought for a flight of an airline, on an airline's own web site, and for a train. */
export const fareFamilies: Record<'AIR' | 'WEB_FARE' | 'RAIL', FareFamily[]> = {
  AIR: [
    { ...economy, group: 0, code: 'LIGHT', name: 'Light', factor: 1, bags: '0', change: 'no', refund: 'no' },
    { ...economy, group: 1, code: 'CLASSIC', name: 'Classic', factor: 1.24, bags: '1', change: 'fee', refund: 'no' },
    { ...economy, group: 2, code: 'FLEX', name: 'Flex', factor: 1.85, bags: '1', change: 'free', refund: 'fee' },
    {
      ...{ group: 3, code: 'PREMIUM', name: 'Premium', cabin: 'W', factor: 2.3, isLong: true },
      ...{ bags: '2', change: 'fee', refund: 'fee' },
    },
    {
      group: 4,
      code: 'BUSINESS',
      name: 'Business',
      cabin: 'C',
      factor: 3.6,
      bags: '2',
      change: 'free',
      refund: 'free',
    },
    {
      ...{ group: 4, code: 'FIRST', name: 'First', cabin: 'F', factor: 7.5, isLong: true },
      ...{ bags: '3', change: 'free', refund: 'free' },
    },
  ],
  WEB_FARE: [
    { ...economy, group: 0, code: 'BASIC', name: 'Basic', factor: 1, bags: '0', change: 'unknown', refund: 'unknown' },
    { ...economy, group: 2, code: 'PLUS', name: 'Plus', factor: 1.7, bags: '1', change: 'free', refund: 'no' },
  ],
  RAIL: [
    { group: 0, code: 'SAVER', name: 'Saver', cabin: '2', factor: 1, bags: null, change: 'no', refund: 'no' },
    { group: 2, code: 'ANYTIME', name: 'Anytime', cabin: '2', factor: 1.6, bags: null, change: 'free', refund: 'free' },
    {
      group: 4,
      code: 'FIRSTCL',
      name: 'First Class',
      cabin: '1',
      factor: 2.2,
      bags: null,
      change: 'free',
      refund: 'fee',
    },
  ],
};

/** Airlines whose Flex fare is lower for a traveller with their card: a subscriber's fare, or a travel pass. */
export const memberFares: Record<string, { program: 'AFS' | 'TPC'; family: string; factor: number } | undefined> = {
  AF: { program: 'AFS', family: 'FLEX', factor: 0.72 },
  SK: { program: 'TPC', family: 'FLEX', factor: 0.8 },
};
