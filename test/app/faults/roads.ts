import type { ActionName } from '#kormex/records/actions/ServerActions';

/** Tests of this folder. */
export type Road =
  | 'flights'
  | 'company'
  | 'trips'
  | 'approval'
  | 'packages'
  | 'packageDetails'
  | 'deletion'
  | 'fares'
  | 'webFares'
  | 'mailClient';

interface Exception {
  /** Why no road meets the action. */
  because: string;
}

/** Where each action meets every fault. */
export const roads: Record<ActionName, Road | Exception> = {
  activate: 'flights',
  newActivation: 'flights',
  mobileLogin: 'flights',
  mobileSessionDuplicated: 'deletion',
  mobileKeepAlive: { because: 'nobody waits for its answer' },
  locout: { because: 'the traveller leaves, whatever the site says' },
  notificationSave: { because: 'the phone registers itself in the background' },

  autoComplete: 'flights',
  'autocomplete@airrail/search': { because: 'no screen sends it' },
  initSearch: 'flights',
  initAirportsForMixedSearch: 'webFares',
  search: 'flights',
  searchInbound: 'flights',
  classicSearch: 'company',

  summary: 'flights',
  selectFare: 'fares',
  onewayFares: 'fares',
  multipleFares: 'flights',
  fareFamilyDescription: 'fares',
  retrievePurcCond: 'fares',
  retrieveMiniRules: 'flights',
  'PurchaseCondition@purchaseconditions': 'packageDetails',
  'MiniRules@purchaseconditions': 'packages',

  tripFinish: 'flights',
  engagementCodesFlow: 'company',
  noHotelJustification: 'company',
  checkoutOBFeesfare: 'company',
  checkoutWebfare: 'webFares',
  checkout: 'flights',

  'init@outlook': 'mailClient',

  'searchPackageShopper@packageshopper': 'packages',
  'getCarTerms@packageshopper': 'packageDetails',
  'getHotelPurchaseConditions@packageshopper': 'packageDetails',
  'bookPackageShopper@packageshopper': 'packages',

  deleteElement: 'deletion',
  ignoreTripPlan: 'fares',
  initTripSummary: 'trips',
  mixedStartOver: { because: 'no screen sends it' },
  'summary@checkout': 'trips',
  hotelDetails: { because: 'no screen sends it' },
  servicesAvailiability: 'fares',
  additionalBaggage: 'fares',
  onPriceSelection: 'fares',
  onAddTripPlan: 'fares',
  deleteSpecialService: 'fares',

  getProjectCodes: 'company',
  getActivityCodes: 'company',
  getCustomFields: 'company',

  getPnrsList: 'trips',
  retrieve: 'trips',
  retrievePnrs: 'trips',
  getTripFlightInfo: 'trips',
  tripMail: 'trips',
  pnrGlobalDelete: 'deletion',
  approve: 'approval',
};

/** Without their answers there is only less to read. */
export const mayBeSilent: ActionName[] = [
  // The first list comes unasked; whoever opens it asks again
  'getPnrsList',
  'init@outlook',
  'multipleFares',
  'getCarTerms@packageshopper',
  'getHotelPurchaseConditions@packageshopper',
];

/** Most roads begin with them. They meet every fault on their own road alone, which keeps the others short. */
export const beginnings: ActionName[] = [
  'activate',
  'newActivation',
  'mobileLogin',
  'autoComplete',
  'initSearch',
  'search',
  'searchInbound',
  'multipleFares',
  'searchPackageShopper@packageshopper',
  'retrievePnrs',
  'getTripFlightInfo',
];

/** Their answers hold codes and numbers, but no text. */
export const withoutTexts: ActionName[] = [
  'activate',
  'newActivation',
  'getTripFlightInfo',
  'tripMail',
  'initTripSummary',
  'pnrGlobalDelete',
  'approve',
  'ignoreTripPlan',
  'onPriceSelection',
  'onAddTripPlan',
];
