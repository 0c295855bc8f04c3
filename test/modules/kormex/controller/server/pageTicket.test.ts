/*
 * Checks which page ticket goes out with each step and when a new one is fetched first. Each test
 * starts with ticket T1 and a fake phone that records requests and answers them on demand, in any
 * order. A lookup of custom fields carries no ticket, while a request for fares needs one; if the
 * current ticket is in doubt, getPnrsList is sent first and the step waits for its answer. The
 * tests read the recorded pairs of action and ticket.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { createMainController, mockPhone, startMainController } from '#test/modules/kormex/mainController';

let main: ReturnType<typeof createMainController>;
let phone: ReturnType<typeof mockPhone>;

beforeAll(startMainController);
beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
  phone = mockPhone();
  main = createMainController();
  main.wrapper.setPageTicket('T1');
});

/**
 * Passes the ticket that is current at the time of the call. If a new one has to be fetched first,
 * the request goes out with that one instead, which is what the recorded pairs show.
 */
const requestFares = (): void =>
  main.wrapper.multipleFares({ pageTicket: main.wrapper.getPageTicket() } as never, vi.fn());

test('after a lost response, the next step requests a new page ticket, and keeps the old one if the site sends none', () => {
  main.wrapper.autoCompleteCustomFields('a', 5);
  // The first argument picks a request by its position in the order of sending, where -1 is the
  // latest one. A model of null stands for a lost response, which puts the ticket in doubt.
  phone.respond(0, null);
  requestFares();
  phone.respond(1, { pageTicket: 'T2' });
  phone.respond(2, { pageTicket: 'T3', multipleFaresReco: [] });
  main.wrapper.autoCompleteCustomFields('a', 5);
  phone.respond(3, { customFields: [] });
  requestFares();
  // Unreadable errors put the ticket in doubt as well, so the next step sends getPnrsList first.
  // Its answer brings no ticket, and the step goes out with T3 again.
  phone.respond(4, { errors: 'spoilt' });
  requestFares();
  phone.respond(5, { pnrsList: [] });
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

test('after a lookup that the network has interrupted, a new page ticket is requested, and used even if errors come with it', () => {
  main.wrapper.autoCompleteCustomFields('a', 5);
  main.controller.__endRequestsWhenOffline();
  requestFares();
  phone.respond(1, { pageTicket: 'T2', errors: [{ code: '1', localizedMessage: 'No past trips' }] });
  expect(phone.listSent().at(-1)).toEqual(['multipleFares', 'T2']);
});

test.each([
  ['is sent even if the ticket request returns a harmless error', '8505', 'multipleFares', []],
  ['fails with the error that refuses the ticket request', '7', 'getPnrsList', ['7']],
])('a step that needs a new page ticket %s', (_case, code, last, heard) => {
  const answered = vi.fn();
  main.controller.markTicketUncertain();
  main.controller._submitJsonRequest('multipleFares', { pageTicket: 'T1' } as never, { fn: answered });
  // Code 8505 doesn't stop the waiting step. Code 7 does: the step is not sent, and its caller
  // receives that error as if it were its own answer.
  phone.respond(0, { pnrsList: [], errors: [{ code, localizedMessage: 'No' }] });
  expect(phone.listSent().at(-1)?.[0]).toBe(last);
  expect(answered.mock.calls.map(([{ response }]) => response.messageBean.code)).toEqual(heard);
});

test('if a new page ticket was requested but not sent, the old one is used until the site refuses it', () => {
  main.controller.markTicketUncertain();
  requestFares();
  phone.respond(0, { pnrsList: [] });
  phone.respond(1, { fatalErrors: [{ code: '400', localizedMessage: 'Stale' }] });
  requestFares();
  phone.respond(2, { pageTicket: 'T2' });
  expect(phone.listSent().at(-1)).toEqual(['multipleFares', 'T2']);
});

test('if the site refuses a page ticket after a response without one, the next step requests a new ticket', () => {
  const refusal = { errors: [{ code: '400', localizedMessage: 'Stale' }] };
  // A refusal alone is not enough to fetch a new ticket. The first one follows a response that
  // brought T2, so T2 is used again. The second one follows a response without a ticket, and only
  // then does the next step start with getPnrsList.
  for (const answer of [{ pageTicket: 'T2' }, refusal, { pageTicket: null, multipleFaresReco: null }, refusal]) {
    requestFares();
    phone.respond(-1, answer);
  }
  expect(phone.listSent()).toEqual(['T1', 'T2', 'T2', 'T2'].map((ticket) => ['multipleFares', ticket]));
  requestFares();
  phone.respond(-1, { pageTicket: 'T3' });
  expect(phone.listSent().at(-1)).toEqual(['multipleFares', 'T3']);
});

test('the page ticket may be a number, and is replaced neither by an empty one nor by that of a keep-alive response', () => {
  // In the second round the response brings an empty ticket, and 7 has to survive both that and
  // the K1 of the keep-alive response.
  for (const ticket of [7, '']) {
    requestFares();
    phone.respond(-1, { pageTicket: ticket });
    main.controller._submitJsonRequest('mobileKeepAlive', {}, { fn: vi.fn() });
    phone.respond(-1, { pageTicket: 'K1' });
    expect(main.wrapper.getPageTicket()).toBe(7);
  }
});

test('if no page ticket can be loaded, the step is not sent, and its caller receives a message', () => {
  const answered = vi.fn();
  main.controller.markTicketUncertain();
  main.controller._submitJsonRequest('checkout', { pageTicket: 'T1' } as never, { fn: answered });
  phone.respond(0, null);
  // Only the request for the ticket was sent. As the checkout never left the device, its caller
  // can be told that nothing was booked.
  expect(phone.listSent()).toEqual([['getPnrsList', undefined]]);
  const { NothingBooked } = main.controller.getResourceSet().res.application.label;
  const messageBean = expect.objectContaining({ localizedMessage: NothingBooked });
  expect(answered).toHaveBeenCalledExactlyOnceWith({ response: { messageBean } }, undefined);
});

const endSession = (): void => {
  sessionStorage.setObject('siteParameters', { SITE_INACTIVITY_TIMEOUT: 20 });
  // A timestamp of 0 lies so far back that the inactivity timeout has passed.
  localStorage.setObject('sleepTimestamp', 0);
};
test.each([
  ['valid page ticket', () => {}],
  ['new page ticket needed', () => main.controller.markTicketUncertain()],
  ['session expired', endSession],
])('a step taken offline shows a message that it was not sent (%s)', (_state, prepare) => {
  phone.network.type = 'none';
  prepare();
  requestFares();
  expect(phone.listSent()).toEqual([]);
  // Matching against two empty objects requires exactly two messages, whatever they contain.
  expect(main.events.find(({ name }) => name === 'error.display')).toMatchObject({ messages: [{}, {}] });
});

test('the page ticket comes from the request that was sent last, even if its response arrives first', async () => {
  main.wrapper.autoCompleteCustomFields('a', 5);
  // Gives the two requests different clock times in milliseconds, so that the later one can be
  // told from the earlier one by its time.
  await new Promise((resolve) => setTimeout(resolve, 2));
  main.wrapper.autoCompleteCustomFields('ab', 5);
  phone.respond(1, { pageTicket: 'T3', customFields: [] });
  phone.respond(0, { pageTicket: 'T2', customFields: [] });
  expect(main.wrapper.getPageTicket()).toBe('T3');
});

test('a step during a pending lookup requests its own page ticket, and the late response to the lookup does not replace it', async () => {
  main.wrapper.autoCompleteCustomFields('a', 5);
  await new Promise((resolve) => setTimeout(resolve, 2));
  // The pending lookup could still change the ticket, so the step doesn't rely on T1. Request 1 is
  // therefore getPnrsList, and the fares follow with T3.
  requestFares();
  phone.respond(1, { pageTicket: 'T3' });
  phone.respond(0, { pageTicket: 'T2', customFields: [] });
  expect(phone.listSent().at(-1)).toEqual(['multipleFares', 'T3']);
  expect(main.wrapper.getPageTicket()).toBe('T3');
});

test("adapting a request for the site does not change the caller's record", () => {
  const request = { comments: 'Q&A & weir', pageTicket: 'T0' };
  main.controller._submitJsonRequest('multipleFares', request as never, { fn: vi.fn() });
  // The first & is sent as 'and', the second one stays, and T0 gives way to the current ticket T1.
  // The caller's object must keep its own values, so the changes have to be made on a copy.
  expect(phone.lastInput()).toEqual({ comments: 'QandA & weir', pageTicket: 'T1' });
  expect(request).toEqual({ comments: 'Q&A & weir', pageTicket: 'T0' });
});
