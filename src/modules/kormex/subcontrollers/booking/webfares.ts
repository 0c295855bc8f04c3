import type { AnswerTo } from '#kormex/controller/server/answers';
import { listMessages, readContent } from '#kormex/controller/server/readContent';
import type { ConfirmedCheckOut } from '#kormex/records/booking/CheckOutData';
import type { CheckoutRequest } from '#kormex/records/booking/CheckoutRequest';
import { members } from '#vanto/global/members';
import type { Booking } from './Booking';
import type { BookingState } from './BookingState';
import { createRequest } from './createRequest';

/** Requests the final prices of low-cost flights, which the traveller then accepts on a separate page. */
export const webfares = members<Booking>()({
  checkoutWebBookingDetails(input: ConfirmedCheckOut | CheckoutRequest): void {
    if (this.__showBooked()) return;
    const request = createRequest(input);
    this.raiseEvent({ name: 'inSubtemplate.loading' });
    this.__complete(request);
    if (this.isHotelJustificationRequired()) {
      this.__askForReasons(request);
      return;
    }
    const accepted = createRequest(input, input.hotelListMOP);
    this._submitJsonRequest('checkoutWebfare', request, (answer) => this.__takePrices(answer, accepted));
  },
  __takePrices(answer: AnswerTo<'checkoutWebfare'>, accepted: CheckoutRequest): void {
    const model = this.__handleResponse(answer);
    if (!model) {
      this.__returnToForm(readContent(answer).errors);
      return;
    }
    Object.assign(this.data, { confirmation: model, webfareCheckout: accepted } satisfies BookingState);
    this.raiseEvent({ name: 'checkoutWebBookingDetails.loadTpl', messages: listMessages(model) });
  },
});
