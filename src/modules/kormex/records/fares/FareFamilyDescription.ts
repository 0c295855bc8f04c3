/** A flight whose fare family is asked about. */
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
  /** Empty where only the code is known. */
  fareFamilyName?: string | null;
  /** The summary and the confirmation send the family's name here. */
  fareFamilyCode?: string | null;
}

export interface FareFamilyRequest {
  fareFamilyBeanList: FareFamilyBean[];
}

/** What the fare family's link on a line of the summary or the confirmation knows. */
export interface FareFamilyLink {
  fareFamilyName: string;
  segmentInfo: SegmentInfo;
}

export interface FareFamilyServiceInfo {
  /** The category: "BG" baggage, "ML" meal. One that the application does not know is not shown. */
  type: string;
  description: string;
  /** "INC" included, "CHA" chargeable, "NOF" not offered, or another text to show. */
  indicator: string;
}

/** What the site says that the fare families include. */
export interface FareFamilyDescription {
  fareFamilyServiceContents?:
    | { fareFamilyCode: string; fareFamilyServiceInfos?: FareFamilyServiceInfo[] | null }[]
    | null;
}
