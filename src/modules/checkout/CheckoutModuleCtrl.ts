import type { Callback, RaisesEventsOf } from '#types/definitions';
import type { Answer, AnswerTo } from '../kormex/controller/server/answers';
import { readContent } from '../kormex/controller/server/readContent';
import { readPlan } from '../kormex/controller/summary/readPlan';
import { listHotels } from '../kormex/js/trips/listHotels';
import { hotelNotAdded } from '../kormex/records/messageCodes';
import type { HotelResult } from '../kormex/records/tripPlan/HotelResult';
import type { RestOfPlan, TripPlan } from '../kormex/records/tripPlan/TripPlan';

/** Called with the booking site's response, in which the JSON text of the trip plan is already parsed. */
export interface HotelSummaryCallback {
  fn: (answer: Answer<TripPlan>) => void;
  scope?: object;
}

type PlanAnswer = AnswerTo<'summary@checkout'>;

const notAdded = 'The element Hotel could not be added in the trip plan.';
const unreadable = 'The BE response cannot be parsed into a JSON object.';

function parse(model: RestOfPlan): TripPlan {
  try {
    return readPlan(model);
  } catch {
    return readPlan({ ...model, json: null });
  }
}

/**
 * Returns an error message if the trip plan can't be read or contains no hotel, and null otherwise. A missing hotel
 * isn't an error if the booking site first asks the traveller to justify the choice.
 */
function findFault(plan: TripPlan, { justification }: HotelResult): string | null {
  const { json } = plan;
  if (!json) return unreadable;
  const asksReason = json.LIST_JUSTIFICATION && !justification;
  return asksReason || listHotels(plan).length > 0 ? null : notAdded;
}

/** Adds the hotel that the traveller has selected in the hotel search to the trip plan. */
export default Vanto.classDefinition({
  $classpath: 'modules.checkout.CheckoutModuleCtrl',
  $extends: 'vanto.templates.ModuleCtrl',
  $implements: ['modules.checkout.ICheckoutModuleCtrl'],
  $statics: { $publicInterfaceName: 'modules.checkout.ICheckoutModuleCtrl' },
  $fields: {} as RaisesEventsOf<'modules.checkout.ICheckoutModuleCtrl'> & {
    debug: boolean;
    actionCb: HotelSummaryCallback | null;
  },
  $constructor: function () {
    this._enableMethodEvents = false;
    this.$ModuleCtrl.constructor.call(this);
    this.debug = false;
    this.actionCb = null;
  },
  $prototype: {
    init({ debug = false }: { debug?: boolean }, callback: Callback): void {
      this.debug = debug;
      this.$callback(callback);
    },

    /**
     * Raises an event that makes the main controller send the request to add the hotel to the trip plan. The response
     * is passed to the callback of the latest call.
     */
    summary(hotel: HotelResult, callback: HotelSummaryCallback): void {
      if (this.debug) kormex.appCtrl.logInfo('CheckoutModuleCtrl::summary');
      this.actionCb = callback;
      const actionCallback = { fn: this.__summaryCallback, scope: this, args: hotel };
      const actionParams = { actionName: 'summary@checkout', actionInput: hotel, actionCallback };
      this.$raiseEvent({ name: 'checkout.submit', actionParams });
    },
    /**
     * Passes the response on to the callback. An error found by `findFault` is added to the errors in the response, so
     * that the callback can show it like any other error.
     */
    __summaryCallback(answer: PlanAnswer, hotel: HotelResult): void {
      if (answer.dropped) {
        this.__answer(answer as Answer<TripPlan>);
        return;
      }
      const { model = {}, errors } = readContent(answer);
      const plan = parse(model);
      const localizedMessage = errors.length > 0 ? null : findFault(plan, hotel);
      if (localizedMessage) errors.push({ code: hotelNotAdded, localizedMessage, type: 'E' });
      this.__answer({ response: { model: { ...plan, errors } } });
    },
    __answer(response: Answer<TripPlan>): void {
      this.$raiseEvent({ name: 'checkout.response', response, actionCb: this.actionCb });
    },
  },
});
