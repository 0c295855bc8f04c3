import type { AirDelivery, DocumentType } from './AirDeliveryOffer';

/** The document that identifies the holder of an e-ticket. */
export interface Identification {
  type: DocumentType | '';
  /** Null if the number is missing, or if it is the masked number of a frequent-flyer card. */
  number: string | null;
  /** For a credit card, its id or type. For a frequent-flyer programme or a passport, its code. Otherwise null. */
  detail: string | null;
  /**
   * Whether the document is a credit card that isn't in the traveller's profile. The value can be the string "true",
   * because it is read from a hidden form field.
   */
  isOtherCC?: boolean | 'true';
}

/**
 * How the traveller is identified at a ticket machine: "00" is no document, "CC" a credit card, and "FF" a
 * frequent-traveller card.
 */
export type RailIdentification = '00' | 'CC' | 'FF';

/** How the traveller receives the tickets. */
export interface DeliveryInput {
  airMOD?: AirDelivery;
  document?: Identification | null;
  /**
   * How the tickets for the inbound are delivered, if they are delivered separately. Empty while no option is selected.
   */
  airMOD2?: AirDelivery | '';
  document2?: Identification | null;

  railMOD?: string;
  /** Set only if the railway is "SNCF". */
  railProvider?: 'SNCF';

  /** The traveller's date of birth. Confirming the form may change it to the format "yyyyMMdd2359". */
  rtklDOB?: string;
  /** `emailKey` and `mobileKey` are the `docCode` of the selected e-mail address and phone number. */
  emailKey?: string;
  emailValue?: string;
  mobileKey?: string;
  mobileValue?: string;

  /**
   * How the railway "SJ" identifies the traveller. `name` is "EM" if `code` is an e-mail address, and "MP" if it is a
   * mobile number.
   */
  RTKLDocument?: { name: string; code: string };
  /**
   * The phone number that receives the confirmation if `RTKLDocument` is an e-mail address. Null if `RTKLDocument` is a
   * mobile number. An empty record for other ways of delivery.
   */
  RTKLConfirmDocument?: { name: 'PH'; code: string } | Record<string, never> | null;

  /** The type of the document that identifies the traveller at a ticket machine. */
  railDocType?: RailIdentification;
  railDocNumber?: string;
  /** The expiry date of the document, in the format "yyyyMMdd2359". */
  railDocExpDate?: string;
  /**
   * The selected card: "FF_1" for a frequent-traveller card, the code of a stored credit card, or "NEW" for another
   * credit card.
   */
  railDocID?: string;
}
