/*
 * Declares what other classes can use of the checkout controller: its `summary` method and two
 * events, whose names and properties must match those that `CheckoutModuleCtrl` raises.
 */
import { declareMethods } from '#vanto/global/declareMethods';

interface CheckoutController extends modules.checkout.CheckoutModuleCtrl {}

export default Vanto.interfaceDefinition({
  $classpath: 'modules.checkout.ICheckoutModuleCtrl',
  $extends: 'vanto.templates.IModuleCtrl',
  $events: {
    'checkout.submit': { properties: { actionParams: 'The server action that the main controller must send' } },
    'checkout.response': {
      properties: { response: 'The response to that action', actionCb: 'The callback that receives the response' },
    },
  },
  $interface: declareMethods<CheckoutController>()('summary'),
});
