import * as v from 'valibot';
import type { TripFinishResponse } from '#kormex/records/booking/TripFinishModel';
import { listBounds } from '../basket';
import { bookBasket } from '../checkout/bookBasket';
import { findCardFee } from '../checkout/charges';
import { checkCheckout, checkProducts } from '../checkout/checks';
import { checkFields } from '../checkout/fieldChecks';
import { type CheckoutInput, checkoutInput, tripType } from '../checkout/input';
import { checkReason, checkSecurityData, checkWebfareOptions } from '../checkout/optionChecks';
import { addsFlights } from '../checkout/products';
import { noHotelReasons } from '../data/noHotelReasons';
import { projects } from '../data/projects';
import { isExplained } from '../fareChoice';
import { filledText } from '../fields';
import { confirmTrip, startFinish } from '../finishing';
import { createBuyer } from '../offers/Buyer';
import { Refusal } from '../Refusal';
import { createCardFeeDetails } from '../records/finish/cardFee';
import { createConfirmation } from '../records/finish/confirmation';
import { listCustomFields } from '../records/finish/customFields';
import { createTripFinish } from '../records/finish/tripFinish';
import { createWebBooking } from '../records/finish/webBooking';
import { getDayNumber } from '../records/moment';
import { createReasons } from '../records/tripPlan';
import type { Basket, Booking } from '../Sessions';
import { defineAction, type Topic, type TravellerCall } from '../Topic';
import { refuseIfPast } from '../tripRights';
import { demand } from '../Violation';
import type { Visitor } from '../Visitor';
import { planHotel } from './hotels';
import { demoPlans } from './tripPlan';

export function getPlanOrRefuse({ basket }: Booking): Basket {
  if (!basket) throw new Refusal(8201);
  return basket;
}

/** Returns the trip plan. It must be the same as when the checkout form was last requested. */
function requireCheckoutPlan(booking: Booking): Basket {
  const plan = getPlanOrRefuse(booking);
  demand(plan === booking.finishing, 'the last form was for another plan');
  return plan;
}

const tripFinish = defineAction('tripFinish', {
  input: v.strictObject({ pageTicket: filledText, tripType }),
  booking: 'step',
  run(input, call) {
    const plan = getPlanOrRefuse(call.booking);
    checkProducts(input.tripType, plan);
    Object.assign(call.booking, { finishing: plan, project: null });
    return createTripFinish(plan, call);
  },
});

/** Returns the setting that determines whether a trip needs a project code and an activity code. */
const getProjectCodeSetting = ({ site, traveller }: TravellerCall): unknown =>
  site.parameters[traveller.site].SITE_ENABLE_PROJECT_CODE;

const engagementCodesFlow = defineAction('engagementCodesFlow', {
  input: v.strictObject({ projectCode: filledText, activityCode: v.optional(filledText), tripType }),
  booking: 'step',
  run({ projectCode, activityCode = '', tripType: requestedType }, call) {
    const plan = requireCheckoutPlan(call.booking);
    checkProducts(requestedType, plan);
    const project = projects[call.traveller.site]?.find(({ code }) => code === projectCode);
    demand(project, 'projectCode must be one that the site has listed');
    const hasActivity = Object.hasOwn(project.activities, activityCode);
    demand(hasActivity || getProjectCodeSetting(call) !== 'ACTIVITY', 'activityCode must be one of the project');
    call.booking.project = project.code;
    return createTripFinish(plan, call);
  },
});

/** Checks what the traveller has entered in the checkout form against what the site has offered for the trip plan. */
function checkInput(input: CheckoutInput, call: TravellerCall): Basket {
  const { booking, traveller } = call;
  const plan = requireCheckoutPlan(booking);
  const offer: TripFinishResponse = createTripFinish(plan, call);
  const needsProject = ['ACTIVITY', 'NO_ACTIVITY'].includes(String(getProjectCodeSetting(call)));
  demand(booking.project || !needsProject, 'the trip needs a project code');
  checkCheckout(input, offer, plan);
  checkWebfareOptions(input, plan, offer);
  checkReason(input, call);
  checkSecurityData(input, plan, call);
  const { company, airline } = listCustomFields(traveller);
  checkFields('CUSTOM_FIELD', company, input.CustomFields);
  checkFields('PROVIDER_CUSTOM_FIELD', addsFlights(plan) ? airline : [], input.ProviderCustomFields);
  return plan;
}

/**
 * Whether the traveller must give a reason for a trip that includes a night away but no hotel. Some companies require
 * that.
 */
function needsNoHotelReason(plan: Basket, { site, traveller }: TravellerCall): boolean {
  const days = listBounds(plan).map(({ option }) => getDayNumber(option.journey[0].departure.clock));
  const isAway = Math.max(...days) > Math.min(...days);
  return isAway && site.parameters[traveller.site].SITE_JUSTIFY_NOHOTEL === 'Y' && plan.stays.length === 0;
}

function checkNoHotelReason({ justification }: CheckoutInput, { traveller }: TravellerCall): void {
  demand(
    justification && ['', ...Object.keys(noHotelReasons)].includes(justification.code),
    'justification.code must be one that the site has listed',
  );
  demand(isExplained(justification, traveller), 'justification needs a text');
}

/**
 * Returns the reasons that the traveller can give for not booking a hotel. The response is empty if no reason is
 * needed, or if the request contains a valid one.
 */
const noHotelJustification = defineAction('noHotelJustification', {
  input: v.strictObject({
    ...checkoutInput.entries,
    justification: v.nullable(v.strictObject({ code: v.string(), text: v.string() })),
  }),
  booking: 'step',
  run(input, call) {
    const plan = checkInput(input, call);
    if (!needsNoHotelReason(plan, call)) return {};
    if (input.justification) {
      checkNoHotelReason(input, call);
      return {};
    }
    return {
      justifications: createReasons(noHotelReasons, call.language),
      freeTextMandatory: createBuyer(call.traveller).policy.asksComment,
    };
  },
});

const checkoutOBFeesfare = defineAction('checkoutOBFeesfare', {
  input: checkoutInput,
  booking: 'look',
  run(input, call) {
    const plan = checkInput(input, call);
    return createCardFeeDetails(plan, findCardFee(plan, input.airMOP, call), call);
  },
});

const checkoutWebfare = defineAction('checkoutWebfare', {
  input: checkoutInput,
  booking: 'step',
  run: (input, call) => createWebBooking(checkInput(input, call), input, call),
});

/**
 * Books the trip plan and then discards it, so that a repeated request can't book it again. If nothing could be booked,
 * the plan is kept.
 */
const checkout = defineAction('checkout', {
  input: checkoutInput,
  booking: 'step',
  run(input, call) {
    const plan = checkInput(input, call);
    if (needsNoHotelReason(plan, call)) checkNoHotelReason(input, call);
    demand(!!input.isModificationFlow === !!plan.trip, 'isModificationFlow belongs to the change of a booked trip');
    refuseIfPast(plan.trip, call);
    const isFeeAccepted = input.isObFeesFlowDone || input.isModificationFlow;
    demand(isFeeAccepted || findCardFee(plan, input.airMOP, call) === 0, 'the traveller must accept the card fee');
    const parts = bookBasket(plan, input, call);
    const answer = createConfirmation(parts, plan, call);
    // Keep the trip plan if nothing was booked, so that the traveller can try again.
    if (parts.some(({ outcome }) => outcome !== 'refused')) call.booking.basket = null;
    return answer;
  },
});

const openDemoCheckout = (plan: typeof planHotel) => (visitor: Visitor) => startFinish(visitor, plan(visitor));

/**
 * Creates the demo's response to a booking. The trip has no description, because the demo can't know what the traveller
 * enters in the form.
 */
const confirm = (plan: typeof planHotel) => (visitor: Visitor) =>
  confirmTrip(visitor, openDemoCheckout(plan)(visitor), { tripReasonDescription: '' });

/** Books the flights of the demo's trip plan. */
export const bookDemoTrip = confirm(demoPlans.summaryAir);

export const booking: Topic = {
  actions: [tripFinish, engagementCodesFlow, noHotelJustification, checkoutOBFeesfare, checkoutWebfare, checkout],
  demo: {
    tripFinish: openDemoCheckout(demoPlans.summaryAir),
    tripFinishHotel: openDemoCheckout(planHotel),
    confirmationAir: bookDemoTrip,
    confirmationWebfare: confirm(demoPlans.summaryWebfare),
    confirmationAirRail: confirm(demoPlans.summaryAirRail),
    checkout: confirm(demoPlans.summaryRail),
    confirmationHotel: confirm(planHotel),
  },
};
