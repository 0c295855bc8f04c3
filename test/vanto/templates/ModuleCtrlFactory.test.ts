/*
 * Checks how `ModuleCtrlFactory` creates, loads, reloads and disposes controllers, and how
 * sub-modules are attached to their parent. `Parent`, `Port` and `Boat` are defined once; `Boat`
 * can call back late or throw on request, which lets the tests choose the timing and the failures.
 * Sub-modules are loaded through the private controller of a parent, then looked up at their
 * reference paths on the wrapper, the controller and the data. The parent writes the events of its
 * sub-modules to a shared array that is emptied before each test. `findRecord` leads from a public
 * wrapper to the private controller behind it.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { expectErrors } from '#test/errors';
import { load, startFramework, takeErrors } from '#test/framework';
import type { LoadedSubModules } from '#vanto/templates/LoadedSubModules';
import type { SubModuleDefinition } from '#vanto/templates/SubModuleDefinition';
import { create, defineController, type Loose } from './controllers';

/** The events that the "Parent" controllers have received from their sub-modules, such as "boat beforeDispose". */
const subModuleEvents: string[] = [];
/**
 * Returns the factory's record of a controller, which includes `moduleCtrlPrivate`, or null once
 * the controller is disposed.
 */
let findRecord: (moduleCtrl: unknown) => Loose;

beforeAll(async () => {
  await startFramework();
  await load('vanto.templates.ModuleCtrl');
  const { ModuleCtrlFactory } = vanto.templates;
  findRecord = ModuleCtrlFactory.__getModulePrivateInfoMethod() as typeof findRecord;
  // The factory hands out the lookup function a single time, so it has to be kept from the first
  // call.
  expect(ModuleCtrlFactory.__getModulePrivateInfoMethod()).toBeUndefined();
  defineController('Port');
  defineController('Parent', {
    $prototype: {
      onSubModuleEvent(event: { name: string }, { smRef }: { smRef: string }) {
        subModuleEvents.push(`${smRef} ${event.name}`);
      },
    },
  });
  defineController('Boat', {
    $prototype: {
      /**
       * Calls back immediately or, if `later` is true, asynchronously. If `fails` is set, throws an exception before or
       * after calling back.
       */
      init(this: Loose, args: { name: string; later?: boolean; fails?: 'before' | 'after' }, callback: object) {
        // The name ends up in the data, which lets a test tell which boat is stored at a path.
        this._data.name = args.name;
        // Keeps the session known during `init`, for comparison after the parent has been given
        // another one.
        this.firstSession = this._session;
        if (args.fails === 'before') throw new Error('expected');
        const finish = () => this.$callback(callback);
        if (args.later) setTimeout(finish);
        else finish();
        if (args.fails === 'after') throw new Error('expected');
      },
    },
  });
});
beforeEach(() => {
  subModuleEvents.length = 0;
});

/**
 * Turns the callback of `loadSubModules` into a promise. It does not reject when a sub-module
 * fails: failures are counted in `errors` of the result.
 */
function loadInto(parent: Loose, definitions: SubModuleDefinition[]): Promise<LoadedSubModules> {
  return new Promise((resolve) => parent.loadSubModules(definitions, resolve));
}

/**
 * The name defaults to the reference path, and `rest` adds further arguments for `init`. For
 * example, `boat('fleet.boats', 'late', { later: true })` gives the `initArgs` `{ name: 'late',
 * later: true }`.
 */
const boat = (refpath: string, name = refpath, rest: object = {}): SubModuleDefinition & { initArgs: object } => ({
  refpath,
  classpath: 'sample.Boat',
  initArgs: { name, ...rest },
});

test('createModuleCtrl creates a controller synchronously, and calls back once even if `init` throws afterwards', async () => {
  const { ModuleCtrlFactory } = vanto.templates;
  const results: Loose[] = [];
  const description = { classpath: 'sample.Boat', initArgs: { name: 'Ida' } };
  ModuleCtrlFactory.createModuleCtrl(description, (created: object) => results.push(created));
  // Nothing has been awaited, so the result can be here only if the callback ran during the call.
  expect(results).toMatchObject([{ error: false }]);
  const { moduleCtrl, moduleCtrlPrivate } = results[0];
  expect(moduleCtrl.getData()).toEqual({ name: 'Ida' });
  moduleCtrlPrivate.$dispose();
  expect(takeErrors()).toEqual([]);

  // Records the name of the boat, or the whole result if there is no controller. A second callback
  // reporting the late exception would thus add an entry after 'Eva'.
  const end = (created: Loose): unknown => results.push(created.moduleCtrl?.getData().name ?? created);
  ModuleCtrlFactory.createModuleCtrl({ ...description, initArgs: { name: 'Eva', fails: 'after' } as object }, end);
  expect(results.slice(1)).toEqual(['Eva']);
  expect(takeErrors()).toEqual([expect.stringContaining('an exception occurred')]);
});

// The first two classes exist but are not controllers, and the third cannot be loaded. `Ferry`
// sets `$hasFlowCtrl`, which makes the factory want a flow controller named `sample.FerryFlow`.
// The boat throws before it calls back.
test.each([
  ['vanto.utils.Callback', {}, 'Error: vanto.utils.Callback is not a module controller.'],
  ['vanto.utils.Json', {}, 'Error: vanto.utils.Json is not a module controller.'],
  ['sample.Missing', {}, 'Class definition for sample.Missing cannot be loaded.'],
  ['sample.Ferry', {}, 'Error: sample.FerryFlow is not a flow controller.'],
  [
    'sample.Boat',
    { fails: 'before' },
    'Error: an exception occurred during the process of module controller creation.\nmodule class: sample.Boat',
  ],
])('creating the controller %s with the arguments %o fails and logs an error', async (classpath, initArgs, message) => {
  defineController('Ferry', { $prototype: { $hasFlowCtrl: true } });
  expect(await create(classpath, { initArgs })).toEqual({ error: true });
  // Some failures log further messages that begin with 'The class'. They are left out, so that one
  // message remains to compare.
  expect(takeErrors().filter((text) => !text.startsWith('The class'))).toEqual([message]);
});

test('sub-modules and their data are stored at their reference paths, even if one takes longer to load', async () => {
  const { moduleCtrl, moduleCtrlPrivate } = await create('sample.Parent');
  const session = { id: 'S1' };
  // The session is set before loading, because the boats record in `init` the session they are
  // given.
  moduleCtrl.setSession(session);
  // Two of the five definitions must fail: the one with an empty reference path and the one whose
  // class cannot be loaded. The first boat calls back from a timer and so finishes after the
  // others.
  const { subModules, errors } = await loadInto(moduleCtrlPrivate, [
    boat('fleet.boats', 'late', { later: true }),
    { refpath: '', classpath: 'sample.Boat' },
    { refpath: 'lost', classpath: 'sample.Missing' },
    { ...boat('fleet.list', 'listed'), arrayIndex: 2 },
    boat('_hidden'),
  ]);
  const [late, , , listed, hidden] = subModules as Loose[];
  // Results keep the position of their definition, whatever the order of completion. A failed
  // definition leaves a hole in the array, which is why `in` is used: comparing with undefined
  // would not show the difference.
  expect([errors, subModules.length, 1 in subModules, 2 in subModules]).toEqual([2, 5, false, false]);
  // `arrayIndex: 2` stores the data as the third item of `fleet.list`. The data of `_hidden` does
  // not appear in that of the parent.
  expect(moduleCtrl.getData()).toEqual({
    fleet: { boats: { name: 'late' }, list: [undefined, undefined, { name: 'listed' }] },
  });
  for (const holder of [moduleCtrl, moduleCtrlPrivate]) {
    expect([holder.fleet.boats === late, holder.fleet.list[2] === listed]).toEqual([true, true]);
  }
  // A path that begins with an underscore is set on the controller but not on its wrapper.
  expect([moduleCtrl._hidden, moduleCtrlPrivate._hidden === hidden]).toEqual([undefined, true]);
  // The lookup compares data by identity. An equal copy is not recognised, and the parent itself
  // is returned instead.
  expect(moduleCtrl.getSubModuleCtrl(moduleCtrl.getData().fleet.boats)).toBe(late);
  expect(moduleCtrl.getSubModuleCtrl({ name: 'late' })).toBe(moduleCtrl);
  expect(takeErrors().slice(-2)).toEqual([
    'Sub-module load failure: invalid module definition:\nreference: ,\nclasspath: sample.Boat,\nparent class: sample.Parent',
    'Sub-module creation failed:\nmodule name: lost,\nmodule class: sample.Missing\nparent class: sample.Parent',
  ]);

  const next = { id: 'S2' };
  moduleCtrl.setSession(next);
  // The new session reaches a boat that is already loaded, while `firstSession` still holds the
  // one from its `init`.
  const { firstSession, _session } = findRecord(late).moduleCtrlPrivate;
  expect([firstSession === session, _session === next]).toEqual([true, true]);
  expect(await loadInto(moduleCtrlPrivate, [])).toEqual({ subModules: [], errors: 0 });
});

test('a sub-module that has replaced another one at its path stays there when the other one is disposed', async () => {
  const { moduleCtrl, moduleCtrlPrivate } = await create('sample.Parent');
  // Both boats are created although they share a path: an error is logged and the second takes the
  // place of the first.
  const { subModules } = await loadInto(moduleCtrlPrivate, [boat('boat', 'old'), boat('boat', 'new')]);
  const [older, newer] = subModules;
  expect(takeErrors()).toEqual([expect.stringContaining('refpath is already used')]);
  // The older boat must be disposed first: its path now belongs to the newer one and must not be
  // cleared with it.
  moduleCtrlPrivate.disposeSubModule(older as object);
  expect([moduleCtrl.boat, moduleCtrlPrivate.boat, moduleCtrl.getData().boat]).toEqual([
    newer,
    newer,
    newer?.getData(),
  ]);
  moduleCtrlPrivate.disposeSubModule(newer as object);
  // The path is set to null rather than removed, on the wrapper, the controller and the data.
  expect([moduleCtrl.boat, moduleCtrlPrivate.boat, moduleCtrl.getData().boat]).toEqual([null, null, null]);
  expect(moduleCtrlPrivate._smList).toEqual([]);
  expect(subModuleEvents).toEqual(['boat beforeDispose', 'boat beforeDispose']);

  const other = await create('sample.Port');
  // A controller that belongs to nobody here and null are both refused with a logged error instead
  // of an exception.
  for (const stranger of [other.moduleCtrl, null]) {
    moduleCtrlPrivate.disposeSubModule(stranger);
    expect(takeErrors().at(-1)).toContain('not a sub-module of the current module');
  }
});

test('disposing a controller disposes its sub-modules, including those that are still loading', async () => {
  const { moduleCtrlPrivate } = await create('sample.Parent');
  await loadInto(moduleCtrlPrivate, [boat('first'), boat('second')]);
  // Not awaited on purpose: the boat must still be waiting for its timer when the parent is
  // disposed.
  const loading = loadInto(moduleCtrlPrivate, [boat('late', 'late', { later: true })]);
  // Read before the disposal, because the wrapper is needed afterwards to look up its record.
  const first = moduleCtrlPrivate.first;
  moduleCtrlPrivate.$dispose();
  // Sub-modules are disposed in the reverse of their loading order. The late boat is not among
  // them yet.
  expect(subModuleEvents).toEqual(['second beforeDispose', 'first beforeDispose']);
  expect(takeErrors()).toEqual([]);
  // The pending load still calls back. It counts the late boat as an error, and the boat is
  // disposed as soon as it is ready.
  expect(await loading).toMatchObject({ errors: 1 });
  expect(subModuleEvents.at(-1)).toBe('late beforeDispose');
  // Discards what the interrupted load has logged, so that the next check sees just the message of
  // the lookup.
  takeErrors();
  expect(findRecord(first)).toBeNull();
  expect(takeErrors()).toEqual([
    'Error : module controller is already disposed or was not created using the module controller factory.\nmodule class: sample.IBoat.',
  ]);
});

test('customisations can add modules to a controller, which are disposed with it', async () => {
  const { Customizations } = vanto.core.environment;
  // Just the first entry is valid. The second would add `Parent` to itself without end, and the
  // third asks for a reference path that is not accepted for a custom module.
  const added = ['sample.Port', 'sample.Parent', { classpath: 'sample.Port', refpath: 'port' }];
  Customizations.setCustomizations({ modules: { 'sample.Parent': added } });
  const { moduleCtrl, moduleCtrlPrivate } = await create('sample.Parent');
  // Customisations are global, and other tests create `sample.Parent` too, so they are reset once
  // this one exists.
  Customizations.setCustomizations('');
  const port = moduleCtrl['custom:sample.Port'];
  expect(moduleCtrl.getData()['custom:sample.Port']).toBe(port.getData());
  // A custom module is reachable through the wrapper but is not put on the controller, nor in its
  // list of sub-modules.
  expect([moduleCtrlPrivate['custom:sample.Port'], moduleCtrlPrivate._smList]).toEqual([undefined, null]);
  expect(takeErrors()).toEqual([
    expect.stringMatching(/infinite recursion detected.\nrefpath: custom:sample.Parent/),
    expect.stringMatching(/invalid custom module refpath.\nrefpath: port/),
  ]);
  moduleCtrlPrivate.$dispose();
  expectErrors('module controller is already disposed');
  expect(findRecord(port)).toBeNull();
});

test('after a sub-module is reloaded, its previous public wrapper gives access to the new controller', async () => {
  const { ModuleCtrlFactory } = vanto.templates;
  const { moduleCtrl, moduleCtrlPrivate } = await create('sample.Parent');
  const classpath = 'vanto.widgets.calendar.CalendarController';
  const { subModules } = await loadInto(moduleCtrlPrivate, [{ refpath: 'calendar', classpath }]);
  const wrapper = subModules[0] as Loose;
  // The private controller is kept because a reload must be given this object, and because the
  // test compares it with its successor.
  const old = findRecord(wrapper).moduleCtrlPrivate;
  // Of these four, just the private controller of a sub-module can be reloaded. Its wrapper, a
  // controller without a parent and null cannot.
  expect([old, wrapper, moduleCtrlPrivate, null].map((item) => ModuleCtrlFactory.isModuleCtrlReloadable(item))).toEqual(
    [true, false, false, false],
  );
  const replacements: unknown[] = [];
  const recordReplacement = ({ object }: { object: unknown }): unknown => replacements.push(object);
  // While the old controller is being disposed, its event carries a `reloadingObject`, which later
  // announces the replacement with `objectLoaded`.
  const listen = ({ reloadingObject }: Loose): void =>
    reloadingObject.$on({ objectLoaded: recordReplacement, scope: moduleCtrl });
  // The listener has to be in place before the reload, since `beforeDispose` is raised in the
  // course of it.
  wrapper.$on({ beforeDispose: listen, scope: moduleCtrl });
  await new Promise((resolve) => ModuleCtrlFactory.reloadModuleCtrl(old, resolve));

  expect([replacements.length, replacements[0] === moduleCtrl.calendar]).toEqual([1, true]);
  expect(moduleCtrlPrivate._smList).toEqual(replacements);
  expect(findRecord(wrapper).moduleCtrlPrivate).not.toBe(old);
  // The wrapper obtained before the reload now returns the data of the new controller, so code
  // that kept it goes on working.
  expect(wrapper.getData()).toBe(moduleCtrl.getData().calendar);
  expect(takeErrors()).toEqual([]);

  // This controller has no parent, so it is refused. The two calls after it are refused because
  // they pass a wrapper where the private controller is expected.
  ModuleCtrlFactory.reloadModuleCtrl(moduleCtrlPrivate);
  ModuleCtrlFactory.reloadModuleCtrl(wrapper);
  const refused = await new Promise((resolve) => ModuleCtrlFactory.__loadSubModules(moduleCtrl, [], resolve));
  expect(refused).toMatchObject({ error: true });
  expect(takeErrors()).toEqual([
    expect.stringContaining('only available for sub-modules'),
    expect.stringMatching(/^Error: reloadModuleCtrl expected the whole/),
    expect.stringMatching(/^Error: loadSubModules expected the whole/),
  ]);
});
