import type { PageTicket } from '../PageTicket';

export interface PlanMiniRulesRequest {
  pageTicket: PageTicket;
  flowContext: 'Standard';
  /** The id of the bound's pricing solution, which identifies its fare in the trip plan. */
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

/** The summarised rules of a fare, with one entry for each bound that the fare covers. */
export type MiniRuleList = (MiniRule | null)[];

/** The summarised rules for one bound (outbound or return) of a fare. */
export interface MiniRule {
  /**
   * The routes for the headings. This rule's own route is at the same index as the rule in the `MiniRuleList`. The same
   * applies to `fareInformation`.
   */
  locationsInfo?: ({ fromName: string; toName: string } | null)[] | null;
  fareInformation?: ({ fareInfName: string } | null)[] | null;
  categories?: (MiniRuleCategory | null)[] | null;
}
