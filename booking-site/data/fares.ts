import type { Wording } from '../language';

/** The fare groups, in the order of their columns in the result list that shows one bound at a time. */
export const fareGroups = [
  { name: 'Lowest Price', shortName: 'Lowest', description: 'The lowest fare, without changes or refund' },
  { name: 'Economy Classic', shortName: 'Classic', description: 'With a bag, and changes for a fee' },
  { name: 'Economy Flex', shortName: 'Flex', description: 'Changes are free' },
  { name: 'Premium Economy', shortName: 'Premium', description: 'More room on long flights' },
  { name: 'Business Class', shortName: 'Business', description: 'Business class, or first class on a train' },
] as const;

/**
 * The texts about changes to a booking. If the conditions are unknown, the site sends a placeholder, which the
 * application replaces with a text of its own.
 */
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
  /** The index of the fare's group in `fareGroups`. */
  group: number;
  code: string;
  name: string;
  /** The code of the cabin, as in the list of cabins that the site sends after a login. */
  cabin: string;
  /** The price as a multiple of the lowest fare. */
  factor: number;
  /** The number of bags that are included. Null if it isn't known. */
  bags: string | null;
  change: keyof typeof changes;
  refund: keyof typeof refunds;
  /** Set if the fare is sold only for long flights. */
  isLongHaulOnly?: true;
}

const fixed = { change: 'no', refund: 'no' } as const;
const changeable = { change: 'fee', refund: 'no' } as const;
const flexible = { change: 'free', refund: 'fee' } as const;
const free = { change: 'free', refund: 'free' } as const;
const unknown = { change: 'unknown', refund: 'unknown' } as const;

/**
 * The fares that can be bought for flights (`AIR`), for flights on an airline's own website (`WEB_FARE`) and for trains
 * (`RAIL`).
 */
export const fareFamilies: Record<'AIR' | 'WEB_FARE' | 'RAIL', FareFamily[]> = {
  AIR: [
    { group: 0, code: 'LIGHT', name: 'Light', cabin: 'M', factor: 1, bags: '0', ...fixed },
    { group: 0, code: 'BASE', name: 'Base', cabin: 'M', factor: 1.06, bags: '1', ...changeable },
    { group: 1, code: 'CLASSIC', name: 'Classic', cabin: 'M', factor: 1.24, bags: '1', ...changeable },
    { group: 2, code: 'FLEX', name: 'Flex', cabin: 'M', factor: 1.85, bags: '1', ...flexible },
    {
      group: 3,
      code: 'PREMIUM',
      name: 'Premium',
      cabin: 'W',
      factor: 2.3,
      bags: '2',
      ...flexible,
      isLongHaulOnly: true,
    },
    { group: 4, code: 'BUSINESS', name: 'Business', cabin: 'C', factor: 3.6, bags: '2', ...free },
    { group: 4, code: 'FIRST', name: 'First', cabin: 'F', factor: 7.5, bags: '3', ...free, isLongHaulOnly: true },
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

/** The airlines whose lowest fare is Base, which includes a bag, instead of Light. */
export const baseFareAirlines = ['AA', 'BA', 'LX', 'NZ', 'SQ', 'TK'];

/** The airlines that offer a lower Flex fare to holders of their subscriber card ("AFS") or travel pass ("TPC"). */
export const memberFares: Record<string, { program: 'AFS' | 'TPC'; family: string; factor: number } | undefined> = {
  AF: { program: 'AFS', family: 'FLEX', factor: 0.72 },
  SK: { program: 'TPC', family: 'FLEX', factor: 0.8 },
};
