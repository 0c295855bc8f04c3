import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { Answer } from '#kormex/controller/server/answers';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import { createMainController, startMainController, usePhone } from '#test/modules/kormex/mainController';

let main: ReturnType<typeof createMainController>;
let phone: ReturnType<typeof usePhone>;
const answered = vi.fn<(answer: Answer) => void>();

beforeAll(startMainController);
beforeEach(() => {
  answered.mockClear();
  localStorage.clear();
  phone = usePhone();
  main = createMainController();
  main.controller.chooseLoginMethod = vi.fn();
  kormex.appCtrl.load = vi.fn();
  main.controller.data.activationData = { password: '' } as never;
});

const submit = (action: ActionName): void =>
  main.controller._submitJsonRequest(action, {} as never, { fn: answered } as never);
const loseNetwork = (): void => main.wrapper.changeOnlineStatus(false);
const booked = { rec_loc: 'QX7PLM', pageTicket: 'T9' };

test.each<[string, ActionName, () => void, object]>([
  ['a look without a network', 'getPnrsList', loseNetwork, { dropped: 'offline' }],
  ['a question without a network', 'retrieveMiniRules', loseNetwork, { error: true }],
  ['a cancellation without a network', 'pnrGlobalDelete', loseNetwork, { error: true }],
  ['a search whose session ends', 'search', () => main.wrapper.sessionExpired(), { dropped: 'session' }],
  ['a cancellation whose session ends', 'pnrGlobalDelete', () => main.wrapper.sessionExpired(), { dropped: 'session' }],
  ['a booking whose traveller leaves', 'checkout', () => main.wrapper.cleanDataModel(), { dropped: 'session' }],
])('%s ends at once, and a late answer changes nothing', (_case, action, end, expected) => {
  submit(action);
  expect(main.wrapper.isWaiting()).toBe(true);
  end();
  phone.answer(0, { pageTicket: 'T9', rec_loc: 'QX7PLM' });
  expect(answered).toHaveBeenCalledOnce();
  expect(answered.mock.lastCall?.[0]).toMatchObject(expected);
  expect([main.wrapper.isWaiting(), main.wrapper.disableBackButton]).toEqual([false, false]);
  expect(main.wrapper.getPageTicket()).not.toBe('T9');
});

test.each<[isFree: boolean, what: string, ActionName, isLanding?: boolean]>([
  [false, 'what the traveller has asked for', 'retrieve'],
  [true, 'what leaves by itself', 'getPnrsList'],
  [false, 'the lists after a login', 'getPnrsList', true],
  [true, 'the login itself, which a link follows', 'mobileLogin', true],
])('another page may come unasked (%s) during %s', (isFree, _what, action, isLanding = false) => {
  main.controller.data.isLanding = isLanding;
  submit(action);
  expect(main.wrapper.isPageFree()).toBe(isFree);
});

test('changes and the steps of a booking are taken one at a time', () => {
  submit('deleteElement');
  for (const action of ['deleteElement', 'tripFinish', 'pnrGlobalDelete'] as const) submit(action);
  expect(answered.mock.calls).toEqual(Array(3).fill([{ dropped: 'busy' }, undefined]));
  submit('retrieveMiniRules');
  expect(phone.listSent().map(([action]) => action)).toEqual(['deleteElement', 'retrieveMiniRules']);
});

test('while a booking is under way the end of the session sends the traveller to the trip list', () => {
  main.wrapper.setDepartureLocation({} as never);
  submit('checkout');
  loseNetwork();
  main.wrapper.sessionExpired();
  main.wrapper.sessionExpired();
  expect(answered).not.toHaveBeenCalled();
  expect(JSON.stringify(kormex.appCtrl.getPreviousWarnings())).toContain('has not confirmed your trip');
  expect(main.wrapper.getDepartureLocation()).toBeNull();
  expect(main.wrapper.isWaiting()).toBe(false);
});

test.each<[string, object | null, number]>([
  ['a confirmation', booked, 1],
  ['a refusal', { errors: [{ code: '1', localizedMessage: 'Sold out' }] }, 0],
  ['nothing', null, 0],
])(
  'of a booking that outlives its session %s counts in the next one, once that has its first page',
  (_what, model, calls) => {
    submit('checkout');
    main.wrapper.sessionExpired();
    phone.answer(0, model);
    expect(answered).not.toHaveBeenCalled();
    main.controller.__land('kormex/search');
    expect(answered).toHaveBeenCalledTimes(calls);
    expect(kormex.appCtrl.load).toHaveBeenCalledTimes(1 - calls);

    submit('checkout');
    main.wrapper.sessionExpired();
    main.controller.__land('kormex/search');
    phone.answer(-1, model);
    expect(answered).toHaveBeenCalledTimes(2 * calls);
  },
);

test('a cancellation under way at the end of the session may have been made', () => {
  submit('pnrGlobalDelete');
  main.wrapper.sessionExpired();
  expect(JSON.stringify(kormex.appCtrl.getPreviousWarnings())).toContain('may have been done or not');
});

test('a new session waits for nothing of the last one', async () => {
  globalThis.plugins = undefined;
  const send = vi.spyOn(vanto.modules.RequestMgr, 'sendJsonRequest').mockReturnValue(1);
  submit('search');
  submit('retrieveMiniRules');
  expect(send).toHaveBeenCalledOnce();
  main.wrapper.sessionExpired();
  submit('mobileLogin');
  expect(send.mock.calls.map(([{ actionName }]) => actionName)).toEqual(['search', 'mobileLogin']);
});
