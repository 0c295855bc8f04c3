/*
 * Sends requests for purchase conditions and mini rules to the server and reports the answers as
 * events. Both public methods go through `__sendConditionsRequest`, which attaches a context to
 * the callback, and `__onResponse` uses that context to choose the event. The context travels with
 * each request instead of being kept in a field, so requests that overlap don't mix up their
 * action or code.
 */
import type { InputOf } from '#kormex/records/actions/ServerActions';
import type { MiniRulesRequest } from '#kormex/records/fares/MiniRule';
import type { FirstCategory, FlowConditionsRequest } from '#kormex/records/fares/PurchaseCondition';
import type { RaisesEventsOf } from '#types/definitions';
import { readResponse } from '../kormex/controller/server/readResponse';
import type { ActionResponse } from '../kormex/controller/server/responses';

type Action = 'PurchaseCondition' | 'MiniRules';

/** The server action of a request. For purchase conditions, `code` identifies the card that requested them. */
interface RequestContext {
  action: Action;
  /**
   * Undefined for mini rules, so the events of such a request have no code either.
   */
  code?: FirstCategory;
}

const successEvents = {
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
      this.__sendConditionsRequest({ action: 'PurchaseCondition', code: request.CATEGORY_1 }, request);
    },
    retrieveMiniRules(request: MiniRulesRequest): void {
      this.__sendConditionsRequest({ action: 'MiniRules' }, request);
    },

    __sendConditionsRequest(context: RequestContext, request: InputOf<`${Action}@purchaseconditions`>): void {
      const controller = kormex.appCtrl.getCtrl();
      // The ticket goes into a copy, so the caller's request object stays unchanged.
      const input = { ...request, pageTicket: controller.getPageTicket() };
      const callback = { fn: this.__onResponse, scope: this, args: context };
      controller._submitJsonRequest<`${Action}@purchaseconditions`, unknown>(
        `${context.action}@purchaseconditions`,
        input,
        callback,
      );
    },
    __onResponse(response: ActionResponse, { action, code }: RequestContext): void {
      const { model, errors, warnings, fatalErrors } = readResponse(response);
      const failures = [...errors, ...fatalErrors];
      // A response without a model counts as a failure even if it reports no errors. The list in
      // the error event can therefore be empty. Warnings of a failed response aren't raised.
      if (failures.length > 0 || !model) {
        this.$raiseEvent({ name: 'purchaseConditions.error', args: { errors: failures, code } });
        return;
      }
      // Warnings don't replace the result: a response with a model and one warning raises two
      // events, the warning first.
      if (warnings.length > 0) this.$raiseEvent({ name: 'purchaseConditions.warning', args: { warnings } });
      this.$raiseEvent({ name: successEvents[action], args: { output: model, code } });
    },
  },
});
