/*
 * Checks what the controller does right after a login: which requests it sends, and which page it
 * opens first. Requests, page loads and new logins all write to one shared list of steps, so a
 * single comparison proves their order. Each request is answered at once, with the next prepared
 * response or else with a list of one trip. Other tests cover data that must be used only once,
 * such as a link, an activation code or the event of a mail client.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';
import type { SubModuleDefinition } from '#vanto/templates/SubModuleDefinition';

let main: ReturnType<typeof createMainController>;
const steps: string[] = [];
/**
 * Prepared responses, used up in the order in which the requests are sent.
 */
const responses: object[] = [];
const inputs: object[] = [];

const trip = { recordLocator: 'AAA111', itinerary: { origin: {}, departureDate: '2027/07/31 08:30:00 GMT+0000' } };
/**
 * With these site parameters a traveller can book, so the search page comes first. Without them,
 * the trip list does.
 */
const products = { SITE_AIR: true, SITE_MOB_FDISPLAY_AIR: true };

beforeAll(startMainController);

beforeEach(() => {
  inputs.length = 0;
  localStorage.clear();
  sessionStorage.clear();
  steps.length = 0;
  responses.length = 0;
  globalThis.plugins = undefined;
  main = createMainController();
  kormex.appCtrl.load = (pageId) => steps.push(pageId);
  Object.assign(main.controller, {
    _trackAction: vi.fn(),
    sessionExpired: () => steps.push('log in again'),
    _submitJsonRequest(action: string, input: { category?: string }, { fn, args }: { fn: Function; args: object }) {
      // Requests for trip lists are recorded by their category, such as PLANNED, and others by
      // their action, such as retrieve.
      steps.push(input.category ?? action);
      inputs.push(input);
      // The callback runs before the request method returns, so the tests can compare the steps
      // without waiting.
      fn.call(main.controller, responses.shift() ?? { response: { model: { pnrsList: [trip] } } }, args);
    },
  });
});

/**
 * Puts the user and the site parameters where a login would leave them, and then continues as if
 * the submodules had just been loaded.
 */
function openFirstPage(user: object, site: object): void {
  main.controller.data.user = user as never;
  sessionStorage.setObject('siteParameters', site);
  main.controller.__loadSubModuleCallback();
}

// The order differs on purpose: a search page opens before the trips are requested, while a list
// page opens only after its data has arrived. For an approver, the approval list wins even though
// the site offers booking.
test.each<[string, object, object, string[]]>([
  ['can book trips', { traveller: true }, products, ['kormex/search', 'PLANNED']],
  [
    'can book packages',
    { traveller: true },
    { ...products, SITE_MOB_FDISPLAY_PSBOOK: true },
    ['kormex/packageshoppersearch', 'PLANNED'],
  ],
  ['cannot book', { traveller: true }, {}, ['PLANNED', 'kormex/pnrsList']],
  [
    'approves trips',
    { traveller: true, approver: true },
    products,
    ['PLANNED', 'REQUESTING_APPROVAL', 'kormex/approverPnrsList'],
  ],
])('a user who %s gets the matching first page after the login', (_name, user, site, expected) => {
  openFirstPage(user, site);
  expect(steps).toEqual(expected);
  expect(kormex.appCtrl.getTripPNRsListLength()).toBe(1);
});

test('if the trips fail to load during the login, no message appears, and the trip list and its count are empty', () => {
  // A count from earlier shows that the failure really resets it to null.
  kormex.appCtrl.setTripPNRsListLength(3);
  responses.push({ response: { model: { errors: [{ code: '1', localizedMessage: 'No' }] } } });
  openFirstPage({ traveller: true }, {});
  expect(steps).toEqual(['PLANNED', 'kormex/pnrsList']);
  expect([main.wrapper.getPnrsList(), kormex.appCtrl.getTripPNRsListLength()]).toEqual([null, null]);
  expect(main.events).toEqual([]);
});

test('a trip that was opened by a link is shown first, except in demo mode', () => {
  kormex.pnrDataFromCalendar = { recLoc: 'ABC123', firstName: 'Ann', lastName: 'Lee' };
  const demo = vi.spyOn(kormex.appCtrl, 'isDemoMode').mockReturnValue(true);
  openFirstPage({ traveller: true }, products);
  // splice returns the steps so far and also empties the list for the second part of the test.
  expect(steps.splice(0)).toEqual(['kormex/search', 'PLANNED']);
  inputs.length = 0;
  // Demo mode has not used up the data of the link, so the second call still finds it.
  demo.mockRestore();
  openFirstPage({ traveller: true }, products);
  kormex.pnrDataFromCalendar = null;
  expect(steps).toEqual(['retrieve', 'kormex/pnr']);
  expect(inputs).toEqual([{ recLoc: 'ABC123', lastName: 'Ann', firstName: 'Lee' }]);
});

test.each(['8107', '3001'])('the login succeeds even if the first requests fail with error %s', (code) => {
  // Creates a new object for each request, so that changes made while handling one response cannot
  // affect the other.
  const refusal = (): object => ({ response: { model: { errors: [{ code, localizedMessage: 'No' }] } } });
  responses.push(refusal(), refusal());
  kormex.pnrDataFromCalendar = { recLoc: 'ABC123', firstName: 'Ann', lastName: 'Lee' };
  openFirstPage({ traveller: true }, {});
  // The first refusal answers the request for the linked trip, the second one the trip list.
  // Neither stops the sequence, and even code 3001, with which a site reports an ended session,
  // does not lead to a new login.
  expect(steps).toEqual(['retrieve', 'PLANNED', 'kormex/pnrsList']);
  // Only the linked trip causes a message, since a failing trip list stays silent during the
  // login.
  expect(main.events.filter(({ name }) => name === 'error.display')).toHaveLength(1);
  // The link is dropped even after a failure, so it is not tried again.
  expect(kormex.pnrDataFromCalendar).toBeNull();
});

test('the search form is filled in from the event of the mail client only once until the traveller logs out', () => {
  kormex.appCtrl.bIsOutlookContext = true;
  // Sends the event that fills in the search form before it reports that it is ready. That event
  // is what marks the form as filled in.
  const initOutlookModule = vi.fn((_event: object, next: () => void) => {
    main.controller.onSubModuleEvent({ name: 'prefill.search', data: {} } as never);
    next();
  });
  const bookingCtrl = { clearTravellerData() {}, clearBackupData() {} };
  const loadSubModules = (_definitions: SubModuleDefinition[], loaded: () => void): void => loaded();
  Object.assign(main.controller, {
    bookingCtrl,
    checkoutModule: {},
    calendarCtrl: {},
    outlookModule: { init: initOutlookModule },
  });
  Object.assign(main.controller, { loadSubModules, disposeSubModule() {} });
  sessionStorage.setObject('siteParameters', { SITE_MOB_FDISPLAY_PSBOOK: false });
  const next = vi.fn();
  main.controller.__loadSubModules(next);
  main.controller.__loadSubModules(next);
  // The second call skips the mail module, but must still call its callback, or the login would
  // stop there.
  expect([initOutlookModule.mock.calls.length, next.mock.calls.length]).toEqual([1, 2]);
  // Clearing the data also clears the mark, so the next traveller gets the form filled in again.
  main.wrapper.cleanDataModel();
  main.controller.__loadSubModules(next);
  expect([initOutlookModule.mock.calls.length, next.mock.calls.length]).toEqual([2, 3]);
});

// Day 0 is a valid setting and must not be mistaken for a missing one, which becomes 1. A number
// sent as text is converted.
test.each([
  [0, 0],
  ['6', 6],
  [undefined, 1],
])('with the site parameter %s, weeks begin on day %i', (day, expected) => {
  sessionStorage.setObject('siteParameters', { SITE_FIRST_DAY_OF_WEEK: day });
  // The test relies on the calendar being the first definition.
  const [calendar] = main.controller.__createSubModuleDefinitions() as [SubModuleDefinition];
  expect(calendar).toMatchObject({ refpath: 'calendarCtrl', initArgs: { settings: { firstDayOfWeek: expected } } });
});

test('an activation code from a link causes only one question, and the traveller can continue without using the code', () => {
  Object.assign(kormex, { handleOpenUrl: true, activationToBePrefilled: 'CODE567890' });
  main.wrapper.checkOpenUrlStatus(true);
  main.wrapper.checkOpenUrlStatus(true);
  expect(main.events.map(({ name }) => name)).toEqual(['kormex.showActivationWarning']);
  // Answering yes means going on without the code, so the code is discarded and cannot cause the
  // question again.
  (main.events[0] as unknown as { callbackYes: () => void }).callbackYes.call(main.controller);
  expect(kormex.activationToBePrefilled).toBeNull();
});
