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

/** The data of the trip plan and its booking. It is cleared when the plan is abandoned or the next one begins. */
export interface PlanData {
  summaryDataModel: TripPlan;
  airSummaryData: TripPlan;
  subscriberDetails: DiscountCard[];
  /** The flights and trains that the booking site has accepted, in the order in which they were added. */
  priceList: PlannedFare[];
  /** The flights and trains that were added by the last request. */
  selectedBoundsDetails: PlannedFare[];
  /** This field has accessors, but nothing ever sets it. */
  boundsDetails: PlannedFare[];
  pricingBoundId: string;
  minirules: MiniRuleList;
  fareFamilySegments: FareFamilySegments[];
  /** True if the purchase conditions were opened from the summary page. */
  isFromSummary: boolean;
  hotelList: SummaryHotel[];
  hotelContent: HotelContent;
  additionalBaggageData: BaggageOffer;
  baggageServices: AvailableServices;
  priceForSelection: PricedBaggage;
  baggagePrice: BaggagePrice;
  /** The result of the booking. Before the booking, it may contain the prices of low-cost flights instead. */
  confirmationData: ConfirmationData | WebBookingDetailsModel;
  /** The traveller's middle name, which the confirmation page shows. */
  middleName: string;
  /** The last request to change the trip plan, if its response was lost. The change may or may not have been made. */
  uncertainChangeRequest: Request;
  /** True if the trip plan may have been booked although no confirmation has arrived. */
  isBookingUncertain: boolean;
}
