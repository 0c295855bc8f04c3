import type { InputOf } from '#kormex/records/actions/ServerActions';
import type { MiniRulesRequest } from '#kormex/records/fares/MiniRule';
import type { FirstCategory, FlowConditionsRequest } from '#kormex/records/fares/PurchaseCondition';
import type { RaisesEventsOf } from '#types/definitions';
import type { Answer } from '../kormex/controller/server/answers';
import { readContent } from '../kormex/controller/server/readContent';

type Action = 'PurchaseCondition' | 'MiniRules';

/** The server action of a request. For purchase conditions, `code` identifies the card that requested them. */
interface Sent {
  action: Action;
  code?: FirstCategory;
}

const successes = {
  PurchaseCondition: 'purchaseConditions.standardPurchaseConditionsAvailable',
  MiniRules: 'purchaseConditions.miniRulesAvailable',
} as const;

/** Requests the purchase conditions of a fare, and the short version of its rules. */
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
    retrievePurchaseConditions(request: FlowConditionsRequest): void {
      this.__ask({ action: 'PurchaseCondition', code: request.CATEGORY_1 }, request);
    },
    retrieveMiniRules(request: MiniRulesRequest): void {
      this.__ask({ action: 'MiniRules' }, request);
    },

    __ask(sent: Sent, request: InputOf<`${Action}@purchaseconditions`>): void {
      const main = kormex.appCtrl.getCtrl();
      const input = { ...request, pageTicket: main.getPageTicket() };
      const callback = { fn: this.__tell, scope: this, args: sent };
      main._submitJsonRequest<`${Action}@purchaseconditions`, unknown>(
        `${sent.action}@purchaseconditions`,
        input,
        callback,
      );
    },
    __tell(answer: Answer, { action, code }: Sent): void {
      const { model, errors, warnings, fatalErrors } = readContent(answer);
      const failures = [...errors, ...fatalErrors];
      if (failures.length > 0 || !model) {
        this.$raiseEvent({ name: 'purchaseConditions.error', args: { errors: failures, code } });
        return;
      }
      if (warnings.length > 0) this.$raiseEvent({ name: 'purchaseConditions.warning', args: { warnings } });
      this.$raiseEvent({ name: successes[action], args: { output: model, code } });
    },
  },
});
