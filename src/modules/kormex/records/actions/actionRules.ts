import type { Words } from '#kormex/js/shared/declareEvents';
import type { ActionName } from './ServerActions';

/** How the way out treats an action. */
export interface ActionRule {
  /** What may have been done when no answer comes: a change of the trip plan or of a booked trip, a booking, or a mail. */
  changes?: 'plan' | 'trip' | 'booking' | 'mail';
  /** One of the last steps of a booking, which are taken one at a time. */
  isBookingStep?: true;
  /** The answer may bring the next page ticket. What other answers hold in its place is not of the booking. */
  givesTicket?: true;
  /** Nothing is read from the answer: it may come without a model. */
  needsNoModel?: true;
  /** Begins or ends a session, and so needs none that lives. */
  isOfLogin?: true;
  /** The action leaves by itself, or with each letter that is typed: the traveller isn't told that it was not sent. */
  isSilent?: true;
  /** The site takes all its texts as they are, with each "&". */
  keepsTexts?: true;
  /** The page asks, also where the phone has an HTTP client of its own. */
  isOfPage?: true;
}

const each = <Names extends string>(names: Names, rule: ActionRule): Record<Words<Names>, ActionRule> =>
  Object.fromEntries(names.split(/\s+/).map((name) => [name, rule])) as Record<Words<Names>, ActionRule>;

const step: ActionRule = { givesTicket: true };
const notice: ActionRule = { needsNoModel: true };
const bookingStep: ActionRule = { isBookingStep: true, keepsTexts: true, ...step };
const ofModule: ActionRule = { keepsTexts: true, isOfPage: true };

export const actionRules: Record<ActionName, ActionRule> = {
  // Account, and what looks something up by itself
  ...each('activate newActivation mobileLogin mobileSessionDuplicated', { isOfLogin: true, isSilent: true }),
  locout: { isOfLogin: true, ...notice },
  ...each('mobileKeepAlive notificationSave ignoreTripPlan', { isSilent: true, ...notice }),
  ...each('autoComplete getProjectCodes getPnrsList retrievePnrs getTripFlightInfo', { isSilent: true }),
  getCustomFields: { isSilent: true, ...step },
  ...each('init@outlook autocomplete@airrail/search', { isSilent: true, ...ofModule }),

  // Questions that the traveller asks
  ...each('getActivityCodes retrieve', { keepsTexts: true }),
  ...each('initTripSummary mixedStartOver', notice),
  ...each(
    `classicSearch multipleFares fareFamilyDescription retrievePurcCond retrieveMiniRules hotelDetails
    servicesAvailiability additionalBaggage onPriceSelection`,
    step,
  ),
  ...each(
    `PurchaseCondition@purchaseconditions MiniRules@purchaseconditions searchPackageShopper@packageshopper
    getCarTerms@packageshopper getHotelPurchaseConditions@packageshopper`,
    { ...ofModule, ...step },
  ),

  // Steps on the way to a booking, and changes
  ...each('initSearch initAirportsForMixedSearch search searchInbound engagementCodesFlow', step),
  ...each(`summary selectFare onewayFares summary@checkout deleteElement onAddTripPlan deleteSpecialService`, {
    changes: 'plan',
    ...step,
  }),
  ...each('tripFinish noHotelJustification checkoutOBFeesfare checkoutWebfare', bookingStep),
  checkout: { ...bookingStep, changes: 'booking' },
  'bookPackageShopper@packageshopper': { ...ofModule, ...step, isBookingStep: true, changes: 'booking' },
  ...each('pnrGlobalDelete approve', { changes: 'trip' }),
  tripMail: { changes: 'mail', ...notice },
};
