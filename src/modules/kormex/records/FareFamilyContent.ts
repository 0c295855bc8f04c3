import type { FareFamilyBean, FareFamilyServiceInfo } from './fares/FareFamilyDescription';

type FareFamilyFlight = Pick<
  FareFamilyBean,
  'fareFamilyName' | 'flightNumber' | 'originCityName' | 'destinationCityName'
>;

/** What a fare family includes on its flights. */
export interface FareFamilyContent {
  fareFamilyCode: string;
  associatedSegments?: FareFamilyFlight[];
  /** By category code ("BG" baggage, "ML" meal), each code with a list. */
  fareFamilyCategorized: Record<string, Omit<FareFamilyServiceInfo, 'type'>[]>;
}
