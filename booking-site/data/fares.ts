import type { Wording } from '../language';

/** The columns of the single view, in order. */
export const fareGroups = [
  { name: 'Lowest Price', shortName: 'Lowest', description: 'The lowest fare, without changes or refund' },
  { name: 'Economy Classic', shortName: 'Classic', description: 'With a bag, and changes for a fee' },
  { name: 'Economy Flex', shortName: 'Flex', description: 'Changes are free' },
  { name: 'Premium Economy', shortName: 'Premium', description: 'More room on long flights' },
  { name: 'Business Class', shortName: 'Business', description: 'Business class, or first class on a train' },
] as const;

export const changes = {
  no: ['No changes', 'Non modifiable'],
  fee: ['Changes for a fee', 'Modifiable avec frais'],
  free: ['Free changes', 'Modifiable sans frais'],
  // The application has its own text for this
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
  /** As the login gives them. */
  cabin: string;
  /** What it costs, where the lowest fare is 1. */
  factor: number;
  /** Number of bags; null is not known. */
  bags: string | null;
  change: keyof typeof changes;
  refund: keyof typeof refunds;
  bookingClass: string;
  onlyLong?: true;
}

/** What can be bought for a flight of an airline, on an airline's own web site, and for a train. */
export const fareFamilies: Record<'AIR' | 'WEB_FARE' | 'RAIL', FareFamily[]> = {
  AIR: [
    {
      group: 0,
      code: 'LIGHT',
      name: 'Economy Light',
      cabin: 'M',
      factor: 1,
      bags: '0',
      change: 'no',
      refund: 'no',
      bookingClass: 'K',
    },
    {
      group: 1,
      code: 'CLASSIC',
      name: 'Economy Classic',
      cabin: 'M',
      factor: 1.24,
      bags: '1',
      change: 'fee',
      refund: 'no',
      bookingClass: 'Q',
    },
    {
      group: 2,
      code: 'FLEX',
      name: 'Economy Flex',
      cabin: 'M',
      factor: 1.85,
      bags: '1',
      change: 'free',
      refund: 'fee',
      bookingClass: 'Y',
    },
    {
      group: 3,
      code: 'PREMIUM',
      name: 'Premium Economy',
      cabin: 'W',
      factor: 2.3,
      bags: '2',
      change: 'fee',
      refund: 'fee',
      bookingClass: 'W',
      onlyLong: true,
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
      bookingClass: 'J',
    },
  ],
  WEB_FARE: [
    {
      group: 0,
      code: 'BASIC',
      name: 'Basic',
      cabin: 'M',
      factor: 1,
      bags: '0',
      change: 'fee',
      refund: 'no',
      bookingClass: 'V',
    },
    {
      group: 2,
      code: 'PLUS',
      name: 'Plus',
      cabin: 'M',
      factor: 1.7,
      bags: '1',
      change: 'free',
      refund: 'no',
      bookingClass: 'P',
    },
  ],
  RAIL: [
    {
      group: 0,
      code: 'SAVER',
      name: 'Saver',
      cabin: '2',
      factor: 1,
      bags: null,
      change: 'no',
      refund: 'no',
      bookingClass: 'S',
    },
    {
      group: 2,
      code: 'ANYTIME',
      name: 'Anytime',
      cabin: '2',
      factor: 1.6,
      bags: null,
      change: 'free',
      refund: 'free',
      bookingClass: 'A',
    },
    {
      group: 4,
      code: 'FIRST',
      name: 'First',
      cabin: '1',
      factor: 2.2,
      bags: null,
      change: 'free',
      refund: 'fee',
      bookingClass: 'F',
    },
  ],
};
