import type { CodeAndName } from '../CodeAndName';
import type { LocationBean } from '../LocationBean';
import type { AvailabilityPrice } from '../search/AvailabilityPrice';
import type { Company, OperatedCompany } from '../search/Company';

/**
 * A price in the trip plan. It has the same fields as a price in the search results, but most of them can be missing.
 */
export type PlanPrice = Pick<AvailabilityPrice, 'amount' | 'displayedAmount' | 'currency'> & Partial<AvailabilityPrice>;

/** A flight or train of the trip plan. */
export interface PlanSegment {
  type: 'AIR' | 'WEB_FARE' | 'RAIL';
  company: Company;
  /** The company that operates the flight or train, if it isn't `company`. */
  operatedCompany?: OperatedCompany | null;
  /** The number of the flight or train. */
  tripNumber: string;
  equipment?: CodeAndName | null;
  origin: LocationBean;
  destination: LocationBean;
  /** The local time, even though it is labelled as GMT: "Thu Oct 23 09:55:00 GMT 2014". */
  departureDate: string;
  arrivalDate: string;
  departureTerminal?: string | null;
  arrivalTerminal?: string | null;
  stopNumber: number;
  /** The included baggage; "0" if no bag is included. */
  baggageAllowance?: string | null;
}

interface Journey {
  productType: 'AIR' | 'RAIL';
  itinerary: { origin: LocationBean; destination: LocationBean };
  segments: PlanSegment[];
}

/** The outbound or the return. */
export interface BoundItinerary extends Journey {
  webfare: boolean;
  /** Whether this is a ticketless low-cost fare. */
  ticketLessAccess: boolean;
}

/** The selected outbound or return, as it appears in the trip plan. */
export interface PlanBound extends Journey {
  isWebfare: boolean;
  prices: PlanPrice[];
}

/** A part of the trip plan that has its own price: the outbound, the return, or both together. */
export interface BoundTrip {
  boundItineraryList: BoundItinerary[];
  /** A second entry can contain the same price in another currency. */
  prices?: PlanPrice[] | null;
  pageTicket?: string | null;
}
