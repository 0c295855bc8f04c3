/*
 * Offers, prices and stores extra bags for the flights in the trip plan. The application sends
 * back a list of entries, and findBagForEntry matches each with the site's own offer, for the
 * price preview as well as for adding bags to the plan. Bags that are already booked survive both
 * adding and deleting. A change puts a new plan object into the booking instead of editing the old
 * one, which matters to the checkout: it compares plans by identity, so the form must be requested
 * again afterwards.
 */
import * as v from 'valibot';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import { extraBags, maxExtraBags } from '../data/extraBags';
import { filledText } from '../fields';
import { assertValid } from '../InvalidRequest';
import { translate, type Wording } from '../language';
import { createBuyer } from '../offers/Buyer';
import type { PricedBound } from '../offers/Offer';
import { createBagOffer, getBagKey, getBagPrice } from '../records/bagOffer';
import { createPlanResponse, createTotalsWithBags } from '../records/tripPlan';
import type { PlannedBag, TripPlan } from '../Sessions';
import { defineAction, type Topic, type TravellerContext } from '../Topic';
import { listBounds, requireTripPlan } from '../tripPlan';

/**
 * Returns the flights for which extra bags can be added to the trip plan. For flights that are sold on an airline's own
 * website, bags are selected in the checkout form instead.
 */
const listFlightsForExtraBags = (plan: TripPlan): PricedBound[] =>
  listBounds(plan).filter(({ option }) => option.type === 'AIR');

const additionalBaggage = defineAction('additionalBaggage', {
  input: v.strictObject({ type: v.picklist(['AIR', 'WEB_FARE']) }),
  run: (_input, { booking, traveller, language }) =>
    createBagOffer(listFlightsForExtraBags(requireTripPlan(booking)), createBuyer(traveller), language),
});

/**
 * Describes the shape of an entry. Whether its key, weight, route and number of flights fit the
 * trip plan is checked in findBagForEntry.
 */
const listEntry = v.strictObject({
  bagValue: v.optional(v.number()),
  bagUnit: v.optional(v.literal('KG')),
  bagEligibilityKey: filledText,
  price: v.optional(v.pipe(v.string(), v.regex(/^[A-Z]{3} [\d.]+$/))),
  bagName: filledText,
  location: filledText,
  isFirstCase: v.boolean(),
  isSubmitTripplan: v.boolean(),
  deleteSegment: v.optional(v.boolean()),
  indexForHide: v.pipe(v.string(), v.regex(/^\d\d+$/)),
  segmentIndex: v.number(),
  boundIndex: v.number(),
  otherBoundIndex: v.number(),
  otherSegements: v.nullable(v.number()),
});

/**
 * An empty BaggageList is valid here. Pricing answers it with an empty price list, while
 * onAddTripPlan refuses it.
 */
const selectedBagsInput = v.strictObject({ BaggageList: v.array(listEntry), segmentsLength: v.number() });

type BagEntry = v.InferOutput<typeof listEntry>;

/** Formats the route of a bound, such as "NCE-CDG-JFK". */
const formatRouteCodes = ({ option: { journey } }: PricedBound): string =>
  [journey[0].from, ...journey.map(({ to }) => to)].join('-');

/** Finds the bag that an entry of the application's list refers to. */
function findBagForEntry(
  entry: BagEntry,
  flights: PricedBound[],
  { traveller, language }: TravellerContext,
): PlannedBag {
  const { bagEligibilityKey, bagValue, location, segmentIndex } = entry;
  // Builds every combination of flight and kind of bag: two bounds and three kinds give six
  // candidates. The bound is an index into the filtered list of flights, not into the whole plan,
  // so callers must pass the same list that additionalBaggage uses for its offer.
  const offeredBags = flights.flatMap((_, bound) =>
    Object.entries(extraBags).map(([kind, bag]) => ({ kind, bag, bound })),
  );
  const offeredBag = offeredBags.find(({ kind, bound }) => getBagKey(kind, bound) === bagEligibilityKey);
  assertValid(offeredBag, 'bagEligibilityKey must be one of the offered keys');
  const { bag, bound } = offeredBag;
  // An entry without a bagValue matches only a price that has no weight either.
  const price = bag.prices.find(({ weight }) => weight === bagValue);
  assertValid(price, 'bagValue must be one of the offered values');
  const flight = flights[bound];
  assertValid(location === formatRouteCodes(flight), 'location must be the route of the flights');
  // Despite its name, the field holds a count: for the route NCE-CDG-JFK it must be 2.
  assertValid(segmentIndex === flight.option.journey.length, 'segmentIndex must be the number of flights');
  const name = translate(bag.name, language);
  // The price is computed from the site's own table; the one in the entry is ignored. The bag
  // refers to the flight object itself, which areBagsAccepted needs for counting.
  return { name, bounds: [flight], price: getBagPrice(price.price, bound, createBuyer(traveller)) };
}

const tooManyBags: Wording = [
  'The airline takes no more than two extra bags on one way. Please remove one.',
  'La compagnie n’accepte pas plus de deux bagages supplémentaires par trajet. Retirez-en un.',
];

/**
 * Counts, for each bag, the bags on the same bound, comparing bounds by identity. With a maximum
 * of 2, two bags out and one back are accepted, but three out are not. An empty list passes, so
 * callers that need a bag must check for one.
 */
const areBagsAccepted = (bags: PlannedBag[]): boolean =>
  bags.every(({ bounds: [bound] }) => bags.filter(({ bounds }) => bounds.includes(bound)).length <= maxExtraBags);

const createTooManyBagsWarning = (language: string): ServerMessage => ({
  code: '52003',
  localizedMessage: `${translate(tooManyBags, language)} (52003)`,
  type: 'W',
});

/** Returns the prices of the selected bags. Leaves out the entries that the application has marked as removed. */
const onPriceSelection = defineAction('onPriceSelection', {
  input: selectedBagsInput,
  run({ BaggageList }, context) {
    const flights = listFlightsForExtraBags(requireTripPlan(context.booking));
    const { currency } = createBuyer(context.traveller);
    // Filtering comes first so that entries and bags have the same indexes, which the price list
    // below depends on.
    const entries = BaggageList.filter(({ deleteSegment }) => !deleteSegment);
    const bags = entries.map((entry) => findBagForEntry(entry, flights, context));
    // The sum covers all remaining entries and is repeated on each line of the price list.
    const totalAmount = bags.reduce((sum, { price }) => sum + price, 0);
    return {
      baggagePriceList: entries.map(({ location, bagEligibilityKey }, index) => ({
        location,
        bagEligibilityKey,
        price: `${currency} ${bags[index].price}`,
        totalAmount,
        currencyCode: currency,
      })),
      warnings: areBagsAccepted(bags) ? [] : [createTooManyBagsWarning(context.language)],
    };
  },
});

const onAddTripPlan = defineAction('onAddTripPlan', {
  input: selectedBagsInput,
  changesPlan: true,
  // Unlike the price preview, which only warns about too many bags, this refuses the request and
  // leaves the plan unchanged.
  run({ BaggageList }, context) {
    const before = requireTripPlan(context.booking);
    const flights = listFlightsForExtraBags(before);
    const bags = BaggageList.map((entry) => findBagForEntry(entry, flights, context));
    assertValid(bags.length > 0 && areBagsAccepted(bags), 'the airline must accept the number of bags');
    // The new list replaces earlier selections that aren't booked yet. A plan with one booked and
    // one unbooked bag, given one new bag, ends up with the booked and the new one.
    const plan = { ...before, bags: [...before.bags.filter(({ isBooked }) => isBooked), ...bags] };
    context.booking.tripPlan = plan;
    return { bagPrices: createTotalsWithBags(plan, createBuyer(context.traveller)) };
  },
});

const deleteSpecialService = defineAction('deleteSpecialService', {
  input: v.strictObject({}),
  bookingFlowRole: 'look',
  changesPlan: true,
  // Removes the selected bags but keeps the booked ones. Nothing fails if there were none to
  // remove, and the plan is still replaced by a new object.
  run(_input, context) {
    const before = requireTripPlan(context.booking);
    const plan = { ...before, bags: before.bags.filter(({ isBooked }) => isBooked) };
    context.booking.tripPlan = plan;
    return createPlanResponse(plan, true, context);
  },
});

export const bags: Topic = {
  actions: [additionalBaggage, onPriceSelection, onAddTripPlan, deleteSpecialService],
};
