import type { RaisesEventsOf } from '#types/definitions';
import { notThereYet } from '../kormex/controller/notThereYet';
import type { Answer } from '../kormex/controller/server/answers';
import type { HotelResult } from '../kormex/records/tripPlan/HotelResult';
import type { TripPlan } from '../kormex/records/tripPlan/TripPlan';

/** Gets the answer with its document already parsed. */
export interface HotelSummaryCallback {
  fn: (answer: Answer<TripPlan>) => void;
  scope?: object;
}

/** Adds the hotel that the traveller has chosen in the hotel shopper to the trip plan. */
export default Vanto.classDefinition({
  $classpath: 'modules.checkout.CheckoutModuleCtrl',
  $extends: 'vanto.templates.ModuleCtrl',
  $implements: ['modules.checkout.ICheckoutModuleCtrl'],
  $statics: { $publicInterfaceName: 'modules.checkout.ICheckoutModuleCtrl' },
  $fields: {} as RaisesEventsOf<'modules.checkout.ICheckoutModuleCtrl'>,
  $constructor: function () {
    this._enableMethodEvents = false;
    this.$ModuleCtrl.constructor.call(this);
  },
  $prototype: {
    summary: notThereYet<[hotel: HotelResult, callback: HotelSummaryCallback]>('summary'),
  },
});
