import type { Approval } from '#kormex/records/Approval';
import { type ApprovalProgress, getApprovalProgress } from '../approvalProgress';
import type { BookedTrip, Decision } from '../data/BookedTrip';
import { findTraveller } from '../data/travellers';
import { translate } from '../language';
import type { RequestContext, TravellerContext } from '../Topic';
import { canDecideOnTrip } from '../tripRights';
import { createDayRecord, formatDateTime, getMomentInDays } from './moment';

type Person = NonNullable<Approval['approvers']>[number];
type History = Pick<Approval, 'travelerData' | 'alreadyApproversData' | 'approvalLevels'>;
type ApproverOptions = Pick<Approval, 'approvers' | 'nextApprovalsData' | 'approvalExpiryDate'>;

const createPerson = (userId: string, { site }: RequestContext): Person => {
  const { firstName, lastName } = findTraveller(userId, site.travellers);
  return { userId, firstName, lastName };
};

const getGroupCode = (level: number): string => String(level + 1);

/** Returns the last day for deciding on a trip. The sooner the trip begins, the earlier that day is. */
export const getApprovalExpiryDate = (trip: BookedTrip): Approval['approvalExpiryDate'] =>
  createDayRecord(getMomentInDays(Math.ceil(trip.start() / 7), '18:00', 'UTC'));

function createApprovalHistory(
  { approval, status }: BookedTrip,
  steps: ApprovalProgress,
  call: RequestContext,
): History {
  const { levels, approvalCount, approver, nextApprovers } = steps;
  const left = nextApprovers.length > 0 ? levels.length - approvalCount : 1;
  const createDecision = ({ approver: userId, action, time, remarks }: Decision) => ({
    ...createPerson(userId, call),
    action,
    actionDate: formatDateTime(time()),
    remarks,
  });
  const isOpen = status === 'Pending approval' && approver;
  return {
    travelerData: {
      approvalFlowType: approval?.isInAnyOrder ? 'NUMBER' : 'HIERARCHICAL',
      approvalGroupCode: getGroupCode(Math.min(approvalCount, levels.length - 1)),
      isMultiLevelApproval: levels.length > 1,
      noOfAlreadyApprovers: String(approvalCount),
      noOfRemainigSteps: status === 'Confirmed' ? undefined : String(left),
    },
    alreadyApproversData: [
      ...(approval?.decisions ?? []).map(createDecision),
      ...(isOpen ? [{ ...createPerson(approver, call), action: null }] : []),
    ],
    // Add a space at the end of these codes, as the real booking site does.
    approvalLevels: levels.map(({ name }, level) => ({
      groupCode: `${getGroupCode(level)} `,
      groupName: translate(name, call.language),
    })),
  };
}

/**
 * Returns the approvers who could decide instead of the current one, the approvers who can decide next, and the last
 * day for a decision.
 */
function createApproverOptions(
  trip: BookedTrip,
  { levels, approvalCount, alternativeApprovers, nextApprovers }: ApprovalProgress,
  call: TravellerContext,
): ApproverOptions {
  const { site } = call.traveller;
  return {
    approvers: alternativeApprovers.length > 0 ? alternativeApprovers.map((name) => createPerson(name, call)) : null,
    nextApprovalsData: nextApprovers.map((name) => ({
      ...createPerson(name, call),
      flowCode: `${site}_${getGroupCode(approvalCount + 1)}`,
      communityCode: site,
      groupName: translate(levels[approvalCount + 1].name, call.language),
    })),
    approvalExpiryDate: getApprovalExpiryDate(trip),
  };
}

/** Returns the state of a trip's approval. If the current user has to decide, it includes the available choices. */
export function createApproval(trip: BookedTrip, call: TravellerContext): Partial<Approval> {
  if (!trip.approval && trip.status === 'Confirmed') return {};
  const steps = getApprovalProgress(trip, call);
  return {
    ...createApprovalHistory(trip, steps, call),
    ...(canDecideOnTrip(trip, call) && createApproverOptions(trip, steps, call)),
  };
}
