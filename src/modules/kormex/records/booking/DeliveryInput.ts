import type { AirDelivery, DocumentType } from './AirDeliveryOffer';

/** What identifies the holder of an e-ticket. */
export interface Identification {
  type: DocumentType | '';
  /** Null for a stored number that is masked. */
  number: string | null;
  /** The id or type of the card, or the code of the programme or passport. */
  detail: string | null;
  /** The text is the value of the page's hidden field. The confirmation leaves it out. */
  isOtherCC?: boolean | 'true';
}

/** No document, a credit card, a frequent-traveller card. */
export type RailIdentification = '00' | 'CC' | 'FF';

/** How the traveller gets the tickets. */
export interface DeliveryInput {
  airMOD?: AirDelivery;
  document?: Identification | null;
  /** Delivery of the way back, when it has its own; empty until it is chosen. */
  airMOD2?: AirDelivery | '';
  document2?: Identification | null;

  railMOD?: string;
  /** Is there only for this provider. */
  railProvider?: 'SNCF';

  /** The date of birth as the site has written it; "yyyyMMdd2359" once confirmed without a ticket. */
  rtklDOB?: string;
  /** The keys are the `docCode` of the chosen entries. */
  emailKey?: string;
  emailValue?: string;
  mobileKey?: string;
  mobileValue?: string;

  /** For "SJ": `name` is "EM" or "MP", `code` the address or the number. */
  RTKLDocument?: { name: string; code: string };
  /** With "EM", `code` is the phone to confirm to; null with another type, empty when it was never asked. */
  RTKLConfirmDocument?: { name: 'PH'; code: string } | Record<string, never> | null;

  /** What identifies the traveller at a ticket machine. */
  railDocType?: RailIdentification;
  railDocNumber?: string;
  /** "yyyyMMdd2359". */
  railDocExpDate?: string;
  /** "FF_1", the code of a stored card, or "NEW". */
  railDocID?: string;
}
