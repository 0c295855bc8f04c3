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

const getApprovalGroupCode = (level: number): string => String(level + 1);

/** Returns the last day for deciding on a trip. The sooner the trip begins, the earlier that day is. */
export const getApprovalExpiryDate = (trip: BookedTrip): Approval['approvalExpiryDate'] =>
  createDayRecord(getMomentInDays(Math.ceil(trip.start() / 7), '18:00', 'UTC'));

function createApprovalHistory(
  { approval, status }: BookedTrip,
  progress: ApprovalProgress,
  context: RequestContext,
): History {
  const { levels, approvalCount, approver, nextApprovers } = progress;
  const remainingSteps = nextApprovers.length > 0 ? levels.length - approvalCount : 1;
  const createDecision = ({ approver: userId, action, time, remarks }: Decision) => ({
    ...createPerson(userId, context),
    action,
    actionDate: formatDateTime(time()),
    remarks,
  });
  const isOpen = status === 'Pending approval' && approver;
  return {
    travelerData: {
      approvalFlowType: approval?.isInAnyOrder ? 'NUMBER' : 'HIERARCHICAL',
      approvalGroupCode: getApprovalGroupCode(Math.min(approvalCount, levels.length - 1)),
      isMultiLevelApproval: levels.length > 1,
      noOfAlreadyApprovers: String(approvalCount),
      noOfRemainigSteps: status === 'Confirmed' ? undefined : String(remainingSteps),
    },
    alreadyApproversData: [
      ...(approval?.decisions ?? []).map(createDecision),
      ...(isOpen ? [{ ...createPerson(approver, context), action: null }] : []),
    ],
    // Add a space at the end of these codes, as the real booking site does.
    approvalLevels: levels.map(({ name }, level) => ({
      groupCode: `${getApprovalGroupCode(level)} `,
      groupName: translate(name, context.language),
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
  context: TravellerContext,
): ApproverOptions {
  const { site } = context.traveller;
  return {
    approvers: alternativeApprovers.length > 0 ? alternativeApprovers.map((name) => createPerson(name, context)) : null,
    nextApprovalsData: nextApprovers.map((name) => ({
      ...createPerson(name, context),
      flowCode: `${site}_${getApprovalGroupCode(approvalCount + 1)}`,
      communityCode: site,
      groupName: translate(levels[approvalCount + 1].name, context.language),
    })),
    approvalExpiryDate: getApprovalExpiryDate(trip),
  };
}

/** Returns the state of a trip's approval. If the current user has to decide, it includes the available choices. */
export function createApproval(trip: BookedTrip, context: TravellerContext): Partial<Approval> {
  if (!trip.approval && trip.status === 'Confirmed') return {};
  const progress = getApprovalProgress(trip, context);
  return {
    ...createApprovalHistory(trip, progress, context),
    ...(canDecideOnTrip(trip, context) && createApproverOptions(trip, progress, context)),
  };
}
