import type { FareSelection } from '#kormex/records/fares/BoundInput';
import type { SingleViewRequest } from '#kormex/records/fares/SummaryRequest';
import type { AvailabilityPrice } from '#kormex/records/search/AvailabilityPrice';
import type { Recommendation } from '#kormex/records/search/Recommendation';
import type { RequestedPlace, SearchInput } from '#kormex/records/search/SearchInput';
import type { SearchModel } from '#kormex/records/search/SearchModel';
import type { TripPlanResponse } from '#kormex/records/tripPlan/TripPlan';
import { searchHotels } from './hotelShopper/actions';
import { getHotelCityCode } from './hotels/hotels';
import { getDateInDays } from './records/moment';
import type { SiteClient } from './SiteClient';

/** Formats an hour on the day that is the given number of days from today, such as "2027/03/09 08:00:00". */
export const formatSearchDate = (days: number, hour: number): string =>
  `${getDateInDays(days).replaceAll('-', '/')} ${String(hour).padStart(2, '0')}:00:00`;

const createRequestedPlace = (text: string): RequestedPlace => ({
  cityName: text,
  iata: text,
  locationCode: text,
  type: 'undefined',
});

/** Creates a search with the usual options of the search form, by default for a round trip in 30 days. */
export const createSearch = (from: string, to: string, changes: Partial<SearchInput> = {}): SearchInput => ({
  searchType: 'AIR',
  tripType: 'R',
  departure: createRequestedPlace(from),
  arrival: createRequestedPlace(to),
  departureDate: formatSearchDate(30, 8),
  arrivalDate: changes.tripType === 'O' ? null : formatSearchDate(32, 18),
  timeWindow: '2',
  tripReason: 'CUSTOMER',
  isDirectTrips: false,
  ...changes,
});

/** Creates the only search that the demo's search form offers, from today to tomorrow. */
export const createDemoSearch = (): SearchInput =>
  createSearch('MAD', 'MUC', {
    departureDate: formatSearchDate(0, 8),
    arrivalDate: formatSearchDate(1, 18),
    timeWindow: '12',
  });

/** Adds the places that the site finds for a search. If it finds several, the first one is used. */
export function addMatchingPlaces(client: SiteClient, search: SearchInput): SearchInput {
  const places = client.request('initSearch', search);
  const searchWithPlaces: SearchInput = { ...search, pageTicket: places.pageTicket };
  if (search.searchType !== 'AIR') {
    searchWithPlaces.railDepartureStation = places.bRailLocationList?.[0];
    searchWithPlaces.railArrivalStation = places.eRailLocationList?.[0];
  }
  if (search.searchType === 'RAIL') return searchWithPlaces;
  const airports =
    search.searchType === 'AIR' ? places : client.request('initAirportsForMixedSearch', searchWithPlaces);
  searchWithPlaces.airDepartureAirport = airports.bLocationList?.[0] ?? null;
  searchWithPlaces.airArrivalAirport = airports.eLocationList?.[0] ?? null;
  return { ...searchWithPlaces, pageTicket: airports.pageTicket };
}

/** A price in the list of outbounds or returns, with the row that contains it. */
export interface ListedPrice {
  recommendation: Recommendation;
  price: AvailabilityPrice;
}

type PriceFilter = (listedPrice: ListedPrice) => boolean;

export function findListedPrice(
  recommendations: Recommendation[] | null | undefined,
  isMatch: PriceFilter,
): ListedPrice {
  const listedPrices = (recommendations ?? []).flatMap((recommendation) =>
    recommendation.prices.map((price) => ({ recommendation, price })),
  );
  const matchingPrice = listedPrices.find(isMatch);
  if (!matchingPrice) throw new Error('No offer meets the criteria');
  return matchingPrice;
}

interface FoundInbounds {
  outbound: ListedPrice;
  /** The returns that can be combined with the outbound. */
  inboundResponse: SearchModel;
  pageTicket: string | null | undefined;
}

/** Searches for outbounds, selects the first suitable one and requests the returns for it. */
export function searchInbounds(client: SiteClient, search: SearchInput, isMatch: PriceFilter): FoundInbounds {
  const { outbounds, pageTicket } = client.request('search', addMatchingPlaces(client, search));
  const outbound = findListedPrice(outbounds, isMatch);
  const inboundResponse = client.request('searchInbound', { ...outbound, pageTicket });
  return { outbound, inboundResponse, pageTicket: inboundResponse.pageTicket };
}

/** Creates the request with which the application adds the selected prices to the trip plan. */
export function createPlanRequest(
  outbound: ListedPrice,
  inbound: ListedPrice,
  pageTicket: FoundInbounds['pageTicket'],
): SingleViewRequest {
  const createFareSelection = ({ recommendation, price }: ListedPrice): FareSelection => ({
    price,
    pageTicket,
    recommendation: { ...recommendation, prices: [] },
  });
  return {
    outbound: createFareSelection(outbound),
    inbound: createFareSelection(inbound),
    pageTicket,
    justification: null,
    isRebooking: false,
  };
}

/**
 * Adds a hotel room to the trip plan, as the hotel shopper does. It takes the first room of the cheapest hotel where
 * that room is in policy, or out of policy if `isInPolicy` is false.
 */
export function addHotelToPlan(client: SiteClient, placeCode: string, isRoomInPolicy = true): TripPlanResponse {
  const { login } = client.session;
  if (!login) throw new Error('Only a traveller who is logged in can choose a hotel');
  const { hotels } = searchHotels(
    { city: getHotelCityCode(placeCode), checkIn: getDateInDays(30), checkOut: getDateInDays(32) },
    login,
  );
  const hotel = hotels.findIndex(({ rooms }) => rooms[0].isInPolicy === isRoomInPolicy);
  return client.request('summary@checkout', { type: 'hotel', hotel, room: 0 });
}

export const isPriceInPolicy = ({ price }: ListedPrice): boolean => price.inPolicy;

/** The requirements for the fare of one bound. */
export interface FareCriteria {
  productType: Recommendation['productType'];
  /** The code of the first airline or railway. */
  company?: string;
  /** The programme of the travel pass or subscriber's card that the fare requires. Missing for an ordinary fare. */
  program?: string;
  isOutOfPolicy?: boolean;
}

export const createFareFilter =
  ({ productType, company, program = '', isOutOfPolicy = false }: FareCriteria) =>
  ({ recommendation, price }: ListedPrice): boolean =>
    recommendation.productType === productType &&
    price.inPolicy !== isOutOfPolicy &&
    (!company || recommendation.segments[0].company.code === company) &&
    (price.listSpecialProgram?.[0]?.code ?? '') === program;

/** Whether a price is suitable for the demo's trip plan. */
export const isDemoFare = createFareFilter({ productType: 'AIR' });

/** Searches for a round trip and plans it with the first suitable prices. Gives a reason if the site asks for one. */
export function planTrip(
  client: SiteClient,
  search: SearchInput,
  out: PriceFilter = isPriceInPolicy,
  back = out,
): TripPlanResponse {
  const { outbound, inboundResponse, pageTicket } = searchInbounds(client, search, out);
  const request = createPlanRequest(outbound, findListedPrice(inboundResponse.inbounds, back), pageTicket);
  const plan = client.request('summary', request);
  if (!plan.justifications) return plan;
  const justification = { code: plan.justifications[0].code, text: 'The site visit decides' };
  return client.request('summary', { ...request, pageTicket: plan.pageTicket, justification });
}
