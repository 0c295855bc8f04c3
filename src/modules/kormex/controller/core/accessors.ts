import type { SessionData } from '../SessionData';

type Entry = keyof SessionData;

/** "ArrivalDate" stands for `getArrivalDate` and `setArrivalDate`, which read and write `arrivalDate`. */
const both = {
  // Search
  ArrivalDate: 'arrivalDate',
  DefArrivalDate: 'defArrivalDate',
  ArrivalLocation: 'arrivalLocation',
  DepartureDate: 'departureDate',
  DefDepartureDate: 'defDepartureDate',
  DepartureLocation: 'departureLocation',
  DepartureTime: 'DepartureTime',
  DefDepartureTime: 'defdepartureTime',
  ReturnTime: 'returnTime',
  DefReturnTime: 'defreturnTime',
  TimeWindow: 'timeWindow',
  AIRCabinClass: 'AIRCabinClass',
  RAILCabinClass: 'RAILCabinClass',
  AirCabins: 'airCabins',
  RailCabins: 'railCabins',
  IsDirectTrips: 'isDirectTrips',
  SelectedTripReason: 'selectTripReason',
  DateChangeToNext: 'bool',
  RebookingMoreoptions: 'rebookingMoreoptions',
  NearestAirport: 'nearestAirport',
  ClassicSearchAvailability: 'ClassicSearchAvailability',
  FilterTplParams: 'tmpFilter',

  // Fares and trip plan
  SelectedRecommendation: 'selectedRecommendation',
  SelectedFlight: 'selectedFlight',
  FareFamilySegments: 'fareFamilySegments',
  BoundDetails: 'boundsDetails',
  BoundPricingId: 'pricingBoundId',
  DestName: 'destName',
  OrigName: 'origName',
  Seg: 'seg',
  SubscribersData: 'subscriberDetails',
  PriceList: 'priceList',
  PurcConditionFromSummary: 'isFromSummary',
  HotelList: 'hotelList',
  HotelContent: 'hotelContent',
  BaggageData: 'additionalBaggageData',
  BaggageServices: 'baggageServices',
  PriceSelection: 'priceForSelection',
  BaggagePrice: 'baggagePrice',
  IsNoHotelJustification: 'isNoHotelJustificationFlow',

  // Trips
  CurrentPnr: 'currentPNR',
  CurrentPnrSegment: 'currentPNRSegment',
  CurrentPnrDetail: 'currentPNRDetail',
  SelectedPnrItinerary: 'currentPNRItinerary',
  SelectedBaseDetailIndex: 'selectedBaseDetail',
  PnrDtl: 'offPnrDtl',
  CheckinUrl: 'checkinUrl',
  ApprovePnrList: 'approvePnrList',
  ApproverOptions: 'approverActionOptions',
  ApproverDate: 'ApproverExpDate',
  Departure: 'Departure',
  Arrival: 'Arrival',
  FseData: 'fseChanges',
  FsePnr: 'fsePnr',

  // Booking
  TripFinishData: 'tripFinishBackup',
  EngagementCode: 'engagementCode',
  ActivityCodes: 'activityCodes',
  ActivityName: 'activityName',
  SelectedActivityCode: 'selectedActivityCode',
  CFId: 'cfId',
  CFName: 'cfName',
  RailMODData: 'railMOD',
  IsRebooking: 'isRebooking',
  SummaryToPnr: 'summaryToPnr',

  // Session
  PageTicket: 'pageTicket',
  DoubtfulTicket: 'doubtfulTicket',
  HelpdeskLoginname: 'helpdeskLoginname',
  HelpdeskOrganisation: 'helpdeskOrganisation',
  HelpdeskLoginname2: 'helpdeskLoginname2',
  SessionExpiredBoolean: 'sessionExpired',
  PreviousLayout: 'previousLayout',
} as const satisfies Record<string, Entry>;

const getters = {
  getSearchInput: 'searchInput',
  getLocationDecodingList: 'locationDecodingList',
  isMissingAirport: 'missingAirport',
  getOutbounds: 'outbounds',
  getInbounds: 'inbounds',
  getBoundNumber: 'boundNumber',
  getFareList: 'fareList',
  getPolicyRules: 'policyRules',
  isClassicSearchActive: 'isClassicSearchActive',
  getClassicSearchAvailabilityMasterData: 'ClassicSearchAvailabilityMasterData',
  getClassicSearchAvailabilityAFSubscriber: 'airFranceSubscriber',
  getClassicSearchAvailabilityStops: 'OutStopsList',
  getClassicSearchAvailabilityCompanies: 'ClassicSearchAvailabilityCompanies',
  getClassicSearchFareFamilyServices: 'ClassicSearchFareFamilyServices',
  getClassicSearchChangeabilityInfo: 'ClassicSearchChangeabilityInfo',
  getClassicSearchRefundabilityInfo: 'ClassicSearchRefundabilityInfo',
  getBoundInputFaregroup: 'boundInputFaregroup',
  getBoundInputCurrencyCode: 'boundInputCurrencyCode',
  getSelectedBoundsDetails: 'selectedBoundsDetails',
  getSummaryData: 'summaryDataModel',
  getAirSummaryData: 'airSummaryData',
  getJustifications: 'justifications',
  getNoHotelJustifications: 'noHotelJustifications',
  getConfirmationData: 'confirmationData',
  getMiddleName: 'middleName',
  getPnrsList: 'pnrsList',
  getPastTripsList: 'pastTripList',
  getofflinePl: 'offlinePl',
  getofflinePnrsList: 'offlinePnrsList',
  getofflinePnrDtl: 'offlinePnrDtl',
  isFseAvailable: 'isFseClickable',
  getUser: 'user',
  getActivationData: 'activationData',
  getIsDirect: 'loginInput',
  getProjectVersion: 'projectVersion',
} as const satisfies Record<string, Entry>;

const setters = {
  setPastTrips: 'pastTripList',
  setFseAvailable: 'isFseClickable',
  setConfData: 'confirmationData',
  setDialogOpen: 'isDialogOpen',
  setMockedOutBound: 'selectedOutbound',
  setMockedPnrsList: 'pnrsList',
} as const satisfies Record<string, Entry>;

type Getters<Table extends Record<string, Entry>> = { [Name in keyof Table]: () => SessionData[Table[Name]] };
type Setters<Table extends Record<string, Entry>> = {
  [Name in keyof Table]: (value?: SessionData[Table[Name]]) => void;
};
type Prefixed<Table, Prefix extends string> = {
  [Name in keyof Table & string as `${Prefix}${Name}`]: Table[Name];
};

type Accessors = Getters<typeof getters & Prefixed<typeof both, 'get'>> &
  Setters<typeof setters & Prefixed<typeof both, 'set'>>;

interface Owner {
  data: SessionData;
}

function prefixed(prefix: string): Record<string, Entry> {
  return Object.fromEntries(Object.entries(both).map(([name, entry]) => [prefix + name, entry]));
}

function define(table: Record<string, Entry>, create: (entry: Entry) => unknown): object {
  return Object.fromEntries(Object.entries(table).map(([name, entry]) => [name, create(entry)]));
}

/** Operations that only read or write one entry of the session's data. */
export const accessors = {
  ...define(
    { ...getters, ...prefixed('get') },
    (entry) =>
      function (this: Owner): unknown {
        return this.data[entry];
      },
  ),
  ...define(
    { ...setters, ...prefixed('set') },
    (entry) =>
      function (this: Owner, value: never): void {
        this.data[entry] = value;
      },
  ),
} as Accessors;
