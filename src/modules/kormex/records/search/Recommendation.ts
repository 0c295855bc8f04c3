import type { CodeAndName } from '../CodeAndName';
import type { AvailabilityPrice } from './AvailabilityPrice';
import type { Company, OperatedCompany, PreferredVendor } from './Company';
import type { BoundNumber, Journey, ServiceKeys } from './Journey';

interface DatedJourney extends Journey {
  id: number;
  /** "2012/12/14 08:55:00 GMT+0000": the local time, whatever the label says. */
  departureDate: string;
  arrivalDate: string;
  /** Not the number of stops that is shown or filtered: that is the number of segments less one. */
  stopNumber: number;
}

/** A bound as a whole. */
export interface Itinerary extends DatedJourney {
  /** Hours and minutes, not always padded: "2:25", "7:0". */
  duration: string;
  tripNumber: null;
  company: null;
  equipment: null;
  operatedCompany: null;
}

/** Written by the fare cards; they go back to the site with the segment. */
interface AddedToSegment {
  /** The chosen price's entry of `segmentbaggages`. */
  baggageAllowance?: string | null;
  /** The code, not the name, of the chosen price's fare family. */
  fareFamilyServiceName?: string | null;
  boundIndex?: BoundNumber;
}

/** One flight or train of the single view. */
export interface Segment extends DatedJourney, ServiceKeys, AddedToSegment {
  company: Company;
  operatedCompany?: OperatedCompany | null;
  /** The number of the flight or train. */
  tripNumber: string;
  equipment: CodeAndName;
  duration: null;
  preferredVendor?: PreferredVendor | null;
  boundElementId?: number;
  /** On a bound's first segment: the bound can be bought as a ticket of its own. */
  singleFare?: boolean;
}

/** The bags of one price. */
export interface PriceBaggage {
  fareGroupId: number;
  /** The bags on each segment: "0" is no bag, null is not known. */
  segmentbaggages?: (string | null)[] | null;
}

/** Written by the table. */
interface AddedToFareFamilies {
  /** The codes, joined for display. */
  fareFamilyServiceName?: string | null;
}

/** The fare families of one price. */
export interface PriceFareFamilies extends AddedToFareFamilies {
  fareGroupId: number;
  /** The fare family of each segment. */
  fareFamilyServices?: (Partial<Record<'code' | 'name', string | null>> | null)[] | null;
}

export interface BusinessSearchInfo {
  /** 1 or true: the traveller has booked this before. */
  userPastBooking: number | boolean;
  /** A share from 0 to 1. */
  otherTravellersBookings: number;
}

/** A row of the single view: one way to travel one bound. */
export interface Recommendation {
  productType: 'AIR' | 'WEB_FARE' | 'RAIL';
  isWebfare: boolean;
  itinerary: Itinerary;
  segments: Segment[];
  /** At most one price for each fare group, in their order; empty in a request for the trip plan. */
  prices: AvailabilityPrice[];
  /** The bags of each price, as far as they are known. */
  baggages?: PriceBaggage[] | null;
  fareFamilyList?: PriceFareFamilies[] | null;
  businessSearchInfo?: BusinessSearchInfo | null;
}
