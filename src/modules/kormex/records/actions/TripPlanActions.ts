import type { HotelContent } from '../HotelContent';
import type { SearchInput } from '../search/SearchInput';
import type { AvailableServices, ServicesRequest } from '../tripPlan/AvailableServices';
import type { BaggageChoice } from '../tripPlan/BaggageChoice';
import type { BaggageOffer, BaggageOfferRequest } from '../tripPlan/BaggageOffer';
import type { BaggagePriceAnswer } from '../tripPlan/BaggagePrice';
import type { ElementDeletion } from '../tripPlan/ElementDeletion';
import type { HotelProperty, HotelResult } from '../tripPlan/HotelResult';
import type { PlaceholderSearch } from '../tripPlan/PlaceholderSearch';
import type { PricedBaggage } from '../tripPlan/PricedBaggage';
import type { RestOfPlan, TripPlanAnswer } from '../tripPlan/TripPlan';
import type { ServerAction } from './ServerAction';

type NoInput = Record<string, never>;

/** Changes of the trip plan, its hotels and its bags. */
export interface TripPlanActions {
  deleteElement: ServerAction<ElementDeletion, RestOfPlan>;
  /** Drops the plan. */
  ignoreTripPlan: ServerAction<SearchInput | PlaceholderSearch>;
  /** This action and the next keep the plan for a search that adds to it. */
  initTripSummary: ServerAction<NoInput>;
  mixedStartOver: ServerAction<NoInput>;

  /** Adds a hotel. */
  'summary@checkout': ServerAction<HotelResult, TripPlanAnswer>;
  hotelDetails: ServerAction<{ PROPERTY: HotelProperty }, { hotelContent?: HotelContent | null }>;

  servicesAvailiability: ServerAction<ServicesRequest, AvailableServices>;
  additionalBaggage: ServerAction<BaggageOfferRequest, BaggageOffer>;
  onPriceSelection: ServerAction<BaggageChoice, PricedBaggage>;
  /** Adds the bags. */
  onAddTripPlan: ServerAction<BaggageChoice, BaggagePriceAnswer>;
  /** Removes all of them. */
  deleteSpecialService: ServerAction<NoInput, RestOfPlan>;
}
