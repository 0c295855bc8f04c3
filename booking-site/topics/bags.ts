import * as v from 'valibot';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import { extraBags, maxExtraBags } from '../data/extraBags';
import { filledText } from '../fields';
import { assertValid } from '../InvalidRequest';
import { translate, type Wording } from '../language';
import { createBuyer } from '../offers/Buyer';
import type { PricedBound } from '../offers/Offer';
import { createBagOffer, getBagKey, getBagPrice } from '../records/bagOffer';
import { createBagTotals, createPlanResponse } from '../records/tripPlan';
import type { PlannedBag, TripPlan } from '../Sessions';
import { defineAction, type Topic, type TravellerContext } from '../Topic';
import { listBounds, requireTripPlan } from '../tripPlan';

/**
 * Returns the flights for which extra bags can be added to the trip plan. For flights that are sold on an airline's own
 * website, bags are selected in the checkout form instead.
 */
const listFlights = (plan: TripPlan): PricedBound[] => listBounds(plan).filter(({ option }) => option.type === 'AIR');

const additionalBaggage = defineAction('additionalBaggage', {
  input: v.strictObject({ type: v.picklist(['AIR', 'WEB_FARE']) }),
  run: (_input, { booking, traveller, language }) =>
    createBagOffer(listFlights(requireTripPlan(booking)), createBuyer(traveller), language),
});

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

const selectedBagsInput = v.strictObject({ BaggageList: v.array(listEntry), segmentsLength: v.number() });

type BagEntry = v.InferOutput<typeof listEntry>;

/** Formats the route of a bound, such as "NCE-CDG-JFK". */
const formatRoute = ({ option: { journey } }: PricedBound): string =>
  [journey[0].from, ...journey.map(({ to }) => to)].join('-');

/** Finds the bag that an entry of the application's list refers to. */
function findBag(entry: BagEntry, flights: PricedBound[], { traveller, language }: TravellerContext): PlannedBag {
  const { bagEligibilityKey, bagValue, location, segmentIndex } = entry;
  const offered = flights.flatMap((_, bound) => Object.entries(extraBags).map(([kind, bag]) => ({ kind, bag, bound })));
  const found = offered.find(({ kind, bound }) => getBagKey(kind, bound) === bagEligibilityKey);
  assertValid(found, 'bagEligibilityKey must be one that the site has offered');
  const { bag, bound } = found;
  const price = bag.prices.find(({ weight }) => weight === bagValue);
  assertValid(price, 'bagValue must be one that the site has offered');
  const flight = flights[bound];
  assertValid(location === formatRoute(flight), 'location must be the route of the flights');
  assertValid(segmentIndex === flight.option.journey.length, 'segmentIndex must be the number of the flights');
  const name = translate(bag.name, language);
  return { name, ways: [flight], price: getBagPrice(price.price, bound, createBuyer(traveller)) };
}

const tooManyBags: Wording = [
  'The airline takes no more than two extra bags on one way. Please remove one.',
  'La compagnie n’accepte pas plus de deux bagages supplémentaires par trajet. Retirez-en un.',
];

const areBagsAccepted = (bags: PlannedBag[]): boolean =>
  bags.every(({ ways: [bound] }) => bags.filter(({ ways }) => ways.includes(bound)).length <= maxExtraBags);

const warn = (language: string): ServerMessage => ({
  code: '52003',
  localizedMessage: `${translate(tooManyBags, language)} (52003)`,
  type: 'W',
});

/** Returns the prices of the selected bags. Leaves out the entries that the application has marked as removed. */
const onPriceSelection = defineAction('onPriceSelection', {
  input: selectedBagsInput,
  run({ BaggageList }, call) {
    const flights = listFlights(requireTripPlan(call.booking));
    const { currency } = createBuyer(call.traveller);
    const entries = BaggageList.filter(({ deleteSegment }) => !deleteSegment);
    const bags = entries.map((entry) => findBag(entry, flights, call));
    const totalAmount = bags.reduce((sum, { price }) => sum + price, 0);
    return {
      baggagePriceList: entries.map(({ location, bagEligibilityKey }, index) => ({
        location,
        bagEligibilityKey,
        price: `${currency} ${bags[index].price}`,
        totalAmount,
        currencyCode: currency,
      })),
      warnings: areBagsAccepted(bags) ? [] : [warn(call.language)],
    };
  },
});

const onAddTripPlan = defineAction('onAddTripPlan', {
  input: selectedBagsInput,
  changesPlan: true,
  run({ BaggageList }, call) {
    const before = requireTripPlan(call.booking);
    const flights = listFlights(before);
    const bags = BaggageList.map((entry) => findBag(entry, flights, call));
    assertValid(bags.length > 0 && areBagsAccepted(bags), 'the bags must be ones that the site has accepted');
    const plan = { ...before, bags: [...before.bags.filter(({ isBooked }) => isBooked), ...bags] };
    call.booking.tripPlan = plan;
    return { bagPrices: createBagTotals(plan, createBuyer(call.traveller)) };
  },
});

const deleteSpecialService = defineAction('deleteSpecialService', {
  input: v.strictObject({}),
  bookingFlowRole: 'look',
  changesPlan: true,
  run(_input, call) {
    const before = requireTripPlan(call.booking);
    const plan = { ...before, bags: before.bags.filter(({ isBooked }) => isBooked) };
    call.booking.tripPlan = plan;
    return createPlanResponse(plan, true, call);
  },
});

export const bags: Topic = {
  actions: [additionalBaggage, onPriceSelection, onAddTripPlan, deleteSpecialService],
};
