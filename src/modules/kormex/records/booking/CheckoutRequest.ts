import type { PageTicket } from '../PageTicket';
import type { Justification } from '../tripPlan/JustificationReason';
import type { CheckoutCompletion, ConfirmedCheckOut } from './CheckOutData';
import type { DeliveryInput } from './DeliveryInput';
import type { PaymentInput } from './PaymentInput';
import type { TravellerInput } from './TravellerInput';

/**
 * The confirmed checkout form, as it is sent to the booking site. Some of the fields below record which additional
 * steps are done, such as accepting a card fee.
 */
export interface CheckoutRequest extends PaymentInput, DeliveryInput, TravellerInput, CheckoutCompletion {
  hotelListMOP: null;
  railMod: Record<string, never>;
  /** Set when a booked trip is being changed. */
  isModificationFlow?: true;
  /** Whether the traveller has accepted the card fee. */
  isObFeesFlowDone?: boolean;
  /** The reason why the trip has no hotel. If it is null, the booking site returns the possible reasons. */
  justification?: Justification | null;
  /** True if the trip has no hotel and the booking site doesn't ask for a reason. */
  noHoteljustificationComplete?: boolean;
}

/**
 * The input of a checkout after the traveller has accepted the prices of the low-cost flights. The application then
 * sends the checkout request that it stored before showing the prices.
 */
export interface WebfareAcceptance {
  pageTicket: PageTicket;
  isLowCostSubmit: true;
}

/**
 * The possible inputs of a checkout: the confirmed form, a stored request, or the accepted prices of low-cost flights.
 */
export type CheckoutInput = ConfirmedCheckOut | CheckoutRequest | WebfareAcceptance;
