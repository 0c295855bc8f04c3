/*
 * Runs the price check for web fares in two steps. The first method builds the request and either
 * sends it or hands it to the step that asks for a hotel reason. The response handler then stores
 * the prices and a second checkout request in the booking's shared data and opens the confirmation
 * page.
 */
import { listErrorsAndWarnings, readResponse } from '#kormex/controller/server/readResponse';
import type { ResponseTo } from '#kormex/controller/server/responses';
import type { ConfirmedCheckOut } from '#kormex/records/booking/CheckOutData';
import type { CheckoutRequest } from '#kormex/records/booking/CheckoutRequest';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Booking } from './Booking';
import type { BookingState } from './BookingState';
import { createCheckoutRequest } from './createCheckoutRequest';

/** Requests the final prices of low-cost flights, which the traveller then accepts on a separate page. */
export const webfares = defineMembers<Booking>()({
  /** If `skipsHotelReason` is true, the traveller isn't asked why the trip has no hotel. */
  checkoutWebBookingDetails(input: ConfirmedCheckOut | CheckoutRequest, skipsHotelReason = false): void {
    if (this.__showConfirmationIfBooked()) return;
    const request = createCheckoutRequest(input);
    this.raiseEvent({ name: 'inSubtemplate.loading' });
    this.__addJustificationAndPageTicket(request);
    if (!skipsHotelReason && this.isHotelJustificationRequired()) {
      this.__requestNoHotelReasons(request);
      return;
    }
    // Built separately from the price request, with the input's `hotelListMOP`. It isn't sent
    // here, but travels through the callback to be stored with the prices.
    const bookingRequest = createCheckoutRequest(input, input.hotelListMOP);
    this._submitJsonRequest('checkoutWebfare', request, (response) =>
      this.__onWebfarePricesResponse(response, bookingRequest),
    );
  },
  __onWebfarePricesResponse(response: ResponseTo<'checkoutWebfare'>, bookingRequest: CheckoutRequest): void {
    const model = this.__handleResponse(response);
    if (!model) {
      // Without a usable model nothing is stored, and the errors are read from the raw response.
      this.__returnToCheckoutForm(readResponse(response).errors);
      return;
    }
    Object.assign(this.data, { confirmation: model, webfareCheckout: bookingRequest } satisfies BookingState);
    this.raiseEvent({ name: 'checkoutWebBookingDetails.loadTpl', messages: listErrorsAndWarnings(model) });
  },
});
