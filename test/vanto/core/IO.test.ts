/*
 * Sends requests through `vanto.core.IO` and checks the response, the choice of the transport,
 * timeouts, aborts and logged errors. The test server answers with a JSON description of the
 * request it received, unless parameters of the URL such as `status`, `delay`, `body` or `type`
 * ask for something else. `send` turns a request into a promise and counts its callbacks in
 * `callbackCounts`, which is checked once after all tests. Tests that cause errors in the log must
 * take them with `takeErrors`.
 */
import { afterAll, beforeAll, describe, expect, test, vi } from 'vitest';
import { expectErrors } from '#test/errors';
import { startFramework, takeErrors } from '#test/framework';
import type { ReceivedRequest } from '#test/server';
import type { IORequest } from '#vanto/core/IORequest';
import type { IOResponse } from '#vanto/core/IOResponse';

beforeAll(() => startFramework());

/** The number of callbacks that each request has had. In the end it must be 1 for every request. */
const callbackCounts: number[] = [];

afterAll(async () => {
  // The longest delay in these tests is 1000 ms. Waiting a little longer gives the response to a
  // request that has timed out the chance to arrive and to cause a second callback, which would be
  // counted.
  await new Promise((resolve) => setTimeout(resolve, 1100));
  // A request without any callback would add 0 to the set, and one with two callbacks would add 2.
  expect(new Set(callbackCounts)).toEqual(new Set([1]));
});

/** Sends a request. The `outcome` of the response is "success" or "failure", depending on the callback that ran. */
function send(request: IORequest, started?: (id: number) => void): Promise<IOResponse & { outcome: string }> {
  return new Promise((resolve) => {
    // `push` returns the new length, so the index of the new counter is one less: the first
    // request gets 1 - 1 = 0.
    const index = callbackCounts.push(0) - 1;
    const createCallback = (outcome: string) => (response: IOResponse) => {
      callbackCounts[index]++;
      // Only the first call of `resolve` has an effect. A second callback would go unnoticed here,
      // which is why the calls are counted separately.
      resolve(Object.assign(response, { outcome }));
    };
    // The callback of the caller is replaced, and only its `timeout` is kept. A function that a
    // test passes in `callback.fn` through `send` is not called.
    const callback = {
      timeout: request.callback?.timeout,
      fn: createCallback('success'),
      onerror: createCallback('failure'),
    };
    const id = vanto.core.IO.asyncRequest({ ...request, callback });
    // A callback must not run before `asyncRequest` returns, not even if the request fails at
    // once, because the caller does not have the id until then.
    expect(callbackCounts[index]).toBe(0);
    started?.(id);
  });
}

async function sendAndRead(request: IORequest): Promise<ReceivedRequest> {
  return JSON.parse((await send(request)).responseText as string);
}

test('a GET request returns the JSON, headers and status', async () => {
  const response = await send({ url: '/server/a', expectedResponseType: 'json' });
  expect(response).toMatchObject({ outcome: 'success', status: 200, error: null, responseJSON: { method: 'GET' } });
  expect(response.getResponseHeader?.['content-type']).toBe('application/json; charset=utf-8');
  expect((response.responseJSON as ReceivedRequest).headers['x-requested-with']).toBe('XMLHttpRequest');
});

test('a POST request sends its body and headers, but cannot override X-Requested-With', async () => {
  const headers = { 'X-Mark': 'one', 'X-Requested-With': 'other' };
  // The method is given in lower case but must arrive as `POST`. As no content type is set, the
  // one for forms is used; below, `postHeader` replaces it.
  const received = await sendAndRead({ url: '/server/a', method: 'post', postData: 'data=ä&b', headers });
  expect(received).toMatchObject({ method: 'POST', body: 'data=ä&b' });
  expect(received.headers).toMatchObject({
    'content-type': 'application/x-www-form-urlencoded; charset=UTF-8',
    'x-mark': 'one',
    'x-requested-with': 'XMLHttpRequest',
  });
  const typed = await sendAndRead({ url: '/server/a', method: 'PUT', data: '{}', postHeader: 'application/json' });
  expect(typed.headers['content-type']).toBe('application/json');
});

describe('each request ends with one callback and the right status:', () => {
  // Each row has the URL, further settings and the expected response. The time limit can be set in
  // the request or in its callback, and 0 means no limit: the request with a delay of 100 ms still
  // succeeds. An invalid header name must end in the failure callback, not in an exception for the
  // caller.
  test.each<[string, Partial<IORequest>, Partial<IOResponse> & { outcome: string }]>([
    [
      '/server/a?status=404&body=gone',
      {},
      { outcome: 'failure', status: 404, error: '404 Not Found', responseText: 'gone' },
    ],
    ['/server/a?status=204', {}, { outcome: 'success', status: 204, responseText: '' }],
    [
      '/server/a?delay=1000',
      { timeout: 50 },
      { outcome: 'failure', status: 0, error: 'timeout expired', responseText: '' },
    ],
    [
      '/server/a?delay=1000',
      { callback: { timeout: 50, fn: () => {} } },
      { outcome: 'failure', status: 0, error: 'timeout expired' },
    ],
    ['/server/a?delay=100', { timeout: 0 }, { outcome: 'success', status: 200 }],
    ['http://localhost:1/', {}, { outcome: 'failure', error: expect.stringContaining('Flash player') }],
    [
      '/server/a',
      { headers: { 'not a name': 'x' } },
      { outcome: 'failure', error: expect.stringContaining('not a name') },
    ],
  ])('%s %o', async (url, request, expected) => {
    if (url.startsWith('http:')) expectErrors('Flash player');
    expect(await send({ ...request, url })).toMatchObject(expected);
    // Nothing may be left behind when a request has ended, neither its entry nor the timer for its
    // timeout.
    expect(vanto.core.IO.pendingRequests).toEqual({});
    expect(vanto.core.Timer._numberOfCallbacks).toBe(0);
  });

  test('an aborted request fails', async () => {
    const results: boolean[] = [];
    const response = await send({ url: '/server/a?delay=30' }, (id) => {
      // The first call ends the request, so the second finds nothing to abort and returns false.
      // The status is -1, which tells an abort from a timeout with status 0.
      results.push(vanto.core.IO.abort(id), vanto.core.IO.abort(id));
    });
    expect(response).toMatchObject({ outcome: 'failure', status: -1, error: 'transaction aborted', responseText: '' });
    expect(results).toEqual([true, false]);
  });

  test('a request cannot be aborted after its response has arrived', async () => {
    const { IO } = vanto.core;
    const results: boolean[] = [];
    // The listener runs when the response is there but the request has not yet been completed. An
    // abort at that moment must be refused, or the request could end with both callbacks.
    IO.$onOnce({ response: ({ req }: { req: IORequest }) => results.push(IO.abort(req.id as number)), scope: IO });
    expect(await send({ url: '/server/a' })).toMatchObject({ outcome: 'success' });
    expect(results).toEqual([false]);
  });

  test('a connection that does not support `onloadend` is polled until it has ended', async () => {
    const connection = {
      readyState: 1,
      status: 200,
      responseText: 'text',
      open: Vanto.empty,
      setRequestHeader: Vanto.empty,
      getAllResponseHeaders: Vanto.empty,
      // The connection jumps to `readyState` 4 without any event and has no `onloadend` property,
      // so its end can be noticed only by looking at `readyState` repeatedly.
      send: () => Object.assign(connection, { readyState: 4 }),
    };
    // Only the next request gets this connection; later calls reach the real method again.
    vi.spyOn(vanto.core.transport.XHR, '_getConnection').mockReturnValueOnce(connection as never);
    expect(await send({ url: '/server/a' })).toMatchObject({ outcome: 'success', responseText: 'text' });
  });

  test('an aborted request can be sent again, and then receives only the new response', async () => {
    const received: unknown[] = [];
    // `send` would copy the request, but this test needs the same object twice, so it has
    // callbacks of its own.
    const request: IORequest = {
      url: '/server/a?delay=40&body=first',
      callback: { fn: (response) => received.push(response.responseText), onerror: () => received.push('aborted') },
    };
    vanto.core.IO.abort(vanto.core.IO.asyncRequest(request));
    // The first response would come after 40 ms, while the second request is waiting for 120 ms.
    // If the abort did not detach the first connection, "first" could be received in place of
    // "second".
    vanto.core.IO.asyncRequest(Object.assign(request, { url: '/server/a?delay=120&body=second' }));
    await expect.poll(() => received.length).toBe(2);
    expect(received).toEqual(['aborted', 'second']);
  });
});

describe('the response is converted to the expected type:', () => {
  const json = encodeURIComponent('{"a": [1, "ä"]}');
  // Each row has the query, further settings, the expected response and the texts that are logged
  // as invalid JSON. Invalid JSON does not turn status 200 into a failure: `error` stays null and
  // `responseJSON` is null. With status 500 valid JSON is still converted, but invalid JSON is not
  // logged. XML that is not well-formed gives null.
  test.each<[string, Partial<IORequest>, Partial<IOResponse>, string[]]>([
    [`body=${json}`, { expectedResponseType: 'json' }, { responseJSON: { a: [1, 'ä'] } }, []],
    [`body=${json}&status=500`, { expectedResponseType: 'json' }, { responseJSON: { a: [1, 'ä'] } }, []],
    ['body={a:1}', { expectedResponseType: 'json' }, { status: 200, error: null, responseJSON: null }, ['{a:1}']],
    ['path=%2Fa&body=<', { expectedResponseType: 'json' }, { responseJSON: null }, ['<']],
    ['body={a:1}&status=500', { expectedResponseType: 'json' }, { status: 500, responseText: '{a:1}' }, []],
    ['body=<a><b/></a>&type=text/xml', {}, { responseXML: expect.any(XMLDocument) }, []],
    ['body=<a><b></a>&type=text/xml', {}, { status: 200, responseXML: null }, []],
  ])('%s %o', async (query, request, expected, errors) => {
    expect(await send({ ...request, url: `/server/a?${query}` })).toMatchObject(expected);
    const message = `Response text could not be evaluated as JSON.\nurl: /server/a?${query}\nresponse: `;
    expect(takeErrors()).toEqual(errors.map((text) => message + text));
  });
});

test('the JSON of a response is parsed again if a filter clears it', async () => {
  Vanto.classDefinition({
    $classpath: 'sample.Clearing' as string,
    $extends: 'vanto.core.IOFilter',
    $prototype: {
      onResponse({ res }: IORequest): void {
        // The text of the response is left alone, so the value can be restored from it after the
        // filter has run.
        if (res) res.responseJSON = null;
      },
    },
  });
  vanto.core.IOFiltersMgr.addFilter('sample.Clearing');
  const response = await send({ url: '/server/a?body=[1]', expectedResponseType: 'json' });
  // The list of filters is shared, so the filter would otherwise change the responses of the tests
  // below.
  vanto.core.IOFiltersMgr.removeFilter('sample.Clearing');
  expect(response.responseJSON).toEqual([1]);
});

test('missing callbacks and exceptions in callbacks are logged', async () => {
  const fail = () => {
    throw new Error('expected');
  };
  // The index becomes `n` in the URL, and the first two requests succeed while the others get
  // status 500. So the cases are: no callback, an exception in `fn`, an exception in `onerror`,
  // and a failure without `onerror`, where `fn` is not called and the failure is logged instead.
  const requests: Partial<IORequest>[] = [
    {},
    { callback: { fn: fail } },
    { callback: { fn: fail, onerror: fail } },
    { callback: { fn: fail } },
  ];
  for (const [index, request] of requests.entries()) {
    vanto.core.IO.asyncRequest({ ...request, url: `/server/a?n=${index}&status=${index < 2 ? 200 : 500}` });
    // Each request has to end before the next one starts, because the messages are compared in
    // order.
    await expect.poll(() => vanto.core.IO.pendingRequests).toEqual({});
  }
  expect(takeErrors()).toEqual([
    'Missing callback in IO call - Please check\nurl: /server/a?n=0&status=200',
    expect.stringContaining('An error occurred while processing a callback function'),
    'Error in IO callback handling on url: /server/a?n=2&status=500',
    'Invalid Request: \nurl: /server/a?n=3&status=500\nerror: 500 Internal Server Error',
  ]);
});

test('the URL and the location of the page determine the transport', () => {
  const { IO } = vanto.core;
  const { sameDomain, crossDomain, local } = IO.getTransports();
  const page = { protocol: 'https:', host: 'site:81' } as Location;
  expect(
    ['a/b?c=http://x', 'HTTPS://Site:81/a', 'http://site:81/', 'https://other/', 'file:///a'].map((url) =>
      IO._getTransport(url, page),
    ),
  ).toEqual([sameDomain, sameDomain, crossDomain, crossDomain, local]);
  expect(IO._getTransport('https://other/')).toBe(sameDomain);
});

test('a JSON-P request returns the value that the script passes, and times out without one', async () => {
  // The script finds the name of its callback in its own URL. The last part of that name, after
  // the final dot, is the property of `vanto.core.transport.JsonP` to be called.
  const script = 'const name = new URL(document.currentScript.src).searchParams.get("callback").split(".").pop();';
  // The braces make a block, so that `name` is local to it. Both requests may run the script in
  // the same page, and a second global `const` with that name would be a syntax error.
  const body = encodeURIComponent(`{${script} vanto.core.transport.JsonP[name]({ a: 1 });}`);
  const url = `/server/a?type=text/javascript&body=${body}`;
  expect(await send({ url, jsonp: 'callback' })).toMatchObject({ status: 200, responseJSON: { a: 1 } });
  const late = await send({ url: `${url}&delay=1000`, jsonp: 'callback', timeout: 30 });
  expect(late).toMatchObject({ outcome: 'failure', status: 0, error: 'timeout expired' });
  // The script element must be removed even if its request has timed out. The check is repeated
  // until that has happened.
  await expect.poll(() => document.querySelector('script[id^=xJsonP]')).toBeNull();
});

describe('a form', () => {
  function makeForm(action: string): HTMLFormElement {
    const form = document.createElement('form');
    form.action = action;
    form.method = 'post';
    form.innerHTML = '<input name="a" value="b c">';
    // Browsers do not submit a form that is outside the document.
    document.body.append(form);
    return form;
  }

  function submit(form: HTMLFormElement, timeout?: number): Promise<IOResponse> {
    return new Promise((resolve) => {
      // The URL is empty because the address comes from the `action` of the form. Both callbacks
      // resolve the promise, so a test has to look at `error` to tell success from failure.
      vanto.core.IO.asyncFormSubmit({ url: '', form, timeout, callback: { fn: resolve, onerror: resolve } });
    });
  }

  test('is submitted in a frame, which is removed after the response', async () => {
    const response = await submit(makeForm('/server/a?type=text/plain'));
    expect(response).toMatchObject({ status: 200, error: null });
    expect(JSON.parse(response.responseText as string)).toMatchObject({ method: 'POST', body: 'a=b+c' });
    expect(document.querySelector('iframe[id^=xIFrame]')).toBeNull();
  });

  test('fails if it gets no response or cannot be submitted', async () => {
    expect(await submit(makeForm('/server/a?delay=1000'), 20)).toMatchObject({ status: 0, error: 'timeout expired' });
    const form = makeForm('/server/a');
    // A field with the name `submit` hides the method of the form: `form.submit` is now the input
    // element, and calling it throws an exception. The frame must be removed in this case too.
    form.innerHTML = '<input name="submit">';
    expect(await submit(form)).toMatchObject({ error: expect.stringContaining('not a function') });
    expect(takeErrors()).toEqual([vanto.core.transport.IFrame.ERROR_DURING_SUBMIT]);
    expect(document.querySelector('iframe[id^=xIFrame]')).toBeNull();
  });

  test('is reported as missing if no form has the given id', () => {
    const requests: unknown[] = [];
    const callback = { fn: () => {}, onerror: (request: unknown) => requests.push(request) };
    const request = { url: '/server/a', formId: 'none', callback };
    // No request is started, so there is no id to return. `onerror` has already been called at
    // this point, and it receives the request itself, not a response.
    expect(vanto.core.IO.asyncFormSubmit(request)).toBeUndefined();
    expect(requests).toEqual([request]);
    expect(takeErrors()).toEqual([vanto.core.IO.MISSING_FORM]);
  });
});
