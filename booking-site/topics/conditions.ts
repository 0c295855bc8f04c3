import * as v from 'valibot';
import type { MiniRule } from '#kormex/records/fares/MiniRule';
import type { PurchaseCondition } from '#kormex/records/fares/PurchaseCondition';
import { emptyBasket, listBounds } from '../basket';
import { fareRules } from '../data/fareRules';
import { filledText } from '../fields';
import { describeBuyer } from '../offers/Buyer';
import type { Choice } from '../offers/Option';
import { writeConditions, writeMiniRules } from '../records/fareRules';
import { findOffer } from '../records/packages/parts';
import { describeDemo, planTrip } from '../shopping';
import { defineAction, type Topic, type TravellerCall } from '../Topic';
import { demand } from '../Violation';
import { findBasket } from './booking';
import { findOffered } from './packages';

type Asked = { pricingSolutionId?: string } | { solutionId: string } | { recommendationIndex: number };

/**
 * Returns the bounds to which the requested fare conditions apply: those of a package's flight, or those of an offer in
 * the trip plan. If the request names neither, the plan's first offer is used.
 */
function findFare(asked: Asked, call: TravellerCall): Choice[] {
  if ('recommendationIndex' in asked) {
    const flight = findOffer(findOffered(call).flights, asked.recommendationIndex);
    demand(flight, 'recommendationIndex must be that of a flight of the packages');
    return flight.bounds;
  }
  const solutionId = 'solutionId' in asked ? asked.solutionId : asked.pricingSolutionId;
  const { offers } = findBasket(call.booking);
  const offer = solutionId === undefined ? offers[0] : offers.find(({ id }) => id === solutionId);
  demand(offer, 'the pricing solution must be one of the trip plan');
  return offer.bounds;
}

/**
 * The fare rule categories that the application requests together, one pair for each card of its conditions page. The
 * last card has only one category.
 */
const pairs = ['PE SU', 'AP TE', 'SO TF', 'EL FL', 'MN MX', 'BO SE', 'DA SR', 'TR MD', 'VC '] as const;

const categories = {
  pageTicket: filledText,
  CATEGORY_1: v.picklist(['PE', 'AP', 'SO', 'EL', 'MN', 'BO', 'DA', 'TR', 'VC']),
  CATEGORY_2: v.picklist(['SU', 'TE', 'TF', 'FL', 'MX', 'SE', 'SR', 'MD', '']),
};

function findConditions(
  { CATEGORY_1, CATEGORY_2, ...asked }: Asked & Record<'CATEGORY_1' | 'CATEGORY_2', string>,
  call: TravellerCall,
): PurchaseCondition[] {
  demand(
    pairs.some((pair) => pair === `${CATEGORY_1} ${CATEGORY_2}`),
    'CATEGORY_2 must go with CATEGORY_1',
  );
  const [choice] = findFare(asked, call);
  const codes = [CATEGORY_1, CATEGORY_2].filter((code) => code in fareRules);
  return writeConditions(codes, choice, describeBuyer(call.traveller), call.language);
}

const retrievePurcCond = defineAction('retrievePurcCond', {
  input: v.strictObject({ ...categories, pricingSolutionId: v.optional(filledText) }),
  booking: 'look',
  run: (input, call) => ({ purcCondtions: findConditions(input, call) }),
});

const ofPlan = { flowContext: v.literal('Standard') };
const ofPackage = { flowContext: v.literal('PackageShopper'), recommendationIndex: v.number() };

const retrieveConditions = defineAction('PurchaseCondition@purchaseconditions', {
  input: v.variant('flowContext', [
    v.strictObject({ ...categories, ...ofPlan }),
    v.strictObject({ ...categories, ...ofPackage }),
  ]),
  booking: 'step',
  run: (input, call) => ({ purchaseCondtionsList: findConditions(input, call) }),
});

const planRulesInput = v.strictObject({ ...ofPlan, pageTicket: filledText, solutionId: filledText });

const findMiniRules = (asked: Asked, call: TravellerCall): MiniRule[] =>
  writeMiniRules(findFare(asked, call), describeBuyer(call.traveller), call.language);

const retrieveMiniRules = defineAction('retrieveMiniRules', {
  input: planRulesInput,
  booking: 'look',
  run: (input, call) => ({ minirules: findMiniRules(input, call) }),
});

const miniRules = defineAction('MiniRules@purchaseconditions', {
  input: v.variant('flowContext', [planRulesInput, v.strictObject({ ...ofPackage, pageTicket: filledText })]),
  booking: 'step',
  run: (input, call) => ({ miniRulesList: findMiniRules(input, call) }),
});

export const conditions: Topic = {
  actions: [retrievePurcCond, retrieveConditions, retrieveMiniRules, miniRules],
  demo: {
    retrievePurcCond(visitor) {
      visitor.logIn();
      const { pageTicket } = planTrip(visitor, describeDemo());
      return visitor.ask('retrievePurcCond', { pageTicket, CATEGORY_1: 'PE', CATEGORY_2: 'SU' });
    },
    retrieveMiniRules(visitor) {
      visitor.logIn();
      const { pageTicket } = planTrip(visitor, describeDemo());
      const { traveller, session } = visitor;
      // The application sends a request for each bound. In the demo they all get this same response, which therefore
      // covers every bound.
      const ways = listBounds(session.login?.booking.basket ?? emptyBasket);
      return { pageTicket, minirules: writeMiniRules(ways, describeBuyer(traveller), traveller.language) };
    },
  },
};
