import type { PageTicket } from '../PageTicket';
import type { DeliveryInput } from './DeliveryInput';
import type { HotelGuarantee, PaymentInput } from './PaymentInput';
import type { RailDeliveryForm } from './RailDeliveryForm';
import type { TravellerInput } from './TravellerInput';
import type { TripProducts } from './TripProducts';

export interface WebfareDocument {
  documentType: string;
  providerInfo: string;
  /** The date of birth in the format "yyyyMMdd0000". */
  dob?: string;
}

/** The fields that are added to the traveller's input when the checkout form is confirmed. */
export interface CheckoutCompletion {
  pageTicket: PageTicket;
  /**
   * The products of the trip. If the trip has ticketless flights, `isAir` is set to false. This also changes the form's
   * model, which shares this record.
   */
  tripType: TripProducts;
  action: 'BOOK' | 'APPROVAL';
  isLowCost: boolean;
  isTLATicketless?: boolean;
  /** 1 if a travel pass pays for some of the flights, but not for all of them. Otherwise 2. */
  mixedTpcAndAir: 1 | 2;
  /** The number of hotels in the trip plan; missing if it has none. */
  hotelCount?: number;
  webfareInput?: WebfareDocument[];
  applicationURL: string;
  appName: string;
  appVersion: string;
  osVersion: string;
  deviceName: string;
}

/** The traveller's input in the checkout form. It can contain card numbers: never log or store it. */
export interface CheckOutData extends PaymentInput, DeliveryInput, TravellerInput, Partial<CheckoutCompletion> {
  /**
   * The selected guarantee for each hotel. When the traveller leaves the hotel step, `hotelList` is created from this
   * list.
   */
  hotelListMOP?: HotelGuarantee[] | null;
  railMod?: RailDeliveryForm;
}

/** A field of `CheckOutData` as a pair of key and value. */
export type CheckOutEntry = { [Key in keyof CheckOutData]-?: [key: Key, value: CheckOutData[Key]] }[keyof CheckOutData];

/** The traveller's input after the checkout form was confirmed. */
export type ConfirmedCheckOut = CheckOutData & CheckoutCompletion;
