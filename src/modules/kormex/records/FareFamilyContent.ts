import type { FareFamilyBean, FareFamilyServiceInfo } from './fares/FareFamilyDescription';

type FareFamilyFlight = Pick<
  FareFamilyBean,
  'fareFamilyName' | 'flightNumber' | 'originCityName' | 'destinationCityName'
>;

/** The services of a fare family, such as "Economy Light", and the flights that the fare family applies to. */
export interface FareFamilyContent {
  fareFamilyCode: string;
  associatedSegments?: FareFamilyFlight[];
  /** The services, grouped by the code of their category, such as "BG" for baggage and "ML" for meals. */
  fareFamilyCategorized: Record<string, Omit<FareFamilyServiceInfo, 'type'>[]>;
}
