// biome-ignore-all lint/suspicious/noTemplateCurlyInString: the placeholders of the URL patterns
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import type { ReceivedRequest } from '#test/server';
import type { ProcessedResponse } from '#vanto/modules/ProcessedResponse';
import type { RequestObject } from '#vanto/modules/RequestObject';

const handler = 'vanto.modules.requestHandler.QVBXMLRequestHandler';
let module = '';

beforeAll(async () => {
  await startFramework();
  await load('vanto.modules.RequestMgr', 'vanto.core.IOFilter', handler);
});

beforeEach(() => {
  // Each test gets a module name of its own. The server keeps a record of requests, and this name
  // picks out those of the current test.
  module = `test.${crypto.randomUUID()}`;
  // The first pattern serves actions, the second texts for a locale. The letter before the session
  // id keeps that part of the path from being empty: it is 's' without a session and 'sS1' with
  // the session S1.
  const args = ['/server/${moduleName}/${actionName}/s${sessionId}', '/server/${moduleName}/${locale}'];
  vanto.core.AppEnvironment.setEnvironment({ urlService: { args }, requestHandler: {} });
});

afterEach(() => {
  // Global parameters and the session id stay in the request manager from one test to the next.
  // Left in place, they would turn up in the URLs of later tests.
  vanto.modules.RequestMgr.removeParam();
  vanto.modules.RequestMgr.session.id = '';
});

/**
 * Turns each part into an element with its value as JSON: { data: 2 } gives an element named data
 * with the text 2. The CDATA section allows characters such as < and & in the JSON without
 * escaping. The additional element and the line breaks check that the handler finds its parts
 * among other nodes.
 */
function envelope(parts: Record<string, unknown>): string {
  const texts = Object.entries(parts).map(([name, value]) => {
    return `<${name}><![CDATA[${JSON.stringify(value)}]]></${name}>`;
  });
  return `<answer>\n<other/>${texts.join('\n')}</answer>`;
}

/** Creates a request whose parameters tell the test server how to respond. */
function action(name: string, responseText: string, query = ''): RequestObject {
  // The answer is part of the query string, so it has to be encoded; an & inside it would
  // otherwise start a new parameter.
  return { moduleName: module, actionName: `${name}?type=text/xml${query}&body=${encodeURIComponent(responseText)}` };
}

/** The number of callbacks that each action has had. In the end it must be 1 for every action. */
const callbackCounts: number[] = [];

afterAll(async () => {
  // The longest delay asked of the server is 1000 ms, in the time-out case. Waiting a little
  // longer gives a late answer the chance to call back a second time and be counted.
  await new Promise((resolve) => setTimeout(resolve, 1100));
  expect(new Set(callbackCounts)).toEqual(new Set([1]));
});

/**
 * Sends an action and resolves with its processed response. A promise ignores a second call of
 * resolve, so repeated callbacks would go unnoticed without the counter. push returns the new
 * length, and one less is the index of the entry for this action.
 */
function submit(request: RequestObject, data: unknown = {}): Promise<ProcessedResponse> {
  return new Promise((resolve) => {
    const index = callbackCounts.push(0) - 1;
    vanto.modules.RequestMgr.submitJsonRequest(request, data, (processed: ProcessedResponse) => {
      callbackCounts[index]++;
      resolve(processed);
    });
  });
}

async function fetchReceivedRequests(): Promise<ReceivedRequest[]> {
  // The dots of a module name become slashes in the path. Replacing the first one is enough,
  // because a UUID contains none.
  return (await fetch(`/server/received?about=${module.replace('.', '/')}`)).json();
}

test('a session sends one action at a time, and its record is updated from the responses', async () => {
  const { RequestMgr } = vanto.modules;
  RequestMgr.addParam('SITE', 'A B');
  const first = envelope({ framework: { session: { id: 'S1', trackedBy: 'Cookie' } }, data: { model: { a: 1 } } });
  const data = { text: 'a b&c=ü+"\\\n%', 'a key': [1, true, null], 'vanto:meta': 1 };
  // Both actions are submitted at once and the first is answered after 60 ms, so the second has to
  // wait in the queue.
  const processed = await Promise.all([
    submit(action('one', first, '&delay=60'), data),
    submit(action('two', envelope({ data: 2 })), { waits: true }),
  ]);
  expect(processed).toEqual([{ response: { model: { a: 1 } } }, { response: 2 }]);
  expect(RequestMgr.session).toEqual({ paramName: 'jsessionid', id: 'S1', trackedBy: 'Cookie' });
  await submit(action('three', envelope({})));

  const [one, two, three] = await fetchReceivedRequests();
  // The times noted by the server prove the order: the second request arrived only after the first
  // was answered.
  expect(two.arrived).toBeGreaterThan(one.answered);
  // The second action still goes out without a session id, although the first answer brought one.
  // Only the third, submitted after both were processed, carries S1.
  expect([one, two, three].map(({ url }) => new URL(url, 'http://x').pathname.split('/').slice(-2))).toEqual([
    ['one', 's'],
    ['two', 's'],
    ['three', 'sS1'],
  ]);
  expect(one.url).toMatch(/&SITE=A%20B$/);
  expect(one).toMatchObject({
    method: 'POST',
    headers: { 'content-type': 'application/x-www-form-urlencoded; charset=UTF-8' },
  });
  // The text contains characters that have a meaning in a form body, such as & and +, and must
  // come back unchanged. The key 'vanto:meta' is left out of what is sent.
  expect(JSON.parse(new URLSearchParams(one.body).get('data') as string)).toEqual({
    text: data.text,
    'a key': data['a key'],
  });
});

test('dates are sent as text, even if the date class has not been loaded yet', async () => {
  // This is a precondition: if something loaded the date class earlier, the test would pass
  // without showing that the request takes care of it.
  expect(Vanto.getClassRef('vanto.utils.Date')).toBeUndefined();
  await submit(action('dated', envelope({})), { at: new Date(2026, 0, 5, 8) });
  expect((await fetchReceivedRequests()).map(({ body }) => body)).toEqual(['data={"at":"2026/01/05 08:00:00"}']);
});

describe('each action gets one response and does not block the next action', () => {
  const noXml = {
    localizedMessage: expect.stringContaining('it should have returned a xml response'),
    type: 'TYPEERROR',
  };
  const httpError = (code: number, text: string) => ({
    code,
    localizedMessage: expect.stringContaining(text),
    type: 'HTTPERROR',
  });
  // Both kinds carry the same error data, but only answers that reached the handler have a
  // response, which is null here. The HTTP errors are expected without mentioning one.
  const failed = (messageBean: object) => ({ response: null, error: true, errorData: { messageBean } });
  const httpFailed = (messageBean: object) => ({ error: true, errorData: { messageBean } });
  // Each row holds a name, a function that makes the request, the expected answer and the expected
  // log entries. The request is made by a function because the table is built before beforeEach
  // sets the module name. Two rows mark a border: an empty errors object makes the answer an
  // error, while null does not.
  test.each<[string, () => RequestObject, object, string[]]>([
    ['HTTP 500', () => action('a', 'text', '&status=500'), httpFailed(httpError(500, 'Internal Server')), []],
    ['HTTP 502', () => action('a', 'text', '&status=502'), httpFailed(httpError(502, 'uncatalogued')), []],
    [
      'time-out',
      () => ({ ...action('a', '', '&delay=1000'), timeout: 20 }),
      httpFailed(httpError(0, 'uncatalogued')),
      [],
    ],
    ['no XML', () => action('a', 'text'), failed(noXml), []],
    ['no content', () => action('a', '', '&status=204'), failed(noXml), []],
    [
      'broken JSON',
      () => action('a', envelope({ data: 'x' }).replace('"x"', '{a')),
      { response: null },
      ['Invalid data have been'],
    ],
    ['errors', () => action('a', envelope({ data: 1, errors: {} })), { response: 1, error: true, errorData: {} }, []],
    ['no errors', () => action('a', envelope({ data: 1, errors: null })), { response: 1 }, []],
    ['no action', () => ({ moduleName: module }), failed(httpError(0, 'uncatalogued')), ['must contain', 'Url for']],
  ])('after the result "%s"', async (_name, request, expected, errors) => {
    // The second action is submitted without waiting, so it stands in the queue behind the failing
    // one and shows that the queue moves on.
    const [answer, next] = await Promise.all([submit(request()), submit(action('next', envelope({ data: 'good' })))]);
    expect(answer).toMatchObject(expected);
    // toMatchObject accepts additional properties, so an unexpected error flag has to be ruled out
    // separately.
    expect('error' in answer).toBe('error' in expected);
    expect(next).toEqual({ response: 'good' });
    expect(takeErrors()).toEqual(errors.map((text) => expect.stringContaining(text)));
  });

  test('if its data cannot be serialised', async () => {
    const data = {
      // The getter throws as soon as the data is turned into JSON, which is before anything can be
      // sent.
      get broken() {
        throw new Error('expected');
      },
    };
    expect(await submit(action('a', ''), data)).toMatchObject({ error: true });
    expect(takeErrors()).toEqual([expect.stringMatching(/^The request a\?.* cannot be sent$/)]);
  });

  test('if a filter aborts it immediately', async () => {
    class Refusing extends vanto.core.IOFilter {
      override onRequest({ id, sender }: Parameters<vanto.core.IOFilter['onRequest']>[0]): void {
        // The request is aborted from within the call that is about to send it. Two of them in a
        // row check that the queue also survives an abort right after an abort.
        if (sender?.requestObject?.actionName === 'refused') vanto.core.IO.abort(id as number);
      }
    }
    const filter = new Refusing();
    vanto.core.IOFiltersMgr.addFilter(filter);
    const refused = { moduleName: module, actionName: 'refused' };
    const waiting = [submit(refused), submit(refused), submit(action('next', envelope({ data: 'good' })))];
    expect(await Promise.all(waiting)).toMatchObject([{ error: true }, { error: true }, { response: 'good' }]);
    vanto.core.IOFiltersMgr.removeFilter(filter);
    // Only the accepted action reached the server.
    expect(await fetchReceivedRequests()).toHaveLength(1);
  });

  test('if the handler class cannot be loaded', async () => {
    vanto.core.AppEnvironment.setEnvironment({ requestHandler: { implementation: 'test.Missing' } });
    const waiting = [submit(action('a', '')), submit(action('b', ''))];
    expect(await Promise.all(waiting)).toMatchObject([{ error: true }, { error: true }]);
    // Both actions fail, but the missing class is reported only once.
    expect(takeErrors()).toEqual(['Class definition for test.Missing cannot be loaded.']);
  });
});

test('a queued action is sent with the settings at the time of sending', async () => {
  const first = submit(action('one', envelope({}), '&delay=40'));
  const second = submit(action('two', envelope({ data: 'good' })));
  // The settings change while the first action is under way and the second is waiting. The second
  // must use the new URL pattern, so its URL is made when it is sent and not when it is submitted.
  vanto.core.AppEnvironment.setEnvironment({ urlService: { args: ['/server/new/${moduleName}/${actionName}'] } });
  await first;
  expect(await second).toEqual({ response: 'good' });
  const [, { url, body }] = await fetchReceivedRequests();
  expect(url).toContain('/server/new/test/');
  expect(body).toBe('data={}');
});

test('sends cookies to other origins if the settings say so, but not if the request has its own URL service', async () => {
  // The spy lets the requests through and only keeps their arguments.
  const sent = vi.spyOn(vanto.core.IO, 'asyncRequest');
  await submit(action('open', envelope({})));
  const args = ['/server/${moduleName}/${actionName}'];
  vanto.core.AppEnvironment.setEnvironment({ urlService: { args, withCredentials: true } });
  const urlService = new vanto.modules.urlService.PatternURLCreationImpl(...args);
  await submit(action('closed', envelope({})));
  // The setting would still allow cookies here, but it belongs to the URL service of the
  // application. A request that brings its own service does not get the flag.
  await submit({ ...action('other', envelope({})), urlService });
  const credentialFlags = sent.mock.calls.map(([{ withCredentials }]) => !!withCredentials);
  sent.mockRestore();
  expect(credentialFlags).toEqual([false, true, false]);
});

test('a filter can replace the data of a request and its response', async () => {
  class Answering extends vanto.core.IOFilter {
    override onRequest(request: Parameters<vanto.core.IOFilter['onRequest']>[0]): void {
      // An action whose name starts with 'bad' is given error data, any other one gets response
      // data. The data to be sent is replaced in both cases.
      if (request.sender?.requestObject?.actionName?.startsWith('bad')) request.sender.responseErrorData = { a: 1 };
      else if (request.sender) request.sender.responseData = { b: 2 };
      this.setJsonPostData(request, { replaced: 'x y' });
    }
  }
  const filter = new Answering();
  vanto.core.IOFiltersMgr.addFilter(filter);
  const failures: unknown[] = [];
  vanto.modules.RequestMgr.$on({ error: (event: { errorData: unknown }) => failures.push(event.errorData), scope: {} });
  const processed = [await submit(action('bad', envelope({}))), await submit(action('good', envelope({})))];
  vanto.core.IOFiltersMgr.removeFilter(filter);
  // The server's answer has no data part, so response is null both times. What the filter supplied
  // appears under errorData or under data, and only the first case raises the error event.
  expect(processed).toEqual([
    { response: null, error: true, errorData: { a: 1 } },
    { response: null, data: { b: 2 } },
  ]);
  expect(failures).toEqual([{ a: 1 }]);
  expect((await fetchReceivedRequests())[0].body).toBe('data={"replaced":"x%20y"}');
});

test('a URL contains the action, its own parameters and the global ones', () => {
  const { RequestMgr } = vanto.modules;
  // Only builds the URL and sends nothing. As a replacement text in String.replace, the session id
  // '$&' would insert the matched placeholder, so finding it unchanged proves that ids are put in
  // literally.
  const url = (request: Partial<RequestObject>) =>
    RequestMgr.createRequestDetails({ moduleName: 'a.b', ...request }, { id: '$&' })?.url;
  expect(url({ actionName: 'act' })).toBe('/server/a/b/act/s$&');
  RequestMgr.addParam('LANGUAGE', 'GB');
  RequestMgr.addParam('SITE', 'x');
  // Setting a parameter again replaces its value and keeps its position, so LANGUAGE still comes
  // before SITE. The value is stored encoded: 'F R' is read back as 'F%20R'.
  RequestMgr.addParam('LANGUAGE', 'F R');
  expect(RequestMgr.getParam('LANGUAGE')).toBe('F%20R');
  // The name is split at the first question mark only. 'act' goes into the path, 'a=1?b' stays
  // together as the query, and the global parameters follow it with an &.
  expect(url({ actionName: 'act?a=1?b' })).toBe('/server/a/b/act/s$&?a=1?b&LANGUAGE=F%20R&SITE=x');
  // The value null removes the parameter.
  RequestMgr.addParam('SITE', null);
  expect(url({ serviceSpec: { actionName: 'spec' } })).toBe('/server/a/b/spec/s$&?LANGUAGE=F%20R');

  // The callback starts without arguments. The finished URL is put into its args, where the last
  // check reads it.
  const callback = { fn: () => {}, args: undefined as { full?: string } | undefined };
  RequestMgr.createI18nUrl('kormex', 'en_GB', callback);
  expect(callback.args).toEqual({ full: '/server/kormex/en_GB?LANGUAGE=F%20R' });
});
