import type { AirDelivery } from '#kormex/records/booking/AirDeliveryOffer';
import type { RailOffer } from '#kormex/records/booking/RailOffer';
import type { Wording } from '../language';
import type { SiteCode } from './sites';

/** A company's rules for the last steps before a booking. */
interface CheckoutRules {
  /**
   * The payment methods for flights: as agreed with the company ("ACC"), after a call ("CON"), by invoice ("INV") or by
   * card ("CC").
   */
  airPayments: ('ACC' | 'CON' | 'INV' | 'CC')[];
  /**
   * With "chosen", the traveller's first card is preselected for flights with a ticket. With "fixed", the traveller
   * also can't change this choice. With "open", no payment method is preselected for these flights.
   */
  card: 'chosen' | 'fixed' | 'open';
  airDeliveries: AirDelivery[];
  /** Whether an e-ticket requires an identity document. */
  needsDocument: boolean;
  /** The delivery method that is preselected for train tickets. Null if there is none. */
  railDelivery: keyof typeof railDeliveries | null;
  /** The type of document that the traveller must use at a ticket machine. Null if the traveller can choose. */
  railDocument: RailOffer['default_delivery_document'];
  /** Which trips need an approval. If `areTrainsExempt` is set, trips by train that are within the policy need none. */
  tripsToApprove: 'outOfPolicy' | 'all' | 'none';
  areTrainsExempt: boolean;
}

/** The payment methods for trains. The first one is preselected. */
export const railPayments = {
  CC_1: ['Company card', 'Carte de la société'],
  INV: ['Invoice the corporation', 'Facturer la société'],
} satisfies Record<string, Wording>;

export const railDeliveries = {
  RTIC: ['Pick up at a ticket machine', 'Retrait à une borne'],
  RTKL: ['Ticketless', 'Sans billet'],
  RPIC: ['Pick up at the agency', "Retrait à l'agence"],
} satisfies Record<string, Wording>;

const nordhaven: CheckoutRules = {
  airPayments: ['CC'],
  card: 'chosen',
  airDeliveries: ['ETCKT'],
  needsDocument: false,
  railDelivery: 'RTIC',
  railDocument: null,
  tripsToApprove: 'outOfPolicy',
  areTrainsExempt: false,
};

export const checkoutRules: Record<SiteCode, CheckoutRules> = {
  NORDMAIN: nordhaven,
  NORDTRIP: nordhaven,
  ORINPACK: { ...nordhaven, card: 'fixed', tripsToApprove: 'none' },
  KESTMAIN: {
    airPayments: ['ACC', 'CON', 'INV', 'CC'],
    card: 'open',
    airDeliveries: ['ETCKT', 'PICK', 'ARPT', 'MAIL'],
    needsDocument: true,
    railDelivery: null,
    railDocument: 'CC',
    tripsToApprove: 'all',
    areTrainsExempt: true,
  },
};
