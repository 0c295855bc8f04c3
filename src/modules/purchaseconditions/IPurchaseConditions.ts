/*
 * Declares the public interface of the module that fetches purchase conditions and mini rules: two
 * methods that start a request, and four events that report its outcome. The methods return no
 * data, so callers get the answer by listening to the events.
 */
import { declareMethods } from '#vanto/global/declareMethods';

interface Conditions extends modules.purchaseconditions.PurchaseConditions {}

export default Vanto.interfaceDefinition({
  $classpath: 'modules.purchaseconditions.IPurchaseConditions',
  $extends: 'vanto.templates.IModuleCtrl',
  $events: {
    'purchaseConditions.error': { properties: { args: 'The errors' } },
    'purchaseConditions.warning': { properties: { args: 'The warnings' } },
    'purchaseConditions.standardPurchaseConditionsAvailable': {
      properties: { args: 'The data of the response, in the field "output"' },
    },
    'purchaseConditions.miniRulesAvailable': {
      properties: { args: 'The data of the response, in the field "output"' },
    },
  },
  $interface: declareMethods<Conditions>()('retrievePurchaseConditions', 'retrieveMiniRules'),
});
