import type { AirDelivery } from '#kormex/records/booking/AirDeliveryOffer';
import type { RailOffer } from '#kormex/records/booking/RailOffer';
import type { Wording } from '../language';
import type { SiteCode } from './sites';

/** What a company lets its travellers choose from before a trip is booked. */
interface FinishRules {
  /** As agreed, after a call, by invoice, with a card. */
  airPayments: ('ACC' | 'CON' | 'INV' | 'CC')[];
  /** Whether the first card is chosen already, or is the only choice. */
  card: 'chosen' | 'fixed' | 'open';
  airDeliveries: AirDelivery[];
  /** An e-ticket needs a document. */
  asksDocument: boolean;
  /** The way to get the tickets of a train that is chosen already. */
  railDelivery: keyof typeof railDeliveries | null;
  /** What has to identify the traveller at a ticket machine. */
  railDocument: RailOffer['default_delivery_document'];
  /** Which trips somebody has to approve, and which of those are booked all the same. */
  approves: 'outOfPolicy' | 'all' | 'none';
  trustsTrains: boolean;
}

/** Ways to pay for a train. The first is chosen already. */
export const railPayments = {
  CC_1: ['Company card', 'Carte de la société'],
  INV: ['Invoice the corporation', 'Facturer la société'],
} satisfies Record<string, Wording>;

/** Ways to get the tickets of a train. */
export const railDeliveries = {
  RTIC: ['Pick up at a ticket machine', 'Retrait à une borne'],
  RTKL: ['Ticketless', 'Sans billet'],
  RPIC: ['Pick up at the agency', "Retrait à l'agence"],
} satisfies Record<string, Wording>;

const nordhaven: FinishRules = {
  airPayments: ['CC'],
  card: 'chosen',
  airDeliveries: ['ETCKT'],
  asksDocument: false,
  railDelivery: 'RTIC',
  railDocument: null,
  approves: 'outOfPolicy',
  trustsTrains: false,
};

export const finishRules: Record<SiteCode, FinishRules> = {
  NORDMAIN: nordhaven,
  NORDTRIP: nordhaven,
  ORINPACK: { ...nordhaven, card: 'fixed', approves: 'none' },
  KESTMAIN: {
    airPayments: ['ACC', 'CON', 'INV', 'CC'],
    card: 'open',
    airDeliveries: ['ETCKT', 'PICK', 'ARPT', 'MAIL'],
    asksDocument: true,
    railDelivery: null,
    railDocument: 'CC',
    approves: 'all',
    trustsTrains: true,
  },
};
