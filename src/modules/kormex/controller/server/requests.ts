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

/** An action that has left, until it is known what became of it. */
export interface Request {
  action: ActionName;
  /** The input as it was sent, with its page ticket. */
  input: Record<string, unknown>;
  sentAt: number;
  /** Record locator of the booked trip that it changes. */
  trip: string | null;
  /** The request had no answer before, and was sent again as it was. */
  isRepeated?: boolean;
  /** A booking that has outlived its session. */
  isLate?: boolean;
  /** The trip that a late booking has made, until the traveller can be shown it. */
  answer?: Answer;
  /** Record locators of the trips that were cancelled since: a late booking may be one of them. */
  cancelled?: string[];
  /** The first page of the session waits for the answer. */
  bringsFirstPage?: boolean;
  /** Takes the step once more, in the next session. */
  again?(): void;
  /** Tells its caller how it has ended. */
  end(answer: Answer): void;
}

const isBooking = ({ action }: Request): boolean => actionRules[action].changes === 'booking';

/** Knows of every request that is under way, and ends it once: by its answer, or with the network or its session. */
export const requests = members<Controller>()({
  /** Whether an answer is still to come. */
  isWaiting(): boolean {
    return this.__requests.some(({ isLate }) => !isLate);
  },
  /** Whether the page shows what has just been booked or decided. */
  __showsResult(): boolean {
    return this.getCurrentLayout() === 'kormex/tripConfirmation' || findAll('#confirmed').some(isShown);
  },
  /** Whether another page may come unasked: nothing is under way, or still to be read or answered. */
  isPageFree(): boolean {
    // What leaves by itself leads to no page, but for the lists that some first pages need
    const leadsToPage = ({ action, bringsFirstPage }: Request): boolean =>
      !actionRules[action].isSilent || !!bringsFirstPage;
    const isBusy = this.__requests.some((request) => !request.isLate && leadsToPage(request));
    return !isBusy && !this.__showsResult() && !findAll('#loader, [role=alertdialog]').some(isShown);
  },
  /** Whether nothing is lost when another page takes the place of this one, to which back leads again. */
  isAtRest(): boolean {
    const isTyping = findAll(':is(input, select, textarea):focus').length > 0;
    const isAdding = !!this.getIsRebooking();
    const isBusy = isTyping || isAdding || this.isWaiting() || kormex.appCtrl.getIsMenuDisplayed();
    return !isBusy && this.isPageFree() && !!kormex.appCtrl.findTraits(this.getCurrentLayout()).isRoot;
  },
  /** Whether the page is one to read or write on, which the end of the session leaves as it is. */
  __isLeftAlone(): boolean {
    return this.getCurrentLayout() === 'kormex/composeMail' || this.__showsResult();
  },
  __isReading(): boolean {
    return this.__isLeftAlone() || findAll('[role=alertdialog]').some(isShown);
  },
  /** Whether the page is of no use any more when its session is over. */
  __needsSession(): boolean {
    const { appCtrl } = kormex;
    const page = this.getCurrentLayout();
    return page !== appCtrl.loginPage && !appCtrl.findTraits(page).outlivesSession && !this.__isLeftAlone();
  },
  /** Whether a login or a logout is under way. */
  __isChangingSession(): boolean {
    return this.__requests.some(({ action }) => actionRules[action].isOfLogin);
  },
  /** Whether the site may have booked something, or changed a booked trip, without the traveller knowing. */
  mayBeBooked(): boolean {
    return !!this.data.isBookingDoubtful || this.__requests.some((request) => isBooking(request) && !request.isLate);
  },
  /** The answer to a booking has left that open: a new trip list tells. */
  doubtBooking(): void {
    this.data.isBookingDoubtful = true;
    this.__forgetTrips('PLANNED');
  },

  __keepRequests(requests: Request[]): void {
    this.__requests = requests;
    const wrapper = this.$publicInterface() as modules.kormex.IKormExModuleCtrl;
    // Nobody leaves the page while something is being changed
    wrapper.disableBackButton = requests.some(({ action, isLate }) => !isLate && !!actionRules[action].changes);
  },

  /** An answer counts only while its request waits for it. */
  __receive(request: Request, given: Answer, session?: { id: string }): void {
    if (!this.__requests.includes(request)) return;
    const answer = completeAnswer(request.action, given);
    const { changes } = actionRules[request.action];
    // Errors that nobody can read leave open what was changed, unless a booked trip stands beside them
    if (changes && answer.errorData && !hasBooking(answer.response?.model)) answer.error = true;
    if (request.isLate && hasBooking(answer.response?.model)) {
      request.answer = answer;
      this.__awaitRest();
      return;
    }
    this.__keepRequests(this.__requests.filter((other) => other !== request));
    // Whatever else the answer says is of a session that is over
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
      // The end of the session tells nothing of an earlier try
      const isOpen = answer.error || (request.isRepeated && endsSession(answer));
      Object.assign(this.data, { lostBooking: isOpen ? request : null, isBookingDoubtful: false });
      if (isOpen) this.doubtBooking();
    }
    request.end(answer);
  },
  /** Deals with a request that has found the session over, unless its caller has to hear of that. */
  __settleEnd({ action, again, bringsFirstPage, end }: Request): boolean {
    const { isSilent, isOfLogin } = actionRules[action];
    if (isOfLogin || bringsFirstPage || this.data.loginState === 'new') return false;
    if (!again && !(isSilent && this.__isReading())) return false;
    this.data.loginState = 'due';
    if (again) {
      this.__waitForLogin({ action, again, end });
    } else {
      end({ dropped: 'session' });
      this.__awaitReader();
    }
    return true;
  },

  /** Without a network only a booking is still waited for: nobody could tell whether it was made. */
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
  /** The site knows no more of what belongs to the session. Only a booking may still be made, for the same traveller. */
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
  /** Ends requests without an answer; the traveller knows why. */
  __drop(dropped: Request[], reason: Answer['dropped']): void {
    this.__keepRequests(this.__requests.filter((request) => !dropped.includes(request)));
    for (const request of dropped) request.end({ dropped: reason });
  },
  /** What is sent from now on waits for nothing that has ended here; and what has waited behind that stays behind. */
  __leaveQueue(): void {
    const { RequestMgr, queuing } = vanto.modules;
    if (this.__requests.length === 0) RequestMgr.defaultActionQueuing.$dispose();
    RequestMgr.defaultActionQueuing = new queuing.SimpleSessionQueuing();
  },

  /** Shows what was booked at the end of the last session, if it has been confirmed meanwhile. */
  __showLateBooking(): boolean {
    const answered = this.__requests.filter(({ answer }) => answer);
    this.__keepRequests(this.__requests.filter(({ answer }) => !answer));
    const booked = answered.filter(({ answer, cancelled = [] }) =>
      listBooked(answer?.response?.model).some(({ recLoc }) => !cancelled.includes(recLoc)),
    );
    if (booked.length === 0) return false;
    // The message says that it may not be booked; and the last list may have the trip already
    kormex.appCtrl.takeSessionNote();
    kormex.appCtrl.setTripPNRsListLength(null);
    // What stands in the form by now is for another trip
    const form = this.__copyForm();
    for (const { end, answer } of booked) end(answer as Answer);
    Object.assign(this.data, form);
    return true;
  },
  __noteCancelled(recordLocator: string): void {
    for (const request of this.__requests) request.cancelled = [...(request.cancelled ?? []), recordLocator];
  },
  /** Later it comes when the traveller has nothing else under way; whoever logs in next may be somebody else. */
  __awaitRest(): void {
    if (!this.getUser() || !this.__requests.some(({ answer }) => answer)) return;
    if (this.isAtRest()) this.__showLateBooking();
    else this.__wait('rest', pause, () => this.__awaitRest());
  },
});
