import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';
import type { Answer as PhoneAnswer } from '#types/phone';

type Sent = Record<string, unknown>;

const post = vi.fn<(request: { action: string }, input: Sent, callback: PhoneAnswer) => void>();
let main: ReturnType<typeof createMainController>;

beforeAll(startMainController);
beforeEach(() => {
  vi.clearAllMocks();
  localStorage.clear();
  sessionStorage.clear();
  globalThis.plugins = {
    nativeControls: {} as never,
    nativeHttpRequest: { post, get: vi.fn() },
    network: { type: 'wifi' },
  };
  main = createMainController();
  main.wrapper.setPageTicket('T1');
});

const listSent = (): unknown[] => post.mock.calls.map(([{ action }, input]) => [action, input.pageTicket]);
/** Lets the request with that number have this answer; null for one that is lost. */
const answer = (index: number, model: object | null): void => post.mock.calls[index][2]({ data: model && { model } });
const askFares = (): void => main.wrapper.multipleFares({ pageTicket: main.wrapper.getPageTicket() } as never, vi.fn());

test('after a lost answer, or one without a ticket, the next step fetches the ticket that counts', () => {
  main.wrapper.autoCompleteCustomFields('a', 5);
  answer(0, null);
  askFares();
  answer(1, { pageTicket: 'T2' });
  answer(2, { pageTicket: 'T3', multipleFaresReco: [] });
  main.wrapper.autoCompleteCustomFields('a', 5);
  answer(3, { customFields: [] });
  askFares();
  expect(listSent()).toEqual([
    ['getCustomFields', undefined],
    ['getPnrsList', undefined],
    ['multipleFares', 'T2'],
    ['getCustomFields', undefined],
    ['getPnrsList', undefined],
  ]);
});

test('a request whose ticket can not be renewed is answered by that failure', () => {
  const answered = vi.fn();
  main.controller.doubtTicket();
  main.controller._submitJsonRequest('multipleFares', { pageTicket: 'T1' } as never, { fn: answered });
  answer(0, null);
  expect(listSent()).toEqual([['getPnrsList', undefined]]);
  expect(answered).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ error: true }), undefined);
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
  Object.assign(globalThis.plugins ?? {}, { network: { type: 'none' } });
  prepare();
  const send = vi.fn();
  main.wrapper.withTicket(send);
  expect([send.mock.calls, listSent()]).toEqual([[], []]);
  expect(main.events).toMatchObject([{ name: 'error.display', messages: [{}, {}] }]);
});

test('the ticket is that of the request that left last, however the answers come', async () => {
  main.wrapper.autoCompleteCustomFields('a', 5);
  await new Promise((resolve) => setTimeout(resolve, 2));
  main.wrapper.autoCompleteCustomFields('ab', 5);
  answer(1, { pageTicket: 'T3', customFields: [] });
  answer(0, { pageTicket: 'T2', customFields: [] });
  expect(main.wrapper.getPageTicket()).toBe('T3');
});

test('a step that comes before the answer to a look-up fetches its own ticket, and the late one changes nothing', async () => {
  main.wrapper.autoCompleteCustomFields('a', 5);
  await new Promise((resolve) => setTimeout(resolve, 2));
  askFares();
  answer(1, { pageTicket: 'T3' });
  answer(0, { pageTicket: 'T2', customFields: [] });
  expect(listSent().at(-1)).toEqual(['multipleFares', 'T3']);
  expect(main.wrapper.getPageTicket()).toBe('T3');
});

test("the caller's record stays as it was, whatever the site takes", () => {
  const request = { comments: 'Q&A & weir', pageTicket: 'T0' };
  main.controller._submitJsonRequest('multipleFares', request as never, { fn: vi.fn() });
  expect(post.mock.lastCall?.[1]).toEqual({ comments: 'QandA & weir', pageTicket: 'T1' });
  expect(request).toEqual({ comments: 'Q&A & weir', pageTicket: 'T0' });
});
