/*
 * Renders the header and the side menu on a test screen and checks the texts they show, the
 * entries they offer and what a tap does. Each test first replaces methods of the controller
 * wrapper with fixed values, then shows the template, and finally reads the page or the events and
 * page changes that the screen has recorded. Several cases pass markup as data, which must appear
 * as text. Mocks and the demo mode are reset after each test.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import type { PageId } from '#kormex/cfg/PageId';
import { createTestScreen } from '#test/modules/kormex/screen';
import { show } from '#test/vanto/templates/screen';

const screen = createTestScreen();
const { read, tap } = screen;

beforeEach(() => {
  JSONData.isApp = true;
});
afterEach(() => {
  vi.restoreAllMocks();
  kormex.appCtrl.setDemoMode(false);
});

/** Replaces methods of the controller with functions that return these values. */
function mockControllerValues(values: Record<string, unknown>): void {
  // Each value is wrapped in a function because the templates call these names as methods. The new
  // properties belong to the wrapper object itself and hide the methods of its class.
  for (const [name, value] of Object.entries(values)) Object.assign(screen.wrapper, { [name]: () => value });
}

describe('the header', () => {
  async function showHeader(name: string, values: Record<string, unknown> = {}): Promise<void> {
    // The real page configuration supplies the bundle, the key and the kind of button by position,
    // so the header is tested with the same settings as in the application.
    const [bundle, key, , button] = new modules.kormex.cfg.FlowCfg()[`kormex/${name}` as PageId];
    const getData = () => ({ pageData: { myId: `kormex-${name}`, bundle, key } });
    // The header learns from the page engine which page is open, so this stub must be in place
    // before the template is shown.
    kormex.appCtrl.pageEngine = { currentPageId: `kormex/${name}`, getData, $dispose() {} } as never;
    mockControllerValues(values);
    await show('modules.kormex.pageEngine.templates.Navigation', {
      moduleCtrl: screen.wrapper as never,
      args: [button],
    });
  }

  // The two names differ so that a title reveals which of them it was built from.
  const place = (name: string) => ({ cityName: name, locationName: `${name} STATION` });
  // The itinerary ends in Saint-Denis but its last segment in Nice. A flight title uses the last
  // segment, a rail title the itinerary, and an external provider the location names. Oslo, where
  // the first segment ends, must not appear.
  const element = (type: string) => ({
    getSelectedPnrItinerary: {
      type,
      departureLocation: place('NEW YORK'),
      arrivalLocation: place('SAINT-DENIS'),
      segments: [{ arrivalLocation: place('OSLO') }, { arrivalLocation: place('NICE') }],
    },
  });
  // Noon in UTC falls on 5 March in local time from UTC-12 to UTC+11, so the expected text does
  // not depend on the computer's time zone there.
  const search = { getDepartureLocation: place('OSLO'), getDepartureDate: Date.UTC(2027, 2, 5, 12) };

  test.each<[page: string, values: Record<string, unknown>, texts: string[]]>([
    ['pnrsList', {}, ['Trips']],
    ['webBookingDetails', {}, ['Flight Pricing Details']],
    ['pnr', { getCurrentPnr: { recLoc: 'K7WQ2M' } }, ['K7WQ2M']],
    ['customField', { getCFName: '<b>Cost centre</b>' }, ['<b>Cost centre</b>']],
    ['segmentDetails', element('AIR'), ['New York> Nice']],
    ['segmentDetails', element('RAIL'), ['New York> Saint-denis']],
    ['segmentDetails', element('EXTERNAL_PROVIDER'), ['New York Station> Saint-denis Station']],
    ['classicsearch', search, ['Oslo', '05 Mar', '']],
    [
      'classicsearch',
      { ...search, getArrivalLocation: place('NICE'), getArrivalDate: Date.UTC(2027, 2, 9, 12) },
      ['Oslo > Nice', '05 Mar - 09 Mar', ''],
    ],
  ])('shows the title of the page %s', async (page, values, texts) => {
    await showHeader(page, values);
    expect(read('.title, .caption')).toEqual(texts);
  });

  test('isolates each date of a search, so that right-to-left languages show the dates correctly', async () => {
    await showHeader('classicsearch', { ...search, getArrivalDate: Date.UTC(2027, 2, 9, 12) });
    // Two results show that each date has an element of its own; one element around the range
    // would give a single text.
    expect(read('.caption bdi')).toEqual(['05 Mar', '09 Mar']);
  });

  test('shows an updated title as text, and stores it for the pop-up of the hotel list', async () => {
    await showHeader('hotel/multi');
    // One list serves three purposes: it is the argument list of the event, the expected list of
    // title texts, and the value that the wrapper stores.
    const values: [string] = ['<img src=x> Hotels'];
    screen.wrapper.raiseEvent({ name: 'navigation.updateTitle', arguments: values });
    expect([read('#page-title'), screen.wrapper.getData().valueToSave]).toEqual([values, values]);
  });

  // The justification page has the button only during a change of a booking. On the rate details
  // page, conditions opened from the summary hide it even then.
  test.each<[page: string, values: Record<string, unknown>, hasOptions: boolean]>([
    ['outbound', {}, true],
    ['justification', {}, false],
    ['justification', { getIsRebooking: true }, true],
    ['hotel/rateDetails', { getIsRebooking: true, getPurcConditionFromSummary: true }, false],
  ])('shows the options button on the page %s with %j: %s', async (page, values, hasOptions) => {
    await showHeader(page, values);
    expect(document.querySelector('.headerRightButtonMore') !== null).toBe(hasOptions);
  });

  test('goes back from the search page during a change, instead of opening the menu', async () => {
    await showHeader('search', { getIsRebooking: true });
    const handleBack = vi.fn();
    // The method is replaced after the header has been shown, so the button must look it up at the
    // time of the tap.
    Object.assign(screen.wrapper, { handleBack });
    tap('.headerMenuButton');
    expect(handleBack).toHaveBeenCalledOnce();
  });
});

describe('the menu', () => {
  const user = { logged: true, traveller: true, approver: true, firstName: 'Anna', lastName: 'Weber' };
  // The default record has a label but no address. That is enough for the menu entry, and a test
  // can add the address.
  const privacy = (record: object = {}) => ({ privacyStatementInfo: { LANG_PRIVACY_STAT: 'Privacy', ...record } });

  async function showMenu(values: Record<string, unknown>): Promise<void> {
    // The values of a test come last and override the defaults, so { getUser: null } shows the
    // menu for nobody.
    mockControllerValues({ getUser: user, isBookingFuncAvailable: true, getSiteParameters: privacy(), ...values });
    const configuration = { moduleCtrl: screen.wrapper as never, args: ['kormex-pnrsList'] };
    await show('modules.kormex.pageEngine.templates.menu.Menu', configuration);
  }

  // Two pairs of rows share a description, and the row number in the title tells them apart. An
  // embedded application offers the web portal instead of the demo. The demo mode hides the
  // contact and privacy entries and adds an exit. Without a privacy record in the site parameters,
  // that entry is left out.
  test.each<[who: string, values: Record<string, unknown>, mode: string, entries: string]>([
    ['nobody', { getUser: null }, '', 'Login Demo Settings'],
    ['nobody', { getUser: null }, 'embedded', 'Login Settings Web portal'],
    ['a traveller who approves', {}, '', 'Search Trips Contact Privacy Approval Settings'],
    ['a traveller who approves', {}, 'demo', 'Search Trips Approval Settings Exit demo'],
    ['an approver', { getUser: { ...user, traveller: false }, getSiteParameters: {} }, '', 'Contact Approval Settings'],
  ])('shows the entries for %s (%#)', async (_who, values, mode, entries) => {
    // Both modes are set in every case, because afterEach resets only the demo mode, and before
    // the menu is shown, because they decide on its entries.
    kormex.appCtrl.bIsOutlookContext = mode === 'embedded';
    kormex.appCtrl.setDemoMode(mode === 'demo');
    await showMenu(values);
    expect(read('.leftMenuIconLabel').join(' ')).toBe(entries);
  });

  // The second row passes the count inside a list, which must be shown in the same way as the
  // plain text.
  test.each([['<img src=x>'], [['<img src=x>']]])('shows a spinner, and then the counts %j as text', async (count) => {
    await showMenu({ hasPendingRequests: true });
    // The single image is the spinner. If a count were inserted as markup, it would become an
    // image too and its text would be missing below.
    expect(document.querySelectorAll('.menuButton img')).toHaveLength(1);
    kormex.appCtrl.setTripPNRsListLength(count as never);
    kormex.appCtrl.setApproverPNRsListLength(count as never);
    expect(read('.menuButton')).toEqual(['<img src=x>', '<img src=x>']);
    screen.wrapper.raiseEvent({ name: 'toggleMenu' });
    // The counts must still be there after the menu has been toggled.
    expect(read('.menuButton')).toEqual(['<img src=x>', '<img src=x>']);
  });

  test('does not open the stored trips of another user while offline', async () => {
    vi.spyOn(kormex.appCtrl, 'isOnline').mockReturnValue(false);
    // The stub accepts a transaction but never runs it, so no stored data can arrive during the
    // test.
    vi.spyOn(globalThis, 'openDatabase').mockReturnValue({ transaction() {} });
    // The stored trips belong to a user with the same last name as Anna Weber, so a comparison of
    // last names alone would wrongly open them.
    await showMenu({ getofflineFn: 'Marcus', getofflineLn: 'Weber', getofflinePl: [{}, {}] });
    expect(read('.leftMenuActionLine')).toEqual(['Trips', 'Contact', 'Privacy']);
    tap('#home-mytrips-lk');
    // The tap closes the menu first and then reports an error.
    expect(screen.events.map(({ name }) => name)).toEqual(['toggleMenu', 'error.display']);
  });

  // The number is both the expected count of calls and a condition: 0 means that the address is
  // refused and the privacy page opens instead.
  test.each([
    ['https://company.example/privacy', 1],
    ['javascript:alert(1)', 0],
    ['file:///etc/passwd', 0],
  ])('opens the privacy statement %s %i times in the browser, or else the privacy page', async (address, times) => {
    const open = vi.fn();
    Object.assign(globalThis.plugins ?? {}, { systemBrowser: { open } });
    const getSiteParameters = privacy({ PRIVACY_STATEMENT_URL: address });
    await showMenu({ getSiteParameters, getCurrentLayout: 'kormex/contact' });
    tap('.privacyIcon');
    expect(open).toHaveBeenCalledTimes(times);
    expect(screen.events.map(({ name }) => name)).toEqual(['toggleMenu']);
    expect(screen.opened).toEqual(times ? [] : ['kormex/privacy']);
    // The previous layout is stored only when the privacy page opens, since the browser does not
    // replace the current page.
    expect(screen.wrapper.getPreviousLayout()).toBe(times ? undefined : 'kormex/contact');
  });
});
