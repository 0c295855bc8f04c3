import { beforeAll, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import type { ReceivedRequest } from '#test/server';

const provider = 'vanto.resources.providers.DXKGlobalListProvider';

beforeAll(async () => {
  await startFramework();
  await load(provider);
});

/** Defines a class with the provider, whose data are members of the request that the test server sends back. */
function define(name: string, handler: string, resources: string[]): Promise<Record<string, unknown>> {
  return new Promise((resolve) => {
    Vanto.classDefinition({
      $classpath: `test.${name}`,
      $singleton: true,
      $resources: { lists: { provider, handler, resources } },
      $onload: (instance: { lists: vanto.resources.providers.BaseProvider }) => resolve(instance.lists.getData()),
    });
  });
}

async function countRequests(about: string): Promise<number> {
  const received: ReceivedRequest[] = await (await fetch(`/server/received?about=${about}`)).json();
  return received.length;
}

test('a class has the data of its provider, asked for once and again on refresh', async () => {
  const { RequestMgr } = vanto.modules;
  RequestMgr.session.id = 'S1';
  RequestMgr.addParam('SITE', 'a,b');
  const data = await define('First', '/server/lists', ['url', 'method']);
  expect(data).toEqual({ method: 'GET', url: '/server/lists;jsessionid=S1?RES=url&RES=method&SITE=a%2Cb' });
  expect(await define('Second', '/server/lists', ['method'])).toEqual({ method: 'GET' });
  expect(await countRequests('lists')).toBe(1);

  const lists = (Vanto.getClassRef('test.Second') as { lists: vanto.resources.providers.BaseProvider }).lists;
  await new Promise<void>((resolve) => lists.refreshData(() => resolve()));
  expect(lists.dataLoaded()).toBe(true);
  expect(await countRequests('lists')).toBe(2);
});

test('a class does without the data when the request fails or brings no JSON', async () => {
  expect(await define('Failed', '/server/failing?status=500&', ['a'])).toEqual({ a: undefined });
  expect(takeErrors()).toEqual([expect.stringMatching(/Invalid Request: \nurl: .*\nerror: 500/)]);
  expect(await define('Broken', '/server/broken?body={a&', ['a'])).toEqual({ a: undefined });
  expect(takeErrors()).toHaveLength(1);
});
