import type { PageTicket } from '../PageTicket';
import type { Justification } from '../tripPlan/JustificationReason';
import type { Completion, ConfirmedCheckOut } from './CheckOutData';
import type { DeliveryInput } from './DeliveryInput';
import type { PaymentInput } from './PaymentInput';
import type { TravellerInput } from './TravellerInput';

/** The confirmed choices as they are sent, with the marks of the detours that they have taken. */
export interface CheckoutRequest extends PaymentInput, DeliveryInput, TravellerInput, Completion {
  hotelListMOP: null;
  railMod: Record<string, never>;
  /** A booked trip is being changed. */
  isModificationFlow?: true;
  /** The traveller has accepted the card fee. */
  isObFeesFlowDone?: boolean;
  /** Why the trip has no hotel; null asks for the reasons. */
  justification?: Justification | null;
  /** The site wants no such reason. */
  noHoteljustificationComplete?: boolean;
}

/** Confirms the prices of low-cost flights; the choices that were kept are what is sent. */
export interface WebfareAcceptance {
  pageTicket: PageTicket;
  isLowCostSubmit: true;
}

/** A checkout starts from the form, goes on with a kept request, or follows the page of the low-cost prices. */
export type CheckoutInput = ConfirmedCheckOut | CheckoutRequest | WebfareAcceptance;
