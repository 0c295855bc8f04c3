import { writeBagPrice } from '#kormex/js/shared/prices';
import { listFlights, listPlanBounds } from '#kormex/js/trips/listFlights';
import type { BaggageListEntry } from '#kormex/records/tripPlan/BaggageChoice';
import type {
  AllowanceItem,
  BaggageOffer,
  OfferedPrice,
  OfferedService,
  ServiceEligibility,
} from '#kormex/records/tripPlan/BaggageOffer';
import type { BoundItinerary, PlanSegment } from '#kormex/records/tripPlan/BoundTrip';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';

/** An allowance that a kind of bag can have. */
export interface BagOption {
  /** "23", with its unit. */
  value: string;
  unit?: string;
  eligibilityKey?: string;
  price?: OfferedPrice;
}

/** A kind of bag that can be added to one way of the trip. */
export interface OfferedBag {
  /** Position of the way, and then of the bag on it: "01". */
  place: string;
  name: string;
  /** What the booking site knows it by on this way. */
  key: string;
  price?: OfferedPrice;
  options: BagOption[];
}

/** A way of the trip that bags can be added to. */
export interface BagWay {
  flights: BoundItinerary['segments'];
  /** "NCE-CDG-JFK". */
  route: string;
  bags: OfferedBag[];
}

const isBag = ({ categoryCode }: OfferedService): boolean => categoryCode === 'BAG';

/** The items come in pairs: the value, and then its unit. */
function readOptions(items: (AllowanceItem | null)[], prices: OfferedPrice[]): BagOption[] {
  const options: BagOption[] = [];
  for (let index = 0; index < items.length; index += 2) {
    const { bagValue, eligibilityKey } = items[index] ?? {};
    const unit = items[index + 1];
    if (!bagValue) continue;
    const price = eligibilityKey ? prices.find((entry) => entry.eligibilityKey === eligibilityKey) : undefined;
    options.push({ value: bagValue, unit: unit?.bagValue || unit?.bagUnit || undefined, eligibilityKey, price });
  }
  return options;
}

const isOfWay =
  (way: number) =>
  ({ listAssociation }: ServiceEligibility): boolean =>
    Number(listAssociation?.[0]?.itineraryId) === way + 1;

function listBags({ list_service, list_price }: BaggageOffer, way: number): Omit<OfferedBag, 'place'>[] {
  const prices = list_price ?? [];
  return (list_service ?? []).filter(isBag).flatMap(({ name, list_eligibility }) =>
    list_eligibility.filter(isOfWay(way)).map(({ eligibilityKey: key, list_baggage }) => {
      const price = prices.findLast((entry) => entry.eligibilityKey === key);
      return { name, key, price, options: readOptions(list_baggage ?? [], prices) };
    }),
  );
}

export const writeRoute = ([first, ...others]: Pick<PlanSegment, 'origin' | 'destination'>[]): string =>
  [first.origin, first.destination, ...others.map(({ destination }) => destination)]
    .map(({ locationCode }) => locationCode)
    .join('-');

/** Low-cost carriers sell their bags themselves. */
export const listWays = (offer: BaggageOffer, plan: TripPlan): BagWay[] =>
  listFlights(plan, false).map(({ segments }, way) => ({
    flights: segments,
    route: writeRoute(segments),
    bags: listBags(offer, way).map((bag, index) => ({ ...bag, place: `${way}${index}` })),
  }));

/** The flights of a web fare that stands before the others; null without one. */
export function countWebFlights(plan: TripPlan): number | null {
  const [first, second] = listPlanBounds(plan).filter(({ productType }) => productType === 'AIR');
  return first?.webfare && second && !second.webfare ? first.segments.length : null;
}

/**
 * Where there is a choice of allowances, each has a price of its own. One that the site has not told is shown once the
 * bag is chosen, and priced.
 */
export const writeOptionPrice = ({ options, price }: OfferedBag, option?: BagOption): string =>
  writeBagPrice(options.length > 1 ? option?.price : (price ?? option?.price));

/** A chosen bag as the booking site gets it. */
export function describeBag(
  bag: OfferedBag,
  option: BagOption | undefined,
  ways: BagWay[],
  webFlights: number | null,
): BaggageListEntry {
  const way = ways.findIndex(({ bags }) => bags.includes(bag));
  const { flights, route } = ways[way];
  const other = ways.findLastIndex((_, index) => index !== way);
  return {
    ...(option && { bagValue: Number.parseInt(option.value, 10), bagUnit: option.unit?.toUpperCase() }),
    bagEligibilityKey: bag.key,
    price: writeOptionPrice(bag, option) || undefined,
    bagName: bag.name,
    location: route,
    isFirstCase: !!option,
    isSubmitTripplan: !option,
    ...(option && { deleteSegment: false }),
    indexForHide: bag.place,
    segmentIndex: flights.length,
    boundIndex: webFlights === null ? way + 1 : 2,
    otherBoundIndex: Math.max(other, 0) + 1,
    otherSegements: webFlights ?? ways[other]?.flights.length ?? null,
  };
}
