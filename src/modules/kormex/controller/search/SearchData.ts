import type { LocationBean } from '#kormex/records/LocationBean';

/** A cabin class that the search form offers. */
export interface Cabin {
  code: string;
  name: string;
}

export type SearchType = 'AIR' | 'RAIL' | 'MIXED' | 'HOTEL';

/** A place of the search form; of one that was typed only its code is known. */
export interface SearchPlace extends Partial<LocationBean> {
  iata?: string;
  airportName?: string | null;
  exactMatch?: boolean;
  userInput?: boolean;
}

/** Filter of the outbound or the inbound list. */
export interface BoundFilter {
  company: unknown[];
  stops: unknown[] | null | undefined;
}

/** Filter of the combined list. */
export interface ClassicFilter extends BoundFilter {
  fares: unknown[] | null | undefined;
  price: unknown[];
  selCompanyList: unknown[];
}

/** The search form and the lists of results. */
export interface SearchData {
  /** Round trip or one way. */
  tripType: 'R' | 'O';
  searchType: SearchType;
  searchInput: object;
  departureDate: Date;
  arrivalDate: Date;
  departureLocation: SearchPlace;
  arrivalLocation: SearchPlace;
  DepartureTime: string;
  returnTime: string;
  defDepartureDate: Date;
  defArrivalDate: Date;
  defdepartureTime: string;
  defreturnTime: string;
  selectTripReason: string;
  timeWindow: unknown;
  airCabins: Cabin[];
  railCabins: Cabin[];
  AIRCabinClass: string;
  RAILCabinClass: string;
  isDirectTrips: boolean;
  /** The date pickers move on to the next day. */
  bool: boolean;
  rebookingMoreoptions: boolean;
  limitFareSV: boolean;
  /** Places among which the traveller must choose. */
  locationDecodingList: object;
  missingAirport: object;
  nearestAirport: object;
  lastAutoCompleteCall: string;
  autoCompleteLoading: boolean;

  outbounds: object;
  inbounds: object;
  boundNumber: number;
  OutCompanyList: unknown[];
  InCompanyList: unknown[];
  OutStopsList: unknown[];
  InStopsList: unknown[];
  isClassicSearchActive: boolean;
  ClassicSearchAvailability: unknown;
  ClassicSearchAvailabilityMasterData: unknown;
  ClassicSearchAvailabilityCompanies: unknown[];
  ClassicSearchFareFamilyServices: unknown;
  ClassicSearchChangeabilityInfo: unknown;
  ClassicSearchRefundabilityInfo: unknown;
  airFranceSubscriber: boolean;
  webfares: unknown;
  standard: unknown;
  fareList: unknown[];
  policyRules: unknown;
  commonSearchCache: object;
  classicSearchCache: object;
  commonSearchFilter: object;
  classicSearchFilter: ClassicFilter;
  outboundSearchFilter: BoundFilter;
  inboundSearchFilter: BoundFilter;
  outboundSorting: number;
  inboundSorting: number;
  tmpFilter: object;
}
