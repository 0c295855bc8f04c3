import type { FareFamilyLink } from '#kormex/records/fares/FareFamilyDescription';
import type { Company, PreferredVendor } from '#kormex/records/search/Company';
import type { LegStatus } from './LegStatus';

/** The data that a page passes to the template of a flight or train. */
export interface SegmentLineData {
  /** The departure time, such as "13:15". `arrivalTime` has the same format. */
  departureTime: string;
  arrivalTime: string;
  /**
   * The city and the place of departure, separated by a comma, such as "Paris,Charles De Gaulle". `arrivalLocation` has
   * the same format.
   */
  departureLocation: string;
  arrivalLocation: string;
  departureLocationCode?: string;
  arrivalLocationCode?: string;
  departureTerminal?: string;
  arrivalTerminal?: string;
  stops?: number | string;
  duration?: string;
  /** The number of days from departure to arrival. */
  daysDiff?: string;
  isImageRequired?: boolean;
  /** "custom" shows the carrier's logo. Any other value shows a placeholder. */
  imageType?: string;
  /** The kind of service: "AIR", "RAIL", "WEB_FARE" or "EXTERNAL_PROVIDER". */
  type: string;
  /** The URL of an external provider's logo. */
  imageUrl?: string;
  company: Company;
  detailsRequired?: boolean;
  tripNumber?: string;
  preferredVendor?: PreferredVendor | null;
  /** The baggage allowance. "0" means that no baggage is included. */
  baggageAllowance?: string | null;
  fareFamilyInfo?: FareFamilyLink | null;
  fareGroupName?: string;
  /** The carrier that operates the flight, if it isn't `company`. */
  operatedCompany?: string | null;
  status?: LegStatus | null;
}
