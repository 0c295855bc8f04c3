import type { PageTicket } from '../PageTicket';

/** Whether the fare is that of the trip plan or of a package. */
export type FlowContext = 'Standard' | 'PackageShopper';

/** A card of conditions shows two categories of fare rules. */
export type FirstCategory = 'PE' | 'AP' | 'SO' | 'EL' | 'MN' | 'BO' | 'DA' | 'TR' | 'VC';
export type SecondCategory = 'SU' | 'TE' | 'TF' | 'FL' | 'MX' | 'SE' | 'SR' | 'MD' | '';

interface CategoriesRequest {
  pageTicket: PageTicket;
  CATEGORY_1: FirstCategory;
  CATEGORY_2: SecondCategory;
}

/** The question as the main controller sends it. */
export interface PlanConditionsRequest extends CategoriesRequest {
  pricingSolutionId?: string;
}

/** The question as the sub-module sends it. */
export interface FlowConditionsRequest extends CategoriesRequest {
  flowContext: FlowContext;
  /** The `index` of a package's flight offer. */
  recommendationIndex?: number;
}

/** The rules of one of the categories asked for. */
export interface PurchaseCondition {
  /** Code and name of that category. */
  toCode?: string | null;
  toName?: string | null;
  /** In a rule's text, a line of ">" alone ends a page. */
  categories?: ({ code: string; name: string; conditions?: string[] | null } | null)[] | null;
}
