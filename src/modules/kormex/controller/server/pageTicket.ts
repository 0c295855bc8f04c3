import { actionRules } from '#kormex/records/actions/actionRules';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { SessionData } from '../SessionData';
import type { Answer, AnswerTo } from './answers';
import { findRule, isRefused } from './messageRules';
import { readContent } from './readContent';
import type { Request } from './requests';

/** The type of a failed response. It contains no data, so it can be passed to the caller of any action. */
type Failure = Answer<never>;

/**
 * Stores the latest page ticket. The booking site sends page tickets in its responses, and accepts the next booking
 * step only with the latest one.
 */
export const pageTicket = members<Controller>()({
  setPageTicket(ticket?: string | null): void {
    Object.assign(this.data, { pageTicket: ticket, ticketUncertainty: null });
  },

  /**
   * Stores the page ticket of a response. Responses may arrive out of order, so the ticket is ignored if the stored one
   * belongs to a later request.
   */
  __takeTicket({ action, sentAt }: Request, answer: Answer): void {
    if (!actionRules[action].givesTicket) return;
    const ticket = answer.response?.model?.pageTicket;
    if (answer.error || answer.errorData || (!ticket && this.data.ticketUncertainty && isRefused(answer))) {
      this.doubtTicket();
    } else if (!ticket) {
      this.data.ticketUncertainty ??= 'possible';
    } else if (sentAt >= (this.data.ticketSentAt ?? 0)) {
      this.setPageTicket(ticket);
      this.data.ticketSentAt = sentAt;
    }
  },

  /**
   * Called when the booking site may have issued a page ticket that hasn't arrived. From now on, tickets in responses
   * to earlier requests are ignored.
   */
  doubtTicket(): void {
    Object.assign(this.data, { ticketUncertainty: 'open', ticketSentAt: performance.now() } satisfies SessionData);
  },
  /**
   * Whether the booking site may have issued a newer page ticket than the stored one. This is also the case while a
   * background request is pending whose response may contain a ticket.
   */
  __isTicketDoubtful(): boolean {
    const { ticketUncertainty, ticketSentAt } = this.data;
    const isAwaited = ({ action, sentAt }: Request): boolean =>
      !!actionRules[action].isSilent && !!actionRules[action].givesTicket && sentAt > (ticketSentAt ?? 0);
    return ticketUncertainty === 'open' || this.__requests.some(isAwaited);
  },

  /**
   * Requests the trip list in order to get a new page ticket, and then calls `goOn`. If the request fails and no ticket
   * arrives, calls `fail` instead.
   */
  __renewTicket(goOn: () => void, fail = (answer: Failure): void => void this.__handleResponse(answer)): void {
    const take = (answer: AnswerTo<'getPnrsList'>): void => {
      const ticket = answer.response?.model?.pageTicket;
      const { errors, fatalErrors } = readContent(answer);
      const messageBean = [...fatalErrors, ...errors].find((message) => !findRule(message, answer).isHarmless);
      if (ticket || !(answer.dropped || messageBean)) {
        this.data.ticketUncertainty = 'possible';
        if (ticket) this.setPageTicket(ticket);
        goOn();
      } else {
        // Pass on only the message, so that the caller doesn't mistake the trip list for the response to its own
        // action.
        fail({ ...answer, response: { messageBean } });
      }
    };
    this.doubtTicket();
    this._submitJsonRequest('getPnrsList', { category: 'PLANNED', isCached: true }, { fn: take });
  },
});
