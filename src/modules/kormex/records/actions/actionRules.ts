import type { ActionName } from './ServerActions';

/** How the way out treats an action. */
export interface ActionRule {
  /** What may have been done when no answer comes: a change of the trip plan or of a booked trip, or a booking. */
  changes?: 'plan' | 'trip' | 'booking';
  /** One of the last steps of a booking, which are taken one at a time. */
  isBookingStep?: true;
  /** The answer has a new page ticket. */
  givesTicket?: true;
  /** Begins or ends a session, and so needs none that lives. */
  isOfLogin?: true;
  /** The action leaves by itself, or with each letter that is typed: the traveller isn't told that it was not sent. */
  isSilent?: true;
  /** The site takes its texts as they were typed, with each "&". */
  keepsTexts?: true;
  /** The page asks, also where the phone has an HTTP client of its own. */
  isOfPage?: true;
}

const login: ActionRule = { isOfLogin: true, isSilent: true };
const lookUp: ActionRule = { isSilent: true };
const step: ActionRule = { givesTicket: true };
const planChange: ActionRule = { changes: 'plan' };
const choice: ActionRule = { ...planChange, ...step };
const bookingStep: ActionRule = { isBookingStep: true, keepsTexts: true, ...step };
const ofModule: ActionRule = { keepsTexts: true, isOfPage: true };

export const actionRules: Record<ActionName, ActionRule> = {
  activate: login,
  newActivation: login,
  mobileLogin: login,
  mobileSessionDuplicated: login,
  locout: { isOfLogin: true },
  mobileKeepAlive: lookUp,
  notificationSave: lookUp,
  'init@outlook': { ...ofModule, ...lookUp },

  autoComplete: lookUp,
  'autocomplete@airrail/search': { ...ofModule, ...lookUp },
  initSearch: step,
  initAirportsForMixedSearch: step,
  search: step,
  searchInbound: step,
  classicSearch: {},

  summary: choice,
  selectFare: choice,
  onewayFares: choice,
  'summary@checkout': choice,
  deleteElement: planChange,
  onAddTripPlan: planChange,
  deleteSpecialService: planChange,
  ignoreTripPlan: lookUp,
  initTripSummary: {},
  mixedStartOver: {},

  multipleFares: {},
  fareFamilyDescription: {},
  retrievePurcCond: {},
  retrieveMiniRules: {},
  'PurchaseCondition@purchaseconditions': ofModule,
  'MiniRules@purchaseconditions': ofModule,
  hotelDetails: {},
  servicesAvailiability: {},
  additionalBaggage: {},
  onPriceSelection: {},

  getProjectCodes: lookUp,
  getActivityCodes: {},
  getCustomFields: { ...lookUp, ...step },
  engagementCodesFlow: step,
  tripFinish: bookingStep,
  noHotelJustification: bookingStep,
  checkoutOBFeesfare: bookingStep,
  checkoutWebfare: bookingStep,
  checkout: { ...bookingStep, changes: 'booking' },

  'searchPackageShopper@packageshopper': ofModule,
  'getCarTerms@packageshopper': ofModule,
  'getHotelPurchaseConditions@packageshopper': ofModule,
  'bookPackageShopper@packageshopper': { ...ofModule, isBookingStep: true, changes: 'booking' },

  getPnrsList: lookUp,
  retrieve: {},
  retrievePnrs: lookUp,
  getTripFlightInfo: lookUp,
  tripMail: {},
  pnrGlobalDelete: { changes: 'trip' },
  approve: { changes: 'trip' },
};
