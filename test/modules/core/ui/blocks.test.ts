/*
 * These tests render the small building blocks of pages, such as dates, cards, flight rows and
 * widgets, and compare their visible text with exact expectations. Most blocks are shown with the
 * wrapper of a main controller that is new for each test, so a test that depends on the page or
 * the site parameters replaces methods of that controller before it renders. Many tests end by
 * taking the recorded errors, which proves that rendering reported nothing unexpected.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { PageId } from '#kormex/cfg/PageId';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import { takeErrors } from '#test/framework';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';
import { defineTemplate, show } from '#test/vanto/templates/screen';

let main: ReturnType<typeof createMainController>;

beforeAll(startMainController);
beforeEach(() => {
  main = createMainController();
});
// Blocks rendered by one test would otherwise stay in the page, and replaced methods of shared
// objects such as kormex.appCtrl would affect the next test.
afterEach(() => {
  vi.restoreAllMocks();
  document.body.innerHTML = '';
});

async function showBlock(name: string, data: object): Promise<HTMLElement> {
  return (await show(`modules.core.ui.${name}`, { data, moduleCtrl: main.wrapper as never })).div;
}

/**
 * Runs of white space and non-breaking spaces become one space, so expectations don't depend on
 * the markup's line breaks. The texts come in document order, whatever the order of the selectors.
 */
const textsOf = (element: Element, selector: string): (string | undefined)[] =>
  [...element.querySelectorAll(selector)].map(({ textContent }) => textContent?.replace(/[\s\u00a0]+/g, ' ').trim());

/**
 * A date in the form of a string with a constructor call. Months count from zero, so 9 is October,
 * and this is Wednesday, 8 October 2014 at 13:15.
 */
const october = { json: 'new Date(2014,9,8,13,15,0)' };

// A date may be an object with json or jsonForTime, or a real Date. The time appears only in the
// cases that ask for it.
test.each<[data: object, expected: string[]]>([
  [{ dateToDisplay: october, align: 'right', sizeToDisplay: 'small', time: true }, ['WED', 'OCT', '08', '13:15']],
  [{ dateToDisplay: { jsonForTime: 'new Date(1970,0,1,0,3,0)' }, time: true }, ['THU', 'JAN', '01', '00:03']],
  [{ dateToDisplay: new Date(2015, 7, 3) }, ['MON', 'AUG', '03']],
])('the date block for %o shows %j', async (data, expected) => {
  const div = await showBlock('common.CardDate', data);
  // The mere presence of the key decides which alignment is expected, so a new case with a left
  // alignment can't pass `align` without changing this line.
  const isRight = 'align' in data;
  expect(div.querySelector(isRight ? '.rightAlign' : '.leftAlign')).not.toBeNull();
  expect(textsOf(div, '.dayGeneric, .monthGeneric, .dateGeneric, .timeGeneric')).toEqual(expected);
  expect(takeErrors()).toEqual([]);
});

test.each([
  ['fr_FR', ['MAR', 'JUIL', '06']],
  ['ar_SA', ['ثلاثاء', 'يوليو', '06']],
])('the date block in %s shows the complete short names of day and month', async (locale, expected) => {
  const setLanguage = (name: string): Promise<unknown> =>
    new Promise((resolve) => vanto.core.environment.Environment.setLanguage(name, resolve));
  await setLanguage(locale);
  const div = await showBlock('common.CardDate', { dateToDisplay: new Date(2027, 6, 6) });
  const texts = textsOf(div, '.dayGeneric, .monthGeneric, .dateGeneric');
  // The language is global to the page. It is restored before the assertion, so a wrong text can't
  // leave later tests in another language.
  await setLanguage('en_US');
  expect(texts).toEqual(expected);
});

test('a date string that would run a script is rejected', async () => {
  // The string has the outer form of a date, but its argument is a call instead of numbers. The
  // block must then omit the date and log an error, not evaluate the string.
  const div = await showBlock('common.CardDate', { dateToDisplay: { json: 'new Date(alert(1))' } });
  expect(div.querySelector('.dateHolderGeneric')).toBeNull();
  expect(takeErrors()).toEqual(['ItineraryUtil::getTheDate only accept object that has either json or jsonForTime']);
});

// A positive stay other than one day gets an upper-case plural, one day keeps the label as it was
// passed, and zero or negative stays show "Day". Without a unit there is no label at all.
test.each<[days: number, label: string | undefined, expected: string[]]>([
  [3, 'NIGHT', ['NIGHTS']],
  [1, 'night', ['night']],
  [3, 'day', ['DAYS']],
  [0, 'DAY', ['Day']],
  [-2, 'day', ['Day']],
  [2, undefined, []],
])('a stay of %i days with the unit "%s" has the label %j', async (days, label, expected) => {
  const departureDate = new Date(2014, 9, 8, 23);
  // The hours make the elapsed time shorter than the difference of the dates. From 8 October 23:00
  // to 11 October 01:00 only 50 hours pass, yet the stay must count as 3 days. For 0 days, the
  // arrival is even earlier than the departure.
  const arrivalDate = new Date(2014, 9, 8 + days, 1);
  const div = await showBlock('common.CheckInCheckOutDate', { departureDate, arrivalDate, label });
  expect(textsOf(div, '.dateGeneric')).toEqual(['08', String(8 + days).padStart(2, '0')]);
  expect([textsOf(div, 'svg text'), textsOf(div, '.diffLabel')]).toEqual([[String(days)], expected]);
  expect(takeErrors()).toEqual([]);
});

// The title is split at ">", and each part gets its own element, the second one with the sign in
// front. A part that reads "null" is dropped, and so is a third part.
test.each([
  ['Paris > London', ['Paris', '> London']],
  ['null > London', ['London']],
  ['Paris > ', ['Paris', '>']],
  ['A > B > C', ['A', '> B']],
  ['Paris', ['Paris']],
])('the card title "%s" is shown as %j', async (title, expected) => {
  expect(textsOf(await showBlock('card.BaseRetrieveCard', { title }), '.title')).toEqual(expected);
  expect(takeErrors()).toEqual([]);
});

const pnr = { containingAirSegment: true, containingHotelSegment: true };
const trip = { title: 'Paris > Rome', cardDate: true, dateToDisplay: new Date(2015, 8, 1), pnr };

test('the card of a trip shows its name, date and status, and an icon for each kind of element', async () => {
  const status = { message: 'Delayed' };
  const own = { pnrContent: 'ABC123', approvalStatus: 'Confirmed', tripName: 'Fair <1>', status };
  const div = await showBlock('card.TripListCard', { ...trip, ...own });
  expect(textsOf(div, '.card > *')).toEqual(['Paris > Rome TUE SEP 01', 'Fair <1>', 'ABC123 Confirmed']);
  // One icon each for the air and the hotel segment that `pnr` declares.
  expect(div.querySelectorAll('.cardContent svg')).toHaveLength(2);
  // The first card received the same status, but its texts don't contain the message. Here
  // displayFlightStatInfo is set, and the message appears.
  const delayed = await showBlock('card.TripListCard', { ...trip, status, pnr: { displayFlightStatInfo: true } });
  expect(textsOf(delayed, '.tripChangeDetails')).toEqual(['Delayed']);
  expect(takeErrors()).toEqual([]);
});

test('the card of a trip that awaits approval shows the traveller, and the deadline if there is one', async () => {
  const approval = { expiryDate: new Date(2015, 7, 3), recordLocator: 'ABC123', firstName: 'Anna', lastName: 'Weber' };
  const div = await showBlock('card.TripListCard', { ...trip, ...approval, isApprovalFlow: true });
  expect(textsOf(div, '.cols2')).toEqual(['Approve by - 03 AUG 2015 ABC123', 'Anna Weber']);
  // Without an expiry date, the whole phrase "Approve by" disappears and the record locator stands
  // alone.
  const open = await showBlock('card.TripListCard', { ...trip, ...approval, expiryDate: null, isApprovalFlow: true });
  expect(textsOf(open, '.cols2')).toEqual(['ABC123', 'Anna Weber']);
  expect(takeErrors()).toEqual([]);
});

test('when the device is offline, the card of a trip shows whether the trip is stored', async () => {
  // This is a plain assignment, which vi.restoreAllMocks doesn't undo, so the test has to set it
  // back itself.
  JSONData.isApp = true;
  vi.spyOn(kormex.appCtrl, 'isOnline').mockReturnValue(false);
  const stored = await showBlock('card.TripListCard', { ...trip, isPnrAvailable: true });
  const fill = (element: Element, name: string): string =>
    getComputedStyle(element.querySelector(`.${name} svg`) as Element).fill;
  expect(fill(stored, 'offSvgOn')).toBe('rgb(0, 215, 40)');
  expect(fill(await showBlock('card.TripListCard', trip), 'offSvgOff')).not.toBe('rgb(0, 215, 40)');
  // The device still counts as offline, since the spy stays active until the test ends. The
  // missing icon is therefore due to isApp alone.
  JSONData.isApp = false;
  expect((await showBlock('card.TripListCard', trip)).querySelector('.offSvgOff')).toBeNull();
});

/**
 * The values cover special cases of the format: a terminal that is only a non-breaking space
 * counts as none, and the duration "5h51d" means 5 hours, 5 minutes and 1 day.
 */
const leg = {
  departureTime: '13:15',
  arrivalTime: '15:40',
  departureLocation: 'Paris/Orly,Paris',
  arrivalLocation: 'Gatwick,London,GB',
  departureLocationCode: 'ORY',
  arrivalLocationCode: 'LGW',
  departureTerminal: '&nbsp;',
  arrivalTerminal: 'N',
  duration: '5h51d',
  type: 'AIR',
  company: { name: 'Air France', code: 'AF' },
};
const label = { scheduleDeparture: 'Scheduled', estimatedDeparture: 'Estimated' };

test('a flight row shows the times and places, and any changes to them', async () => {
  const plain = await showBlock('common.LocationTimeStopOver', { ...leg, stops: 1, daysDiff: '1', status: '' });
  expect(textsOf(plain, '.time, .locationDisplay')).toEqual([
    '13:15',
    'Paris/ Orly, Paris',
    '15:40',
    'Gatwick, London',
  ]);
  // The middle column has the number of stops and then the duration, with its minutes padded to
  // two digits: "5h51d" becomes "5h05 +1d".
  expect(textsOf(plain, '.stopOver > *')).toEqual(['ORY', '1 5h05 +1d', 'LGW N']);
  const status = { label, changes: { departureTime: '13:55', arrivalTerminal: 'S' } };
  // The comma in "Washington, DC" is followed by a space and doesn't separate parts, so the place
  // has two parts and both are shown. "Gatwick,London,GB" has three, and the last is left out.
  const arrivalLocation = 'Washington, DC,Dulles/IAD';
  const delayed = await showBlock('common.LocationTimeStopOver', { ...leg, arrivalLocation, status });
  expect(textsOf(delayed, '.locationDisplay')).toEqual(['Paris/ Orly, Paris', 'Washington, DC, Dulles/ IAD']);
  // Only the departure time has changed, so it appears as scheduled and as estimated, while the
  // arrival keeps its single time.
  expect(textsOf(delayed, '.fontBold, .estimatedDetails, .time')).toEqual([
    'Scheduled 13:15',
    'Estimated',
    '13:55',
    '15:40',
  ]);
  expect(textsOf(delayed, '.estimatedTime')).toEqual(['13:55', 'S']);
  expect(takeErrors()).toEqual([]);
});

// A preference level of 0 still gives one star, and only a missing vendor gives none. An allowance
// of "0" keeps the baggage icon but without a number. Rail segments and sites without either
// parameter have no icon.
test.each<[data: object, site: Record<string, unknown>, stars: number, baggage: string[]]>([
  [{ preferredVendor: { levelOfPref: 3 }, baggageAllowance: '2' }, { SITE_SHOW_BAGGAGE_INFO: true }, 3, ['2']],
  [{ preferredVendor: { levelOfPref: 0 }, baggageAllowance: '0' }, { SITE_ACTIVATE_FARE_FAMILY: true }, 1, ['']],
  [{ baggageAllowance: '2', type: 'RAIL' }, { SITE_SHOW_BAGGAGE_INFO: true }, 0, []],
  [{ baggageAllowance: '2' }, {}, 0, []],
])('the carrier row of %o on the site %o has %i stars and the baggage %j', async (data, site, stars, baggage) => {
  vi.spyOn(main.controller, 'getSiteParameters').mockReturnValue(site);
  const details = { detailsRequired: true, tripNumber: '12', fareGroupName: 'Flex' };
  const div = await showBlock('common.LocationTimeStopOver', { ...leg, ...details, ...data });
  expect(textsOf(div, '.titleContent')).toEqual(['Air France AF 12']);
  expect(div.querySelectorAll('.titleContentStar svg')).toHaveLength(stars);
  expect(textsOf(div, '.iconXXSmall')).toEqual(baggage);
  expect(takeErrors()).toEqual([]);
});

test('a flight row shows how many days later the flight arrives, and on the trip plan page a link to the fare family', async () => {
  vi.spyOn(main.controller, 'getCurrentLayout').mockReturnValue('kormex/summary');
  vi.spyOn(main.controller, 'getSiteParameters').mockReturnValue({ SITE_SHOW_BAGGAGE_INFO: true });
  const fareFamilyInfo = { fareFamilyName: 'Flex', segmentInfo: {} };
  const div = await showBlock('common.LocationTimeStopOver', {
    ...leg,
    departureTerminal: 'T.8',
    arrivalTerminal: 'T.5',
    detailsRequired: true,
    daysDiff: '1',
    fareFamilyInfo,
  });
  expect([textsOf(div, '.timeChange'), textsOf(div, '.fareFamilyLink')]).toEqual([['+1 day(s)'], ['Flex']]);
  // A range around the contents measures the text itself. The boxes of the elements could be wider
  // than their text and would hide or feign a gap.
  const [left, day, right] = ['.terminalInfo', '.timeChange', ':nth-child(3) > .terminalInfo'].map((selector) => {
    const text = document.createRange();
    text.selectNodeContents(div.querySelector(`.stopOver ${selector}`) as Element);
    return text.getBoundingClientRect();
  });
  // The smaller of the two gaps has to exceed 8 pixels, so neither terminal may come too close to
  // the day difference.
  expect(
    Math.min(day.left - left.right, right.left - day.right),
    'The day difference must not touch the terminals',
  ).toBeGreaterThan(8);
});

test('a card of an unknown type has a title and an empty body', async () => {
  const div = await showBlock('card.BaseSegmentCard', { type: 'SHIP', title: 'Ferry' });
  expect(textsOf(div, '.title, .cardContent')).toEqual(['Ferry', '']);
  expect(div.querySelector('.cardContent > *')).toBeNull();
  expect(takeErrors()).toEqual([]);
});

// The trip confirmation shows the fare family unless its parameter is explicitly false, and
// SITE_SHOW_BAGGAGE_INFO doesn't outweigh that. The segment details show none even if the
// parameter is true.
test.each<[page: PageId, site: SiteParameters, families: string[]]>([
  ['kormex/summary', {}, []],
  ['kormex/tripConfirmation', {}, ['Flex']],
  ['kormex/tripConfirmation', { SITE_ACTIVATE_FARE_FAMILY: false, SITE_SHOW_BAGGAGE_INFO: true }, []],
  ['kormex/segmentDetails', { SITE_ACTIVATE_FARE_FAMILY: true }, []],
])('the page "%s" with the site parameters %o shows the fare families %j', async (layout, site, families) => {
  vi.spyOn(main.controller, 'getCurrentLayout').mockReturnValue(layout);
  vi.spyOn(main.controller, 'getSiteParameters').mockReturnValue(site);
  const fareFamilyInfo = { fareFamilyName: 'Flex', segmentInfo: {} };
  const div = await showBlock('common.LocationTimeStopOver', { ...leg, detailsRequired: true, fareFamilyInfo });
  expect(textsOf(div, '.fareFamilyLink')).toEqual(families);
});

test('a logo that fails to load is replaced by the default logo, which is tried only once', async () => {
  const div = await showBlock('common.LocationTimeStopOver', {
    ...leg,
    isImageRequired: true,
    imageType: 'custom',
    company: { name: 'None', code: '??' },
  });
  const logo = div.querySelector('img') as HTMLImageElement;
  // The browser reports the failed image asynchronously, so the replacement has to be awaited.
  await vi.waitFor(() => expect(logo.src).toContain('icons/default_provider.png'));
  // The handler must be gone by now. If it stayed, a default logo that failed as well would
  // trigger it again and again.
  expect(logo.onerror).toBeNull();
});

test('in a mail client, flight rows have another format', async () => {
  // Unlike in the normal row, "5h51d" stays as it is, and the arrival keeps its country. A
  // duration without hours, such as "45", results in an empty text.
  for (const [duration, expected] of [
    ['2h5m', '2h05m'],
    ['5h51d', '5h51d'],
    ['45', ''],
  ]) {
    const div = await showBlock('common.LocationTimeStopOverOutlook', { ...leg, duration, daysDiff: '1' });
    expect(textsOf(div, '.timeChange')).toEqual([expected]);
    expect(textsOf(div, '.airportname, .timeOut')).toEqual([
      '13:15',
      '15:40',
      'Paris/Orly, Paris',
      'Gatwick, London, GB',
    ]);
  }
  // The day difference takes the place of the duration only if the duration is empty. The
  // durations above were shown without it, although they had the same daysDiff.
  const night = await showBlock('common.LocationTimeStopOverOutlook', { ...leg, duration: '', daysDiff: '1' });
  expect(textsOf(night, '.timeChange')).toEqual(['+1 day(s)']);
  expect(takeErrors()).toEqual([]);
});

test('the date widgets show dates and stays, and a text if a date is missing', async () => {
  const wlibs = ", $wlibs: { kormex: 'modules.kormex.widgets.KoRMMobileWidgetsLib' }";
  const widgets = [
    'CardDate { date: data.date, timeRequired: true }',
    'CardDate { date: data.serverDate, isRightAlign: true }',
    'CardDate {}',
    'CardCheckInCheckOut { checkin: data.date, checkout: data.later }',
    'CardCheckInCheckOut { checkin: data.date }',
  ];
  const markup = widgets.map((widget) => `<section>{@kormex:${widget}/}</section>`).join('');
  defineTemplate('test.Widgets', `{macro main()}${markup}{/macro}`, wlibs);
  // The stay lasts little more than 3 days by the clock, from 7 October 23:25 to 11 October 01:00,
  // but the widget must show the difference of the dates, which is 4.
  const data = { date: new Date(2014, 9, 7, 23, 25), later: new Date(2014, 9, 11, 1), serverDate: october };
  const { div } = await show('test.Widgets', { data });
  expect(textsOf(div, 'section')).toEqual([
    'Tue Oct 07 23:25',
    'Wed Oct 08',
    'Need a valide date',
    'Sat Oct 11 4 Tue Oct 07',
    'Need a valid checkin and checkout date as parameters',
  ]);
  const left = (selector: string): number => (div.querySelector(selector) as Element).getBoundingClientRect().left;
  // In the document, the check-out date comes before the check-in date, as the expected text
  // shows. On the screen, the check-in date must still be on the left.
  expect(left('.dateBlock:last-child')).toBeLessThan(left('.dateBlock:first-child'));
  expect(takeErrors()).toEqual([]);
});
