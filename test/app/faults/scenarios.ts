import type { ActionName } from '#kormex/records/actions/ServerActions';

/** The paths through the application that the tests in this folder take. */
export type Scenario =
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

interface UntestedAction {
  /** The reason why the action is tested on none of the paths. */
  reason: string;
}

/** For each action, the path on which it is tested with every fault, or the reason why there is none. */
export const scenarioByAction: Record<ActionName, Scenario | UntestedAction> = {
  activate: 'flights',
  newActivation: 'flights',
  mobileLogin: 'flights',
  mobileSessionDuplicated: 'deletion',
  mobileKeepAlive: { reason: 'nothing waits for the response' },
  locout: { reason: 'the traveller is logged out, whatever the booking site responds' },
  notificationSave: { reason: 'the application registers for notifications in the background' },

  autoComplete: 'flights',
  'autocomplete@airrail/search': { reason: 'no page sends it' },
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
  mixedStartOver: { reason: 'no page sends it' },
  'summary@checkout': 'trips',
  hotelDetails: { reason: 'no page sends it' },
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

/** Actions that may fail without a message. The page then only shows less information. */
export const silentlyFailingActions: ActionName[] = [
  // The application requests the first trip list by itself, and again when the traveller opens the list.
  'getPnrsList',
  'init@outlook',
  'multipleFares',
  'getCarTerms@packageshopper',
  'getHotelPurchaseConditions@packageshopper',
];

/**
 * Actions at the beginning of several paths. They are tested with every fault on only one path, which keeps the other
 * tests short.
 */
export const commonFirstActions: ActionName[] = [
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

/** Actions whose responses contain codes and numbers, but no text. */
export const actionsWithoutTexts: ActionName[] = [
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
