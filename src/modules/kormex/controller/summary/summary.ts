import type { FareChoice } from '#kormex/records/fares/BoundInput';
import type { ClassicChoice } from '#kormex/records/fares/ClassicChoice';
import type { FareDetails } from '#kormex/records/fares/FareDetails';
import type { OneWayPair } from '#kormex/records/fares/OneWayPair';
import type { PlannedFare } from '#kormex/records/fares/PlannedFare';
import type { NoFlight, SelectedFlight } from '#kormex/records/fares/SelectedFlight';
import type {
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
import type { Answer } from '../server/answers';
import { listOffered, listOthers, listTapped } from './plannedFares';
import { readPlan } from './readPlan';

interface Bound {
  recommendation?: Recommendation;
  closeFareDetailsWindow?: () => void;
}

type AnyRequest = SummaryRequest | SelectFareRequest | OneWayFaresRequest;
type PlanAnswer = Answer<TripPlanAnswer>;

interface Sent {
  request: AnyRequest;
  /** The fares to add to the trip plan if the booking site accepts the selection. */
  fares: PlannedFare[];
  /** Closes the fare details. */
  close?: () => void;
}

/**
 * Returns a copy of a bound to be sent to the booking site, without its list of prices. The original keeps this list,
 * since the page still displays it.
 */
function copyBound<Given extends Bound>(bound: Given): Given {
  const copy = vanto.utils.Json.copy(bound);
  delete copy.closeFareDetailsWindow;
  if (copy.recommendation) copy.recommendation.prices = [];
  return copy;
}

/**
 * Creates the trip plan from the selected fare. For a fare outside the travel policy, the traveller usually has to give
 * a reason first.
 */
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

  /** Sends the selected fare or hotel again, now with the traveller's reason for the choice. */
  justificationSave(code: string, text: string): void {
    const justification = { code, text };
    const { hotelInputData, boundInput, selectedInbound } = this.data;
    if (hotelInputData) this.__hotelSummary(Object.assign(hotelInputData, { justification }));
    else if (boundInput && this.isClassicSearchActive()) this.summaryClassic({ ...boundInput, justification });
    else if (selectedInbound && 'isOWFares' in selectedInbound)
      this.summary({ boundInput: selectedInbound, justification });
    else this.summary({ inbound: selectedInbound, justification });
  },

  /**
   * Submits the fares that were selected separately for the outbound and the inbound, or an alternative fare for the
   * same flights.
   */
  summary(given: FareChoice | Resubmission | string): void {
    const input = readRecord(given);
    this.raiseEvent('summary.loading');
    if ('boundInput' in input) this.__sendPair(input.boundInput, input.justification);
    else if ('justification' in input) this.__sendBounds(input.inbound, input.justification);
    else if (input.svmidmarket) this.__sendMoreFare(input);
    else this.__sendBounds(input);
  },
  __sendBounds(inbound: FareChoice | null | undefined, justification?: Justification): void {
    const sent = this.__describeBounds(inbound, justification);
    this._submitJsonRequest('summary', sent.request, this.__awaitPlan(sent));
  },
  __describeBounds(
    last: FareChoice | null | undefined,
    justification?: Justification,
  ): Sent & { request: SummaryRequest } {
    const outbound = copyBound(this.data.selectedOutbound as FareChoice);
    const inbound = last && this.getTripType() === 'R' ? copyBound(last) : null;
    const { svmidmarket, pricingSolutionId } = inbound ?? outbound;
    const request = {
      ...this.__describePlan(justification),
      outbound,
      ...(inbound && { inbound }),
      ...(svmidmarket && { pricingSolutionId }),
    };
    return { request, fares: listTapped(inbound ? [outbound, inbound] : [outbound]) };
  },
  __describePlan(justification: Justification | null = null): PlanRequest {
    return { justification, pageTicket: this.getPageTicket(), isRebooking: !!this.getIsRebooking() };
  },

  /**
   * Submits an alternative fare for the whole trip. Its policy status (`inPolicy`) applies to both the outbound and the
   * inbound.
   */
  __sendMoreFare({ price: chosen, pricingSolutionId = '', closeFareDetailsWindow: close }: FareChoice): void {
    const [outbound, inbound] = this.__copyTapped();
    for (const { recommendation, price } of [outbound, inbound]) if (recommendation) price.inPolicy = chosen.inPolicy;
    const request = { ...this.__describePlan(), outbound, inbound, pricingSolutionId };
    this.selectFare(request, listOthers([outbound, inbound], chosen, chosen), close);
  },
  /** Returns copies of the outbound and the inbound that the fare details show. */
  __copyTapped(): [outbound: SelectedFlight, inbound: SelectedFlight | NoFlight] {
    const { fareDetails } = this.$publicInterface() as modules.kormex.IKormExModuleCtrl;
    const { outBoundData, inBoundData } = fareDetails as FareDetails;
    return [copyBound(outBoundData), copyBound(inBoundData)];
  },

  /** Submits the offer for a whole trip that the traveller has selected. */
  summaryClassic(choice: ClassicChoice): void {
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
    const fares = listOffered(choice);
    if (!choice.midmarket) {
      this._submitJsonRequest('summary', request, this.__awaitPlan({ request, fares }));
      return;
    }
    for (const bound of [request.outbound, request.inbound]) if (bound) bound.price.inPolicy = price.inPolicy;
    this.selectFare({ ...request, pricingSolutionId: choice.pricingSolutionId as string }, fares);
  },

  selectFare(request: SelectFareRequest, fares: PlannedFare[] = [], close?: () => void): void {
    this._submitJsonRequest('selectFare', request, this.__awaitPlan({ request, fares, close }));
  },

  /** Submits a round trip as two one-way fares, so that the outbound and the inbound get separate tickets. */
  bookflowForonewayFares(pair: OneWayPair): void {
    this.data.selectedInbound = pair;
    kormex.appCtrl.logInfo('bookflowForonewayFares::Entering justification function');
    this.raiseEvent('summary.loading');
    this.__sendPair(pair);
  },
  __sendPair(pair: OneWayPair, justification?: Justification): void {
    const request = { ...vanto.utils.Json.copy(pair), ...this.__describePlan(justification) };
    const fares = listOthers(this.__copyTapped(), pair.outbound.price, pair.inbound.price);
    this._submitJsonRequest('onewayFares', request, this.__awaitPlan({ request, fares }));
  },

  /** Like `justification`, but opens the trip plan even if the booking site asks for a reason for the selected fare. */
  skipJustification(given: FareChoice | string): void {
    const choice = readRecord(given);
    this.__keepChoice(choice);
    this.skipSummary(choice);
  },
  skipSummary(given: FareChoice | string): void {
    this.raiseEvent('summary.loading');
    const sent = this.__describeBounds(readRecord(given));
    this._submitJsonRequest('summary', sent.request, { fn: this.__skipSummaryCallback, args: sent });
  },
  __skipSummaryCallback(answer: PlanAnswer, { fares }: Sent): void {
    this.data.summaryDataModel = null;
    const model = this.__handleResponse(answer);
    if (!model) return;
    this.__keepPlan(readPlan(model), fares);
  },

  __awaitPlan(sent: Sent): { fn: (answer: PlanAnswer, sent: Sent) => void; args: Sent } {
    return { fn: this.__takePlan, args: sent };
  },
  __takePlan(answer: PlanAnswer, { request, fares, close }: Sent): void {
    const model = this.__handleResponse(answer);
    if (!model) return;
    const justifications: JustificationReasons | null | undefined = model.justifications;
    if (justifications) justifications.textMandatory = !!model.textMandatory;
    this.data.justifications = justifications;
    // Close the fare details before another page opens, since they are part of the current page.
    close?.();
    if (justifications && !request.justification) {
      // The next page asks for the reason for this fare. Discard a hotel that is still waiting for a reason, since
      // `justificationSave` would otherwise submit the hotel instead of the fare.
      this.data.hotelInputData = null;
      kormex.appCtrl.load('kormex/justification');
    } else {
      this.__keepPlan(readPlan(model), fares);
    }
  },
});
