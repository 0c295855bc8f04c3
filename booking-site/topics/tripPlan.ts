import * as v from 'valibot';
import type { InputOf } from '#kormex/records/actions/ServerActions';
import type { PlanRequest } from '#kormex/records/fares/SummaryRequest';
import type { Recommendation } from '#kormex/records/search/Recommendation';
import type { SearchInput } from '#kormex/records/search/SearchInput';
import type { ElementDeletion } from '#kormex/records/tripPlan/ElementDeletion';
import type { SummaryJson } from '#kormex/records/tripPlan/SummaryJson';
import type { TripPlanResponse } from '#kormex/records/tripPlan/TripPlan';
import { isTrain } from '../checkout/products';
import { alternativeFareInput, fareInput, isJustificationSufficient, separateTicketsInput } from '../fareInput';
import { filledText } from '../fields';
import { assertValid } from '../InvalidRequest';
import type { JourneyOption, Offer, PricedBound } from '../offers/Offer';
import { findPricedBound } from '../offers/prices';
import { areBoundsInPolicy } from '../records/offer';
import { createPlanResponse } from '../records/tripPlan';
import type { TripPlan } from '../Sessions';
import type { SiteClient } from '../SiteClient';
import { createDemoSearch, createFareFilter, createSearch, planTrip } from '../shopping';
import { defineAction, type Topic, type TravellerContext } from '../Topic';
import { getOpenTripPlan, isEmpty, listBounds, removeBounds, requireTripPlan } from '../tripPlan';
import { refusePastTrip } from '../tripRights';

type JourneyDeletion = Exclude<ElementDeletion['type'], 'HOTEL'>;

const offerTypes: Record<JourneyDeletion, JourneyOption['type'][]> = {
  AIR: ['AIR'],
  WEB_FARE: ['WEB_FARE'],
  WHOLE_AIR: ['AIR', 'WEB_FARE'],
  RAIL: ['RAIL'],
};

/**
 * Adds offers to the trip plan. New flights replace the previous flights, and new trains replace the previous trains.
 */
function addOffers(plan: TripPlan, selectedOffers: Offer[]): TripPlan {
  const hasTrains = selectedOffers.some(({ bounds }) => bounds.some(isTrain));
  const hasFlights = selectedOffers.some(({ bounds }) => !bounds.every(isTrain));
  const remainingPlan = removeBounds(plan, [
    ...(hasTrains ? offerTypes.RAIL : []),
    ...(hasFlights ? offerTypes.WHOLE_AIR : []),
  ]);
  return { ...remainingPlan, offers: [...remainingPlan.offers, ...selectedOffers] };
}

/**
 * Creates the trip plan with the selected offers. Offers that are out of policy are added only if the traveller has
 * given a reason.
 */
function planSelectedOffers(
  selectedOffers: Offer[],
  { isRebooking, justification }: PlanRequest,
  context: TravellerContext,
): TripPlanResponse {
  const { booking, traveller } = context;
  assertValid(!justification || isJustificationSufficient(justification, traveller), 'the justification needs a text');
  const before = getOpenTripPlan(booking);
  assertValid(isRebooking === !!booking.tripPlan, 'isRebooking must match whether a trip plan exists');
  // Each search numbers its offers from the start again, so add the page ticket to make the IDs unique.
  const added = selectedOffers.map((offer) => ({ ...offer, id: `${booking.pageTicket}-${offer.id}` }));
  const plan = { ...addOffers(before, added), justification: justification ?? before.justification, isOpen: false };
  const areOffersInPolicy = selectedOffers.every(({ bounds }) => areBoundsInPolicy(bounds));
  if (areOffersInPolicy || justification) booking.tripPlan = plan;
  return createPlanResponse(plan, areOffersInPolicy, context);
}

function findOffer(offers: Offer[], requestedId: string | undefined): Offer {
  const offer = offers.find(({ id }) => id === requestedId);
  assertValid(offer, 'the fare must be one of the offered fares');
  return offer;
}

/** Creates an offer that contains only the bound with the given price. */
const createOfferFromPrice = (options: JourneyOption[], priceRef: number | undefined): Offer => ({
  id: String(priceRef),
  bounds: [findPricedBound(options, priceRef)],
});

const summary = defineAction('summary', {
  input: fareInput,
  bookingFlowRole: 'step',
  run(input, context) {
    const { search, offers, moreFares, outbounds, inbounds } = context.booking;
    if ('RECOMMENDATION_ID' in input)
      return planSelectedOffers([findOffer(offers, input.RECOMMENDATION_ID)], input, context);
    const { outbound, inbound } = input;
    assertValid(!!inbound === (search?.tripType === 'R'), 'inbound must be set for a round trip, and only then');
    assertValid(
      !inbound || context.booking.outbound === outbound.price.priceRef,
      'the returns were requested for another outbound',
    );
    // If the request names an alternative fare, the traveller has already selected it, and now adds a reason for
    // leaving the policy.
    if (input.pricingSolutionId)
      return planSelectedOffers([findOffer(moreFares, input.pricingSolutionId)], input, context);
    const selectedOffers = [createOfferFromPrice(outbounds, outbound.price.priceRef)];
    if (inbound) selectedOffers.push(createOfferFromPrice(inbounds, inbound.price.priceRef));
    return planSelectedOffers(selectedOffers, input, context);
  },
});

const selectFare = defineAction('selectFare', {
  input: alternativeFareInput,
  bookingFlowRole: 'step',
  run: (input, context) =>
    planSelectedOffers([findOffer(context.booking.moreFares, input.pricingSolutionId)], input, context),
});

const onewayFares = defineAction('onewayFares', {
  input: separateTicketsInput,
  bookingFlowRole: 'step',
  run({ outboundPriceId, inboundPriceId, ...request }, context) {
    const tickets = [outboundPriceId, inboundPriceId].map((id) => findOffer(context.booking.moreFares, id));
    return planSelectedOffers(tickets, request, context);
  },
});

/** Returns the types of offer to delete. The flights of a booked trip are deleted together, however they were sold. */
function getJourneyTypesToDelete(type: JourneyDeletion, plan: TripPlan): JourneyOption['type'][] {
  const types = plan.trip && type !== 'RAIL' ? offerTypes.WHOLE_AIR : offerTypes[type];
  const isToBeDeleted = ({ option }: PricedBound): boolean => types.includes(option.type);
  assertValid(listBounds(plan).some(isToBeDeleted), 'the element to delete must be part of the trip plan');
  return types;
}

function removeStay(plan: TripPlan, itemId: number): TripPlan {
  const stays = plan.stays.filter((stay) => stay.itemId !== itemId);
  assertValid(stays.length < plan.stays.length, 'itemId must be the id of a hotel in the trip plan');
  return { ...plan, stays };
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
  bookingFlowRole: 'look',
  changesPlan: true,
  run(deletion, context) {
    const plan = requireTripPlan(context.booking);
    const remainingPlan =
      deletion.type === 'HOTEL'
        ? removeStay(plan, deletion.itemId)
        : removeBounds(plan, getJourneyTypesToDelete(deletion.type, plan));
    context.booking.tripPlan = isEmpty(remainingPlan) ? null : remainingPlan;
    return createPlanResponse(remainingPlan, true, context);
  },
});

/** Discards the trip plan. The input can be the search that led to the plan or any other search. */
const ignoreTripPlan = defineAction('ignoreTripPlan', {
  input: v.custom<InputOf<'ignoreTripPlan'>>((search) => v.is(v.object({ searchType: filledText }), search)),
  run(_search, { booking }) {
    booking.tripPlan = null;
    return {};
  },
});

/** Creates an action that keeps the trip plan open, so that the next selection is added to it. */
const defineKeepPlanAction = (name: 'initTripSummary' | 'mixedStartOver') =>
  defineAction(name, {
    input: v.strictObject({}),
    run(_input, context) {
      const { booking } = context;
      const plan = requireTripPlan(booking);
      refusePastTrip(plan.trip, context);
      booking.tripPlan = { ...plan, isOpen: true };
      return {};
    },
  });

type ProductType = Recommendation['productType'];

/**
 * Returns a function that creates a trip plan for the demo. `createTripSearch` returns the search for the trip, and
 * `out` and `back` are the product types of the outbound and the return.
 */
const createDemoPlanner =
  (createTripSearch: () => SearchInput, out: ProductType, back = out) =>
  (client: SiteClient): TripPlanResponse => {
    client.logIn();
    const plan = planTrip(
      client,
      createTripSearch(),
      createFareFilter({ productType: out }),
      createFareFilter({ productType: back }),
    );
    // Remove the notice about dangerous goods. It asks the traveller to accept a policy that can't be opened in the
    // demo.
    const document: SummaryJson = { ...JSON.parse(plan.json ?? '{}'), DANGEROUS_GOODS_MESSAGE: null };
    return { ...plan, json: JSON.stringify(document) };
  };

export const demoPlans = {
  summaryAir: createDemoPlanner(createDemoSearch, 'AIR'),
  summaryWebfare: createDemoPlanner(() => createSearch('LGW', 'GVA'), 'WEB_FARE'),
  summaryRail: createDemoPlanner(() => createSearch('GBSPX', 'FRPNO', { searchType: 'RAIL' }), 'RAIL'),
  summaryAirRail: createDemoPlanner(() => createSearch('London', 'Paris', { searchType: 'MIXED' }), 'AIR', 'RAIL'),
};

export const tripPlan: Topic = {
  actions: [
    summary,
    selectFare,
    onewayFares,
    deleteElement,
    ignoreTripPlan,
    defineKeepPlanAction('initTripSummary'),
    defineKeepPlanAction('mixedStartOver'),
  ],
  demo: { ...demoPlans, done: () => ({}) },
};
