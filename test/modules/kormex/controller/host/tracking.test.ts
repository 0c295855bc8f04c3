/*
 * Checks the usage events that tracePageView sends through the native HTTP plugin. The site code
 * is set as a request parameter before each test, and idle callbacks run at once, so results can
 * be checked directly after the call. Tracking must stay silent when it is off or in demo mode,
 * and a failure must not reach the caller.
 */
import { beforeAll, beforeEach, expect, type Mock, test, vi } from 'vitest';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';
import type { TrackingRequest } from '#types/phone';

const get = vi.fn<(request: TrackingRequest) => void>();
let main: ReturnType<typeof createMainController>;

beforeAll(startMainController);

beforeEach(() => {
  vi.clearAllMocks();
  // Run the callback at once, as if the page were idle.
  vi.stubGlobal('requestIdleCallback', (work: () => void) => work());
  globalThis.plugins = { nativeHttpRequest: { get, post: vi.fn() } };
  main = createMainController();
  vanto.modules.RequestMgr.addParam('SITE', 'A,B');
});

const record = () => ({ type: 'event', category: '', action: 'MOB_PNR', label: 'own' });

test('usage events are sent to the booking site, with its site code', () => {
  main.wrapper.tracePageView(record());
  const [{ requestURL, getParams, host }] = get.mock.calls[0];
  expect([requestURL, host]).toEqual([`${location.origin}/js/urchin/__utm.gif`, location.host]);
  // The version is left out of the comparison. URLSearchParams decodes once and the label is still
  // A%2CB, so the comma of "A,B" was encoded twice. The site code has replaced the label "own".
  const { utmwv: _version, ...event } = Object.fromEntries(new URLSearchParams(getParams));
  expect(event).toEqual({ page: '/KoRMEX', category: '/KORMEX', action: 'MOB_PNR', label: 'A%2CB' });
});

test.each([
  ['when tracking is off', () => Object.assign(kormex.appCtrl, { doNotTrack: true })],
  ['in demo mode', () => vi.spyOn(kormex.appCtrl, 'isDemoMode').mockReturnValue(true)],
])('no usage events are sent %s', (_name, prepare) => {
  prepare();
  main.wrapper.tracePageView(record());
  expect(get).not.toHaveBeenCalled();
});

// The mocks are looked up by functions because the table is built before beforeAll and beforeEach
// have run.
test.each([
  ['while the request is sent', () => get],
  ['while the site code is read', () => vi.spyOn(vanto.modules.RequestMgr, 'getParam')],
])('an exception %s is only logged', (_moment, getMock) => {
  const logWarning = vi.spyOn(kormex.appCtrl, 'logWarning');
  (getMock() as Mock).mockImplementationOnce(() => {
    throw new Error('no network');
  });
  // The idle callback runs inside this call, so an exception that wasn't caught would fail the
  // test here.
  main.wrapper.tracePageView(record());
  expect(logWarning).toHaveBeenCalledExactlyOnceWith('tracking failed', expect.any(Error));
});
