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

/**
 * Handles changes of the trip plan whose response was lost. Such a change may or may not have been made, and the plan
 * can't be changed again until the traveller has decided what to do.
 */
export const openChange = members<Controller>()({
  /**
   * Handles the response to a change of the trip plan. If the response was lost, usually asks the traveller whether to
   * repeat the change before the caller receives a result.
   */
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

  /**
   * Called when the trip plan or the session ends. Discards a change whose response was lost, and closes the question
   * whether to repeat it.
   */
  __dropOpenChange(): void {
    const { openChange } = this.data;
    if (!openChange) return;
    this.data.openChange = null;
    this.__closeQuestion();
    openChange.end({ dropped: 'session' });
  },

  /** Returns the record locator of the booked trip that is being changed, or null for a new plan. */
  __findChangedTrip(): string | null {
    return (this.getSummaryToPnr() && this.getCurrentPnr()?.recLoc) || null;
  },
  /**
   * Whether the response belongs to a different trip than the current one. This can happen if a link, or another
   * browser window with the same session, has opened a trip in the meantime.
   */
  __isOfOtherTrip({ response }: Answer, { trip }: Request): boolean {
    const { json } = (response?.model ?? {}) as RestOfPlan;
    return (readJson<SummaryJson>(json || null)?.REC_LOC || trip) !== this.__findChangedTrip();
  },

  /**
   * Whether the response to the last change of the trip plan was lost. If so, asks the traveller whether to repeat the
   * change or to start again.
   */
  __hasOpenChange(): boolean {
    if (!this.data.openChange) return false;
    const repeat = (): void => {
      const { openChange: request } = this.data;
      // Nothing can be sent while offline, so show the question again.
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
