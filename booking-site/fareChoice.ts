import * as v from 'valibot';
import type { FareChoice } from '#kormex/records/fares/BoundInput';
import type { MidMarketFare } from '#kormex/records/fares/MidMarketFare';
import type { AvailabilityPrice } from '#kormex/records/search/AvailabilityPrice';
import type { ClassicBound } from '#kormex/records/search/ClassicRecommendation';
import type { PriceBaggage, PriceFareFamilies, Recommendation } from '#kormex/records/search/Recommendation';
import type { Justification } from '#kormex/records/tripPlan/JustificationReason';
import { policies, reasons } from './data/policies';
import type { Traveller } from './data/travellers';
import { filledText } from './fields';

/** The site has written the record itself, and reads only which one it is: the phone may have added to it. */
const ownRecord = <Written>(shape: v.GenericSchema = v.object({})) => v.custom<Written>((value) => v.is(shape, value));

const itinerary = v.object({ id: v.number() });
const numberedPrice = v.object({ priceRef: v.number() });
const rowWithoutPrices = ownRecord<Recommendation>(
  v.object({ itinerary, prices: v.pipe(v.array(v.unknown()), v.length(0)) }),
);

/** The outbound for which the returns are asked. */
export const outboundInput = v.strictObject({
  pageTicket: filledText,
  price: ownRecord<AvailabilityPrice>(numberedPrice),
  recommendation: ownRecord<Recommendation>(v.object({ itinerary })),
});

/** Why a choice leaves the travel policy; the code is empty where no reason could be chosen. */
export const justification = v.strictObject({ code: v.picklist(['', ...Object.keys(reasons)]), text: v.string() });

/** Some companies want to read more than the reason that was chosen. */
export const isExplained = ({ code, text }: Justification, { site }: Traveller): boolean =>
  !!text || (!!code && !policies[site].asksComment);

const planRequest = {
  pageTicket: filledText,
  isRebooking: v.boolean(),
  justification: v.nullable(justification),
};

const chosenPrice = v.strictObject({
  pageTicket: filledText,
  price: ownRecord<FareChoice['price']>(),
  recommendation: rowWithoutPrices,
  svmidmarket: v.optional(v.boolean()),
  pricingSolutionId: v.optional(filledText),
});

const chosenFlight = v.strictObject({
  boundNumber: v.picklist([0, 1]),
  price: ownRecord<AvailabilityPrice>(numberedPrice),
  recommendation: rowWithoutPrices,
  baggage: v.optional(ownRecord<PriceBaggage>()),
  fareFamilyServices: v.optional(ownRecord<PriceFareFamilies>()),
  prIndex: v.number(),
});

const chosenOffer = {
  ...planRequest,
  fromClassicFlow: v.literal(true),
  RECOMMENDATION_ID: filledText,
  productType: v.picklist(['AIR', 'RAIL']),
  outbound: ownRecord<ClassicBound>(),
  inbound: v.optional(ownRecord<ClassicBound>()),
  isAirFranceSubscriber: v.boolean(),
  afAccountId: v.nullish(v.string()),
};

const isOfCombinedList = (input: unknown): boolean => Object.hasOwn(input ?? {}, 'fromClassicFlow');

const offerInput = v.strictObject(chosenOffer);
const pricesInput = v.strictObject({
  ...planRequest,
  outbound: chosenPrice,
  inbound: v.nullish(chosenPrice),
  pricingSolutionId: v.optional(filledText),
});
/** A fare of either list. */
export const fareInput = v.lazy((input) => (isOfCombinedList(input) ? offerInput : pricesInput));

const offerMoreFareInput = v.strictObject({ ...chosenOffer, pricingSolutionId: filledText });
const moreFareInput = v.strictObject({
  ...planRequest,
  outbound: chosenFlight,
  inbound: v.union([chosenFlight, v.strictObject({})]),
  pricingSolutionId: filledText,
});
/** One of the more fares, of either list. */
export const otherFareInput = v.lazy((input) => (isOfCombinedList(input) ? offerMoreFareInput : moreFareInput));

/** A ticket for each bound. */
export const pairInput = v.strictObject({
  ...planRequest,
  outboundPriceId: filledText,
  inboundPriceId: filledText,
  outbound: ownRecord<MidMarketFare>(),
  inbound: ownRecord<MidMarketFare>(),
  isOWFares: v.literal(true),
});
