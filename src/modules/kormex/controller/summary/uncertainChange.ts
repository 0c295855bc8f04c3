import { askYesNoQuestion } from '#kormex/js/page/yesNoQuestions';
import { parseJson } from '#kormex/js/shared/shapes';
import { actionRules } from '#kormex/records/actions/actionRules';
import type { SummaryJson } from '#kormex/records/tripPlan/SummaryJson';
import type { RemainingTripPlan } from '#kormex/records/tripPlan/TripPlan';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller, PublicController } from '../Controller';
import { isRefused } from '../server/messageRules';
import type { Request } from '../server/requests';
import type { ActionResponse } from '../server/responses';

/**
 * Handles changes of the trip plan whose response was lost. Such a change may or may not have been made, and the plan
 * can't be changed again until the traveller has decided what to do.
 */
export const uncertainChange = defineMembers<Controller>()({
  /**
   * Handles the response to a change of the trip plan. If the response was lost, usually asks the traveller whether to
   * repeat the change before the caller receives a result.
   */
  __onChangeResponse(request: Request, response: ActionResponse): void {
    const isResponseLost = !!response.error && !this.hasUncertainBooking();
    this.data.uncertainChangeRequest = isResponseLost ? request : null;
    if (isResponseLost) {
      this.__askAboutUncertainChange();
    } else if (
      response.error ||
      (request.isRepeated && isRefused(response)) ||
      this.__isResponseForOtherTrip(response, request)
    ) {
      request.end({ noResponseReason: 'doubt' });
      this.__abandonPlan(true);
    } else {
      request.end(response);
    }
  },

  /**
   * Called when the trip plan or the session ends. Discards a change whose response was lost, and closes the question
   * whether to repeat it.
   */
  __discardUncertainChange(): void {
    const { uncertainChangeRequest } = this.data;
    if (!uncertainChangeRequest) return;
    this.data.uncertainChangeRequest = null;
    this.__closeYesNoQuestion();
    uncertainChangeRequest.end({ noResponseReason: 'session' });
  },

  /** Returns the record locator of the booked trip that is being changed, or null for a new plan. */
  __getChangedTripLocator(): string | null {
    return (this.getSummaryToPnr() && this.getCurrentPnr()?.recLoc) || null;
  },
  /**
   * Whether the response belongs to a different trip than the current one. This can happen if a link, or another
   * browser window with the same session, has opened a trip in the meantime.
   */
  __isResponseForOtherTrip({ response }: ActionResponse, { trip }: Request): boolean {
    const { json } = (response?.model ?? {}) as RemainingTripPlan;
    return (parseJson<SummaryJson>(json || null)?.REC_LOC || trip) !== this.__getChangedTripLocator();
  },

  /**
   * Whether the response to the last change of the trip plan was lost. If so, asks the traveller whether to repeat the
   * change or to start again.
   */
  __askAboutUncertainChange(): boolean {
    if (!this.data.uncertainChangeRequest) return false;
    const repeatRequest = (): void => {
      const { uncertainChangeRequest: request } = this.data;
      // Nothing can be sent while offline, so show the question again.
      if (!request || !kormex.appCtrl.isOnline()) {
        this.__askAboutUncertainChange();
        return;
      }
      this.data.uncertainChangeRequest = null;
      const noResponseReason = this.__findReasonNotToSend(actionRules[request.action]);
      if (noResponseReason) {
        request.end({ noResponseReason });
        return;
      }
      this.raiseEvent('summary.loading');
      this.__sendRequest({ ...request, isRepeated: true });
    };
    const { openChange: openPlanChange, openTripChange } = this.getResourceSet().res.summary.label;
    const question = this.getSummaryToPnr() ? openTripChange : openPlanChange;
    askYesNoQuestion(this.$publicInterface() as PublicController, question, repeatRequest, () => this.__abandonPlan());
    return true;
  },
});
