import { notThereYet } from '../kormex/controller/notThereYet';
import type { AnswerCallback } from '../kormex/controller/server/transport';

/** Adds the hotel that the traveller has chosen in the hotel shopper to the trip plan. */
export default Vanto.classDefinition({
  $classpath: 'modules.checkout.CheckoutModuleCtrl',
  $extends: 'vanto.templates.ModuleCtrl',
  $implements: ['modules.checkout.ICheckoutModuleCtrl'],
  $statics: { $publicInterfaceName: 'modules.checkout.ICheckoutModuleCtrl' },
  $constructor: function () {
    this._enableMethodEvents = false;
    this.$ModuleCtrl.constructor.call(this);
  },
  $prototype: {
    summary: notThereYet<[hotel: object, callback: AnswerCallback]>('summary'),
  },
});
