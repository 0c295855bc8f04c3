import * as v from 'valibot';
import type { ApprovalInput } from '#kormex/records/actions/TripActions';
import type { BookedTrip } from '../data/BookedTrip';
import { filledText, recordLocator } from '../fields';
import { writeApproval } from '../records/approval';
import { defineAction, type Topic } from '../Topic';
import { awaitsDecision, cancelTrip, findTrip } from '../tripRights';
import { demand } from '../Violation';

const everyDecision = {
  recLoc: recordLocator,
  response: filledText,
  approverTxtRemark: v.string(),
  approverFirstName: filledText,
  approverLastName: filledText,
  approverUserId: filledText,
  ApproverUserCommunity: v.nullish(filledText),
  ApproverCommunityCode: filledText,
  hasErrorCallback: v.literal(false),
};

const count = v.pipe(v.string(), v.digits());

const decisionInput = v.variant('action', [
  v.strictObject({ ...everyDecision, action: v.picklist(['APPROVE', 'REJECT', 'ACTION_REJECT_CANCEL']) }),
  v.strictObject({
    ...everyDecision,
    action: v.literal('ACTION_REASSIGN'),
    selectedApproverFirstName: filledText,
    selectedApproverLastName: filledText,
    selectedApproverUserId: filledText,
    selectedApproverValue: v.pipe(v.string(), v.regex(/^([^*]*\*){4}\*{6}0$/)),
  }),
  v.strictObject({
    ...everyDecision,
    action: v.picklist(['APPROVE_1', 'APPROVE_2']),
    firstName: filledText,
    lastName: filledText,
    userId: filledText,
    flowCode: v.string(),
    communityCode: v.string(),
    approvalFlowType: v.picklist(['NUMBER', 'HIERARCHICAL']),
    isMultiLevelApproval: v.literal(true),
    noOfAlreadyApprovers: count,
    noOfRemainigSteps: count,
  }),
]);

interface Outcome {
  status?: BookedTrip['status'];
  isCancelled?: boolean;
  next: string;
}

/** What each decision makes of the trip, and how the approval goes on. */
const outcomes: Partial<Record<ApprovalInput['action'], Outcome>> = {
  APPROVE: { status: 'Confirmed', next: 'APPROVE_FROM_PENDING_APPROVAL_STATE' },
  REJECT: { status: 'Rejected', next: 'REJECT_FROM_PENDING_APPROVAL_STATE' },
  ACTION_REJECT_CANCEL: { isCancelled: true, next: 'REJECT_FROM_PENDING_APPROVAL_STATE' },
  ACTION_REASSIGN: { next: 'REASSIGN_APPROVAL' },
};

const approve = defineAction('approve', {
  input: decisionInput,
  run(input, call) {
    demand(input.approverUserId === call.traveller.loginName, "approverUserId must be the approver's");
    demand(input.ApproverCommunityCode === call.siteCode, `ApproverCommunityCode must be ${call.siteCode}`);
    const trip = findTrip(input.recLoc, call, awaitsDecision);
    const outcome = outcomes[input.action];
    demand(outcome, 'action must be one of an approval with a single level');
    if (input.action === 'ACTION_REASSIGN') {
      const isOffered = writeApproval(call).approvers?.some(({ userId }) => userId === input.selectedApproverUserId);
      demand(isOffered, "selectedApproverUserId must be one of the trip's approvers");
    }
    trip.status = outcome.status ?? trip.status;
    if (outcome.isCancelled) cancelTrip(trip, call);
    return { STAT_FLOW: outcome.next };
  },
});

export const approval: Topic = { actions: [approve] };
