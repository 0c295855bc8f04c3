import * as v from 'valibot';
import type { InputOf } from '#kormex/records/actions/ServerActions';
import type { PlanRequest } from '#kormex/records/fares/SummaryRequest';
import type { Recommendation } from '#kormex/records/search/Recommendation';
import type { SearchInput } from '#kormex/records/search/SearchInput';
import type { ElementDeletion } from '#kormex/records/tripPlan/ElementDeletion';
import type { SummaryJson } from '#kormex/records/tripPlan/SummaryJson';
import type { TripPlanAnswer } from '#kormex/records/tripPlan/TripPlan';
import { isEmpty, listBounds, readyBasket, removeBounds, requireBasket } from '../basket';
import { isTrain } from '../checkout/products';
import { fareInput, isExplained, otherFareInput, pairInput } from '../fareChoice';
import { filledText } from '../fields';
import type { Choice, Offer, Option } from '../offers/Option';
import { findPrice } from '../offers/prices';
import { isInPolicy } from '../records/offer';
import { writePlan } from '../records/tripPlan';
import type { Basket } from '../Sessions';
import { describeDemo, describeSearch, planTrip, wishFor } from '../shopping';
import { defineAction, type Topic, type TravellerCall } from '../Topic';
import { checkOpen } from '../tripRights';
import { demand } from '../Violation';
import type { Visitor } from '../Visitor';

type JourneyDeletion = Exclude<ElementDeletion['type'], 'HOTEL'>;

const soldAs: Record<JourneyDeletion, Option['type'][]> = {
  AIR: ['AIR'],
  WEB_FARE: ['WEB_FARE'],
  WHOLE_AIR: ['AIR', 'WEB_FARE'],
  RAIL: ['RAIL'],
};

/**
 * Adds offers to the trip plan. New flights replace the previous flights, and new trains replace the previous trains.
 */
function addOffers(basket: Basket, chosen: Offer[]): Basket {
  const hasTrains = chosen.some(({ bounds }) => bounds.some(isTrain));
  const hasFlights = chosen.some(({ bounds }) => !bounds.every(isTrain));
  const rest = removeBounds(basket, [...(hasTrains ? soldAs.RAIL : []), ...(hasFlights ? soldAs.WHOLE_AIR : [])]);
  return { ...rest, offers: [...rest.offers, ...chosen] };
}

/**
 * Creates the trip plan with the selected offers. Offers that are out of policy are added only if the traveller has
 * given a reason.
 */
function makePlan(chosen: Offer[], { isRebooking, justification }: PlanRequest, call: TravellerCall): TripPlanAnswer {
  const { booking, traveller } = call;
  demand(!justification || isExplained(justification, traveller), 'the justification needs a text');
  const before = readyBasket(booking);
  demand(isRebooking === !!booking.basket, 'isRebooking must say whether the choice joins a plan');
  // Each search numbers its offers from the start again, so add the page ticket to make the IDs unique.
  const added = chosen.map((offer) => ({ ...offer, id: `${booking.pageTicket}-${offer.id}` }));
  const basket = { ...addOffers(before, added), justification: justification ?? before.justification, isOpen: false };
  const isRight = chosen.every(({ bounds }) => isInPolicy(bounds));
  if (isRight || justification) booking.basket = basket;
  return writePlan(basket, isRight, call);
}

function findOffer(offers: Offer[], asked: string | undefined): Offer {
  const offer = offers.find(({ id }) => id === asked);
  demand(offer, 'the fare must be one that the site has offered');
  return offer;
}

/** Creates an offer that contains only the bound with the given price. */
const buyPrice = (options: Option[], priceRef: number | undefined): Offer => ({
  id: String(priceRef),
  bounds: [findPrice(options, priceRef)],
});

const summary = defineAction('summary', {
  input: fareInput,
  booking: 'step',
  run(input, call) {
    const { search, offers, moreFares, outbounds, inbounds } = call.booking;
    if ('RECOMMENDATION_ID' in input) return makePlan([findOffer(offers, input.RECOMMENDATION_ID)], input, call);
    const { outbound, inbound } = input;
    demand(!!inbound === (search?.tripType === 'R'), 'inbound belongs to a round trip');
    demand(!inbound || call.booking.outbound === outbound.price.priceRef, 'the returns were for another outbound');
    // If the request names an alternative fare, the traveller has already selected it, and now adds a reason for
    // leaving the policy.
    if (input.pricingSolutionId) return makePlan([findOffer(moreFares, input.pricingSolutionId)], input, call);
    const chosen = [buyPrice(outbounds, outbound.price.priceRef)];
    if (inbound) chosen.push(buyPrice(inbounds, inbound.price.priceRef));
    return makePlan(chosen, input, call);
  },
});

const selectFare = defineAction('selectFare', {
  input: otherFareInput,
  booking: 'step',
  run: (input, call) => makePlan([findOffer(call.booking.moreFares, input.pricingSolutionId)], input, call),
});

const onewayFares = defineAction('onewayFares', {
  input: pairInput,
  booking: 'step',
  run({ outboundPriceId, inboundPriceId, ...request }, call) {
    const tickets = [outboundPriceId, inboundPriceId].map((id) => findOffer(call.booking.moreFares, id));
    return makePlan(tickets, request, call);
  },
});

/** Returns the types of offer to delete. The flights of a booked trip are deleted together, however they were sold. */
function findTypes(type: JourneyDeletion, basket: Basket): Option['type'][] {
  const types = basket.trip && type !== 'RAIL' ? soldAs.WHOLE_AIR : soldAs[type];
  const isMeant = ({ option }: Choice): boolean => types.includes(option.type);
  demand(listBounds(basket).some(isMeant), 'the plan must have what is to be deleted');
  return types;
}

function removeStay(basket: Basket, itemId: number): Basket {
  const stays = basket.stays.filter((stay) => stay.itemId !== itemId);
  demand(stays.length < basket.stays.length, 'itemId must be that of a hotel of the plan');
  return { ...basket, stays };
}

/** Deletes an element of the trip plan. Issues no new page ticket, because the summary page keeps the current one. */
const deleteElement = defineAction('deleteElement', {
  input: v.variant('type', [
    v.strictObject({
      type: v.picklist(['AIR', 'WEB_FARE', 'WHOLE_AIR', 'RAIL']),
      pageTicket: v.nullish(filledText),
      itemId: v.optional(v.literal('')),
    }),
    v.strictObject({ type: v.literal('HOTEL'), pageTicket: v.nullish(filledText), itemId: v.number() }),
  ]),
  booking: 'look',
  changesPlan: true,
  run(deletion, call) {
    const basket = requireBasket(call.booking);
    const rest =
      deletion.type === 'HOTEL'
        ? removeStay(basket, deletion.itemId)
        : removeBounds(basket, findTypes(deletion.type, basket));
    call.booking.basket = isEmpty(rest) ? null : rest;
    return writePlan(rest, true, call);
  },
});

/** Discards the trip plan. The input can be the search that led to the plan or any other search. */
const ignoreTripPlan = defineAction('ignoreTripPlan', {
  input: v.custom<InputOf<'ignoreTripPlan'>>((search) => v.is(v.object({ searchType: filledText }), search)),
  run(_search, { booking }) {
    booking.basket = null;
    return {};
  },
});

/** Creates an action that keeps the trip plan open, so that the next selection is added to it. */
const keepPlan = (name: 'initTripSummary' | 'mixedStartOver') =>
  defineAction(name, {
    input: v.strictObject({}),
    run(_input, call) {
      const { booking } = call;
      const basket = requireBasket(booking);
      checkOpen(basket.trip, call);
      booking.basket = { ...basket, isOpen: true };
      return {};
    },
  });

type Product = Recommendation['productType'];

/** Returns a function that creates a trip plan for the demo, with an outbound and a return of the given types. */
const planAs =
  (describe: () => SearchInput, out: Product, back = out) =>
  (visitor: Visitor): TripPlanAnswer => {
    visitor.logIn();
    const plan = planTrip(visitor, describe(), wishFor({ sold: out }), wishFor({ sold: back }));
    // Remove the notice about dangerous goods. It asks the traveller to accept a policy that can't be opened in the
    // demo.
    const document: SummaryJson = { ...JSON.parse(plan.json ?? '{}'), DANGEROUS_GOODS_MESSAGE: null };
    return { ...plan, json: JSON.stringify(document) };
  };

export const demoPlans = {
  summaryAir: planAs(describeDemo, 'AIR'),
  summaryWebfare: planAs(() => describeSearch('LGW', 'GVA'), 'WEB_FARE'),
  summaryRail: planAs(() => describeSearch('GBSPX', 'FRPNO', { searchType: 'RAIL' }), 'RAIL'),
  summaryAirRail: planAs(() => describeSearch('London', 'Paris', { searchType: 'MIXED' }), 'AIR', 'RAIL'),
};

export const tripPlan: Topic = {
  actions: [
    summary,
    selectFare,
    onewayFares,
    deleteElement,
    ignoreTripPlan,
    keepPlan('initTripSummary'),
    keepPlan('mixedStartOver'),
  ],
  demo: { ...demoPlans, done: () => ({}) },
};
