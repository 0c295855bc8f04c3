/*
 * Runs controllers built on `vanto.templates.ModuleCtrl` and checks what their public wrapper
 * shows, raises and hides. `Boat` is defined once before the tests, and a test creates its own
 * instance of it, getting the wrapper as `moduleCtrl` and the controller behind it as
 * `moduleCtrlPrivate`. Calls go in through the wrapper, and events raised by the controller come
 * back out through it to listeners. Logged errors are shared state: a test that provokes some must
 * take them with `takeErrors` and compare them.
 */
import { beforeAll, describe, expect, test } from 'vitest';
import { expectErrors } from '#test/errors';
import { load, logged, startFramework, takeErrors } from '#test/framework';
import type { ReceivedRequest } from '#test/server';
import type { ProcessedResponse } from '#vanto/modules/ProcessedResponse';
import { create, defineController, isReachable, type Loose } from './controllers';

/**
 * Listeners are removed by the identity of this object, so a test must pass the same one when
 * adding and removing.
 */
const scope = {};

beforeAll(async () => {
  await startFramework();
  await load('vanto.templates.ModuleCtrl', 'vanto.modules.requestHandler.QVBXMLRequestHandler');
  // `Boat` names this resource class in its `$resources`, so it is defined first.
  Vanto.resourcesDefinition({ $classpath: 'sample.Errors', $resources: { leak: 'Water' } });
  defineController(
    'Boat',
    {
      $events: { sunk: '' },
      $resources: { errors: 'sample.Errors' },
      $prototype: {
        secret: { code: 1 },
        // `sailed` is declared among the events of the interface, while `sunk` is declared just on
        // the controller. Listeners on the wrapper therefore hear the first and not the second.
        sail(this: Loose, port: string) {
          this.$raiseEvent({ name: 'sailed', port });
        },
        sink() {
          throw new Error('sunk');
        },
      },
    },
    { $events: { sailed: '' }, $interface: { sail: 'Function', sink: 'Function' } },
  );
});

test('the public wrapper gives access to the interface of a controller, but not to the controller itself', async () => {
  const { moduleCtrl, moduleCtrlPrivate } = await create('sample.Boat');
  const events: object[] = [];
  // The event is copied when it arrives, so the comparison below does not depend on what happens
  // to the event object later.
  moduleCtrl.$on({ '*': (event: object) => events.push({ ...event }), scope });
  moduleCtrl.sail('Brest');
  moduleCtrlPrivate.$raiseEvent('sunk');
  expect(events).toEqual([{ name: 'sailed', port: 'Brest', src: moduleCtrl }]);

  for (const name of ['secret', '_data', 'json', 'submitJsonRequest', 'loadSubModules', '$raiseEvent', '$dispose']) {
    // The name is part of both arrays so that a failed comparison shows which member is concerned.
    expect([name, name in moduleCtrlPrivate, name in moduleCtrl]).toEqual([name, true, false]);
  }
  expect(moduleCtrl.getResourceSet()).toEqual({ errors: expect.objectContaining({ leak: 'Water' }) });
  const publicObjects = [
    moduleCtrl,
    moduleCtrl.getData(),
    moduleCtrl.getResourceSet(),
    moduleCtrl.getSubModuleCtrl({}),
    events,
  ];
  // The search starts from everything a user of the wrapper can get hold of. The data must be
  // found, which shows that the search works; the controller and its `secret` must not be.
  const [isDataReachable, ...others] = [moduleCtrlPrivate._data, moduleCtrlPrivate, moduleCtrlPrivate.secret].map(
    (wanted) => isReachable(wanted, publicObjects),
  );
  expect([isDataReachable, ...others]).toEqual([true, false, false]);

  // A property set on the wrapper stays there and does not reach the controller.
  moduleCtrl.disableBackButton = true;
  expect(moduleCtrlPrivate.$publicInterface()).toBe(moduleCtrl);
  expect(moduleCtrlPrivate.disableBackButton).toBeUndefined();
  expect(new vanto.templates.PublicWrapper().$publicInterface()).toBeNull();
  expect(takeErrors()).toEqual([
    "The 'null' interface is not supported on this object (of type 'vanto.templates.PublicWrapper').",
  ]);
});

test('registerListener adds a listener for all public events, and unregisterListeners removes it by its scope', async () => {
  const { moduleCtrl, moduleCtrlPrivate } = await create('sample.Boat');
  const heard: string[] = [];
  const fn = ({ name }: { name: string }): unknown => heard.push(name);
  moduleCtrl.registerListener({ fn, scope });
  // Without a scope the listener is refused with a logged error, so the first `sail` is heard once
  // and not twice.
  moduleCtrl.registerListener(fn);
  // This listener has the same scope but sits on the controller. It still hears `sunk` after
  // `unregisterListeners` has been called on the wrapper.
  moduleCtrlPrivate.$on({ sunk: { fn, scope } });
  moduleCtrl.sail('Brest');
  moduleCtrl.unregisterListeners(scope);
  moduleCtrl.sail('Brest');
  moduleCtrlPrivate.$raiseEvent('sunk');
  expect(heard).toEqual(['sailed', 'sunk']);
  expect(takeErrors()).toEqual(['scope property is mandatory when adding or removing a listener (event: *)']);
});

describe('method events', () => {
  test('are raised around each call, and refreshes are suspended while a method of a subclass runs', async () => {
    const { moduleCtrl } = await create('sample.Boat', { constructorArgs: { events: true } });
    const steps: unknown[] = [];
    const recordEvent = ({ name, method = '' }: { name: string; method?: string }): void => {
      // Each event adds two entries, a label and whether refreshes are suspended. `sailed` has no
      // method, hence the `trim`.
      steps.push(`${name} ${method}`.trim(), vanto.templates.RefreshManager.isStopped());
      throw new Error('expected');
    };
    expectErrors('Error: expected');
    moduleCtrl.$on({ '*': recordEvent, scope });
    moduleCtrl.sail('Brest');
    moduleCtrl.getData();
    // Both methods raise the two events, but refreshes are suspended just for `sail`, which `Boat`
    // defines itself; it does not define `getData`.
    expect(steps).toEqual([
      ...['methodCallBegin sail', true, 'sailed', true, 'methodCallEnd sail', true],
      ...['methodCallBegin getData', false, 'methodCallEnd getData', false],
    ]);
    expect(() => moduleCtrl.sink()).toThrow('sunk');
    // The suspension must end even when the method throws, or later refreshes would stay blocked.
    expect(vanto.templates.RefreshManager.isStopped()).toBe(false);

    steps.length = 0;
    moduleCtrl.init({}, () => steps.push('callback'));
    // The filter drops the `false` entries. A `true` would remain and break the comparison, so
    // this also shows that refreshes are not suspended during `init`.
    expect(steps.filter((step) => step)).toEqual([
      ...['methodCallBegin init', 'methodCallback init', 'callback', 'methodCallEnd init'],
    ]);
  });

  // Leaving the setting undefined still enables the events but logs a warning, whereas the string
  // 'true' disables them silently.
  test.each([
    { events: undefined, areTold: true, warnings: 1 },
    { events: true, areTold: true, warnings: 0 },
    { events: 'true', areTold: false, warnings: 0 },
  ])('require `_enableMethodEvents` to be true or undefined: $events', async ({ events, areTold, warnings }) => {
    logged.length = 0;
    const { moduleCtrl } = await create('sample.Boat', { constructorArgs: { events } });
    const names: string[] = [];
    moduleCtrl.$on({ '*': ({ name }: { name: string }) => names.push(name), scope });
    moduleCtrl.getData();
    expect(names.length > 0).toBe(areTold);
    expect(logged.filter(({ level }) => level === 'warn')).toHaveLength(warnings);
  });
});

test('the callback of a server action receives the response, and refreshes are suspended while it runs', async () => {
  // The single quotes keep the placeholders literal, for the URL service to fill in. With session
  // `S1` and action `list`, the request arrives under `/sample/list/sS1`.
  vanto.core.AppEnvironment.setEnvironment({
    urlService: { args: ['/server/${moduleName}/${actionName}/s${sessionId}'] },
    requestHandler: {},
  });
  const { moduleCtrlPrivate } = await create('sample.Boat');
  const session = { paramName: 'jsessionid', id: 'S1' };
  moduleCtrlPrivate.setSession(session);
  // The query carries the type and body of the wanted response. The JSON inside the CDATA section
  // reaches the callback parsed, as `{ trips: [] }`.
  const action = `list?type=text/xml&body=${encodeURIComponent('<a><data><![CDATA[{"trips":[]}]]></data></a>')}`;
  const callbackDetails = await new Promise<unknown[]>((resolve) => {
    // An arrow function would hide the `this` that the framework sets. The promise is resolved
    // before the throw, so the details arrive although the callback fails.
    moduleCtrlPrivate.submitJsonRequest(action, { a: 1 }, function (this: unknown, ...args: unknown[]) {
      resolve([this, ...args, vanto.templates.RefreshManager.isStopped()]);
      throw new Error('expected');
    });
  });
  expect(callbackDetails).toEqual([
    moduleCtrlPrivate,
    { response: { trips: [] } } satisfies ProcessedResponse,
    undefined,
    true,
  ]);
  expect(vanto.templates.RefreshManager.isStopped()).toBe(false);
  expect(takeErrors()).toHaveLength(1);
  const received: ReceivedRequest[] = await (await fetch('/server/received?about=/sample/list/sS1')).json();
  expect(received.map(({ body }) => body)).toEqual(['data={"a":1}']);
});

test('setData can merge records, and logs an error if the data does not match its bean', async () => {
  const { moduleCtrl, moduleCtrlPrivate } = await create('sample.Boat');
  const data = moduleCtrl.getData();
  moduleCtrl.setData({ crew: { captain: 'Ann' } });
  const { crew } = data;
  // With `true` as second argument, the new record is merged into the existing `crew` object,
  // which keeps its identity and its `captain`.
  moduleCtrl.setData({ crew: { mate: 'Bo' } }, true);
  expect(moduleCtrl.getData()).toBe(data);
  expect([data.crew === crew, crew]).toEqual([true, { captain: 'Ann', mate: 'Bo' }]);

  moduleCtrlPrivate._dataBeanName = 'vanto.templates.CfgBeans.InitModuleCtrl';
  moduleCtrl.setData({ classpath: 'a.B' });
  // The default value from the bean is filled in although the mismatch is logged.
  expect(data.autoDispose).toBe(true);
  expect(takeErrors().at(-1)).toBe(
    'Content of datamodel does not match databean:\nbean name: vanto.templates.CfgBeans.InitModuleCtrl,\nmodule class: sample.Boat',
  );
});
