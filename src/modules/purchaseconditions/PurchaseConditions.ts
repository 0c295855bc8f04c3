import { notThereYet } from '../kormex/controller/notThereYet';

interface ConditionsRequest {
  pageTicket?: string | null;
  flowContext: string;
  CATEGORY_1: string;
  CATEGORY_2: string;
  recommendationIndex: number;
}

interface MiniRulesRequest {
  pageTicket?: string | null;
  flowContext: 'Standard' | 'PackageShopper';
  solutionId?: string;
  recommendationIndex?: number;
}

/** Fetches the conditions and the short rules of a fare. */
export default Vanto.classDefinition({
  $classpath: 'modules.purchaseconditions.PurchaseConditions',
  $extends: 'vanto.templates.ModuleCtrl',
  $implements: ['modules.purchaseconditions.IPurchaseConditions'],
  $statics: { $publicInterfaceName: 'modules.purchaseconditions.IPurchaseConditions' },
  $constructor: function () {
    this._enableMethodEvents = false;
    this.$ModuleCtrl.constructor.call(this);
  },
  $prototype: {
    retrievePurchaseConditions: notThereYet<[request: ConditionsRequest]>('retrievePurchaseConditions'),
    retrieveMiniRules: notThereYet<[request: MiniRulesRequest]>('retrieveMiniRules'),
  },
});
