/** A card that can pay: "CC_1" to "CC_3", "GHOST_1", "DBI_0", or a low-cost carrier's "ACCPAY". */
export interface PaymentCard {
  code: string;
  name?: string | null;
  /** A security code is asked for. */
  CVVSupported?: boolean;
}

/** A card of the traveller's profile. */
export interface StoredCard extends PaymentCard {
  airLineCode?: string | null;
  useAddress?: boolean;
  value?: string | null;
}

export interface CardType {
  /** "AX", "VI". */
  code: string;
  description?: string | null;
  cvv_supported: boolean;
}

export interface PassCard {
  id: string;
  /** Personal or corporate. */
  type: 'PTP' | 'TPC';
  number?: string | null;
}

/** The traveller's travel passes (TPC) and e-passes (MEP). */
export interface SpecialProgram {
  listTPCCard?: PassCard[] | null;
  listMEPCard?: PassCard[] | null;
  useTpcByDefault: boolean;
  useMEPByDefault: boolean;
  /** The pass is always used. */
  readOnlyTPC: boolean;
  /** Hides the payment and the delivery of the flights. */
  maskModMop: boolean;
}

/** How the flights can be paid. */
export interface AirPaymentOffer {
  display_air_mop?: boolean;
  /** Offers "ACC". */
  as_per_agreement_mop?: boolean;
  /** Offers "CON". */
  call_me?: boolean;
  /** Offers "INV". */
  invoicing_corp?: boolean;
  /** Offers the stored cards and another one, "AIR_1". */
  cc?: boolean;
  userCC?: StoredCard[] | null;
  /** The types that another card may have. */
  listCC?: CardType[] | null;
  selected_air_mop?: string | null;
  readonly_air_mop?: boolean;
  specialProgram?: SpecialProgram | null;
}
