import type { CodeAndName } from '../CodeAndName';
import type { LocationBean } from '../LocationBean';
import type { AvailabilityPrice } from '../search/AvailabilityPrice';
import type { Company, OperatedCompany } from '../search/Company';

/** A price of the results as the trip plan repeats it; the summary reads only these of its fields. */
export type PlanPrice = Pick<AvailabilityPrice, 'amount' | 'displayedAmount' | 'currency'> & Partial<AvailabilityPrice>;

/** One flight or train of the trip plan. */
export interface PlanSegment {
  type: 'AIR' | 'WEB_FARE' | 'RAIL';
  company: Company;
  /** The company that runs the flight or train, when it is another one. */
  operatedCompany?: OperatedCompany | null;
  /** Number of the flight or train. */
  tripNumber: string;
  equipment?: CodeAndName | null;
  origin: LocationBean;
  destination: LocationBean;
  /** "Thu Oct 23 09:55:00 GMT 2014": the local time, whatever the label says. */
  departureDate: string;
  arrivalDate: string;
  departureTerminal?: string | null;
  arrivalTerminal?: string | null;
  stopNumber: number;
  /** "0" when no bag is included. */
  baggageAllowance?: string | null;
}

interface Journey {
  productType: 'AIR' | 'RAIL';
  itinerary: { origin: LocationBean; destination: LocationBean };
  segments: PlanSegment[];
}

/** The way out or the way back. */
export interface BoundItinerary extends Journey {
  webfare: boolean;
  /** A low-cost fare without a ticket. */
  ticketLessAccess: boolean;
}

/** The chosen way out or back, as the trip plan repeats it. */
export interface PlanBound extends Journey {
  isWebfare: boolean;
  prices: PlanPrice[];
}

/** What is priced as one: a single bound, or both of a round trip. */
export interface BoundTrip {
  boundItineraryList: BoundItinerary[];
  /** A second one may give the same price in another currency. */
  prices?: PlanPrice[] | null;
  pageTicket?: string | null;
}
