import { actionRules } from '#kormex/records/actions/actionRules';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { SessionData } from '../SessionData';
import type { Answer, AnswerTo } from './answers';
import { findRule, isRefused } from './messageRules';
import { readContent } from './readContent';
import type { Request } from './requests';

/** An answer of errors alone, which fits every request. */
type Failure = Answer<never>;

/**
 * The steps of a booking bring page tickets, and the site takes the next step only with the newest one. Until a site gives
 * another, the last one counts.
 */
export const pageTicket = members<Controller>()({
  setPageTicket(ticket?: string | null): void {
    Object.assign(this.data, { pageTicket: ticket, ticketDoubt: null });
  },

  /** Takes the page ticket of an answer. The answer to an earlier request may come last, and changes nothing then. */
  __takeTicket({ action, sentAt }: Request, answer: Answer): void {
    if (!actionRules[action].givesTicket) return;
    const ticket = answer.response?.model?.pageTicket;
    if (answer.error || answer.errorData || (!ticket && this.data.ticketDoubt && isRefused(answer))) {
      this.doubtTicket();
    } else if (!ticket) {
      this.data.ticketDoubt ??= 'possible';
    } else if (sentAt >= (this.data.ticketSentAt ?? 0)) {
      this.setPageTicket(ticket);
      this.data.ticketSentAt = sentAt;
    }
  },

  /** The site may have issued a ticket that has not come here. Answers to earlier requests bring none that counts. */
  doubtTicket(): void {
    Object.assign(this.data, { ticketDoubt: 'open', ticketSentAt: performance.now() } satisfies SessionData);
  },
  /** A look-up leaves with each letter, and the traveller may go on before its answer, which brings a ticket. */
  __isTicketDoubtful(): boolean {
    const { ticketDoubt, ticketSentAt } = this.data;
    const isAwaited = ({ action, sentAt }: Request): boolean =>
      !!actionRules[action].isSilent && !!actionRules[action].givesTicket && sentAt > (ticketSentAt ?? 0);
    return ticketDoubt === 'open' || this.__requests.some(isAwaited);
  },

  /** Gets a new page ticket, which may come with the trip list. `fail` hears that there is no answer to go on with. */
  __renewTicket(goOn: () => void, fail = (answer: Failure): void => void this.__handleResponse(answer)): void {
    const take = (answer: AnswerTo<'getPnrsList'>): void => {
      const ticket = answer.response?.model?.pageTicket;
      const { errors, fatalErrors } = readContent(answer);
      const messageBean = [...fatalErrors, ...errors].find((message) => !findRule(message, answer).isHarmless);
      if (ticket || !(answer.dropped || messageBean)) {
        this.data.ticketDoubt = 'possible';
        if (ticket) this.setPageTicket(ticket);
        goOn();
      } else {
        // Nobody takes the list for an answer of another kind
        fail({ ...answer, response: { messageBean } });
      }
    };
    this.doubtTicket();
    this._submitJsonRequest('getPnrsList', { category: 'PLANNED', isCached: true }, { fn: take });
  },
});
