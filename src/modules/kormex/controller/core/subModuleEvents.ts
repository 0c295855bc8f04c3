import type { PageId } from '#kormex/cfg/PageId';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import type { MiniRuleList } from '#kormex/records/fares/MiniRule';
import type { PurchaseCondition } from '#kormex/records/fares/PurchaseCondition';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { PackageConfirmation } from '#kormex/records/packages/PackageBookAnswer';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';
import type { HotelSummaryCallback } from '#modules/checkout/CheckoutModuleCtrl';
import type { EventOf } from '#types/definitions';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import type { HostMessage } from '../host/hostMessages';
import type { SessionData } from '../SessionData';
import type { SearchPrefill } from '../search/searchState';
import { isSessionEndMessage } from '../server/messageRules';
import type { ActionResponse } from '../server/responses';
import type { ActionRequest } from '../server/transport';

interface ConditionsOutput {
  purchaseCondtionsList?: PurchaseCondition[] | null;
  miniRulesList?: MiniRuleList | null;
}

type SubModuleEventName =
  | EventOf<'modules.kormex.subcontrollers.IBookingCtrl'>
  | EventOf<'modules.checkout.ICheckoutModuleCtrl'>
  | EventOf<'modules.outlook.IOutlookModuleCtrl'>
  | EventOf<'modules.purchaseconditions.IPurchaseConditions'>
  | EventOf<'modules.packageshopper.IPackageShopper'>;

interface SubModuleEvent {
  name: SubModuleEventName;
  messages?: ServerMessage[];
  args: {
    errors?: ServerMessage[];
    warnings?: ServerMessage[];
    pageTicket?: string | null;
    confirmationData?: PackageConfirmation | null;
    output: ConditionsOutput;
    /** The first category of the requested purchase conditions. It identifies the card that shows them. */
    code?: string;
  };
  actionParams: ActionRequest;
  actionCb: HotelSummaryCallback;
  response: ActionResponse<TripPlan>;
  data: HostMessage & SearchPrefill;
}

interface NextPage {
  page: PageId;
  prepare?(controller: Controller): void;
}

const storeConfirmation = (controller: Controller): void =>
  controller._setConfirmationData(controller.bookingCtrl.getConfirmationData());

/** The pages that the steps of a booking open, by event name. */
const pages: Partial<Record<SubModuleEventName, NextPage>> = {
  'tripFinish.loadTpl': { page: 'kormex/tripFinish' },
  'checkout.loadTpl': {
    page: 'kormex/tripConfirmation',
    prepare(controller) {
      storeConfirmation(controller);
      controller._trackAction('MOB_BookConfirmed');
      controller.data.middleName = controller._data.checkOutData?.tsaData?.middleName ?? controller.data.middleName;
      controller.__clearCheckoutData();
      controller.__resetSearchForm();
    },
  },
  'obfeeDetails.loadTpl': { page: 'kormex/ObFeesDetails' },
  'checkoutWebBookingDetails.loadTpl': { page: 'kormex/webBookingDetails', prepare: storeConfirmation },
  'engagementCode.loadTpl': { page: 'kormex/engagementCode' },
  'noHotelJustification.loadTpl': { page: 'kormex/justification' },
};

function submit<Name extends ActionName>(controller: Controller, request: ActionRequest<Name>): void {
  controller._submitJsonRequest<Name, unknown>(request.actionName, request.actionInput, request.actionCallback);
}

type Route = (controller: Controller, event: SubModuleEvent) => void;

/**
 * Renews the session and tells the traveller that nothing was booked. If that isn't certain, `sessionExpired` shows
 * another message instead.
 */
const handleExpiredSession = (controller: Controller): void =>
  controller.sessionExpired(controller.getResourceSet().res.application.label.NothingBooked);

const showErrors: Route = (controller, { args: { errors } }) => {
  if (errors?.some(isSessionEndMessage)) handleExpiredSession(controller);
  else controller.raiseEvent({ name: 'error.display', messages: errors });
};
const showWarnings: Route = (controller, { args }) =>
  controller.raiseEvent({ name: 'warning.display', messages: args.warnings });

const routes: Partial<Record<SubModuleEventName, Route>> = {
  'session.Expired': handleExpiredSession,
  'post.data': (controller, { data }) => controller.postData(data),
  'prefill.search': (controller, { data }) => {
    const { arrivalLocation, selectedDepartureDate } = controller.data;
    controller.data.isHostEventProcessed = true;
    // Don't overwrite a search form that the traveller has already started to fill in.
    if (!arrivalLocation && !selectedDepartureDate) controller.setSearchInput(data);
  },

  'checkout.submit': (controller, { actionParams }) => submit(controller, actionParams),
  'checkout.response': (_controller, { actionCb, response }) => actionCb.fn.call(actionCb.scope, response),

  'packageShopper.error': showErrors,
  'packageShopper.warning': showWarnings,
  'packageShopper.searchResult': (controller, { args }) => {
    // If the list of packages contains its own page ticket, use that one. The page ticket of the response itself has
    // already been stored.
    if (args.pageTicket) controller.setPageTicket(args.pageTicket);
    kormex.appCtrl.load('kormex/packageshopper', args.warnings);
  },
  'packageShopper.booked': (controller, { args }) => {
    if (args.confirmationData) controller._setConfirmationData(args.confirmationData);
    controller.__resetSearchForm();
    kormex.appCtrl.load('kormex/tripConfirmation', [...(args.errors ?? []), ...(args.warnings ?? [])], true);
  },

  'purchaseConditions.error': (controller, event) => {
    showErrors(controller, event);
    const name = 'purchaseConditions.standardPurchaseConditionsError';
    controller.raiseEvent({ name, messages: event.args.errors, code: event.args.code });
  },
  'purchaseConditions.warning': showWarnings,
  'purchaseConditions.standardPurchaseConditionsAvailable': (controller, { args: { output, code } }) => {
    const name = 'purchaseConditions.standardPurchaseConditionsAvailable';
    controller.raiseEvent({ name, args: { output: output.purchaseCondtionsList, code } });
  },
  'purchaseConditions.miniRulesAvailable': (controller, { args: { output, warnings } }) => {
    controller.data.minirules = output.miniRulesList;
    controller.raiseEvent({ name: 'purchaseConditions.miniRulesAvailable.loaded', messages: warnings });
  },
};

/** Events that every module controller raises about itself. They aren't passed on to the pages. */
const internalEvents = ['methodCallBegin', 'methodCallEnd', 'methodCallback', 'beforeDispose'];

/**
 * Handles the events of the sub-modules. A sub-module reports what has happened, and this code decides what the
 * application does next.
 */
export const subModuleEvents = defineMembers<Controller>()({
  onSubModuleEvent(event: { name: string }): void {
    const { name, messages } = event as SubModuleEvent;
    if (name.includes('.loadTpl')) {
      const next = pages[name];
      next?.prepare?.(this);
      // Reload the page even if it is already open, as it may show the confirmation of another trip.
      if (next) kormex.appCtrl.load(next.page, messages, true);
      return;
    }
    const route = routes[name];
    if (route) route(this, event as SubModuleEvent);
    else if (!internalEvents.includes(name)) this.raiseEvent({ name, messages } as ModuleEvent);
  },

  _setConfirmationData(confirmation: SessionData['confirmationData']): void {
    this.data.confirmationData = confirmation;
  },
});
