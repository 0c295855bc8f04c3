import { getFieldValue } from '#kormex/js/page/getFieldValue';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { warnIfOffline } from '#kormex/js/page/warnIfOffline';
import { joinWords } from '#kormex/js/shared/joinWords';
import type { NextApprover } from '#kormex/records/Approval';
import type { ApproverOption } from '#kormex/records/ApproverOption';
import type { ApprovalInput } from '#kormex/records/actions/TripActions';
import type { LabelKey } from '#kormex/records/ResourceSections';
import type { User } from '#kormex/records/User';
import { defineMembers } from '#vanto/global/defineMembers';

interface ApprovalPage extends modules.kormex.templates.pages.ApprovalScript {}

type Action = ApprovalInput['action'];

/** The texts for each decision: the question to confirm it, and the result shown afterwards. */
const texts: Record<Action, [question: LabelKey<'approval'>, result: LabelKey<'approval'>]> = {
  APPROVE: ['sureToApprove', 'Approved'],
  APPROVE_1: ['sureToApprove', 'Approved'],
  APPROVE_2: ['sureToApprove', 'Approved'],
  REJECT: ['sureToReject', 'Reject'],
  ACTION_REJECT_CANCEL: ['sureToCancel', 'rejectCancel'],
  ACTION_REASSIGN: ['sureToReassign', 'Assigned'],
};

/** Approvals that pass the trip on to another approver. */
const forwardingApprovals = ['APPROVE_1', 'APPROVE_2'];

/** Lets an approver approve, reject or reassign a trip. */
export const approvalDecision = defineMembers<ApprovalPage>()({
  /**
   * Whether the approver has already decided on the trip. Trips opened from the approval list are still pending, and
   * `getApproverDate` returns a date only for those.
   */
  hasUserDecided(): boolean {
    const { moduleCtrl, pnr } = this;
    const userId = moduleCtrl.getUser()?.userId;
    const latestDecision = pnr.alreadyApproversData?.findLast((decision) => decision.userId === userId);
    return !!latestDecision?.action && !moduleCtrl.getApproverDate();
  },
  /** Returns the decisions that the approver can choose from. */
  approveAction(): ApproverOption[] {
    const { travelerData, nextApprovalsData, approvers, cancelAllowed } = this.pnr;
    const next = travelerData?.isMultiLevelApproval ? nextApprovalsData?.[0] : undefined;
    const flow = next && travelerData?.approvalFlowType;
    const isOffered: Record<Action, boolean> = {
      APPROVE: !next,
      APPROVE_1: flow === 'NUMBER',
      APPROVE_2: flow === 'HIERARCHICAL',
      REJECT: true,
      ACTION_REJECT_CANCEL: cancelAllowed !== 'false',
      ACTION_REASSIGN: !!approvers?.length,
    };
    const options = Object.values(this.moduleRes.res.approval.approverAction);
    return options.flatMap(({ code, label }) => {
      const labelToDisplay = code === 'APPROVE_2' ? joinWords(label, next?.groupName, this.labels.approver) : label;
      return isOffered[code as Action] ? { code, label, labelToDisplay } : [];
    });
  },
  isForwardingApproval: (action?: string | null): boolean => forwardingApprovals.includes(action ?? ''),
  /**
   * Returns the next approvers whose names are known. The booking site may provide only the name of the approval level.
   */
  getNextApprovers(): NextApprover[] {
    return (this.pnr.nextApprovalsData ?? []).filter(({ firstName }) => firstName);
  },
  /** Returns the people to whom the selected decision can pass the trip. */
  getPossibleRecipients(): Pick<NextApprover, 'userId' | 'firstName' | 'lastName'>[] {
    if (this.data.approvalAction === 'ACTION_REASSIGN') return this.pnr.approvers ?? [];
    return this.isForwardingApproval(this.data.approvalAction) ? this.getNextApprovers() : [];
  },

  onApproverSelectionClick(): void {
    const action = getFieldValue('approveSelection_ID');
    jQuery('#approveSelection_ID').addClass('onSelection');
    vanto.utils.Json.setValue(this.data, 'approvalAction', action);
    this._setConfirmEnabled(this.siteParams.SITE_SELECT_APPROVER !== true || this.getPossibleRecipients().length === 0);
  },
  /** Called when a person has been selected in the `select` element with this id. */
  enableClick(_event: unknown, id: string): void {
    jQuery(`#${id}`).addClass('onSelection');
    this._setConfirmEnabled(true);
  },
  _setConfirmEnabled(isAllowed: boolean): void {
    vanto.utils.Json.setValue(this.data, 'showButton', isAllowed && this.isTripFullyShown());
  },
  /**
   * Whether the trip has any parts, and the page shows a card for each part that needs one. A part with a corrupt record
   * has no card, and an approver must not decide on a trip with missing cards. The notes in `misc` need no card.
   */
  isTripFullyShown(): boolean {
    const { airItineraries, trains, hotels, cars, externalProviders, misc } = this.pnr;
    const services = (externalProviders ?? []).flatMap((service) => this.listServiceParts(service));
    const count = [airItineraries, trains, hotels, cars, services].flatMap((list) => list ?? []).length;
    return (count > 0 || !!misc?.length) && document.querySelectorAll('#wrapper .card').length >= count;
  },

  onApprovalClick(event: TapEvent): void {
    stop(event);
    if (!this.data.showButton) return;
    const [question] = texts[getFieldValue('approveSelection_ID') as Action];
    jQuery('#actionMsg').text(this.labels[question]);
    jQuery('#overlay, #validation').show();
  },
  onDecisionCancelled(event: TapEvent): void {
    stop(event);
    jQuery('#overlay, #validation').hide();
  },
  onDecisionConfirmed(event: TapEvent): void {
    stop(event);
    if (warnIfOffline(this.moduleCtrl)) return;
    const { appCtrl } = kormex;
    appCtrl.setSingleApprovalData(null);
    const errorCallback = (): void => {
      if (appCtrl.getIsOutlookContext() && !this.data.isDecisionRefused) jQuery('#overlay, #confirmed').show();
    };
    appCtrl.singleApproval({ ...this.createDecisionRequest(), errorCallback });
  },

  createDecisionRequest(): ApprovalInput {
    const { labels, pnr } = this;
    const user = this.moduleCtrl.getUser() as User;
    const action = getFieldValue('approveSelection_ID') as Action;
    const [, responseLabelKey] = texts[action];
    return {
      response: labels[responseLabelKey],
      action,
      approverTxtRemark: getFieldValue('textArea_ID'),
      approverFirstName: user.firstName,
      approverLastName: user.lastName,
      approverUserId: user.userId,
      recLoc: pnr.recLoc,
      ApproverUserCommunity: JSONData.selectedCommunity,
      ApproverCommunityCode: JSONData.site,
      ...this.onSelectedApprover(),
      hasErrorCallback: false,
    };
  },
  /**
   * Returns the person to whom the trip is passed, if any. Depending on the decision, the page contains either the
   * field `approver_ID` or `multiApprover_ID`, or neither of them.
   */
  onSelectedApprover(): Partial<ApprovalInput> {
    const { approvers, travelerData } = this.pnr;
    const other = approvers?.find(({ userId }) => userId === getFieldValue('approver_ID'));
    if (other) {
      const { userId, firstName, lastName } = other;
      return {
        selectedApproverFirstName: firstName,
        selectedApproverLastName: lastName,
        selectedApproverUserId: userId,
        selectedApproverValue: `${[userId, JSONData.selectedCommunity ?? '', firstName, lastName].join('*')}*******0`,
      };
    }
    const next = this.getNextApprovers().find(({ userId }) => userId === getFieldValue('multiApprover_ID'));
    if (!next || !travelerData) return {};
    const { groupName: _level, ...person } = next;
    const { approvalGroupCode: _code, ...state } = travelerData;
    return { ...person, ...state };
  },

  onApproverPendingListClick(event: TapEvent): void {
    stop(event);
    jQuery('#overlay, #confirmed').hide();
    // The decision has been made, but this page stays open if the approval list can't be loaded. So disable the button
    // that sends the decision.
    this._setConfirmEnabled(false);
    kormex.appCtrl.retrievePnrsList({ category: 'REQUESTING_APPROVAL' });
  },
});
