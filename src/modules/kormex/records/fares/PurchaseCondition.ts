import type { PageTicket } from '../PageTicket';

/** Where the fare comes from: the trip plan ("Standard") or a package ("PackageShopper"). */
export type FlowContext = 'Standard' | 'PackageShopper';

/**
 * The fare conditions are shown in several cards, each for one or two categories of fare rules. This is the code of the
 * first category of a card.
 */
export type FirstCategory = 'PE' | 'AP' | 'SO' | 'EL' | 'MN' | 'BO' | 'DA' | 'TR' | 'VC';
export type SecondCategory = 'SU' | 'TE' | 'TF' | 'FL' | 'MX' | 'SE' | 'SR' | 'MD' | '';

interface CategoriesRequest {
  pageTicket: PageTicket;
  CATEGORY_1: FirstCategory;
  CATEGORY_2: SecondCategory;
}

/** The request for fare conditions that the main controller sends. */
export interface PlanConditionsRequest extends CategoriesRequest {
  pricingSolutionId?: string;
}

/** The request for fare conditions that the module `purchaseconditions` sends. */
export interface FlowConditionsRequest extends CategoriesRequest {
  flowContext: FlowContext;
  /** The `index` of a package's flight offer. */
  recommendationIndex?: number;
}

/** The fare rules of one of the requested categories. */
export interface PurchaseCondition {
  /** The code of the requested category. `toName` is its name. */
  toCode?: string | null;
  toName?: string | null;
  /** The reservation system ends each page of a condition's text with ">". */
  categories?: ({ code: string; name: string; conditions?: string[] | null } | null)[] | null;
}
