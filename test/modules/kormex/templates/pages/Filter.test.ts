/*
 * Tests how the filter page turns taps and slider moves into the stored search filter, and back
 * into buttons when it is opened again. `openFilter` fills the session data and the price range
 * before it shows the page, while `showFilter` rebuilds the page from what is stored, which is how
 * the tests see whether a choice has survived. The classic, outbound and inbound lists have
 * separate filters, and sorting shares the page with them.
 */
import { expect, test } from 'vitest';
import type { SessionData } from '#kormex/controller/SessionData';
import { createTestScreen } from '#test/modules/kormex/screen';

const screen = createTestScreen();

/** Opens the filter page for a list with two carriers, up to two stops and prices from 100 to 300. */
async function openFilter(more: Partial<SessionData> = {}): Promise<void> {
  // The carriers and the stops below are deliberately out of order, since the page is expected to
  // list them sorted.
  const companies = [
    { code: 'IB', name: 'iryo' },
    { code: 'AF', name: 'Air France' },
  ];
  Object.assign(screen.controller.data, {
    isClassicSearchActive: true,
    searchType: 'AIR',
    OutCompanyList: companies,
    InCompanyList: companies,
    OutStopsList: [2, 0, 1],
    InStopsList: [0, 1],
    fareList: ['Web Search', 'Standard'],
    tmpFilter: { on: '', bound: 0 },
    ...more,
  } satisfies SessionData);
  Object.assign(screen.wrapper.getCommonSearchCache().filterOptions, { minPrice: 100, maxPrice: 300, currency: 'EUR' });
  await showFilter();
}
async function showFilter(): Promise<void> {
  // The old page is removed first, so that selectors can't match elements of an earlier rendering.
  document.body.replaceChildren();
  await screen.showPage('kormex/filter');
}
const apply = (): void => screen.tap('.footerLayout button:last-child');
const slideTo = (values: number[]): unknown => jQuery('#priceSlider').slider('values', values);
const readPrice = (): unknown => jQuery('#price').val();

test('the filter excludes deselected options, and still shows them as deselected when it is opened again', async () => {
  await openFilter();
  expect(screen.read('#stopsList .highlightBox, .airline')).toEqual(['0', '1', '2', 'Air France', 'iryo']);
  expect(readPrice()).toBe('100 - 300');
  // The second airline is iryo, because the page sorts by name.
  for (const entry of ['#stopFilter2', '#fareFilterWebSearch', '.airline:nth-child(2)']) screen.tap(entry);
  slideTo([100, 250]);
  apply();
  expect(screen.opened).toEqual(['kormex/classicsearch']);
  const { classic, outbound } = screen.wrapper.getCommonSearchFilter();
  // `company` holds the excluded carriers and `selectedCompany` the remaining ones, whereas
  // `stops` and `fares` list what is kept. The stops become strings once the filter is applied.
  expect(classic).toEqual({
    company: ['IB'],
    selectedCompany: ['AF'],
    stops: ['0', '1'],
    fares: ['Standard'],
    price: { min: 100, max: 250 },
  });
  expect(outbound.company).toEqual([]);
  expect(screen.wrapper.getCommonSearchCache().filterOptions.isFilterActive).toBe(true);

  await showFilter();
  // "None" counts as not pressed as long as at least one airline is selected, so it appears here
  // next to the three deselected options.
  expect(screen.read('[aria-pressed=false]')).toEqual(['Web Search', '2', 'None', 'iryo']);
  expect(readPrice()).toBe('100 - 250');
  screen.tap('.footerLayout button:first-child');
  expect(screen.read('[aria-pressed=false]')).toEqual(['None']);
  expect(readPrice()).toBe('100 - 300');
  screen.tap('#selectNone');
  apply();
  expect(screen.wrapper.getCommonSearchFilter().classic.selectedCompany).toEqual([]);
});

test('the list of return flights has its own filter, without fare types', async () => {
  await openFilter({ isClassicSearchActive: false, tmpFilter: { on: '', bound: 1 } });
  expect(document.querySelector('#faresList')).toBeNull();
  screen.tap('#stopFilter1');
  apply();
  expect(screen.opened).toEqual(['kormex/inbound']);
  expect(screen.wrapper.getCommonSearchFilter().inbound.stops).toEqual(['0']);
  // The outbound filter still has the numbers from the session data, which shows that applying the
  // inbound filter left it alone.
  expect(screen.wrapper.getCommonSearchFilter().outbound.stops).toEqual([2, 0, 1]);
});

test('the filter keeps the fare type and the number of stops if there is only one of each', async () => {
  await openFilter({ OutStopsList: [0], fareList: ['Standard'] });
  // Deselecting the sole option would exclude every flight, so these taps must have no effect.
  screen.tap('#stopFilter0');
  screen.tap('#fareFilterStandard');
  apply();
  expect(screen.wrapper.getCommonSearchFilter().classic).toMatchObject({ stops: ['0'], fares: ['Standard'] });
});

test('a sort order can be selected, reversed and reset', async () => {
  await openFilter();
  screen.tap('#sort');
  screen.tap('#resetClassicButton');
  // As long as no sort order is active, the reset button doesn't leave the page.
  expect(screen.opened).toEqual([]);
  const cache = screen.wrapper.getCommonSearchCache();
  // Choosing the same criterion again reverses its direction, so the third tap returns to
  // ascending.
  for (const direction of ['asc', 'desc', 'asc']) {
    screen.tap('.sortRow:nth-child(2) .sortButton');
    expect(cache.sortOptions).toEqual({ isSortActive: true, sortBy: 'price', direction });
    await showFilter();
    expect(document.querySelector('#sort')?.classList.contains('selected')).toBe(true);
  }
  screen.tap('#resetClassicButton');
  // Three sorts and one reset have each opened the list, hence four pages.
  expect([cache.sortOptions, cache.isSortResetCalling, screen.opened.length]).toEqual([{}, true, 4]);
});

test('changes to the filter also take effect when the sort order is changed or reset', async () => {
  await openFilter();
  // This reference is kept across several page views, so the page has to change the object in
  // place; a replacement would go unnoticed here. The same holds for `classic` below.
  const { filterOptions } = screen.wrapper.getCommonSearchCache();
  const sortByPrice = (): void => screen.tap('.sortRow:nth-child(2) .sortButton');
  sortByPrice();
  // Sorting without a changed option must not mark the filter as active.
  expect(filterOptions.isFilterActive).toBe(false);
  await showFilter();
  screen.tap('#fareFilterWebSearch');
  sortByPrice();
  const { classic } = screen.wrapper.getCommonSearchFilter();
  expect([filterOptions.isFilterActive, classic.fares]).toEqual([true, ['Standard']]);
  await showFilter();
  slideTo([100, 200]);
  screen.tap('#resetClassicButton');
  expect(classic).toMatchObject({ fares: ['Standard'], price: { min: 100, max: 200 } });
});

// The code alone is ambiguous, so the type of search decides which logo folder is used.
test.each([
  ['AIR', 'air/IB.png'],
  ['MIXED', 'rail/IB.png'],
] as const)(
  'in a search by %s, a code shared by a train company and an airline has the logo %s',
  async (type, logo) => {
    await openFilter({ searchType: type });
    expect(document.querySelector('[data-code=IB] img')?.getAttribute('src')).toContain(logo);
  },
);
