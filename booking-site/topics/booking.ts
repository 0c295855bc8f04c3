import * as v from 'valibot';
import type { TripFinishResponse } from '#kormex/records/booking/TripFinishModel';
import { bookTripPlan } from '../checkout/bookTripPlan';
import { getCardFee } from '../checkout/charges';
import { checkCheckoutInput, checkProducts } from '../checkout/checks';
import { checkCustomFields } from '../checkout/fieldChecks';
import { type CheckoutInput, checkoutInput, tripType } from '../checkout/input';
import { checkSecurityData, checkTripReason, checkWebfareOptions } from '../checkout/optionChecks';
import { hasUnbookedFlights } from '../checkout/products';
import { openCheckoutForm, submitCheckout } from '../checkoutSteps';
import { noHotelReasons } from '../data/noHotelReasons';
import { projects } from '../data/projects';
import { isJustificationSufficient } from '../fareInput';
import { filledText } from '../fields';
import { assertValid } from '../InvalidRequest';
import { createBuyer } from '../offers/Buyer';
import { Refusal } from '../Refusal';
import { createCardFeeDetails } from '../records/finish/cardFee';
import { createConfirmation } from '../records/finish/confirmation';
import { listCustomFields } from '../records/finish/customFields';
import { createTripFinish } from '../records/finish/tripFinish';
import { createWebBookingDetails } from '../records/finish/webBooking';
import { getDayNumber } from '../records/moment';
import { createJustificationReasons } from '../records/tripPlan';
import type { Booking, TripPlan } from '../Sessions';
import type { SiteClient } from '../SiteClient';
import { defineAction, type Topic, type TravellerContext } from '../Topic';
import { listBounds } from '../tripPlan';
import { refusePastTrip } from '../tripRights';
import { planDemoHotel } from './hotels';
import { demoPlans } from './tripPlan';

export function getPlanOrRefuse({ tripPlan }: Booking): TripPlan {
  if (!tripPlan) throw new Refusal(8201);
  return tripPlan;
}

/** Returns the trip plan. It must be the same as when the checkout form was last requested. */
function requireCheckoutPlan(booking: Booking): TripPlan {
  const plan = getPlanOrRefuse(booking);
  assertValid(plan === booking.checkoutPlan, 'the checkout form must first be requested for the current trip plan');
  return plan;
}

const tripFinish = defineAction('tripFinish', {
  input: v.strictObject({ pageTicket: filledText, tripType }),
  bookingFlowRole: 'step',
  run(input, context) {
    const plan = getPlanOrRefuse(context.booking);
    checkProducts(input.tripType, plan);
    Object.assign(context.booking, { checkoutPlan: plan, projectCode: null });
    return createTripFinish(plan, context);
  },
});

/** Returns the setting that determines whether a trip needs a project code and an activity code. */
const getProjectCodeSetting = ({ site, traveller }: TravellerContext): unknown =>
  site.parameters[traveller.site].SITE_ENABLE_PROJECT_CODE;

const engagementCodesFlow = defineAction('engagementCodesFlow', {
  input: v.strictObject({ projectCode: filledText, activityCode: v.optional(filledText), tripType }),
  bookingFlowRole: 'step',
  run({ projectCode, activityCode = '', tripType: requestedType }, context) {
    const plan = requireCheckoutPlan(context.booking);
    checkProducts(requestedType, plan);
    const project = projects[context.traveller.site]?.find(({ code }) => code === projectCode);
    assertValid(project, 'projectCode must be one of the listed project codes');
    const hasActivity = Object.hasOwn(project.activities, activityCode);
    assertValid(
      hasActivity || getProjectCodeSetting(context) !== 'ACTIVITY',
      'activityCode must be one of the activities of the project',
    );
    context.booking.projectCode = project.code;
    return createTripFinish(plan, context);
  },
});

/** Checks what the traveller has entered in the checkout form against what the site has offered for the trip plan. */
function validateCheckout(input: CheckoutInput, context: TravellerContext): TripPlan {
  const { booking, traveller } = context;
  const plan = requireCheckoutPlan(booking);
  const offer: TripFinishResponse = createTripFinish(plan, context);
  const needsProject = ['ACTIVITY', 'NO_ACTIVITY'].includes(String(getProjectCodeSetting(context)));
  assertValid(booking.projectCode || !needsProject, 'the trip needs a project code');
  checkCheckoutInput(input, offer, plan);
  checkWebfareOptions(input, plan, offer);
  checkTripReason(input, context);
  checkSecurityData(input, plan, context);
  const { company, airline } = listCustomFields(traveller);
  checkCustomFields('CUSTOM_FIELD', company, input.CustomFields);
  checkCustomFields('PROVIDER_CUSTOM_FIELD', hasUnbookedFlights(plan) ? airline : [], input.ProviderCustomFields);
  return plan;
}

/**
 * Whether the traveller must give a reason for a trip that includes a night away but no hotel. Some companies require
 * that.
 */
function mustJustifyMissingHotel(plan: TripPlan, { site, traveller }: TravellerContext): boolean {
  const days = listBounds(plan).map(({ option }) => getDayNumber(option.journey[0].departure.clock));
  const isAwayOvernight = Math.max(...days) > Math.min(...days);
  return isAwayOvernight && site.parameters[traveller.site].SITE_JUSTIFY_NOHOTEL === 'Y' && plan.stays.length === 0;
}

function checkMissingHotelJustification({ justification }: CheckoutInput, { traveller }: TravellerContext): void {
  assertValid(
    justification && ['', ...Object.keys(noHotelReasons)].includes(justification.code),
    'justification.code must be one of the listed reasons',
  );
  assertValid(isJustificationSufficient(justification, traveller), 'justification needs a text');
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
  bookingFlowRole: 'step',
  run(input, context) {
    const plan = validateCheckout(input, context);
    if (!mustJustifyMissingHotel(plan, context)) return {};
    if (input.justification) {
      checkMissingHotelJustification(input, context);
      return {};
    }
    return {
      justifications: createJustificationReasons(noHotelReasons, context.language),
      freeTextMandatory: createBuyer(context.traveller).policy.needsComment,
    };
  },
});

const checkoutOBFeesfare = defineAction('checkoutOBFeesfare', {
  input: checkoutInput,
  bookingFlowRole: 'look',
  run(input, context) {
    const plan = validateCheckout(input, context);
    return createCardFeeDetails(plan, getCardFee(plan, input.airMOP, context), context);
  },
});

const checkoutWebfare = defineAction('checkoutWebfare', {
  input: checkoutInput,
  bookingFlowRole: 'step',
  run: (input, context) => createWebBookingDetails(validateCheckout(input, context), input, context),
});

/**
 * Books the trip plan and then discards it, so that a repeated request can't book it again. If nothing could be booked,
 * the plan is kept.
 */
const checkout = defineAction('checkout', {
  input: checkoutInput,
  bookingFlowRole: 'step',
  run(input, context) {
    const plan = validateCheckout(input, context);
    if (mustJustifyMissingHotel(plan, context)) checkMissingHotelJustification(input, context);
    assertValid(
      !!input.isModificationFlow === !!plan.trip,
      'isModificationFlow must be set if a booked trip is being changed, and only then',
    );
    refusePastTrip(plan.trip, context);
    const isFeeAccepted = input.isObFeesFlowDone || input.isModificationFlow;
    assertValid(
      isFeeAccepted || getCardFee(plan, input.airMOP, context) === 0,
      'the traveller must accept the card fee',
    );
    const parts = bookTripPlan(plan, input, context);
    const response = createConfirmation(parts, plan, context);
    // Keep the trip plan if nothing was booked, so that the traveller can try again.
    if (parts.some(({ outcome }) => outcome !== 'refused')) context.booking.tripPlan = null;
    return response;
  },
});

const openDemoCheckout = (planDemoTrip: typeof planDemoHotel) => (client: SiteClient) =>
  openCheckoutForm(client, planDemoTrip(client));

/**
 * Creates the demo's response to a booking. The trip has no description, because the demo can't know what the traveller
 * enters in the form.
 */
const confirm = (planDemoTrip: typeof planDemoHotel) => (client: SiteClient) =>
  submitCheckout(client, openDemoCheckout(planDemoTrip)(client), { tripReasonDescription: '' });

/** Books the flights of the demo's trip plan. */
export const bookDemoTrip = confirm(demoPlans.summaryAir);

export const booking: Topic = {
  actions: [tripFinish, engagementCodesFlow, noHotelJustification, checkoutOBFeesfare, checkoutWebfare, checkout],
  demo: {
    tripFinish: openDemoCheckout(demoPlans.summaryAir),
    tripFinishHotel: openDemoCheckout(planDemoHotel),
    confirmationAir: bookDemoTrip,
    confirmationWebfare: confirm(demoPlans.summaryWebfare),
    confirmationAirRail: confirm(demoPlans.summaryAirRail),
    checkout: confirm(demoPlans.summaryRail),
    confirmationHotel: confirm(planDemoHotel),
  },
};
