import type { DiscountCard } from '#kormex/records/DiscountCard';
import type { BagTotal } from '#kormex/records/tripPlan/BaggagePrice';
import type { JustificationReason } from '#kormex/records/tripPlan/JustificationReason';
import type { TripPlanResponse } from '#kormex/records/tripPlan/TripPlan';
import { memberFares } from '../data/fares';
import { reasons } from '../data/policies';
import { translate, type Wording } from '../language';
import { type Buyer, createBuyer } from '../offers/Buyer';
import type { PricedBound } from '../offers/Offer';
import type { TripPlan } from '../Sessions';
import type { TravellerContext } from '../Topic';
import { getTotalPrice, listBounds } from '../tripPlan';
import { createBoundTrips, createPlanBound } from './boundTrip';
import { createPlanDocument } from './planDocument';
import { createAmountsInBothCurrencies } from './price';

/** Creates the list of reasons from which the traveller can choose to justify a decision. */
export const createJustificationReasons = (texts: Record<string, Wording>, language: string): JustificationReason[] =>
  Object.entries(texts).map(([code, text]) => ({ code, label: translate(text, language), text: null, empty: false }));

/**
 * Returns the traveller's subscriber cards, each with a flag that shows whether the plan uses it. The application
 * informs the traveller about the cards in use.
 */
const listSubscriberCards = ({ cards = {} }: Buyer, bounds: PricedBound[]): DiscountCard[] =>
  Object.entries(cards)
    .filter(([airline]) => memberFares[airline]?.program === 'AFS')
    .map(([cardType, accountNumber]) => ({
      isSelected: bounds.some(({ option, fare }) => !!fare.program && option.journey[0].company === cardType),
      cardType,
      accountNumber,
    }));

/** Returns the total price of a plan that includes extra bags. */
export const createTotalsWithBags = (plan: TripPlan, buyer: Buyer): BagTotal[] =>
  createAmountsInBothCurrencies(getTotalPrice(plan), buyer).map(({ amount, currency: { code } }) => ({
    displayedAmount: String(amount),
    currency: { code },
  }));

/**
 * Returns the whole trip plan. If the last selection is out of policy, the plan lists the reasons that can be given.
 */
export function createPlanResponse(plan: TripPlan, isInPolicy: boolean, context: TravellerContext): TripPlanResponse {
  const { language, traveller } = context;
  const buyer = createBuyer(traveller);
  const bounds = listBounds(plan);
  const [outbound, inbound] = bounds.map((bound) => createPlanBound(bound, buyer));
  const justifications = isInPolicy ? null : createJustificationReasons(reasons, language);
  return {
    ...(bounds.length === 0 && { type: 'HOTEL' }),
    boundTrips: createBoundTrips(bounds, buyer),
    outbound: outbound ?? null,
    inbound: inbound ?? null,
    pricingSolutionsIds: plan.offers.flatMap(({ id, bounds: offerBounds }) => offerBounds.map(() => id)),
    justifications,
    textMandatory: isInPolicy ? null : buyer.policy.needsComment,
    listDiscountCards: listSubscriberCards(buyer, bounds),
    totalAmount: String(getTotalPrice(plan)),
    totalAmountCurrency: buyer.currency,
    cancelled: false,
    ...(plan.bags.length > 0 && { bagPrices: createTotalsWithBags(plan, buyer) }),
    json: JSON.stringify({
      ...createPlanDocument(plan, context),
      ...(justifications && { LIST_JUSTIFICATION: justifications }),
    }),
  };
}
