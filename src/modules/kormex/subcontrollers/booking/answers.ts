import type { Answer, AnswerModel, AnswerTo } from '#kormex/controller/server/answers';
import { isSessionOver } from '#kormex/controller/server/messageRules';
import { readContent } from '#kormex/controller/server/readContent';
import type { BookingActions } from '#kormex/records/actions/BookingActions';
import * as codes from '#kormex/records/messageCodes';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import type { EventOf } from '#types/definitions';
import { members } from '#vanto/global/members';
import type { Booking } from './Booking';

interface BookingEvent {
  name: EventOf<'modules.kormex.subcontrollers.IBookingCtrl'>;
  /** Strings are texts for the loading indicator. Records are messages to the traveller. */
  messages?: string[] | ServerMessage[] | null;
}

/** Sends the requests of the checkout steps through the main controller, and evaluates the responses. */
export const answers = members<Booking>()({
  raiseEvent(event: BookingEvent): void {
    kormex.appCtrl.logInfo(`${this.$class}::${event.name}`);
    this.$raiseEvent({ ...event });
  },

  _submitJsonRequest<Name extends keyof BookingActions>(
    action: Name,
    input: BookingActions[Name]['input'],
    receive: (answer: AnswerTo<Name>) => void,
  ): void {
    const take = (answer: AnswerTo<Name>): void => {
      if (answer.dropped === 'doubt') this.__leaveForm();
      // Don't call `receive` if another step is in progress ("busy") or the session has ended ("session").
      else if (!answer.dropped || answer.dropped === 'offline') receive(answer);
    };
    kormex.appCtrl.getCtrl()._submitJsonRequest<Name, unknown>(action, input, { fn: take });
  },

  /**
   * Shows the messages of a response, or reports that the session has ended. Returns the content of the response, or
   * null if the booking can't continue.
   */
  __handleResponse<Model>(answer: Answer<Model>): (Model & AnswerModel) | null {
    if (answer.dropped) return null;
    const { appCtrl } = kormex;
    const { model, errors: own, fatalErrors, warnings } = readContent(answer);
    const errors = [...own, ...fatalErrors];
    const told = errors.map(({ code }) => String(code));
    if (errors.some(isSessionOver)) {
      this.raiseEvent({ name: 'session.Expired' });
      return null;
    }
    if (told.includes(codes.discountCardsRefused)) appCtrl.getCtrl().setSubscribersData(null);
    if (told.includes(codes.planRefused)) {
      this.raiseEvent({ name: 'inSubtemplate.loaded' });
      appCtrl.load('kormex/summary', errors);
      return null;
    }
    this.__explainPrices(warnings);
    if (errors.length) this.raiseEvent({ name: 'error.display', messages: [...errors, ...warnings] });
    else if (warnings.length) this.raiseEvent({ name: 'warning.display', messages: warnings });
    return errors.length && !told.includes(codes.formRemark) ? null : (model ?? null);
  },

  __explainPrices(messages: ServerMessage[]): void {
    const { priceInfo, baggageInformation } = this.getResourceSet().res.webBookingDetails.label;
    for (const message of messages) {
      if (String(message.code) !== codes.bagsNotIncluded) continue;
      Object.assign(message, { localizedMessage: `${priceInfo}<br/><br/>${baggageInformation}`, type: 'W' });
    }
  },
});
