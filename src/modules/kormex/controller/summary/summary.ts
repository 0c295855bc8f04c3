import type { FareSelection } from '#kormex/records/fares/BoundInput';
import type { ClassicSelection } from '#kormex/records/fares/ClassicSelection';
import type { FareDetails } from '#kormex/records/fares/FareDetails';
import type { OneWayPair } from '#kormex/records/fares/OneWayPair';
import type { PlannedFare } from '#kormex/records/fares/PlannedFare';
import type { NoSelectedFlight, SelectedFlight } from '#kormex/records/fares/SelectedFlight';
import type {
  OneWayFaresRequest,
  PlanRequest,
  Resubmission,
  SelectFareRequest,
  SummaryRequest,
} from '#kormex/records/fares/SummaryRequest';
import type { Recommendation } from '#kormex/records/search/Recommendation';
import type { Justification, JustificationReasons } from '#kormex/records/tripPlan/JustificationReason';
import type { TripPlanResponse } from '#kormex/records/tripPlan/TripPlan';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import { readRecord } from '../readRecord';
import type { ActionResponse } from '../server/responses';
import { createPlannedFares, getOfferFares, getRequestedFares, getSelectedFares } from './plannedFares';
import { readPlan } from './readPlan';

interface Bound {
  recommendation?: Recommendation;
  closeFareDetailsWindow?: () => void;
}

type FareSelectionRequest = SummaryRequest | SelectFareRequest | OneWayFaresRequest;
type PlanResponse = ActionResponse<TripPlanResponse>;

interface FareSubmission {
  request: FareSelectionRequest;
  /** The fares to add to the trip plan if the booking site accepts the selection. */
  fares: PlannedFare[];
  /** Closes the fare details. */
  close?: () => void;
}

/**
 * Returns a copy of a bound to be sent to the booking site, without its list of prices. The original keeps this list,
 * since the page still displays it.
 */
function copyBoundWithoutPrices<Given extends Bound>(bound: Given): Given {
  const copy = vanto.utils.Json.copy(bound);
  delete copy.closeFareDetailsWindow;
  if (copy.recommendation) copy.recommendation.prices = [];
  return copy;
}

/**
 * Creates the trip plan from the selected fare. For a fare outside the travel policy, the traveller usually has to give
 * a reason first.
 */
export const summary = defineMembers<Controller>()({
  justification(selectionOrJson: FareSelection | ClassicSelection | string): void {
    const selection = readRecord(selectionOrJson);
    this.setBoundInputCurrencyCode(selection.price.currency.code);
    if (selection.fromClassicFlow) {
      this.data.boundInput = selection;
      this.summaryClassic(selection);
    } else {
      this.__storeSelectedFare(selection);
      this.summary(selection);
    }
  },
  __storeSelectedFare(selection: FareSelection): void {
    if (this.getTripType() === 'O') this.data.selectedOutbound = selection;
    else this.data.selectedInbound = selection;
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
  summary(inputOrJson: FareSelection | Resubmission | string): void {
    const input = readRecord(inputOrJson);
    this.raiseEvent('summary.loading');
    if ('boundInput' in input) this.__submitOneWayFares(input.boundInput, input.justification);
    else if ('justification' in input) this.__submitBounds(input.inbound, input.justification);
    else if (input.svmidmarket) this.__submitAlternativeFare(input);
    else this.__submitBounds(input);
  },
  __submitBounds(lastSelection: FareSelection | null | undefined, justification?: Justification): void {
    const submission = this.__createBoundsSubmission(lastSelection, justification);
    this._submitJsonRequest('summary', submission.request, this.__createPlanCallback(submission));
  },
  __createBoundsSubmission(
    lastSelection: FareSelection | null | undefined,
    justification?: Justification,
  ): FareSubmission & { request: SummaryRequest } {
    const outbound = copyBoundWithoutPrices(this.data.selectedOutbound as FareSelection);
    const inbound = lastSelection && this.getTripType() === 'R' ? copyBoundWithoutPrices(lastSelection) : null;
    const { svmidmarket, pricingSolutionId } = inbound ?? outbound;
    const request = {
      ...this.__createPlanRequest(justification),
      outbound,
      ...(inbound && { inbound }),
      ...(svmidmarket && { pricingSolutionId }),
    };
    return { request, fares: getSelectedFares(inbound ? [outbound, inbound] : [outbound]) };
  },
  __createPlanRequest(justification: Justification | null = null): PlanRequest {
    return { justification, pageTicket: this.getPageTicket(), isRebooking: !!this.getIsRebooking() };
  },

  /**
   * Submits an alternative fare for the whole trip. Its policy status (`inPolicy`) applies to both the outbound and the
   * inbound.
   */
  __submitAlternativeFare({
    price: selectedPrice,
    pricingSolutionId = '',
    closeFareDetailsWindow: close,
  }: FareSelection): void {
    const [outbound, inbound] = this.__copySelectedBounds();
    for (const { recommendation, price } of [outbound, inbound])
      if (recommendation) price.inPolicy = selectedPrice.inPolicy;
    const request = { ...this.__createPlanRequest(), outbound, inbound, pricingSolutionId };
    this.selectFare(request, createPlannedFares([outbound, inbound], selectedPrice, selectedPrice), close);
  },
  /** Returns copies of the outbound and the inbound that the fare details show. */
  __copySelectedBounds(): [outbound: SelectedFlight, inbound: SelectedFlight | NoSelectedFlight] {
    const { fareDetails } = this.$publicInterface() as modules.kormex.IKormExModuleCtrl;
    const { outBoundData, inBoundData } = fareDetails as FareDetails;
    return [copyBoundWithoutPrices(outBoundData), copyBoundWithoutPrices(inBoundData)];
  },

  /** Submits the offer for a whole trip that the traveller has selected. */
  summaryClassic(selection: ClassicSelection): void {
    this.raiseEvent('summary.loading');
    const { outbound, inbound, price, fromClassicFlow, productType, afAccountId, justification } = selection;
    const request = {
      ...this.__createPlanRequest(justification),
      ...vanto.utils.Json.copy({ outbound, inbound }),
      fromClassicFlow,
      productType,
      afAccountId,
      RECOMMENDATION_ID: selection.recommendationId,
      isAirFranceSubscriber: selection.airFranceSubscriber,
    };
    const fares = getOfferFares(selection);
    if (!selection.midmarket) {
      this._submitJsonRequest('summary', request, this.__createPlanCallback({ request, fares }));
      return;
    }
    for (const bound of [request.outbound, request.inbound]) if (bound) bound.price.inPolicy = price.inPolicy;
    this.selectFare({ ...request, pricingSolutionId: selection.pricingSolutionId as string }, fares);
  },

  selectFare(request: SelectFareRequest, fares = getRequestedFares(request), close?: () => void): void {
    this._submitJsonRequest('selectFare', request, this.__createPlanCallback({ request, fares, close }));
  },

  /** Submits a round trip as two one-way fares, so that the outbound and the inbound get separate tickets. */
  bookflowForonewayFares(pair: OneWayPair): void {
    this.data.selectedInbound = pair;
    kormex.appCtrl.logInfo('bookflowForonewayFares::Entering justification function');
    this.raiseEvent('summary.loading');
    this.__submitOneWayFares(pair);
  },
  __submitOneWayFares(pair: OneWayPair, justification?: Justification): void {
    const request = { ...vanto.utils.Json.copy(pair), ...this.__createPlanRequest(justification) };
    // The flights of the two fares are only known if the fare details have been opened.
    const { fareDetails } = this.$publicInterface() as modules.kormex.IKormExModuleCtrl;
    const bounds = fareDetails ? this.__copySelectedBounds() : [];
    const fares = createPlannedFares(bounds, pair.outbound.price, pair.inbound.price);
    this._submitJsonRequest('onewayFares', request, this.__createPlanCallback({ request, fares }));
  },

  /** Like `justification`, but opens the trip plan even if the booking site asks for a reason for the selected fare. */
  skipJustification(selectionOrJson: FareSelection | string): void {
    const selection = readRecord(selectionOrJson);
    this.__storeSelectedFare(selection);
    this.skipSummary(selection);
  },
  skipSummary(selectionOrJson: FareSelection | string): void {
    this.raiseEvent('summary.loading');
    const submission = this.__createBoundsSubmission(readRecord(selectionOrJson));
    this._submitJsonRequest('summary', submission.request, { fn: this.__skipSummaryCallback, args: submission });
  },
  __skipSummaryCallback(response: PlanResponse, { fares }: FareSubmission): void {
    this.data.summaryDataModel = null;
    const model = this.__handleResponse(response);
    if (!model) return;
    this.__storeAndShowPlan(readPlan(model), fares);
  },

  __createPlanCallback(submission: FareSubmission): {
    fn: (response: PlanResponse, sent: FareSubmission) => void;
    args: FareSubmission;
  } {
    return { fn: this.__onPlanResponse, args: submission };
  },
  __onPlanResponse(response: PlanResponse, { request, fares, close }: FareSubmission): void {
    const model = this.__handleResponse(response);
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
      this.__storeAndShowPlan(readPlan(model), fares);
    }
  },
});
