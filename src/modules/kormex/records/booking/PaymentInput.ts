/** Fields that the traveller left empty are missing. */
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

interface EnteredCard {
  /** The `code` of a card type, such as "VI". */
  CCType: string;
  CCNumber: string;
  /** The expiry month, from "01" to "12". */
  CCExpMonth: string;
  /** The expiry year, with four digits. */
  CCExpYear: string;
}

/** A card that isn't in the profile. The traveller has entered its details to pay for the flights. */
export interface OtherCard extends EnteredCard, BillingAddress {
  /** The name on the card. */
  CCName: string;
  /** The `ADDRESS_ID` of an address from the profile, or "AIR_1" for an address that the traveller has entered. */
  addressType: string;
}

export interface OtherWebfareCard extends OtherCard {
  CCSecurityCode?: string;
}

/** The details that the traveller has entered to guarantee a hotel booking. */
export interface GuaranteeCardDetails extends Partial<EnteredCard>, BillingAddress {
  CCNameOnCard?: string;
  CCFirstName?: string;
  CCLastName?: string;
  /** The security code. */
  CCDigitCode?: string;
}

export interface SentGuarantee {
  /** `value` and `type` are the `code` and the `type` of the selected payment option. */
  value: string;
  type: string;
  otherCC?: GuaranteeCardDetails;
}

export interface HotelGuarantee extends SentGuarantee {
  /**
   * The index of the selected payment option. The code in `value` doesn't identify the option, because two options can
   * have the same code.
   */
  position: number;
  otherCC: GuaranteeCardDetails;
  /** Whether the form for this hotel is open. It closes when the traveller applies the selection. */
  isVisible: boolean;
}

/** The means of payment that the traveller has selected. */
export interface PaymentInput {
  /**
   * The payment for the flights: "ACC" (as per agreement), "CON" (after a call), "INV" (by invoice), the code of a
   * stored card, or "AIR_1" for the card in `otherCreditCard`.
   */
  airMOP?: string;
  otherCreditCard?: OtherCard;
  /** The payment for the low-cost flights: the code of a card, or "LCC_1" for the card in `otherCreditCardWeb`. */
  webfareMOP?: string;
  otherCreditCardWeb?: OtherWebfareCard;
  /** Whether the stored card for the low-cost flights needs its security code, which is then in `CCDigitCode`. */
  displayCVVSection?: boolean;
  CCDigitCode?: string;
  railMOP?: string;
  /** The payment for the hotels. An empty string if `hotelList` contains a payment for each hotel. */
  hotelMOP?: string;
  /** The selected guarantee for each hotel, in the order of the trip plan. */
  hotelList?: SentGuarantee[];
  useTravelPass?: boolean;
  /** The `id` of the selected travel pass, or an empty string. */
  travelPassSelected?: string;
}
