/*
 * Renders the table of outbound flights and checks its cells, its order and filters, and the card
 * that opens below a row. showTable fills the controller and the search cache first and then shows
 * the page, because the filter and the sort order are applied to what the cache holds. Rows are
 * identified by their position in the list passed in, so the tests can tell which flights were
 * moved or left out. Delayed work of the page runs on a fake clock that the tests move forward.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Recommendation } from '#kormex/records/search/Recommendation';
import type { SortOptions } from '#kormex/records/search/SearchCache';
import type { ListFilter } from '#kormex/records/search/SearchFilter';
import { createTestScreen } from '#test/modules/kormex/screen';
import { createList, createRow, createSegment } from './singleView';

const screen = createTestScreen();

beforeEach(() => {
  // Just the timeouts are faked. Scrolling and animation frames go on in real time, which is why
  // some tests also wait with waitUntil.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  sessionStorage.setObject('siteParameters', { SITE_SHOW_BAGGAGE_INFO: true });
});
afterEach(() => {
  vi.useRealTimers();
  // The operating system is global, and the iPhone test changes it.
  operatingSystem.android = true;
});

/** Shows the outbound flights of a search in the table, with the given filter and sort order. */
async function showTable(
  rows: Recommendation[],
  filter: Partial<ListFilter> = {},
  sortOptions: SortOptions = {},
): Promise<void> {
  const { controller } = screen;
  // Collects each airline code once, over all segments, so that connecting airlines can be
  // filtered too.
  const companies = [...new Set(rows.flatMap(({ segments }) => segments.map(({ company }) => company.code)))];
  controller.data.outbounds = createList(rows);
  controller.data.OutStopsList = [0, 1];
  controller.data.OutCompanyList = companies.map((code) => ({ code, name: code }));
  Object.assign(controller.getCommonSearchFilter().outbound, filter);
  const cache = controller.getCommonSearchCache();
  cache.sortOptions = sortOptions;
  // Any given key activates the filter, even with an empty list: { stops: [] } is active and
  // matches nothing, while {} leaves the table unfiltered.
  cache.filterOptions.isFilterActive = Object.keys(filter).length > 0;
  await screen.showPage('kormex/outbound');
}

/**
 * An ID such as "2masterTrForToggle" starts with the index of the row in the original list, and
 * parseInt stops at the first letter.
 */
const getRowIndexes = (): number[] =>
  [...document.querySelectorAll('.masterTrForToggle')].map(({ id }) => Number.parseInt(id, 10));
const readFlight = (): string => screen.read('.masterTrForToggle td:first-child')[0];
const readCells = (): string[] => screen.read('.highlightBox');
const getOpenRowId = (): string | undefined => document.querySelector('.masterTrForExpand:not([hidden])')?.id;

const ba = { code: 'BA', name: 'British Airways' };
/**
 * This name has 20 characters and is shortened to "Airline of Twenty ...", whereas "British
 * Airways" with 15 is shown whole.
 */
const long = { code: 'XX', name: 'Airline of Twenty CC' };
const operated = (code: string | null) => ({ operatedCompany: { code, name: 'Cimber' } });

test('each price is described by its flight for screen readers', async () => {
  await showTable([createRow([1]), createRow([1, 2], [createSegment('LHR', 'CPH', 60, 60, { company: ba })])]);
  const prices = [...document.querySelectorAll('[data-index]')];
  const flights = prices.map((price) => price.ariaDescribedByElements?.map(({ textContent }) => textContent).join());
  // The first row has one price and the second has two, so the time of the second flight appears
  // twice.
  expect(flights.map((text) => text?.match(/\d\d:\d\d/)?.[0])).toEqual(['08:00', '09:00', '09:00']);
});

// Segments start a number of minutes after 08:00 and last for a number of minutes. Starting at 900
// gives 23:00; the second segment ends at 1000 + 60 = 1060, which is 01:40 on the next day and 160
// minutes, or 2h40m, after departure. An operator is shown by its code, or by its name if it has
// none. A booking by the traveller takes precedence over those of others.
test.each<[string, Recommendation, string]>([
  ['a direct flight', createRow([1]), 'British Airways LHR CPH 08:00 (1h00m) 09:00'],
  [
    'a stop, an arrival on the next day and other operators',
    createRow(
      [1],
      [
        createSegment('LHR', 'CDG', 900, 60, { company: ba, ...operated('MT') }),
        createSegment('ORY', 'CPH', 1000, 60, operated(null)),
      ],
    ),
    'British Airways LHR 1 CPH 23:00 (2h40m) +1 day(s) 01:40 Operated by MT, Cimber',
  ],
  [
    'operators without codes',
    createRow(
      [1],
      [
        createSegment('LHR', 'CDG', 0, 60, operated(null)),
        createSegment('CDG', 'CPH', 100, 60, { operatedCompany: { code: null, name: 'Jazz' } }),
      ],
    ),
    'British Airways LHR 1 CPH 08:00 (2h40m) 10:40 Operated by Cimber, Jazz',
  ],
  [
    'a long airline name and a previous booking',
    createRow([1], [createSegment('LHR', 'CPH', 0, 60, { company: long })], {
      businessSearchInfo: { userPastBooking: true, otherTravellersBookings: 1 },
    }),
    'Airline of Twenty ... LHR CPH 08:00 (1h00m) 09:00 Booked Previously',
  ],
  [
    'bookings by other travellers',
    createRow([1], [createSegment('LHR', 'CPH', 0, 60, { company: { code: 'SK', name: null } })], {
      businessSearchInfo: { userPastBooking: 0, otherTravellersBookings: 0.3 },
    }),
    'SK LHR CPH 08:00 (1h00m) 09:00 Frequently Booked',
  ],
  [
    'a train',
    createRow([1], undefined, { productType: 'RAIL' }),
    'British Airways Heathrow 08:00 (1h00m) 09:00 Kastrup',
  ],
])('the flight column shows %s', async (_name, row, text) => {
  await showTable([row]);
  expect(readFlight()).toBe(text);
});

test('a price appears in the column of its fare group, with its fare family, policy mark and baggage mark', async () => {
  const row = createRow([100, null, 300], undefined, {
    baggages: [
      { fareGroupId: 0, segmentbaggages: ['0'] },
      { fareGroupId: 2, segmentbaggages: ['2'] },
    ],
    fareFamilyList: [{ fareGroupId: 2, fareFamilyServices: [null, { code: '<b>FLEX</b>', name: null }] }],
  });
  // The null above creates no price, so index 1 is the price of 300 in the third column.
  row.prices[1].inPolicy = false;
  const known = { fareGroupId: 1, segmentbaggages: ['1'] };
  await showTable([row, createRow([1, 2, 3], undefined, { baggages: [known, { fareGroupId: 2 }] })]);
  // The fare family has no name, so its code is shown. The tags must appear as text and not be
  // interpreted as markup.
  expect(readCells()).toEqual(['100 EUR', '--', '<b>FLEX</b> 300 EUR', '1 EUR', '2 EUR', '3 EUR']);
  const marks = [...document.querySelectorAll('.highlightBox')].map((cell) =>
    [...cell.querySelectorAll('[role=img]')].map((mark) => mark.ariaLabel),
  );
  // The count "0" gives "No bag", and "1" or "2" gives "Bag included". A fare group without an
  // entry, or with an entry that has no counts, gets no baggage mark.
  expect(marks).toEqual([
    ['In policy', 'No bag'],
    [],
    ['Out of policy', 'Bag included'],
    ['In policy'],
    ['In policy', 'Bag included'],
    ['In policy'],
  ]);
  // This price has neither baggage information nor a fare family.
  screen.tap('[data-index="1,0"]');
  expect(screen.wrapper.getSelectedFlight()).toMatchObject({ baggage: undefined, fareFamilyServices: undefined });
});

const sorted = [
  createRow([300], [createSegment('LHR', 'CPH', 65, 120)]),
  createRow([100], [createSegment('LHR', 'CPH', 30, 70)]),
  createRow([200], [createSegment('LHR', 'CPH', 30, 600)]),
];

// Descending order is the exact reverse of ascending order, even for rows 1 and 2, which both
// depart 30 minutes after 08:00.
test.each<[SortOptions, number[]]>([
  [{}, [0, 1, 2]],
  [{ sortBy: 'default', direction: 'desc' }, [2, 1, 0]],
  [{ sortBy: 'price', direction: 'asc' }, [1, 2, 0]],
  [{ sortBy: 'depTimeOut', direction: 'asc' }, [1, 2, 0]],
  [{ sortBy: 'depTimeOut', direction: 'desc' }, [0, 2, 1]],
  [{ sortBy: 'duration', direction: 'asc' }, [1, 0, 2]],
])('the sort options %j put the rows in the order %j', async (order, rows) => {
  await showTable(sorted, {}, order);
  expect(getRowIndexes()).toEqual(rows);
});

const sk = { company: { code: 'SK', name: 'SAS' } };
const various = [
  createRow([100, 900]),
  createRow([500, 600], [createSegment('LHR', 'CPH', 0, 60, sk)]),
  createRow([300, 400], [createSegment('LHR', 'CDG'), createSegment('CDG', 'CPH', 90, 60, sk)]),
];

// The limits of the price range are included: row 2 stays because of its price of exactly 400. The
// airlines to show come from selectedCompany, in either case of letters, and one matching segment
// is enough. With company alone, no row is left.
test.each<[Partial<ListFilter>, number[]]>([
  [{ stops: ['1'] }, [2]],
  [{ company: ['BA'], selectedCompany: ['sk'] }, [1, 2]],
  [{ price: { min: 400, max: 600 } }, [1, 2]],
  [{ price: { min: 400, max: 600 }, stops: ['0'] }, [1]],
  [{ stops: [] }, []],
  [{ company: ['BA', 'SK'] }, []],
])('the filter %j leaves the rows %j', async (filter, rows) => {
  await showTable(various, filter);
  expect(getRowIndexes()).toEqual(rows);
});

test('a filter that matches no flights can be reset', async () => {
  await showTable(various, { stops: [] });
  expect(screen.read('#noDataWithFilter')).toEqual([
    'No result found. Please check or reset your filter settings. Reset',
  ]);
  screen.tap('.resetButton');
  // The rows are back at once, before the clock is moved for delayed work.
  expect(getRowIndexes()).toEqual([0, 1, 2]);
  vi.advanceTimersByTime(2000);
  expect(screen.events.map(({ name }) => name)).toContain('search.loaded');
});

test('the price slider ranges from the lowest to the highest price', async () => {
  await showTable([createRow([100.4, 900.5])]);
  // The limits are whole numbers that still enclose both prices: 100.4 becomes 100 and 900.5
  // becomes 901.
  expect(screen.controller.getCommonSearchCache().filterOptions).toMatchObject({ minPrice: 100, maxPrice: 901 });
});

test('a price without an amount is shown as "--", and is ignored by the sort order and the price range', async () => {
  const rows = [createRow([300, 500]), createRow([100, 1200]), createRow([200])];
  // Covers null, text with a thousands separator and a missing property. Row 0 is then sorted by
  // its remaining price of 500, and row 2, which has none, comes last.
  rows[0].prices[0].displayedAmount = null;
  rows[1].prices[1].displayedAmount = '1,200.00';
  delete rows[2].prices[0].displayedAmount;
  await showTable(rows, {}, { sortBy: 'price', direction: 'asc' });
  expect(getRowIndexes()).toEqual([1, 0, 2]);
  expect(readCells()).toEqual(['100 EUR', '1200 EUR', '--', '500 EUR', '--', '--']);
  expect(screen.controller.getCommonSearchCache().filterOptions).toMatchObject({ minPrice: 100, maxPrice: 1200 });
});

test('tapping a price opens its card below the row, and tapping it again closes the card', async () => {
  await showTable(various);
  // Kept for the comparison at the end, which proves that opening and closing cards leaves the
  // existing row element in place.
  const row = document.getElementById('0masterTrForToggle');
  screen.tap('[data-index="0,1"]');
  expect([getOpenRowId(), screen.wrapper.getSelectedFlight()?.price.displayedAmount]).toEqual([
    '0masterTrForExpand',
    '900',
  ]);
  // The first tap moves the card from row 0 to row 2. The second stays in that row and must switch
  // the price instead of closing the card.
  for (const [index, price] of [
    ['2,1', '400 EUR'],
    ['2,0', '300 EUR'],
  ]) {
    screen.tap(`[data-index="${index}"]`);
    expect([getOpenRowId(), screen.read('.masterTrForExpand .chosenPrice')]).toEqual(['2masterTrForExpand', [price]]);
  }
  expect(screen.wrapper.fareDetails).toMatchObject({ outBoundData: { prIndex: 2 }, inBoundData: {} });
  screen.tap('[data-index="2,0"]');
  // The row isn't necessarily hidden right after the tap, so the test waits for it.
  await vi.waitUntil(() => !getOpenRowId());
  expect(document.getElementById('0masterTrForToggle')).toBe(row);
});

test('a card that fits below the table header is scrolled fully into view', async () => {
  await showTable([createRow([1]), createRow([1]), createRow([1])]);
  const find = (selector: string) => document.querySelector(selector) as HTMLElement;
  const area = find('#loginWrapper');
  // Opens a first card just to measure it. The area is then made high enough for the table header
  // and one card, with 30 pixels to spare.
  screen.tap('[data-index="0,0"]');
  const height = find('#tableBoundHead').offsetHeight + find('.sliderContentAlignSub').offsetHeight + 30;
  Object.assign(area.style, { height: `${height}px`, overflow: 'auto' });
  screen.tap('[data-index="2,0"]');
  // Rounding down keeps fractions of a pixel from failing the comparison.
  const getBottom = (element: HTMLElement): number => Math.floor(element.getBoundingClientRect().bottom);
  await vi.waitUntil(() => getBottom(find('.sliderContentAlignSub')) <= getBottom(area));
});

test("a price that the filter excludes can't be opened", async () => {
  await showTable(various, { price: { min: 400, max: 600 } });
  // Row 2 remains because of its second price, but its first price of 300 is below the range and
  // is shown like a missing one.
  expect(readCells().slice(-2)).toEqual(['--', '400 EUR']);
  screen.tap('[data-index="2,0"]');
  expect(getOpenRowId()).toBeUndefined();
});

test('a wide table can be made compact, and stays compact when a price is opened', async () => {
  await showTable([createRow([1, 2, 3])]);
  expect(document.getElementById('moreLessOptions')).toBeNull();
  await showTable([createRow([1, 2, 3, 4, 5])]);
  const getTableClass = (): string | undefined => document.getElementById('boundTables')?.className;
  expect(getTableClass()).toBe('widest');
  screen.tap('#moreLessOptions');
  // Opening a price must not switch the table back to its wide layout.
  screen.tap('[data-index="0,4"]');
  expect(getTableClass()).toBe('compact');
  expect(screen.wrapper.getLimitFareSV()).toBe(false);
  screen.tap('#moreLessOptions');
  expect(getTableClass()).toBe('widest');
});

test('on an iPhone, the scroll area is updated after a card has opened and after the layout has changed', async () => {
  const countUpdates = (): number => screen.events.filter(({ name }) => name === 'refresh.Iscroller').length;
  operatingSystem.android = false;
  await showTable([createRow([1, 2, 3, 4])]);
  // The index of each step is also the number of updates so far. The tap itself must add none; the
  // update follows within 500 ms, when the new height is known.
  for (const [count, selector] of ['[data-index="0,0"]', '#moreLessOptions'].entries()) {
    screen.tap(selector);
    expect(countUpdates()).toBe(count);
    vi.advanceTimersByTime(500);
    expect(countUpdates()).toBe(count + 1);
  }
});

test('rows are rendered as the traveller scrolls towards them', async () => {
  await showTable(Array.from({ length: 100 }, () => createRow([1])));
  const area = document.getElementById('loginWrapper') as HTMLElement;
  // A low scroll area makes most of the 100 rows lie outside the view, so they are not rendered at
  // first.
  Object.assign(area.style, { height: '300px', overflow: 'auto' });
  const first = getRowIndexes().length;
  expect(first).toBeLessThan(30);
  vi.advanceTimersByTime(1000);
  // Scrolls a little further at each attempt, since new rows appear some time after the scrolling.
  await vi.waitUntil(() => {
    area.scrollTop += 200;
    return getRowIndexes().length > first;
  });
  expect(getRowIndexes().length).toBeLessThan(100);
  await vi.waitUntil(() => {
    area.scrollTop = area.scrollHeight;
    return getRowIndexes().length === 100;
  });
  // Rows that were rendered earlier stay in the table, and the new ones follow in order without
  // gaps or duplicates.
  expect(getRowIndexes()).toEqual([...Array(100).keys()]);
});

test.each([
  [1, [4, 6]],
  [3, [4, 2, 2, 2]],
])('with %i fare groups, the flights take up four tenths of the table width', async (count, tenths) => {
  await showTable([createRow(Array(count).fill(1))]);
  const widths = [...document.querySelectorAll('#tableBoundHead th')].map((cell) => cell.clientWidth);
  const all = document.getElementById('tableBoundHead')?.clientWidth ?? 0;
  // Rounds each width to tenths of the table. The six tenths beside the flights are divided
  // evenly, so three fare groups get two each.
  expect(widths.map((width) => Math.round((10 * width) / all))).toEqual(tenths);
});

test('a response without flights shows "No Result"', async () => {
  await showTable([createRow([1])]);
  // The list of recommendations is null here rather than empty, and the page has to accept that.
  screen.controller.data.outbounds = { fareGroups: [], recommendations: null, boundNumber: 0 };
  await screen.showPage('kormex/outbound');
  expect(screen.read('.totalResults')).toEqual(['No Result']);
});
