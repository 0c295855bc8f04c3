/*
 * Checks that an action the traveller starts, called a step here, waits while the login or the
 * first trip list is under way, and is then sent once or reported as not sent. A step with the
 * login state due first causes mobileLogin, and follows when the login is complete. With the state
 * open it goes out directly, and is sent again after a new login if the answer says that the
 * session has expired. The tests read the order of requests from the mocked phone and answer them
 * by position. Two tests use the framework and fake timers instead, to check the limit of ten
 * seconds.
 */
import { beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { createMainController, mockPhone, startMainController } from '#test/modules/kormex/mainController';

let main: ReturnType<typeof createMainController>;
let phone: ReturnType<typeof mockPhone>;

const anna = { userId: 'ANNA', logged: true, traveller: true, preferredLanguage: 'GB' };
const expired = { errors: [{ code: '3001', localizedMessage: 'Over' }] };
const openElsewhere = { errors: [{ code: '117201', localizedMessage: 'Open elsewhere' }] };

beforeAll(startMainController);
beforeEach(() => {
  localStorage.clear();
  sessionStorage.setObject('siteParameters', {});
  phone = mockPhone();
  main = createMainController();
  const { controller } = main;
  const activation = {
    farmUrl: 'own.example',
    homeCommunity: 'OWN',
    language: 'GB',
    deviceIdCode: 'D1',
    ssoStatus: 'Y',
  };
  // The stored login name equals the userId of anna, so a login as BEN counts as another
  // traveller.
  localStorage.setObject('activationData', { ...activation, loginName: 'ANNA' });
  controller.setActivationDataFromLocalStorage();
  // Replaces the work around a login that isn't under test: the refresh of the providers continues
  // at once with its callback, and the first page isn't preloaded.
  Object.assign(controller, {
    __refreshProviders: () => controller.__loadSubModuleCallback(),
    __preloadFirstPage: vi.fn(),
  });
  controller.__setUser(anna as never);
  // Makes the next step log in first. Tests that need a usable session set open instead.
  controller.data.loginState = 'due';
  Object.assign(kormex.appCtrl, { load: vi.fn(), pageEngine: { currentPageId: 'kormex/pnr', $dispose() {} } });
});

const listActions = (): string[] => phone.listSent().map(([action]) => action);
/**
 * Completes the login, and waits for the next request. It is sent after the texts of the user's language have been
 * loaded.
 */
const logIn = (user: object = anna): Promise<unknown> => {
  // Must be read before the response, since a request sent at once would otherwise be included in
  // the count and the wait would not end.
  const count = listActions().length;
  // Position -1 is the newest request, which has to be the login at this point.
  phone.respond(-1, { user });
  return vi.waitFor(() => expect(listActions().length).toBeGreaterThan(count));
};
const getShownMessages = (): string => JSON.stringify(main.events.filter(({ name }) => name === 'error.display'));

// The steps are wrapped in functions because the table is built before beforeEach has created
// main.
test.each<[action: string, startStep: () => void]>([
  ['getPnrsList', () => main.wrapper.retrievePnrsList({ category: 'PLANNED' })],
  ['retrieve', () => main.wrapper.retrievePnr({ recLoc: 'K7WQ2M', lastName: 'Lee', firstName: 'Ann' })],
  ['tripMail', () => main.wrapper.tripMail({} as never)],
  ['pnrGlobalDelete', () => main.wrapper.pnrGlobalDelete({ pnr: 'K7WQ2M' })],
  ['approve', () => main.wrapper.singleApproval({} as never)],
])(
  '%s waits for the login, even if only the booking site knows that the session has expired',
  async (action, startStep) => {
    startStep();
    expect(listActions()).toEqual(['mobileLogin']);
    await logIn();
    expect(listActions()).toEqual(['mobileLogin', action]);

    // The controller now takes the session for valid, so it learns of the end from the answer to
    // the step itself.
    main.controller.data.loginState = 'open';
    phone.respond(-1, expired);
    expect(listActions().slice(2)).toEqual(['mobileLogin']);
    await logIn();
    // The full order is login, step, login, step, so the repeated step is the fourth request.
    expect(listActions().slice(3)).toEqual([action]);
    expect(kormex.appCtrl.load).not.toHaveBeenCalled();

    // If the new session expires at once, the application doesn't log in again, since the next session would expire
    // just as quickly.
    phone.respond(-1, expired);
    // Still four requests, so neither a third login nor a third attempt was made.
    expect(listActions()).toHaveLength(4);
    expect(getShownMessages()).toContain('sessionTout');
  },
);

test('a step also waits for the trip list of the first page, and continues even if the list fails to load', () => {
  main.controller.data.loginState = 'open';
  main.controller.__openFirstPage();
  Object.assign(kormex.appCtrl.pageEngine ?? {}, { currentPageId: 'kormex/composeMail' });
  main.wrapper.tripMail({} as never);
  expect(listActions()).toEqual(['getPnrsList']);
  // The list is answered with an expired session, yet no login follows. The end of the list
  // request is enough to release tripMail.
  phone.respond(0, expired);
  expect(listActions()).toEqual(['getPnrsList', 'tripMail']);
});

/**
 * Logs in an approver and starts to open the first page. The requests go through the framework, which sends one at a
 * time. They get no response unless the test calls their callback.
 */
function startFirstPage() {
  // Fakes just these two functions, so other sources of time, such as Date, keep working normally.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  // The spy sits on the request manager that the tests share, so it must be removed even if a test
  // fails.
  onTestFinished(() => void vi.useRealTimers().restoreAllMocks());
  // Without this client, the controller falls back to the framework.
  delete globalThis.plugins?.nativeHttpRequest;
  const send = vi.spyOn(vanto.modules.RequestMgr, 'sendJsonRequest').mockReturnValue(1);
  main.controller.__setUser({ ...anna, approver: true } as never);
  main.controller.data.loginState = 'open';
  // Start a new request queue, so that the requests don't wait behind those of another test.
  main.controller.__startNewRequestQueue();
  main.controller.__openFirstPage();
  return { send, listSent: () => send.mock.calls.map(([{ actionName }]) => actionName) };
}

test('a step waits at most ten seconds for the trip list of the first page, which is ignored if it arrives later', () => {
  const { send, listSent } = startFirstPage();
  main.wrapper.pnrGlobalDelete({ pnr: 'K7WQ2M' });
  // One millisecond before the limit the step is still held back, and the next one releases it.
  vi.advanceTimersByTime(9_999);
  expect(listSent()).toEqual(['getPnrsList']);
  vi.advanceTimersByTime(1);
  expect(listSent()).toEqual(['getPnrsList', 'pnrGlobalDelete']);

  // The third argument of the first call is the callback that would receive the trip list.
  const [[, , receive]] = send.mock.calls;
  main.controller.$callback(receive, { response: { model: { pnrsList: [] } } });
  vi.advanceTimersByTime(60_000);
  expect(listSent()).toEqual(['getPnrsList', 'pnrGlobalDelete']);
  // The late list isn't stored. The deletion has no answer yet, so a request is still pending.
  expect([main.wrapper.getPnrsList(), main.wrapper.hasPendingRequests()]).toEqual([null, true]);
  expect(kormex.appCtrl.load).not.toHaveBeenCalled();
});

test('a step does not wait for the second trip list, which the first page requests by itself', () => {
  Object.assign(kormex.appCtrl.pageEngine ?? {}, { currentPageId: 'kormex/search' });
  // Plays the first page, which asks for its own list as soon as it is loaded.
  vi.mocked(kormex.appCtrl.load).mockImplementation(() =>
    main.wrapper.retrievePnrsList({ category: 'REQUESTING_APPROVAL' }),
  );
  const { listSent } = startFirstPage();
  main.wrapper.singleApproval({} as never);
  vi.advanceTimersByTime(10_000);
  // The approval goes out after the second list, although neither list has been answered.
  expect(listSent()).toEqual(['getPnrsList', 'getPnrsList', 'approve']);
});

test('a request that was sent is not repeated if its response is lost', () => {
  main.controller.data.loginState = 'open';
  main.wrapper.pnrGlobalDelete({ pnr: 'K7WQ2M' });
  // Nobody can tell whether the site carried out the deletion before the answer was lost, so
  // sending it again could repeat a change. An expired session is different, because there the
  // site has refused the request.
  phone.respond(0, null);
  expect(listActions()).toEqual(['pnrGlobalDelete']);
});

test('a step waits until the traveller has ended the session on another device', async () => {
  main.wrapper.pnrGlobalDelete({ pnr: 'K7WQ2M' });
  phone.respond(0, openElsewhere);
  // The step is still waiting for the traveller's decision, so it must not be reported as lost. It
  // doesn't count as a pending request either.
  expect(getShownMessages()).not.toContain('not sent');
  expect(main.wrapper.hasPendingRequests()).toBe(false);
  main.wrapper.handleSessionDuplicated();
  // Answers mobileSessionDuplicated, which is now the newest request and completes the login in
  // the same way.
  await logIn();
  expect(listActions()).toEqual(['mobileLogin', 'mobileSessionDuplicated', 'pnrGlobalDelete']);
});

// Lists the ways in which a wait ends without a usable session for the same traveller. They range
// from failed logins to a logout, and a login by BEN must not send what ANNA asked for.
test.each<[string, end: () => void]>([
  ['the login request gets no response', () => phone.respond(0, null)],
  ['the login response names no user', () => phone.respond(0, {})],
  [
    'the login response names a user who is not logged in',
    () => phone.respond(0, { user: { ...anna, logged: false } }),
  ],
  [
    'the booking site refuses the login',
    () => phone.respond(0, { errors: [{ code: '117400', localizedMessage: 'No' }] }),
  ],
  ['the traveller has to enter a password', () => main.controller.__openLoginPage()],
  ['another traveller logs in', () => phone.respond(0, { user: { ...anna, userId: 'BEN' } })],
  ['the traveller logs out', () => main.wrapper.cleanDataModel()],
])('tells the traveller that the change was not sent when %s', (_reason, end) => {
  main.wrapper.pnrGlobalDelete({ pnr: 'K7WQ2M' });
  end();
  expect(getShownMessages()).toContain('Your request was not sent.');
  // The event that ends a deletion is raised too, although nothing was sent.
  expect(main.events.map(({ name }) => name)).toContain('deletePNR.loaded');
  expect(listActions()).not.toContain('pnrGlobalDelete');
});

test('renewing the session discards the trip plan, but a booked trip stays open for changes', async () => {
  // The state is still due from beforeEach, so tripMail causes the login that clears this data.
  Object.assign(main.controller.data, { summaryToPnr: true, summaryDataModel: {}, pnrsList: [] });
  main.wrapper.tripMail({} as never);
  await logIn();
  expect([main.wrapper.getSummaryToPnr(), main.wrapper.getSummaryData(), main.wrapper.getPnrsList()]).toEqual([
    true,
    null,
    null,
  ]);
});
