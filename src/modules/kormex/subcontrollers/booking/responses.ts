import { isSessionEndMessage } from '#kormex/controller/server/messageRules';
import { readResponse } from '#kormex/controller/server/readResponse';
import type { ActionResponse, ResponseModel, ResponseTo } from '#kormex/controller/server/responses';
import type { BookingActions } from '#kormex/records/actions/BookingActions';
import * as codes from '#kormex/records/messageCodes';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import type { EventOf } from '#types/definitions';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Booking } from './Booking';

interface BookingEvent {
  name: EventOf<'modules.kormex.subcontrollers.IBookingCtrl'>;
  /** Strings are texts for the loading indicator. Records are messages to the traveller. */
  messages?: string[] | ServerMessage[] | null;
}

/** Sends the requests of the checkout steps through the main controller, and evaluates the responses. */
export const responses = defineMembers<Booking>()({
  raiseEvent(event: BookingEvent): void {
    kormex.appCtrl.logInfo(`${this.$class}::${event.name}`);
    this.$raiseEvent({ ...event });
  },

  _submitJsonRequest<Name extends keyof BookingActions>(
    action: Name,
    input: BookingActions[Name]['input'],
    onResponse: (response: ResponseTo<Name>) => void,
  ): void {
    const handleResponse = (response: ResponseTo<Name>): void => {
      if (response.noResponseReason === 'doubt') this.__leaveUncertainCheckout();
      // Don't call `onResponse` if another step is in progress ("busy") or the session has ended ("session").
      else if (!response.noResponseReason || response.noResponseReason === 'offline') onResponse(response);
    };
    kormex.appCtrl.getCtrl()._submitJsonRequest<Name, unknown>(action, input, { fn: handleResponse });
  },

  /**
   * Shows the messages of a response, or reports that the session has ended. Returns the content of the response, or
   * null if the booking can't continue.
   */
  __handleResponse<Model>(response: ActionResponse<Model>): (Model & ResponseModel) | null {
    if (response.noResponseReason) return null;
    const { appCtrl } = kormex;
    const { model, errors: regularErrors, fatalErrors, warnings } = readResponse(response);
    const errors = [...regularErrors, ...fatalErrors];
    const errorCodes = errors.map(({ code }) => String(code));
    if (errors.some(isSessionEndMessage)) {
      this.raiseEvent({ name: 'session.Expired' });
      return null;
    }
    if (errorCodes.includes(codes.discountCardsRefused)) appCtrl.getCtrl().setSubscribersData(null);
    if (errorCodes.includes(codes.planRefused)) {
      this.raiseEvent({ name: 'inSubtemplate.loaded' });
      appCtrl.load('kormex/summary', errors);
      return null;
    }
    this.__setBaggageWarningText(warnings);
    if (errors.length) this.raiseEvent({ name: 'error.display', messages: [...errors, ...warnings] });
    else if (warnings.length) this.raiseEvent({ name: 'warning.display', messages: warnings });
    return errors.length && !errorCodes.includes(codes.formRemark) ? null : (model ?? null);
  },

  __setBaggageWarningText(messages: ServerMessage[]): void {
    const { priceInfo, baggageInformation } = this.getResourceSet().res.webBookingDetails.label;
    for (const message of messages) {
      if (String(message.code) !== codes.bagsNotIncluded) continue;
      Object.assign(message, { localizedMessage: `${priceInfo}<br/><br/>${baggageInformation}`, type: 'W' });
    }
  },
});
