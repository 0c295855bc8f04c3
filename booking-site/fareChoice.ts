import * as v from 'valibot';
import type { FareSelection } from '#kormex/records/fares/BoundInput';
import type { MidMarketFare } from '#kormex/records/fares/MidMarketFare';
import type { AvailabilityPrice } from '#kormex/records/search/AvailabilityPrice';
import type { ClassicBound } from '#kormex/records/search/ClassicRecommendation';
import type { PriceBaggage, PriceFareFamilies, Recommendation } from '#kormex/records/search/Recommendation';
import type { Justification } from '#kormex/records/tripPlan/JustificationReason';
import { policies, reasons } from './data/policies';
import type { Traveller } from './data/travellers';
import { filledText } from './fields';

/**
 * Returns a schema for a record that the application sends back to the site. It checks only the fields in `shape`,
 * because the application may have added others.
 */
const ownRecord = <Written>(shape: v.GenericSchema = v.object({})) => v.custom<Written>((value) => v.is(shape, value));

const itinerary = v.object({ id: v.number() });
const numberedPrice = v.object({ priceRef: v.number() });
const rowWithoutPrices = ownRecord<Recommendation>(
  v.object({ itinerary, prices: v.pipe(v.array(v.unknown()), v.length(0)) }),
);

/** The input of the action `searchInbound`. It contains the selected outbound journey. */
export const outboundInput = v.strictObject({
  pageTicket: filledText,
  price: ownRecord<AvailabilityPrice>(numberedPrice),
  recommendation: ownRecord<Recommendation>(v.object({ itinerary })),
});

/** A reason for leaving the travel policy. The code is empty if there was no reason to choose from. */
export const justification = v.strictObject({ code: v.picklist(['', ...Object.keys(reasons)]), text: v.string() });

/**
 * Whether the traveller has explained the choice sufficiently. A text is always enough. A selected reason without a
 * text is enough unless the company requires a comment.
 */
export const isExplained = ({ code, text }: Justification, { site }: Traveller): boolean =>
  !!text || (!!code && !policies[site].asksComment);

const planRequest = {
  pageTicket: filledText,
  isRebooking: v.boolean(),
  justification: v.nullable(justification),
};

const chosenPrice = v.strictObject({
  pageTicket: filledText,
  price: ownRecord<FareSelection['price']>(),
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
/**
 * The input for adding a selected fare to the trip plan. Its fields depend on whether the result list shows whole trips
 * (`offerInput`) or one bound at a time (`pricesInput`).
 */
export const fareInput = v.lazy((input) => (isOfCombinedList(input) ? offerInput : pricesInput));

const offerMoreFareInput = v.strictObject({ ...chosenOffer, pricingSolutionId: filledText });
const moreFareInput = v.strictObject({
  ...planRequest,
  outbound: chosenFlight,
  inbound: v.union([chosenFlight, v.strictObject({})]),
  pricingSolutionId: filledText,
});
/**
 * The input for adding an alternative fare to the trip plan. Its fields depend on whether the result list shows whole
 * trips (`offerMoreFareInput`) or one bound at a time (`moreFareInput`).
 */
export const otherFareInput = v.lazy((input) => (isOfCombinedList(input) ? offerMoreFareInput : moreFareInput));

/** The input for adding two bounds with separate tickets to the trip plan. */
export const pairInput = v.strictObject({
  ...planRequest,
  outboundPriceId: filledText,
  inboundPriceId: filledText,
  outbound: ownRecord<MidMarketFare>(),
  inbound: ownRecord<MidMarketFare>(),
  isOWFares: v.literal(true),
});
