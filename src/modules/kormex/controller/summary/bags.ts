import { enableButton } from '#kormex/js/page/enableButton';
import { tooManyBags } from '#kormex/records/messageCodes';
import type { BaggageChoice } from '#kormex/records/tripPlan/BaggageChoice';
import type { BaggageOfferRequest } from '#kormex/records/tripPlan/BaggageOffer';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { Answer, AnswerModel, AnswerTo } from '../server/answers';
import { readPlan } from './readPlan';

/** Adds baggage to the flights of the trip plan. */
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

  /** Asks for the price of the chosen bags. */
  priceBasketSubmit(choice: BaggageChoice): void {
    this.__priceBags(choice, 'MOB_Baggage', this.__takePrice);
  },
  /** Asks for the price of the bags that are left when the marked ones have been withdrawn. */
  deleteBaggageForSegment(choice: BaggageChoice): void {
    this.__priceBags(choice, 'MOB_BaggageDelete', this.__takeWithdrawal);
  },
  __priceBags(
    choice: BaggageChoice,
    use: string,
    fn: (answer: AnswerTo<'onPriceSelection'>, sent: BaggageChoice) => void,
  ): void {
    // The page changes its list while the answer is awaited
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
  /** Whether the bags can be added as they are; another warning leaves that open. */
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
    // The total with the bags is that of the plan, until the site tells a later one
    Object.assign(this.getSummaryData() ?? {}, { bagPrices: model.bagPrices });
    kormex.appCtrl.load('kormex/summary');
  },

  /** Takes all bags out of the plan. */
  deleteBaggageElement(): void {
    this._traceUse('MOB_BaggageDelete');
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
    this._traceUse(use);
    this.raiseEvent('baggage.loading');
  },
  __endBags<Model>(answer: Answer<Model>): (Model & AnswerModel) | null | undefined {
    this.raiseEvent('baggage.loaded');
    return this.__handleResponse(answer);
  },
});
