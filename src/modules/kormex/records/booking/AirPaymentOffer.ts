/**
 * A payment card. Typical codes are "CC_1" for a card from the traveller's profile, and "GHOST_1" for the company's own
 * card.
 */
export interface PaymentCard {
  code: string;
  name?: string | null;
  /**
   * Whether a payment with this card needs the security code. Even then, the form asks for the code only if the card is
   * "CC_1", "CC_2" or "CC_3".
   */
  CVVSupported?: boolean;
}

/** A card from the traveller's profile. */
export interface StoredCard extends PaymentCard {
  airLineCode?: string | null;
  useAddress?: boolean;
  value?: string | null;
}

export interface CardType {
  /** The code of the card type, such as "AX" or "VI". */
  code: string;
  description?: string | null;
  cvv_supported: boolean;
}

export interface PassCard {
  id: string;
  /** "PTP" for a personal pass, "TPC" for a corporate one. */
  type: 'PTP' | 'TPC';
  number?: string | null;
}

/** The traveller's travel passes (TPC) and e-passes (MEP). */
export interface SpecialProgram {
  listTPCCard?: PassCard[] | null;
  listMEPCard?: PassCard[] | null;
  useTpcByDefault: boolean;
  useMEPByDefault: boolean;
  /** True if the form has no switch to turn off the travel pass. */
  readOnlyTPC: boolean;
  /** True if the form has no payment and delivery options for the flights, because the travel pass replaces them. */
  maskModMop: boolean;
}

/** How the flights can be paid for. */
export interface AirPaymentOffer {
  display_air_mop?: boolean;
  /** Whether the payment option "As per agreement" ("ACC") is offered. */
  as_per_agreement_mop?: boolean;
  /** Whether the traveller can ask for a call to arrange the payment ("CON"). */
  call_me?: boolean;
  /** Whether the company can be invoiced ("INV"). */
  invoicing_corp?: boolean;
  /**
   * Whether the traveller can pay by card: with a stored card from `userCC`, or with another card, whose code is
   * "AIR_1".
   */
  cc?: boolean;
  userCC?: StoredCard[] | null;
  /** The card types that can be selected when the traveller enters another card. */
  listCC?: CardType[] | null;
  selected_air_mop?: string | null;
  readonly_air_mop?: boolean;
  specialProgram?: SpecialProgram | null;
}
