import { enableButton } from '#kormex/js/page/enableButton';
import { tooManyBags } from '#kormex/records/messageCodes';
import type { BaggageChoice } from '#kormex/records/tripPlan/BaggageChoice';
import type { BaggageOfferRequest } from '#kormex/records/tripPlan/BaggageOffer';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { Answer, AnswerModel, AnswerTo } from '../server/answers';
import { readPlan } from './readPlan';

/** Adds baggage to the flights of the trip plan, and removes it. */
export const bags = members<Controller>()({
  onAdditionalBaggage(input: BaggageOfferRequest): void {
    this.__beginBags('MOB_Baggage');
    this._submitJsonRequest('additionalBaggage', { ...input }, { fn: this.__showBags });
  },
  __showBags(answer: AnswerTo<'additionalBaggage'>): void {
    const model = this.__endBags(answer);
    if (!model) return;
    this.setBaggageData(model);
    kormex.appCtrl.load('kormex/additionalBaggage');
  },

  /** Requests the price of the selected bags. */
  priceBasketSubmit(choice: BaggageChoice): void {
    this.__priceBags(choice, 'MOB_Baggage', this.__takePrice);
  },
  /** Requests the new price after the traveller has removed some of the selected bags. */
  deleteBaggageForSegment(choice: BaggageChoice): void {
    this.__priceBags(choice, 'MOB_BaggageDelete', this.__takeWithdrawal);
  },
  __priceBags(
    choice: BaggageChoice,
    use: string,
    fn: (answer: AnswerTo<'onPriceSelection'>, sent: BaggageChoice) => void,
  ): void {
    // Copy `choice`, since the page may change it while the request is pending.
    const sent = vanto.utils.Json.copy(choice);
    this.__beginBags(use);
    this._submitJsonRequest('onPriceSelection', sent, { fn, args: sent });
  },
  __takePrice(answer: AnswerTo<'onPriceSelection'>): void {
    const model = this.__endBags(answer);
    if (!model) return;
    this.__judgeBags(model);
    this.__showPrice(model);
  },
  __takeWithdrawal(answer: AnswerTo<'onPriceSelection'>, { BaggageList }: BaggageChoice): void {
    const model = this.__endBags(answer);
    if (!model) return;
    for (const { deleteSegment, indexForHide } of BaggageList)
      if (deleteSegment) enableButton(`#bagButton_ID${indexForHide}`, true);
    if (BaggageList.length === 1) enableButton('#addTrip_ID', false);
    else if (BaggageList.length > 1) this.__judgeBags(model);
    jQuery('#footerSection_ID, #slider_ID').show();
    this.__showPrice(model);
  },
  /**
   * Enables the button that adds the bags, or disables it if there are too many. Other warnings don't affect the
   * button.
   */
  __judgeBags({ warnings }: AnswerModel): void {
    const [warning] = warnings ?? [];
    if (!warning || String(warning.code) === tooManyBags) enableButton('#addTrip_ID', !warning);
  },
  __showPrice(priceForSelection: AnswerModel): void {
    this.setPriceSelection(priceForSelection);
    this.$raiseEvent({ name: 'baggageSelectionForDisplay', args: { priceForSelection } });
  },

  addTripPlan(choice: BaggageChoice): void {
    const sent = vanto.utils.Json.copy(choice);
    this.__beginBags('MOB_Baggage');
    this._submitJsonRequest('onAddTripPlan', sent, { fn: this.__addTripPlanCallback, args: sent });
  },
  __addTripPlanCallback(answer: AnswerTo<'onAddTripPlan'>, baggageInput: BaggageChoice): void {
    const model = this.__endBags(answer);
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
  __deleteBaggageElementCallback(answer: AnswerTo<'deleteSpecialService'>): void {
    const model = this.__handleResponse(answer);
    if (!model) return;
    const plan = readPlan(model);
    if (plan.boundTrips.length === 0) {
      this.raiseEvent('summary.loaded');
      return;
    }
    this.setBaggagePrice(null);
    this.__showRest(plan);
  },

  __beginBags(use: string): void {
    this._trackAction(use);
    this.raiseEvent('baggage.loading');
  },
  __endBags<Model>(answer: Answer<Model>): (Model & AnswerModel) | null | undefined {
    this.raiseEvent('baggage.loaded');
    return this.__handleResponse(answer);
  },
});
