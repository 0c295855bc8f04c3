/** A billing address. Only the fields that were filled in are there. */
export interface BillingAddress {
  addressName?: string;
  addressCompanyName?: string;
  addressSt1?: string;
  addressSt2?: string;
  addressZip?: string;
  addressCity?: string;
  addressState?: string;
  addressCountry?: string;
}

interface TypedCard {
  /** The `code` of a type of card. */
  CCType: string;
  CCNumber: string;
  /** "01" to "12". */
  CCExpMonth: string;
  /** Four digits. */
  CCExpYear: string;
}

/** A card for the flights that is not in the profile. */
export interface OtherCard extends TypedCard, BillingAddress {
  /** The name on the card. */
  CCName: string;
  /** The `ADDRESS_ID` of an address of the profile, or "AIR_1" for one that was typed. */
  addressType: string;
}

export interface OtherWebfareCard extends OtherCard {
  CCSecurityCode?: string;
}

/** What was filled in for a hotel's guarantee. */
export interface GuaranteeCardDetails extends Partial<TypedCard>, BillingAddress {
  CCNameOnCard?: string;
  CCFirstName?: string;
  CCLastName?: string;
  /** The security code. */
  CCDigitCode?: string;
}

export interface SentGuarantee {
  /** The `code` and the `type` of the chosen option. */
  value: string;
  type: string;
  otherCC?: GuaranteeCardDetails;
}

export interface HotelGuarantee extends SentGuarantee {
  /** The option's position in the hotel's list: two can share a code. */
  position: number;
  otherCC: GuaranteeCardDetails;
  /** The hotel's form is open: the choice is not applied yet. */
  isVisible: boolean;
}

/** How the traveller pays. */
export interface PaymentInput {
  /** "ACC", "CON", "INV", the code of a stored card, or "AIR_1" for `otherCreditCard`. */
  airMOP?: string;
  otherCreditCard?: OtherCard;
  /** The code of a card, or "LCC_1" for `otherCreditCardWeb`. */
  webfareMOP?: string;
  otherCreditCardWeb?: OtherWebfareCard;
  /** The stored card of the web fare needs its security code, `CCDigitCode`. */
  displayCVVSection?: boolean;
  CCDigitCode?: string;
  railMOP?: string;
  /** Empty once there is a `hotelList`. */
  hotelMOP?: string;
  /** The guarantees in the order of `hotelsMopList`. */
  hotelList?: SentGuarantee[];
  useTravelPass?: boolean;
  /** The `id` of the pass, or empty. */
  travelPassSelected?: string;
}
