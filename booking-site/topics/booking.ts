import * as v from 'valibot';
import type { TripFinishAnswer } from '#kormex/records/booking/TripFinishModel';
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
import { describeBuyer } from '../offers/Buyer';
import { Refusal } from '../Refusal';
import { writeCardFee } from '../records/finish/cardFee';
import { writeConfirmation } from '../records/finish/confirmation';
import { findFields } from '../records/finish/customFields';
import { writeTripFinish } from '../records/finish/tripFinish';
import { writeWebBooking } from '../records/finish/webBooking';
import { countDays } from '../records/moment';
import { writeReasons } from '../records/tripPlan';
import type { Basket, Booking } from '../Sessions';
import { defineAction, type Topic, type TravellerCall } from '../Topic';
import { checkOpen } from '../tripRights';
import { demand } from '../Violation';
import type { Visitor } from '../Visitor';
import { planHotel } from './hotels';
import { demoPlans } from './tripPlan';

export function findBasket({ basket }: Booking): Basket {
  if (!basket) throw new Refusal(8201);
  return basket;
}

/** Returns the trip plan. It must be the same as when the checkout form was last requested. */
function findFinished(booking: Booking): Basket {
  const basket = findBasket(booking);
  demand(basket === booking.finishing, 'the last form was for another plan');
  return basket;
}

const tripFinish = defineAction('tripFinish', {
  input: v.strictObject({ pageTicket: filledText, tripType }),
  booking: 'step',
  run(input, call) {
    const basket = findBasket(call.booking);
    checkProducts(input.tripType, basket);
    Object.assign(call.booking, { finishing: basket, project: null });
    return writeTripFinish(basket, call);
  },
});

/** Returns the setting that determines whether a trip needs a project code and an activity code. */
const asksProject = ({ site, traveller }: TravellerCall): unknown =>
  site.parameters[traveller.site].SITE_ENABLE_PROJECT_CODE;

const engagementCodesFlow = defineAction('engagementCodesFlow', {
  input: v.strictObject({ projectCode: filledText, activityCode: v.optional(filledText), tripType }),
  booking: 'step',
  run({ projectCode, activityCode = '', tripType: asked }, call) {
    const basket = findFinished(call.booking);
    checkProducts(asked, basket);
    const project = projects[call.traveller.site]?.find(({ code }) => code === projectCode);
    demand(project, 'projectCode must be one that the site has listed');
    const hasActivity = Object.hasOwn(project.activities, activityCode);
    demand(hasActivity || asksProject(call) !== 'ACTIVITY', 'activityCode must be one of the project');
    call.booking.project = project.code;
    return writeTripFinish(basket, call);
  },
});

/** Checks what the traveller has entered in the checkout form against what the site has offered for the trip plan. */
function checkInput(input: CheckoutInput, call: TravellerCall): Basket {
  const { booking, traveller } = call;
  const basket = findFinished(booking);
  const offer: TripFinishAnswer = writeTripFinish(basket, call);
  const needsProject = ['ACTIVITY', 'NO_ACTIVITY'].includes(String(asksProject(call)));
  demand(booking.project || !needsProject, 'the trip needs a project code');
  checkCheckout(input, offer, basket);
  checkWebfareOptions(input, basket, offer);
  checkReason(input, call);
  checkSecurityData(input, basket, call);
  const { company, airline } = findFields(traveller);
  checkFields('CUSTOM_FIELD', company, input.CustomFields);
  checkFields('PROVIDER_CUSTOM_FIELD', addsFlights(basket) ? airline : [], input.ProviderCustomFields);
  return basket;
}

/**
 * Whether the traveller must give a reason for a trip that includes a night away but no hotel. Some companies require
 * that.
 */
function asksForHotel(basket: Basket, { site, traveller }: TravellerCall): boolean {
  const days = listBounds(basket).map(({ option }) => countDays(option.journey[0].departure.clock));
  const isAway = Math.max(...days) > Math.min(...days);
  return isAway && site.parameters[traveller.site].SITE_JUSTIFY_NOHOTEL === 'Y' && basket.stays.length === 0;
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
    const basket = checkInput(input, call);
    if (!asksForHotel(basket, call)) return {};
    if (input.justification) {
      checkNoHotelReason(input, call);
      return {};
    }
    return {
      justifications: writeReasons(noHotelReasons, call.language),
      freeTextMandatory: describeBuyer(call.traveller).policy.asksComment,
    };
  },
});

const checkoutOBFeesfare = defineAction('checkoutOBFeesfare', {
  input: checkoutInput,
  booking: 'look',
  run(input, call) {
    const basket = checkInput(input, call);
    return writeCardFee(basket, findCardFee(basket, input.airMOP, call), call);
  },
});

const checkoutWebfare = defineAction('checkoutWebfare', {
  input: checkoutInput,
  booking: 'step',
  run: (input, call) => writeWebBooking(checkInput(input, call), input, call),
});

/**
 * Books the trip plan and then discards it, so that a repeated request can't book it again. If nothing could be booked,
 * the plan is kept.
 */
const checkout = defineAction('checkout', {
  input: checkoutInput,
  booking: 'step',
  run(input, call) {
    const basket = checkInput(input, call);
    if (asksForHotel(basket, call)) checkNoHotelReason(input, call);
    demand(!!input.isModificationFlow === !!basket.trip, 'isModificationFlow belongs to the change of a booked trip');
    checkOpen(basket.trip, call);
    const isFeeAccepted = input.isObFeesFlowDone || input.isModificationFlow;
    demand(isFeeAccepted || findCardFee(basket, input.airMOP, call) === 0, 'the traveller must accept the card fee');
    const parts = bookBasket(basket, input, call);
    const answer = writeConfirmation(parts, basket, call);
    // Keep the trip plan if nothing was booked, so that the traveller can try again.
    if (parts.some(({ outcome }) => outcome !== 'refused')) call.booking.basket = null;
    return answer;
  },
});

const finish = (plan: typeof planHotel) => (visitor: Visitor) => startFinish(visitor, plan(visitor));

/**
 * Creates the demo's response to a booking. The trip has no description, because the demo can't know what the traveller
 * enters in the form.
 */
const confirm = (plan: typeof planHotel) => (visitor: Visitor) =>
  confirmTrip(visitor, finish(plan)(visitor), { tripReasonDescription: '' });

/** Books the flights of the demo's trip plan. */
export const bookDemoTrip = confirm(demoPlans.summaryAir);

export const booking: Topic = {
  actions: [tripFinish, engagementCodesFlow, noHotelJustification, checkoutOBFeesfare, checkoutWebfare, checkout],
  demo: {
    tripFinish: finish(demoPlans.summaryAir),
    tripFinishHotel: finish(planHotel),
    confirmationAir: bookDemoTrip,
    confirmationWebfare: confirm(demoPlans.summaryWebfare),
    confirmationAirRail: confirm(demoPlans.summaryAirRail),
    checkout: confirm(demoPlans.summaryRail),
    confirmationHotel: confirm(planHotel),
  },
};
