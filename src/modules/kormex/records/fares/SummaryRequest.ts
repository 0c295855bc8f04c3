import type { PageTicket } from '../PageTicket';
import type { ClassicBound, ClassicProductType } from '../search/ClassicRecommendation';
import type { Justification } from '../tripPlan/JustificationReason';
import type { FareChoice } from './BoundInput';
import type { OneWayPair } from './OneWayPair';
import type { NoFlight, SelectedFlight } from './SelectedFlight';

/** What all of them say. */
export interface PlanRequest {
  pageTicket: PageTicket;
  isRebooking: boolean;
  justification: Justification | null;
}

/** The tapped prices of the single view. Sent again with a reason, the last bound may name one of the more fares. */
export interface SingleViewRequest extends PlanRequest {
  outbound: FareChoice;
  inbound?: FareChoice | null;
  pricingSolutionId?: string;
}

/** One of the single view's more fares; the prices of both bounds carry its `inPolicy`. */
export interface MoreFareRequest extends PlanRequest {
  outbound: SelectedFlight;
  inbound: SelectedFlight | NoFlight;
  pricingSolutionId: string;
}

/** An offer of the combined list. */
export interface ClassicRequest extends PlanRequest {
  fromClassicFlow: true;
  RECOMMENDATION_ID: string;
  productType: ClassicProductType;
  outbound: ClassicBound;
  inbound?: ClassicBound;
  isAirFranceSubscriber: boolean;
  afAccountId?: string | null;
}

/** One of an offer's more fares; the prices of both bounds carry its `inPolicy`. */
export interface ClassicMoreFareRequest extends ClassicRequest {
  pricingSolutionId: string;
}

/** The three requests that turn a choice into the trip plan. */
export type SummaryRequest = SingleViewRequest | ClassicRequest;
export type SelectFareRequest = MoreFareRequest | ClassicMoreFareRequest;
export type OneWayFaresRequest = OneWayPair & PlanRequest;

/** A choice of the single view that is sent again, now with a reason. */
export type Resubmission = { justification: Justification } & (
  | { inbound: FareChoice | null | undefined }
  | { boundInput: OneWayPair }
);
