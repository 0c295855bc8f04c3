import type { Amount } from '../Amount';
import type { CardType, PaymentCard } from './AirPaymentOffer';

export interface SpeedyBoardingOffer {
  airline: string;
  label: string;
  /** Identifies the offer in the checkout request. */
  inputname: string;
}

export type BagProviders = string | string[];

export interface WebfareInfo {
  /**
   * The providers of bags. If there are none, the form doesn't ask for the number of bags. The checkout request
   * contains this value unchanged.
   */
  slistBagProviders?: BagProviders | null;
  defaultBagsNumber?: Amount | null;
  /** The maximum number of bags; 0 if none can be added. */
  maxBags?: Amount | null;
  prioBoardingSupported: boolean;
  prioBoardingData?: SpeedyBoardingOffer[] | null;
}

export interface LuggageOption {
  luggageCode: string;
  /**
   * The name of the bag, such as "1 (1 bag, 20 kg: 35.00 EUR total)". The form shows only "1 bag, 20 kg: 35.00 EUR".
   */
  luggageName: string;
  /** The index of the bound (outbound or return), counting only bounds with web fares. */
  boundId: Amount;
  /** "ITI" if the bag is for the whole itinerary. */
  boundType: string;
}

export interface BoundLuggageList {
  /** The index of the bound (outbound or return), counting only bounds with web fares. */
  boundIndex: Amount;
  list_luggages?: LuggageOption[] | null;
}

/** A travel document that a low-cost carrier requires. */
export interface RequiredDocument {
  documentType?: string | null;
  providerInfo: string;
}

/** How low-cost flights can be paid for, and which extras can be added to them. */
export interface WebfareOffer {
  /** Whether there are ticketless flights. They are paid for like web fares. */
  TLATicketless?: boolean;
  /** Whether the trip has web fares. Ticketless flights don't count as web fares here. */
  displayWebfare?: boolean;
  /** The cards that the carriers accept. If the list is empty, the stored cards are offered. */
  webfareCC?: PaymentCard[] | null;
  /** The card types that can be selected when the traveller enters another card. */
  webFareListCC?: CardType[] | null;
  selected_webfare_mop?: string | null;
  /**
   * The traveller can enter another card only if this is explicitly false. Null or a missing value doesn't allow it.
   */
  readonly_webfare_mop?: boolean | null;
  /**
   * Whether the form asks for a security code by default. `displayCVVSection` is for web fares, `displayTLACVVSection`
   * for ticketless flights.
   */
  displayCVVSection?: boolean | null;
  displayTLACVVSection?: boolean | null;
  webfareInfo?: WebfareInfo | null;
  /**
   * The bags that can be added: either one list for each bound, which is null if the bound has none, or a single list
   * for all bounds.
   */
  listWebfareluggages?: (BoundLuggageList | null)[] | null;
  apis_Information?: RequiredDocument[] | null;
}
