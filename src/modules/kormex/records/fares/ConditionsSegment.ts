import type { CodeAndName } from '../CodeAndName';
import type { LocationBean } from '../LocationBean';
import type { Company, OperatedCompany } from '../search/Company';

/** A flight in a package's flight offer, for the display of the offer's fare conditions. */
export interface ConditionsSegment {
  tripNumber: string;
  origin: Partial<LocationBean>;
  destination: Partial<LocationBean>;
  departureDate: string;
  arrivalDate: string;
  company: Company;
  operatedCompany?: OperatedCompany | null;
  equipment?: CodeAndName | null;
}
