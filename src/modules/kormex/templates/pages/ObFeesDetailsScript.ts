import { stop, type TapEvent } from '#kormex/js/page/taps';
import type { CardFeeDetails } from '#kormex/records/booking/CardFeeDetails';
import type { CheckoutRequest } from '#kormex/records/booking/CheckoutRequest';

/** Asks the traveller to accept a card fee, and then continues the booking. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.ObFeesDetailsScript',
  $fields: {} as {
    dataModel: CardFeeDetails | undefined;
    /** The checkout request, which is sent when the traveller accepts the fee. */
    tempData: CheckoutRequest | null | undefined;
  },
  $prototype: {
    $dataReady(): void {
      const { bookingCtrl } = this.moduleCtrl;
      this.dataModel = bookingCtrl.getObFeesData();
      this.tempData = bookingCtrl.gettempData();
    },
    getScrollAreaId(): string {
      return 'iScrollWrapper';
    },

    clickCheckout(event: TapEvent): void {
      stop(event);
      const { tempData, dataModel } = this;
      if (!tempData) return;
      this.moduleCtrl.bookingEntryPoint(
        'checkout',
        Object.assign(tempData, { pageTicket: dataModel?.pageTicket, isObFeesFlowDone: true }),
      );
    },
  },
});
