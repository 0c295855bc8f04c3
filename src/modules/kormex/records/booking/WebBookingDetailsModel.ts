import type { Amount } from '../Amount';
import type { NamedFlight } from './AirDeliveryOffer';
import type { CardFee } from './CardFeeDetails';

export interface BookingFee {
  /** "CARD" or "14" for the card, "BAG", "PRIO" for speedy boarding, or another. */
  type: string;
  amount?: Amount | null;
  currencyCode: string;
}

/** The price of a booking that is no web fare. */
export interface PlainPrice {
  amount?: Amount | null;
  currency: { code: string };
}

export interface BookingPrice extends PlainPrice {
  amountWithoutTax?: Amount | null;
  tax?: Amount | null;
  totalAmount?: Amount | null;
  listFee?: BookingFee[] | null;
}

export type BookedFlight = { [Key in keyof NamedFlight]?: NamedFlight[Key] | null };

/** Preferred is the traveller's currency, native the carrier's. */
export interface BookingDetails {
  itineraries: BookedFlight[];
  preferredBookingPrice?: BookingPrice | null;
  nativeBookingPrice?: BookingPrice | null;
}

export interface GdsBookingDetails {
  itineraries: BookedFlight[];
  preferredBookingPrice?: PlainPrice | null;
  nativeBookingPrice?: PlainPrice | null;
  obFeeBookingPrice?: CardFee | null;
  preferredObFeeBookingPrice?: CardFee | null;
}

export interface WebfareRule {
  /** Shown in place of the title. */
  name?: string | null;
  title: string;
  /** The content is the address of the carrier's page. */
  isLink: boolean;
  content: string | null;
}

export interface WebfareConditions {
  webfareDetailsList?: WebfareRule[] | null;
}

export interface AmountToPay {
  value: Amount;
  currency: { code: string };
}

/** The final prices of a trip with low-cost flights, which the traveller must accept. */
export interface WebBookingDetailsModel {
  pageTicket?: string | null;
  listGDSBookingDetails?: GdsBookingDetails[] | null;
  listWebfareBookingDetails?: (BookingDetails | null)[] | null;
  /** The conditions of the low-cost flights, in the order of the list above. */
  webfarePurchaseList?: (WebfareConditions | null)[] | null;
  displayWebfare?: boolean;
  totalAmount?: AmountToPay | null;
  /** The first is the total in the carriers' currency. */
  listTotalAmount?: AmountToPay[] | null;
}
