/*
 * Defines classes whose resources come from the provider and lets a test server answer the
 * requests. The data is read when a class has loaded, and the server's own record shows how many
 * requests were really sent. The session id and the parameter set in the first test belong to the
 * shared request manager, so they remain for later requests.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import type { ReceivedRequest } from '#test/server';

const provider = 'vanto.resources.providers.DXKGlobalListProvider';

beforeAll(async () => {
  await startFramework();
  await load(provider);
});

/**
 * Defines a class that uses the provider, and returns the provider's data. The test server responds with a record of
 * the request, so `resources` are names of fields in that record.
 */
function define(name: string, handler: string, resources: string[]): Promise<Record<string, unknown>> {
  return new Promise((resolve) => {
    Vanto.classDefinition({
      $classpath: `test.${name}`,
      $singleton: true,
      $resources: { lists: { provider, handler, resources } },
      // The class is loaded only after its provider has finished, so the data is complete at this
      // point.
      $onload: (instance: { lists: vanto.resources.providers.BaseProvider }) => resolve(instance.lists.getData()),
    });
  });
}

async function countRequests(about: string): Promise<number> {
  const received: ReceivedRequest[] = await (await fetch(`/server/received?about=${about}`)).json();
  return received.length;
}

test('classes share one request for the data of their provider, and a refresh sends another one', async () => {
  const { RequestMgr } = vanto.modules;
  RequestMgr.session.id = 'S1';
  RequestMgr.addParam('SITE', 'a,b');
  const data = await define('First', '/server/lists', ['url', 'method']);
  // The session id goes into the path before the query, each resource becomes a `RES` parameter,
  // and the comma in the added parameter is encoded.
  expect(data).toEqual({ method: 'GET', url: '/server/lists;jsessionid=S1?RES=url&RES=method&SITE=a%2Cb' });
  // The second class gets only the resource that it named, although no further request is sent.
  expect(await define('Second', '/server/lists', ['method'])).toEqual({ method: 'GET' });
  expect(await countRequests('lists')).toBe(1);

  const lists = (Vanto.getClassRef('test.Second') as { lists: vanto.resources.providers.BaseProvider }).lists;
  await new Promise<void>((resolve) => lists.refreshData(() => resolve()));
  expect(lists.dataLoaded()).toBe(true);
  expect(await countRequests('lists')).toBe(2);
});

test('a class is built without the data if the request fails or returns invalid JSON', async () => {
  // The promise still resolves, which shows that the failed request doesn't block the class; the
  // requested name is present without a value.
  expect(await define('Failed', '/server/failing?status=500&', ['a'])).toEqual({ a: undefined });
  expect(takeErrors()).toEqual([expect.stringMatching(/Invalid Request: \nurl: .*\nerror: 500/)]);
  expect(await define('Broken', '/server/broken?body={a&', ['a'])).toEqual({ a: undefined });
  // The previous error was already taken, so only the one about the invalid JSON is left.
  expect(takeErrors()).toHaveLength(1);
});
