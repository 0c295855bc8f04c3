import type { Company } from '../search/Company';

/** Delivery as agreed, at the office, at the airport, by mail, as an e-ticket, without a ticket. */
export type AirDelivery = 'ACC' | 'PICK' | 'ARPT' | 'MAIL' | 'ETCKT' | 'TKTLS';

/** Credit card, frequent-flyer card, passport, other, driving licence, identity card, membership. */
export type DocumentType = 'CC' | 'FF' | 'PP' | 'OT' | 'DL' | 'NI' | 'AB';

export interface IdentityDocument {
  code: DocumentType;
  /** The type that it counts as: "FF" for a membership. */
  id?: string | null;
  name?: string | null;
  /** The stored number. */
  value?: string | null;
  /** The type of a credit card. */
  vendor?: string | null;
}

export interface Passport {
  /** "P1", "P2". */
  code: string;
  number?: string | null;
  /** Set by the delivery card. */
  passportName?: string;
}

export interface FrequentFlyerProgramme {
  /** "FF_1". */
  code?: string | null;
  airLineCode: string;
  name?: string | null;
  /** The membership number. */
  value?: string | null;
  useAddress?: boolean;
}

/** A flight as the last steps name it. */
export interface NamedFlight {
  company: Pick<Company, 'name'>;
  tripNumber: string;
  origin: { cityName: string };
  destination: { cityName: string };
}

/** How the tickets of the flights can be delivered, and what can identify their holder. */
export interface AirDeliveryOffer {
  /** Decides whether the card is shown; the six switches below decide what it offers. */
  list_air_mod?: AirDelivery[] | null;
  as_per_agreement_mod?: boolean;
  pickup?: boolean;
  pickup_airport?: boolean;
  deliver_to?: boolean;
  e_ticket?: boolean;
  ticketLess?: boolean;
  selected_air_mod?: AirDelivery | null;
  /** The delivery of the way back, where that has its own. */
  selected_air_mod_2?: AirDelivery | null;
  readonly_air_mod?: boolean;
  outboundSegments?: NamedFlight[] | null;
  inboundSegments?: NamedFlight[] | null;

  /** An e-ticket needs a form of identification. */
  FOID_enabled?: boolean;
  foidList?: IdentityDocument[] | null;
  /** The first is the profile's default. */
  airDefaultFoidValues?: IdentityDocument[] | null;
  /** The id or type of a card; "PP_1" and "PP_2" are the passports "P1" and "P2". */
  selected_air_document?: string | null;
  passports?: Passport[] | null;
  /** Code of the passport to start with. */
  passportUsed?: string | null;

  /** The site knows a programme by its position. */
  frequentFlyer?: (FrequentFlyerProgramme | null)[] | null;
  /** The associations of programmes and airlines that the site has already. */
  sFrequentFlyerAssociationList?: string[] | null;
  airLineCodeList?: string[] | null;
}
