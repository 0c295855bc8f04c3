/*
 * Checks the search results of the simulated site in both of its forms: separate lists for the
 * outbound and return journey, and combined offers that hold both. General rules are tested by
 * examining every row of a result, while specific tests cover filters, warnings, errors and fares
 * for cardholders. The clock is fixed before the site is created, because the searched dates are
 * counted from the current day.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { ClassicRecommendation } from '#kormex/records/search/ClassicRecommendation';
import type { Recommendation } from '#kormex/records/search/Recommendation';
import type { SearchInput } from '#kormex/records/search/SearchInput';
import type { SearchModel } from '#kormex/records/search/SearchModel';
import type { SiteClient } from '#site/SiteClient';
import { addMatchingPlaces, createSearch, formatSearchDate, searchInbounds } from '#site/shopping';
import type { Site } from '#site/site';
import { createTestSite, logInTo, readCode } from './testSite';

let site: Site;
beforeEach(() => {
  vi.setSystemTime('2027-02-08T12:00:00Z');
  site = createTestSite();
});
afterEach(() => vi.useRealTimers());

const logIn = (loginName: string): SiteClient => logInTo(site, loginName);

/**
 * Separate and combined searches use different default travellers. Both first replace the typed
 * places with matching ones, so a test can give a code or the name of a city.
 */
const searchSingle = (search: SearchInput, client = logIn('AWHITFIELD')) =>
  client.request('search', addMatchingPlaces(client, search));
const searchCombined = (search: SearchInput, client = logIn('EBRANDT')) =>
  client.request('classicSearch', addMatchingPlaces(client, search));

/**
 * Requires each number to be greater than the one before, so 1, 2, 2 fails and duplicates are
 * ruled out as well. An empty list passes.
 */
const isSorted = (numbers: number[]): boolean =>
  numbers.every((number, index) => !index || numbers[index - 1] < number);
/**
 * The default sort compares values as text, which is enough for codes, booleans and single digits;
 * 10 would come before 2.
 */
const sortUnique = <Value>(values: Value[]): Value[] => [...new Set(values)].sort();

function findFaults(row: Recommendation, { fareGroups }: SearchModel): string[] {
  const { itinerary, segments, prices } = row;
  // The ids in the order of the prices serve as the reference for the bags and the fare families,
  // which must follow the same order.
  const groups = prices.map(({ fareGroup }) => fareGroup.id);
  const checks = {
    'at most one price per fare group, sorted by the ids of known groups':
      isSorted(groups) && groups.every((id) => fareGroups.some((group) => group.id === id)),
    'higher prices in higher fare groups': isSorted(prices.map(({ displayedAmount }) => Number(displayedAmount))),
    'prices without decimals': prices.every(({ displayedAmount }) => /^\d+$/.test(String(displayedAmount))),
    'bags and fare families in the same order as the prices': [row.baggages, row.fareFamilyList].every(
      (list) => list?.map((entry) => entry?.fareGroupId).join() === groups.join(),
    ),
    'bags and a fare family for each segment': [
      ...(row.baggages ?? []).map((bags) => bags?.segmentbaggages),
      ...(row.fareFamilyList ?? []).map((families) => families?.fareFamilyServices),
    ].every((list) => list?.length === segments.length),
    'the departure time of the first segment and the arrival time of the last one':
      itinerary.departureDateTime === segments[0].departureDateTime &&
      itinerary.arrivalHour === segments[segments.length - 1].arrivalHour,
  };
  // Turns each unmet rule into a sentence with the id of the row. A sound row gives an empty list,
  // so a failing test prints exactly which rows break which rule.
  return Object.entries(checks).flatMap(([name, isMet]) => (isMet ? [] : `${itinerary.id} must have ${name}`));
}

test.each<[string, string, Partial<SearchInput>?]>([
  ['LHR', 'CPH'],
  ['LON', 'NYC'],
  ['AMS', 'HNL'],
  ['Manchester', 'Portland'],
  ['GBSPX', 'FRPNO', { searchType: 'RAIL' }],
  ['London', 'Brussels', { searchType: 'MIXED', timeWindow: '' }],
])('the search results from %s to %s are consistent', (from, to, changes) => {
  const anna = logIn('AWHITFIELD');
  const search = createSearch(from, to, changes);
  // The second list holds the return journeys, found after an outbound one has been chosen; both
  // have to obey the same rules.
  const lists = [searchSingle(search, anna), searchInbounds(anna, search, () => true).inboundResponse];
  for (const list of lists) {
    const rows = list.outbounds ?? list.inbounds ?? [];
    expect(rows.flatMap((row) => findFaults(row, list))).toEqual([]);
    // The companies named for the filter must be exactly those that occur in the rows. Both sides
    // are sorted, so their order doesn't matter.
    expect(sortUnique(rows.flatMap(({ segments }) => segments.map(({ company }) => company.code)))).toEqual(
      sortUnique(list.companies?.map(({ code }) => code) ?? []),
    );
    // A row with two segments has one stop. Here only the left side is sorted, so the site itself
    // must list the stops in ascending order and without duplicates.
    expect(sortUnique(rows.map(({ segments }) => segments.length - 1))).toEqual(list.stops);
  }
});

test('a long-haul flight has prices in five fare groups, some of them outside the travel policy', () => {
  const { fareGroups, outbounds } = searchSingle(createSearch('LHR', 'JFK'));
  expect(fareGroups.map(({ shortName }) => shortName)).toEqual(['Lowest', 'Classic', 'Flex', 'Premium', 'Business']);
  const prices = outbounds?.flatMap((row) => row.prices) ?? [];
  // Both values have to occur: some prices within the policy and some outside it.
  expect(sortUnique(prices.map(({ inPolicy }) => inPolicy))).toEqual([false, true]);
});

/**
 * Converts a time such as 09:30 to 9.5, so it can be compared with the limits of a time window.
 */
const hourOf = (text: string): number => Number(text.slice(0, 2)) + Number(text.slice(3)) / 60;

test('the results match the time window, the cabin and the choice of direct flights', () => {
  const rowsOf = (changes: Partial<SearchInput>) => searchSingle(createSearch('LHR', 'AMS', changes)).outbounds ?? [];
  const hours = rowsOf({ timeWindow: '1' }).map(({ itinerary }) => hourOf(itinerary.departureHour));
  expect(hours.every((hour) => hour >= 7 && hour <= 9)).toBe(true);
  // Shows that connections exist without the filter; otherwise the next check would prove nothing.
  expect(rowsOf({}).some(({ segments }) => segments.length > 1)).toBe(true);
  expect(rowsOf({ isDirectTrips: true }).every(({ segments }) => segments.length === 1)).toBe(true);
  const families = rowsOf({ airCabin: 'C' }).flatMap((row) => row.fareFamilyList ?? []);
  expect(sortUnique(families.map((entry) => entry?.fareFamilyServices?.[0]?.code))).toEqual(['BUSINESS']);
});

/**
 * An offer without a return journey counts only its outbound price.
 */
const sumBoundPrices = ({ outBound, inBound }: ClassicRecommendation): number =>
  Number(outBound.price.displayedAmount) + Number(inBound?.price.displayedAmount ?? 0);

test('a busy route has 25 offers by air and rail, and the price of each is the sum of its bounds', () => {
  const {
    recommendations: offers,
    webfares,
    standard,
    companies,
    fareFamilyServices,
  } = searchCombined(createSearch('London', 'Paris', { searchType: 'MIXED' }));
  const recommendations = offers ?? [];
  expect(recommendations).toHaveLength(25);
  expect(new Set(recommendations.map(({ recommendationId }) => recommendationId)).size).toBe(25);
  expect(sortUnique(recommendations.map(({ productType }) => productType))).toEqual(['AIR', 'RAIL']);
  expect([webfares, standard]).toEqual([true, true]);
  expect(companies?.length).toBeGreaterThan(3);
  for (const offer of recommendations) {
    expect(Number(offer.price.displayedAmount)).toBe(sumBoundPrices(offer));
    // The return journey must leave after the outbound one has arrived, which also holds for
    // offers that combine a flight with a train.
    expect(offer.inBound?.itinerary.departureDateTime).toBeGreaterThan(offer.outBound.itinerary.arrivalDateTime);
    // The offers refer to fare families by id, so each id used in an outbound segment must have an
    // entry in the shared list.
    for (const { fareFamilyId } of offer.outBound.segments)
      expect(fareFamilyServices).toHaveProperty(`${fareFamilyId}`);
  }
});

test('a search without results returns the reason', () => {
  // A wish for direct flights on this route leaves nothing to offer, and this has another code
  // than dates that don't fit together.
  expect(readCode(searchSingle(createSearch('LHR', 'BHM', { isDirectTrips: true })))).toBe('11204');
  // The return flight would depart before the outbound flight arrives.
  const sameDay = createSearch('LHR', 'SIN', { arrivalDate: formatSearchDate(30, 18) });
  expect(readCode(searchCombined(sameDay))).toBe('11207');
});

test('if nothing departs in the selected time window, flights of the whole day are offered with a warning', () => {
  // The search asks for 2 o'clock at night, when no flight leaves near the chosen time.
  const night = { departureDate: formatSearchDate(30, 2), timeWindow: '1' };
  const { outbounds, warnings } = searchSingle(createSearch('LHR', 'AMS', night));
  expect(outbounds?.length).toBeGreaterThan(3);
  // Type W marks a warning, so the flights are still returned next to it.
  expect(warnings).toMatchObject([{ code: '11206', type: 'W' }]);
});

test("only a traveller with the airline's card is offered the subscriber fare", () => {
  const search = createSearch('LHR', 'CDG');
  const listPrograms = (loginName: string) =>
    searchSingle(search, logIn(loginName))
      .outbounds?.flatMap(({ prices }) => prices)
      .flatMap(({ listSpecialProgram }) => listSpecialProgram?.map(({ code }) => code) ?? []);
  expect(sortUnique(listPrograms('AWHITFIELD') ?? [])).toEqual(['AFS']);
  // The helper returns undefined if the search has no outbound list, so an empty array proves that
  // flights were found and none had a special fare.
  expect(listPrograms('SLINDGREN')).toEqual([]);
});
