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
const echoedRecord = <Expected>(shape: v.GenericSchema = v.object({})) =>
  v.custom<Expected>((value) => v.is(shape, value));

const itinerary = v.object({ id: v.number() });
const numberedPrice = v.object({ priceRef: v.number() });
const recommendationWithoutPrices = echoedRecord<Recommendation>(
  v.object({ itinerary, prices: v.pipe(v.array(v.unknown()), v.length(0)) }),
);

/** The input of the action `searchInbound`. It contains the selected outbound journey. */
export const outboundInput = v.strictObject({
  pageTicket: filledText,
  price: echoedRecord<AvailabilityPrice>(numberedPrice),
  recommendation: echoedRecord<Recommendation>(v.object({ itinerary })),
});

/** A reason for leaving the travel policy. The code is empty if there was no reason to choose from. */
export const justification = v.strictObject({ code: v.picklist(['', ...Object.keys(reasons)]), text: v.string() });

/**
 * Whether the traveller has explained the choice sufficiently. A text is always enough. A selected reason without a
 * text is enough unless the company requires a comment.
 */
export const isJustificationSufficient = ({ code, text }: Justification, { site }: Traveller): boolean =>
  !!text || (!!code && !policies[site].needsComment);

const planRequest = {
  pageTicket: filledText,
  isRebooking: v.boolean(),
  justification: v.nullable(justification),
};

const selectedPrice = v.strictObject({
  pageTicket: filledText,
  price: echoedRecord<FareSelection['price']>(),
  recommendation: recommendationWithoutPrices,
  svmidmarket: v.optional(v.boolean()),
  pricingSolutionId: v.optional(filledText),
});

const selectedFlight = v.strictObject({
  boundNumber: v.picklist([0, 1]),
  price: echoedRecord<AvailabilityPrice>(numberedPrice),
  recommendation: recommendationWithoutPrices,
  baggage: v.optional(echoedRecord<PriceBaggage>()),
  fareFamilyServices: v.optional(echoedRecord<PriceFareFamilies>()),
  prIndex: v.number(),
});

const selectedOffer = {
  ...planRequest,
  fromClassicFlow: v.literal(true),
  RECOMMENDATION_ID: filledText,
  productType: v.picklist(['AIR', 'RAIL']),
  outbound: echoedRecord<ClassicBound>(),
  inbound: v.optional(echoedRecord<ClassicBound>()),
  isAirFranceSubscriber: v.boolean(),
  afAccountId: v.nullish(v.string()),
};

const isFromCombinedList = (input: unknown): boolean => Object.hasOwn(input ?? {}, 'fromClassicFlow');

const offerInput = v.strictObject(selectedOffer);
const pricesInput = v.strictObject({
  ...planRequest,
  outbound: selectedPrice,
  inbound: v.nullish(selectedPrice),
  pricingSolutionId: v.optional(filledText),
});
/**
 * The input for adding a selected fare to the trip plan. Its fields depend on whether the result list shows whole trips
 * (`offerInput`) or one bound at a time (`pricesInput`).
 */
export const fareInput = v.lazy((input) => (isFromCombinedList(input) ? offerInput : pricesInput));

const offerMoreFareInput = v.strictObject({ ...selectedOffer, pricingSolutionId: filledText });
const moreFareInput = v.strictObject({
  ...planRequest,
  outbound: selectedFlight,
  inbound: v.union([selectedFlight, v.strictObject({})]),
  pricingSolutionId: filledText,
});
/**
 * The input for adding an alternative fare to the trip plan. Its fields depend on whether the result list shows whole
 * trips (`offerMoreFareInput`) or one bound at a time (`moreFareInput`).
 */
export const alternativeFareInput = v.lazy((input) => (isFromCombinedList(input) ? offerMoreFareInput : moreFareInput));

/** The input for adding two bounds with separate tickets to the trip plan. */
export const separateTicketsInput = v.strictObject({
  ...planRequest,
  outboundPriceId: filledText,
  inboundPriceId: filledText,
  outbound: echoedRecord<MidMarketFare>(),
  inbound: echoedRecord<MidMarketFare>(),
  isOWFares: v.literal(true),
});
