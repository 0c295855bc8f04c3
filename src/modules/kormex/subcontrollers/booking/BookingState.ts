import type { CardFeeDetails } from '#kormex/records/booking/CardFeeDetails';
import type { CheckoutRequest } from '#kormex/records/booking/CheckoutRequest';
import type { ConfirmationData } from '#kormex/records/booking/ConfirmationData';
import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import type { WebBookingDetailsModel } from '#kormex/records/booking/WebBookingDetailsModel';

/**
 * The state of the booking controller. It stores checkout requests while the traveller completes an additional step, so
 * it can contain card numbers.
 */
export interface BookingState {
  /** The session ends after this number of minutes without a request. */
  timeout?: number;
  tripFinish?: TripFinishModel;
  confirmation?: ConfirmationData | WebBookingDetailsModel | null;
  /** Whether the trip of the current checkout form is already booked. */
  isBooked?: boolean;
  obfeeDetail?: CardFeeDetails;
  /** The request to send once the traveller has accepted the card fee. */
  tmpCheckOutData?: CheckoutRequest | null;
  /** The request to send once the traveller has accepted the prices of the low-cost flights. */
  webfareCheckout?: CheckoutRequest | null;
  /**
   * The request to send once the traveller has given a reason for not booking a hotel. It stays stored after that, so
   * that the traveller isn't asked again.
   */
  tempCheckoutDataBackup?: CheckoutRequest | null;
}
