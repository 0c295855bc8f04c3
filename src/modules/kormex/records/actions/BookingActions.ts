import type { CardFeeDetails } from '../booking/CardFeeDetails';
import type { CheckoutRequest } from '../booking/CheckoutRequest';
import type { ChosenCodes } from '../booking/ChosenCodes';
import type { CheckoutAnswer } from '../booking/ConfirmationData';
import type { NoHotelAnswer } from '../booking/NoHotelJustifications';
import type { TripFinishAnswer } from '../booking/TripFinishModel';
import type { TripProducts } from '../booking/TripProducts';
import type { WebBookingDetailsModel } from '../booking/WebBookingDetailsModel';
import type { PageTicket } from '../PageTicket';
import type { ServerAction } from './ServerAction';

/** The server actions (requests to the booking site) of the checkout steps. Only `checkout` makes a booking. */
export interface BookingActions {
  tripFinish: ServerAction<{ pageTicket: PageTicket; tripType: TripProducts }, TripFinishAnswer>;
  engagementCodesFlow: ServerAction<ChosenCodes & { tripType: TripProducts }, TripFinishAnswer>;
  noHotelJustification: ServerAction<CheckoutRequest & Required<Pick<CheckoutRequest, 'justification'>>, NoHotelAnswer>;
  checkoutOBFeesfare: ServerAction<CheckoutRequest, CardFeeDetails>;
  checkoutWebfare: ServerAction<CheckoutRequest, WebBookingDetailsModel>;
  checkout: ServerAction<CheckoutRequest, CheckoutAnswer>;
}
