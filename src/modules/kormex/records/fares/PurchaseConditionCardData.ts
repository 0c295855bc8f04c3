import type { FirstCategory, FlowContext, PurchaseCondition, SecondCategory } from './PurchaseCondition';

/** The data of an expandable card that shows some of the conditions of a fare. */
export interface PurchaseConditionCardData {
  code1: FirstCategory;
  code2: SecondCategory;
  title: string;
  config: { cardTitle: string; cardCollapsed: boolean };
  /** Null until the conditions are loaded, and "nodata" if loading fails or finds none. */
  purcConditions: PurchaseCondition[] | 'nodata' | null;
  flowContext: FlowContext;
  recommendationIndex?: number;
}
