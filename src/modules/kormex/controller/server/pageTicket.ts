import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { AnswerModel, AnswerTo } from './answers';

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

  /** Goes on once the ticket is the one that counts. */
  withTicket(goOn: () => void): void {
    if (this.data.isTicketDoubtful) this.__renewTicket(goOn);
    else goOn();
  },

  /** The trip list comes with a new page ticket; the list itself is not wanted. */
  __renewTicket(goOn: () => void): void {
    const take = (answer: AnswerTo<'getPnrsList'>): void => {
      const model = this.__handleResponse(answer);
      if (!model) return;
      this.setPageTicket(model.pageTicket);
      goOn();
    };
    this.doubtTicket();
    this._submitJsonRequest('getPnrsList', { category: 'PLANNED', isCached: true }, { fn: take });
  },
});
