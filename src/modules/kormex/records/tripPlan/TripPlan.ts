import type { DiscountCard } from '../DiscountCard';
import type { BagTotal } from './BaggagePrice';
import type { BoundItinerary, BoundTrip, PlanBound } from './BoundTrip';
import type { HotelExtras } from './HotelResult';
import type { JustificationReason } from './JustificationReason';
import type { SummaryJson } from './SummaryJson';

/** The trip plan as the booking site sends it after an element has been added. */
export interface TripPlanResponse {
  /** "HOTEL" if the trip plan contains only hotels. */
  type?: 'HOTEL' | null;
  pageTicket?: string | null;
  /** The parts of the trip plan that have their own price. A plan that contains only hotels has no such parts. */
  boundTrips?: (BoundTrip | null)[] | null;
  outbound?: PlanBound | null;
  inbound?: PlanBound | null;
  /**
   * The ids by which the booking site identifies the prices of the plan. There is one for the whole plan, for each
   * entry of `boundTrips`, or for each outbound and return.
   */
  pricingSolutionsIds: (string | null)[];
  /**
   * The reasons that the traveller can give for a selection outside the travel policy. Null if no reason is needed. If
   * the list is empty, a reason is still required.
   */
  justifications?: JustificationReason[] | null;
  /** Whether the traveller has to enter a comment in addition to selecting a reason. */
  textMandatory?: boolean | null;
  listDiscountCards?: DiscountCard[] | null;
  /** A decimal number, such as "173.3". */
  totalAmount?: string | null;
  totalAmountCurrency?: string | null;
  cancelled?: boolean;
  bagPrices?: BagTotal[] | null;
  /** A `SummaryJson` as a JSON string. */
  json?: string | null;
}

/** The trip plan after an element has been removed. Fields that haven't changed can be missing. */
export interface RemainingTripPlan extends Partial<Omit<TripPlanResponse, 'boundTrips'>> {
  /** If the plan has only one part, the booking site may send that part without an array around it. */
  boundTrips?: (BoundTrip | null)[] | BoundTrip | null;
}

/** The trip plan as the application stores it. */
export interface TripPlan extends Omit<RemainingTripPlan, 'boundTrips' | 'json'> {
  boundTrips?: BoundTrip[];
  json?: SummaryJson | null;
  /** Details of the hotel that the traveller has selected in the hotel search. */
  extraData?: HotelExtras;
  /**
   * The parts of the plan that contain flights or trains, with one card on the summary page for each. The summary page
   * sets this field.
   */
  boundTripsToDisplay?: BoundTrip[];
  /**
   * All flights in order of departure. The summary page sets this field if the plan combines web fares with other air
   * fares.
   */
  boundItineraryList?: BoundItinerary[];
}
