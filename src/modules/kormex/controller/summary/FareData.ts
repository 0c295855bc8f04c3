import type { NoHotelJustifications } from '#kormex/records/booking/NoHotelJustifications';
import type { DiscountCard } from '#kormex/records/DiscountCard';
import type { FareChoice } from '#kormex/records/fares/BoundInput';
import type { ClassicChoice } from '#kormex/records/fares/ClassicChoice';
import type { ConditionsSegment } from '#kormex/records/fares/ConditionsSegment';
import type { MiniRule } from '#kormex/records/fares/MiniRule';
import type { OneWayPair } from '#kormex/records/fares/OneWayPair';
import type { SelectedFlight } from '#kormex/records/fares/SelectedFlight';
import type { SelectedRecommendation } from '#kormex/records/fares/SelectedRecommendation';
import type { ChosenBound } from '#kormex/records/fares/SummaryRequest';
import type { HotelContent } from '#kormex/records/HotelContent';
import type { FareGroup } from '#kormex/records/search/FareGroup';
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
  selectedRecommendation: SelectedRecommendation;
  selectedFlight: SelectedFlight;
  selectedOutbound: FareChoice;
  selectedInbound: FareChoice | OneWayPair;
  /** The last choice on the combined list. */
  boundInput: ClassicChoice;
  /** Fare groups of the prices chosen first. */
  boundInputFaregroup: FareGroup[];
  boundInputCurrencyCode: string;
  /** Of the last request for the trip plan; a new search moves them to `boundsDetails`. */
  selectedBoundsDetails: ChosenBound[];
  boundsDetails: ChosenBound[];
  pricingBoundId: string;
  fareFamilySegments: FareFamilySegments[];
  origName: string;
  destName: string;
  seg: ConditionsSegment[];

  summaryDataModel: TripPlan;
  airSummaryData: TripPlan;
  justifications: JustificationReasons;
  subscriberDetails: DiscountCard[];
  /** The bounds of all requests that have built the plan, in their order. */
  priceList: ChosenBound[];
  minirules: MiniRule[];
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
