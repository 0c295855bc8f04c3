import type { MiniRulesRequest } from '#kormex/records/fares/MiniRule';
import type { FlowConditionsRequest } from '#kormex/records/fares/PurchaseCondition';
import type { RaisesEventsOf } from '#types/definitions';
import { notThereYet } from '../kormex/controller/notThereYet';

/** Fetches the conditions and the short rules of a fare. */
export default Vanto.classDefinition({
  $classpath: 'modules.purchaseconditions.PurchaseConditions',
  $extends: 'vanto.templates.ModuleCtrl',
  $implements: ['modules.purchaseconditions.IPurchaseConditions'],
  $statics: { $publicInterfaceName: 'modules.purchaseconditions.IPurchaseConditions' },
  $fields: {} as RaisesEventsOf<'modules.purchaseconditions.IPurchaseConditions'>,
  $constructor: function () {
    this._enableMethodEvents = false;
    this.$ModuleCtrl.constructor.call(this);
  },
  $prototype: {
    retrievePurchaseConditions: notThereYet<[request: FlowConditionsRequest]>('retrievePurchaseConditions'),
    retrieveMiniRules: notThereYet<[request: MiniRulesRequest]>('retrieveMiniRules'),
  },
});
