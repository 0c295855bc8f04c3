import type { Amount } from '../Amount';
import type { CardType, PaymentCard } from './AirPaymentOffer';

export interface SpeedyBoardingOffer {
  airline: string;
  label: string;
  /** Names the offer in the checkout. */
  inputname: string;
}

export type BagProviders = string | string[];

export interface WebfareInfo {
  /** Providers of bags. Without them no bag can be booked; the value goes back to the site unread. */
  slistBagProviders?: BagProviders | null;
  defaultBagsNumber?: Amount | null;
  /** 0 where none can be added. */
  maxBags?: Amount | null;
  prioBoardingSupported: boolean;
  prioBoardingData?: SpeedyBoardingOffer[] | null;
}

export interface LuggageOption {
  luggageCode: string;
  /** The bag's name; its first three characters and its last are not shown. */
  luggageName: string;
  /** Position among the web-fare bounds, from 0. */
  boundId: Amount;
  /** "ITI" when it holds for the whole itinerary. */
  boundType: string;
}

export interface BoundLuggageList {
  /** Position among the web-fare bounds, from 0. */
  boundIndex: Amount;
  list_luggages?: LuggageOption[] | null;
}

/** A travel document that a low-cost carrier asks for. */
export interface RequiredDocument {
  documentType?: string | null;
  providerInfo: string;
}

/** How low-cost flights can be paid, and what can be added to them. */
export interface WebfareOffer {
  /** The flights are booked without a ticket, and paid like web fares. */
  TLATicketless?: boolean;
  /** The trip has web fares proper. */
  displayWebfare?: boolean;
  /** The cards that the carriers take; without any, the stored cards are offered. */
  webfareCC?: PaymentCard[] | null;
  /** The types that another card may have. */
  webFareListCC?: CardType[] | null;
  selected_webfare_mop?: string | null;
  /** Another card is offered only when it is there and false. */
  readonly_webfare_mop?: boolean | null;
  /** A security code is asked for at first: for a web fare, and for a fare without a ticket. */
  displayCVVSection?: boolean | null;
  displayTLACVVSection?: boolean | null;
  webfareInfo?: WebfareInfo | null;
  /** One for each way, null for a way without bags; or one for all. */
  listWebfareluggages?: (BoundLuggageList | null)[] | null;
  apis_Information?: RequiredDocument[] | null;
}
