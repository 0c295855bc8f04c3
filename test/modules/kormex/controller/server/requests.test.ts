/*
 * Checks what happens to requests that are interrupted by a lost network, an expired session or
 * another request. Most tests submit an action through the controller, end or disturb it, and let
 * the fake phone answer late or not at all. What the caller hears arrives in the shared onResponse
 * mock. Bookings get special care: their result may come after the session has ended, so it is
 * held back until it can be shown, or the traveller is warned.
 */
import { beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import type { ActionResponse } from '#kormex/controller/server/responses';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import { createMainController, mockPhone, startMainController } from '#test/modules/kormex/mainController';

let main: ReturnType<typeof createMainController>;
let phone: ReturnType<typeof mockPhone>;
const onResponse = vi.fn<(answer: ActionResponse) => void>();

beforeAll(startMainController);
beforeEach(() => {
  onResponse.mockClear();
  localStorage.clear();
  phone = mockPhone();
  main = createMainController();
  // Going offline or ending a session can lead to the login or to the offline page. These stubs
  // keep that from interfering with the requests under test.
  Object.assign(main.controller, { chooseLoginMethod: vi.fn(), callOfflineSelect: vi.fn() });
  kormex.appCtrl.load = vi.fn();
  main.controller.data.activationData = { password: '' } as never;
});

const submit = (action: ActionName): void =>
  main.controller._submitJsonRequest(action, {} as never, { fn: onResponse } as never);
const loseNetwork = (): void => main.wrapper.changeOnlineStatus(false);
const booked = { rec_loc: 'QX7PLM', pageTicket: 'T9' };

// The answer depends on the action and on the cause. Without a network, the trip list gets a
// reason, while fare conditions and a cancellation get an error. When the session ends, all the
// actions listed here get the reason 'session'.
test.each<[string, ActionName, () => void, object]>([
  ['trip list, device goes offline', 'getPnrsList', loseNetwork, { noResponseReason: 'offline' }],
  ['fare conditions, device goes offline', 'retrieveMiniRules', loseNetwork, { error: true }],
  ['cancellation, device goes offline', 'pnrGlobalDelete', loseNetwork, { error: true }],
  ['search, session expires', 'search', () => main.wrapper.sessionExpired(), { noResponseReason: 'session' }],
  [
    'cancellation, session expires',
    'pnrGlobalDelete',
    () => main.wrapper.sessionExpired(),
    { noResponseReason: 'session' },
  ],
  [
    'booking, data of the traveller is cleared',
    'checkout',
    () => main.controller.__clearTravellerData(),
    { noResponseReason: 'session' },
  ],
])('ends a pending request immediately and ignores its late response: %s', (_case, action, end, expected) => {
  submit(action);
  expect(main.wrapper.hasPendingRequests()).toBe(true);
  end();
  // Arrives after the request has been ended. The caller must not hear a second answer, and the
  // ticket T9 must not be taken over.
  phone.respond(0, { pageTicket: 'T9', rec_loc: 'QX7PLM' });
  expect(onResponse).toHaveBeenCalledOnce();
  expect(onResponse.mock.lastCall?.[0]).toMatchObject(expected);
  expect([main.wrapper.hasPendingRequests(), main.wrapper.disableBackButton]).toEqual([false, false]);
  expect(main.wrapper.getPageTicket()).not.toBe('T9');
});

const openFirstPage = (isSearch: boolean) => (): void => {
  // Decides whether the search form is the first page. If it is, the trip list loads in the
  // background and doesn't block other pages; if not, the trip list is itself the page being
  // opened.
  main.controller.isBookingFuncAvailable = () => isSearch;
  main.controller.__openFirstPage();
};

test.each<[isFree: boolean, what: string, begin: () => void]>([
  [false, 'a request made by the traveller', () => submit('retrieve')],
  [true, 'the first trip list, while the search form is open', openFirstPage(true)],
  [false, 'the first trip list, which opens as the first page', openFirstPage(false)],
  [true, 'the login', () => submit('mobileLogin')],
])('canOpenPageAutomatically returns %s while this is pending: %s', (isFree, _what, begin) => {
  begin();
  expect(main.wrapper.canOpenPageAutomatically()).toBe(isFree);
});

test.each<[string, () => unknown]>([
  [
    'a page that is not a root page',
    () => Object.assign(kormex.appCtrl.pageEngine ?? {}, { currentPageId: 'kormex/pnr' }),
  ],
  ['an open message', () => document.body.insertAdjacentHTML('beforeend', '<p role="alertdialog">No trips</p>')],
  ['a field that has the focus', () => document.body.appendChild(document.createElement('input')).focus()],
  ['a pending request', () => submit('getPnrsList')],
  ['the open menu', () => kormex.appCtrl.setIsMenuDisplayed(true)],
])('isTravellerIdle returns false because of %s', (_what, begin) => {
  document.body.innerHTML = '';
  main.controller.isBookingFuncAvailable = () => true;
  kormex.appCtrl.pageEngine = { currentPageId: 'kormex/search', $dispose() {} } as never;
  // Proves that the traveller counts as idle before the one change made by begin, so that the
  // false below can only come from that change.
  expect(main.wrapper.isTravellerIdle()).toBe(true);
  begin();
  expect(main.wrapper.isTravellerIdle()).toBe(false);
  // Removes the message or the focused field, which would otherwise make the traveller seem busy
  // in a later test.
  document.body.innerHTML = '';
});

test.each<[isOpen: boolean, what: string, ActionName, object, messageBean?: object]>([
  [true, 'a booking', 'checkout', { errors: 'failed' }],
  [true, 'a booking, with an empty message instead of a result', 'checkout', {}, {}],
  [
    false,
    'a booking, together with a readable error',
    'checkout',
    { errors: ['x', { code: '7', localizedMessage: 'Sold out' }] },
  ],
  [false, 'a booking, together with a record locator', 'checkout', { ...booked, errors: {} }],
  [false, 'a request for fares', 'multipleFares', { errors: 'failed' }],
])('hasUncertainBooking returns %s after unreadable errors for %s', (isOpen, _what, action, model, messageBean) => {
  submit(action);
  // A booking stays uncertain only if the answer tells nothing about its result. The readable
  // 'Sold out' proves that it failed, and a record locator that it succeeded, even next to
  // unreadable errors. For fares there is no booking to be uncertain about.
  phone.respond(0, model, messageBean);
  expect([!!onResponse.mock.lastCall?.[0].error, main.controller.hasUncertainBooking()]).toEqual([isOpen, isOpen]);
});

test('sends other requests while a change is pending, but drops further changes and booking steps', () => {
  submit('deleteElement');
  // All three are answered at once with 'busy' and don't reach the phone, because the first
  // deletion has had no response yet. The request for fare conditions changes nothing and is sent.
  for (const action of ['deleteElement', 'tripFinish', 'pnrGlobalDelete'] as const) submit(action);
  expect(onResponse.mock.calls).toEqual(Array(3).fill([{ noResponseReason: 'busy' }, undefined]));
  submit('retrieveMiniRules');
  expect(phone.listSent().map(([action]) => action)).toEqual(['deleteElement', 'retrieveMiniRules']);
});

test('warns about an unconfirmed booking if the session ends while the booking is pending', () => {
  // Sets a value of the old session, so that the check below can show that its end clears the
  // search form.
  main.wrapper.setDepartureLocation({} as never);
  submit('checkout');
  // Unlike a cancellation, a booking is not ended when the network is lost. It stays pending
  // without an answer to its caller.
  loseNetwork();
  main.wrapper.sessionExpired();
  // A second expiry must neither remove the warning nor cause an answer to the caller.
  main.wrapper.sessionExpired();
  expect(onResponse).not.toHaveBeenCalled();
  expect(JSON.stringify(kormex.appCtrl.getPreviousWarnings())).toContain('has not confirmed your trip');
  expect(main.wrapper.getDepartureLocation()).toBeNull();
  expect(main.wrapper.hasPendingRequests()).toBe(false);
});

describe('a booking that is still pending when its session ends', () => {
  const refused = { errors: [{ code: '1', localizedMessage: 'Sold out' }] };

  test.each<[string, object | null, number]>([
    ['confirmed', booked, 1],
    ['refused', refused, 0],
    ['response lost', null, 0],
  ])('replaces the first page of the next session only if it has succeeded (%s)', (_what, model, calls) => {
    submit('checkout');
    main.wrapper.sessionExpired();
    phone.respond(0, model);
    expect(onResponse).not.toHaveBeenCalled();
    // The response came before this page was opened, so its result is known here. The page gives
    // way to a confirmed booking only: calls is then 1 and no page is loaded. Otherwise the page
    // is loaded once and the caller hears nothing.
    main.controller.__openLandingPage('kormex/search');
    expect(onResponse).toHaveBeenCalledTimes(calls);
    expect(kormex.appCtrl.load).toHaveBeenCalledTimes(1 - calls);
  });

  test('is shown once the traveller is idle if it succeeds later, and preserves the search form', async () => {
    Object.assign(main.controller.data, { user: {}, departureLocation: null });
    submit('checkout');
    main.wrapper.sessionExpired();
    main.controller.__openLandingPage('kormex/search');
    main.wrapper.setDepartureLocation({ cityName: 'Nice' } as never);
    // Stands for a handler that clears the search form when it shows the booking. The departure
    // Nice was entered in the new session and must still be there afterwards.
    onResponse.mockImplementation(() => main.controller.__resetSearchForm());
    const field = document.body.appendChild(document.createElement('input'));
    // The focus makes the traveller count as busy, so the confirmed booking has to wait although
    // its response has arrived.
    field.focus();
    phone.respond(0, booked);
    expect([main.wrapper.isTravellerIdle(), onResponse.mock.calls.length]).toEqual([false, 0]);
    field.remove();
    // While the traveller adds something to a trip plan or a booked trip, the booking isn't shown yet.
    main.wrapper.setIsRebooking(true);
    expect(main.wrapper.isTravellerIdle()).toBe(false);
    main.wrapper.setIsRebooking(false);
    // The booking is not shown at the very moment the traveller becomes idle, so the check is
    // repeated until the caller has been answered.
    await vi.waitFor(() => expect(onResponse).toHaveBeenCalledOnce());
    expect(main.wrapper.getDepartureLocation()).toEqual({ cityName: 'Nice' });
  });

  test('is not shown if its trip has been cancelled since', () => {
    main.controller.data.user = {} as never;
    submit('checkout');
    main.wrapper.sessionExpired();
    main.controller.data.loginState = 'open';
    // Cancels the trip by its record locator before the booking's own response has arrived. The
    // cancellation is the latest request, hence -1, and the booking is request 0. The order of the
    // two responses matters: the locator is already known as cancelled when the booking is
    // confirmed.
    main.wrapper.pnrGlobalDelete({ pnr: booked.rec_loc });
    phone.respond(-1, {});
    phone.respond(0, booked);
    main.controller.__openLandingPage('kormex/search');
    expect(onResponse).not.toHaveBeenCalled();
  });
});

test('warns that a cancellation may have been made if the session ends while it is pending', () => {
  submit('pnrGlobalDelete');
  main.wrapper.sessionExpired();
  // The warning is worded differently from the one for a booking, since here an existing trip may
  // or may not have been cancelled.
  expect(JSON.stringify(kormex.appCtrl.getPreviousWarnings())).toContain('whether your request was carried out');
});

test('requests of a new session do not wait for those of the previous session', async () => {
  globalThis.plugins = undefined;
  // The mock accepts a request but doesn't answer it, so the search stays pending and the request
  // for fare conditions has to wait behind it.
  const send = vi.spyOn(vanto.modules.RequestMgr, 'sendJsonRequest').mockReturnValue(1);
  submit('search');
  submit('retrieveMiniRules');
  expect(send).toHaveBeenCalledOnce();
  main.wrapper.sessionExpired();
  submit('mobileLogin');
  // The login goes out although the search was never answered. The waiting request belonged to the
  // old session and must not be sent at all.
  expect(send.mock.calls.map(([{ actionName }]) => actionName)).toEqual(['search', 'mobileLogin']);
});
