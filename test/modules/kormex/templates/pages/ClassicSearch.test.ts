/*
 * Feeds made-up offers to the search callback as if a server had answered, opens the result list
 * and checks paging, sorting, filters, policy marks and the panel with more fares. openList stores
 * site settings, trip type and offers, and showList renders the page again from that stored state,
 * as a return to it would. Tests that sort or filter therefore change the cache in the wrapper
 * after openList and then call showList. Timeouts are faked, so a delayed part of the list appears
 * only when a test advances the clock.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { MidMarketFare } from '#kormex/records/fares/MidMarketFare';
import type { ClassicFaresRequest } from '#kormex/records/fares/MultipleFares';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { ClassicRecommendation } from '#kormex/records/search/ClassicRecommendation';
import type { ListFilter } from '#kormex/records/search/SearchFilter';
import { createTestScreen } from '#test/modules/kormex/screen';
import { createBound, createFlight, createOffer, createSearchResponse } from './offers';

const screen = createTestScreen();

beforeEach(() => {
  // Only these two functions are faked. Promises and the other clock functions stay real, so
  // awaiting a page still works.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
});
afterEach(() => {
  vi.useRealTimers();
});

/** Shows the page as if a search had returned the given offers. */
async function openList(offers: ClassicRecommendation[], site: SiteParameters = {}): Promise<void> {
  // Overwrites all stored site parameters, so a test that passes none runs with an empty set.
  sessionStorage.setObject('siteParameters', site);
  // The first offer decides the trip type for the whole list, so the list must not be empty and
  // its offers should agree on having an inbound flight.
  screen.controller.data.tripType = offers[0].inBound ? 'R' : 'O';
  screen.controller.__classicSearchCallback({ response: { model: createSearchResponse(offers) } });
  await showList();
}
async function showList(): Promise<void> {
  // Removes the page rendered before, so that queries on the document find only the new one.
  document.body.replaceChildren();
  await screen.showPage('kormex/classicsearch');
  // The offers that don't fit on the screen are rendered after a delay.
  vi.advanceTimersByTime(500);
}

/**
 * Cuts "offer" off the id, so "offer17" gives 17. The numbers follow the position in the response,
 * and their sequence here is the order on the page.
 */
const listIds = (): number[] => [...document.querySelectorAll('article')].map(({ id }) => Number(id.slice(5)));
const createRange = (count: number): number[] => [...Array(count).keys()];
/**
 * A missing button gives undefined and a disabled one gives true, so both count as "no more
 * offers".
 */
const isMoreOffered = (): boolean => document.querySelector<HTMLButtonElement>('.moreButton')?.disabled === false;
const click = (selector: string): void => document.querySelector<HTMLElement>(selector)?.click();
function showMore(): void {
  click('.moreButton');
  // The added offers are rendered after a delay too, so the faked clock has to move before they
  // can be counted.
  vi.advanceTimersByTime(2000);
}

const direct = createBound([createFlight('KL 1665 AMS BCN')]);
/**
 * Changes planes in Paris, so it has one stop and flights of two airlines, VY and AF.
 */
const withStop = createBound([createFlight('VY 1 BCN CDG'), createFlight('AF 2 CDG AMS')]);
const createPricedOffers = (...amounts: number[]): ClassicRecommendation[] =>
  amounts.map((amount) => createOffer({}, String(amount)));

test('shows ten more offers at a time, and still shows them after a return from the details', async () => {
  // withMoreFares is declared further down, which works because the test body runs only after the
  // whole module has been evaluated.
  await openList(createPricedOffers(...createRange(25)), withMoreFares);
  expect([listIds(), isMoreOffered()]).toEqual([createRange(10), true]);
  const first = document.querySelector('article');
  showMore();
  expect(document.querySelector('article'), 'Existing cards must not be rendered again').toBe(first);
  // Offer 17 is on the second page, so this tap works only after showMore.
  screen.tap('#offer17 .buttonCurrency');
  expect(screen.opened.at(-1)).toBe('kormex/classicsearchdetailspage');
  expect(screen.wrapper.getSelectedRecommendation()?.selectedBound.recommendationId).toBe('offer17');
  await showList();
  // The 20 offers shown before are restored instead of the first ten. The next step adds the
  // remaining five and disables the button.
  expect([listIds(), isMoreOffered()]).toEqual([createRange(20), true]);
  showMore();
  expect([listIds(), isMoreOffered()]).toEqual([createRange(25), false]);
  expect(screen.events.at(-1)?.name).toBe('pnr.loaded');
});

test('offers below the screen are rendered after a delay, but at once after a return from the details', async () => {
  await openList(createRange(10).map(() => createOffer({ inBound: withStop })));
  screen.tap('#offer9 .buttonCurrency');
  // Calls showPage directly, because showList would advance the clock and hide whether the offers
  // were rendered at once.
  await screen.showPage('kormex/classicsearch');
  expect(listIds()).toEqual(createRange(10));
  document.body.replaceChildren();
  // No offer was tapped since the last visit, so the delay applies again.
  await screen.showPage('kormex/classicsearch');
  const first = listIds().length;
  // How many offers fit depends on the size of the screen, so only an upper bound is checked.
  expect(first).toBeLessThan(10);
  vi.advanceTimersByTime(500);
  expect(listIds()).toEqual(createRange(10));
});

test('a list that fits on one page has no active "more" button', async () => {
  await openList(createPricedOffers(...createRange(10)));
  expect([listIds(), isMoreOffered()]).toEqual([createRange(10), false]);
});

test('a descending order is the exact reverse of the ascending one, and a reset restores the original order', async () => {
  await openList(createPricedOffers(100, 80, 100, 90));
  const cache = screen.wrapper.getCommonSearchCache();
  cache.sortOptions = { isSortActive: true, sortBy: 'price', direction: 'asc' };
  await showList();
  // The prices by id are 100, 80, 100 and 90. Ascending gives 1 (80), 3 (90), then 0 and 2, which
  // cost the same and keep their original order.
  expect(listIds()).toEqual([1, 3, 0, 2]);
  cache.sortOptions.direction = 'desc';
  await showList();
  // The equal offers 0 and 2 swap as well, so the list must be reversed and not sorted again with
  // a stable sort.
  expect(listIds()).toEqual([2, 0, 3, 1]);
  cache.isSortResetCalling = true;
  await showList();
  expect(listIds()).toEqual([0, 1, 2, 3]);
});

/**
 * A base that lets the test offers through. Each case overrides single properties, so an offer can
 * disappear only because of the property under test. An empty price sets no limits, whereas an
 * empty selectedCompany matches nothing.
 */
const matchAllFilter = { fares: ['Web Search', 'Standard'], stops: ['0', '1'], selectedCompany: ['KL'], price: [] };

// Stops may be numbers or strings, and airline codes match in any case. A stop on the inbound
// flight alone is enough to fail the filter for direct trips. Prices are compared as they are
// displayed: 200.49 rounds to 200 and stays, 200.50 rounds to 201 and is dropped.
test.each<[string, Partial<ListFilter>, Partial<ClassicRecommendation>, string, boolean]>([
  ['all offers', {}, {}, '100', true],
  ['web fares', { fares: ['Web Search'] }, {}, '100', false],
  ['web fares', { fares: ['Web Search'] }, { isWebfare: true }, '100', true],
  ['direct trips', { stops: [0] }, { inBound: withStop }, '100', false],
  ['one stop', { stops: ['1'] }, { inBound: withStop }, '100', true],
  ['an airline of the inbound flight', { selectedCompany: ['af'] }, { inBound: withStop }, '100', true],
  ['no airline', { selectedCompany: [] }, {}, '100', false],
  ['prices up to 200', { price: { min: 100, max: 200 } }, {}, '200.49', true],
  ['prices up to 200', { price: { min: 100, max: 200 } }, {}, '200.50', false],
])('a filter for %s shows only matching offers', async (_name, filter, offer, amount, isKept) => {
  await openList([createOffer({ outBound: direct, ...offer }, amount)]);
  // Must come after openList, since handling the response also sets up filter data, such as the
  // price range checked in the next test.
  Object.assign(screen.wrapper.getCommonSearchFilter().classic, matchAllFilter, filter);
  screen.wrapper.getCommonSearchCache().filterOptions.isFilterActive = true;
  await showList();
  expect(listIds()).toEqual(isKept ? [0] : []);
});

test('a filter that matches no offers can be reset', async () => {
  await openList(createPricedOffers(100, 80));
  const { filterOptions } = screen.wrapper.getCommonSearchCache();
  // The limits of the price filter come from the cheapest and the dearest offer in the response.
  expect(filterOptions).toMatchObject({ minPrice: 80, maxPrice: 100, currency: 'EUR' });
  Object.assign(screen.wrapper.getCommonSearchFilter().classic, matchAllFilter, { stops: [], fares: [] });
  filterOptions.isFilterActive = true;
  await showList();
  expect(screen.read('#noResultFilter')).toEqual(['No result found. Please check or reset your filter settings.']);
  // The reset renders the list by itself, so neither showList nor a step of the clock follows.
  click('.resetButton');
  expect(listIds()).toEqual([0, 1]);
  expect(screen.read('#noResultFilter')).toEqual([]);
  const { fares, stops } = screen.wrapper.getCommonSearchFilter().classic;
  // The reset writes the default choices back into the filter, with the stops as numbers.
  expect([fares, stops]).toEqual([
    ['Web Search', 'Standard'],
    [0, 1],
  ]);
});

test('a card shows both bounds, and displays markup in names as text', async () => {
  // The last flight leaves at 23:30 and lands at 00:30, which makes the card show "+1 day(s)".
  const late = Date.UTC(2027, 2, 8, 23, 30);
  const operatedCompany = { code: 'WA', name: 'City <i>hopper</i>' };
  const outBound = createBound([
    createFlight('KL 1 AMS CDG', { fareFamilyId: 1, operatedCompany }),
    createFlight('AF 2 ORY BCN', { fareFamilyId: 2 }, late),
  ]);
  await openList([createOffer({ outBound, inBound: withStop }, '1234.5')]);
  const [card] = screen.read('article');
  // The tags must be part of the visible text. If the name were inserted as HTML, they would be
  // missing from it.
  expect(card).toMatch(/^Multiple Airlines Operated by City <i>hopper<\/i> 08:00 AMS 1 BCN 00:30 1h00m \+1 day\(s\)/);
  // The amount of 1234.5 is rounded to 1235.
  expect(card).toMatch(/No changes No Refund Information LIGHT●FLEX \/ - 1235EUR$/);
});

const preferred = createFlight('KL 1665 AMS BCN', { preferredVendor: { levelOfPref: 2 } });
const countIcons = (selector: string): number => document.querySelectorAll(`${selector} svg`).length;

// By default, an offer in policy gets ticks, one or as many as its displayRank, and an offer out
// of policy gets the stars of the preferred vendor, here 2. With SITE_SHOW_PROVIDER_PREF the stars
// appear in both cases, next to a single mark that names the policy.
test.each<[SiteParameters, Partial<ClassicRecommendation>, { ticks: number; stars: number; mark: string[] }]>([
  [{}, { inPolicy: true }, { ticks: 1, stars: 0, mark: [] }],
  [{}, { inPolicy: true, displayRank: 3 }, { ticks: 3, stars: 0, mark: [] }],
  [{}, { inPolicy: false, displayRank: 3 }, { ticks: 0, stars: 2, mark: [] }],
  [{ SITE_SHOW_PROVIDER_PREF: true }, { inPolicy: true }, { ticks: 0, stars: 2, mark: ['In policy'] }],
  [{ SITE_SHOW_PROVIDER_PREF: true }, { inPolicy: false }, { ticks: 0, stars: 2, mark: ['Out of policy'] }],
])('with the settings %j, shows the marks of an offer with %j', async (site, offer, { ticks, stars, mark }) => {
  await openList([createOffer({ ...offer, outBound: createBound([preferred]) })], site);
  const marks = [...document.querySelectorAll('.formatIcons [role=img]')].map((icon) =>
    icon.getAttribute('aria-label'),
  );
  // Several ticks form one image with one label, so that a screen reader announces "In policy"
  // once. The icons themselves are counted separately below.
  expect(marks).toEqual(ticks > 0 ? ['In policy'] : mark);
  expect(countIcons('.formatIcons')).toBe(ticks + mark.length);
  expect(countIcons('.formatStar')).toBe(stars);
});

const withMoreFares = { SITE_ENABLE_LST_FARES: true, SITE_MOB_ENBLE_MIDMKT_SBF: true };

// Web fares and rail offers get no link. With SITE_PASS_GDS the value of SITE_GDS_USED decides: 1A
// keeps the link and XX removes it, unless SITE_ENBL_MGDS_MULTI_FARE is set as well.
test.each<[SiteParameters, Partial<ClassicRecommendation>, boolean]>([
  [withMoreFares, {}, true],
  [withMoreFares, { isWebfare: true }, false],
  [withMoreFares, { productType: 'RAIL' }, false],
  [{ ...withMoreFares, SITE_PASS_GDS: true, SITE_GDS_USED: '1A' }, {}, true],
  [{ ...withMoreFares, SITE_PASS_GDS: true, SITE_GDS_USED: 'XX' }, {}, false],
  [{ ...withMoreFares, SITE_PASS_GDS: true, SITE_GDS_USED: 'XX', SITE_ENBL_MGDS_MULTI_FARE: true }, {}, true],
])('with the site settings %j, an offer with %j has a link to more fares: %s', async (site, offer, isOffered) => {
  await openList([createOffer(offer)], site);
  expect(document.querySelectorAll('.slideToggler')).toHaveLength(isOffered ? 1 : 0);
});

/**
 * The fare family contains markup, which the list of fares strips: the test below expects plain
 * "FLEX".
 */
function createFare(pricingSolutionId: string, amount: string, inPolicy: boolean): MidMarketFare {
  return {
    pricingSolutionId,
    price: { displayedAmount: amount, currency: { code: 'EUR' }, inPolicy },
    displayRank: 1,
    flexibilityInfo: { flexibilityInfoMap: { VC: { label: 'Free changes' } } },
    segments: [
      { bound: 'outbound', flightCode: 'KL', flightNumber: '1665', baggageAllowance: '2', fareFamily: '<b>FLEX</b>' },
    ],
  };
}

test('more fares are loaded once for an offer, shown for one offer at a time, and can be selected', async () => {
  const requestedOffers: string[] = [];
  const fares = [createFare('P1', '150.5', true), createFare('P2', '300', false)];
  // Answers synchronously and records which offer asked. Only the first answer is empty, so that a
  // repeated request can be told apart from a cached result.
  screen.wrapper.multipleFares = (request, callback) => {
    requestedOffers.push((request as ClassicFaresRequest).recoId);
    callback({ multipleFaresReco: requestedOffers.length === 1 ? null : fares }, []);
  };
  await openList([createOffer(), createOffer()], withMoreFares);
  // Toggles the panel of an offer and returns the offers whose panels are visible afterwards. An
  // open panel is closed by the same call.
  const open = (id: string): string[] => {
    screen.tap(`#${id} .slideToggler`);
    vi.advanceTimersByTime(1000);
    // Ends running jQuery animations at once, because a panel that is still sliding shut would
    // count as visible.
    jQuery('.masterDivMidMarket').finish();
    const panels = [...document.querySelectorAll<HTMLElement>('.masterDivMidMarket')];
    // Six characters cover "offer0" to "offer9", so this helper fits only lists of up to ten
    // offers.
    return panels.filter((panel) => panel.checkVisibility()).map(({ id }) => id.slice(0, 6));
  };
  expect(open('offer0')).toEqual(['offer0']);
  expect(screen.read('#offer0midMarketContent')).toEqual(['No more fares found']);
  // Offer 0 closes and opens again, then opening offer 1 closes offer 0. Offer 1 finally closes
  // and reopens, which must not cause another request.
  expect([open('offer0'), open('offer0'), open('offer1'), open('offer1'), open('offer1')]).toEqual([
    [],
    ['offer0'],
    ['offer1'],
    [],
    ['offer1'],
  ]);
  expect(requestedOffers, 'After an empty response, the fares must be requested again').toEqual([
    'offer0',
    'offer0',
    'offer1',
  ]);
  // 150.5 is displayed as 151, rounded like the prices on the cards.
  expect(screen.read('#offer1 .slideContent')[0]).toMatch(/^FLEX KL 1665.*Free changes 151EUR$/);
  const icons = [...document.querySelectorAll('#offer1 .slideContent svg')];
  expect(Math.max(...icons.map(({ clientWidth }) => clientWidth)), 'The icons must be small').toBeLessThan(50);

  screen.tap('#offer1 .slideContent:last-child .priceButton');
  // Selecting a fare selects its offer with the values of the fare merged in: the id, the policy
  // flag of its price and the baggage allowance of its segment.
  const { selectedBound } = screen.wrapper.getSelectedRecommendation() ?? {};
  expect(selectedBound).toMatchObject({ pricingSolutionId: 'P2', midmarket: true, inPolicy: false });
  expect(selectedBound?.outBound.segments[0].baggageAllowance).toBe('2');
  await showList();
  // The card still shows the offer's own price of 100 and not the 300 of the selected fare.
  expect(screen.read('#offer1 .buttonCurrency'), 'The list must be rendered again').toEqual(['100EUR']);
});
