import { setButtonEnabled } from '#kormex/js/page/setButtonEnabled';
import { tooManyBags } from '#kormex/records/messageCodes';
import type { BaggageOfferRequest } from '#kormex/records/tripPlan/BaggageOffer';
import type { BaggageSelection } from '#kormex/records/tripPlan/BaggageSelection';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import type { ActionResponse, ResponseModel, ResponseTo } from '../server/responses';
import { readPlan } from './readPlan';

/** Controller methods for adding extra bags to the trip plan and for removing them. */
export const bags = defineMembers<Controller>()({
  onAdditionalBaggage(input: BaggageOfferRequest): void {
    this.__prepareBagRequest('MOB_Baggage');
    this._submitJsonRequest('additionalBaggage', { ...input }, { fn: this.__onBagsResponse });
  },
  __onBagsResponse(response: ResponseTo<'additionalBaggage'>): void {
    const model = this.__handleBagResponse(response);
    if (!model) return;
    this.setBaggageData(model);
    kormex.appCtrl.load('kormex/additionalBaggage');
  },

  /** Requests the price of the selected bags. */
  priceBasketSubmit(selection: BaggageSelection): void {
    this.__requestBagPrice(selection, 'MOB_Baggage', this.__onBagPriceResponse);
  },
  /** Requests the new price after the traveller has removed some of the selected bags. */
  deleteBaggageForSegment(selection: BaggageSelection): void {
    this.__requestBagPrice(selection, 'MOB_BaggageDelete', this.__onBagRemovalResponse);
  },
  __requestBagPrice(
    selection: BaggageSelection,
    trackedAction: string,
    fn: (response: ResponseTo<'onPriceSelection'>, sent: BaggageSelection) => void,
  ): void {
    // Copy `selection`, since the page may change it while the request is pending.
    const sent = vanto.utils.Json.copy(selection);
    this.__prepareBagRequest(trackedAction);
    this._submitJsonRequest('onPriceSelection', sent, { fn, args: sent });
  },
  __onBagPriceResponse(response: ResponseTo<'onPriceSelection'>): void {
    const model = this.__handleBagResponse(response);
    if (!model) return;
    this.__updateAddBagsButton(model);
    this.__showBagPrice(model);
  },
  __onBagRemovalResponse(response: ResponseTo<'onPriceSelection'>, { BaggageList }: BaggageSelection): void {
    const model = this.__handleBagResponse(response);
    if (!model) return;
    for (const { deleteSegment, indexForHide } of BaggageList)
      if (deleteSegment) setButtonEnabled(`#bagButton_ID${indexForHide}`, true);
    if (BaggageList.length === 1) setButtonEnabled('#addTrip_ID', false);
    else if (BaggageList.length > 1) this.__updateAddBagsButton(model);
    jQuery('#footerSection_ID, #slider_ID').show();
    this.__showBagPrice(model);
  },
  /**
   * Enables the button that adds the bags, or disables it if there are too many. Other warnings don't affect the
   * button.
   */
  __updateAddBagsButton({ warnings }: ResponseModel): void {
    const [warning] = warnings ?? [];
    if (!warning || String(warning.code) === tooManyBags) setButtonEnabled('#addTrip_ID', !warning);
  },
  __showBagPrice(priceForSelection: ResponseModel): void {
    this.setPriceSelection(priceForSelection);
    this.$raiseEvent({ name: 'baggageSelectionForDisplay', args: { priceForSelection } });
  },

  addTripPlan(selection: BaggageSelection): void {
    const sent = vanto.utils.Json.copy(selection);
    this.__prepareBagRequest('MOB_Baggage');
    this._submitJsonRequest('onAddTripPlan', sent, { fn: this.__addTripPlanCallback, args: sent });
  },
  __addTripPlanCallback(response: ResponseTo<'onAddTripPlan'>, baggageInput: BaggageSelection): void {
    const model = this.__handleBagResponse(response);
    if (!model) return;
    this.setBaggagePrice(Object.assign(model, { baggageInput }));
    // Store the total price including the bags in the trip plan. It is valid until the booking site sends a newer
    // total.
    Object.assign(this.getSummaryData() ?? {}, { bagPrices: model.bagPrices });
    kormex.appCtrl.load('kormex/summary');
  },

  /** Removes all bags from the plan. */
  deleteBaggageElement(): void {
    this._trackAction('MOB_BaggageDelete');
    this._submitJsonRequest('deleteSpecialService', {}, { fn: this.__deleteBaggageElementCallback });
  },
  __deleteBaggageElementCallback(response: ResponseTo<'deleteSpecialService'>): void {
    const model = this.__handleResponse(response);
    if (!model) return;
    const plan = readPlan(model);
    if (plan.boundTrips.length === 0) {
      this.raiseEvent('summary.loaded');
      return;
    }
    this.setBaggagePrice(null);
    this.__showRemainingPlan(plan);
  },

  __prepareBagRequest(trackedAction: string): void {
    this._trackAction(trackedAction);
    this.raiseEvent('baggage.loading');
  },
  __handleBagResponse<Model>(response: ActionResponse<Model>): (Model & ResponseModel) | null | undefined {
    this.raiseEvent('baggage.loaded');
    return this.__handleResponse(response);
  },
});
