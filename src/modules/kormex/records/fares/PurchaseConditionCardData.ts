import type { FirstCategory, FlowContext, PurchaseCondition, SecondCategory } from './PurchaseCondition';

/** What the summary and the package shopper give a card of conditions. */
export interface PurchaseConditionCardData {
  code1: FirstCategory;
  code2: SecondCategory;
  title: string;
  config: { cardTitle: string; cardCollapsed: boolean };
  /** Null until they are loaded, "nodata" when that has failed. */
  purcConditions: PurchaseCondition[] | 'nodata' | null;
  flowContext: FlowContext;
  recommendationIndex?: number;
}
