import type { PageTicket } from '../PageTicket';

export interface PlanMiniRulesRequest {
  pageTicket: PageTicket;
  flowContext: 'Standard';
  /** The bound's pricing solution. */
  solutionId: string;
}

export interface PackageMiniRulesRequest {
  pageTicket: PageTicket;
  flowContext: 'PackageShopper';
  /** The `index` of the flight offer. */
  recommendationIndex: number;
}

export type MiniRulesRequest = PlanMiniRulesRequest | PackageMiniRulesRequest;

export type Situation = 'BEFORE_DEPARTURE' | 'BEFORE_DEPARTURE_NO_SHOW' | 'AFTER_DEPARTURE' | 'AFTER_DEPARTURE_NO_SHOW';

export interface MiniRuleCategory {
  name: string;
  situations?: Partial<Record<Situation, { name: string; rules?: string[] | null } | null>> | null;
  uncategorizedSituations?: string[] | null;
}

/** One for each part of a fare, in their order. */
export type MiniRuleList = (MiniRule | null)[];

/** The short rules of one part of a fare. */
export interface MiniRule {
  /** The entry at the rule's own position in the list heads it, as with the next one. */
  locationsInfo?: ({ fromName: string; toName: string } | null)[] | null;
  fareInformation?: ({ fareInfName: string } | null)[] | null;
  categories?: (MiniRuleCategory | null)[] | null;
}
