import type { CodeAndName } from '../CodeAndName';

/** The address of a hotel, or of the place where a rental car is picked up or dropped off. */
export interface PackageAddress {
  line1: string | null;
  line2: string | null;
  zipCode: string | null;
  stateCode: string | null;
  city: CodeAndName;
  country: CodeAndName;
  /** The airport, if the address is at one. */
  location: CodeAndName | null;
  /** The latitude in degrees, multiplied by 100,000. The longitude has the same format. */
  latitude: string | number | null;
  longitude: string | number | null;
  /** Whether this address is expanded on the car's details page, which sets this field. */
  expandedAddress?: boolean;
}
