/*
 * Tests the application controller against a stubbed main controller, whose recorded calls show
 * which pages are loaded, which events are raised and when the application goes back. Each test
 * gets a new application, which is disposed afterwards because it listens to events of the
 * document. A page change begins with load() and ends when pageEnginePageReadyListener is called,
 * so tests that change pages twice have to report the first page as ready. Timers are faked unless
 * a test needs the browser's own events.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { load, startFramework } from '#test/framework';
import type { Scroller, ScrollerOptions } from '#types/phone';
import '#start/application';

/**
 * getData hands out this one object, so tests change its properties in place and the setup empties
 * it instead of replacing it.
 */
const data = {};
const controller = {
  getCurrentLayout: vi.fn(),
  getUser: vi.fn(),
  getActivationData: vi.fn(),
  getData: () => data,
  getControllerData: vi.fn(),
  setDialogOpen: vi.fn(),
  updateLayout: vi.fn(),
  raiseEvent: vi.fn(),
  handleBack: vi.fn(),
  scrollDownAvailable: () => true,
  onFlightStatusClick: vi.fn(),
};
const warnings = [{ code: '1', localizedMessage: 'Only two seats left', type: 'W' }];
let application: modules.kormex.js.AppCtrl;

beforeAll(async () => {
  await startFramework();
  Object.assign(globalThis, {
    kormex: {},
    JSONData: { logLevel: -1 },
    locale: { selectedLanguage: 'gb' },
    plugins: { resources: { get: (_request: object, success: (text: string) => void) => success('{}') } },
  });
  await load('modules.kormex.js.AppCtrl', 'vanto.core.IOFiltersMgr');
});

beforeEach(() => {
  vi.clearAllMocks();
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  document.body.innerHTML = '';
  for (const name of Object.keys(data)) delete data[name as never];
  controller.getUser.mockReturnValue({ logged: true });
  // clearAllMocks forgets the recorded calls but keeps implementations. The reset also removes a
  // failure that a test has queued for the next call.
  controller.updateLayout.mockReset();
  mockCurrentPage('kormex/search');
  application = new modules.kormex.js.AppCtrl();
  // The stub is assigned directly, so no real main controller has to be started.
  application._controller = controller as never;
  kormex.appCtrl = application;
});
afterEach(() => {
  // Without this, applications of earlier tests could also answer events such as backbutton, and
  // the checks for exactly one call would count too many.
  application.$dispose();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * These helpers stand below the hooks that use them. That works because the hooks run after the
 * whole module has been evaluated.
 */
const mockCurrentPage = (page: string) => controller.getCurrentLayout.mockReturnValue(page);
const loadedPages = () => controller.updateLayout.mock.calls.map(([pageId]) => pageId);
const raisedEvents = () => controller.raiseEvent.mock.calls.map(([{ name }]) => name);

test('ignores a page change while another one is in progress, but keeps its warnings for the next page', () => {
  application.load('kormex/pnr');
  // The page change is dropped since the first page is not ready yet, but its warnings are stored.
  application.load('kormex/contact', warnings);
  expect(loadedPages()).toEqual(['kormex/pnr']);
  application.pageEnginePageReadyListener({ pageId: 'kormex/pnr' });
  expect(application.getPreviousWarnings()).toEqual(warnings);
  // Reading the warnings also removes them, so that a later page does not show them again.
  expect(application.getPreviousWarnings()).toBe(null);
  application.load('kormex/contact');
  expect(loadedPages()).toEqual(['kormex/pnr', 'kormex/contact']);
});

test('hides the loader and shows the warnings instead of loading the current page again', () => {
  application.load('kormex/search');
  // Without warnings, one event ends the loading state. The current page is the search page, set
  // before each test.
  expect(controller.raiseEvent).toHaveBeenCalledExactlyOnceWith({ name: 'navigation.loaded', path: 'kormex/search' });
  application.load('kormex/search', warnings);
  expect(controller.raiseEvent).toHaveBeenCalledWith({ name: 'error.display', messages: warnings });
  expect(loadedPages()).toEqual([]);
});

test('without a login, a trip leads to the login page, and the settings can still be opened from there', () => {
  controller.getUser.mockReturnValue(null);
  application.load('kormex/pnr');
  expect(loadedPages()).toEqual(['kormex/login']);
  application.pageEnginePageReadyListener({ pageId: 'kormex/login' });
  // The stub does not follow page changes, so the test has to report the new current page itself.
  // The next trip then leads to the login page, which is already open, and nothing is loaded.
  mockCurrentPage('kormex/login');
  application.load('kormex/pnr');
  application.load('kormex/settings');
  expect(loadedPages()).toEqual(['kormex/login', 'kormex/settings']);
});

test('opens the login page of the embedded application even if the user is logged in', () => {
  application.loginPage = 'kormex/outlookLogin';
  application.load('kormex/login');
  expect(loadedPages()).toEqual(['kormex/outlookLogin']);
});

test.each([
  [
    'an exception',
    () =>
      controller.updateLayout.mockImplementationOnce(() => {
        throw new Error('broken');
      }),
  ],
  [
    'a page that fails to load',
    () => controller.updateLayout.mockImplementationOnce(() => application._onPageFailure()),
  ],
])('%s does not block the next page change', (_what, fail) => {
  Object.assign(controller, {
    getResourceSet: () => ({ res: { application: { label: { PageNotAvailable: 'Sorry' } } } }),
  });
  // Queues the failure for one call of updateLayout. The first page hits it and the second one
  // gets the normal stub, so the second load shows whether the first left the application blocked.
  fail();
  application.load('kormex/about');
  application.load('kormex/contact');
  expect(loadedPages()).toEqual(['kormex/about', 'kormex/contact']);
});

type BackCase = [what: string, page: string, state: object, events: string[], back: boolean[]];

test.each<BackCase>([
  ['a question', 'kormex/pnr', { popupYesNoQuestionOpen: true }, ['close.message'], []],
  ['nothing', 'kormex/pnr', {}, [], [false]],
  ['nothing, on a root page', 'kormex/pnrsList', {}, [], [true]],
])('the back button closes an open question, or else goes back (open: %s)', (_what, page, state, events, back) => {
  mockCurrentPage(page);
  Object.assign(data, state);
  document.dispatchEvent(new Event('backbutton'));
  expect(raisedEvents()).toEqual(events);
  // Each call has one argument, so the flat list shows both the number of calls and their values:
  // [] means that handleBack was not called, and [true] means one call on a root page.
  expect(controller.handleBack.mock.calls.flat()).toEqual(back);
});

test('ignores the back button while loading, and while a message or the result of an approval is open', () => {
  mockCurrentPage('kormex/approval');
  const press = () => document.dispatchEvent(new Event('backbutton'));
  application.isLoading = true;
  press();
  application.isLoading = false;
  // Either element is enough to block the button, so each is tried alone.
  for (const shown of ['class="errorDialog"', 'id="confirmed"']) {
    document.body.innerHTML = `<p ${shown}></p>`;
    press();
  }
  expect(controller.handleBack).not.toHaveBeenCalled();
  // The hidden result does not block the button, so its visibility counts and not its mere
  // presence in the page.
  document.body.innerHTML = '<p id="confirmed" style="display: none"></p>';
  press();
  expect(controller.handleBack).toHaveBeenCalledOnce();
});

test('adds the filter of the demo mode only once, even if the mode is switched on twice', () => {
  const { IOFiltersMgr } = vanto.core;
  const add = vi.spyOn(IOFiltersMgr, 'addFilter').mockReturnValue(true);
  const remove = vi.spyOn(IOFiltersMgr, 'removeFilter').mockReturnValue(true);
  // Two calls with true add one filter, and two calls with false remove it once.
  for (const isOn of [true, true, false, false]) application.setDemoMode(isOn);
  expect([add.mock.calls, remove.mock.calls]).toEqual([
    [['modules.kormex.io.RequestFilter']],
    [['modules.kormex.io.RequestFilter']],
  ]);
});

test('logs only the messages that the log level allows', () => {
  const print = vi.spyOn(console, 'log').mockImplementation(() => {});
  application.logError('a');
  // At level -1 even the error 'a' is not printed. Level 1 lets warnings and errors through but
  // not information.
  JSONData.logLevel = 1;
  application.logInfo('b');
  application.logWarning('c');
  application.logError('d', 'why');
  // JSONData is created once for all tests, so the level has to go back to silent.
  JSONData.logLevel = -1;
  expect(print.mock.calls).toEqual([['WARN::c'], ['ERROR::d', 'why']]);
});

/** Replaces the class of the phone's scrollers. Returns a list to which each new scroller adds its options. */
function mockScrollers(): ScrollerOptions[] {
  const scrollerOptions: ScrollerOptions[] = [];
  class MockScroller {
    minScrollY = -40;
    destroy = vi.fn();
    constructor(_id: string, options: ScrollerOptions) {
      // The options hold the callbacks for moving and releasing, which the tests call themselves
      // in place of real touches.
      scrollerOptions.push(options);
    }
  }
  Object.assign(globalThis, { TouchScroller: MockScroller });
  return scrollerOptions;
}

test('creates only one scroller for a page, and none if the page is left immediately', () => {
  const scrollerOptions = mockScrollers();
  const page: { myScroll?: Scroller | null } = {};
  const callback = vi.fn();
  application.createIscroll(page, 'wrapper', callback);
  application.createIscroll(page, 'wrapper', callback);
  // The scroller is created by a timer, so nothing exists before the time is advanced. The second
  // request for the same page must not lead to a second scroller or callback.
  vi.advanceTimersByTime(500);
  expect([scrollerOptions.length, callback.mock.calls.length]).toEqual([1, 1]);
  application.destroyIscroll(page);
  expect(page.myScroll).toBe(null);
  application.createIscroll(page, 'wrapper');
  // The page is left before the timer has fired, so this must also cancel a scroller that is still
  // waiting to be created.
  application.destroyIscroll(page);
  vi.advanceTimersByTime(500);
  expect(scrollerOptions).toHaveLength(1);
});

test('requests the flight status once after a pull of more than 5 pixels, if the pull-to-refresh strip is visible', () => {
  const [scrollerOptions, page] = [mockScrollers(), {}];
  mockCurrentPage('kormex/pnrsList');
  document.body.innerHTML = '<div id="pullToRefresh"><b id="pullDownLabel"></b><i id="spinner"></i></div>';
  application.createIscroll(page, 'wrapper');
  vi.advanceTimersByTime(500);
  const scroller = { y: 5, minScrollY: -40 } as Scroller & { y: number };
  // The callbacks read the position from "this", so they are called on the scroller object. The
  // release is reported twice to show that one pull leads to one request.
  const pull = (distance: number): void => {
    scroller.y = distance;
    scrollerOptions[0].move?.call(scroller);
    scrollerOptions[0].end?.call(scroller);
    scrollerOptions[0].end?.call(scroller);
  };
  // The limit is exclusive: 5 pixels do nothing, while 6 trigger the request and move minScrollY
  // from -40 to 0.
  pull(5);
  expect(controller.onFlightStatusClick).not.toHaveBeenCalled();
  pull(6);
  expect(controller.onFlightStatusClick).toHaveBeenCalledOnce();
  expect(scroller.minScrollY).toBe(0);
  // The strip is hidden on the tab of past trips.
  document.body.firstElementChild?.setAttribute('style', 'display: none');
  pull(6);
  expect(controller.onFlightStatusClick).toHaveBeenCalledOnce();
});

test('restores the pull-to-refresh strip if the pull is undone before the release', () => {
  const scrollerOptions = mockScrollers();
  mockCurrentPage('kormex/pnrsList');
  document.body.innerHTML =
    '<div id="pullToRefresh"><b id="pullDownLabel"></b><i id="spinner" style="display: none"></i></div>';
  application.createIscroll({}, 'loginWrapper');
  vi.advanceTimersByTime(500);
  const scroller = { y: 0 } as Scroller & { y: number };
  // The style texts are copied after each move, as the elements change again later. At 40 pixels
  // the label gives way to the spinner, and at 2 pixels both are back in their first state, so the
  // release requests nothing.
  const styles = [20, 40, 2].map((y) => {
    scrollerOptions[0].move?.call(Object.assign(scroller, { y }));
    return ['pullDownLabel', 'spinner'].map((id) => document.getElementById(id)?.style.cssText);
  });
  scrollerOptions[0].end?.call(scroller);
  expect(styles.slice(1)).toEqual([
    ['display: none;', 'display: block;'],
    ['', 'display: none;'],
  ]);
  expect(controller.onFlightStatusClick).not.toHaveBeenCalled();
});

test('hides the footer while the keyboard is open', () => {
  Object.assign(globalThis, { operatingSystem: { iphone: true, android: false } });
  document.body.innerHTML = '<footer class="footerLayout"></footer><p class="emptyPadding"></p>';
  const getStyles = () => [...document.body.children].map((element) => (element as HTMLElement).style.cssText);
  document.dispatchEvent(new Event('showkeyboard'));
  // The layout changes after a delay, so the fake clock has to advance before the styles are read.
  // Hiding the keyboard clears the footer's inline style, which leaves its display to the style
  // sheets again.
  vi.advanceTimersByTime(300);
  expect(getStyles()).toEqual(['display: none;', 'padding-top: 67px;']);
  document.dispatchEvent(new Event('hidekeyboard'));
  vi.advanceTimersByTime(300);
  expect(getStyles()).toEqual(['', 'padding-top: 10px;']);
  expect(raisedEvents()).toEqual(['refresh.Iscroller', 'refresh.Iscroller']);
});

test("handles the browser's back button like the phone's, and keeps the address of the current page", async () => {
  // history.back() reports its result through asynchronous browser events, and waiting for them
  // needs real timers.
  vi.useRealTimers();
  const pageEngine = { currentPageId: '', $dispose() {} };
  const show = (page: 'kormex/outlookLogin' | 'kormex/summary'): void => {
    mockCurrentPage(page);
    pageEngine.currentPageId = page;
    // Changing the hash adds an entry to the browser's history, so there is a page to go back to.
    location.hash = page;
    application.pageEnginePageReadyListener({ pageId: page });
  };
  Object.assign(application, { pageEngine, pageEngineStartMode: 'hash' });
  application._listenForBrowserBack();
  show('kormex/outlookLogin');
  show('kormex/summary');
  history.back();
  await vi.waitFor(() => expect(controller.handleBack).toHaveBeenCalled());
  expect(controller.handleBack).toHaveBeenCalledOnce();
  // The browser has already moved to the previous address, but the stubbed handleBack changes no
  // page. The address must therefore return to the page that is still shown.
  expect(location.hash).toBe('#kormex/summary');
});
