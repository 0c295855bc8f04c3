import type { CardFeeDetails } from '#kormex/records/booking/CardFeeDetails';
import type { CheckoutRequest } from '#kormex/records/booking/CheckoutRequest';
import type { ConfirmationData } from '#kormex/records/booking/ConfirmationData';
import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import type { WebBookingDetailsModel } from '#kormex/records/booking/WebBookingDetailsModel';

/** The three requests wait for the traveller, each behind the page of a detour. They hold card numbers. */
export interface BookingState {
  /** Minutes without a request after which the session ends. */
  timeout?: number;
  tripFinish?: TripFinishModel;
  confirmation?: ConfirmationData | WebBookingDetailsModel | null;
  /** The trip of the last form is booked. */
  isBooked?: boolean;
  obfeeDetail?: CardFeeDetails;
  /** Waits until the card fee is accepted. */
  tmpCheckOutData?: CheckoutRequest | null;
  /** Waits until the prices of the low-cost flights are accepted. */
  webfareCheckout?: CheckoutRequest | null;
  /** Waits for the reason why the trip has no hotel, and tells afterwards what came of that. */
  tempCheckoutDataBackup?: CheckoutRequest | null;
}
