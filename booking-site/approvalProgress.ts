import { type ApprovalLevel, approvalLevels } from './data/approvers';
import type { BookedTrip } from './data/BookedTrip';
import { getCompanyCode } from './data/sites';
import { findTraveller } from './data/travellers';
import type { RequestContext } from './Topic';

/** The progress of a trip's approval. Approvers are identified by their login names. */
export interface ApprovalProgress {
  levels: ApprovalLevel[];
  /** The number of approvals so far. */
  approvalCount: number;
  /** The approver who has to decide next. */
  approver?: string;
  /** The approvers who could decide instead of `approver`. */
  alternativeApprovers: string[];
  /** The approvers who can decide after `approver`. Empty if this is the last step. */
  nextApprovers: string[];
}

/** Returns the progress of a trip's approval. Nobody can decide twice, or on a trip of their own. */
export function getApprovalProgress(
  { traveller, approval = {} }: BookedTrip,
  { site }: Pick<RequestContext, 'site'>,
): ApprovalProgress {
  const { isInAnyOrder, selectedApprover, decisions = [] } = approval;
  const levels = approvalLevels[getCompanyCode(findTraveller(traveller, site.travellers).site)] ?? [];
  const approvalCount = decisions.filter(({ action }) => action === 'A').length;
  const used = [traveller, ...decisions.map((decision) => decision.approver)];
  const isRemaining = (level: ApprovalLevel): boolean => isInAnyOrder || levels.indexOf(level) >= approvalCount;
  const availableLevels = levels.filter((level) => isRemaining(level) && !used.includes(level.approver));
  const approver = selectedApprover ?? availableLevels[0]?.approver;
  const laterLevels = isInAnyOrder
    ? availableLevels
    : availableLevels.filter((level) => level !== levels[approvalCount]);
  const listOtherApprovers = (candidateLevels: ApprovalLevel[]): string[] =>
    candidateLevels.map((level) => level.approver).filter((name) => name !== approver);
  return {
    levels,
    approvalCount,
    approver,
    alternativeApprovers: listOtherApprovers(availableLevels),
    nextApprovers: listOtherApprovers(laterLevels),
  };
}
