import { ask } from '#kormex/js/page/ask';
import { readJson } from '#kormex/js/shared/shapes';
import { actionRules } from '#kormex/records/actions/actionRules';
import type { SummaryJson } from '#kormex/records/tripPlan/SummaryJson';
import type { RestOfPlan } from '#kormex/records/tripPlan/TripPlan';
import { members } from '#vanto/global/members';
import type { Controller, PublicController } from '../Controller';
import type { Answer } from '../server/answers';
import { isRefused } from '../server/messageRules';
import type { Request } from '../server/requests';

/** A change of the trip plan whose answer does not come may have been made or not. Until that is known, the plan waits. */
export const openChange = members<Controller>()({
  /** Its caller hears of a change once it is known whether it was made. */
  __judgeChange(request: Request, answer: Answer): void {
    const isLost = !!answer.error && !this.mayBeBooked();
    this.data.openChange = isLost ? request : null;
    if (isLost) {
      this.__hasOpenChange();
    } else if (answer.error || (request.isRepeated && isRefused(answer)) || this.__isOfOtherTrip(answer, request)) {
      request.end({ dropped: 'doubt' });
      this.__leavePlan(true);
    } else {
      request.end(answer);
    }
  },

  /** The plan has ended, and the question with it. */
  __dropOpenChange(): void {
    const { openChange } = this.data;
    if (!openChange) return;
    this.data.openChange = null;
    this.__closeQuestion();
    openChange.end({ dropped: 'session' });
  },

  /** Record locator of the booked trip that is being changed; null for a new plan. */
  __findChangedTrip(): string | null {
    return (this.getSummaryToPnr() && this.getCurrentPnr()?.recLoc) || null;
  },
  /** Another window may share the session, and have opened another trip there; a link may have opened one here. */
  __isOfOtherTrip({ response }: Answer, { trip }: Request): boolean {
    const { json } = (response?.model ?? {}) as RestOfPlan;
    return (readJson<SummaryJson>(json || null)?.REC_LOC || trip) !== this.__findChangedTrip();
  },

  /**
   * If so, the traveller is asked whether to make the change again, or to begin anew. Only an answer closes the question,
   * or the end of the plan: nothing else can be chosen before.
   */
  __hasOpenChange(): boolean {
    if (!this.data.openChange) return false;
    const repeat = (): void => {
      const { openChange: request } = this.data;
      // Offline nothing is sent, and the question stands
      if (!request || !kormex.appCtrl.isOnline()) {
        this.__hasOpenChange();
        return;
      }
      this.data.openChange = null;
      const dropped = this.__findHindrance(actionRules[request.action]);
      if (dropped) {
        request.end({ dropped });
        return;
      }
      this.raiseEvent('summary.loading');
      this.__send({ ...request, isRepeated: true });
    };
    const { openChange, openTripChange } = this.getResourceSet().res.summary.label;
    const question = this.getSummaryToPnr() ? openTripChange : openChange;
    ask(this.$publicInterface() as PublicController, question, repeat, () => this.__leavePlan());
    return true;
  },
});
