import { formatCurrencyFirstPrice } from '#kormex/js/shared/prices';
import { listFlightBounds, listPlanBounds } from '#kormex/js/trips/planBounds';
import type {
  AllowanceItem,
  BaggageOffer,
  OfferedPrice,
  OfferedService,
  ServiceEligibility,
} from '#kormex/records/tripPlan/BaggageOffer';
import type { BaggageListEntry } from '#kormex/records/tripPlan/BaggageSelection';
import type { BoundItinerary, PlanSegment } from '#kormex/records/tripPlan/BoundTrip';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';

/** A baggage allowance that the traveller can select for a type of bag. */
export interface BagOption {
  /** The allowance without its unit, such as "23". */
  value: string;
  unit?: string;
  eligibilityKey?: string;
  price?: OfferedPrice;
}

/** A type of bag that can be added to the outbound or to the return. */
export interface OfferedBag {
  /** The index of the outbound or return, followed by the index of the bag in its list, such as "01". */
  positionKey: string;
  name: string;
  /** The key by which the booking site identifies this bag. */
  key: string;
  price?: OfferedPrice;
  options: BagOption[];
}

/** The outbound or the return, with the bags that can be added to it. */
export interface BagBound {
  flights: BoundItinerary['segments'];
  /** The codes of the airports along the route, such as "NCE-CDG-JFK". */
  route: string;
  bags: OfferedBag[];
}

const isBagService = ({ categoryCode }: OfferedService): boolean => categoryCode === 'BAG';

/** Reads the allowances from a list in which each value is followed by its unit. */
function createBagOptions(items: (AllowanceItem | null)[], prices: OfferedPrice[]): BagOption[] {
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

const belongsToBound =
  (boundIndex: number) =>
  ({ listAssociation }: ServiceEligibility): boolean =>
    Number(listAssociation?.[0]?.itineraryId) === boundIndex + 1;

function listOfferedBags(
  { list_service, list_price }: BaggageOffer,
  boundIndex: number,
): Omit<OfferedBag, 'positionKey'>[] {
  const prices = list_price ?? [];
  return (list_service ?? []).filter(isBagService).flatMap(({ name, list_eligibility }) =>
    list_eligibility.filter(belongsToBound(boundIndex)).map(({ eligibilityKey: key, list_baggage }) => {
      const price = prices.findLast((entry) => entry.eligibilityKey === key);
      return { name, key, price, options: createBagOptions(list_baggage ?? [], prices) };
    }),
  );
}

export const formatRouteCodes = ([first, ...otherSegments]: Pick<PlanSegment, 'origin' | 'destination'>[]): string =>
  [first.origin, first.destination, ...otherSegments.map(({ destination }) => destination)]
    .map(({ locationCode }) => locationCode)
    .join('-');

/**
 * Lists the outbound and the return flights with the bags that can be added to them. Leaves out flights of low-cost
 * carriers, which sell their bags themselves.
 */
export const listBagBounds = (offer: BaggageOffer, plan: TripPlan): BagBound[] =>
  listFlightBounds(plan, false).map(({ segments }, boundIndex) => ({
    flights: segments,
    route: formatRouteCodes(segments),
    bags: listOfferedBags(offer, boundIndex).map((bag, index) => ({ ...bag, positionKey: `${boundIndex}${index}` })),
  }));

/**
 * Returns the number of outbound flights of a round trip if the outbound is with a low-cost carrier and the return
 * isn't. Otherwise returns null.
 */
export function countOutboundWebFlights(plan: TripPlan): number | null {
  const [first, second] = listPlanBounds(plan).filter(({ productType }) => productType === 'AIR');
  return first?.webfare && second && !second.webfare ? first.segments.length : null;
}

/**
 * Formats the price of a bag. If the bag has several allowances to choose from, each has its own price. Returns an
 * empty string if the price is missing.
 */
export const formatOptionPrice = ({ options, price }: OfferedBag, option?: BagOption): string =>
  formatCurrencyFirstPrice(options.length > 1 ? option?.price : (price ?? option?.price));

/** Describes a selected bag in the format that the booking site expects. */
export function createBaggageEntry(
  bag: OfferedBag,
  option: BagOption | undefined,
  bounds: BagBound[],
  outboundWebFlightCount: number | null,
): BaggageListEntry {
  const position = bounds.findIndex(({ bags }) => bags.includes(bag));
  const { flights, route } = bounds[position];
  const otherPosition = bounds.findLastIndex((_, index) => index !== position);
  return {
    ...(option && { bagValue: Number.parseInt(option.value, 10), bagUnit: option.unit?.toUpperCase() }),
    bagEligibilityKey: bag.key,
    price: formatOptionPrice(bag, option) || undefined,
    bagName: bag.name,
    location: route,
    isFirstCase: !!option,
    isSubmitTripplan: !option,
    ...(option && { deleteSegment: false }),
    indexForHide: bag.positionKey,
    segmentIndex: flights.length,
    boundIndex: outboundWebFlightCount === null ? position + 1 : 2,
    otherBoundIndex: Math.max(otherPosition, 0) + 1,
    otherSegements: outboundWebFlightCount ?? bounds[otherPosition]?.flights.length ?? null,
  };
}
