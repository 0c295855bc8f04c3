import type { DiscountCard } from '../DiscountCard';
import type { BagTotal } from './BaggagePrice';
import type { BoundItinerary, BoundTrip, PlanBound } from './BoundTrip';
import type { HotelExtras } from './HotelResult';
import type { JustificationReason } from './JustificationReason';
import type { SummaryJson } from './SummaryJson';

/** The basket as the booking site sends it after each change. */
export interface TripPlanAnswer {
  /** Only a plan that the hotel shopper has built has a type. */
  type?: 'HOTEL' | null;
  pageTicket?: string | null;
  /** The priced units in the order of the plan; a plan of hotels alone has none. */
  boundTrips?: (BoundTrip | null)[] | null;
  outbound?: PlanBound | null;
  inbound?: PlanBound | null;
  /** The pricing solutions in the order of the bounds. */
  pricingSolutionsIds: (string | null)[];
  /** Null within the travel policy; an empty list too asks for a reason. */
  justifications?: JustificationReason[] | null;
  /** The reason needs a comment. */
  textMandatory?: boolean | null;
  listDiscountCards?: DiscountCard[] | null;
  /** "173.3". */
  totalAmount?: string | null;
  totalAmountCurrency?: string | null;
  cancelled?: boolean;
  bagPrices?: BagTotal[] | null;
  /** A `SummaryJson` as JSON text. */
  json?: string | null;
}

/** What is left when something has been taken out. The site need not repeat what has not changed. */
export interface RestOfPlan extends Partial<Omit<TripPlanAnswer, 'boundTrips'>> {
  /** The only one may stand there without its list. */
  boundTrips?: (BoundTrip | null)[] | BoundTrip | null;
}

/** The basket as the application keeps it. */
export interface TripPlan extends Omit<RestOfPlan, 'boundTrips' | 'json'> {
  boundTrips?: BoundTrip[];
  json?: SummaryJson | null;
  /** What the hotel shopper has told of the hotel. */
  extraData?: HotelExtras;
  /** Set by the summary page: one entry for each of its cards. */
  boundTripsToDisplay?: BoundTrip[];
  /** Set by the summary page when web fares and other air fares are mixed: all flights, in order. */
  boundItineraryList?: BoundItinerary[];
}
