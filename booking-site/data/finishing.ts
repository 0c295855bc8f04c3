import type { AirDelivery } from '#kormex/records/booking/AirDeliveryOffer';
import type { Wording } from '../language';
import type { SiteCode } from './sites';

/** As agreed, after a call, by invoice, with a card. */
export type AirPayment = 'ACC' | 'CON' | 'INV' | 'CC';

/** What a company lets its travellers choose from at the end of a booking. */
export interface FinishRules {
  airPayments: AirPayment[];
  /** The traveller starts with the first card, and not without a choice. */
  isCardChosen: boolean;
  airDeliveries: AirDelivery[];
  /** Which trips somebody has to approve. */
  approves: 'outOfPolicy' | 'all' | 'none';
}

const nordhaven: FinishRules = {
  airPayments: ['CC'],
  isCardChosen: true,
  airDeliveries: ['ETCKT'],
  approves: 'outOfPolicy',
};

export const finishRules: Record<SiteCode, FinishRules> = {
  NORDMAIN: nordhaven,
  NORDTRIP: nordhaven,
  ORINPACK: { ...nordhaven, approves: 'none' },
  KESTMAIN: {
    airPayments: ['ACC', 'CON', 'INV', 'CC'],
    isCardChosen: false,
    airDeliveries: ['ETCKT', 'PICK', 'ARPT', 'MAIL'],
    approves: 'all',
  },
};

/** Ways to pay for a train, by their codes. */
export const railPayments: Record<string, Wording> = {
  CC_1: ['Company card', 'Carte de la société'],
  INV: ['Invoice the corporation', 'Facturer la société'],
};

/** Ways to get the tickets of a train. The first is chosen already. */
export const railDeliveries: Record<string, Wording> = {
  RTIC: ['Pick up at a ticket machine', 'Retrait à une borne'],
  RTKL: ['Ticketless', 'Sans billet'],
  RPIC: ['Pick up at the agency', "Retrait à l'agence"],
};
