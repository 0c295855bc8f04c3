import { afterEach, beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { getCalendarDay } from '#kormex/js/dates/days';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { SearchInput } from '#kormex/records/search/SearchInput';
import { createTestScreen } from '#test/modules/kormex/screen';
import { setTimeZone } from '#test/timeZone';

const screen = createTestScreen();
const { read, tap, enter } = screen;

/** Receives the search request when the form is submitted. */
const search = vi.fn<(input: SearchInput) => void>();

beforeAll(() => {
  Object.assign(globalThis, { defaultSite: '6ADA6ADA', operatingSystem: { android: true } });
});
beforeEach(async () => {
  await screen.logInAs('AWHITFIELD');
  screen.wrapper.initSearch = search;
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  search.mockClear();
});

const nice = { cityName: 'Nice', iata: 'NCE', locationCode: 'NCE', type: 2 };

/** Opens the search form with Nice as the destination. The parameters override those of the site. */
async function showForm(parameters: SiteParameters = {}): Promise<void> {
  sessionStorage.setObject('siteParameters', { ...screen.wrapper.getSiteParameters(), tripReasons: [], ...parameters });
  screen.wrapper.setArrivalLocation(nice);
  await screen.showPage('kormex/search');
}

function submit(): SearchInput | undefined {
  search.mockClear();
  tap('.footerLayout button');
  return search.mock.lastCall?.[0];
}

/** Returns the day and the hour of a date in the request: "12 8" is the 12th at 8:00. */
const formatDayAndHour = (moment?: string | null): string | undefined =>
  moment?.replace(/^.*\/0?(\d+) 0?(\d+):.*$/, '$1 $2');

const anyTime = { SITE_ACTIVATE_OSS: false, SITE_AIR_OUT_DEF_ANY_TIME: true, SITE_AIR_IN_DEF_ANY_TIME: true };

// In this test, the current time is 4:30 on the 10th.
test.each<[type: 'air' | 'airRail' | 'rail', SiteParameters, departure: string, back: string]>([
  ['air', { SITE_MIN_AVAIL_DATE_SPAN: 'H3' }, '10 8', '10 18'],
  ['air', { SITE_MIN_AVAIL_DATE_SPAN: 'H4' }, '11 8', '11 18'],
  ['air', { SITE_MIN_AVAIL_DATE_SPAN: 'D1' }, '11 8', '11 18'],
  ['air', { SITE_MIN_AVAIL_DATE_SPAN: 'M1' }, '12 8', '12 18'],
  ['air', { SITE_AIR_OUT_DEF_TIME: '2000' }, '10 20', '11 18'],
  ['air', anyTime, '10 0', '11 0'],
  ['rail', anyTime, '10 8', '12 18'],
  ['air', { SITE_AIR_OUT_DEF_TIME: 700, SITE_AIR_IN_DEF_TIME: 1900 }, '10 7', '10 19'],
  ['airRail', { SITE_RAIL_DEFAULT_TIME: null, SITE_AIR_OUT_DEF_TIME: '0700' }, '10 7', '12 18'],
])('a search by %s with %j departs on "%s" and returns on "%s"', async (tab, parameters, departure, back) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 1, 10, 4, 30) });
  await showForm({ SITE_MIN_AVAIL_DATE_SPAN: null, ...parameters });
  if (tab !== 'air') tap(`#${tab}`);
  const input = submit();
  expect([formatDayAndHour(input?.departureDate), formatDayAndHour(input?.arrivalDate)]).toEqual([departure, back]);
});

test('proposes no trip for yesterday in a time zone where the UTC date is still yesterday', async () => {
  await setTimeZone('Australia/Brisbane');
  onTestFinished(() => void setTimeZone());
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 1, 10, 6) });
  await showForm({ SITE_MIN_AVAIL_DATE_SPAN: null, ...anyTime });
  expect(formatDayAndHour(submit()?.departureDate)).toBe('10 0');
});

test('searches for the dates on the screen, even if the day on which they were proposed is over', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.UTC(2027, 1, 10, 12) });
  await showForm();
  const days = read('.dateGeneric');
  vi.setSystemTime(new Date(2027, 1, 11));
  const input = submit();
  expect([input?.departureDate, input?.arrivalDate].map((date) => date?.slice(8, 10))).toEqual(days);
});

test('a search request contains the selected options, and no fields that only other searches need', async () => {
  await showForm({ tripReasons: [{ code: 'ONLY', name: 'Work' }] });
  expect(read('#tripReason')).toEqual([]);
  enter('#depTime', '9');
  enter('#retTime', '21');
  enter('#timeWindow', '5');
  enter('#selectDropDownAIR', 'C');
  tap('.onoffswitch');
  const input = submit();
  expect(input).toMatchObject({
    ...{ tripType: 'R', searchType: 'AIR', tripReason: 'ONLY', timeWindow: '5', airCabin: 'C', isDirectTrips: true },
    departure: { cityName: 'LHR', locationCode: 'LHR', exactMatch: false, userInput: true, type: 'undefined' },
    arrival: nice,
  });
  expect(input).not.toHaveProperty('railCabin');
  expect(input).not.toHaveProperty('pageTicket');
  expect([formatDayAndHour(input?.departureDate), formatDayAndHour(input?.arrivalDate)]).toEqual([
    expect.stringMatching(/ 9$/),
    expect.stringMatching(/ 21$/),
  ]);
});

test('screen readers announce which place or date a field contains', async () => {
  await showForm();
  const day = expect.stringMatching(/^\w+ [A-Z]{3} [A-Z]{3} \d\d$/);
  const names = read('.searchPlaces .OnerowInput, .dateFileds [data-tap]');
  expect(names).toEqual([expect.stringMatching(/^From LHR/), 'To NCE Nice Nice', day, day]);
  expect(names.slice(2).map((name) => name.split(' ')[0])).toEqual(['Departure', 'Return']);
});

test('selecting another search type resets the options and the departure to their defaults', async () => {
  await showForm();
  enter('#timeWindow', '5');
  enter('#selectDropDownAIR', 'C');
  tap('#rail');
  expect(read('.tab .selected')).toEqual(['Rail', 'Round trip']);
  expect(read('#selectDropDownRAIL option:checked, #timeWindow option:checked')).toEqual(['2', 'All']);
  tap('#air');
  const input = submit();
  expect(input).toMatchObject({ timeWindow: '2', departure: { cityName: 'LHR' } });
  expect(input).not.toHaveProperty('airCabin');
});

test('the options are restored after a search for something to add to the trip plan', async () => {
  await showForm();
  enter('#timeWindow', '5');
  enter('#selectDropDownAIR', 'C');
  screen.controller.__prepareFormForAddition({ searchType: 'RAIL' });
  await showForm();
  screen.wrapper.restoreFormAfterAddition();
  await showForm();
  expect(submit()).toMatchObject({ timeWindow: '5', airCabin: 'C' });
});

test.each([
  ['3', 'H2', '3'],
  ['1', 'H18', '12'],
  ['1', 4, '4'],
])('with time windows from %s to 12 hours and the default %s, %s hours are selected', async (first, wanted, sent) => {
  const noLead = { SITE_MIN_AVAIL_DATE_SPAN: 0, SITE_TRAIN_MIN_AVAIL: 0 };
  await showForm({ ...noLead, SITE_MINIMAL_TIME_WINDOW: first, SITE_TIME_WINDOW_DEFAULT: wanted });
  expect(read('#timeWindow option:checked')).toEqual([sent]);
  expect(submit()).toMatchObject({ timeWindow: sent });
});

test('if the site has no maximum time window, its default is sent and there is no list to choose from', async () => {
  const windows = { SITE_MINIMAL_TIME_WINDOW: undefined, SITE_MAX_TIME_WINDOW_OSS: undefined };
  await showForm({ ...windows, SITE_MIN_AVAIL_DATE_SPAN: 0, SITE_TRAIN_MIN_AVAIL: 0 });
  expect(read('#timeWindow')).toEqual([]);
  expect(submit()).toMatchObject({ timeWindow: '2' });
  await showForm({ SITE_TIME_WINDOW_DEFAULT: undefined });
  expect(submit()).toMatchObject({ timeWindow: '0' });
});

test('a one-way trip has no return, and changing it back to a round trip proposes the day after the departure', async () => {
  await showForm();
  tap('#oneWay');
  expect(document.querySelector('#retTime')).toBeNull();
  expect(submit()).toMatchObject({ tripType: 'O', arrivalDate: null });
  tap('#roundTrip');
  const { departureDate, arrivalDate } = submit() as { departureDate: string; arrivalDate: string };
  expect(vanto.utils.Date.dayDifference(new Date(departureDate), new Date(arrivalDate))).toBe(1);
});

test('a return that is added to a train journey starts at the default hour for trains', async () => {
  await showForm({ ...anyTime, SITE_RAIL_IN_DEF_TIME: '1700' });
  for (const tab of ['oneWay', 'rail', 'roundTrip']) tap(`#${tab}`);
  expect(read('#retTime option:checked')).toEqual(['17:00']);
});

test('a return that was selected for the day of the departure stays on that day', async () => {
  const day = Date.UTC(2099, 4, 3, 12);
  await showForm();
  screen.wrapper.setSelectedDepartureDate(day);
  screen.wrapper.setSelectedArrivalDate(day);
  await showForm();
  expect(formatDayAndHour(submit()?.arrivalDate)).toBe('3 18');
});

test.each([
  ['America/Los_Angeles', 'Asia/Tokyo'],
  ['Asia/Tokyo', 'America/Los_Angeles'],
])('the days selected in %s stay the same when the device wakes up in %s', async (start, end) => {
  onTestFinished(() => void setTimeZone());
  const inThirdMonth = 'li:nth-child(6) td';
  await showForm();
  await setTimeZone(start);
  await screen.showPage('kormex/outboundcalendar');
  for (const day of [12, 14]) tap(`${inThirdMonth}[aria-label^="${day} "]`);
  await setTimeZone(end);
  await screen.showPage('kormex/outboundcalendar');
  expect(read(`${inThirdMonth}[aria-selected=true]`)).toEqual(['12', '14']);
  await showForm();
  expect(read('.dateGeneric')).toEqual(['12', '14']);
  const input = submit();
  expect([formatDayAndHour(input?.departureDate), formatDayAndHour(input?.arrivalDate)]).toEqual(['12 8', '14 18']);
});

test('a selected departure that has passed is replaced with a new proposal', async () => {
  screen.wrapper.setSelectedDepartureDate(Date.UTC(2020, 1, 1, 12));
  screen.wrapper.setDepartureTime('11');
  await showForm();
  expect(Date.parse(submit()?.departureDate ?? '')).toBeGreaterThan(Date.now() - 86_400_000);
});

test('a form that stays open past midnight shows and sends the new day, but not while a search is pending', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'], now: new Date(2027, 1, 10, 23, 59, 30) });
  screen.wrapper.setSelectedDepartureDate(getCalendarDay());
  await showForm({ SITE_MIN_AVAIL_DATE_SPAN: null, ...anyTime });
  // The loader that covers the page during a search sets this flag.
  kormex.appCtrl.isLoading = true;
  vi.advanceTimersByTime(60_000);
  expect(read('.dateGeneric')[0]).toBe('10');
  kormex.appCtrl.isLoading = false;
  vi.advanceTimersByTime(60_000);
  expect(read('.dateGeneric')[0]).toBe('11');
  expect(formatDayAndHour(submit()?.departureDate)).toBe('11 0');
});

test.each([
  ['another day', 15, '21', '15 21'],
  ['the new departure day', 11, '21', '11 21'],
  ['the new departure day, but too early,', 11, '8', '12 8'],
])('if a past departure moves to the next day, a return on %s is kept if possible', async (_which, day, hour, back) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 1, 10, 12) });
  await showForm({ SITE_MIN_AVAIL_DATE_SPAN: null, SITE_AIR_OUT_DEF_TIME: '0900' });
  screen.wrapper.setSelectedDepartureDate(getCalendarDay());
  screen.wrapper.setSelectedArrivalDate(getCalendarDay(new Date(2027, 1, day)));
  enter('#retTime', hour);
  tap('.onoffswitch');
  vi.setSystemTime(new Date(2027, 1, 11));
  await showForm();
  const input = submit();
  expect([formatDayAndHour(input?.departureDate), formatDayAndHour(input?.arrivalDate)]).toEqual(['11 9', back]);
  expect(input?.isDirectTrips).toBe(true);
});

test('a missing place and a missing trip reason are reported below their fields', async () => {
  await showForm({
    tripReasons: [
      { code: 'A', name: 'Audit' },
      { code: 'B', name: 'Fair', value: 'Trade fair' },
    ],
  });
  expect(read('#tripReason option')).toEqual(['Trip Reason', 'Audit', 'Trade fair']);
  screen.wrapper.setArrivalLocation(null);
  tap('.searchPlaces > .highlight');
  expect(submit()).toBeUndefined();
  const errors = read('.tooltip-error');
  expect(errors).toEqual(['This field is mandatory. (350004)', 'This field is mandatory. (350004)']);
  enter('#tripReason', 'B');
  expect(read('.tooltip-error')).toHaveLength(1);
  screen.wrapper.setDepartureLocation(nice);
  tap('.searchPlaces > .highlight');
  expect(submit()).toMatchObject({ tripReason: 'B' });
});

test.each<[string, SiteParameters, string[], string]>([
  ['all products', {}, ['Air', 'Air/Rail', 'Rail', 'Hotel'], 'cols4'],
  ['no hotels', { SITE_HOTEL: false }, ['Air', 'Air/Rail', 'Rail'], 'cols3'],
  ['trains only', { SITE_HOTEL: false, SITE_MOB_FDISPLAY_AIR: false }, ['Rail'], 'cols2'],
])('shows the search tabs of a site that sells %s', async (_what, parameters, tabs, columns) => {
  await showForm(parameters);
  expect(read('#air, #airRail, #rail, #hotel')).toEqual(tabs);
  expect(read('.tab .selected')[0]).toBe(tabs[0]);
  expect(document.querySelector('.tab')?.classList).toContain(columns);
});

test("a search type that the site doesn't offer on phones is replaced, and the departure is reset", async () => {
  screen.wrapper.setSearchType('MIXED');
  screen.wrapper.setDefaultDeparture();
  await showForm({ SITE_MOB_FDISPLAY_RAIL: false });
  expect(submit()).toMatchObject({ searchType: 'AIR', departure: { cityName: 'LHR' } });
});

test('offers separate lists of classes for flights and trains, if the site has any', async () => {
  await showForm();
  tap('#airRail');
  const readNames = () => [...document.querySelectorAll('[id^=selectDropDown]')].map((select) => select.ariaLabel);
  expect(readNames()).toEqual(['Class - Air', 'Class - Rail']);
  screen.wrapper.getRailCabins = () => null;
  await showForm();
  expect(readNames()).toEqual(['Class - Air']);
});

test("the place and dates of a mail client's event are kept when another search type is selected", async () => {
  kormex.appCtrl.getIsOutlookContext = () => true;
  const [bDateTime, eDateTime] = [new Date(2099, 4, 3, 15), new Date(2099, 4, 6, 20)];
  screen.wrapper.setSearchInput({ eLocation: 'Nice', bDateTime, eDateTime });
  await screen.showPage('kormex/search');
  tap('#airRail');
  enter('#tripReason', 'CUSTOMER');
  const input = submit();
  expect(input).toMatchObject({ searchType: 'MIXED', arrival: { cityName: 'Nice', userInput: true } });
  expect([formatDayAndHour(input?.departureDate), formatDayAndHour(input?.arrivalDate)]).toEqual(['3 15', '6 20']);
});

test("during a rebooking, the search type can't be changed and the page ticket is sent with the search", async () => {
  screen.wrapper.setIsRebooking(true);
  screen.wrapper.setPageTicket('T7');
  screen.wrapper.setDepartureTime('15');
  await showForm();
  expect(document.querySelector('.tab')?.hasAttribute('inert')).toBe(true);
  enter('#depTime', '11');
  await showForm();
  const input = submit();
  expect(input?.pageTicket).toBe('T7');
  expect(formatDayAndHour(input?.departureDate)).toMatch(/ 11$/);
});

test.each([true, false])('a search changes the booked trip only during a rebooking: %s', async (isAdded) => {
  // Opening a booked trip sets this state.
  screen.wrapper.setSummaryToPnr(true);
  screen.wrapper.setIsRebooking(isAdded);
  await showForm();
  expect(!!screen.wrapper.getSummaryToPnr()).toBe(isAdded);
});

test('the demo searches for a fixed trip, and rejects another search type, trip type or place', async () => {
  kormex.appCtrl.isDemoMode = () => true;
  await showForm();
  for (const control of ['#rail', '#oneWay', '.searchPlaces .OnerowInput']) tap(control);
  expect(screen.opened).toEqual([]);
  const refusals = screen.events.filter(({ name }) => name === 'error.display');
  expect(refusals).toHaveLength(3);
  expect(submit()).toMatchObject({ searchType: 'AIR', departure: { iata: 'MAD' }, arrival: { iata: 'MUC' } });
  tap('[aria-label="Switch departure and arrival"]');
  expect(submit()).toMatchObject({ departure: { iata: 'MUC' }, arrival: { iata: 'MAD' } });
});

test('shows the hotel search even if the refresh of its panel is delayed', async () => {
  await showForm();
  vanto.templates.RefreshManager.stop();
  tap('#hotel');
  vanto.templates.RefreshManager.resume();
  expect(document.getElementById('hotelShopperSearchDiv')?.style.display).toBe('');
});

test('the search button starts the hotel search on the hotel tab', async () => {
  await showForm();
  tap('#hotel');
  expect(screen.wrapper.getData().currentTab).toBe('HOTEL');
  kormex.appCtrl.hotelShopperLoaded = 'yes';
  tap('.footerLayout button');
  expect(screen.events.at(-1)).toEqual({ name: 'kormex.search.hotel.submit' });
});

test('the hotel tab waits up to 30 seconds for the hotel search to load', async () => {
  screen.wrapper.setDepartureLocation(nice);
  await showForm();
  vi.useFakeTimers();
  tap('#hotel');
  expect(screen.events).toContainEqual({ name: 'hotelShopper.loading', messages: ['Just a moment please'] });
  expect(document.getElementById('sharedSearchPanel')?.offsetHeight).toBe(0);
  // The loader that covers the page sets this flag.
  kormex.appCtrl.isLoading = true;
  vi.advanceTimersByTime(30_000);
  expect(screen.events.at(-1)).toMatchObject({
    messages: [{ localizedMessage: 'An error occurred while loading the hotel module' }],
  });
  tap('#air');
  // The departure is the default place again.
  expect(read('.searchPlaces .iatacode')).toEqual(['LHR', 'NCE']);
  expect(submit()).toMatchObject({ searchType: 'AIR', departure: { iata: 'LHR' } });

  // If the loader that is visible after 30 seconds belongs to a flight search, the hotel search reports no error.
  kormex.appCtrl.isLoading = false;
  tap('#hotel');
  tap('#air');
  kormex.appCtrl.isLoading = true;
  screen.events.length = 0;
  vi.advanceTimersByTime(30_000);
  expect(screen.events.map(({ name }) => name)).not.toContain('error.display');
});
