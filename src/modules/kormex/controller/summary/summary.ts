import type { FareChoice } from '#kormex/records/fares/BoundInput';
import type { ClassicChoice } from '#kormex/records/fares/ClassicChoice';
import type { OneWayPair } from '#kormex/records/fares/OneWayPair';
import type {
  ChosenBound,
  OneWayFaresRequest,
  PlanRequest,
  Resubmission,
  SelectFareRequest,
  SummaryRequest,
} from '#kormex/records/fares/SummaryRequest';
import type { Recommendation } from '#kormex/records/search/Recommendation';
import type { Justification, JustificationReasons } from '#kormex/records/tripPlan/JustificationReason';
import type { TripPlanAnswer } from '#kormex/records/tripPlan/TripPlan';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import { readRecord } from '../readRecord';
import type { SessionData } from '../SessionData';
import type { Answer } from '../server/answers';
import { readPlan } from './readPlan';

interface Bound {
  recommendation?: Recommendation;
  closeFareDetailsWindow?: () => void;
}

type AnyRequest = SummaryRequest | SelectFareRequest | OneWayFaresRequest;
type PlanAnswer = Answer<TripPlanAnswer>;

interface Sent {
  request: AnyRequest;
  /** Closes the fare details. */
  close?: () => void;
}

/** A bound as it is sent, without the other prices of its row; the list, which holds the same record, keeps them. */
function copyBound<Given extends Bound>(bound: Given): Given {
  const copy = vanto.utils.Json.copy(bound);
  delete copy.closeFareDetailsWindow;
  if (copy.recommendation) copy.recommendation.prices = [];
  return copy;
}

/** One of the more fares has an empty record for the return of a one-way trip. */
const listBounds = ({ outbound, inbound }: AnyRequest): ChosenBound[] =>
  inbound?.price ? [outbound, inbound] : [outbound];

/** Makes the trip plan from the chosen fare; one that is out of policy needs a reason first. */
export const summary = members<Controller>()({
  justification(given: FareChoice | ClassicChoice | string): void {
    const choice = readRecord(given);
    this.setBoundInputCurrencyCode(choice.price.currency.code);
    if (choice.fromClassicFlow) {
      this.data.boundInput = choice;
      this.summaryClassic(choice);
    } else {
      this.__keepChoice(choice);
      this.summary(choice);
    }
  },
  __keepChoice(choice: FareChoice): void {
    if (this.getTripType() === 'O') this.data.selectedOutbound = choice;
    else this.data.selectedInbound = choice;
  },

  /** Sends the last choice again, now with a reason. */
  justificationSave(code: string, text: string): void {
    const justification = { code, text };
    const { hotelInputData, boundInput, selectedInbound } = this.data;
    if (hotelInputData) this.__hotelSummary(Object.assign(hotelInputData, { justification }));
    else if (boundInput && this.isClassicSearchActive()) this.summaryClassic({ ...boundInput, justification });
    else if (selectedInbound && 'isOWFares' in selectedInbound)
      this.summary({ boundInput: selectedInbound, justification });
    else this.summary({ inbound: selectedInbound, justification });
  },

  /** From the single view: the price of the last bound, or the fare that was taken in its place. */
  summary(given: FareChoice | Resubmission | string): void {
    if (this.__renewsSession()) return;
    const input = readRecord(given);
    this.raiseEvent('summary.loading');
    if ('boundInput' in input) this.__sendPair({ ...input.boundInput, ...this.__describePlan(input.justification) });
    else if ('justification' in input) this.__sendBounds(input.inbound, input.justification);
    else if (input.svmidmarket) this.__sendMoreFare(input);
    else this.__sendBounds(input);
  },
  __sendBounds(inbound: FareChoice | null | undefined, justification?: Justification): void {
    const request = this.__describeBounds(inbound, justification);
    this._submitJsonRequest('summary', request, this.__awaitPlan({ request }));
  },
  __describeBounds(inbound: FareChoice | null | undefined, justification?: Justification): SummaryRequest {
    const outbound = copyBound(this.data.selectedOutbound as FareChoice);
    const isReturn = inbound && this.getTripType() === 'R';
    return { ...this.__describePlan(justification), outbound, ...(isReturn && { inbound: copyBound(inbound) }) };
  },
  __describePlan(justification: Justification | null = null): PlanRequest {
    return { justification, pageTicket: this.getPageTicket(), isRebooking: !!this.getIsRebooking() };
  },

  /** The fare is one for both bounds, and so is its policy. */
  __sendMoreFare({ price: { inPolicy }, pricingSolutionId = '', closeFareDetailsWindow: close }: FareChoice): void {
    const { fareDetails } = this.$publicInterface() as modules.kormex.IKormExModuleCtrl;
    const { outBoundData, inBoundData } = fareDetails as NonNullable<typeof fareDetails>;
    const outbound = copyBound(outBoundData);
    const inbound = copyBound(inBoundData);
    for (const { recommendation, price } of [outbound, inbound]) if (recommendation) price.inPolicy = inPolicy;
    this.selectFare({ ...this.__describePlan(), outbound, inbound, pricingSolutionId }, close);
  },

  /** From the combined list. */
  summaryClassic(choice: ClassicChoice): void {
    if (this.__renewsSession()) return;
    this.raiseEvent('summary.loading');
    const { outbound, inbound, price, fromClassicFlow, productType, afAccountId, justification } = choice;
    const request = {
      ...this.__describePlan(justification),
      ...vanto.utils.Json.copy({ outbound, inbound }),
      fromClassicFlow,
      productType,
      afAccountId,
      RECOMMENDATION_ID: choice.recommendationId,
      isAirFranceSubscriber: choice.airFranceSubscriber,
    };
    if (!choice.midmarket) {
      this._submitJsonRequest('summary', request, this.__awaitPlan({ request }));
      return;
    }
    for (const bound of [request.outbound, request.inbound]) if (bound) bound.price.inPolicy = price.inPolicy;
    this.selectFare({ ...request, pricingSolutionId: choice.pricingSolutionId as string });
  },

  selectFare(request: SelectFareRequest, close?: () => void): void {
    this._submitJsonRequest('selectFare', request, this.__awaitPlan({ request, close }));
  },

  /** Takes a ticket for each bound. */
  bookflowForonewayFares(pair: OneWayPair): void {
    this.data.selectedInbound = pair;
    kormex.appCtrl.logInfo('bookflowForonewayFares::Entering justification function');
    this.raiseEvent('summary.loading');
    this.__sendPair(pair);
  },
  __sendPair(pair: OneWayFaresRequest): void {
    const request = vanto.utils.Json.copy(pair);
    this._submitJsonRequest('onewayFares', request, this.__awaitPlan({ request }));
  },

  /** As `justification`, but the plan is shown even when the site asks for a reason. */
  skipJustification(given: FareChoice | string): void {
    const choice = readRecord(given);
    this.__keepChoice(choice);
    this.skipSummary(choice);
  },
  skipSummary(given: FareChoice | string): void {
    if (this.__renewsSession()) return;
    this.raiseEvent('summary.loading');
    const request = this.__describeBounds(readRecord(given));
    this._submitJsonRequest('summary', request, { fn: this.__skipSummaryCallback, args: request });
  },
  __skipSummaryCallback(answer: PlanAnswer, request: SummaryRequest): void {
    this.data.summaryDataModel = null;
    const model = this.__handleResponse(answer);
    if (!model) return;
    this.__beginPlan();
    this.setPageTicket(model.pageTicket);
    this.data.summaryDataModel = readPlan(model);
    this.data.selectedBoundsDetails = listBounds(request);
    this.__showPlan(request);
  },

  /** A login that is due comes first; the traveller then chooses again. */
  __renewsSession(): boolean {
    const isDue = !!this.data.loginLoadingNotRequired;
    if (isDue) this.sessionExpired();
    return isDue;
  },

  __awaitPlan(sent: Sent): { fn: (answer: PlanAnswer, sent: Sent) => void; args: Sent } {
    return { fn: this.__takePlan, args: sent };
  },
  __takePlan(answer: PlanAnswer, { request, close }: Sent): void {
    const model = this.__handleResponse(answer);
    if (!model) return;
    const { textMandatory, listDiscountCards } = model;
    const justifications: JustificationReasons | null | undefined = model.justifications;
    const asksReason = justifications && !request.justification;
    if (!asksReason) this.__beginPlan();
    if (justifications) justifications.textMandatory = !!textMandatory;
    Object.assign(this.data, { justifications, selectedBoundsDetails: listBounds(request) } satisfies SessionData);
    this.setPageTicket(model.pageTicket);
    if (listDiscountCards) this.setSubscribersData(listDiscountCards);
    // The fare details go with their page, so they close first
    close?.();
    if (asksReason) {
      // The reason is not for a hotel that was left without one
      this.data.hotelInputData = null;
      kormex.appCtrl.load('kormex/justification');
    } else {
      const plan = readPlan(model);
      Object.assign(this.data, { summaryDataModel: plan, airSummaryData: plan } satisfies SessionData);
      this.__showPlan(request);
    }
  },
  __showPlan(request: AnyRequest): void {
    this.setPriceList([...(this.getPriceList() ?? []), ...listBounds(request)]);
    kormex.appCtrl.load('kormex/summary');
  },
});
