/*
 * Drives the activation of a device through a main controller whose request, login and tracking
 * methods are mocks. A code goes first to the default site, whose response names the farm that is
 * responsible for it, and then to that farm, whose response becomes the stored record. The tests
 * play the server by calling the callback of the latest captured request, so a response must
 * follow the request that it answers. The mocks and the storage are shared, and are emptied before
 * each test.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { ActivationData } from '#kormex/records/ActivationData';
import type { ActivationResponse } from '#kormex/records/ActivationResponse';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';
import { texts } from '#test/modules/kormex/texts';

let main: ReturnType<typeof createMainController>;
const submit = vi.fn();
const logIn = vi.fn();
const setPreferences = vi.fn();

const environment = {
  ...{ devMode: false, logLevel: -1, octx: 'MOBILE', isApp: true, protocol: 'https' },
  ...{ site: '6ADA6ADA', language: 'GB', farmUrl: 'https://default.example/', staticsBaseUrl: '' },
};

const activationResponse: ActivationResponse = {
  activationCode: 'CODE567890',
  farmUrl: 'farm.example',
  siteCode: 'ABCD1234',
  ssoStatus: 'Y',
  loginName: 'ANNA',
  language: 'FR',
};

/**
 * Reads the address from the current configuration of the URL service, which shows where the next
 * request would go.
 */
const findSiteAddress = (): string => vanto.modules.urlService.environment.UrlService.getUrlServiceCfg().args[0];

beforeAll(startMainController);

beforeEach(() => {
  vi.clearAllMocks();
  localStorage.clear();
  const device = { platform: 'Android', version: '1', uuid: '0123456789abcdef' };
  globalThis.plugins = { device, preferences: { get: vi.fn(), set: setPreferences } };
  // JSONData gets its own copy, because the same environment object also serves as the default
  // target, which must keep its values when an activation changes the site.
  Object.assign(globalThis, { JSONData: { ...environment }, locale: { language: 'en', country: 'gb' } });
  Object.assign(kormex, { defaultTarget: environment });
  main = createMainController();
  Object.assign(main.controller, { _submitJsonRequest: submit, chooseLoginMethod: logIn, _trackAction: vi.fn() });
  // The fourth column holds the locale. The rows cover a complete locale, an empty one, and a
  // language without a country.
  main.controller.getGlobalList = () => [
    ['FR', 'French', 'Y', 'fr_fr', 'UTF-8'],
    ['XX', 'Without a locale', 'Y', '', 'UTF-8'],
    ['EO', 'Without a country', 'Y', 'eo', 'UTF-8'],
  ];
});

/** Responds to the latest server action. */
function respond(response: object): void {
  // The third argument of a request holds the callback and the extra data that it needs. Calling
  // it with the controller as "this" continues the process as after a real response.
  const [, , { fn, args }] = submit.mock.lastCall as [
    string,
    object,
    { fn: (activationResponse: object, args: unknown) => void; args: unknown },
  ];
  fn.call(main.controller, response, args);
}

test('an activation code is sent to the default site and then to its own site, whose response is stored', () => {
  localStorage.setObject('activationData', { activationCode: 'OLD' });
  main.wrapper.startActivationProcess('CODE567890');
  // The old record is removed as soon as a new activation starts, not only when it succeeds.
  expect(localStorage.getObject('activationData')).toBeNull();
  expect(submit.mock.lastCall?.slice(0, 2)).toEqual(['activate', { activationCode: 'CODE567890' }]);

  respond({ response: { model: { farmUrl: 'farm.example' } } });
  const { deviceIdCode } = submit.mock.calls[1][1];
  // The device code has 64 characters: the 16 of the device id, an underscore, and 47 random ones.
  expect(deviceIdCode).toMatch(/^0123456789abcdef_[0-9a-zA-Z]{47}$/);
  // The language is still that of the default site, because FR arrives only with the response to
  // this request.
  expect(submit.mock.lastCall?.slice(0, 2)).toEqual([
    'newActivation',
    { activationCode: 'CODE567890', activationStatus: 'NONACTIV', deviceIdCode, site: 'OFSFJKVW', language: 'GB' },
  ]);
  expect(findSiteAddress()).toMatch(/^https:\/\/farm\.example\/korm\/qvb\//);

  respond({ response: { model: activationResponse } });
  // The site code becomes the home community, and the governing community repeats its first four
  // characters: ABCD1234 leads to ABCDABCD. The password is empty rather than missing.
  const record = {
    ...{ activationCode: 'CODE567890', farmUrl: 'farm.example', ssoStatus: 'Y', loginName: 'ANNA', password: '' },
    ...{ deviceIdCode, language: 'FR', governingCommunity: 'ABCDABCD', homeCommunity: 'ABCD1234' },
    selectedCommunity: null,
  };
  expect(main.wrapper.getActivationData()).toEqual(record);
  expect(localStorage.getObject('activationData')).toEqual(record);
  // The host name gets a protocol, and the locale fr_fr from the language list is split into a
  // language and a country in capitals. The response has no octx, so the value of the environment
  // stays.
  expect(JSONData).toMatchObject({
    site: 'ABCD1234',
    language: 'FR',
    locale: { language: 'fr', country: 'FR' },
    farmUrl: 'https://farm.example',
    octx: 'MOBILE',
  });
  expect(['SITE', 'LANGUAGE', 'OCTX'].map((name) => vanto.modules.RequestMgr.getParam(name))).toEqual([
    'ABCD1234',
    'FR',
    'MOBILE',
  ]);
  expect(main.wrapper.getCurrentActivationCode()).toBe('CODE567890');
  // One pair of events covers both requests, so listeners see a single activation.
  expect(main.events.map(({ name }) => name)).toEqual(['activation.loading', 'activation.loaded']);
  expect(logIn).toHaveBeenCalledOnce();
});

test('a rejected code does not start a login, and the next code is sent to the default site again', () => {
  main.wrapper.startActivationProcess('CODE567890');
  respond({ response: { model: { farmUrl: 'farm.example' } } });
  respond({ response: { model: { errors: [{ code: '302', localizedMessage: 'No' }] } } });
  // There is no earlier activation to return to, so the address falls back to the default site.
  expect(findSiteAddress()).toContain('default.example');
  expect(logIn).not.toHaveBeenCalled();

  main.wrapper.startActivationProcess('CODE567890');
  // A response with neither an error nor a farm address also counts as a failure. It gets a
  // general message, and the second request is not sent.
  respond({ response: { model: {} } });
  expect(main.events.at(-1)).toMatchObject({
    name: 'error.display',
    messages: [{ localizedMessage: texts.activation.label.ActivationUnknownError }],
  });
  expect(submit.mock.lastCall?.[0]).toBe('activate');
});

test('after a rejected code, requests go to the site of the last activation again', () => {
  // Completes an activation directly, without the two requests, to have a target that can be
  // restored later.
  main.wrapper.activationComplete({ response: { model: { ...activationResponse, selectedCommunity: 'OTHER123' } } });
  const before = JSONData;
  const findTarget = (): unknown[] => [findSiteAddress(), vanto.modules.RequestMgr.getParam('SITE')];
  const target = findTarget();
  // The code is refused once by the default site, and once by the farm that the default site has
  // named.
  for (const refused of ['activate', 'newActivation']) {
    main.wrapper.startActivationProcess('WRONG67890');
    // During an activation, requests go to the default site although another activation is still
    // in force.
    expect(findTarget()).toEqual([expect.stringContaining('default.example'), '6ADA6ADA']);
    // Only in the second round does the first request succeed, so that the refusal below answers
    // the second request.
    if (refused === 'newActivation') respond({ response: { model: { farmUrl: 'other.example' } } });
    respond({ response: { model: { errors: [{ code: '302', localizedMessage: 'No' }] } } });
    expect([findTarget(), JSONData]).toEqual([target, before]);
  }
});

test('an activation fails if the response has no site code', () => {
  main.wrapper.startActivationProcess('CODE567890');
  respond({ response: { model: { farmUrl: 'farm.example' } } });
  // The other fields are valid, so only the missing site code can make the activation fail.
  respond({ response: { model: { ...activationResponse, siteCode: null } } });
  expect(main.events.at(-1)).toMatchObject({
    messages: [{ localizedMessage: texts.activation.label.ActivationUnknownError }],
  });
  expect(localStorage.getObject('activationData')).toBeNull();
  expect(findSiteAddress()).toContain('default.example');
  expect(logIn).not.toHaveBeenCalled();
});

test('a new activation clears the help desk data and the community of the previous one', () => {
  const { wrapper } = main;
  const helpdesk = { helpdeskLoginName: 'HELPER', helpdeskOrganisation: 'DESK', selectedCommunity: 'OTHER123' };
  wrapper.activationComplete({ response: { model: { ...activationResponse, ...helpdesk } } });
  // The name of the activated user is the first help desk name, and helpdeskLoginName of the
  // response becomes the second one.
  expect([wrapper.getHelpdeskLoginname(), wrapper.getHelpdeskLoginname2()]).toEqual(['ANNA', 'HELPER']);
  wrapper.activationComplete({ response: { model: activationResponse } });
  expect(wrapper.getHelpdeskOrganisation()).toBeUndefined();
  // The preference is overwritten with an empty string instead of being left out, because
  // otherwise the old community would stay on the device.
  expect(setPreferences.mock.lastCall?.[0]).toContainEqual({ name: 'selectedCommunity', value: '' });
});

test('no requests are sent if the host provides the activation data', () => {
  const hostData = { activationTarget: 'host.example', activationLoginName: 'BEN', activationSiteCode: 'EFGH1234' };
  Object.assign(kormex, { useNewActivationProcess: true, ...hostData, activationSSOStatus: 'N' });
  const completed = vi.fn();
  main.wrapper.startActivationProcess('CODE567890', completed);
  expect(submit).not.toHaveBeenCalled();
  expect(main.wrapper.getActivationData()).toMatchObject({ farmUrl: 'host.example', loginName: 'BEN', ssoStatus: 'N' });
  // The login gets no credentials, so it has to rely on the activation data. The callback is
  // handed on to it instead of being called here.
  expect(logIn).toHaveBeenCalledExactlyOnceWith(null, completed);
  // kormex is shared by the tests and beforeEach does not reset these values, so the next
  // activation could skip its requests too.
  Object.assign(kormex, { useNewActivationProcess: false, activationTarget: undefined });
});

test('the password is never stored, and saving without a record clears the stored data', () => {
  const record = { activationCode: 'C', password: 'secret', selectedCommunity: 'S' } as ActivationData;
  main.wrapper.saveActivationData(record);
  // The stored copy contains a mask in place of the password, whatever its length.
  expect(localStorage.getObject('activationData')).toEqual({ ...record, password: '**********' });
  const values = (): [string, string][] =>
    setPreferences.mock.lastCall?.[0].map(({ name, value }: { name: string; value: string }) => [name, value]);
  // All ten preferences are written even though the record has only three fields.
  expect(values()).toHaveLength(10);
  expect(values()).toContainEqual(['password', '**********']);
  main.wrapper.saveActivationData();
  expect(localStorage.getItem('activationData')).toBeNull();
  // Without a record, the same ten preferences are written again with empty values, which erases
  // what they held.
  expect(values().map(([, value]) => value)).toEqual(new Array(10).fill(''));
});

// The country is written in capitals, and may be missing. A code with an empty locale and a code
// that is not in the list both fall back to en_GB.
test.each([
  ['FR', 'fr_FR'],
  ['EO', 'eo'],
  ['XX', 'en_GB'],
  ['??', 'en_GB'],
])('the language code "%s" is converted to the locale "%s"', (code, name) => {
  expect(main.controller.__convertPreferredLanguageToLocale(code)).toBe(name);
});

// An id is used only if the underscore still fits behind it: 63 characters plus the underscore
// make 64, with no room for random characters. An id of 64 characters is ignored, and the code is
// entirely random, as it is without an id.
test.each([
  [undefined, /^[0-9a-zA-Z]{64}$/],
  ['u'.repeat(63), /^u{63}_$/],
  ['-'.repeat(64), /^[0-9a-zA-Z]{64}$/],
])('a device with the id %s gets a device code of 64 characters, which stays the same', (uuid, pattern) => {
  globalThis.plugins = uuid ? { device: { platform: '', version: '', uuid } } : {};
  const code = main.controller.__getDeviceIdCode();
  expect(code).toMatch(pattern);
  // The code is partly random, so an equal result shows that the first one has been kept.
  expect(main.controller.__getDeviceIdCode()).toBe(code);
});
