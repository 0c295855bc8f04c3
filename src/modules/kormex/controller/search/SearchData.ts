import type { FareSelection } from '#kormex/records/fares/BoundInput';
import type { ClassicSelection } from '#kormex/records/fares/ClassicSelection';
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

/** The results of a search and the traveller's selections in them. Opening the search form clears this data. */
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
  /** The labels of the fare types that the filter offers: web fares, standard fares or both. */
  fareList: string[];
  /** Never set, although it has a getter. */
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
  selectedOutbound: FareSelection;
  selectedInbound: FareSelection | OneWayPair;
  /** The last offer for a whole trip that the traveller has selected. */
  boundInput: ClassicSelection;
  /** The fare groups of the selected prices, in the order of their selection. */
  boundInputFaregroup: FareGroup[];
  hotelInputData: HotelResult;
  /** The reasons that the traveller can give for a selection outside the travel policy. */
  justifications: JustificationReasons;
  origName: string;
  destName: string;
  seg: ConditionsSegment[];
}
