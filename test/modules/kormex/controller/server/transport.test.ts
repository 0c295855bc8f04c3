/*
 * Follows an action from _submitJsonRequest to the caller's callback, over both routes: the
 * phone's HTTP client, which is a mock here, and the framework, which sends real requests to a
 * test server. With the phone, a test reads the request from post and plays the phone by calling
 * the callback that post received. The tests check how input is prepared, how broken answers are
 * turned into usable ones, and when an action is held back because the phone is offline or the
 * session has expired. The mocks, the network object and both browser storages are shared, so
 * beforeEach resets them.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { ActionResponse } from '#kormex/controller/server/responses';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import { expectErrors } from '#test/errors';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';
import { texts } from '#test/modules/kormex/texts';
import type { ResponseCallback as PhoneAnswer } from '#types/phone';

type Main = ReturnType<typeof createMainController>;

const post = vi.fn<(request: object, input: object, callback: PhoneAnswer) => void>();
const onResponse = vi.fn<(answer: ActionResponse, args: unknown) => void>();
let main: Main;

const general = { localizedMessage: texts.activation.label.ActivationUnknownError, code: 'xxx', type: 'E' };

/**
 * The phone plugin holds this same object, so a test goes offline by changing type, without
 * building new plugins.
 */
const network = { type: 'wifi' };

/**
 * Makes the framework send every action to the test server. The query describes the response that the test server
 * returns.
 */
function connectToTestServer(query: Record<string, string>): void {
  // The escaped placeholders stay in the text for the framework to fill in for each request, while
  // the origin and the query are filled in here. With an empty query, summary@checkout leads to
  // /server/checkout/summary? at the end of the address.
  const args = [`${location.origin}/server/\${moduleName}/\${actionName}?${new URLSearchParams(query)}`];
  const implementation = 'modules.kormex.KormExPatternURLCreationImpl';
  vanto.core.AppEnvironment.setEnvironment({ urlService: { implementation, args } });
}

/**
 * CDATA lets the JSON contain characters such as < and & without escapes.
 */
const envelope = (parts: Record<string, string>): string =>
  `<answer>${Object.entries(parts).map(([name, text]) => `<${name}><![CDATA[${text}]]></${name}>`)}</answer>`;

beforeAll(startMainController);

beforeEach(() => {
  vi.clearAllMocks();
  localStorage.clear();
  sessionStorage.clear();
  network.type = 'wifi';
  // Built anew for each test because one test removes the plugins to force the framework route.
  globalThis.plugins = {
    nativeControls: {} as never,
    nativeHttpRequest: { post, get: vi.fn() },
    network,
  };
  main = createMainController();
  // The & in the site code shows that request parameters stay as they are, unlike typed text in
  // the input.
  const parameters = { SITE: 'AB&D1234', LANGUAGE: 'GB', OCTX: 'MOBILE' };
  for (const [name, value] of Object.entries(parameters)) vanto.modules.RequestMgr.addParam(name, value);
  connectToTestServer({});
});

/**
 * The args value must come back as the second argument of onResponse, which ties an answer to its
 * request.
 */
const submit = (action: string, input: object = {}): void =>
  main.controller._submitJsonRequest(action as ActionName, input as never, { fn: onResponse, args: 'mine' });

test('sends an action through the phone, stores the new session and enables the back button again', () => {
  main.controller._session = { id: 'first' };
  // Covers values that need care inside a nested object: an undefined property is left out, and a
  // date becomes text, with month 0 written as 01 and hour 8 as 08:00:00.
  const deep = { loginName: 'x&y', none: undefined, date: new Date(2027, 0, 31, 8) };
  submit('summary@checkout', { names: ['A & B & C'], password: 'a&b', deep });
  // The slice leaves out the callback. toStrictEqual is needed because toEqual would also accept a
  // none property that is still present with the value undefined.
  expect(post.mock.calls[0].slice(0, 2)).toStrictEqual([
    {
      url: `${location.origin}/server/checkout/summary?`,
      session: 'first',
      action: 'summary',
      siteCode: 'AB&D1234',
      language: 'GB',
      octx: 'MOBILE',
    },
    { names: ['A and B & C'], password: 'a&b', deep: { loginName: 'x&y', date: '2027/01/31 08:00:00' } },
  ]);
  // The framework's time limit is set even though the phone sends this request.
  expect(vanto.core.IO.defaultTimeout).toBe(120_000);
  // The back button stays disabled from sending until the answer arrives, so the traveller can't
  // leave in between.
  expect(main.wrapper.disableBackButton).toBe(true);

  const answer = post.mock.calls[0][2];
  answer({ frameworkInfo: { session: { id: 'second' } }, data: { model: { a: 1 } } });
  expect(main.wrapper.disableBackButton).toBe(false);
  expect(main.wrapper.getSessionId()).toBe('second');
  // The new id replaces first, and the name of the session parameter is added. The session part
  // isn't passed on to the caller, who receives just the data.
  expect(main.controller._session).toEqual({ paramName: 'jsessionid', id: 'second' });
  expect(onResponse).toHaveBeenCalledExactlyOnceWith({ response: { model: { a: 1 } } }, 'mine');
});

test('activation requests have a site code of their own', () => {
  submit('initSearch');
  submit('newActivation');
  submit('activate');
  // All three requests reach the phone although none has been answered.
  const sites = post.mock.calls.map(([request]) => (request as { siteCode: string }).siteCode);
  expect(sites).toEqual(['AB&D1234', 'OFSFJKVW', 'OFSFJKVW']);
});

// A missing model counts as a failure for retrieve even if the answer brings a session, as the
// third row shows. The rows with a string and with null make sure that answers that aren't objects
// don't break the callback.
test.each([
  ['an empty object', {}],
  ['undefined data', { data: undefined }],
  ['data without a model', { frameworkInfo: { session: { id: 'S' } }, data: { model: null } }],
  ['empty data', { data: {} }],
  ['a string', 'Error: no network'],
  ['null', null],
])('reports an error to the caller and enables the back button if the phone returns %s', (_name, failure) => {
  submit('retrieve');
  post.mock.calls[0][2](failure);
  const [answer] = onResponse.mock.calls[0];
  expect(answer).toMatchObject({ error: true, errorData: { messageBean: { type: 'HTTPERROR' } } });
  expect(main.wrapper.disableBackButton).toBe(false);
  // Hands the very answer that the caller received to the next step, to check that its error data
  // leads to a readable message for the traveller.
  main.controller.__handleResponse(answer);
  const [{ name, messages }] = main.events as { name: string; messages?: object[] }[];
  expect(name).toBe('error.display');
  expect(messages).toMatchObject([{ localizedMessage: 'Your request has expired, please try again', type: 'E' }]);
});

// The same answers would be failures for retrieve. For tripMail, a missing model is replaced with
// an empty object, so the caller can read properties without a check.
test.each([{ data: {} }, { data: { model: null } }, {}])(
  'accepts %j as a successful response if the action needs no data',
  (answer) => {
    submit('tripMail');
    post.mock.calls[0][2]({ frameworkInfo: { session: { id: 'S' } }, ...answer });
    expect(onResponse).toHaveBeenCalledExactlyOnceWith({ response: { model: {} } }, 'mine');
  },
);

// Errors that can't be read become the general message, so a failure isn't lost: { errors: {} }
// turns into a list with one entry. An error with a code but unusable text keeps its code, so 3001
// can still be recognised. Null entries are dropped, and so are warnings without text, such as
// code 11.
test.each<[object, object]>([
  [{ errors: {} }, { errors: [general] }],
  [
    { errors: ['No'], fatalErrors: [null] },
    { errors: [general], fatalErrors: [] },
  ],
  [{ errors: [null, { code: '7', localizedMessage: 'No' }] }, { errors: [{ code: '7', localizedMessage: 'No' }] }],
  [{ errors: [{ code: '3001', localizedMessage: 7 }] }, { errors: [{ ...general, code: '3001' }] }],
  [
    { errors: '', warnings: [null, 'x', { localizedMessage: 'Note' }] },
    { errors: null, warnings: [{ localizedMessage: 'Note' }] },
  ],
  // The warning about too many bags matters even without text.
  [{ warnings: ['52003', { code: 52003 }, { code: '11' }] }, { warnings: [{ code: '52003' }, { code: 52003 }] }],
])('passes the messages %j to the caller as %j', (model, mended) => {
  submit('tripMail');
  post.mock.calls[0][2]({ data: { model } });
  expect(onResponse.mock.calls[0][0].response?.model).toEqual(mended);
});

test('replaces the first "&" in typed texts with "and", but sends codes and addresses unchanged', () => {
  const exact = { tripReason: 'R&D', approverUserId: 'B&B', selectedApproverValue: 'B&B*ACME', cc: 'q&a@example.com' };
  // The value R&D appears under three names. It changes just under text, so the name of the
  // property decides, not the value.
  submit('summary', { ...exact, justification: { code: 'R&D', text: 'R&D' } });
  expect(post.mock.lastCall?.[1]).toEqual({ ...exact, justification: { code: 'R&D', text: 'RandD' } });
  // `getProjectCodes` searches for typed text, but `getActivityCodes` sends the code of a project.
  for (const action of ['getProjectCodes', 'getActivityCodes']) submit(action, { input: 'R&D' });
  // The first call was the summary request, so it is skipped.
  expect(post.mock.calls.slice(1).map(([, input]) => input)).toEqual([{ input: 'RandD' }, { input: 'R&D' }]);
});

test('sends nothing while offline, and raises the events that refresh the trip list', () => {
  network.type = 'none';
  submit('getPnrsList');
  expect(post).not.toHaveBeenCalled();
  // The caller is still called back, with a reason in place of a response, so it doesn't wait for
  // something that won't come.
  expect(onResponse).toHaveBeenCalledExactlyOnceWith({ noResponseReason: 'offline' }, 'mine');
  expect(localStorage.getItem('sleepTimestamp')).toBeNull();
  // Compares the complete list, so an extra event or another order fails the test.
  expect(main.events).toEqual([
    { name: 'mainRefresh' },
    { name: 'login.loaded' },
    {
      name: 'error.display',
      messages: [{ localizedMessage: texts.application.label.NotConnectedAction, code: 'xxx' }],
      data: 'hide',
    },
    { name: 'offline.pnrlist', pageID: 'kormex-login' },
  ]);
});

// These actions get a second message, which getPnrsList doesn't get when it is offline.
test.each(['pnrGlobalDelete', 'locout', 'search'])('tells an offline traveller that "%s" was not sent', (action) => {
  network.type = 'none';
  submit(action);
  const { NotConnectedAction, NotSent } = texts.application.label;
  const messages = [NotConnectedAction, NotSent].map((localizedMessage) => ({ localizedMessage, code: 'xxx' }));
  // Looks for this one event and ignores others that the action may raise.
  expect(main.events).toContainEqual({ name: 'error.display', messages });
});

test('renews an expired session instead of sending an action, except for logins, activations and logouts', () => {
  // A result of false means that the session is no longer valid.
  main.controller.checkSessionTimeout = () => false;
  const renew = vi.fn();
  main.controller.sessionExpired = renew;
  for (const action of ['mobileLogin', 'mobileSessionDuplicated', 'activate', 'newActivation', 'locout'])
    submit(action);
  expect(post).toHaveBeenCalledTimes(5);
  // No other action can be sent until these have received their responses.
  submit('getPnrsList');
  expect(renew).not.toHaveBeenCalled();
  // Even an answer without data ends the wait, so the next action can be judged again.
  for (const [, , answer] of post.mock.calls) answer({});
  submit('getPnrsList');
  // The count stays at five: getPnrsList led to a renewal and was not sent.
  expect(post).toHaveBeenCalledTimes(5);
  expect(renew).toHaveBeenCalledOnce();
});

// The second column tells the test server what to return: a status, a content type or a body.
// Expected values are partial, because toMatchObject ignores further properties of the error data.
test.each<[string, Record<string, string>, object]>([
  [
    'data',
    { type: 'text/xml', body: envelope({ framework: '{"session":{"id":"S1"}}', data: '{"model":{"a":1}}' }) },
    { response: { model: { a: 1 } } },
  ],
  [
    'an error message from the booking site',
    {
      type: 'text/xml',
      body: envelope({ errors: '{"messageBean":{"code":"7","localizedMessage":"The card was refused"}}' }),
    },
    { response: { messageBean: { code: '7', localizedMessage: 'The card was refused' } } },
  ],
  ['an HTTP failure', { status: '500' }, { error: true, errorData: { messageBean: { code: 500 } } }],
  ['an empty body', { type: 'text/xml', body: '' }, { error: true, errorData: { messageBean: { type: 'TYPEERROR' } } }],
  ['incomplete XML', { type: 'text/xml', body: '<a><data>' }, { error: true, errorData: { messageBean: {} } }],
  [
    'incomplete JSON',
    { type: 'text/xml', body: envelope({ data: '{"model":' }) },
    { error: true, errorData: { messageBean: { type: 'HTTPERROR' } } },
  ],
  [
    'an error without a message',
    { type: 'text/xml', body: envelope({ errors: '{"why":1}' }) },
    { error: true, errorData: { messageBean: { type: 'HTTPERROR' } } },
  ],
])('the framework sends requests if the phone has no HTTP client (response: %s)', async (name, query, expected) => {
  if (name === 'incomplete JSON') expectErrors('Invalid data have been received');
  globalThis.plugins = undefined;
  connectToTestServer(query);
  submit('getPnrsList');
  // The request really goes to the test server, so the answer arrives later, unlike with the
  // mocked phone.
  await vi.waitFor(() => expect(onResponse).toHaveBeenCalledOnce());
  expect(onResponse.mock.calls[0]).toMatchObject([expected, 'mine']);
});

test('sends requests through the framework in demo mode', () => {
  const send = vi.spyOn(main.controller, 'submitJsonRequest').mockReturnValue();
  // The phone's client is available here, so the test proves that demo mode takes precedence over
  // it.
  vi.spyOn(kormex.appCtrl, 'isDemoMode').mockReturnValue(true);
  submit('search');
  expect(post).not.toHaveBeenCalled();
  expect(send).toHaveBeenCalledOnce();
  expect(vanto.core.IO.defaultTimeout).toBe(180_000);
});
