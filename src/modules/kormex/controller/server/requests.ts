import { findAll, isShown } from '#kormex/js/access/elements';
import { recheckInterval } from '#kormex/js/page/recheckInterval';
import { actionRules } from '#kormex/records/actions/actionRules';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import { hasSessionEnded } from './messageRules';
import { normaliseResponse } from './normaliseResponse';
import { getBookedTrips, hasBooking } from './responseShapes';
import type { ActionResponse } from './responses';

/** A request that has been sent to the booking site. */
export interface Request {
  action: ActionName;
  /** The data that was sent, including the page ticket. */
  input: Record<string, unknown>;
  sentAt: number;
  /** The record locator of the booked trip that is being changed, or null if there is none. */
  trip: string | null;
  /** True if the same request was sent before, but its response was lost. */
  isRepeated?: boolean;
  /** True for a booking request if its session ended before the response arrived. */
  isFromEndedSession?: boolean;
  /** The response to a booking whose session has ended. It is stored until it can be shown to the traveller. */
  response?: ActionResponse;
  /**
   * The record locators of trips that were cancelled after this request was sent. The trip booked by this request may
   * be one of them.
   */
  cancelled?: string[];
  /** True if the first page after a login waits for the response to this request. */
  isNeededForFirstPage?: boolean;
  /** Repeats the step that sent this request. Called after the next login if the session has ended. */
  runAfterLogin?(): void;
  /** Passes the response to the code that requested the action. */
  end(response: ActionResponse): void;
}

const isBookingRequest = ({ action }: Request): boolean => actionRules[action].changes === 'booking';

/**
 * Keeps track of the pending requests to the booking site. A request ends when its response arrives, and usually also
 * when the device goes offline or the session ends.
 */
export const requests = defineMembers<Controller>()({
  /** Whether any request is pending. Bookings sent in a previous session don't count. */
  hasPendingRequests(): boolean {
    return this.__requests.some(({ isFromEndedSession }) => !isFromEndedSession);
  },
  /** Whether the current page shows the result of a booking or of an approver's decision. */
  __isBookingOrApprovalResultShown(): boolean {
    return this.getCurrentLayout() === 'kormex/tripConfirmation' || findAll('#confirmed').some(isShown);
  },
  /**
   * Whether the application may open another page by itself. It may not while a result, a message or a question is
   * shown, or while a pending request is about to open a page.
   */
  canOpenPageAutomatically(): boolean {
    // Background requests don't open a page, except for the trip list that the first page after a login waits for.
    const willOpenPage = ({ action, isNeededForFirstPage }: Request): boolean =>
      !actionRules[action].isSilent || !!isNeededForFirstPage;
    const isBusy = this.__requests.some((request) => !request.isFromEndedSession && willOpenPage(request));
    return !isBusy && !this.__isBookingOrApprovalResultShown() && !findAll('#loader, [role=alertdialog]').some(isShown);
  },
  /** Whether the traveller is idle, so that the application may open another page. */
  isTravellerIdle(): boolean {
    const isTyping = findAll(':is(input, select, textarea):focus').length > 0;
    const isAddingToTrip = !!this.getIsRebooking();
    const isBusy = isTyping || isAddingToTrip || this.hasPendingRequests() || kormex.appCtrl.getIsMenuDisplayed();
    return !isBusy && this.canOpenPageAutomatically() && !!kormex.appCtrl.getPageTraits(this.getCurrentLayout()).isRoot;
  },
  /**
   * Whether the traveller is writing an e-mail or reading the result of a booking or approval. Such a page stays open
   * when the session ends.
   */
  __shouldKeepPageOpen(): boolean {
    return this.getCurrentLayout() === 'kormex/composeMail' || this.__isBookingOrApprovalResultShown();
  },
  __isTravellerReadingOrWriting(): boolean {
    return this.__shouldKeepPageOpen() || findAll('[role=alertdialog]').some(isShown);
  },
  /** Whether the current page can only be used during a session. */
  __pageNeedsSession(): boolean {
    const { appCtrl } = kormex;
    const page = this.getCurrentLayout();
    return page !== appCtrl.loginPage && !appCtrl.getPageTraits(page).outlivesSession && !this.__shouldKeepPageOpen();
  },
  /** Whether a login or logout is in progress. */
  __isChangingSession(): boolean {
    return this.__requests.some(({ action }) => actionRules[action].isLoginAction);
  },
  /** Whether a booking, or a change of a booked trip, may have succeeded without a confirmation. */
  hasUncertainBooking(): boolean {
    return (
      !!this.data.isBookingUncertain ||
      this.__requests.some((request) => isBookingRequest(request) && !request.isFromEndedSession)
    );
  },
  /**
   * Called when it isn't known whether a booking has succeeded. Clears the trip list, so that it is loaded again when
   * the traveller next opens it.
   */
  markBookingUncertain(): void {
    this.data.isBookingUncertain = true;
    this.__clearTripList('PLANNED');
  },

  __setRequests(pendingRequests: Request[]): void {
    this.__requests = pendingRequests;
    const wrapper = this.$publicInterface() as modules.kormex.IKormExModuleCtrl;
    // Disable the back button while a change is pending.
    wrapper.disableBackButton = pendingRequests.some(
      ({ action, isFromEndedSession }) => !isFromEndedSession && !!actionRules[action].changes,
    );
  },

  /** Handles a response. Ignores it if its request is no longer pending. */
  __onServerResponse(request: Request, rawResponse: ActionResponse, session?: { id: string }): void {
    if (!this.__requests.includes(request)) return;
    const response = normaliseResponse(request.action, rawResponse);
    const { changes } = actionRules[request.action];
    // `errorData` is also set if the errors in the response can't be read. It is then unknown whether the change was
    // made, unless the response also contains a booking.
    if (changes && response.errorData && !hasBooking(response.response?.model)) response.error = true;
    if (request.isFromEndedSession && hasBooking(response.response?.model)) {
      request.response = response;
      this.__showBookingsWhenIdle();
      return;
    }
    this.__setRequests(this.__requests.filter((other) => other !== request));
    // The session of this request has ended, and the response contains no booking, so ignore it.
    if (request.isFromEndedSession) return;
    if (session?.id) this.__setSessionId(session.id);
    if (hasSessionEnded(response)) {
      if (this.__handleSessionEnd(request)) return;
    } else if (this.data.loginState === 'new' && !response.error && !actionRules[request.action].isLoginAction) {
      this.data.loginState = 'open';
    }
    this.__updatePageTicket(request, response);
    if (changes === 'plan') {
      this.__onChangeResponse(request, response);
      return;
    }
    if (isBookingRequest(request)) {
      // If a repeated booking fails because the session has ended, the first attempt may still have succeeded.
      const isUncertain = response.error || (request.isRepeated && hasSessionEnded(response));
      Object.assign(this.data, { uncertainBookingRequest: isUncertain ? request : null, isBookingUncertain: false });
      if (isUncertain) this.markBookingUncertain();
    }
    request.end(response);
  },
  /**
   * Handles a request that failed because the session has ended. Returns false if the code that sent the request has to
   * handle the failure.
   */
  __handleSessionEnd({ action, runAfterLogin, isNeededForFirstPage, end }: Request): boolean {
    const { isSilent, isLoginAction } = actionRules[action];
    if (isLoginAction || isNeededForFirstPage || this.data.loginState === 'new') return false;
    if (!runAfterLogin && !(isSilent && this.__isTravellerReadingOrWriting())) return false;
    this.data.loginState = 'due';
    if (runAfterLogin) {
      this.__waitForLogin({ action, runAfterLogin, end });
    } else {
      end({ noResponseReason: 'session' });
      this.__renewSessionAfterReading();
    }
    return true;
  },

  /**
   * Called when the device goes offline. Ends all pending requests except bookings, whose responses are needed to know
   * whether the trip was booked.
   */
  __endRequestsWhenOffline(): void {
    for (const request of this.__requests.filter((pending) => !isBookingRequest(pending))) {
      if (actionRules[request.action].isSilent) {
        this.__updatePageTicket(request, { error: true });
        this.__endWithoutResponse([request], 'offline');
      } else {
        this.__onServerResponse(request, { error: true });
      }
    }
    this.__startNewRequestQueue();
  },
  /** Called when the session ends. Ends all pending requests except bookings, which may still succeed. */
  __endRequestsOfSession(): void {
    for (const request of this.__requests) request.isFromEndedSession = isBookingRequest(request);
    this.__endWithoutResponse(
      this.__requests.filter(({ isFromEndedSession }) => !isFromEndedSession),
      'session',
    );
    this.__discardUncertainChange();
    this.data.isBookingUncertain = false;
    this.__startNewRequestQueue();
  },
  /** Ends requests without a response, and passes the reason to the code that sent them. */
  __endWithoutResponse(endedRequests: Request[], reason: ActionResponse['noResponseReason']): void {
    this.__setRequests(this.__requests.filter((request) => !endedRequests.includes(request)));
    for (const request of endedRequests) request.end({ noResponseReason: reason });
  },
  /**
   * Starts a new request queue, so that new requests don't have to wait for the old ones. Requests in the old queue
   * aren't moved to the new one.
   */
  __startNewRequestQueue(): void {
    const { RequestMgr, queuing } = vanto.modules;
    if (this.__requests.length === 0) RequestMgr.defaultActionQueuing.$dispose();
    RequestMgr.defaultActionQueuing = new queuing.SimpleSessionQueuing();
  },

  /** Shows any booking that succeeded after its session had ended, and returns whether there was one. */
  __showBookingsFromEndedSession(): boolean {
    const answeredRequests = this.__requests.filter(({ response }) => response);
    this.__setRequests(this.__requests.filter(({ response }) => !response));
    const requestsWithBookings = answeredRequests.filter(({ response, cancelled = [] }) =>
      getBookedTrips(response?.response?.model).some(({ recLoc }) => !cancelled.includes(recLoc)),
    );
    if (requestsWithBookings.length === 0) return false;
    // Discard the message about the ended session, which may say that the booking is unconfirmed. Also clear the number
    // of trips: it may already include this booking, which the confirmation page would count again.
    kormex.appCtrl.removeSessionMessage();
    kormex.appCtrl.setTripPNRsListLength(null);
    // Save the search form and restore it afterwards, since the traveller may already have entered another trip.
    const form = this.__copySearchForm();
    for (const { end, response: lateResponse } of requestsWithBookings) end(lateResponse as ActionResponse);
    Object.assign(this.data, form);
    return true;
  },
  __addCancelledTrip(recordLocator: string): void {
    for (const request of this.__requests) request.cancelled = [...(request.cancelled ?? []), recordLocator];
  },
  /**
   * Waits until the traveller isn't busy, then shows a booking that succeeded after its session had ended. Stops
   * waiting after a logout, since another user may log in next.
   */
  __showBookingsWhenIdle(): void {
    if (!this.getUser() || !this.__requests.some(({ response }) => response)) return;
    if (this.isTravellerIdle()) this.__showBookingsFromEndedSession();
    else this.__startTimer('rest', recheckInterval, () => this.__showBookingsWhenIdle());
  },
});
