import type { PageTicket } from '../PageTicket';
import type { DeliveryInput } from './DeliveryInput';
import type { HotelGuarantee, PaymentInput } from './PaymentInput';
import type { RailDeliveryForm } from './RailDeliveryForm';
import type { TravellerInput } from './TravellerInput';
import type { TripProducts } from './TripProducts';

export interface WebfareDocument {
  documentType: string;
  providerInfo: string;
  /** "yyyyMMdd0000". */
  dob?: string;
}

/** What Confirm adds to the traveller's choices. */
export interface Completion {
  pageTicket: PageTicket;
  /** The model's own record; `isAir` is false for flights without a ticket. */
  tripType: TripProducts;
  action: 'BOOK' | 'APPROVAL';
  isLowCost: boolean;
  isTLATicketless?: boolean;
  /** 1 when fares with and without a travel pass are mixed. */
  mixedTpcAndAir: 1 | 2;
  /** Is there when the plan has hotels. */
  hotelCount?: number;
  webfareInput?: WebfareDocument[];
  applicationURL: string;
  appName: string;
  appVersion: string;
  osVersion: string;
  deviceName: string;
}

/** What the traveller has chosen in the last form before a booking. It holds card numbers: never log or store it. */
export interface CheckOutData extends PaymentInput, DeliveryInput, TravellerInput, Partial<Completion> {
  /** The guarantees in the order of `hotelsMopList`; `hotelList` is made from them. */
  hotelListMOP?: HotelGuarantee[] | null;
  railMod?: RailDeliveryForm;
}

/** A key of the record with a value for it. */
export type CheckOutEntry = { [Key in keyof CheckOutData]-?: [key: Key, value: CheckOutData[Key]] }[keyof CheckOutData];

/** The traveller's choices after Confirm. */
export type ConfirmedCheckOut = CheckOutData & Completion;
