/*
 * Sends the booking steps to the site one at a time and evaluates the answers.
 * `_submitJsonRequest` checks the connection, the session and any unanswered checkout, then
 * `__send` marks the step as open and passes its answer to the caller. A checkout that ended in an
 * error stays in `this.data.unanswered` and limits what may be sent next. `__handleResponse` turns
 * an answer into messages and returns the model if the booking can continue.
 */
import type { Answer, AnswerModel, AnswerTo } from '#kormex/controller/server/answers';
import { completeAnswer } from '#kormex/controller/server/completeAnswer';
import { isSessionOver } from '#kormex/controller/server/messageRules';
import { readContent } from '#kormex/controller/server/readContent';
import { postAction } from '#kormex/io/postAction';
import { dropUndefined } from '#kormex/js/shared/dropUndefined';
import { createOfflineMessages } from '#kormex/js/shared/offlineMessages';
import type { BookingActions } from '#kormex/records/actions/BookingActions';
import { timeoutOf } from '#kormex/records/actions/timeouts';
import type { PageTicket } from '#kormex/records/PageTicket';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import type { EventOf } from '#types/definitions';
import { members } from '#vanto/global/members';
import type { Booking } from './Booking';

interface BookingEvent {
  name: EventOf<'modules.kormex.subcontrollers.IBookingCtrl'>;
  /** Texts of the loader, or messages. */
  messages?: string[] | ServerMessage[] | null;
}

/** How early the session counts as ended, in milliseconds. */
const reserve = 30_000;
const minute = 60_000;

/** The booking can go on in spite of it. */
const harmless = '2223';

/** Carries the steps of a booking to the site, one at a time, and judges the answers. */
export const transport = members<Booking>()({
  raiseEvent(event: BookingEvent): void {
    kormex.appCtrl.logInfo(`${this.$class}::${event.name}`);
    this.$raiseEvent({ ...event });
  },

  /** While a step waits for its answer, another tap sends nothing: it might book twice. */
  _submitJsonRequest<Name extends keyof BookingActions>(
    action: Name,
    input: BookingActions[Name]['input'],
    receive: (answer: AnswerTo<Name>) => void,
  ): void {
    const { appCtrl } = kormex;
    // The mark is only set in `__send`. Two taps can both get past this line while `withTicket` is
    // at work, so `__send` checks again.
    if (this.__openStep) return;
    if (!appCtrl.isOnline() && !appCtrl.isDemoMode()) {
      this.__refuseOffline();
      return;
    }
    if (!appCtrl.isDemoMode() && !this.checkSessionTimeout()) {
      this.raiseEvent({ name: 'session.Expired' });
      return;
    }
    const main = appCtrl.getCtrl();
    // The ticket is read when `send` runs, so a ticket that changes after this line is still
    // picked up.
    const send = (): void => this.__send(action, input, main.getPageTicket(), receive);
    const { unanswered } = this.data;
    if (!unanswered) {
      main.withTicket(send, (answer) => {
        this.__handleResponse(answer);
        // `__handleResponse` returns only the model, so the errors are read again for the form.
        this.__returnToForm(readContent(answer).errors);
      });
    } else if (action === 'checkout' && vanto.utils.Json.equals(dropUndefined(input), unanswered)) {
      // Exactly as it was sent, it is made once, and answered now
      send();
    } else {
      // The result of the earlier checkout is unknown, so a different request could lead to a
      // second booking.
      this.__leaveForm();
    }
  },
  __send<Name extends keyof BookingActions>(
    action: Name,
    input: BookingActions[Name]['input'],
    pageTicket: PageTicket,
    receive: (answer: AnswerTo<Name>) => void,
  ): void {
    const { appCtrl } = kormex;
    if (this.__openStep) return;
    vanto.core.IO.defaultTimeout = timeoutOf(action);
    // Starts the idle period that `checkSessionTimeout` measures.
    localStorage.setObject('sleepTimestamp', Date.now());
    // The ticket comes last so that it replaces an older one in the input.
    const sent = dropUndefined({ ...input, pageTicket });
    // An empty object is enough, because steps are compared by identity. A late answer to an
    // abandoned step no longer matches and is ignored.
    const step = {};
    this.__openStep = step;
    const take = (given: Answer): void => {
      // Otherwise its traveller has left
      if (this.__openStep !== step) return;
      // Cleared before `receive` runs, since `receive` may send the next step at once and would
      // otherwise be blocked.
      this.__openStep = null;
      const answer = completeAnswer(action, given);
      if (answer.error) appCtrl.getCtrl().doubtTicket();
      // The end of the session leaves open what became of an earlier try
      const isTold = !readContent(answer).errors.some(isSessionOver);
      // An error keeps the request and a normal answer clears it. If a checkout fails and its
      // repetition reports the end of the session, the first request stays stored.
      if (action === 'checkout' && isTold) this.data.unanswered = answer.error ? sent : null;
      receive(answer);
    };
    if (globalThis.plugins?.nativeHttpRequest && !appCtrl.isDemoMode()) {
      postAction(this, action, sent, (answer, session) => {
        // Set before `take`, so that a request sent from `receive` already has this session.
        if (session) appCtrl.getCtrl().setSession({ paramName: 'jsessionid', id: session.id });
        take(answer);
      });
    } else {
      this.submitJsonRequest(action, sent, { fn: take, scope: this });
    }
  },

  /** False when the session has timed out. */
  checkSessionTimeout(): boolean {
    const { timeout } = this.data;
    // Without its own session the result is false, even if no timeout is set.
    if (!kormex.appCtrl.getCtrl().ownsSession()) return false;
    // If no time is stored, 0 makes the session count as timed out as soon as a timeout is set.
    const lastUse = localStorage.getObject<number>('sleepTimestamp', Number.isFinite) ?? 0;
    // With a timeout of 20 minutes, the limit is 20 * 60,000 - 30,000 = 1,170,000 ms, so the
    // session counts as ended after 19.5 minutes.
    return !timeout || Date.now() <= lastUse + timeout * minute - reserve;
  },

  __refuseOffline(): void {
    const messages = createOfflineMessages(this.getResourceSet().res);
    this.raiseEvent({ name: 'login.loaded' });
    this.raiseEvent({ name: 'error.display', messages });
    this.__returnToForm(messages);
  },

  /** Shows what the booking site says; gives the answer's model when the booking can go on. */
  __handleResponse<Model>(answer: Answer<Model>): (Model & AnswerModel) | null {
    const { appCtrl } = kormex;
    const main = appCtrl.getCtrl();
    const { model, errors: own, fatalErrors, warnings } = readContent(answer);
    const errors = [...own, ...fatalErrors];
    // Done before the returns below, so that a new ticket is kept even if the answer contains
    // errors.
    if (model?.pageTicket) main.setPageTicket(model.pageTicket);
    const codes = errors.map(({ code }) => String(code));
    if (errors.some(isSessionOver)) {
      this.raiseEvent({ name: 'session.Expired' });
      return null;
    }
    if (codes.includes('9205')) main.setSubscribersData(null);
    if (codes.includes('19595')) {
      this.raiseEvent({ name: 'inSubtemplate.loaded' });
      // The errors go to the summary page instead of being raised as `error.display` here.
      appCtrl.load('kormex/summary', errors);
      return null;
    }
    this.__explainPrices(warnings);
    if (errors.length) this.raiseEvent({ name: 'error.display', messages: [...errors, ...warnings] });
    else if (warnings.length) this.raiseEvent({ name: 'warning.display', messages: warnings });
    // One error with the harmless code is enough to return the model, even beside other errors.
    // Without it, any error gives null, although a model may exist.
    return errors.length && !codes.includes(harmless) ? null : (model ?? null);
  },

  // Changes the messages in place, so it has to run before they are raised.
  __explainPrices(messages: ServerMessage[]): void {
    const { priceInfo, baggageInformation } = this.getResourceSet().res.webBookingDetails.label;
    for (const message of messages) {
      if (String(message.code) !== '7685') continue;
      Object.assign(message, { localizedMessage: `${priceInfo}<br/><br/>${baggageInformation}`, type: 'W' });
    }
  },
});
