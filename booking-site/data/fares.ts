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

const fixed = { change: 'no', refund: 'no' } as const;
const changeable = { change: 'fee', refund: 'no' } as const;
const flexible = { change: 'free', refund: 'fee' } as const;
const free = { change: 'free', refund: 'free' } as const;
const unknown = { change: 'unknown', refund: 'unknown' } as const;

/** What can be bought for a flight of an airline, on an airline's own web site, and for a train. */
export const fareFamilies: Record<'AIR' | 'WEB_FARE' | 'RAIL', FareFamily[]> = {
  AIR: [
    { group: 0, code: 'LIGHT', name: 'Light', cabin: 'M', factor: 1, bags: '0', ...fixed },
    { group: 0, code: 'BASE', name: 'Base', cabin: 'M', factor: 1.06, bags: '1', ...changeable },
    { group: 1, code: 'CLASSIC', name: 'Classic', cabin: 'M', factor: 1.24, bags: '1', ...changeable },
    { group: 2, code: 'FLEX', name: 'Flex', cabin: 'M', factor: 1.85, bags: '1', ...flexible },
    { group: 3, code: 'PREMIUM', name: 'Premium', cabin: 'W', factor: 2.3, bags: '2', ...flexible, isLong: true },
    { group: 4, code: 'BUSINESS', name: 'Business', cabin: 'C', factor: 3.6, bags: '2', ...free },
    { group: 4, code: 'FIRST', name: 'First', cabin: 'F', factor: 7.5, bags: '3', ...free, isLong: true },
  ],
  WEB_FARE: [
    { group: 0, code: 'BASIC', name: 'Basic', cabin: 'M', factor: 1, bags: '0', ...unknown },
    { group: 2, code: 'PLUS', name: 'Plus', cabin: 'M', factor: 1.7, bags: '1', ...changeable },
  ],
  RAIL: [
    { group: 0, code: 'SAVER', name: 'Saver', cabin: '2', factor: 1, bags: null, ...fixed },
    { group: 2, code: 'ANYTIME', name: 'Anytime', cabin: '2', factor: 1.6, bags: null, ...free },
    { group: 4, code: 'FIRSTCL', name: 'First Class', cabin: '1', factor: 2.2, bags: null, ...flexible },
  ],
};

/** Airlines whose lowest fare is Base, with a bag, and not Light. */
export const baseFareAirlines = ['AA', 'BA', 'LX', 'NZ', 'SQ', 'TK'];

/** Airlines whose Flex fare is lower for a traveller with their card: a subscriber's fare, or a travel pass. */
export const memberFares: Record<string, { program: 'AFS' | 'TPC'; family: string; factor: number } | undefined> = {
  AF: { program: 'AFS', family: 'FLEX', factor: 0.72 },
  SK: { program: 'TPC', family: 'FLEX', factor: 0.8 },
};
