import type { PageTicket } from '../PageTicket';
import type { ClassicBound, ClassicProductType } from '../search/ClassicRecommendation';
import type { Justification } from '../tripPlan/JustificationReason';
import type { FareSelection } from './BoundInput';
import type { OneWayPair } from './OneWayPair';
import type { NoSelectedFlight, SelectedFlight } from './SelectedFlight';

/** The fields that all requests for a trip plan have in common. */
export interface PlanRequest {
  pageTicket: PageTicket;
  isRebooking: boolean;
  justification: Justification | null;
}

/**
 * Requests a trip plan for an outbound and a return that were selected separately. `pricingSolutionId` is set if the
 * traveller has selected an alternative fare.
 */
export interface SingleViewRequest extends PlanRequest {
  outbound: FareSelection;
  inbound?: FareSelection | null;
  pricingSolutionId?: string;
}

/**
 * Requests a trip plan with an alternative fare, after the outbound and the return were selected separately. The fare
 * covers the whole trip, so its `inPolicy` is copied to the price of each bound.
 */
export interface MoreFareRequest extends PlanRequest {
  outbound: SelectedFlight;
  inbound: SelectedFlight | NoSelectedFlight;
  pricingSolutionId: string;
}

/** Requests a trip plan for an offer that is a whole trip. */
export interface ClassicRequest extends PlanRequest {
  fromClassicFlow: true;
  RECOMMENDATION_ID: string;
  productType: ClassicProductType;
  outbound: ClassicBound;
  inbound?: ClassicBound;
  isAirFranceSubscriber: boolean;
  afAccountId?: string | null;
}

/**
 * Requests a trip plan with an alternative fare for an offer that is a whole trip. The `inPolicy` of the fare is copied
 * to the price of each bound.
 */
export interface ClassicMoreFareRequest extends ClassicRequest {
  pricingSolutionId: string;
}

/**
 * The three types below are the inputs of the server actions `summary`, `selectFare` and `onewayFares`. Each of these
 * actions creates the trip plan.
 */
export type SummaryRequest = SingleViewRequest | ClassicRequest;
export type SelectFareRequest = MoreFareRequest | ClassicMoreFareRequest;
export type OneWayFaresRequest = OneWayPair & PlanRequest;

/** The selected fares, sent again with the reason that the booking site has asked for. */
export type Resubmission = { justification: Justification } & (
  | { inbound: FareSelection | null | undefined }
  | { boundInput: OneWayPair }
);
