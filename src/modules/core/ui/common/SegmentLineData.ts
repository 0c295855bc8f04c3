import type { FareFamilyLink } from '#kormex/records/fares/FareFamilyDescription';
import type { Company, PreferredVendor } from '#kormex/records/search/Company';
import type { LegStatus } from './LegStatus';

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
  company: Company;
  detailsRequired?: boolean;
  tripNumber?: string;
  preferredVendor?: PreferredVendor | null;
  /** "0" for none. */
  baggageAllowance?: string | null;
  fareFamilyInfo?: FareFamilyLink | null;
  fareGroupName?: string;
  /** Another carrier that operates the flight. */
  operatedCompany?: string | null;
  status?: LegStatus | null;
}
