import type { Callback, RaisesEventsOf } from '#types/definitions';
import { readResponse } from '../kormex/controller/server/readResponse';
import type { ActionResponse, ResponseTo } from '../kormex/controller/server/responses';
import { readPlan } from '../kormex/controller/summary/readPlan';
import { createOwnMessage } from '../kormex/js/shared/ownMessages';
import { listPlannedHotels } from '../kormex/js/trips/listPlannedHotels';
import { hotelNotAdded } from '../kormex/records/messageCodes';
import type { HotelResult } from '../kormex/records/tripPlan/HotelResult';
import type { RemainingTripPlan, TripPlan } from '../kormex/records/tripPlan/TripPlan';

/** Called with the booking site's response, in which the JSON text of the trip plan is already parsed. */
export interface HotelSummaryCallback {
  fn: (response: ActionResponse<TripPlan>) => void;
  scope?: object;
}

type PlanResponse = ResponseTo<'summary@checkout'>;

const missingHotelMessage = 'The element Hotel could not be added in the trip plan.';
const unreadablePlanMessage = 'The BE response cannot be parsed into a JSON object.';

function parse(model: RemainingTripPlan): TripPlan {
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
function findPlanError(plan: TripPlan, { justification }: HotelResult): string | null {
  const { json } = plan;
  if (!json) return unreadablePlanMessage;
  const needsJustification = json.LIST_JUSTIFICATION && !justification;
  return needsJustification || listPlannedHotels(plan).length > 0 ? null : missingHotelMessage;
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
     * Passes the response on to the callback. An error found by `findPlanError` is added to the errors in the response,
     * so that the callback can show it like any other error.
     */
    __summaryCallback(response: PlanResponse, hotel: HotelResult): void {
      if (response.noResponseReason) {
        this.__raiseResponseEvent(response as ActionResponse<TripPlan>);
        return;
      }
      const { model = {}, errors } = readResponse(response);
      const plan = parse(model);
      // If there is no plan, the booking site's own errors explain why. If the plan lacks the hotel, add an error even
      // if there are others: its code makes the main controller prepare the booking site for another room.
      const localizedMessage = plan.json || errors.length === 0 ? findPlanError(plan, hotel) : null;
      if (localizedMessage)
        errors.push({
          ...createOwnMessage(localizedMessage, 'E', hotelNotAdded),
          fieldRef: null,
          fieldRefs: [],
          subMessages: [],
        });
      this.__raiseResponseEvent({ response: { model: { ...plan, errors } } });
    },
    __raiseResponseEvent(response: ActionResponse<TripPlan>): void {
      this.$raiseEvent({ name: 'checkout.response', response, actionCb: this.actionCb });
    },
  },
});
