import { findAll, isShown } from '#kormex/js/access/elements';
import { pause } from '#kormex/js/page/pause';
import { actionRules } from '#kormex/records/actions/actionRules';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import { hasBooking, listBooked } from './answerShapes';
import type { Answer } from './answers';
import { completeAnswer } from './completeAnswer';
import { endsSession } from './messageRules';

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
  isLate?: boolean;
  /** The response to a booking whose session has ended. It is stored until it can be shown to the traveller. */
  answer?: Answer;
  /**
   * The record locators of trips that were cancelled after this request was sent. The trip booked by this request may
   * be one of them.
   */
  cancelled?: string[];
  /** True if the first page after a login waits for the response to this request. */
  bringsFirstPage?: boolean;
  /** Repeats the step that sent this request. Called after the next login if the session has ended. */
  again?(): void;
  /** Passes the response to the code that requested the action. */
  end(answer: Answer): void;
}

const isBooking = ({ action }: Request): boolean => actionRules[action].changes === 'booking';

/**
 * Keeps track of the pending requests to the booking site. A request ends when its response arrives, and usually also
 * when the device goes offline or the session ends.
 */
export const requests = members<Controller>()({
  /** Whether any request is pending. Bookings sent in a previous session don't count. */
  isWaiting(): boolean {
    return this.__requests.some(({ isLate }) => !isLate);
  },
  /** Whether the current page shows the result of a booking or of an approver's decision. */
  __showsResult(): boolean {
    return this.getCurrentLayout() === 'kormex/tripConfirmation' || findAll('#confirmed').some(isShown);
  },
  /**
   * Whether the application may open another page by itself. It may not while a result, a message or a question is
   * shown, or while a pending request is about to open a page.
   */
  isPageFree(): boolean {
    // Background requests don't open a page, except for the trip list that the first page after a login waits for.
    const leadsToPage = ({ action, bringsFirstPage }: Request): boolean =>
      !actionRules[action].isSilent || !!bringsFirstPage;
    const isBusy = this.__requests.some((request) => !request.isLate && leadsToPage(request));
    return !isBusy && !this.__showsResult() && !findAll('#loader, [role=alertdialog]').some(isShown);
  },
  /** Whether the traveller is idle, so that the application may open another page. */
  isAtRest(): boolean {
    const isTyping = findAll(':is(input, select, textarea):focus').length > 0;
    const isAdding = !!this.getIsRebooking();
    const isBusy = isTyping || isAdding || this.isWaiting() || kormex.appCtrl.getIsMenuDisplayed();
    return !isBusy && this.isPageFree() && !!kormex.appCtrl.getPageTraits(this.getCurrentLayout()).isRoot;
  },
  /**
   * Whether the traveller is writing an e-mail or reading the result of a booking or approval. Such a page stays open
   * when the session ends.
   */
  __isLeftAlone(): boolean {
    return this.getCurrentLayout() === 'kormex/composeMail' || this.__showsResult();
  },
  __isReading(): boolean {
    return this.__isLeftAlone() || findAll('[role=alertdialog]').some(isShown);
  },
  /** Whether the current page can only be used during a session. */
  __needsSession(): boolean {
    const { appCtrl } = kormex;
    const page = this.getCurrentLayout();
    return page !== appCtrl.loginPage && !appCtrl.getPageTraits(page).outlivesSession && !this.__isLeftAlone();
  },
  /** Whether a login or logout is in progress. */
  __isChangingSession(): boolean {
    return this.__requests.some(({ action }) => actionRules[action].isOfLogin);
  },
  /** Whether a booking, or a change of a booked trip, may have succeeded without a confirmation. */
  mayBeBooked(): boolean {
    return !!this.data.isBookingDoubtful || this.__requests.some((request) => isBooking(request) && !request.isLate);
  },
  /**
   * Called when it isn't known whether a booking has succeeded. Clears the trip list, so that it is loaded again when
   * the traveller next opens it.
   */
  doubtBooking(): void {
    this.data.isBookingDoubtful = true;
    this.__forgetTrips('PLANNED');
  },

  __keepRequests(requests: Request[]): void {
    this.__requests = requests;
    const wrapper = this.$publicInterface() as modules.kormex.IKormExModuleCtrl;
    // Disable the back button while a change is pending.
    wrapper.disableBackButton = requests.some(({ action, isLate }) => !isLate && !!actionRules[action].changes);
  },

  /** Handles a response. Ignores it if its request is no longer pending. */
  __receive(request: Request, given: Answer, session?: { id: string }): void {
    if (!this.__requests.includes(request)) return;
    const answer = completeAnswer(request.action, given);
    const { changes } = actionRules[request.action];
    // `errorData` is also set if the errors in the response can't be read. It is then unknown whether the change was
    // made, unless the response also contains a booking.
    if (changes && answer.errorData && !hasBooking(answer.response?.model)) answer.error = true;
    if (request.isLate && hasBooking(answer.response?.model)) {
      request.answer = answer;
      this.__awaitRest();
      return;
    }
    this.__keepRequests(this.__requests.filter((other) => other !== request));
    // The session of this request has ended, and the response contains no booking, so ignore it.
    if (request.isLate) return;
    if (session?.id) this.__keepSession(session.id);
    if (endsSession(answer)) {
      if (this.__settleEnd(request)) return;
    } else if (this.data.loginState === 'new' && !answer.error && !actionRules[request.action].isOfLogin) {
      this.data.loginState = 'open';
    }
    this.__takeTicket(request, answer);
    if (changes === 'plan') {
      this.__judgeChange(request, answer);
      return;
    }
    if (isBooking(request)) {
      // If a repeated booking fails because the session has ended, the first attempt may still have succeeded.
      const isOpen = answer.error || (request.isRepeated && endsSession(answer));
      Object.assign(this.data, { uncertainBookingRequest: isOpen ? request : null, isBookingDoubtful: false });
      if (isOpen) this.doubtBooking();
    }
    request.end(answer);
  },
  /**
   * Handles a request that failed because the session has ended. Returns false if the code that sent the request has to
   * handle the failure.
   */
  __settleEnd({ action, again, bringsFirstPage, end }: Request): boolean {
    const { isSilent, isOfLogin } = actionRules[action];
    if (isOfLogin || bringsFirstPage || this.data.loginState === 'new') return false;
    if (!again && !(isSilent && this.__isReading())) return false;
    this.data.loginState = 'due';
    if (again) {
      this.__waitForLogin({ action, again, end });
    } else {
      end({ dropped: 'session' });
      this.__renewSessionAfterReading();
    }
    return true;
  },

  /**
   * Called when the device goes offline. Ends all pending requests except bookings, whose responses are needed to know
   * whether the trip was booked.
   */
  __loseRequests(): void {
    for (const request of this.__requests.filter((open) => !isBooking(open))) {
      if (actionRules[request.action].isSilent) {
        this.__takeTicket(request, { error: true });
        this.__drop([request], 'offline');
      } else {
        this.__receive(request, { error: true });
      }
    }
    this.__leaveQueue();
  },
  /** Called when the session ends. Ends all pending requests except bookings, which may still succeed. */
  __endRequests(): void {
    for (const request of this.__requests) request.isLate = isBooking(request);
    this.__drop(
      this.__requests.filter(({ isLate }) => !isLate),
      'session',
    );
    this.__dropOpenChange();
    this.data.isBookingDoubtful = false;
    this.__leaveQueue();
  },
  /** Ends requests without a response, and passes the reason to the code that sent them. */
  __drop(dropped: Request[], reason: Answer['dropped']): void {
    this.__keepRequests(this.__requests.filter((request) => !dropped.includes(request)));
    for (const request of dropped) request.end({ dropped: reason });
  },
  /**
   * Starts a new request queue, so that new requests don't have to wait for the old ones. Requests in the old queue
   * aren't moved to the new one.
   */
  __leaveQueue(): void {
    const { RequestMgr, queuing } = vanto.modules;
    if (this.__requests.length === 0) RequestMgr.defaultActionQueuing.$dispose();
    RequestMgr.defaultActionQueuing = new queuing.SimpleSessionQueuing();
  },

  /** Shows any booking that succeeded after its session had ended, and returns whether there was one. */
  __showLateBooking(): boolean {
    const answered = this.__requests.filter(({ answer }) => answer);
    this.__keepRequests(this.__requests.filter(({ answer }) => !answer));
    const booked = answered.filter(({ answer, cancelled = [] }) =>
      listBooked(answer?.response?.model).some(({ recLoc }) => !cancelled.includes(recLoc)),
    );
    if (booked.length === 0) return false;
    // Discard the message about the ended session, which may say that the booking is unconfirmed. Also clear the number
    // of trips: it may already include this booking, which the confirmation page would count again.
    kormex.appCtrl.takeSessionNote();
    kormex.appCtrl.setTripPNRsListLength(null);
    // Save the search form and restore it afterwards, since the traveller may already have entered another trip.
    const form = this.__copyForm();
    for (const { end, answer } of booked) end(answer as Answer);
    Object.assign(this.data, form);
    return true;
  },
  __noteCancelled(recordLocator: string): void {
    for (const request of this.__requests) request.cancelled = [...(request.cancelled ?? []), recordLocator];
  },
  /**
   * Waits until the traveller isn't busy, then shows a booking that succeeded after its session had ended. Stops
   * waiting after a logout, since another user may log in next.
   */
  __awaitRest(): void {
    if (!this.getUser() || !this.__requests.some(({ answer }) => answer)) return;
    if (this.isAtRest()) this.__showLateBooking();
    else this.__startTimer('rest', pause, () => this.__awaitRest());
  },
});
