import type { CodeAndName } from '../CodeAndName';

/** A type of document, or a stored address, number or card. */
export interface RailDocument {
  docCode: string;
  docId?: string | null;
  docName?: string | null;
  /** The e-mail address, the phone number or the masked number of the card. */
  docNumber?: string | null;
  /** "PH" is the phone that the confirmation goes to. */
  associatedDocuments?: { docCode: string; docNumber?: string | null }[] | null;
  expiryDate?: string | null;
  readOnly?: boolean;
}

/** How the trains can be paid and their tickets delivered. */
export interface RailOffer {
  display_rail_mop?: boolean;
  rail_mop?: CodeAndName[] | null;
  selected_rail_mop?: string | null;
  readonly_rail_mop?: boolean;
  /** "RPIC" at the agency, "RTIC" at a ticket machine, "RTKL" without a ticket, and others. */
  rail_mod?: CodeAndName[] | null;
  selected_rail_mod?: string | null;
  readonly_rail_mod?: boolean;
  /** "SNCF", "SJ" or another. */
  railProvider?: string | null;

  /** Without a ticket, for "SJ": the forms of identification, "EM" (e-mail) and "MP" (mobile phone). */
  RTKLFoidList?: RailDocument[] | null;
  /** Only the read-only ones of them are offered. */
  read_only_FOID?: boolean;
  /** Without a ticket, for the others: "E1" to "E3", "M1" and "M2" are stored, "DELIV_E1" and "DELIV_M1" new. */
  RTKLMODValueList?: RailDocument[] | null;
  /** The `docId` of "EM" and of "MP" names the default among those. */
  SNCFRTKLFoidList?: RailDocument[] | null;

  /** At a ticket machine: the forms of identification. */
  SNCFRTICFoidList?: RailDocument[] | null;
  default_delivery_document?: 'CC' | 'FF' | null;
  default_delivery_document_read_only?: boolean;
  /** The stored credit cards. */
  RTICMODValueList?: RailDocument[] | null;
  /** The stored frequent-traveller cards. */
  FFNList?: RailDocument[] | null;
}
