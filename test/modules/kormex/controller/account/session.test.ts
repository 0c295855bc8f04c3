/*
 * Checks when a session counts as expired, and how the controller reacts when the application
 * resumes, the network changes or the traveller logs out. The clock stands still, so the age of a
 * session depends only on the time in local storage, which is compared with the timeout from the
 * site parameters. An expired session is normally renewed by a new login, but the renewal has to
 * wait while the device is offline or the screen shows something that must not be lost. Logins,
 * requests and page loads are mocks that record what happens.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';

let main: ReturnType<typeof createMainController>;
const submit = vi.fn();
const logIn = vi.fn();
const loadPage = vi.fn();
const exit = vi.fn();
/**
 * The plugins refer to this object, so a test can switch the network off by changing its type.
 */
const network = { type: 'wifi' };

const now = Date.UTC(2027, 0, 5, 10);

beforeAll(startMainController);

beforeEach(() => {
  vi.clearAllMocks();
  // Only the date is replaced, so real timers keep running unless a test replaces them too.
  vi.useFakeTimers({ now, toFake: ['Date'] });
  localStorage.clear();
  sessionStorage.clear();
  sessionStorage.setObject('siteParameters', { SITE_INACTIVITY_TIMEOUT: 20 });
  network.type = 'wifi';
  globalThis.plugins = { network, application: { exit }, nativeControls: {} as never };
  main = createMainController();
  main.controller.data.user = { userId: 'ANNA', preferredLanguage: 'FR' } as never;
  Object.assign(main.controller, { _submitJsonRequest: submit, chooseLoginMethod: logIn, _trackAction: vi.fn() });
  kormex.appCtrl.load = loadPage;
  // Vitest runs a function that beforeEach returns after the test, which brings the real clock
  // back.
  return () => vi.useRealTimers();
});

const listEventNames = (): string[] => main.events.map(({ name }) => name);
const sentActions = (): string[] => submit.mock.calls.map(([action]) => action);

// The timeout of 20 minutes is shortened by 30 seconds: 19.5 minutes are 1,170,000 milliseconds.
// Exactly that age is still valid, and a missing time counts as valid too.
test.each([
  ['exactly 19.5 minutes', 1_170_000, true],
  ['one millisecond more', 1_170_001, false],
  ['an unknown time', null, true],
])('a session expires after more than 19.5 minutes without use: %s', (_name, time, isValid) => {
  if (time !== null) localStorage.setObject('sleepTimestamp', now - time);
  expect(main.wrapper.checkSessionTimeout()).toBe(isValid);
  sessionStorage.clear();
  // Without site parameters there is no timeout, so even the session that has just expired counts
  // as valid.
  expect(main.wrapper.checkSessionTimeout()).toBe(true);
});

test('a session is valid only in the window that logged in last', () => {
  main.controller.__claimSession();
  expect(main.wrapper.checkSessionTimeout()).toBe(true);
  // The second controller stands for another window. Its claim replaces the first one, although no
  // time has passed.
  createMainController().controller.__claimSession();
  expect(main.wrapper.checkSessionTimeout()).toBe(false);
});

test('returning to the application keeps a valid session alive, and renews an expired one', () => {
  main.wrapper.manageResumeApp(true);
  expect(submit.mock.lastCall?.slice(0, 2)).toEqual(['mobileKeepAlive', {}]);
  const { fn } = submit.mock.calls[0][2] as { fn: (answer: object) => void };
  fn.call(main.controller, { response: { model: {} } });
  // A lost response doesn't mean that the session has ended.
  fn.call(main.controller, { error: true, errorData: { messageBean: { code: 502, type: 'HTTPERROR' } } });
  // Both the successful and the lost response complete the resumption in the same way.
  expect(listEventNames()).toEqual(['login.loaded', 'login.loaded']);

  main.controller.data.activationData = { password: '' } as never;
  // The site itself can report the end of the session, which causes the first of the two logins.
  // The old time in the storage causes the second.
  fn.call(main.controller, { response: { model: { errors: [{ code: '3001' }] } } });
  localStorage.setObject('sleepTimestamp', 0);
  main.wrapper.manageResumeApp(true);
  expect(logIn).toHaveBeenCalledTimes(2);
  expect(kormex.appCtrl.getPreviousWarnings()).toMatchObject([{ code: 'sessionTout' }]);
  // Resuming stores the current time, so the next resumption is measured from this one.
  expect(localStorage.getObject('sleepTimestamp')).toBe(now);
});

test('returning to the application sends nothing while another request is pending', () => {
  main.controller.__setRequests([{ action: 'checkout' } as never]);
  main.wrapper.manageResumeApp(true);
  expect(submit).not.toHaveBeenCalled();
});

test('an expired session is renewed only when the device is online again, unless a booking may have been made', () => {
  const { controller, wrapper } = main;
  controller.data.activationData = { password: '' } as never;
  localStorage.setObject('sleepTimestamp', 0);
  network.type = 'none';
  wrapper.manageResumeApp(true);
  expect(logIn).not.toHaveBeenCalled();
  // After a booking with an unknown result, the login is attempted even without a network.
  controller.data.isBookingUncertain = true;
  wrapper.manageResumeApp(true);
  expect(logIn).toHaveBeenCalledOnce();
  network.type = 'wifi';
  wrapper.changeOnlineStatus(true);
  // The renewal that was put off while the device was offline is now made up for.
  expect(logIn).toHaveBeenCalledTimes(2);
});

const showPage = (currentPageId: string): unknown =>
  Object.assign(kormex.appCtrl, { pageEngine: { currentPageId, $dispose() {} } });
const ended = { response: { model: { errors: [{ code: '3001', localizedMessage: 'Over' }] } } };

// The first two cases are recognised by the id of the page, the others by an element in the
// document.
test.each<[reading: string, begin: () => unknown]>([
  ['the booking confirmation', () => showPage('kormex/tripConfirmation')],
  ['an unfinished mail', () => showPage('kormex/composeMail')],
  ['the result of an approval', () => document.body.insertAdjacentHTML('beforeend', '<p id="confirmed">Approved</p>')],
  ['an open message', () => document.body.insertAdjacentHTML('beforeend', '<p role="alertdialog">No trips</p>')],
])('when the session expires, %s stays on the screen, however often the phone wakes up', (_reading, begin) => {
  const { controller, wrapper } = main;
  controller.data.activationData = { password: '' } as never;
  document.body.innerHTML = '';
  begin();
  localStorage.setObject('sleepTimestamp', 0);
  wrapper.manageResumeApp(true);
  // The phone has been locked and woken up once more.
  localStorage.setObject('sleepTimestamp', now);
  wrapper.manageResumeApp(true);
  wrapper.changeOnlineStatus(true);
  // Puts the calls of the three mocks into one list, which must be empty: no login, no other page
  // and no request.
  expect([logIn, loadPage, submit].flatMap(({ mock }) => mock.calls)).toEqual([]);

  document.body.innerHTML = '';
  showPage('kormex/search');
  wrapper.manageResumeApp(true);
  // The renewal was only postponed, and takes place once nothing on the screen needs protection.
  expect(logIn).toHaveBeenCalledOnce();
  expect(kormex.appCtrl.getPreviousWarnings()).toMatchObject([{ code: 'sessionTout' }]);
});

test('after a message is closed, an expired session is renewed once, but not if the controller has been disposed', () => {
  const { controller, wrapper } = main;
  // The timers are replaced as well, because the controller checks repeatedly whether the message
  // has been closed.
  vi.useFakeTimers({ now, toFake: ['Date', 'setTimeout', 'clearTimeout'] });
  controller.data.activationData = { password: '' } as never;
  showPage('kormex/search');
  const message = '<p role="alertdialog">No trips</p>';
  const wakeUnderMessage = (): void => {
    document.body.innerHTML = message;
    localStorage.setObject('sleepTimestamp', 0);
    // Waking up several times under the same message must not lead to several logins later.
    for (let times = 0; times < 3; times++) {
      wrapper.manageResumeApp(true);
      vi.advanceTimersByTime(100);
    }
  };
  const closeMessage = (): void => {
    document.body.innerHTML = '';
    vi.advanceTimersByTime(1000);
  };
  wakeUnderMessage();
  // The login fails and shows a message.
  logIn.mockImplementationOnce(() => {
    document.body.innerHTML = message;
  });
  closeMessage();
  // This closes the message of the failed login. The renewal has already been tried and must not
  // start again.
  closeMessage();
  expect(logIn).toHaveBeenCalledOnce();

  wakeUnderMessage();
  // The controller is disposed while it is waiting, so its check must end without a login.
  controller.$dispose();
  closeMessage();
  expect(logIn).toHaveBeenCalledOnce();
});

test('a session that ends before its first response is not renewed until the traveller returns to the application', () => {
  const { controller, wrapper } = main;
  // The login state "new" marks a session that has not received its first response yet.
  Object.assign(controller.data, { activationData: { password: '' }, loginState: 'new' });
  // The response is shared with the other tests, so the controller gets a copy that it may change.
  controller.__handleResponse(structuredClone(ended));
  expect(main.events).toMatchObject([{ name: 'error.display', messages: [{ code: 'sessionTout' }] }]);
  // The message is shown at once instead of being kept for the time after a login, because no
  // login follows. Renewing here could repeat the failure over and over.
  expect([kormex.appCtrl.getPreviousWarnings(), logIn.mock.calls]).toEqual([null, []]);
  expect(wrapper.checkSessionTimeout()).toBe(false);

  controller.data.loginState = 'new';
  localStorage.setObject('sleepTimestamp', 0);
  wrapper.manageResumeApp(true);
  // Coming back is an action of the traveller, so one new login is allowed again.
  expect(logIn).toHaveBeenCalledOnce();
});

test('returning to the application after a logout does not log in again', () => {
  localStorage.setObject('sleepTimestamp', 0);
  main.wrapper.cleanDataModel();
  main.wrapper.manageResumeApp(true);
  // Without a user, the old time in the storage has no effect: there is no session to renew or to
  // keep alive.
  expect([sentActions(), logIn.mock.calls]).toEqual([[], []]);
  expect(listEventNames()).toEqual(['login.loaded']);
});

test('a logout clears the session even if the request fails, and then calls the callback', () => {
  const next = vi.fn();
  main.wrapper.logout(false, next);
  expect(submit.mock.lastCall?.slice(0, 2)).toEqual(['locout', { loginName: 'ANNA' }]);
  const { fn, args } = submit.mock.calls[0][2] as { fn: (answer: object, args: unknown) => void; args: unknown };
  // The callback has to wait for the response, since the logout is not finished before it.
  expect(next).not.toHaveBeenCalled();
  fn.call(main.controller, { error: true }, args);
  expect(next).toHaveBeenCalledOnce();
  expect(main.wrapper.getUser()).toBeNull();
  expect(listEventNames()).toEqual(['logout.loading', 'logout.loaded']);

  main.wrapper.logout(false, next);
  expect(next).toHaveBeenCalledOnce();
});

test('a logout without a callback opens the login page, unless it is already open', () => {
  const logOut = (): void => {
    main.controller.data.user = { userId: 'ANNA' } as never;
    main.wrapper.logout();
    // Answers the logout with an empty response by way of the controller's own callback method.
    main.controller.$callback(submit.mock.lastCall?.[2], {});
  };
  logOut();
  expect(loadPage).toHaveBeenCalledExactlyOnceWith('kormex/login');
  showPage('kormex/login');
  logOut();
  expect(loadPage).toHaveBeenCalledOnce();
});

test('leaving demo mode keeps the activation, also in a mail client, and resetting the application clears it', () => {
  const postData = vi.fn();
  Object.assign(main.controller, {
    postData,
    // Continues at once instead of loading texts, so that the test can check the result without
    // waiting.
    __loadLanguageTexts: (_folder: string, next: () => void) => next(),
  });
  kormex.appCtrl.bIsOutlookContext = true;
  const activation = { farmUrl: 'own.example', homeCommunity: 'OWN', language: 'GB', deviceIdCode: 'device' };
  localStorage.setObject('activationData', activation);
  main.wrapper.exitDemo();
  // Leaving demo mode reads the activation back from the storage, and its home community becomes
  // the site again.
  expect([main.wrapper.getActivationData(), JSONData.site]).toEqual([activation, 'OWN']);
  expect(postData).not.toHaveBeenCalled();
  main.wrapper.resetAppSecondStep();
  expect([main.wrapper.getActivationData(), JSONData.site]).toEqual([null, kormex.defaultTarget.site]);
  // Only the reset tells the mail client to clear its data. The earlier exit from demo mode must
  // not do so, or the activation would be lost there.
  expect(postData).toHaveBeenCalledExactlyOnceWith({ _actionName: 'clearActivationData' });
});

test('returning to the application during a logout does not log in again', () => {
  main.controller.data.activationData = { password: '' } as never;
  // The user is still present while the logout is pending, so the pending request is what has to
  // prevent a renewal.
  main.controller.__setRequests([{ action: 'locout' } as never]);
  localStorage.setObject('sleepTimestamp', 0);
  main.wrapper.manageResumeApp(true);
  expect(logIn).not.toHaveBeenCalled();
});

test('closing the application offline sends no logout request', () => {
  network.type = 'none';
  main.wrapper.logout(true);
  // The application closes without waiting for a response that could not arrive.
  expect(exit).toHaveBeenCalledOnce();
  expect(submit).not.toHaveBeenCalled();
});
