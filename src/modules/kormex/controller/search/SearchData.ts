import type { FareChoice } from '#kormex/records/fares/BoundInput';
import type { ClassicChoice } from '#kormex/records/fares/ClassicChoice';
import type { ConditionsSegment } from '#kormex/records/fares/ConditionsSegment';
import type { OneWayPair } from '#kormex/records/fares/OneWayPair';
import type { SelectedFlight } from '#kormex/records/fares/SelectedFlight';
import type { SelectedRecommendation } from '#kormex/records/fares/SelectedRecommendation';
import type { BoundList } from '#kormex/records/search/BoundList';
import type { ClassicRecommendation } from '#kormex/records/search/ClassicRecommendation';
import type { FareFamilies, FlexibilityTexts } from '#kormex/records/search/ClassicSearchModel';
import type { Company } from '#kormex/records/search/Company';
import type { FareGroup } from '#kormex/records/search/FareGroup';
import type { BoundNumber } from '#kormex/records/search/Journey';
import type { MissingAirport } from '#kormex/records/search/MissingAirport';
import type { SearchCache } from '#kormex/records/search/SearchCache';
import type {
  BoundFilter,
  ClassicFilter,
  CommonSearchFilter,
  FilterParameters,
} from '#kormex/records/search/SearchFilter';
import type { SearchInput } from '#kormex/records/search/SearchInput';
import type { HotelResult } from '#kormex/records/tripPlan/HotelResult';
import type { JustificationReasons } from '#kormex/records/tripPlan/JustificationReason';

/** What a search has found, and what was tapped there, until the search form is opened again. */
export interface SearchData {
  searchInput: SearchInput;
  missingAirport: MissingAirport;

  outbounds: BoundList;
  inbounds: BoundList;
  boundNumber: BoundNumber;
  OutCompanyList: Company[];
  InCompanyList: Company[];
  OutStopsList: number[];
  InStopsList: number[];
  isClassicSearchActive: boolean;
  ClassicSearchAvailability: ClassicRecommendation[];
  ClassicSearchAvailabilityMasterData: ClassicRecommendation[];
  ClassicSearchAvailabilityCompanies: Company[];
  ClassicSearchFareFamilyServices: FareFamilies;
  ClassicSearchChangeabilityInfo: FlexibilityTexts;
  ClassicSearchRefundabilityInfo: FlexibilityTexts;
  airFranceSubscriber: boolean;
  webfares: boolean;
  standard: boolean;
  /** The fare types of the combined list, as the texts that the filter shows. */
  fareList: string[];
  /** Has a getter, but is never written. */
  policyRules: never;
  commonSearchCache: SearchCache;
  classicSearchCache: SearchCache;
  commonSearchFilter: CommonSearchFilter;
  classicSearchFilter: ClassicFilter;
  outboundSearchFilter: BoundFilter;
  inboundSearchFilter: BoundFilter;
  outboundSorting: number;
  inboundSorting: number;
  tmpFilter: FilterParameters;

  selectedRecommendation: SelectedRecommendation;
  selectedFlight: SelectedFlight;
  selectedOutbound: FareChoice;
  selectedInbound: FareChoice | OneWayPair;
  /** The last choice on the combined list. */
  boundInput: ClassicChoice;
  /** Fare groups of the prices chosen first. */
  boundInputFaregroup: FareGroup[];
  hotelInputData: HotelResult;
  /** Why the choice may leave the travel policy. */
  justifications: JustificationReasons;
  origName: string;
  destName: string;
  seg: ConditionsSegment[];
}
