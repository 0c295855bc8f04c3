/*
 * Maps the name of each checkout request to the types of its input and its response.
 */
import type { CardFeeDetails } from '../booking/CardFeeDetails';
import type { CheckoutRequest } from '../booking/CheckoutRequest';
import type { CheckoutResponse } from '../booking/ConfirmationData';
import type { NoHotelResponse } from '../booking/NoHotelJustifications';
import type { SelectedCodes } from '../booking/SelectedCodes';
import type { TripFinishResponse } from '../booking/TripFinishModel';
import type { TripProducts } from '../booking/TripProducts';
import type { WebBookingDetailsModel } from '../booking/WebBookingDetailsModel';
import type { PageTicket } from '../PageTicket';
import type { ServerAction } from './ServerAction';

/** The server actions (requests to the booking site) of the checkout steps. Only `checkout` makes a booking. */
export interface BookingActions {
  /**
   * `pageTicket` may be null or undefined, but the key itself can't be left out.
   */
  tripFinish: ServerAction<{ pageTicket: PageTicket; tripType: TripProducts }, TripFinishResponse>;
  engagementCodesFlow: ServerAction<SelectedCodes & { tripType: TripProducts }, TripFinishResponse>;
  /**
   * The intersection makes `justification` mandatory here, even if `CheckoutRequest` leaves it
   * optional. The other fields keep their rules.
   */
  noHotelJustification: ServerAction<
    CheckoutRequest & Required<Pick<CheckoutRequest, 'justification'>>,
    NoHotelResponse
  >;
  checkoutOBFeesfare: ServerAction<CheckoutRequest, CardFeeDetails>;
  checkoutWebfare: ServerAction<CheckoutRequest, WebBookingDetailsModel>;
  /**
   * Takes the same input type as `checkoutOBFeesfare` and `checkoutWebfare`, so the compiler can't
   * catch a mix-up: only the action's name decides whether a booking is made.
   */
  checkout: ServerAction<CheckoutRequest, CheckoutResponse>;
}
