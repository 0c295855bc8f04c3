import * as v from 'valibot';
import type { MiniRule } from '#kormex/records/fares/MiniRule';
import type { PurchaseCondition } from '#kormex/records/fares/PurchaseCondition';
import { fareRules } from '../data/fareRules';
import { filledText } from '../fields';
import { describeBuyer } from '../offers/Buyer';
import type { Choice } from '../offers/Option';
import { writeConditions, writeMiniRules } from '../records/fareRules';
import { describeDemo, planTrip } from '../shopping';
import { defineAction, type Topic, type TravellerCall } from '../Topic';
import { demand } from '../Violation';

/** The ways of the plan that were bought as one; without its name the first one. */
function findFare(solutionId: string | undefined, { booking }: TravellerCall): Choice[] {
  const offers = booking.basket?.offers ?? [];
  const offer = solutionId === undefined ? offers[0] : offers.find(({ id }) => id === solutionId);
  demand(offer, 'the pricing solution must be one of the trip plan');
  return offer.bounds;
}

/** Each card of conditions asks for two categories, the last for one. */
const pairs = ['PE SU', 'AP TE', 'SO TF', 'EL FL', 'MN MX', 'BO SE', 'DA SR', 'TR MD', 'VC '] as const;

const categories = {
  pageTicket: filledText,
  CATEGORY_1: v.picklist(['PE', 'AP', 'SO', 'EL', 'MN', 'BO', 'DA', 'TR', 'VC']),
  CATEGORY_2: v.picklist(['SU', 'TE', 'TF', 'FL', 'MX', 'SE', 'SR', 'MD', '']),
};

interface Asked {
  CATEGORY_1: string;
  CATEGORY_2: string;
  pricingSolutionId?: string;
}

function findConditions({ CATEGORY_1, CATEGORY_2, ...asked }: Asked, call: TravellerCall): PurchaseCondition[] {
  demand(
    pairs.some((pair) => pair === `${CATEGORY_1} ${CATEGORY_2}`),
    'CATEGORY_2 must go with CATEGORY_1',
  );
  const [choice] = findFare(asked.pricingSolutionId, call);
  const codes = [CATEGORY_1, CATEGORY_2].filter((code) => code in fareRules);
  return writeConditions(codes, choice, describeBuyer(call.traveller), call.language);
}

const retrievePurcCond = defineAction('retrievePurcCond', {
  input: v.strictObject({ ...categories, pricingSolutionId: v.optional(filledText) }),
  booking: 'look',
  run: (input, call) => ({ purcCondtions: findConditions(input, call) }),
});

/** Packages are not sold yet. */
const flowContext = v.literal('Standard');

const retrieveConditions = defineAction('PurchaseCondition@purchaseconditions', {
  input: v.strictObject({ ...categories, flowContext }),
  booking: 'look',
  run: (input, call) => ({ purchaseCondtionsList: findConditions(input, call) }),
});

const miniRulesInput = v.strictObject({ pageTicket: filledText, flowContext, solutionId: filledText });

const findMiniRules = ({ solutionId }: { solutionId: string }, call: TravellerCall): MiniRule[] =>
  writeMiniRules(findFare(solutionId, call), describeBuyer(call.traveller), call.language);

const retrieveMiniRules = defineAction('retrieveMiniRules', {
  input: miniRulesInput,
  booking: 'look',
  run: (input, call) => ({ minirules: findMiniRules(input, call) }),
});

const miniRules = defineAction('MiniRules@purchaseconditions', {
  input: miniRulesInput,
  booking: 'look',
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
      const { pageTicket, pricingSolutionsIds } = planTrip(visitor, describeDemo());
      const [solutionId = ''] = pricingSolutionsIds ?? [];
      return visitor.ask('retrieveMiniRules', { pageTicket, flowContext: 'Standard', solutionId });
    },
  },
};
