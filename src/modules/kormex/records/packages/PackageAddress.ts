import type { CodeAndName } from '../CodeAndName';

/** Where a hotel stands, or a car is picked up or dropped off. */
export interface PackageAddress {
  line1: string | null;
  line2: string | null;
  zipCode: string | null;
  stateCode: string | null;
  city: CodeAndName;
  country: CodeAndName;
  /** An airport. */
  location: CodeAndName | null;
  /** Degrees times 100,000. */
  latitude: string | number | null;
  longitude: string | number | null;
  /** Set by the car's page while the section of this address is open. */
  expandedAddress?: boolean;
}
