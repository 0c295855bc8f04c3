/*
 * Starts the application on a simulated phone and checks what it does with stored activations,
 * links and push messages. The application class and its controller are mocks, so the tests see
 * which methods the start code calls. `start` sets up the phone, raises "deviceready" and returns
 * the callback that the start code gave to `init`. Links and messages may wait for the login, an
 * idle traveller or a replaceable page, so the tests move fake timers forward to let these waits
 * run.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { QuestionEvent } from '#kormex/records/QuestionEvent';
import type { Plugins, ResponseCallback } from '#types/phone';
import { load, startFramework } from '../framework';
import '#start/settings';

type StartCallback = () => void;

/**
 * The defaults describe an idle traveller on the search page. A value that a test sets with
 * `mockReturnValue` stays in force for the tests after it.
 */
const controller = {
  toggleMenu: vi.fn(),
  getUser: vi.fn(),
  tracePageView: vi.fn(),
  setActivationDataFromLocalStorage: vi.fn(),
  chooseLoginMethod: vi.fn(),
  retrievePnr: vi.fn(),
  checkOpenUrlStatus: vi.fn(),
  getCurrentLayout: vi.fn(() => 'kormex/search'),
  canOpenPageAutomatically: vi.fn(() => true),
  isTravellerIdle: vi.fn(() => true),
  getSummaryData: vi.fn(),
  getConfirmationData: vi.fn(() => null),
  getIsRebooking: vi.fn(() => false),
  getControllerData: vi.fn(() => false),
  checkSessionTimeout: vi.fn(() => true),
  getResourceSet: () => ({
    res: { summary: { label: { warningText: 'The plan goes' } }, application: { label: { LinkWarning: 'Leave?' } } },
  }),
  getData: vi.fn((): object => ({})),
  raiseEvent: vi.fn<(event: QuestionEvent) => void>(),
};
const application = {
  init: vi.fn<(page: string, callback: StartCallback) => void>(),
  load: vi.fn(),
  setFlowType: vi.fn(),
  getCtrl: () => controller,
  isDemoMode: vi.fn(() => false),
  isLoading: false,
};
/**
 * Stands for the plugin that reads the text files of the phone. Each test can choose whether it
 * succeeds.
 */
const getTexts = vi.fn<Plugins['resources']['get']>();
const hideSplash = vi.fn();

/** The preferences that the phone has stored for an activation. */
const storedPreferences = [
  'ABCDE12345',
  'trips.example.com',
  'Y',
  'ANNA',
  '**********',
  'device',
  'FR',
  'ACMEACME',
  'ACMEHOME',
];

// The framework has to run before the modules that use it are loaded. The mock is then registered
// under the class path of the application, where the start code finds it.
beforeAll(async () => {
  await startFramework({ debug: false });
  await load('vanto.modules.RequestMgr');
  await import('#start/application');
  await import('#start/kormex-start');
  Vanto.classDefinition({ $classpath: 'modules.kormex.js.AppCtrl', $prototype: application } as never);
  Vanto.resourcesDefinition({ $classpath: 'modules.KoRM ME.Res', $resources: {} });
});

beforeEach(() => {
  // This forgets the recorded calls but keeps the return values, so the mocks for the user and the
  // texts are set again below.
  vi.clearAllMocks();
  vi.useFakeTimers();
  // An activation left by an earlier test would cause an automatic login.
  localStorage.clear();
  controller.getUser.mockReturnValue(null);
  getTexts.mockImplementation((_request, success) => success('{"login":{"label":{"Title":"Log in"}}}'));
});
afterEach(() => vi.useRealTimers());

/**
 * Starts the application on a phone with the given preferences. Returns the callback that was passed to the `init`
 * method of the application.
 */
function start(preferences: unknown): StartCallback {
  // The globals must be complete before "deviceready" is raised, because the start code reads them
  // at that moment.
  Object.assign(globalThis, {
    locale: { language: 'fr', country: 'FR', selectedLanguage: 'fr' },
    plugins: {
      nativeControls: {},
      splashScreen: { hide: hideSplash },
      resources: { get: getTexts },
      preferences: { get: (_names: string[], success: ResponseCallback) => success(preferences) },
    },
  });
  KormexApp.initialize('android');
  // Some phones raise this event twice.
  for (let times = 0; times < 2; times++) document.dispatchEvent(new Event('deviceready'));
  // The plugins answer synchronously, so `init` has already been called here, and only once
  // despite the two events.
  expect(application.init).toHaveBeenCalledOnce();
  expect(application.init.mock.calls[0][0]).toBe('kormex/login');
  // The mock of `init` doesn't call the callback, so each test decides when the application has
  // finished starting.
  return application.init.mock.calls[0][1];
}

/**
 * Collects the settings from three places, so that a test can compare them with a single
 * `toMatchObject`.
 */
const readEnvironment = () => ({
  ...JSONData,
  url: vanto.core.AppEnvironment.applicationSettings.urlService,
  parameters: ['SITE', 'LANGUAGE', 'OCTX'].map((name) => vanto.modules.RequestMgr.getParam(name)),
});

test('without an activation, opens the login page of the default booking site, even if its address ends in a slash', () => {
  globalThis.defaultURL = `${location.host}/`;
  // Only the activation code is empty. That alone makes the start code ignore the other stored
  // values.
  const callback = start(['', ...storedPreferences.slice(1)]);
  expect(getTexts.mock.calls[0][0]).toEqual({ name: 'resources', locale: 'fr' });
  expect(localStorage.getItem('activationData')).toBe(null);
  expect(kormex.autoLogin).toBe(false);
  // The language is GB although the phone is French, while the texts were requested in French. The
  // slash at the end of the default address is dropped from `farmUrl` and doesn't appear twice in
  // `staticsBaseUrl`.
  expect(readEnvironment()).toMatchObject({
    site: '6ADA6ADA',
    language: 'GB',
    farmUrl: `https://${location.host}`,
    staticsBaseUrl: `https://${location.host}/`,
    isApp: true,
    logLevel: -1,
    url: { args: [`https://${location.host}/korm/qvb/\${moduleName}/\${actionName}`] },
    parameters: ['6ADA6ADA', 'GB', 'MOBILE'],
  });
  callback();
  // The splash screen has to stay until exactly 5500 milliseconds have passed, so the test stops
  // one millisecond earlier.
  vi.advanceTimersByTime(5499);
  expect(hideSplash).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(hideSplash).toHaveBeenCalledOnce();
});

// The tenth value, the selected community, is optional. If it is missing or empty, `null` is
// stored. The phone may return the values as an array or as JSON text.
test.each([
  ['nine values', storedPreferences, null],
  ['ten values as JSON text', JSON.stringify([...storedPreferences, 'ACMEPART']), 'ACMEPART'],
  ['ten values, the last of them empty', [...storedPreferences, ''], null],
])('logs in automatically if the phone has stored an activation with %s', (_name, preferences, selectedCommunity) => {
  const callback = start(preferences);
  expect(localStorage.getObject('activationData')).toMatchObject({
    activationCode: 'ABCDE12345',
    homeCommunity: 'ACMEHOME',
    selectedCommunity,
  });
  expect(kormex.autoLogin).toBe(true);
  expect(readEnvironment()).toMatchObject({
    site: 'ACMEHOME',
    language: 'FR',
    farmUrl: 'https://trips.example.com',
    parameters: ['ACMEHOME', 'FR', 'MOBILE'],
  });
  // The default booking site is kept beside the site of the activation.
  expect(kormex.defaultTarget.site).toBe('6ADA6ADA');
  callback();
  expect(controller.setActivationDataFromLocalStorage).toHaveBeenCalledWith(true);
  expect(controller.chooseLoginMethod).toHaveBeenCalledOnce();
});

// An iPad can report itself as a Macintosh. Only the number of touch points tells it from a real
// Mac, which has none.
test.each([
  ['iPad; CPU OS 17_5 like Mac OS X', 5, true],
  ['Macintosh; Intel Mac OS X 10_15_7', 5, true],
  ['Macintosh; Intel Mac OS X 10_15_7', 0, false],
])('for the user agent "%s" with %i touch points, the detection of iOS returns %s', (userAgent, fingers, expected) => {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(`Mozilla/5.0 (${userAgent})`);
  vi.spyOn(navigator, 'maxTouchPoints', 'get').mockReturnValue(fingers);
  start([]);
  // The real navigator is restored before the check, so a failed expectation can't affect later
  // tests.
  vi.restoreAllMocks();
  expect(operatingSystem).toEqual({ iphone: expected, blackberry: false, android: false });
});

test('does not copy a plain-text password from the preferences of the phone', () => {
  // Position 4 holds the password. `with` returns a changed copy, so the shared list keeps its
  // masked value.
  start(storedPreferences.with(4, 'secret7'));
  expect(localStorage.getItem('activationData')).not.toContain('secret7');
  expect(localStorage.getObject('activationData')).toMatchObject({ password: '**********' });
});

test('starts with the activation in local storage if the phone returns no preferences and no texts', () => {
  const kept = { farmUrl: 'old.example.com', homeCommunity: 'OLD', language: 'GB', deviceIdCode: 'device' };
  localStorage.setObject('activationData', kept);
  // Both requests fail, first the one for the French texts and then the one without a locale. The
  // start must go on all the same.
  getTexts.mockImplementation((_request, _success, failure) => failure?.('no such file'));
  // This text is not valid JSON, so the activation in local storage is used.
  start('no preferences');
  expect(getTexts.mock.calls.map(([{ locale: language }]) => language)).toEqual(['fr', null]);
  expect([kormex.autoLogin, JSONData.site]).toEqual([true, 'OLD']);
});

test('the menu button is ignored while a dialog or the loader is visible', () => {
  start([]);
  const dialog = document.body.appendChild(document.createElement('div'));
  // The start code recognises a dialog by its modal attribute. A hidden one doesn't block the
  // button.
  dialog.ariaModal = 'true';
  document.dispatchEvent(new Event('menubutton'));
  expect(controller.toggleMenu).not.toHaveBeenCalled();
  dialog.hidden = true;
  document.dispatchEvent(new Event('menubutton'));
  expect(controller.toggleMenu).toHaveBeenCalledOnce();
  Object.assign(kormex, { appCtrl: { isLoading: true } });
  document.dispatchEvent(new Event('menubutton'));
  expect(controller.toggleMenu).toHaveBeenCalledOnce();
});

/**
 * The names are swapped in links: `retrievePnr` gets the `firstName` of the link as `lastName`,
 * and the other way round.
 */
const trip = { recLoc: 'ABCDEF', firstName: 'Weber', lastName: 'Anna' };
/**
 * The JSON isn't encoded, and another parameter follows, so the trip has to be cut off at the "&".
 */
const tripLink = `korm://open?pnrData=${JSON.stringify(trip)}&x=1`;
const olderLink = tripLink.replace('ABCDEF', 'OLDONE');

test('after the login, a link opens its trip or stores its activation code', () => {
  start([]);
  controller.getUser.mockReturnValue({ logged: true });
  // The user is logged in and the page may be replaced, so the trip opens at once, without moving
  // the timers.
  handleOpenURL(tripLink);
  expect(controller.retrievePnr).toHaveBeenCalledWith({ recLoc: 'ABCDEF', lastName: 'Weber', firstName: 'Anna' });
  // The stored trip keeps the names as they were in the link.
  expect(kormex).toMatchObject({ handleOpenUrl: true, activationToBePrefilled: '', pnrDataFromCalendar: trip });
  // The empty trip is ignored here, and the code of the same link is still used.
  handleOpenURL('korm://open?code=NEWCODE123&pnrData={}');
  expect(kormex.activationToBePrefilled).toBe('NEWCODE123');
  expect(controller.checkOpenUrlStatus.mock.calls).toEqual([[true], [true]]);
});

// The cases are broken JSON, JSON without an object, an empty trip and a trip without `lastName`.
// None of them may throw or open anything.
test.each(['{broken', 'null', '{}', '{"recLoc":"ABCDEF","firstName":"Weber"}'])(
  'ignores a link with the trip %s',
  (data) => {
    start([]);
    controller.getUser.mockReturnValue({ logged: true });
    handleOpenURL(`korm://open?pnrData=${data}`);
    expect(controller.retrievePnr).not.toHaveBeenCalled();
    expect(controller.checkOpenUrlStatus).not.toHaveBeenCalled();
  },
);

test('in demo mode, the trip of a link is not opened but stored for the login', () => {
  start([]);
  controller.getUser.mockReturnValue({ logged: true });
  // An earlier test has stored the same trip, so without this line the check below would prove
  // nothing.
  kormex.pnrDataFromCalendar = null;
  application.isDemoMode.mockReturnValueOnce(true);
  handleOpenURL(tripLink);
  expect([controller.retrievePnr.mock.calls, kormex.pnrDataFromCalendar]).toEqual([[], trip]);
});

test('a link waits until the page may be replaced, and a newer link takes its place', () => {
  start([]);
  controller.getUser.mockReturnValue({ logged: true });
  // The link can't open as long as this returns `false`, however often the start code asks.
  controller.canOpenPageAutomatically.mockReturnValue(false);
  handleOpenURL(olderLink);
  handleOpenURL(tripLink);
  vi.advanceTimersByTime(10_000);
  expect(controller.retrievePnr).not.toHaveBeenCalled();
  controller.canOpenPageAutomatically.mockReturnValue(true);
  // One second is enough for the waiting link to notice the change.
  vi.advanceTimersByTime(1000);
  // The list has exactly one call, so the older link was dropped and not just delayed.
  expect(controller.retrievePnr.mock.calls).toMatchObject([[{ recLoc: 'ABCDEF' }]]);
});

// The trip plan counts as unfinished because `getSummaryData` returns an object. For the mail it
// returns `null`, and the page alone decides.
test.each([
  ['a trip plan', 'kormex/tripFinish', {}, 'The plan goes'],
  ['an unfinished mail', 'kormex/composeMail', null, 'Leave?'],
])('asks before a link replaces %s, and opens the newest link after a "Yes"', (_what, page, plan, message) => {
  start([]);
  controller.getUser.mockReturnValue({ logged: true });
  controller.getCurrentLayout.mockReturnValue(page);
  controller.getSummaryData.mockReturnValue(plan);
  // Answers the latest question as the traveller would, then lets enough time pass for any link
  // that is still waiting.
  const answer = (name: 'callbackYes' | 'callbackNo'): void => {
    const [question] = controller.raiseEvent.mock.lastCall as [QuestionEvent];
    expect(question.message).toBe(message);
    (question[name] as (event: Event) => void)(new Event('tap'));
    // The mocks now report that the question is closed and the page may be replaced. A link that
    // still waited would open during the next ten seconds.
    controller.getData.mockReturnValue({});
    controller.canOpenPageAutomatically.mockReturnValue(true);
    vi.advanceTimersByTime(10_000);
    // The traveller isn't asked about either link again.
    expect(controller.raiseEvent).toHaveBeenLastCalledWith('close.message');
  };
  for (const name of ['callbackNo', 'callbackYes'] as const) {
    handleOpenURL(olderLink);
    // The question about the older link is now open, so the newer link arrives while the traveller
    // is being asked.
    controller.getData.mockReturnValue({ popupYesNoQuestionOpen: true, message });
    controller.canOpenPageAutomatically.mockReturnValue(false);
    handleOpenURL(tripLink);
    expect(controller.retrievePnr).not.toHaveBeenCalled();
    answer(name);
  }
  // The "No" opened nothing, and the "Yes" opened the newer link, which gives one call for both
  // rounds.
  expect(controller.retrievePnr.mock.calls).toMatchObject([[{ recLoc: 'ABCDEF' }]]);
  // `clearAllMocks` doesn't undo this return value, so the default page is set again for the tests
  // that follow.
  controller.getCurrentLayout.mockReturnValue('kormex/search');
});

test('before the login, a link fills in the activation code or is left to the automatic login', () => {
  start([]);
  handleOpenURL('korm://open?code=EARLY');
  vi.advanceTimersByTime(4000);
  // The page has no field for the code yet, so the code is kept for later.
  expect([kormex.handleOpenUrl, kormex.activationToBePrefilled]).toEqual([false, 'EARLY']);
  const field = document.body.appendChild(document.createElement('input'));
  field.id = 'kormex-login-activationCode';
  handleOpenURL('korm://open?code=NEWCODE123');
  // The field is filled only after the wait, because an automatic login could still be completed
  // in the meantime.
  expect(field.value).toBe('');
  vi.advanceTimersByTime(4000);
  // Once the code is in the field, the stored one is cleared so that it isn't filled in again.
  expect([field.value, kormex.handleOpenUrl, kormex.activationToBePrefilled]).toEqual(['NEWCODE123', false, null]);

  kormex.autoLogin = true;
  handleOpenURL('NEWCODE=OTHER');
  vi.advanceTimersByTime(4000);
  // With an automatic login ahead, the field keeps its old value, and the code is stored with
  // `handleOpenUrl` set for the time after the login.
  expect([field.value, kormex.handleOpenUrl, kormex.activationToBePrefilled]).toEqual(['NEWCODE123', true, 'OTHER']);
});

test('a link opens its trip if the automatic login has been completed in the meantime', () => {
  start([]);
  handleOpenURL(tripLink);
  // The login is completed between the arrival of the link and the end of its wait, so the user
  // must be looked up again then.
  controller.getUser.mockReturnValue({ logged: true });
  vi.advanceTimersByTime(4000);
  expect(controller.retrievePnr).toHaveBeenCalledOnce();
});

test('a push message of the type LOGIN or CONF opens the settings once the traveller is idle', () => {
  start([]);
  // Only the first two messages are meant to have an effect. The others have a different type or
  // none, or aren't JSON objects, and must be ignored without an error.
  const messages = ['{"type":"CONF"}', '{"type":"LOGIN"}', '{"type":"NEWS"}', '{}', 'null', 'hello'];
  for (const message of messages) onNotification(message);
  controller.isTravellerIdle.mockReturnValue(false);
  vi.advanceTimersByTime(10_000);
  expect(application.load).not.toHaveBeenCalled();
  controller.isTravellerIdle.mockReturnValue(true);
  vi.advanceTimersByTime(10_000);
  // Two matching messages arrived while the traveller was busy, but the settings are opened only
  // once.
  expect(application.load.mock.calls).toEqual([['kormex/settings']]);

  // A push message that arrives while the settings page is open is ignored, even after the traveller leaves that page.
  controller.getCurrentLayout.mockReturnValue('kormex/settings');
  onNotification('{"type":"CONF"}');
  controller.getCurrentLayout.mockReturnValue('kormex/search');
  vi.advanceTimersByTime(10_000);
  expect(application.load).toHaveBeenCalledOnce();
});
