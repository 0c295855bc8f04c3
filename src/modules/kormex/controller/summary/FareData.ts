import type { NoHotelJustifications } from '#kormex/records/booking/NoHotelJustifications';
import type { DiscountCard } from '#kormex/records/DiscountCard';
import type { HotelContent } from '#kormex/records/HotelContent';
import type { AvailableServices } from '#kormex/records/tripPlan/AvailableServices';
import type { BaggageOffer } from '#kormex/records/tripPlan/BaggageOffer';
import type { BaggagePrice } from '#kormex/records/tripPlan/BaggagePrice';
import type { HotelResult } from '#kormex/records/tripPlan/HotelResult';
import type { JustificationReasons } from '#kormex/records/tripPlan/JustificationReason';
import type { PricedBaggage } from '#kormex/records/tripPlan/PricedBaggage';
import type { SummaryHotel } from '#kormex/records/tripPlan/SummaryHotel';
import type { FareFamilySegments } from '#kormex/records/tripPlan/SummaryJson';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';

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
  fareFamilySegments: FareFamilySegments[];
  origName: string;
  destName: string;
  seg: unknown;

  summaryDataModel: TripPlan;
  airSummaryData: TripPlan;
  justifications: JustificationReasons;
  subscriberDetails: DiscountCard[];
  priceList: unknown;
  minirules: unknown[];
  /** The purchase conditions were opened from the summary. */
  isFromSummary: boolean;
  noHotelJustifications: NoHotelJustifications;
  /** The justification page asks why the trip has no hotel. */
  isNoHotelJustificationFlow: boolean;
  hotelInputData: HotelResult;
  hotelList: SummaryHotel[];
  hotelContent: HotelContent;
  additionalBaggageData: BaggageOffer;
  baggageServices: AvailableServices;
  priceForSelection: PricedBaggage;
  baggagePrice: BaggagePrice;
}
