/** A flight for which a description of its fare family is requested. */
export interface SegmentInfo {
  originCityCode: string;
  originCityName: string;
  originLocationName?: string | null;
  destinationCityCode: string;
  destinationCityName: string;
  destinationLocationName?: string | null;
  airlineName?: string | null;
  airlineCode: string;
  flightNumber: string;
}

export interface FareFamilyBean extends SegmentInfo {
  /** Can be empty, because `fareFamilyCode` identifies the fare family. */
  fareFamilyName?: string | null;
  /** The code of the fare family. In requests from the trip plan page and the confirmation, it is the name instead. */
  fareFamilyCode?: string | null;
}

export interface FareFamilyRequest {
  fareFamilyBeanList: FareFamilyBean[];
}

/**
 * The data of a link that opens the description of a fare family. Flights in the trip plan and the confirmation have
 * such links.
 */
export interface FareFamilyLink {
  fareFamilyName: string;
  segmentInfo: SegmentInfo;
}

export interface FareFamilyServiceInfo {
  /**
   * The category, such as "BG" for baggage or "ML" for meals. Categories that the application doesn't know aren't
   * shown.
   */
  type: string;
  description: string;
  /** "INC" for included, "CHA" for chargeable, "NOF" for not offered, or another text that is shown as it is. */
  indicator: string;
}

/** The response that describes which services the fare families include. */
export interface FareFamilyDescription {
  fareFamilyServiceContents?:
    | { fareFamilyCode: string; fareFamilyServiceInfos?: FareFamilyServiceInfo[] | null }[]
    | null;
}
