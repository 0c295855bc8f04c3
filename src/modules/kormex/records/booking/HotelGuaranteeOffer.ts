import type { CodeAndName } from '../CodeAndName';

type Flag = 'Y' | 'N' | null;

export interface PaymentField {
  /** The code of the field, such as "CC_NUMBER", "CC_EXP" or "CC_DIGIT_CODE". */
  code: string;
  /** The label of the field. */
  description?: string | null;
  mandatory?: Flag;
  readOnly?: Flag;
  /** Whether the field is shown. This applies only to the fields of a payment option, not to those of a card type. */
  dispFinishing?: Flag;
  /** The preset value. For "CC_EXP" it has the format "yyyyMM". */
  value?: string | null;
}

export interface PaymentOption {
  /**
   * "GUAR_HOTEL_1" is the option to enter a card that isn't in the profile. If the first option is "CONFIGURED_FOP",
   * the guarantee is already arranged, and the traveller has nothing to select.
   */
  code: string;
  name: string;
  type: string;
  /** The `code` of a `HotelCardType`. */
  cc_type?: string | null;
  mopFields?: PaymentField[] | null;
}

export interface HotelPaymentChoices {
  /** Compare it as a string: the site may send a number or a string. */
  providerId: string | number;
  paymentOptions?: PaymentOption[] | null;
}

export interface HotelCardType {
  code: string;
  description: string;
  mopFields?: PaymentField[] | null;
}

export interface ProviderCardTypes {
  providerId: string | number;
  hotelMopDetails?: HotelCardType[] | null;
}

/** The payment options with which the traveller can guarantee the hotel bookings. */
export interface HotelGuaranteeOffer {
  /**
   * The payment options for each hotel that isn't booked yet, in the order of the trip plan. Null for a hotel without
   * options.
   */
  hotelsMopList?: (HotelPaymentChoices | null)[] | null;
  mopDetails?: ProviderCardTypes[] | null;
  hotelMop?: CodeAndName[] | null;
  selected_hotel_mop?: string | null;
  readonly_hotel_mop?: boolean;
}

/**
 * The state of the form section in which the traveller selects a guarantee for each hotel. The two lists have an entry
 * for each hotel.
 */
export interface HotelGuaranteeState {
  /** Whether the traveller may continue from the hotel step to the next one. */
  enableRight?: boolean;
  hotelMOPSelect?: PaymentOption[];
  otherCCSelect?: HotelCardType[];
}
