import type { FareFamilyDescription, FareFamilyRequest } from '../fares/FareFamilyDescription';
import type { MiniRuleList, MiniRulesRequest, PlanMiniRulesRequest } from '../fares/MiniRule';
import type { MultipleFaresModel, MultipleFaresRequest } from '../fares/MultipleFares';
import type { FlowConditionsRequest, PlanConditionsRequest, PurchaseCondition } from '../fares/PurchaseCondition';
import type { OneWayFaresRequest, SelectFareRequest, SummaryRequest } from '../fares/SummaryRequest';
import type { TripPlanResponse } from '../tripPlan/TripPlan';
import type { ServerAction } from './ServerAction';

/** The server actions that create the trip plan from a selected fare, and those that request details of fares. */
export interface FareActions {
  /**
   * `actionRules` marks this action, `selectFare` and `onewayFares` as changing the plan, so the
   * trip plan may be different even if no response arrives.
   */
  summary: ServerAction<SummaryRequest, TripPlanResponse>;
  selectFare: ServerAction<SelectFareRequest, TripPlanResponse>;
  onewayFares: ServerAction<OneWayFaresRequest, TripPlanResponse>;

  multipleFares: ServerAction<MultipleFaresRequest, MultipleFaresModel>;
  fareFamilyDescription: ServerAction<FareFamilyRequest, FareFamilyDescription>;
  /**
   * The list is in `purcCondtions` here, but in `purchaseCondtionsList` for the action of the
   * other module, so code that reads one response can't read the other.
   */
  retrievePurcCond: ServerAction<PlanConditionsRequest, { purcCondtions?: PurchaseCondition[] | null }>;
  retrieveMiniRules: ServerAction<PlanMiniRulesRequest, { minirules?: MiniRuleList | null }>;
  'PurchaseCondition@purchaseconditions': ServerAction<
    FlowConditionsRequest,
    { purchaseCondtionsList?: PurchaseCondition[] | null }
  >;
  'MiniRules@purchaseconditions': ServerAction<MiniRulesRequest, { miniRulesList?: MiniRuleList | null }>;
}
