import type { HotelContent } from '../HotelContent';
import type { SearchInput } from '../search/SearchInput';
import type { AvailableServices, ServicesRequest } from '../tripPlan/AvailableServices';
import type { BaggageOffer, BaggageOfferRequest } from '../tripPlan/BaggageOffer';
import type { BaggagePriceResponse } from '../tripPlan/BaggagePrice';
import type { BaggageSelection } from '../tripPlan/BaggageSelection';
import type { ElementDeletion } from '../tripPlan/ElementDeletion';
import type { HotelProperty, HotelResult } from '../tripPlan/HotelResult';
import type { PlaceholderSearch } from '../tripPlan/PlaceholderSearch';
import type { PricedBaggage } from '../tripPlan/PricedBaggage';
import type { RemainingTripPlan, TripPlanResponse } from '../tripPlan/TripPlan';
import type { ServerAction } from './ServerAction';

type NoInput = Record<string, never>;

export interface TripPlanActions {
  deleteElement: ServerAction<ElementDeletion, RemainingTripPlan>;
  /** Discards the trip plan. */
  ignoreTripPlan: ServerAction<SearchInput | PlaceholderSearch>;
  /** Both `initTripSummary` and `mixedStartOver` keep the trip plan open, so that the next selection is added to it. */
  initTripSummary: ServerAction<NoInput>;
  mixedStartOver: ServerAction<NoInput>;

  /** Adds a hotel to the trip plan. */
  'summary@checkout': ServerAction<HotelResult, TripPlanResponse>;
  hotelDetails: ServerAction<{ PROPERTY: HotelProperty }, { hotelContent?: HotelContent | null }>;

  servicesAvailiability: ServerAction<ServicesRequest, AvailableServices>;
  additionalBaggage: ServerAction<BaggageOfferRequest, BaggageOffer>;
  onPriceSelection: ServerAction<BaggageSelection, PricedBaggage>;
  /** Adds the selected bags to the trip plan. */
  onAddTripPlan: ServerAction<BaggageSelection, BaggagePriceResponse>;
  /** Removes all bags that were added to the trip plan. */
  deleteSpecialService: ServerAction<NoInput, RemainingTripPlan>;
}
