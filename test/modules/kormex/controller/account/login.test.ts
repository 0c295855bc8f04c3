/*
 * Checks the login from the choice of its method to the data that remains afterwards.
 * chooseLoginMethod builds a request from credentials, the login form, the activation or the help
 * desk names, and a mock captures it. The tests then answer through the captured callback: a
 * success stores the user and the site parameters and refreshes the providers, while a refusal
 * leads to an error event. Storage, mocks and the form are reset before each test, and an
 * activation exists only where a test calls activate.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { LoginInput } from '#kormex/controller/account/LoginInput';
import type { LoginResponse } from '#kormex/records/LoginResponse';
import { siteSwitches } from '#kormex/records/siteSwitches';
import { initialSiteParameters } from '#site/data/sites';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';
import { texts } from '#test/modules/kormex/texts';

let main: ReturnType<typeof createMainController>;
const submit = vi.fn();
const traceUse = vi.fn();

/**
 * With ssoStatus Y and no credentials, the device logs in automatically. With N, it needs a
 * password first.
 */
const activation = {
  ssoStatus: 'Y',
  password: '',
  loginName: 'ANNA',
  deviceIdCode: 'D1',
  language: 'GB',
  farmUrl: 'farm.example',
  homeCommunity: 'ABCD1234',
};
const site = { language: 'GB', site: 'ABCDABCD', selectedCommunity: 'ABCD1234' };
/**
 * The name differs from those in the activation, in the form and in the response, so a result
 * shows which source was used.
 */
const credentials = { loginName: 'ben', password: 'secret' };

/**
 * The credit card and the session id are there to check that they are left out of the stored
 * account.
 */
const loginResponse = {
  user: { userId: 'BEN', logged: true, traveller: true, preferredLanguage: 'AR', creditCards: [{}] },
  siteParameters: { SITE_SSL_SUPPORT: 'https', SITE_ALLOW_DIRECT_FLIGHTS: true, SITE_DEF_USE_DIRECT_TRIP: true },
  projectVersion: '1.0',
  sessionId: 'S1',
} as unknown as LoginResponse;

beforeAll(startMainController);

beforeEach(() => {
  vi.clearAllMocks();
  localStorage.clear();
  sessionStorage.clear();
  globalThis.plugins = undefined;
  // The form has values of its own, which show up in a request only if the login has read the
  // form.
  document.body.innerHTML = `<form id="login-formContainer">
    <input id="kormex-login-userId" value="typed"><input id="kormex-login-password" value="too"></form>`;
  main = createMainController();
  Object.assign(main.controller, { _submitJsonRequest: submit, _trackAction: traceUse });
  main.controller.getGlobalList = () => [['AR', 'Arabic', 'Y', 'ar_ma', 'UTF-8']];
  // Stops the login before the controller would load the texts in the traveller's language.
  main.controller.__refreshProviders = vi.fn();
});

/**
 * Writes the record to the storage and lets the controller read it from there, so both hold the
 * same activation. The argument replaces single fields.
 */
function activate(more: object = {}): void {
  localStorage.setObject('activationData', { ...activation, ...more });
  main.wrapper.setActivationDataFromLocalStorage(false);
}

const respond = (model: object): void => respondToLogin({ model });
/**
 * Takes the whole response, because some refusals arrive outside the model.
 */
function respondToLogin(response: object): void {
  const [, , { fn, args }] = submit.mock.lastCall as [
    string,
    object,
    { fn: (loginResponse: object, input: unknown) => void; args: unknown },
  ];
  fn.call(main.controller, { response }, args);
}

/**
 * The flags of a login request are strings in capitals, not booleans.
 */
const direct = { isAutologin: 'FALSE', ...site };

// Credentials take precedence over the form and over the name in the activation. The form is read
// if there is no activation, or if the activation still needs a password. rememberMe is TRUE only
// on an activated device, and an automatic login leaves it out.
test.each<[string, object | null, LoginInput | null, object]>([
  ['the fields of the login page', null, null, { ...direct, rememberMe: 'FALSE', loginName: 'typed', password: 'too' }],
  ['credentials', null, credentials, { ...direct, rememberMe: 'FALSE', ...credentials }],
  [
    'the first password after an activation',
    { ssoStatus: 'N' },
    null,
    { ...direct, rememberMe: 'TRUE', deviceIdCode: 'D1', loginName: 'typed', password: 'too' },
  ],
  ['the activation alone', {}, null, { isAutologin: 'TRUE', loginName: 'ANNA', deviceIdCode: 'D1', ...site }],
  [
    'credentials and an activation',
    {},
    credentials,
    { ...direct, rememberMe: 'TRUE', deviceIdCode: 'D1', ...credentials },
  ],
])('a login with %s sends the matching request', (_name, record, input, expected) => {
  // null stands for a device without an activation, while an empty object is truthy and activates
  // the device with the default values.
  if (record) activate(record);
  main.wrapper.chooseLoginMethod(input);
  expect(submit.mock.lastCall?.slice(0, 2)).toEqual(['mobileLogin', expected]);
});

test('an incomplete form or a missing password sends no request, but the callback is called', () => {
  const completed = vi.fn();
  // The validator makes the field required, so the empty name stops the login before a request is
  // built.
  jQuery('#kormex-login-userId').val('').attr('validators', 'req');
  main.wrapper.chooseLoginMethod(null, completed);
  activate();
  main.wrapper.chooseLoginMethod({ loginName: 'ben', password: '' }, completed);
  expect(submit).not.toHaveBeenCalled();
  // The callback runs even though nothing was sent, so a caller does not wait forever.
  expect(completed).toHaveBeenCalledTimes(2);
});

// Each case takes away one condition for an automatic login. The first one clears only the
// storage, so the controller must not rely on the record that it still has in memory.
test.each<[string, () => void]>([
  ['that is no longer activated', () => localStorage.clear()],
  ['that needs a password', () => activate({ ssoStatus: 'N' })],
  ['of the help desk', () => main.wrapper.setHelpdeskOrganisation('DESK')],
])('if the session ends outside the login page, a device %s shows the login page', (_name, prepare) => {
  activate();
  prepare();
  // The login page is loaded only from another page, so the test needs a different current page.
  kormex.appCtrl.pageEngine = { currentPageId: 'kormex/pnrsList', $dispose() {} } as never;
  const load = vi.fn();
  kormex.appCtrl.load = load;
  main.wrapper.sessionExpired();
  expect(load).toHaveBeenCalledExactlyOnceWith('kormex/login');
  expect(submit).not.toHaveBeenCalled();
});

test('an automatic login that failed offline is repeated once when the device is online again', () => {
  activate();
  kormex.appCtrl.isOnline = () => false;
  main.wrapper.chooseLoginMethod();
  expect(submit).toHaveBeenCalledOnce();
  const [, , { fn, args }] = submit.mock.calls[0];
  fn.call(main.controller, { noResponseReason: 'offline' }, args);
  kormex.appCtrl.isOnline = () => true;
  // The second event must not send anything, because the repetition has used up the failed login.
  for (const _time of [1, 2]) main.wrapper.changeOnlineStatus(true);
  expect(submit).toHaveBeenCalledTimes(2);
});

test('demo mode needs no credentials, and does not change the activation', () => {
  activate({ ssoStatus: 'N' });
  kormex.appCtrl.isDemoMode = () => true;
  main.wrapper.chooseLoginMethod();
  // The request is empty although the device needs a password, which would otherwise lead to the
  // form.
  expect(submit.mock.lastCall?.slice(0, 2)).toEqual(['mobileLogin', {}]);
  respond(loginResponse);
  expect(main.wrapper.getUser()).toMatchObject({ userId: 'BEN' });
  // A real login with a password would have changed the status to Y and masked the password.
  expect(localStorage.getObject('activationData')).toMatchObject({ ssoStatus: 'N', password: '' });
});

test('after demo mode has failed to start, the next login is a real one', () => {
  activate();
  kormex.appCtrl.setDemoMode(true);
  main.wrapper.chooseLoginMethod();
  respond({ errors: [{ code: '400', localizedMessage: 'Unknown' }] });
  // If demo mode were still on, this request would be empty as well.
  main.wrapper.chooseLoginMethod();
  expect(submit.mock.lastCall?.[1]).toMatchObject({ loginName: 'ANNA', isAutologin: 'TRUE' });
});

test('a help desk login contains both help desk names and the organisation', () => {
  activate();
  main.wrapper.setHelpdeskLoginname('ANNA');
  main.wrapper.setHelpdeskOrganisation('DESK');
  main.wrapper.setHelpdeskLoginname2('HELPER');
  main.wrapper.chooseLoginMethod();
  // The activation alone would allow an automatic login, but help desk names force a login with
  // the form. rememberMe is missing, unlike in other logins with a password.
  expect(submit.mock.lastCall?.[1]).toEqual({
    ...{ ...direct, deviceIdCode: 'D1', loginName: 'typed', password: 'too' },
    ...{ helpdeskLoginName: 'ANNA', helpdeskOrganisation: 'DESK', helpdeskLoginName2: 'HELPER' },
  });
});

test('after the first login with a password, an activated device can log in automatically, and the password is not stored', async () => {
  activate({ ssoStatus: 'N' });
  main.wrapper.chooseLoginMethod(credentials);
  respond(loginResponse);
  // The status changes from N to Y, and the name that was used to log in replaces the one from the
  // activation.
  expect(localStorage.getObject('activationData')).toMatchObject({
    ssoStatus: 'Y',
    loginName: 'ben',
    password: '**********',
  });
  // The account is stored under the login name as it was typed, not under the user id BEN.
  const account = localStorage.getObject<LoginResponse>('ben');
  expect(account).toMatchObject({ user: { userId: 'BEN', creditCards: null } });
  expect(account).not.toHaveProperty('sessionId');
  // Only the stored copy loses the credit cards. The user in memory still needs them.
  expect(main.wrapper.getUser()?.creditCards).toHaveLength(1);
  // Searches the contents of both storages at once, so the password would be found under any key.
  expect(JSON.stringify({ ...localStorage, ...sessionStorage })).not.toContain('secret');
  expect(main.wrapper.getIsDirectTrips()).toBe(true);
  // The providers are refreshed asynchronously, so the test has to wait. The locale ar_ma from the
  // language list is not passed on as it is, but becomes ar_SA.
  await vi.waitFor(() => expect(main.controller.__refreshProviders).toHaveBeenCalledExactlyOnceWith('ar_SA'));
  // The first login after an activation is not counted as a manual one, unlike the login in the
  // next test.
  expect(traceUse).not.toHaveBeenCalled();
});

test.each([
  ['immediately', false, [[undefined]]],
  ['after the landing page', true, []],
])('the login callback runs %s', (_name, executeAfter, calls) => {
  const fn = vi.fn();
  main.wrapper.chooseLoginMethod(credentials, { fn, executeAfter });
  respond(loginResponse);
  // One call without a result gives [[undefined]], and no call gives an empty list. With
  // executeAfter, the callback waits for the landing page, which this setup does not reach.
  expect(fn.mock.calls.map(([result]) => [result])).toEqual(calls);
  expect(traceUse).toHaveBeenCalledExactlyOnceWith('MOB_Login_Manual');
});

test.each([
  ['an error', { errors: [{ code: '117200', localizedMessage: 'No' }] }, '117200'],
  ['no traveller', {}, '214'],
])('a response with %s makes the login fail', (_name, model, code) => {
  const fn = vi.fn();
  localStorage.setObject('mobWebAutologin', true);
  main.wrapper.chooseLoginMethod(credentials, { fn, executeAfter: true });
  respond(model);
  // After a failure no landing page follows, so the callback runs at once in spite of
  // executeAfter. The result 0 tells it that the login has failed.
  expect(fn.mock.calls.map(([result]) => result)).toEqual([0]);
  // A response without a user has no error code of its own and is reported with 214.
  expect(main.events.at(-1)).toMatchObject({
    name: 'error.display',
    messages: [{ code, fieldRef: 'kormex-login-password' }],
  });
  expect(localStorage.getObject('mobWebAutologin')).toBe(false);
  expect(main.wrapper.getUser()).toBeUndefined();
});

// The site parameters of the response do not offer booking in either case, so the first row also
// shows that the profile is checked before the site.
test.each([
  ['who is not a traveller', { traveller: false }, texts.login.label.No_Traveler_Profile],
  ['whose site does not offer booking', { traveller: true }, texts.login.label.No_Booking_Flow],
])('the embedded mode rejects a user %s', (_name, user, text) => {
  kormex.appCtrl.bIsOutlookContext = true;
  main.controller.postData = vi.fn();
  activate();
  main.wrapper.chooseLoginMethod();
  respond({ ...loginResponse, user: { ...loginResponse.user, ...user } });
  expect(main.events.at(-1)).toMatchObject({ name: 'login.error.ui.display', messages: [{ localizedMessage: text }] });
  expect(localStorage.getObject('activationData')).toBeNull();
  // The response did contain a user, who must be removed again along with the activation.
  expect(main.wrapper.getUser()).toBeNull();
  expect(main.controller.__refreshProviders).not.toHaveBeenCalled();
});

test('outside the login page, the embedded mode shows a message if a new login is refused', () => {
  Object.assign(kormex.appCtrl, {
    bIsOutlookContext: true,
    pageEngine: { currentPageId: 'kormex/search', $dispose() {} },
  });
  activate();
  main.wrapper.chooseLoginMethod();
  respond({ errors: [{ code: '117200', localizedMessage: 'Wrong' }] });
  // The event is the general one here, since the page on the screen is not the login page, which
  // displays login errors itself.
  expect(main.events.at(-1)).toMatchObject({ name: 'error.display', messages: [{ localizedMessage: 'Wrong' }] });
});

test('if the embedded mode rejects a new user, it clears the activation and shows the reason on the login page', () => {
  Object.assign(kormex.appCtrl, {
    bIsOutlookContext: true,
    loginPage: 'kormex/outlookLogin',
    pageEngine: { currentPageId: 'kormex/settings', $dispose() {} },
  });
  // The check runs inside the mock and so proves the order: the activation must be gone before the
  // login page opens.
  const load = vi.fn(() => expect(localStorage.getObject('activationData')).toBeNull());
  kormex.appCtrl.load = load;
  activate();
  main.wrapper.chooseLoginMethod();
  respond({ ...loginResponse, user: { ...loginResponse.user, traveller: false } });
  const message = expect.objectContaining({ localizedMessage: texts.login.label.No_Traveler_Profile });
  // The reason is handed to the new page as an argument, because an event sent to the old page
  // would be lost with it.
  expect(load).toHaveBeenCalledExactlyOnceWith('kormex/outlookLogin', [message]);
});

// The code can arrive as a string among the errors of the model, or as a number in a message
// outside it. Both must be recognised.
test.each([
  { model: { errors: [{ code: '117201' }] } },
  { messageBean: { code: 117201, localizedMessage: 'Open elsewhere' } },
])('after %j, the traveller can continue on this device, which sends the same login again', (refusal) => {
  main.wrapper.chooseLoginMethod(credentials);
  respondToLogin(refusal);
  main.wrapper.handleSessionDuplicated();
  // The controller keeps the credentials until the traveller decides, and sends them again with
  // another action.
  expect(submit.mock.lastCall?.slice(0, 2)).toMatchObject(['mobileSessionDuplicated', credentials]);
  respond(loginResponse);
  expect(main.wrapper.getSessionExpiredBoolean()).toBe(true);
  expect(main.wrapper.getUser()).toMatchObject({ userId: 'BEN' });
  // Once the login has succeeded, the credentials that were kept for the repetition must be gone.
  expect(JSON.stringify(main.controller.data)).not.toContain('secret');
});

test('a login is not repeated if the site responds that the session has ended', () => {
  activate();
  main.wrapper.chooseLoginMethod(credentials);
  respond({ errors: [{ code: '3001', localizedMessage: 'Ended' }] });
  // Elsewhere an ended session leads to a new login. Doing that in answer to a login could repeat
  // it endlessly.
  expect(submit).toHaveBeenCalledOnce();
  expect(main.events.at(-1)).toMatchObject({ name: 'error.display', messages: [{ code: '3001' }] });
  expect(JSON.stringify(main.controller.data)).not.toContain('secret');
});

// true is sent as "TRUE" or 1, and false as "FALSE" or 0. A simple check for truthiness would take
// the string "FALSE" for true.
test.each<[string, (isOn?: boolean) => unknown]>([
  ['strings', (isOn) => String(isOn).toUpperCase()],
  ['numbers', Number],
])('site parameters that are sent as %s are converted to booleans', (_form, write) => {
  const site = initialSiteParameters.KESTMAIN;
  const siteParameters = { ...site, ...Object.fromEntries(siteSwitches.map((name) => [name, write(site[name])])) };
  const user = { ...loginResponse.user, logged: write(true), traveller: write(true), approver: write(false) };
  main.wrapper.chooseLoginMethod(credentials);
  respond({ ...loginResponse, user, siteParameters });
  // Comparing the whole object also shows that parameters other than the switches are not changed.
  expect(main.wrapper.getSiteParameters()).toEqual(site);
  expect(main.wrapper.getUser()).toMatchObject({ logged: true, traveller: true, approver: false });
});

test('an empty language or an empty community counts as missing', () => {
  Object.assign(JSONData, { selectedCommunity: '' });
  main.wrapper.chooseLoginMethod(credentials);
  expect(submit.mock.lastCall?.[1]).toMatchObject(site);
  respond({ ...loginResponse, user: { ...loginResponse.user, preferredLanguage: '' } });
  // The empty language of the user does not replace GB, just as the empty community above did not
  // replace ABCD1234.
  expect(['SITE', 'LANGUAGE'].map((name) => vanto.modules.RequestMgr.getParam(name))).toEqual(['ABCD1234', 'GB']);
});

test('a login without site parameters is completed', async () => {
  main.wrapper.chooseLoginMethod(credentials);
  respond({ ...loginResponse, siteParameters: null });
  await vi.waitFor(() => expect(main.controller.__refreshProviders).toHaveBeenCalledOnce());
});

// The user id and the community together identify a traveller, so a difference in one of them is
// enough to discard the data.
test.each([
  ['the same traveller', {}, true],
  ['another traveller', { userId: 'CARL' }, false],
  ['a user of another company with the same id', { communityId: 'OTHER' }, false],
])('when %s logs in next, only data of the same traveller is kept', (_name, other, stays) => {
  const { wrapper } = main;
  activate();
  wrapper.chooseLoginMethod();
  respond(loginResponse);
  const fetched = ['currentPNR', 'approvePnrList', 'offlinePl', 'fseChanges'] as const;
  // Empty lists are enough here, because discarded data is null and can be told apart from them.
  for (const name of [...fetched, 'pastTripList'] as const) wrapper.setControllerData([], name);
  wrapper.chooseLoginMethod();
  respond({ ...loginResponse, user: { ...loginResponse.user, ...other } });
  expect(fetched.map((name) => wrapper.getControllerData(name))).toEqual(fetched.map(() => (stays ? [] : null)));
  // Past trips are dropped even if the same traveller logs in again.
  expect(wrapper.getPastTripsList(), 'The past trips must be discarded with the session').toBeNull();
  expect(wrapper.getUser()).toMatchObject(other);
  // A change of user affects the data of the session, but not the activation of the device.
  expect(wrapper.getActivationData()).toEqual(activation);
});
