/*
 * Records an approver's decision on a booked trip. A request passes the input schema first, then
 * checks of the approver and site, then a lookup of the trip, and after that getNextApprover
 * compares it with the approval data derived from that trip. The checks come before the first
 * write, so a request that fails one of them leaves the trip as it was. The decision table then
 * supplies the new status and the flow code for the response, and the trip object is changed in
 * place.
 */
import * as v from 'valibot';
import type { ApprovalInput } from '#kormex/records/actions/TripActions';
import type { BookedTrip, Decision } from '../data/BookedTrip';
import { filledText, recordLocator } from '../fields';
import { assertValid } from '../InvalidRequest';
import { createApproval } from '../records/approval';
import { defineAction, type Topic, type TravellerContext } from '../Topic';
import { cancelTrip, canDecideOnTrip, getTripOrRefuse } from '../tripRights';

const commonFields = {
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

/**
 * Counts travel as text: "2" passes, while "", "-1" and "1.5" fail. They stay strings, so the
 * later comparison with the trip's approval data is between strings.
 */
const count = v.pipe(v.string(), v.digits());

/** The fields that describe the next step of an approval. In a request they must match those of the trip. */
const nextStepFields = [
  ...(['flowCode', 'communityCode'] as const),
  ...(['approvalFlowType', 'isMultiLevelApproval', 'noOfAlreadyApprovers', 'noOfRemainigSteps'] as const),
];

/**
 * The action selects the schema, and strict objects refuse extra fields. A plain APPROVE or REJECT
 * therefore can't carry a userId, and getNextApprover relies on that to tell the cases apart.
 */
const decisionInput = v.variant('action', [
  v.strictObject({ ...commonFields, action: v.picklist(['APPROVE', 'REJECT', 'ACTION_REJECT_CANCEL']) }),
  v.strictObject({
    ...commonFields,
    action: v.literal('ACTION_REASSIGN'),
    selectedApproverFirstName: filledText,
    selectedApproverLastName: filledText,
    selectedApproverUserId: filledText,
    selectedApproverValue: v.pipe(v.string(), v.regex(/^([^*]*\*){4}\*{6}0$/)),
  }),
  v.strictObject({
    ...commonFields,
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

type DecisionInput = v.InferOutput<typeof decisionInput>;

interface DecisionEffect extends Pick<Decision, 'action'> {
  /**
   * Left out when the decision doesn't settle the trip, as with APPROVE_1 or a reassignment. The
   * trip then keeps its current status.
   */
  status?: BookedTrip['status'];
  flow: string;
}

/** The effect of each decision on the trip, and how the approval continues. */
const decisionEffects: Record<ApprovalInput['action'], DecisionEffect> = {
  APPROVE: { action: 'A', status: 'Confirmed', flow: 'APPROVE_FROM_PENDING_APPROVAL_STATE' },
  APPROVE_1: { action: 'A', flow: 'GO_TO_NEXT_APPROVER' },
  APPROVE_2: { action: 'A', flow: 'GO_TO_NEXT_APPROVER' },
  REJECT: { action: 'R', status: 'Rejected', flow: 'REJECT_FROM_PENDING_APPROVAL_STATE' },
  ACTION_REJECT_CANCEL: { action: 'R', status: 'Rejected', flow: 'REJECT_FROM_PENDING_APPROVAL_STATE' },
  ACTION_REASSIGN: { action: 'E', flow: 'REASSIGN_APPROVAL' },
};

/** Returns the login name of the next approver, if the current approver had to choose one. */
function getNextApprover(input: DecisionInput, trip: BookedTrip, context: TravellerContext): string | undefined {
  // A trip without further approval steps may have no nextApprovalsData. The empty default lets
  // the code below treat that as "no next approver".
  const { travelerData, approvers, nextApprovalsData = [] } = createApproval(trip, context);
  if (input.action === 'ACTION_REASSIGN') {
    // If the trip has no approvers list, the result is undefined and the reassignment is refused.
    const isOffered = approvers?.some(({ userId }) => userId === input.selectedApproverUserId);
    assertValid(isOffered, "selectedApproverUserId must be one of the trip's approvers");
    return input.selectedApproverUserId;
  }
  // Any flow type other than NUMBER, including a missing one, leads to APPROVE_2.
  const intermediateApproval = travelerData?.approvalFlowType === 'NUMBER' ? 'APPROVE_1' : 'APPROVE_2';
  const approval = nextApprovalsData.length > 0 ? intermediateApproval : 'APPROVE';
  // An approver can't skip or invent a step. With one next approver and the NUMBER type, APPROVE_1
  // is the one approval accepted; with none, it is APPROVE. Both kinds of rejection pass, because
  // their names don't start with APPROVE.
  assertValid(!input.action.startsWith('APPROVE') || input.action === approval, `action must be ${approval}`);
  // APPROVE and the two rejections end here, since their schemas have no userId.
  if (!('userId' in input)) return undefined;
  const nextApprover = nextApprovalsData.find(({ userId }) => userId === input.userId);
  assertValid(nextApprover, 'userId must be one of the next approvers');
  // Where both objects have a field of the same name, the value from travelerData wins.
  const expectedFields: Partial<ApprovalInput> = { ...nextApprover, ...travelerData };
  for (const name of nextStepFields)
    assertValid(input[name] === expectedFields[name], `${name} must match the approval data of the trip`);
  return input.userId;
}

const approve = defineAction('approve', {
  input: decisionInput,
  run(input, context) {
    const approver = context.traveller.loginName;
    assertValid(input.approverUserId === approver, "approverUserId must be the approver's login name");
    assertValid(input.ApproverCommunityCode === context.siteCode, `ApproverCommunityCode must be ${context.siteCode}`);
    const trip = getTripOrRefuse(input.recLoc, context, canDecideOnTrip);
    // Must run before the decision is added, because it derives the approval data from the trip as
    // it stands.
    const selectedApprover = getNextApprover(input, trip, context);
    // The default applies to decisions without a status of their own, so an intermediate approval
    // of a pending trip leaves it pending.
    const { action, status = trip.status, flow } = decisionEffects[input.action];
    // Read once, outside the time function, so that the decision reports the same moment whenever
    // it is asked.
    const now = Date.now();
    const decision: Decision = { approver, action, time: () => now, remarks: input.approverTxtRemark || undefined };
    const decisions = [...(trip.approval?.decisions ?? []), decision];
    // Overwrites selectedApprover even when it is undefined, so a final approval or a rejection
    // clears the approver chosen in an earlier step. The other approval fields are kept.
    Object.assign(trip, { status, approval: { ...trip.approval, selectedApprover, decisions } });
    // This is what sets the action apart from REJECT, whose entry in the effects table is
    // identical. The cancellation runs on a trip that already holds the rejection.
    if (input.action === 'ACTION_REJECT_CANCEL') cancelTrip(trip, context);
    return { STAT_FLOW: flow };
  },
});

export const approval: Topic = { actions: [approve] };
