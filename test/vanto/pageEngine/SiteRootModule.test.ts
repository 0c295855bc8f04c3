/*
 * Checks how the root module creates, shares, binds and unloads the modules of pages. Before a
 * test runs, a new root is created with an empty menu record and a fake page engine that just
 * records the requests it gets. The modules are instances of one small controller class whose
 * `init` can be held back and which raises whatever event it is given, so a test controls both the
 * time of completion and the events. The request log and the `release` queue are shared and start
 * empty in each test.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import type { PageModule } from '#vanto/pageEngine/PageModule';
import { create, defineController, type Loose } from '../templates/controllers';

/** The page requests that the page engine has received. */
const navigationRequests: unknown[] = [];
/** Functions that complete the pending `init` calls of modules. */
let release: (() => void)[] = [];
let root: vanto.pageEngine.SiteRootModule;

beforeAll(async () => {
  await startFramework();
  await load('vanto.pageEngine.SiteRootModule');
  const $prototype = {
    init(this: Loose, { later }: Loose, callback: object) {
      // With `later`, the module stays in creation until a test calls the stored function.
      // Otherwise the callback runs within `init`, which the test of synchronous loading relies
      // on.
      if (later) release.push(() => this.$callback(callback));
      else this.$callback(callback);
    },
    raise(this: Loose, event: object) {
      this.$raiseEvent(event);
    },
  };
  const $interface = { raise: 'Function' };
  defineController('Module', { $prototype }, { $interface, $events: { navigate: '', other: '' } });
});
beforeEach(async () => {
  // The log is a constant and so is emptied in place. `release` can be replaced, because `init`
  // reads the variable when it is called.
  navigationRequests.length = 0;
  release = [];
  const pageEngine = { navigate: (request: unknown) => navigationRequests.push(request) };
  const created = await create('vanto.pageEngine.SiteRootModule', { initArgs: { appData: { menus: {} }, pageEngine } });
  root = created.moduleCtrlPrivate;
});

const module = (refpath: string, bind?: Record<string, string>, initArgs = {}): PageModule => {
  return { classpath: 'sample.Module', refpath, bind, initArgs };
};
const dataOf = (pageId: string, reference: string): Loose => root.getPageModule(pageId, reference)?.getData();

test('modules are loaded synchronously, common ones only once, and stay until they are unloaded', () => {
  let callbackCount = 0;
  const countCallback = (): number => callbackCount++;
  root.loadModules('site/one', { page: [module('list')], common: [module('main')] }, countCallback);
  // The page id plays no part for a `common:` reference: "any" was never loaded.
  const main = root.getPageModule('any', 'common:main');
  root.loadModules('site/two', { page: [module('list')], common: [module('main')] }, countCallback);
  // Nothing is awaited since the two loads, so both callbacks must have run inside `loadModules`.
  expect(callbackCount).toBe(2);
  expect(root.getPageModule('site/two', 'common:main')).toBe(main);
  const lists = ['site/one', 'site/two', 'site/three'].map((pageId) => root.getPageModule(pageId, 'list'));
  expect(lists.map((list) => !!list)).toEqual([true, true, false]);
  expect(lists[0]).not.toBe(lists[1]);

  // This page has no modules, and unloading it must do no harm.
  root.unloadPageModules('site/three');
  root.unloadPageModules('site/one');
  // `?? null` lets a missing module compare equal whether the lookup gives undefined or null.
  expect([root.getPageModule('site/one', 'list') ?? null, root.getPageModule('site/two', 'list')]).toEqual([
    null,
    lists[1],
  ]);
  root.unloadAllModules();
  expect([root.getPageModule('site/two', 'list') ?? null, root.getPageModule('', 'common:main') ?? null]).toEqual([
    null,
    null,
  ]);
  expect(takeErrors()).toEqual([]);
});

test('a second request for a module that is still being created waits for it', () => {
  const completedLoads: string[] = [];
  const slow = module('main', {}, { later: true });
  root.loadModules('one', { common: [slow] }, () => completedLoads.push('one'));
  root.loadModules('two', { common: [slow], page: [module('list')] }, () => completedLoads.push('two'));
  // One pending `init` for two requests proves that the second did not create another instance.
  // Neither load is complete, although the `list` module of "two" has nothing to wait for.
  expect([completedLoads, release.length]).toEqual([[], 1]);
  release[0]();
  // Sorted because the order in which the waiting loads finish does not matter here.
  expect(completedLoads.sort()).toEqual(['one', 'two']);
  expect(takeErrors()).toEqual([]);
});

test('a "navigate" event of a module makes the page engine open the page', () => {
  root.loadModules(null, { common: [module('main')] });
  const main = root.getPageModule('', 'common:main') as Loose;
  const page = { pageId: 'trips' };
  // "other" is raised with the same page but must not reach the engine. For "navigate", the engine
  // gets the `page` of the event, not the event itself.
  for (const name of ['other', 'navigate']) main.raise({ name, page });
  expect(navigationRequests).toEqual([page]);
});

test('bound values are synchronised between the modules and the data of the site', () => {
  const { Json } = vanto.utils;
  const { storage } = root.getData();
  // Nothing exists at this path yet. Writing to index 1 has to create `user` and `names`, and
  // leaves index 0 undefined.
  const name = { name: 'appData:user.names[1]' };
  root.loadModules('one', {
    page: [module('a', name), module('b', { ...name, from: 'pageData:from', x: 'other:x', y: 'appData' })],
  });
  const [a, b] = ['a', 'b'].map((reference) => dataOf('one', reference));
  const changes: unknown[] = [];
  Json.addListener(b, { fn: ({ newValue }) => changes.push(newValue) });
  Json.setValue(a, 'name', 'Ida');
  expect(Json.removeMetadata([storage.appData, b])).toEqual([
    { menus: {}, user: { names: [undefined, 'Ida'] } },
    { name: 'Ida', from: undefined },
  ]);
  // Replaces the container of the bound value rather than the value itself, and the binding must
  // still pass `from` on to `b`.
  Json.setValue(storage, 'pageData', { from: { code: 'NCE' } });
  expect(b.from.code).toBe('NCE');
  Json.setValue(b.from, 'code', 'MUC');
  expect(storage.pageData).toMatchObject({ from: { code: 'MUC' } });
  // Two entries: the name that came from `a`, and the new `from` object. The later change of
  // `code` lies inside that object, so this listener on `b` does not hear of it.
  expect(changes).toEqual(['Ida', b.from]);

  // The test still holds the data of `a`, but after unloading, a write to it must no longer reach
  // the site data, which keeps "Ida".
  root.unloadPageModules('one');
  Json.setValue(a, 'name', 'Eva');
  expect(vanto.utils.Path.resolve('user.names[1]', storage.appData)).toBe('Ida');
  expect(takeErrors()).toEqual([]);
});
