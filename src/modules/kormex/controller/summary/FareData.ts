/** The fare that the traveller has chosen, and the trip plan made from it. */
export interface FareData {
  selectedRecommendation: object;
  selectedFlight: object;
  selectedOutbound: object;
  selectedInbound: object;
  boundInput: object;
  /** Fare groups of the prices chosen first. */
  boundInputFaregroup: unknown[];
  boundInputCurrencyCode: string;
  selectedBoundsDetails: object;
  boundsDetails: object;
  pricingBoundId: string;
  fareFamilySegments: unknown;
  origName: string;
  destName: string;
  seg: unknown;

  summaryDataModel: object;
  airSummaryData: object;
  justifications: object;
  subscriberDetails: unknown;
  priceList: unknown;
  minirules: unknown[];
  /** The purchase conditions were opened from the summary. */
  isFromSummary: boolean;
  noHotelJustifications: object;
  /** The justification page asks why the trip has no hotel. */
  isNoHotelJustificationFlow: boolean;
  hotelInputData: object;
  hotelList: unknown[];
  hotelContent: unknown;
  additionalBaggageData: object;
  baggageServices: unknown;
  priceForSelection: unknown;
  baggagePrice: unknown;
}
