import type { LegStatus } from './LegStatus';

export interface FareFamilyInfo {
  fareFamilyName: string;
  segmentInfo: object;
}

/** What a page tells the line of a flight or a train. */
export interface SegmentLineData {
  /** "13:15". */
  departureTime: string;
  arrivalTime: string;
  /** A place and its city, joined by a comma. */
  departureLocation: string;
  arrivalLocation: string;
  departureLocationCode?: string;
  arrivalLocationCode?: string;
  departureTerminal?: string;
  arrivalTerminal?: string;
  stops?: number | string;
  duration?: string;
  /** Days between departure and arrival. */
  daysDiff?: string;
  isImageRequired?: boolean;
  /** "custom" shows the carrier's logo. */
  imageType?: string;
  /** "AIR", "RAIL", "WEB_FARE" or "EXTERNAL_PROVIDER". */
  type: string;
  /** Picture of an external provider. */
  imageUrl?: string;
  company: { name: string; code: string };
  detailsRequired?: boolean;
  tripNumber?: string;
  preferredVendor?: { levelOfPref: number } | null;
  /** "0" for none. */
  baggageAllowance?: string;
  fareFamilyInfo?: FareFamilyInfo | null;
  fareGroupName?: string;
  /** Another carrier that operates the flight. */
  operatedCompany?: string;
  status?: LegStatus | null;
}
