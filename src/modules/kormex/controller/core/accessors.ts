/*
 * Builds the simple getters and setters of the session data from two tables, which map a method
 * name to the entry it reads or writes. When the module loads, one function is created for each
 * row; the results are merged into a single object, and mapped types give each method the type of
 * its entry. A getter and a setter belong together only through the entry they share, not through
 * their names: `setPastTrips` writes `pastTripList`, which `getPastTripsList` reads. State is held
 * in the `data` of the object on which a method is called.
 */
import type { SessionData } from '../SessionData';

/**
 * Both tables are checked against these keys, so a misspelt entry fails to compile. Case counts
 * too: `DepartureTime` and `defdepartureTime` are written differently and must stay as they are in
 * `SessionData`.
 */
type EntryName = keyof SessionData;

/** Getters by name, each with the entry of the session data that it reads. */
const getters = {
  // Search
  getArrivalDate: 'arrivalDate',
  getSelectedArrivalDate: 'selectedArrivalDate',
  getDefArrivalDate: 'defArrivalDate',
  getArrivalLocation: 'arrivalLocation',
  getDepartureDate: 'departureDate',
  getSelectedDepartureDate: 'selectedDepartureDate',
  getDefDepartureDate: 'defDepartureDate',
  getEventDates: 'eventDates',
  getIsReturnAdded: 'isReturnAdded',
  getDepartureLocation: 'departureLocation',
  getDepartureTime: 'DepartureTime',
  getDefDepartureTime: 'defdepartureTime',
  getReturnTime: 'returnTime',
  getDefReturnTime: 'defreturnTime',
  getTimeWindow: 'timeWindow',
  getAIRCabinClass: 'AIRCabinClass',
  getRAILCabinClass: 'RAILCabinClass',
  getAirCabins: 'airCabins',
  getRailCabins: 'railCabins',
  getIsDirectTrips: 'isDirectTrips',
  getSelectedTripReason: 'selectTripReason',
  getDateChangeToNext: 'bool',
  getRebookingMoreoptions: 'rebookingMoreoptions',
  getNearestAirport: 'nearestAirport',
  getClassicSearchAvailability: 'ClassicSearchAvailability',
  getFilterTplParams: 'tmpFilter',
  getSearchInput: 'searchInput',
  getLocationDecodingList: 'locationDecodingList',
  isMissingAirport: 'missingAirport',

  // Fares and trip plan
  getSelectedRecommendation: 'selectedRecommendation',
  getSelectedFlight: 'selectedFlight',
  getFareFamilySegments: 'fareFamilySegments',
  getBoundDetails: 'boundsDetails',
  getBoundPricingId: 'pricingBoundId',
  getDestName: 'destName',
  getOrigName: 'origName',
  getSeg: 'seg',
  getSubscribersData: 'subscriberDetails',
  getPriceList: 'priceList',
  getPurcConditionFromSummary: 'isFromSummary',
  getHotelList: 'hotelList',
  getHotelContent: 'hotelContent',
  getBaggageData: 'additionalBaggageData',
  getBaggageServices: 'baggageServices',
  getPriceSelection: 'priceForSelection',
  getBaggagePrice: 'baggagePrice',
  getIsNoHotelJustification: 'isNoHotelJustificationFlow',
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

  // Trips
  getCurrentPnr: 'currentPNR',
  getTripRight: 'tripRight',
  getCurrentPnrSegment: 'currentPNRSegment',
  getCurrentPnrDetail: 'currentPNRDetail',
  getSelectedPnrItinerary: 'currentPNRItinerary',
  getSelectedBaseDetailIndex: 'selectedBaseDetail',
  getPnrDtl: 'offPnrDtl',
  getCheckinUrl: 'checkinUrl',
  getApprovePnrList: 'approvePnrList',
  getApproverOptions: 'approverActionOptions',
  getApproverDate: 'ApproverExpDate',
  getDeparture: 'Departure',
  getArrival: 'Arrival',
  getFseData: 'fseChanges',
  getFsePnr: 'fsePnr',
  getPnrsList: 'pnrsList',
  getPastTripsList: 'pastTripList',
  getofflinePnrsList: 'offlinePnrsList',
  getofflinePnrDtl: 'offlinePnrDtl',
  isFseAvailable: 'isFseClickable',

  // Booking
  getTripFinishData: 'tripFinishBackup',
  getEngagementCode: 'engagementCode',
  getActivityCodes: 'activityCodes',
  getActivityName: 'activityName',
  getSelectedActivityCode: 'selectedActivityCode',
  getCFId: 'cfId',
  getCFName: 'cfName',
  getRailMODData: 'railMOD',
  getIsRebooking: 'isRebooking',
  getSummaryToPnr: 'summaryToPnr',
  getConfirmationData: 'confirmationData',

  // Session
  getPageTicket: 'pageTicket',
  getHelpdeskLoginname: 'helpdeskLoginname',
  getHelpdeskOrganisation: 'helpdeskOrganisation',
  getHelpdeskLoginname2: 'helpdeskLoginname2',
  getPreviousLayout: 'previousLayout',
  getMiddleName: 'middleName',
  getUser: 'user',
  getActivationData: 'activationData',
  getIsDirect: 'loginInput',
  getProjectVersion: 'projectVersion',
} as const satisfies Record<string, EntryName>;

/** Setters by name, each with the entry of the session data that it writes. */
const setters = {
  // Search
  setArrivalDate: 'arrivalDate',
  setSelectedArrivalDate: 'selectedArrivalDate',
  setDefArrivalDate: 'defArrivalDate',
  setArrivalLocation: 'arrivalLocation',
  setDepartureDate: 'departureDate',
  setSelectedDepartureDate: 'selectedDepartureDate',
  setDefDepartureDate: 'defDepartureDate',
  setIsReturnAdded: 'isReturnAdded',
  setDepartureLocation: 'departureLocation',
  setDepartureTime: 'DepartureTime',
  setDefDepartureTime: 'defdepartureTime',
  setReturnTime: 'returnTime',
  setDefReturnTime: 'defreturnTime',
  setTimeWindow: 'timeWindow',
  setAIRCabinClass: 'AIRCabinClass',
  setRAILCabinClass: 'RAILCabinClass',
  setAirCabins: 'airCabins',
  setRailCabins: 'railCabins',
  setIsDirectTrips: 'isDirectTrips',
  setSelectedTripReason: 'selectTripReason',
  setDateChangeToNext: 'bool',
  setRebookingMoreoptions: 'rebookingMoreoptions',
  setNearestAirport: 'nearestAirport',
  setClassicSearchAvailability: 'ClassicSearchAvailability',
  setFilterTplParams: 'tmpFilter',

  // Fares and trip plan
  setSelectedRecommendation: 'selectedRecommendation',
  setSelectedFlight: 'selectedFlight',
  setFareFamilySegments: 'fareFamilySegments',
  setBoundDetails: 'boundsDetails',
  setBoundPricingId: 'pricingBoundId',
  setDestName: 'destName',
  setOrigName: 'origName',
  setSeg: 'seg',
  setSubscribersData: 'subscriberDetails',
  setPriceList: 'priceList',
  setPurcConditionFromSummary: 'isFromSummary',
  setHotelList: 'hotelList',
  setHotelContent: 'hotelContent',
  setBaggageData: 'additionalBaggageData',
  setBaggageServices: 'baggageServices',
  setPriceSelection: 'priceForSelection',
  setBaggagePrice: 'baggagePrice',
  setIsNoHotelJustification: 'isNoHotelJustificationFlow',
  setMockedOutBound: 'selectedOutbound',

  // Trips
  setCurrentPnr: 'currentPNR',
  setCurrentPnrSegment: 'currentPNRSegment',
  setCurrentPnrDetail: 'currentPNRDetail',
  setSelectedPnrItinerary: 'currentPNRItinerary',
  setSelectedBaseDetailIndex: 'selectedBaseDetail',
  setPnrDtl: 'offPnrDtl',
  setCheckinUrl: 'checkinUrl',
  setApprovePnrList: 'approvePnrList',
  setApproverOptions: 'approverActionOptions',
  setApproverDate: 'ApproverExpDate',
  setDeparture: 'Departure',
  setArrival: 'Arrival',
  setFseData: 'fseChanges',
  setFsePnr: 'fsePnr',
  setPastTrips: 'pastTripList',
  setFseAvailable: 'isFseClickable',
  setMockedPnrsList: 'pnrsList',

  // Booking
  setTripFinishData: 'tripFinishBackup',
  setEngagementCode: 'engagementCode',
  setActivityCodes: 'activityCodes',
  setActivityName: 'activityName',
  setSelectedActivityCode: 'selectedActivityCode',
  setCFId: 'cfId',
  setCFName: 'cfName',
  setRailMODData: 'railMOD',
  setIsRebooking: 'isRebooking',
  setSummaryToPnr: 'summaryToPnr',
  setConfData: 'confirmationData',

  // Session
  setHelpdeskLoginname: 'helpdeskLoginname',
  setHelpdeskOrganisation: 'helpdeskOrganisation',
  setHelpdeskLoginname2: 'helpdeskLoginname2',
  setPreviousLayout: 'previousLayout',
  setDialogOpen: 'isDialogOpen',
} as const satisfies Record<string, EntryName>;

/**
 * Derives the signature of each getter from its row: `getSeg: 'seg'` becomes a method that returns
 * `SessionData['seg']`. This needs the literal entry names, which `as const` preserves in the
 * tables. Without it, each entry would be a plain string and the link between method and type
 * would be lost.
 */
type Getters<Table extends Record<string, EntryName>> = { [Name in keyof Table]: () => SessionData[Table[Name]] };
/**
 * The counterpart for setters. A new row in the table is enough to add a typed method; no
 * signature has to be written by hand.
 */
type Setters<Table extends Record<string, EntryName>> = {
  /**
   * The argument is optional, so a setter called without one writes undefined and thereby drops
   * the previous value.
   */
  [Name in keyof Table]: (value?: SessionData[Table[Name]]) => void;
};

/**
 * The only thing an accessor needs from the object it is called on. The accessors are ordinary
 * functions, not arrow functions, so `this` is that object. A method that is passed on as a bare
 * callback loses it and must be bound first.
 */
interface Owner {
  /**
   * Has to be set before the first accessor is called, because reading or writing an entry of
   * undefined throws. Other members of the controller write to this object directly, and the
   * getters show those changes as well.
   */
  data: SessionData;
}

/**
 * Turns a table into an object of methods. The result is typed as a plain object, since the names
 * are known only at run time here; the cast on `accessors` restores the exact signatures. That
 * cast isn't checked against the functions, so `create` must return a function that fits the types
 * above.
 */
function createAccessors(table: Record<string, EntryName>, create: (entry: EntryName) => unknown): object {
  // The row `getSeg: 'seg'` becomes the pair of "getSeg" and `create('seg')`. Each function keeps
  // its own entry name in its closure, so the table isn't consulted again when a method is called.
  return Object.fromEntries(Object.entries(table).map(([name, entry]) => [name, create(entry)]));
}

/** Getters and setters for single entries of the session data. */
export const accessors = {
  ...createAccessors(
    getters,
    (entry) =>
      function (this: Owner): unknown {
        // Looks up `data` at each call instead of keeping a reference, so the getter still works
        // after the whole object has been replaced. It returns the stored value itself, not a
        // copy: a caller that changes a returned list or object changes the session data. An entry
        // that was never set gives undefined.
        return this.data[entry];
      },
  ),
  ...createAccessors(
    setters,
    (entry) =>
      function (this: Owner, value: never): void {
        // The entry can be any key here, so the compiler accepts only a value that fits all
        // entries at once; `never` meets that demand. Callers see the precise type from `Setters`
        // instead. Nothing is checked or converted at run time, and null is stored as it is.
        this.data[entry] = value;
      },
  ),
} as Getters<typeof getters> & Setters<typeof setters>;
