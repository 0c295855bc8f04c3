import type { AnswerTo } from '#kormex/controller/server/answers';
import { listMessages, readContent } from '#kormex/controller/server/readContent';
import type { CheckoutRequest } from '#kormex/records/booking/CheckoutRequest';
import { members } from '#vanto/global/members';
import type { Booking } from './Booking';

/** Some sites want to know why a trip has no hotel. */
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

  /** Called by the page that has asked for the reason. It stays until the site has taken that. */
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
