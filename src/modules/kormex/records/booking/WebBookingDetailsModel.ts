import type { Amount } from '../Amount';
import type { NamedFlight } from './AirDeliveryOffer';
import type { CardFee } from './CardFeeDetails';

export interface BookingFee {
  /** "CARD" or "14" for a card fee, "BAG" for bags, "PRIO" for speedy boarding, or another code. */
  type: string;
  amount?: Amount | null;
  currencyCode: string;
}

/** A price without details such as taxes. Bookings that aren't web fares have such a price. */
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

/** A booking with a web fare. The preferred price is in the traveller's currency, the native price in the carrier's. */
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
  /** If present, shown instead of the title. */
  name?: string | null;
  title: string;
  /** Whether the content is the URL of a page on the carrier's website. */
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
  /** The conditions of the low-cost flights, in the order of `listWebfareBookingDetails`. */
  webfarePurchaseList?: (WebfareConditions | null)[] | null;
  displayWebfare?: boolean;
  totalAmount?: AmountToPay | null;
  /** The first entry is the total in the currency of the carriers. */
  listTotalAmount?: AmountToPay[] | null;
}
