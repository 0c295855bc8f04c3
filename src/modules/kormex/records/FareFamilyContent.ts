interface FareFamilyFlight {
  fareFamilyName: string | null;
  flightNumber: string;
  originCityName: string;
  destinationCityName: string;
}

interface FareFamilyService {
  description: string;
  /** "INC" included, "CHA" chargeable, "NOF" not offered, or another text to show. */
  indicator: string;
}

/** What a fare family includes on its flights. */
export interface FareFamilyContent {
  fareFamilyCode: string;
  associatedSegments?: FareFamilyFlight[];
  /** By category code ("BG" baggage, "ML" meal), each code with a list. */
  fareFamilyCategorized: Record<string, FareFamilyService[]>;
}
