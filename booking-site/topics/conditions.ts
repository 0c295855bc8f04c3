/*
 * Answers questions about fare conditions, as full texts for a pair of rule categories or as a
 * summary called mini rules. Both kinds first resolve their target through getRequestedBounds, to
 * a flight from the offered packages or an offer in the trip plan, and then build records in the
 * traveller's language. The two demo entries log in and plan a trip before they ask for
 * conditions.
 */
import * as v from 'valibot';
import type { MiniRule } from '#kormex/records/fares/MiniRule';
import type { PurchaseCondition } from '#kormex/records/fares/PurchaseCondition';
import { fareRules } from '../data/fareRules';
import { filledText } from '../fields';
import { assertValid } from '../InvalidRequest';
import { createBuyer } from '../offers/Buyer';
import type { PricedBound } from '../offers/Offer';
import { createConditions, createMiniRules } from '../records/fareRules';
import { findOfferByNumber } from '../records/packages/parts';
import { createDemoSearch, planTrip } from '../shopping';
import { defineAction, type Topic, type TravellerContext } from '../Topic';
import { emptyTripPlan, listBounds } from '../tripPlan';
import { getPlanOrRefuse } from './booking';
import { getOfferedPackages } from './packages';

/**
 * The members are told apart by which property is present, not by its value. A request without any
 * of these properties also fits, through the optional pricingSolutionId.
 */
type ConditionsTarget = { pricingSolutionId?: string } | { solutionId: string } | { recommendationIndex: number };

/**
 * Returns the bounds to which the requested fare conditions apply: those of a package's flight, or those of an offer in
 * the trip plan. If the request names neither, the plan's first offer is used.
 */
function getRequestedBounds(target: ConditionsTarget, context: TravellerContext): PricedBound[] {
  // Package requests are settled before the trip plan is touched, so they work without one.
  if ('recommendationIndex' in target) {
    const flight = findOfferByNumber(getOfferedPackages(context).flights, target.recommendationIndex);
    assertValid(flight, 'recommendationIndex must be the index of a flight in the packages');
    return flight.bounds;
  }
  const solutionId = 'solutionId' in target ? target.solutionId : target.pricingSolutionId;
  const { offers } = getPlanOrRefuse(context.booking);
  // A plan without offers yields undefined here and is refused just like an unknown id.
  const offer = solutionId === undefined ? offers[0] : offers.find(({ id }) => id === solutionId);
  assertValid(offer, 'the pricing solution must be part of the trip plan');
  return offer.bounds;
}

/**
 * The fare rule categories that the application requests together, one pair for each card of its conditions page. The
 * last card has only one category.
 */
const categoryPairs = ['PE SU', 'AP TE', 'SO TF', 'EL FL', 'MN MX', 'BO SE', 'DA SR', 'TR MD', 'VC '] as const;

/**
 * Each picklist checks its own field, so a mismatch such as PE with TE gets through and is caught
 * in getPurchaseConditions.
 */
const categories = {
  pageTicket: filledText,
  CATEGORY_1: v.picklist(['PE', 'AP', 'SO', 'EL', 'MN', 'BO', 'DA', 'TR', 'VC']),
  CATEGORY_2: v.picklist(['SU', 'TE', 'TF', 'FL', 'MX', 'SE', 'SR', 'MD', '']),
};

/**
 * The rest pattern removes the categories, so the target holds only what identifies the offer,
 * along with fields that getRequestedBounds ignores.
 */
function getPurchaseConditions(
  { CATEGORY_1, CATEGORY_2, ...target }: ConditionsTarget & Record<'CATEGORY_1' | 'CATEGORY_2', string>,
  context: TravellerContext,
): PurchaseCondition[] {
  // Joins the codes with a space: PE and SU give "PE SU", which is listed. VC with an empty second
  // category gives "VC ", so the trailing space in the last pair is significant.
  assertValid(
    categoryPairs.some((pair) => pair === `${CATEGORY_1} ${CATEGORY_2}`),
    'CATEGORY_2 is invalid for this CATEGORY_1',
  );
  // The conditions describe the first bound alone, even for a return trip. The mini rules cover
  // all bounds of the offer.
  const [bound] = getRequestedBounds(target, context);
  // Categories without an entry in fareRules are dropped silently, so the answer can cover both,
  // one or neither.
  const codes = [CATEGORY_1, CATEGORY_2].filter((code) => code in fareRules);
  return createConditions(codes, bound, createBuyer(context.traveller), context.language);
}

const retrievePurcCond = defineAction('retrievePurcCond', {
  input: v.strictObject({ ...categories, pricingSolutionId: v.optional(filledText) }),
  bookingFlowRole: 'look',
  run: (input, context) => ({ purcCondtions: getPurchaseConditions(input, context) }),
});

/**
 * This context has no field for an offer. Unless a schema adds one, as planRulesInput does, the
 * conditions are those of the plan's first offer.
 */
const planContext = { flowContext: v.literal('Standard') };
const packageContext = { flowContext: v.literal('PackageShopper'), recommendationIndex: v.number() };

const retrieveConditions = defineAction('PurchaseCondition@purchaseconditions', {
  input: v.variant('flowContext', [
    v.strictObject({ ...categories, ...planContext }),
    v.strictObject({ ...categories, ...packageContext }),
  ]),
  bookingFlowRole: 'step',
  // Same content as retrievePurcCond, but under another property name. Both spellings are part of
  // the response, so they can't be changed here alone.
  run: (input, context) => ({ purchaseCondtionsList: getPurchaseConditions(input, context) }),
});

/**
 * The solutionId is required here, so mini rules for a trip plan don't fall back to the first
 * offer.
 */
const planRulesInput = v.strictObject({ ...planContext, pageTicket: filledText, solutionId: filledText });

const getMiniRules = (target: ConditionsTarget, context: TravellerContext): MiniRule[] =>
  createMiniRules(getRequestedBounds(target, context), createBuyer(context.traveller), context.language);

const retrieveMiniRules = defineAction('retrieveMiniRules', {
  input: planRulesInput,
  bookingFlowRole: 'look',
  run: (input, context) => ({ minirules: getMiniRules(input, context) }),
});

/**
 * The flowContext decides which identifier is expected: a solutionId for Standard, a
 * recommendationIndex for PackageShopper.
 */
const miniRules = defineAction('MiniRules@purchaseconditions', {
  input: v.variant('flowContext', [planRulesInput, v.strictObject({ ...packageContext, pageTicket: filledText })]),
  bookingFlowRole: 'step',
  run: (input, context) => ({ miniRulesList: getMiniRules(input, context) }),
});

export const conditions: Topic = {
  actions: [retrievePurcCond, retrieveConditions, retrieveMiniRules, miniRules],
  demo: {
    retrievePurcCond(client) {
      // The order matters: the plan is made in the logged-in session, and the request needs the
      // page ticket that planning returns.
      client.logIn();
      const { pageTicket } = planTrip(client, createDemoSearch());
      return client.request('retrievePurcCond', { pageTicket, CATEGORY_1: 'PE', CATEGORY_2: 'SU' });
    },
    retrieveMiniRules(client) {
      client.logIn();
      const { pageTicket } = planTrip(client, createDemoSearch());
      const { traveller, session } = client;
      // The application sends a request for each bound. In the demo they all get this same response, which therefore
      // covers every bound.
      const bounds = listBounds(session.login?.booking.tripPlan ?? emptyTripPlan);
      // Built directly from the session's plan instead of through the action, since one action
      // request covers a single offer.
      return { pageTicket, minirules: createMiniRules(bounds, createBuyer(traveller), traveller.language) };
    },
  },
};
