import { type ApprovalLevel, approvalLevels } from './data/approvers';
import type { BookedTrip } from './data/BookedTrip';
import { findCompany } from './data/sites';
import { findTraveller } from './data/travellers';
import type { Call } from './Topic';

/** The progress of a trip's approval. Approvers are identified by their login names. */
export interface ApprovalSteps {
  levels: ApprovalLevel[];
  /** The number of approvals so far. */
  done: number;
  /** The approver who has to decide next. */
  approver?: string;
  /** The approvers who could decide instead of `approver`. */
  others: string[];
  /** The approvers who can decide after `approver`. Empty if this is the last step. */
  next: string[];
}

/** Returns the progress of a trip's approval. Nobody can decide twice, or on a trip of their own. */
export function findSteps({ traveller, approval = {} }: BookedTrip, { site }: Pick<Call, 'site'>): ApprovalSteps {
  const { isByNumber, chosen, decisions = [] } = approval;
  const levels = approvalLevels[findCompany(findTraveller(traveller, site.travellers).site)] ?? [];
  const done = decisions.filter(({ action }) => action === 'A').length;
  const used = [traveller, ...decisions.map((decision) => decision.approver)];
  const isAhead = (level: ApprovalLevel): boolean => isByNumber || levels.indexOf(level) >= done;
  const free = levels.filter((level) => isAhead(level) && !used.includes(level.approver));
  const approver = chosen ?? free[0]?.approver;
  const later = isByNumber ? free : free.filter((level) => level !== levels[done]);
  const listOthers = (some: ApprovalLevel[]): string[] =>
    some.map((level) => level.approver).filter((name) => name !== approver);
  return { levels, done, approver, others: listOthers(free), next: listOthers(later) };
}
