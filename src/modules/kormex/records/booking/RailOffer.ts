import type { CodeAndName } from '../CodeAndName';

/** An entry in the lists of `RailOffer`: a type of document, an e-mail address, a phone number or a card. */
export interface RailDocument {
  docCode: string;
  docId?: string | null;
  docName?: string | null;
  /** The e-mail address, the phone number, or the masked number of the card. */
  docNumber?: string | null;
  /** The entry with the code "PH" is the phone number that receives the confirmation. */
  associatedDocuments?: { docCode: string; docNumber?: string | null }[] | null;
  expiryDate?: string | null;
  readOnly?: boolean;
}

/** How train tickets can be paid for and delivered. */
export interface RailOffer {
  display_rail_mop?: boolean;
  rail_mop?: CodeAndName[] | null;
  selected_rail_mop?: string | null;
  readonly_rail_mop?: boolean;
  /** The delivery options, such as "RPIC" (at the agency), "RTIC" (at a ticket machine) and "RTKL" (ticketless). */
  rail_mod?: CodeAndName[] | null;
  selected_rail_mod?: string | null;
  readonly_rail_mod?: boolean;
  /** The railway, such as "SNCF" or "SJ". */
  railProvider?: string | null;

  /** The forms of identification for ticketless travel with the railway "SJ": "EM" (e-mail) and "MP" (mobile phone). */
  RTKLFoidList?: RailDocument[] | null;
  /**
   * If true, the form offers only the read-only entries of `RTKLFoidList`. If there are none, it offers all entries.
   */
  read_only_FOID?: boolean;
  /**
   * The e-mail addresses and phone numbers for ticketless journeys, except with the railway "SJ". "E1" to "E3", "M1"
   * and "M2" are stored in the profile. "DELIV_E1" and "DELIV_M1" are the options to enter new ones.
   */
  RTKLMODValueList?: RailDocument[] | null;
  /**
   * The default e-mail address ("EM") and phone number ("MP"). Their `docId` is the `docCode` of an entry in
   * `RTKLMODValueList`.
   */
  SNCFRTKLFoidList?: RailDocument[] | null;

  /** The types of document that can identify the traveller at a ticket machine. */
  SNCFRTICFoidList?: RailDocument[] | null;
  default_delivery_document?: 'CC' | 'FF' | null;
  default_delivery_document_read_only?: boolean;
  /** The stored credit cards. */
  RTICMODValueList?: RailDocument[] | null;
  /** The stored frequent-traveller cards. */
  FFNList?: RailDocument[] | null;
}
