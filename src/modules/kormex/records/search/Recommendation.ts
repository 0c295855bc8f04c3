import type { CodeAndName } from '../CodeAndName';
import type { AvailabilityPrice } from './AvailabilityPrice';
import type { Company, OperatedCompany, PreferredVendor } from './Company';
import type { BoundNumber, Journey, ServiceKeys } from './Journey';

interface DatedJourney extends Journey {
  id: number;
  /** The local time, even though it is labelled as GMT: "2012/12/14 08:55:00 GMT+0000". */
  departureDate: string;
  arrivalDate: string;
  /** Not used. The application derives the number of stops from the number of segments instead. */
  stopNumber: number;
}

/** The whole journey of an offer, from the first departure to the last arrival. */
export interface Itinerary extends DatedJourney {
  /** Hours and minutes, which aren't always padded with zeros: "2:25", "7:0". */
  duration: string;
  tripNumber: null;
  company: null;
  equipment: null;
  operatedCompany: null;
}

/**
 * Fields that the search response doesn't contain. The application adds them to a segment, and sends them to the
 * booking site with the segment.
 */
interface AddedToSegment {
  /** The baggage that the selected price includes on this segment, from `segmentbaggages`. */
  baggageAllowance?: string | null;
  /** Despite its name, this is the code of the selected price's fare family. */
  fareFamilyServiceName?: string | null;
  boundIndex?: BoundNumber;
}

/** A flight or train of an offer that covers only the outbound or only the return. */
export interface Segment extends DatedJourney, ServiceKeys, AddedToSegment {
  company: Company;
  operatedCompany?: OperatedCompany | null;
  /** The number of the flight or train. */
  tripNumber: string;
  equipment: CodeAndName;
  duration: null;
  preferredVendor?: PreferredVendor | null;
  boundElementId?: number;
  /**
   * Whether the outbound or the return can be bought as a separate ticket. Only the value in the first segment matters.
   */
  singleFare?: boolean;
}

/** The baggage that is included in one price of an offer. `fareGroupId` identifies the price. */
export interface PriceBaggage {
  fareGroupId: number;
  /** The baggage included on each segment: "0" for none, null if unknown. */
  segmentbaggages?: (string | null)[] | null;
}

/** A field that the search response doesn't contain. The page with the table of offers adds it. */
interface AddedToFareFamilies {
  /** The codes of the fare families, joined for display. */
  fareFamilyServiceName?: string | null;
}

/** The fare families of one price of an offer. `fareGroupId` identifies the price. */
export interface PriceFareFamilies extends AddedToFareFamilies {
  fareGroupId: number;
  /** The fare family of each segment. */
  fareFamilyServices?: (Partial<Record<'code' | 'name', string | null>> | null)[] | null;
}

export interface BusinessSearchInfo {
  /**
   * 1 or true if the traveller has booked this kind of offer before. The application then marks the offer as "Booked
   * Previously".
   */
  userPastBooking: number | boolean;
  /** The share of other travellers who have booked this kind of offer, from 0 to 1. */
  otherTravellersBookings: number;
}

/** An offer for the outbound or for the return. It is a row in the table of search results. */
export interface Recommendation {
  productType: 'AIR' | 'WEB_FARE' | 'RAIL';
  isWebfare: boolean;
  itinerary: Itinerary;
  segments: Segment[];
  /**
   * At most one price for each fare group, in the order of the groups. The application empties this list before it
   * sends the selected offer to the booking site.
   */
  prices: AvailabilityPrice[];
  /** The baggage that is included in each price. Prices for which it is unknown can be missing. */
  baggages?: PriceBaggage[] | null;
  fareFamilyList?: PriceFareFamilies[] | null;
  businessSearchInfo?: BusinessSearchInfo | null;
}
