import type { TripPlanAnswer } from '#kormex/records/tripPlan/TripPlan';
import { reasons } from '../data/policies';
import { translate } from '../language';
import { describeBuyer } from '../offers/Buyer';
import type { Offer } from '../offers/Option';
import type { TravellerCall } from '../Topic';
import { writeBoundTrips, writePlanBound } from './boundTrip';
import { addAmounts, isInPolicy } from './offer';
import { writeDocument } from './planDocument';

/** The whole plan; outside the travel policy with the reasons that the traveller may give. */
export function writePlan(offers: Offer[], call: TravellerCall): TripPlanAnswer {
  const { booking, language, traveller } = call;
  const buyer = describeBuyer(traveller);
  const bounds = offers.flatMap((offer) => offer.bounds);
  const [outbound, inbound] = bounds.map((bound) => writePlanBound(bound, buyer));
  const writeReasons = () =>
    Object.entries(reasons).map(([code, text]) => ({
      code,
      label: translate(text, language),
      text: null,
      empty: false,
    }));
  return {
    boundTrips: writeBoundTrips(bounds, buyer),
    outbound,
    inbound: inbound ?? null,
    pricingSolutionsIds: offers.flatMap(({ id, bounds: own }) => own.map(() => id)),
    justifications: isInPolicy(bounds) ? null : writeReasons(),
    textMandatory: isInPolicy(bounds) ? null : buyer.policy.asksComment,
    listDiscountCards: Object.entries(buyer.cards ?? {}).map(([cardType, accountNumber]) => ({
      isSelected: bounds.some(({ option, fare }) => !!fare.program && option.journey[0].company === cardType),
      cardType,
      accountNumber,
    })),
    totalAmount: String(addAmounts(bounds)),
    totalAmountCurrency: buyer.currency,
    cancelled: false,
    json: JSON.stringify(writeDocument(bounds, booking.search?.tripReason ?? '', call)),
  };
}
