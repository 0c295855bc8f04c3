import type { Words } from '#kormex/js/shared/declareEvents';
import type { ActionName } from './ServerActions';

/** How requests for a server action are sent, and how their responses are handled. */
export interface ActionRule {
  /**
   * What the action changes or creates: the trip plan, a booked trip, a new booking, or an e-mail. Even if no response
   * arrives, the booking site may have carried out the action.
   */
  changes?: 'plan' | 'trip' | 'booking' | 'mail';
  /**
   * The action is part of a booking. While such a request is pending, the application doesn't send another one in the
   * same session.
   */
  isBookingStep?: true;
  /**
   * The response may contain a new page ticket for the controller to store. A page ticket is the booking site's token
   * for the booking in progress.
   */
  returnsPageTicket?: true;
  /** A response without a data model isn't an error, since the application doesn't need any data from it. */
  allowsMissingModel?: true;
  /** The action is part of the activation, login or logout, so it can be sent without an active session. */
  isLoginAction?: true;
  /**
   * The application usually sends the action in the background, for example on each keystroke. If the device is
   * offline, the traveller isn't told that the action wasn't sent.
   */
  isSilent?: true;
  /**
   * All strings of the input are sent unchanged. For other actions, the first "&" in a string is replaced with "and",
   * except in codes, keys and similar fields.
   */
  sendsTextsUnchanged?: true;
  /** The framework sends the request from the web page, even if the phone provides its own HTTP client. */
  isSentByPage?: true;
}

const createRules = <Names extends string>(names: Names, rule: ActionRule): Record<Words<Names>, ActionRule> =>
  Object.fromEntries(names.split(/\s+/).map((name) => [name, rule])) as Record<Words<Names>, ActionRule>;

const stepRule: ActionRule = { returnsPageTicket: true };
const optionalModelRule: ActionRule = { allowsMissingModel: true };
const bookingStepRule: ActionRule = { isBookingStep: true, sendsTextsUnchanged: true, ...stepRule };
const subModuleRule: ActionRule = { sendsTextsUnchanged: true, isSentByPage: true };

export const actionRules: Record<ActionName, ActionRule> = {
  // Activation, login and logout, and requests that the application usually sends in the background.
  ...createRules('activate newActivation mobileLogin mobileSessionDuplicated', { isLoginAction: true, isSilent: true }),
  locout: { isLoginAction: true, ...optionalModelRule },
  ...createRules('mobileKeepAlive notificationSave ignoreTripPlan', { isSilent: true, ...optionalModelRule }),
  ...createRules('autoComplete getProjectCodes getPnrsList retrievePnrs getTripFlightInfo', { isSilent: true }),
  getCustomFields: { isSilent: true, ...stepRule },
  ...createRules('init@outlook autocomplete@airrail/search', { isSilent: true, ...subModuleRule }),

  // Mostly requests for information, such as trips, offers and fare conditions.
  ...createRules('getActivityCodes retrieve', { sendsTextsUnchanged: true }),
  ...createRules('initTripSummary mixedStartOver', optionalModelRule),
  ...createRules(
    `classicSearch multipleFares fareFamilyDescription retrievePurcCond retrieveMiniRules hotelDetails
    servicesAvailiability additionalBaggage onPriceSelection`,
    stepRule,
  ),
  ...createRules(
    `PurchaseCondition@purchaseconditions MiniRules@purchaseconditions searchPackageShopper@packageshopper
    getCarTerms@packageshopper getHotelPurchaseConditions@packageshopper`,
    { ...subModuleRule, ...stepRule },
  ),

  // The steps from the search to the booking, and actions on booked trips.
  ...createRules('initSearch initAirportsForMixedSearch search searchInbound engagementCodesFlow', stepRule),
  ...createRules(`summary selectFare onewayFares summary@checkout deleteElement onAddTripPlan deleteSpecialService`, {
    changes: 'plan',
    ...stepRule,
  }),
  ...createRules('tripFinish noHotelJustification checkoutOBFeesfare checkoutWebfare', bookingStepRule),
  checkout: { ...bookingStepRule, changes: 'booking' },
  'bookPackageShopper@packageshopper': { ...subModuleRule, ...stepRule, isBookingStep: true, changes: 'booking' },
  ...createRules('pnrGlobalDelete approve', { changes: 'trip' }),
  tripMail: { changes: 'mail', ...optionalModelRule },
};
