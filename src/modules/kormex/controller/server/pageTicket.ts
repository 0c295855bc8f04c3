import { actionRules } from '#kormex/records/actions/actionRules';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import type { SessionData } from '../SessionData';
import { findMessageRule, isRefused } from './messageRules';
import { readResponse } from './readResponse';
import type { Request } from './requests';
import type { ActionResponse, ResponseTo } from './responses';

/** The type of a failed response. It contains no data, so it can be passed to the caller of any action. */
type FailedResponse = ActionResponse<never>;

/**
 * Stores the latest page ticket. The booking site sends page tickets in its responses, and accepts the next booking
 * step only with the latest one.
 */
export const pageTicket = defineMembers<Controller>()({
  setPageTicket(ticket?: string | null): void {
    Object.assign(this.data, { pageTicket: ticket, ticketUncertainty: null });
  },

  /**
   * Stores the page ticket of a response. Responses may arrive out of order, so the ticket is ignored if the stored one
   * belongs to a later request.
   */
  __updatePageTicket({ action, sentAt }: Request, response: ActionResponse): void {
    if (!actionRules[action].returnsPageTicket) return;
    const ticket = response.response?.model?.pageTicket;
    if (response.error || response.errorData || (!ticket && this.data.ticketUncertainty && isRefused(response))) {
      this.markTicketUncertain();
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
  markTicketUncertain(): void {
    Object.assign(this.data, { ticketUncertainty: 'open', ticketSentAt: performance.now() } satisfies SessionData);
  },
  /**
   * Whether the booking site may have issued a newer page ticket than the stored one. This is also the case while a
   * background request is pending whose response may contain a ticket.
   */
  __isTicketUncertain(): boolean {
    const { ticketUncertainty, ticketSentAt } = this.data;
    const mayReturnTicket = ({ action, sentAt }: Request): boolean =>
      !!actionRules[action].isSilent && !!actionRules[action].returnsPageTicket && sentAt > (ticketSentAt ?? 0);
    return ticketUncertainty === 'open' || this.__requests.some(mayReturnTicket);
  },

  /**
   * Requests the trip list in order to get a new page ticket, and then calls `onSuccess`. If the request fails and no
   * ticket arrives, calls `onFailure` instead.
   */
  __requestNewTicket(
    onSuccess: () => void,
    onFailure = (response: FailedResponse): void => void this.__handleResponse(response),
  ): void {
    const onResponse = (response: ResponseTo<'getPnrsList'>): void => {
      const ticket = response.response?.model?.pageTicket;
      const { errors, fatalErrors } = readResponse(response);
      const messageBean = [...fatalErrors, ...errors].find((message) => !findMessageRule(message, response).isHarmless);
      if (ticket || !(response.noResponseReason || messageBean)) {
        this.data.ticketUncertainty = 'possible';
        if (ticket) this.setPageTicket(ticket);
        onSuccess();
      } else {
        // Pass on only the message, so that the caller doesn't mistake the trip list for the response to its own
        // action.
        onFailure({ ...response, response: { messageBean } });
      }
    };
    this.markTicketUncertain();
    this._submitJsonRequest('getPnrsList', { category: 'PLANNED', isCached: true }, { fn: onResponse });
  },
});
