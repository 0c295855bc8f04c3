import type { ConfirmationData } from '#kormex/records/booking/ConfirmationData';
import type { WebBookingDetailsModel } from '#kormex/records/booking/WebBookingDetailsModel';
import type { DiscountCard } from '#kormex/records/DiscountCard';
import type { MiniRuleList } from '#kormex/records/fares/MiniRule';
import type { PlannedFare } from '#kormex/records/fares/PlannedFare';
import type { HotelContent } from '#kormex/records/HotelContent';
import type { AvailableServices } from '#kormex/records/tripPlan/AvailableServices';
import type { BaggageOffer } from '#kormex/records/tripPlan/BaggageOffer';
import type { BaggagePrice } from '#kormex/records/tripPlan/BaggagePrice';
import type { PricedBaggage } from '#kormex/records/tripPlan/PricedBaggage';
import type { SummaryHotel } from '#kormex/records/tripPlan/SummaryHotel';
import type { FareFamilySegments } from '#kormex/records/tripPlan/SummaryJson';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';
import type { Request } from '../server/requests';

/** The trip plan and its booking. It is over when it is given up, or when the next one begins. */
export interface PlanData {
  summaryDataModel: TripPlan;
  airSummaryData: TripPlan;
  subscriberDetails: DiscountCard[];
  /** The flights and trains that the site has taken, in their order. */
  priceList: PlannedFare[];
  /** The flights and trains of the last request. */
  selectedBoundsDetails: PlannedFare[];
  /** Has accessors, but nothing sets it. */
  boundsDetails: PlannedFare[];
  pricingBoundId: string;
  minirules: MiniRuleList;
  fareFamilySegments: FareFamilySegments[];
  /** The purchase conditions were opened from the summary. */
  isFromSummary: boolean;
  hotelList: SummaryHotel[];
  hotelContent: HotelContent;
  additionalBaggageData: BaggageOffer;
  baggageServices: AvailableServices;
  priceForSelection: PricedBaggage;
  baggagePrice: BaggagePrice;
  /** What was booked. On the page that shows the prices of low-cost flights before the booking, it holds those. */
  confirmationData: ConfirmationData | WebBookingDetailsModel;
  /** The traveller's middle name, from the security data of the booked trip; the confirmation shows it. */
  middleName: string;
  /** The last change, which may have been made or not. */
  openChange: Request;
  /** The plan may be booked. */
  isBookingDoubtful: boolean;
}
