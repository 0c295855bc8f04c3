import { refuseOffline } from '#kormex/js/page/refuseOffline';
import { createGeneralMessage } from '#kormex/js/shared/generalMessage';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { Answer, AnswerModel, AnswerTo } from './answers';
import { readContent } from './readContent';

/** An answer of errors alone, which fits every request. */
type Failure = Answer<never>;

/** Each step of a booking brings a page ticket, and the site takes the next step only with the newest one. */
export const pageTicket = members<Controller>()({
  setPageTicket(ticket?: string | null): void {
    Object.assign(this.data, { pageTicket: ticket, isTicketDoubtful: false });
  },

  /** From the answer to a step. That of an earlier request may come last, and changes nothing then. */
  __takeTicket({ pageTicket: ticket }: AnswerModel): void {
    const { answeredRequest = 0, ticketRequest = 0 } = this.data;
    if (Number(answeredRequest) < Number(ticketRequest)) return;
    if (ticket) this.setPageTicket(ticket);
    else this.doubtTicket();
    this.data.ticketRequest = answeredRequest;
  },

  /** The site may have issued a ticket that has not come here, or will. What was asked for before brings none that counts. */
  doubtTicket(): void {
    Object.assign(this.data, { isTicketDoubtful: true, ticketRequest: performance.now() });
  },

  /** Goes on once session and ticket are good. `fail` gets the answer when there is no ticket to be had. */
  withTicket(goOn: () => void, fail?: (answer: Failure) => void): void {
    if (refuseOffline(this)) return;
    if (!this.checkSessionTimeout()) this.sessionExpired();
    else if (this.data.isTicketDoubtful) this.__renewTicket(goOn, fail);
    else goOn();
  },

  /** The trip list comes with a new page ticket; the list itself is not wanted. */
  __renewTicket(goOn: () => void, fail?: (answer: Failure) => void): void {
    const take = (answer: AnswerTo<'getPnrsList'>): void => {
      const ticket = answer.response?.model?.pageTicket;
      if (ticket) {
        this.setPageTicket(ticket);
        goOn();
        return;
      }
      const isRefused = readContent(answer).errors.length > 0;
      const failure = isRefused ? answer : { error: true, errorData: { messageBean: createGeneralMessage() } };
      if (fail) fail(failure as Failure);
      else this.__handleResponse(failure);
    };
    this.doubtTicket();
    this._submitJsonRequest('getPnrsList', { category: 'PLANNED', isCached: true }, { fn: take });
  },
});
