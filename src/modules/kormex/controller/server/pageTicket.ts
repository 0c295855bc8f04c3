import { createGeneralMessage } from '#kormex/js/shared/generalMessage';
import { isText } from '#kormex/js/shared/shapes';
import { actionRules } from '#kormex/records/actions/actionRules';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { Answer, AnswerTo } from './answers';
import type { Request } from './requests';

/** An answer of errors alone, which fits every request. */
type Failure = Answer<never>;

/** Each step of a booking brings a page ticket, and the site takes the next step only with the newest one. */
export const pageTicket = members<Controller>()({
  setPageTicket(ticket?: string | null): void {
    Object.assign(this.data, { pageTicket: ticket, isTicketDoubtful: false });
  },

  /** Takes the page ticket of an answer. The answer to an earlier request may come last, and changes nothing then. */
  __takeTicket({ action, sentAt }: Request, { error, response }: Answer): void {
    if (error) {
      this.doubtTicket();
      return;
    }
    const { pageTicket: ticket, errors } = response?.model ?? { errors: true };
    const isMissing = !errors && !!actionRules[action].givesTicket;
    if (sentAt < (this.data.ticketSentAt ?? 0) || !(isText(ticket) || isMissing)) return;
    if (ticket) this.setPageTicket(ticket);
    else this.doubtTicket();
    this.data.ticketSentAt = sentAt;
  },

  /** The site may have issued a ticket that has not come here. Answers to earlier requests bring none that counts. */
  doubtTicket(): void {
    Object.assign(this.data, { isTicketDoubtful: true, ticketSentAt: performance.now() });
  },

  /** Gets a new page ticket, which comes with the trip list. `fail` hears when there is none to be had. */
  __renewTicket(goOn: () => void, fail = (answer: Failure): void => void this.__handleResponse(answer)): void {
    const take = (answer: AnswerTo<'getPnrsList'>): void => {
      const { pageTicket: ticket, errors } = answer.response?.model ?? {};
      if (ticket) goOn();
      else if (answer.dropped || errors?.length) fail(answer as Failure);
      else fail({ error: true, errorData: { messageBean: createGeneralMessage() } });
    };
    this.doubtTicket();
    this._submitJsonRequest('getPnrsList', { category: 'PLANNED', isCached: true }, { fn: take });
  },
});
