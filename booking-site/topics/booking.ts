import * as v from 'valibot';
import type { TripProducts } from '#kormex/records/booking/TripProducts';
import { checkCheckout } from '../checkout/checks';
import { checkoutInput, tripType } from '../checkout/input';
import { makeTrip } from '../checkout/makeTrip';
import { listProducts } from '../checkout/products';
import { filledText } from '../fields';
import { Refusal } from '../Refusal';
import { writeConfirmation } from '../records/finish/confirmation';
import { writeTripFinish } from '../records/finish/tripFinish';
import type { Basket, Booking } from '../Sessions';
import { defineAction, type Topic } from '../Topic';
import { demand } from '../Violation';

function findBasket({ basket }: Booking): Basket {
  if (!basket) throw new Refusal(8201);
  return basket;
}

const tripFinish = defineAction('tripFinish', {
  input: v.strictObject({ pageTicket: filledText, tripType }),
  booking: 'step',
  run(input, call) {
    const basket = findBasket(call.booking);
    for (const [name, has] of Object.entries(listProducts(basket)))
      demand(input.tripType[name as keyof TripProducts] === has, `tripType.${name} must be ${has}`);
    return writeTripFinish(basket, call);
  },
});

/** Books what is in the basket, which is empty after that: who asks again has nothing left to book. */
const checkout = defineAction('checkout', {
  input: checkoutInput,
  booking: 'look',
  run(input, call) {
    const { booking, site } = call;
    const basket = findBasket(booking);
    checkCheckout(input, writeTripFinish(basket, call), listProducts(basket));
    const trip = makeTrip(basket, call, {
      name: input.tripName || undefined,
      reason: { code: booking.search?.tripReason ?? '', detail: input.tripReasonDescription || undefined },
      status: input.action === 'APPROVAL' ? 'Pending approval' : 'Confirmed',
      ...(input.approver && { approval: { isByNumber: true, chosen: input.approver.user_id } }),
    });
    site.trips.push(trip);
    booking.basket = null;
    return writeConfirmation([trip], call);
  },
});

export const booking: Topic = { actions: [tripFinish, checkout] };
