import type { Company } from '../search/Company';

/**
 * How air tickets are delivered: as agreed ("ACC"), at the office ("PICK"), at the airport ("ARPT"), by mail ("MAIL"),
 * as an e-ticket ("ETCKT"), or without a ticket ("TKTLS").
 */
export type AirDelivery = 'ACC' | 'PICK' | 'ARPT' | 'MAIL' | 'ETCKT' | 'TKTLS';

/**
 * The type of a document: credit card ("CC"), frequent-flyer card ("FF"), passport ("PP"), other document ("OT"),
 * driving licence ("DL"), identity card ("NI"), or membership card ("AB").
 */
export type DocumentType = 'CC' | 'FF' | 'PP' | 'OT' | 'DL' | 'NI' | 'AB';

export interface IdentityDocument {
  code: DocumentType;
  /**
   * Can be the code of another type that this document counts as. For example, a membership card counts as a
   * frequent-flyer card ("FF").
   */
  id?: string | null;
  name?: string | null;
  /** The number stored in the profile. */
  value?: string | null;
  /** For a credit card, the code of its type, such as "VI". */
  vendor?: string | null;
}

export interface Passport {
  /** Either "P1" or "P2". */
  code: string;
  number?: string | null;
  /** The name shown in the list of passports, such as "Passport 1". The application sets it. */
  passportName?: string;
}

export interface FrequentFlyerProgramme {
  /** The code of the programme, such as "FF_1". */
  code?: string | null;
  airLineCode: string;
  name?: string | null;
  /** The membership number. */
  value?: string | null;
  useAddress?: boolean;
}

/** The details that identify a flight in the checkout steps. */
export interface NamedFlight {
  company: Pick<Company, 'name'>;
  tripNumber: string;
  origin: { cityName: string };
  destination: { cityName: string };
}

/** How air tickets can be delivered, and which documents can identify their holder. */
export interface AirDeliveryOffer {
  /**
   * The delivery options to use if the six boolean fields below allow none. If this list is empty, the form usually
   * shows no delivery options, even if those fields allow some.
   */
  list_air_mod?: AirDelivery[] | null;
  as_per_agreement_mod?: boolean;
  pickup?: boolean;
  pickup_airport?: boolean;
  deliver_to?: boolean;
  e_ticket?: boolean;
  ticketLess?: boolean;
  selected_air_mod?: AirDelivery | null;
  /** How the tickets for the inbound are delivered, if they are delivered separately. */
  selected_air_mod_2?: AirDelivery | null;
  readonly_air_mod?: boolean;
  outboundSegments?: NamedFlight[] | null;
  inboundSegments?: NamedFlight[] | null;

  /** Whether an e-ticket requires a form of identification. */
  FOID_enabled?: boolean;
  foidList?: IdentityDocument[] | null;
  /** The first entry is the default document from the profile. */
  airDefaultFoidValues?: IdentityDocument[] | null;
  /**
   * The preselected document: the id of a stored card, the code of a card type, or "PP_1" or "PP_2" for the passports
   * "P1" and "P2".
   */
  selected_air_document?: string | null;
  passports?: Passport[] | null;
  /** The code of the passport that is preselected when the traveller switches from another document to a passport. */
  passportUsed?: string | null;

  /** Null entries must stay in this list, because the booking site identifies a programme by its position. */
  frequentFlyer?: (FrequentFlyerProgramme | null)[] | null;
  /**
   * The airlines whose flights are already credited to a programme of another airline. For example, "AF|2|KL" credits
   * flights of KL to the programme of AF.
   */
  sFrequentFlyerAssociationList?: string[] | null;
  airLineCodeList?: string[] | null;
}
