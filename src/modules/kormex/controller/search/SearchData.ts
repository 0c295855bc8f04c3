import type { CodeAndName } from '#kormex/records/CodeAndName';
import type { AutocompleteFileRequest } from '#kormex/records/search/AutocompleteFile';
import type { BoundList } from '#kormex/records/search/BoundList';
import type { ClassicRecommendation } from '#kormex/records/search/ClassicRecommendation';
import type { FareFamilies, FlexibilityTexts } from '#kormex/records/search/ClassicSearchModel';
import type { Company } from '#kormex/records/search/Company';
import type { LocationDecodingList } from '#kormex/records/search/InitSearchModel';
import type { BoundNumber } from '#kormex/records/search/Journey';
import type { MissingAirport } from '#kormex/records/search/MissingAirport';
import type { SearchCache } from '#kormex/records/search/SearchCache';
import type {
  BoundFilter,
  ClassicFilter,
  CommonSearchFilter,
  FilterParameters,
} from '#kormex/records/search/SearchFilter';
import type { SearchInput, SearchType, TripType } from '#kormex/records/search/SearchInput';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';

/** The search form and the lists of results. */
export interface SearchData {
  tripType: TripType;
  searchType: SearchType;
  searchInput: SearchInput;
  departureDate: Date;
  arrivalDate: Date;
  departureLocation: SearchPlace;
  arrivalLocation: SearchPlace;
  /** An hour, "8" or "08", as are the other times; "24" is any time. */
  DepartureTime: string;
  returnTime: string;
  defDepartureDate: Date;
  defArrivalDate: Date;
  defdepartureTime: string;
  defreturnTime: string;
  selectTripReason: string;
  /** Hours, in digits. */
  timeWindow: string;
  airCabins: CodeAndName[];
  railCabins: CodeAndName[];
  /** The code of a cabin; empty for all of them. */
  AIRCabinClass: string;
  RAILCabinClass: string;
  isDirectTrips: boolean;
  /** The date pickers move on to the next day. */
  bool: boolean;
  rebookingMoreoptions: boolean;
  limitFareSV: boolean;
  /** Places among which the traveller must choose. */
  locationDecodingList: LocationDecodingList;
  missingAirport: MissingAirport;
  nearestAirport: SearchPlace;
  lastAutoCompleteCall: AutocompleteFileRequest;
  autoCompleteLoading: boolean;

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
}
