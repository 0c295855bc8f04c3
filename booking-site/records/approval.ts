import type { Approval } from '#kormex/records/Approval';
import { type ApprovalSteps, findSteps } from '../approvalSteps';
import type { BookedTrip, Decision } from '../data/BookedTrip';
import { findTraveller } from '../data/travellers';
import { translate } from '../language';
import type { Call, TravellerCall } from '../Topic';
import { awaitsDecision } from '../tripRights';
import { findMoment, writeClock, writeDay } from './moment';

type Person = NonNullable<Approval['approvers']>[number];
type History = Pick<Approval, 'travelerData' | 'alreadyApproversData' | 'approvalLevels'>;
type Choices = Pick<Approval, 'approvers' | 'nextApprovalsData' | 'approvalExpiryDate'>;

const writePerson = (userId: string, { site }: Call): Person => {
  const { firstName, lastName } = findTraveller(userId, site.travellers);
  return { userId, firstName, lastName };
};

const writeCode = (level: number): string => String(level + 1);

/** Returns the last day for deciding on a trip. The sooner the trip begins, the earlier that day is. */
export const writeLastDay = (trip: BookedTrip): Approval['approvalExpiryDate'] =>
  writeDay(findMoment(Math.ceil(trip.start() / 7), '18:00', 'UTC'));

function writeHistory({ approval, status }: BookedTrip, steps: ApprovalSteps, call: Call): History {
  const { levels, done, approver, next } = steps;
  const left = next.length > 0 ? levels.length - done : 1;
  const writeDecision = ({ approver: userId, action, time, remarks }: Decision) => ({
    ...writePerson(userId, call),
    action,
    actionDate: writeClock(time()),
    remarks,
  });
  const isOpen = status === 'Pending approval' && approver;
  return {
    travelerData: {
      approvalFlowType: approval?.isByNumber ? 'NUMBER' : 'HIERARCHICAL',
      approvalGroupCode: writeCode(Math.min(done, levels.length - 1)),
      isMultiLevelApproval: levels.length > 1,
      noOfAlreadyApprovers: String(done),
      noOfRemainigSteps: status === 'Confirmed' ? undefined : String(left),
    },
    alreadyApproversData: [
      ...(approval?.decisions ?? []).map(writeDecision),
      ...(isOpen ? [{ ...writePerson(approver, call), action: null }] : []),
    ],
    // Add a space at the end of these codes, as the real booking site does.
    approvalLevels: levels.map(({ name }, level) => ({
      groupCode: `${writeCode(level)} `,
      groupName: translate(name, call.language),
    })),
  };
}

/**
 * Returns the approvers who could decide instead of the current one, the approvers who can decide next, and the last
 * day for a decision.
 */
function writeChoices(trip: BookedTrip, { levels, done, others, next }: ApprovalSteps, call: TravellerCall): Choices {
  const { site } = call.traveller;
  return {
    approvers: others.length > 0 ? others.map((name) => writePerson(name, call)) : null,
    nextApprovalsData: next.map((name) => ({
      ...writePerson(name, call),
      flowCode: `${site}_${writeCode(done + 1)}`,
      communityCode: site,
      groupName: translate(levels[done + 1].name, call.language),
    })),
    approvalExpiryDate: writeLastDay(trip),
  };
}

/** Returns the state of a trip's approval. If the current user has to decide, it includes the available choices. */
export function writeApproval(trip: BookedTrip, call: TravellerCall): Partial<Approval> {
  if (!trip.approval && trip.status === 'Confirmed') return {};
  const steps = findSteps(trip, call);
  return { ...writeHistory(trip, steps, call), ...(awaitsDecision(trip, call) && writeChoices(trip, steps, call)) };
}
