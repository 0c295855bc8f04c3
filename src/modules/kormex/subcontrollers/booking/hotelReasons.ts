import type { AnswerTo } from '#kormex/controller/server/answers';
import { listMessages, readContent } from '#kormex/controller/server/readContent';
import type { CheckoutRequest } from '#kormex/records/booking/CheckoutRequest';
import { members } from '#vanto/global/members';
import type { Booking } from './Booking';

/** Asks the traveller why the trip has no hotel, if the booking site requires a reason. */
export const hotelReasons = members<Booking>()({
  isHotelJustificationRequired(): boolean {
    const { tempCheckoutDataBackup: kept, tripFinish } = this.data;
    if (kept?.noHoteljustificationComplete || kept?.justification || tripFinish?.tripType.isHotel) return false;
    return kormex.appCtrl.getCtrl().getSiteParameters()?.SITE_JUSTIFY_NOHOTEL === 'Y';
  },

  __askForReasons(request: CheckoutRequest): void {
    this._submitJsonRequest('noHotelJustification', { ...request, justification: null }, (answer) =>
      this.__takeReasons(answer, request),
    );
  },
  __takeReasons(answer: AnswerTo<'noHotelJustification'>, request: CheckoutRequest): void {
    const model = this.__handleResponse(answer);
    if (!model) {
      this.__returnToForm(readContent(answer).errors);
      return;
    }
    this.data.tempCheckoutDataBackup = request;
    const { justifications, freeTextMandatory } = model;
    if (justifications?.length) {
      kormex.appCtrl.getCtrl().setNoHotelJustifications({ justifications, freeTextMandatory });
      this.raiseEvent({ name: 'noHotelJustification.loadTpl', messages: listMessages(model) });
    } else {
      request.noHoteljustificationComplete = true;
      this.__goOn(request);
    }
  },

  /** Sends the reason that the traveller has entered. If the booking site accepts it, continues with the booking. */
  saveNoHotelJustification(code: string, text: string): void {
    if (this.__showBooked()) return;
    const kept = this.data.tempCheckoutDataBackup;
    if (!kept) {
      this.__refuse();
      return;
    }
    const request = { ...kept, justification: { code, text }, pageTicket: kormex.appCtrl.getCtrl().getPageTicket() };
    this._submitJsonRequest('noHotelJustification', request, (answer) => {
      if (!this.__handleResponse(answer)) return;
      this.data.tempCheckoutDataBackup = request;
      this.__goOn(request);
    });
  },

  __goOn(request: CheckoutRequest): void {
    const hasPrices = !!this.data.tripFinish?.tripType.isLowCost && !this.__changesFlights();
    if (hasPrices) this.checkoutWebBookingDetails(request);
    else this.checkout(request);
  },
});
