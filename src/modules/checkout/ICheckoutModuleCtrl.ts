import { declareMethods } from '#vanto/global/declareMethods';

interface CheckoutController extends modules.checkout.CheckoutModuleCtrl {}

export default Vanto.interfaceDefinition({
  $classpath: 'modules.checkout.ICheckoutModuleCtrl',
  $extends: 'vanto.templates.IModuleCtrl',
  $events: {
    'checkout.submit': { properties: { actionParams: 'The action that the owner is to send' } },
    'checkout.response': { properties: { response: 'Its answer', actionCb: 'Who waits for it' } },
  },
  $interface: declareMethods<CheckoutController>()('summary'),
});
