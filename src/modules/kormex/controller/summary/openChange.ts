import { ask } from '#kormex/js/page/ask';
import { readJson } from '#kormex/js/shared/shapes';
import type { ActionName, InputOf, ModelOf } from '#kormex/records/actions/ServerActions';
import type { WithoutExtras } from '#kormex/records/actions/WithoutExtras';
import type { SummaryJson } from '#kormex/records/tripPlan/SummaryJson';
import type { RestOfPlan } from '#kormex/records/tripPlan/TripPlan';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { Answer } from '../server/answers';
import { isSessionOver } from '../server/messageRules';
import { readContent } from '../server/readContent';
import type { AnswerCallback } from '../server/transport';

/** Whether the site refuses the request. That the session has ended is no refusal: the new login tells of it. */
function isRefused(answer: Answer): boolean {
  const { errors, fatalErrors } = readContent(answer);
  return errors.length + fatalErrors.length > 0 && !errors.some(isSessionOver);
}

/** A change of the trip plan whose answer does not come may have been made or not. Until that is known, the plan waits. */
export const openChange = members<Controller>()({
  /** As `_submitJsonRequest`, for all that changes the plan. */
  __changePlan<Name extends ActionName, Given>(
    action: Name,
    input: Given & NoInfer<InputOf<Name> & WithoutExtras<Given, InputOf<Name>>>,
    callback: AnswerCallback<ModelOf<NoInfer<Name>>>,
  ): void {
    if (this.__hasOpenChange()) return;
    const trip = this.__findChangedTrip();
    const take = (answer: Answer<ModelOf<Name>>): void => {
      const isRepeated = !!this.data.openChange;
      this.data.openChange = answer.error ? send : null;
      if (answer.error) {
        // With another ticket the change would count as a second one
        this.data.isTicketDoubtful = false;
        this.__hasOpenChange();
      } else if ((isRepeated && isRefused(answer)) || this.__isOfOtherTrip(answer, trip)) this.__leavePlan(true);
      else this.$callback(callback, answer);
    };
    const send = (): void => {
      this.__touchSiteTrip();
      this._submitJsonRequest<Name, Given>(action, input, { fn: take });
    };
    this.withTicket(send, (answer) => this.$callback(callback, answer));
  },

  /** Record locator of the booked trip that is being changed; null for a new plan. */
  __findChangedTrip(): string | null {
    return (this.getSummaryToPnr() && this.getCurrentPnr()?.recLoc) || null;
  },
  /** Another window may share the session, and have opened another trip there; a link may have opened one here. */
  __isOfOtherTrip({ response }: Answer, trip: string | null): boolean {
    const { json = null } = (response?.model ?? {}) as RestOfPlan;
    return (readJson<SummaryJson>(json)?.REC_LOC ?? trip) !== this.__findChangedTrip();
  },

  /**
   * If so, the traveller is asked whether to make the change again, or to begin anew. Only an answer closes the question,
   * or the end of the plan: nothing else can be chosen before.
   */
  __hasOpenChange(): boolean {
    if (!this.data.openChange) return false;
    const wrapper = this.$publicInterface() as modules.kormex.IKormExModuleCtrl;
    wrapper.disableBackButton = false;
    const repeat = (): void => {
      this.raiseEvent('summary.loading');
      this.data.openChange?.();
    };
    const answer = (work: () => void) => (): void => {
      work();
      // Offline nothing is sent, and the question stands
      if (!kormex.appCtrl.isOnline()) this.__hasOpenChange();
    };
    const { openChange, openTripChange } = this.getResourceSet().res.summary.label;
    const question = this.getSummaryToPnr() ? openTripChange : openChange;
    ask(
      wrapper,
      question,
      answer(repeat),
      answer(() => this.__leavePlan()),
    );
    return true;
  },
});
