/*
 * Checks how filters are added, found, loaded and removed, and how they change or delay requests
 * and responses. `serveFilter` writes the source of a filter class and maps its class path to an
 * address of the test server, so that the framework downloads the class like any other.
 * `fetchText` then sends a request, and its text shows what the filters did to it. The list of
 * filters is shared by all tests, so it is emptied after each one.
 */
import { afterEach, beforeAll, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import type { IORequest } from '#vanto/core/IORequest';

beforeAll(async () => {
  await startFramework();
  // The base class is needed early because some tests extend it or create it directly.
  await load('vanto.core.IOFilter');
  // This root completes the addresses from `serveFilter`: the mapped `filter?body=...` becomes
  // `/server/filter?body=...`.
  vanto.core.DownloadMgr.updateRootMap({ test: { '*': '/server/' } });
});

afterEach(() => {
  const filters = vanto.core.IOFiltersMgr;
  // The list becomes null, not empty, when its last filter is removed, and that ends the loop.
  while (filters._filters) filters.removeFilter(filters._filters[0].filterClasspath as string);
});

/**
 * Makes a filter class available for loading and returns its class path. `onRequest` is the source code of that method.
 */
function serveFilter(name: string, onRequest: string): string {
  const text = `Vanto.classDefinition({ $classpath: 'test.${name}', $extends: 'vanto.core.IOFilter',
    $constructor: function (args) { this.$IOFilter.constructor.call(this); this.args = args; },
    $prototype: { onRequest: function (request) { ${onRequest} } } })`;
  // The server sends back the text in `body`, so the encoded source is the content of the class
  // file. Without the encoding, an `&` in the source would end the parameter.
  vanto.core.DownloadMgr.updateUrlMap({ test: { [name]: `filter?body=${encodeURIComponent(text)}` } });
  return `test.${name}`;
}

function fetchText(url: string, request: Partial<IORequest> = {}): Promise<string> {
  return new Promise((resolve, reject) => {
    const callback = {
      fn: (response: { responseText?: string }) => resolve(response.responseText ?? ''),
      onerror: reject,
    };
    vanto.core.IO.asyncRequest({ ...request, url, callback });
  });
}

test('a filter added by class path redirects requests to a local file until it is removed', async () => {
  const filters = vanto.core.IOFiltersMgr;
  const filter = serveFilter('LocalFile', "this.redirectToFile(request, 'vanto/core/Timer.js')");
  expect(filters.addFilter(filter)).toBe(true);
  expect(filters.isFilterPresent(filter)).toBe(true);
  // The text is the source of the local file, although the request was a POST and the server would
  // have answered "server".
  expect(await fetchText('/server/a?body=server', { method: 'POST' })).toContain('vanto.core.Timer');
  expect(filters.removeFilter(filter)).toBe(true);
  expect(await fetchText('/server/a?body=server')).toBe('server');
});

test('a filter that cannot be loaded is logged, and requests are sent without it', async () => {
  vanto.core.DownloadMgr.updateUrlMap({ test: { Missing: 'a?status=404' } });
  const filters = vanto.core.IOFiltersMgr;
  filters.addFilter('test.Missing');
  filters.addFilter(serveFilter('Marking', "request.url += '&marked'"));
  expect(await fetchText('/server/a?x')).toContain('/server/a?x&marked');
  expect(takeErrors()).toContain('Class definition for test.Missing cannot be loaded.');
  // The missing class is reported for the first request only. The filter that follows it in the
  // list works in both cases.
  expect(await fetchText('/server/a?y')).toContain('/server/a?y&marked');
  expect(takeErrors()).toEqual([]);
});

test('requests pass the filters in order and responses in reverse order, delayed by the sum of the delays', async () => {
  const calls: string[] = [];
  class Recorder extends vanto.core.IOFilter {
    constructor(readonly name: string) {
      // Each filter adds 40 ms before and 30 ms after the request. Two filters make 2 * (40 + 30)
      // = 140 ms; the check against 138 leaves some room for imprecise timers.
      super({ requestDelay: 40, responseDelay: 30 });
    }
    override onRequest(request: IORequest): void {
      calls.push(`${this.name} request`);
      super.onRequest(request);
      // The exception comes after the call of `super`, so the delay of this filter still counts.
      // The request goes on, and the filter still gets the response.
      if (this.name === 'b') throw new Error('expected');
    }
    override onResponse(request: IORequest): void {
      calls.push(`${this.name} response`);
      super.onResponse(request);
    }
  }
  for (const name of ['a', 'b']) vanto.core.IOFiltersMgr.addFilter(new Recorder(name));
  const start = performance.now();
  await fetchText('/server/a');
  expect(performance.now() - start).toBeGreaterThan(138);
  expect(calls).toEqual(['a request', 'b request', 'b response', 'a response']);
  // `Recorder` is a plain subclass without a class definition, so the message has the class path
  // of its base class.
  expect(takeErrors()).toEqual([vanto.core.IOFilter.FILTER_REQ_ERROR.replace('%1', 'vanto.core.IOFilter')]);
});

test('a response that a filter replaces is converted to the expected type', async () => {
  class Replacing extends vanto.core.IOFilter {
    override onResponse(request: IORequest): void {
      const expectsJson = request.expectedResponseType === 'json';
      // Only one form of the response is replaced in each case, and the other has to follow: the
      // new text must be parsed for JSON, and the array [2] must become the text "[2]".
      Object.assign(request.res!, expectsJson ? { responseText: '{"a":1}' } : { responseText: '', responseJSON: [2] });
      // Without an error the response counts as a success, so `fn` is called even for status 404.
      // These requests have no `onerror`.
      request.res!.error = null;
    }
  }
  vanto.core.IOFiltersMgr.addFilter(new Replacing());
  const answer = (expectedResponseType: 'json' | 'text', status: number) =>
    new Promise((resolve) => {
      const url = `/server/a?body={broken&status=${status}`;
      vanto.core.IO.asyncRequest({ url, expectedResponseType, callback: { fn: resolve } });
    });
  expect(await answer('json', 200)).toMatchObject({ responseJSON: { a: 1 } });
  expect(await answer('json', 404)).toMatchObject({ responseJSON: { a: 1 } });
  expect(await answer('text', 200)).toMatchObject({ responseText: '[2]' });
  // Only the first answer logs the invalid JSON of the server; it is not logged for status 404,
  // and the last request expects text.
  expect(takeErrors()).toHaveLength(1);
});

test('filters are found by class path, instance or descriptor', () => {
  const filters = vanto.core.IOFiltersMgr;
  const instance = new vanto.core.IOFilter();
  const initArgs = { a: 1 };
  const descriptor = { classpath: 'test.One', initArgs };
  // The same instance is refused the second time, but a class path can be in the list more than
  // once: the descriptor and the string both add `test.One`.
  expect([instance, instance, descriptor, 'test.One', 5 as never].map((filter) => filters.addFilter(filter))).toEqual([
    true,
    false,
    true,
    true,
    false,
  ]);
  expect(takeErrors()).toEqual([filters.FILTER_INSTANCE_ALREADY_PRESENT, filters.INVALID_PARAMETER_FOR_ADDFILTER]);

  // The arguments are compared by identity, so an object with equal content does not find the
  // filter.
  expect(filters.isFilterPresent({ classpath: 'test.One', initArgs: { a: 1 } })).toBe(false);
  expect(filters.isFilterPresent({ classpath: 'test.One', initArgs: null })).toBe(true);
  expect(filters.isFilterPresent({ classpath: 'vanto.core.IOFilter', initArgs: undefined })).toBe(false);
  // A class path removes one filter at a time, the earliest match. Here that is the one with the
  // descriptor, so the other `test.One` stays until it is removed below.
  expect(filters.removeFilter('test.One')).toBe(true);
  expect(filters.isFilterPresent(descriptor)).toBe(false);
  expect(filters.removeFilter('vanto.core.IOFilter')).toBe(true);
  expect(filters.removeFilter(instance)).toBe(false);
  expect(filters.removeFilter('test.One')).toBe(true);
  expect(filters._filters).toBeNull();
});

test('a filter that is removed while its class is loading is not applied', async () => {
  const filter = serveFilter('Late', "request.url += '&late'");
  vanto.core.IOFiltersMgr.addFilter(filter);
  // The answer is not awaited yet, so the filter is removed while the request still waits for its
  // class.
  const answer = fetchText('/server/a?x');
  vanto.core.IOFiltersMgr.removeFilter(filter);
  expect(await answer).not.toContain('&late');
  expect(takeErrors()).toEqual([]);
});
