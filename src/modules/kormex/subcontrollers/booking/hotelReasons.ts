/*
 * Puts a question between the checkout form and the booking when a trip without a hotel needs a
 * reason. `checkout` hands over its request, which is kept in `tempCheckoutDataBackup` while the
 * traveller chooses. Once a reason is accepted, or none is needed, the checkout starts again with
 * that request.
 */
import { listErrorsAndWarnings, readResponse } from '#kormex/controller/server/readResponse';
import type { ResponseTo } from '#kormex/controller/server/responses';
import type { CheckoutRequest } from '#kormex/records/booking/CheckoutRequest';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Booking } from './Booking';

/** Asks the traveller why the trip has no hotel, if the booking site requires a reason. */
export const hotelReasons = defineMembers<Booking>()({
  isHotelJustificationRequired(): boolean {
    const { tempCheckoutDataBackup: storedRequest, tripFinish } = this.data;
    // A stored reason, or the mark that none is needed, ends the question. Without this, the
    // restarted checkout would ask again.
    if (storedRequest?.noHoteljustificationComplete || storedRequest?.justification || tripFinish?.tripType.isHotel)
      return false;
    return kormex.appCtrl.getCtrl().getSiteParameters()?.SITE_JUSTIFY_NOHOTEL === 'Y';
  },

  __requestNoHotelReasons(request: CheckoutRequest): void {
    // The null goes into a copy and asks for the list of reasons. `saveNoHotelJustification` uses
    // the same action with the reason filled in.
    this._submitJsonRequest('noHotelJustification', { ...request, justification: null }, (response) =>
      this.__onNoHotelReasonsResponse(response, request),
    );
  },
  __onNoHotelReasonsResponse(response: ResponseTo<'noHotelJustification'>, request: CheckoutRequest): void {
    const model = this.__handleResponse(response);
    if (!model) {
      // The messages have already been shown. The errors are passed on because the form must not
      // reopen after the session has ended.
      this.__returnToCheckoutForm(readResponse(response).errors);
      return;
    }
    // Must be stored before the event below, since `saveNoHotelJustification` reads it.
    this.data.tempCheckoutDataBackup = request;
    const { justifications, freeTextMandatory } = model;
    if (justifications?.length) {
      kormex.appCtrl.getCtrl().setNoHotelJustifications({ justifications, freeTextMandatory });
      this.raiseEvent({ name: 'noHotelJustification.loadTpl', messages: listErrorsAndWarnings(model) });
    } else {
      // The stored request is the same object, so this also marks the backup.
      request.noHoteljustificationComplete = true;
      this.__continueCheckout(request);
    }
  },

  /** Sends the reason that the traveller has entered. If the booking site accepts it, continues with the booking. */
  saveNoHotelJustification(code: string, text: string): void {
    if (this.__showConfirmationIfBooked()) return;
    const storedRequest = this.data.tempCheckoutDataBackup;
    if (!storedRequest) {
      this.__showGeneralError();
      return;
    }
    // A new object leaves the stored request without a reason until the response is accepted, so
    // the traveller can try another one.
    const request = {
      ...storedRequest,
      justification: { code, text },
      pageTicket: kormex.appCtrl.getCtrl().getPageTicket(),
    };
    this._submitJsonRequest('noHotelJustification', request, (response) => {
      if (!this.__handleResponse(response)) return;
      // Needed before continuing, because the restarted `checkout` looks for the reason here.
      this.data.tempCheckoutDataBackup = request;
      this.__continueCheckout(request);
    });
  },

  __continueCheckout(request: CheckoutRequest): void {
    const needsWebfarePrices = !!this.data.tripFinish?.tripType.isLowCost && !this.__isChangingTripWithFlights();
    if (needsWebfarePrices) this.checkoutWebBookingDetails(request);
    else this.checkout(request);
  },
});
