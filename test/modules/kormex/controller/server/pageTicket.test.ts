import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { createMainController, startMainController, usePhone } from '#test/modules/kormex/mainController';

let main: ReturnType<typeof createMainController>;
let phone: ReturnType<typeof usePhone>;

beforeAll(startMainController);
beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
  phone = usePhone();
  main = createMainController();
  main.wrapper.setPageTicket('T1');
});

const askFares = (): void => main.wrapper.multipleFares({ pageTicket: main.wrapper.getPageTicket() } as never, vi.fn());

test('after a lost answer the next step fetches the ticket that counts; a site that gives no other one means the last', () => {
  main.wrapper.autoCompleteCustomFields('a', 5);
  phone.answer(0, null);
  askFares();
  phone.answer(1, { pageTicket: 'T2' });
  phone.answer(2, { pageTicket: 'T3', multipleFaresReco: [] });
  main.wrapper.autoCompleteCustomFields('a', 5);
  phone.answer(3, { customFields: [] });
  askFares();
  phone.answer(4, { errors: 'spoilt' });
  askFares();
  phone.answer(5, { pnrsList: [] });
  expect(phone.listSent()).toEqual([
    ['getCustomFields', undefined],
    ['getPnrsList', undefined],
    ['multipleFares', 'T2'],
    ['getCustomFields', undefined],
    ['multipleFares', 'T3'],
    ['getPnrsList', undefined],
    ['multipleFares', 'T3'],
  ]);
});

test('a look-up that ends with the network may have brought a ticket, and an error beside the new one changes nothing', () => {
  main.wrapper.autoCompleteCustomFields('a', 5);
  main.controller.__loseRequests();
  askFares();
  phone.answer(1, { pageTicket: 'T2', errors: [{ code: '1', localizedMessage: 'No past trips' }] });
  expect(phone.listSent().at(-1)).toEqual(['multipleFares', 'T2']);
});

test.each([
  ['a harmless error goes on', '8505', 'multipleFares', []],
  ['a refusal hears of that', '7', 'getPnrsList', ['7']],
])('who waits for a ticket in whose place the trip list has %s', (_case, code, last, heard) => {
  const answered = vi.fn();
  main.controller.doubtTicket();
  main.controller._submitJsonRequest('multipleFares', { pageTicket: 'T1' } as never, { fn: answered });
  phone.answer(0, { pnrsList: [], errors: [{ code, localizedMessage: 'No' }] });
  expect(phone.listSent().at(-1)?.[0]).toBe(last);
  expect(answered.mock.calls.map(([{ response }]) => response.messageBean.code)).toEqual(heard);
});

test('a ticket that was asked for in vain goes on to count until the site refuses it', () => {
  main.controller.doubtTicket();
  askFares();
  phone.answer(0, { pnrsList: [] });
  phone.answer(1, { fatalErrors: [{ code: '400', localizedMessage: 'Stale' }] });
  askFares();
  phone.answer(2, { pageTicket: 'T2' });
  expect(phone.listSent().at(-1)).toEqual(['multipleFares', 'T2']);
});

test('after an answer without a ticket the first refusal may be for the last one, and the next step gets another', () => {
  const refusal = { errors: [{ code: '400', localizedMessage: 'Stale' }] };
  for (const answer of [{ pageTicket: 'T2' }, refusal, { pageTicket: null, multipleFaresReco: null }, refusal]) {
    askFares();
    phone.answer(-1, answer);
  }
  expect(phone.listSent()).toEqual(['T1', 'T2', 'T2', 'T2'].map((ticket) => ['multipleFares', ticket]));
  askFares();
  phone.answer(-1, { pageTicket: 'T3' });
  expect(phone.listSent().at(-1)).toEqual(['multipleFares', 'T3']);
});

test('only the answers of a booking bring a ticket, which may be a number', () => {
  for (const ticket of [7, '']) {
    askFares();
    phone.answer(-1, { pageTicket: ticket });
    main.controller._submitJsonRequest('mobileKeepAlive', {}, { fn: vi.fn() });
    phone.answer(-1, { pageTicket: 'K1' });
    expect(main.wrapper.getPageTicket()).toBe(7);
  }
});

test('who waits for a ticket that can not be had hears that nothing was sent', () => {
  const answered = vi.fn();
  main.controller.doubtTicket();
  main.controller._submitJsonRequest('checkout', { pageTicket: 'T1' } as never, { fn: answered });
  phone.answer(0, null);
  expect(phone.listSent()).toEqual([['getPnrsList', undefined]]);
  const { NothingBooked } = main.controller.getResourceSet().res.application.label;
  const messageBean = expect.objectContaining({ localizedMessage: NothingBooked });
  expect(answered).toHaveBeenCalledExactlyOnceWith({ response: { messageBean } }, undefined);
});

const endSession = (): void => {
  sessionStorage.setObject('siteParameters', { SITE_INACTIVITY_TIMEOUT: 20 });
  localStorage.setObject('sleepTimestamp', 0);
};
test.each([
  ['with a good ticket', () => {}],
  ['when it needs a new ticket', () => main.controller.doubtTicket()],
  ['after the end of the session', endSession],
])('without a network the traveller reads that the step was not sent, %s', (_state, prepare) => {
  phone.network.type = 'none';
  prepare();
  askFares();
  expect(phone.listSent()).toEqual([]);
  expect(main.events.find(({ name }) => name === 'error.display')).toMatchObject({ messages: [{}, {}] });
});

test('the ticket is that of the request that left last, however the answers come', async () => {
  main.wrapper.autoCompleteCustomFields('a', 5);
  await new Promise((resolve) => setTimeout(resolve, 2));
  main.wrapper.autoCompleteCustomFields('ab', 5);
  phone.answer(1, { pageTicket: 'T3', customFields: [] });
  phone.answer(0, { pageTicket: 'T2', customFields: [] });
  expect(main.wrapper.getPageTicket()).toBe('T3');
});

test('a step that comes before the answer to a look-up fetches its own ticket, and the late one changes nothing', async () => {
  main.wrapper.autoCompleteCustomFields('a', 5);
  await new Promise((resolve) => setTimeout(resolve, 2));
  askFares();
  phone.answer(1, { pageTicket: 'T3' });
  phone.answer(0, { pageTicket: 'T2', customFields: [] });
  expect(phone.listSent().at(-1)).toEqual(['multipleFares', 'T3']);
  expect(main.wrapper.getPageTicket()).toBe('T3');
});

test("the caller's record stays as it was, whatever the site takes", () => {
  const request = { comments: 'Q&A & weir', pageTicket: 'T0' };
  main.controller._submitJsonRequest('multipleFares', request as never, { fn: vi.fn() });
  expect(phone.lastInput()).toEqual({ comments: 'QandA & weir', pageTicket: 'T1' });
  expect(request).toEqual({ comments: 'Q&A & weir', pageTicket: 'T0' });
});
