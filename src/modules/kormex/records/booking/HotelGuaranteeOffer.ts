import type { CodeAndName } from '../CodeAndName';

type Flag = 'Y' | 'N' | null;

export interface PaymentField {
  /** "CC_NUMBER", "CC_EXP", "CC_DIGIT_CODE" and others. */
  code: string;
  /** The field's label. */
  description?: string | null;
  mandatory?: Flag;
  readOnly?: Flag;
  /** The field is shown. */
  dispFinishing?: Flag;
  /** A preset; that of "CC_EXP" is "yyyyMM". */
  value?: string | null;
}

export interface PaymentOption {
  /** "GUAR_HOTEL_1" is another card; "CONFIGURED_FOP" in first place leaves no choice. */
  code: string;
  name: string;
  type: string;
  /** The `code` of a `HotelCardType`. */
  cc_type?: string | null;
  mopFields?: PaymentField[] | null;
}

export interface HotelPaymentChoices {
  /** To be compared as text. */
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

/** How the hotels can be guaranteed. */
export interface HotelGuaranteeOffer {
  /** The ways to guarantee each hotel that is not booked yet, in the order of the trip plan; null for none. */
  hotelsMopList?: (HotelPaymentChoices | null)[] | null;
  mopDetails?: ProviderCardTypes[] | null;
  hotelMop?: CodeAndName[] | null;
  selected_hotel_mop?: string | null;
  readonly_hotel_mop?: boolean;
}

/** What the hotel guarantee card keeps in the model, by the position of the hotel. */
export interface HotelGuaranteeState {
  /** The wizard may go on from the hotel step. */
  enableRight?: boolean;
  hotelMOPSelect?: PaymentOption[];
  otherCCSelect?: HotelCardType[];
}
