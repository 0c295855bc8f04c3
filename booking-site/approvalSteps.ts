import { type ApprovalLevel, approvalLevels } from './data/approvers';
import type { BookedTrip } from './data/BookedTrip';
import { findCompany } from './data/sites';
import { findTraveller } from './data/travellers';
import type { Call } from './Topic';

/** How far the approval of a trip has come. People are known by their login names. */
export interface ApprovalSteps {
  levels: ApprovalLevel[];
  /** How many have approved it. */
  done: number;
  /** Who has to decide now. */
  approver?: string;
  /** Who could decide instead. */
  others: string[];
  /** Who can come after that; nobody after the last step. */
  next: string[];
}

/** Nobody decides twice, nor on a trip of his own. */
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
