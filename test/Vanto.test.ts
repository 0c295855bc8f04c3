/*
 * Tests the global `Vanto` object and the members that its classes inherit: definitions, events,
 * callbacks, interceptors, resources and namespaces. The tests mostly define small classes, use
 * them and compare the results. Faulty input is usually reported in the error log and not thrown,
 * so `takeErrors` is the main way to observe it; it hands over the errors logged since the
 * previous call.
 */
import { beforeAll, expect, test } from 'vitest';
import type { AnyFunction, DefinitionRecord } from '../types/definitions';
import { startFramework, takeErrors } from './framework';

// The framework starts once for the whole file, so classes defined in one test still exist in the
// next. The tests therefore use package names of their own.
beforeAll(() => startFramework());

/**
 * The cast lets the tests pass records that the type of `classDefinition` would refuse, such as
 * null.
 */
const define = (record: object): void => {
  Vanto.classDefinition(record as never);
};
/**
 * The type is deliberately loose: the result can be constructed or read like a record of statics,
 * and a member of an instance can be called or compared as a string without a cast. For a
 * singleton, the value is the instance itself.
 */
const getClass = (classpath: string) =>
  Vanto.getClassRef(classpath) as unknown as (new (
    ...args: unknown[]
  ) => Record<string, AnyFunction & string>) &
    Record<string, unknown>;

// A string as outcome is the classpath under which the class must exist, with no error logged. A
// regular expression must match the one error that is logged.
test.each<[string, Partial<DefinitionRecord> | null, RegExp | string]>([
  ['null instead of a record', null, /mandatory/],
  ['a class name that contradicts the path', { $classpath: 'names.C', $class: 'D' }, /incoherent/],
  ['a class name and a package, but no path', { $class: 'C', $package: 'names.split' }, 'names.split.C'],
  ['no package', { $classpath: 'NoPackage' }, 'NoPackage'],
  ['a space in the package name', { $classpath: 'names.With Blank.C' }, 'names.With Blank.C'],
  ['a lower-case class name', { $classpath: 'names.c' }, /Invalid class name/],
  ['a reserved word as package name', { $classpath: 'names.new.C' }, /Invalid package name: 'new'/],
  ['an empty package name', { $classpath: 'names..C' }, /Invalid package name/],
  ['a blank parent', { $classpath: 'names.Blank', $extends: ' ' }, 'names.Blank'],
])('validates the names in a class definition with %s', (_name, record, outcome) => {
  define(record as object);
  const errors = takeErrors();
  if (typeof outcome === 'string') {
    expect(errors).toEqual([]);
    expect(getClass(outcome)).toBeTypeOf('function');
  } else {
    expect(errors).toEqual([expect.stringMatching(outcome)]);
  }
});

// An empty path means the base object itself. A missing namespace gives null without a log entry,
// an invalid path gives null with one.
test('nspace creates missing namespaces only on request, and rejects invalid paths', () => {
  const base = {};
  expect(Vanto.nspace('', true, base)).toBe(base);
  expect(Vanto.nspace('a.b', false, base)).toBe(null);
  // The failed lookup must not have left a partial path such as `a` behind.
  expect(base).toEqual({});
  // `nspace` runs before the argument of `toBe` is evaluated, so `a.b` already exists when it is
  // read from `base`.
  expect(Vanto.nspace('a.b', true, base)).toBe((base as { a: { b: object } }).a.b);
  expect(Vanto.nspace('a..b', true, base)).toBe(null);
  expect(takeErrors()).toEqual(['Invalid namespace: a..b']);
});

// `Child` has no constructor of its own, so the argument of `new` has to reach the one of
// `Parent`.
test('a class inherits members and events, and a singleton exists until it is disposed', () => {
  define({
    $classpath: 'family.Parent',
    $events: { ready: 'told when ready', gone: 'told at the end' },
    $statics: { LIMIT: 3 },
    $constructor: function (this: Record<string, unknown>, name: string) {
      this.name = name;
    },
    $prototype: {
      // `$init` receives the prototype, so what it stores there is visible in all instances,
      // including those of subclasses.
      $init(table: Record<string, unknown>) {
        table.shared = 'by all';
      },
      hello(this: Record<string, unknown>) {
        return `${this.name} ${this.LIMIT} ${this.shared}`;
      },
    },
  });
  define({
    $classpath: 'family.Child',
    $extends: 'family.Parent',
    $events: { ready: 'another text', done: 'told when done' },
    $prototype: {
      hello(this: { $Parent: { hello: AnyFunction } }) {
        return `child of ${this.$Parent.hello.call(this)}`;
      },
    },
  });
  // The repeated event is only reported. The class is still created, and the parent's description
  // of `ready` stays in force, as checked below.
  expect(takeErrors()).toEqual(['Redeclared event name: ready in family.Child']);
  const child = new (getClass('family.Child'))('Ann');
  expect(child.hello()).toBe('child of Ann 3 by all');
  expect(Object.keys(child.$events)).toEqual(['ready', 'gone', 'done']);
  expect((child as unknown as vanto.core.JsObject).$events.ready).toBe('told when ready');
  // `$init` is a hook for the definition and must not become a member that instances inherit.
  expect(Object.hasOwn(child, '$init') || '$init' in child).toBe(false);

  const steps: string[] = [];
  define({
    $classpath: 'family.Only',
    $singleton: true,
    $constructor: function () {
      steps.push('constructor');
    },
    $prototype: { $init: () => steps.push('$init') },
    $onload: (only: unknown) => steps.push(`$onload ${only === getClass('family.Only')}`),
    $onunload: () => steps.push('$onunload'),
  });
  // The definition alone creates the instance, without any `new`. When `$onload` receives it,
  // `getClassRef` already returns the same object.
  expect(steps).toEqual(['constructor', '$init', '$onload true']);
  Vanto.dispose('family.Only');
  Vanto.cleanGetClassRefCache('family.Only');
  expect(steps.pop()).toBe('$onunload');
  expect(getClass('family.Only')).toBe(undefined);
});

// Each record is completed with a classpath and must be rejected: the error matches the pattern,
// and no class is left under that path.
test.each<[string, Partial<DefinitionRecord>, RegExp]>([
  ['a parent that is not a class', { $extends: 'refused.Plain' }, /not properly defined/],
  ['a singleton as parent', { $extends: 'vanto.utils.Json' }, /cannot extend singleton/],
  ['a parent class instead of its path', { $extends: class {} as never }, /must be a string/],
  ['an interface instead of its path', { $implements: [class {}] as never }, /must be a string/],
  [
    'the same class name as its parent',
    { $classpath: 'other.Base', $extends: 'refused.Base' },
    /must be different: Base/,
  ],
  ['a string instead of a list of interfaces', { $implements: 'x' as never }, /Invalid interface definition/],
  ['an unknown parent type', { $extends: 'refused.Base', $extendsType: 'PNG' }, /Invalid \$extendsType/],
])('a class definition with %s is rejected', (name, record, message) => {
  define({ $classpath: 'refused.Base' });
  Vanto.nspace('refused.Plain');
  // Discards whatever the setup has logged, since it runs again for each row. The first error read
  // below then belongs to the rejected definition.
  takeErrors();
  // The description becomes a valid class name: 'a singleton as parent' gives
  // `refused.For_a_singleton_as_parent`. The prefix supplies the upper-case first letter that
  // class names need.
  const classpath = record.$classpath ?? `refused.For_${name.replace(/\W/g, '_')}`;
  define({ $classpath: classpath, ...record });
  expect(takeErrors()[0]).toMatch(message);
  expect(getClass(classpath)).toBe(undefined);
});

// The functions are taken out of `Vanto` and called without it as `this`, so they must not depend
// on it. Five calls leave four errors, because `load` logs none.
test('without a record, the definition functions log an error, and load does nothing', () => {
  const { interfaceDefinition, tplScriptDefinition, resourcesDefinition, beanDefinitions, load } = Vanto;
  const calls: AnyFunction[] = [interfaceDefinition, tplScriptDefinition, resourcesDefinition, beanDefinitions, load];
  for (const call of calls) call(undefined);
  expect(takeErrors()).toEqual(Array(4).fill(Vanto.NULL_CLASSPATH));
});

test('getClassInstance logs an error and returns undefined for singletons and unknown classes', () => {
  for (const classpath of ['vanto.utils.Json', 'no.Class']) expect(Vanto.getClassInstance(classpath)).toBe(undefined);
  expect(takeErrors()).toEqual(['vanto.utils.Json', 'no.Class'].map((path) => expect.stringContaining(`'${path}'`)));
});

// The built-in `length` of a function is read-only, so a plain assignment could not set this
// static. The second round defines the same path again and must yield the new prototype, here
// given as a function that returns it.
test('a static member can be named like a property of functions, and a class can be redefined', () => {
  for (const name of ['first', 'second']) {
    define({ $classpath: 'again.Named', $statics: { length: 7 }, $prototype: () => ({ name }) });
    expect([getClass('again.Named').length, new (getClass('again.Named'))().name]).toEqual([7, name]);
  }
});

// The name clash is logged, but the class is created all the same and keeps its method.
test('a resource cannot replace a method of the same name, and the class can still be disposed', () => {
  define({ $classpath: 'conflict.Provider' });
  define({
    $classpath: 'conflict.Page',
    $resources: { show: { provider: 'conflict.Provider' } },
    $prototype: { show: () => 'method' },
  });
  expect(takeErrors()).toEqual([expect.stringMatching(/can't load resources 'show' defined in 'conflict.Page'/)]);
  expect(new (getClass('conflict.Page'))().show()).toBe('method');
  Vanto.dispose('conflict.Page');
  expect(Vanto.nspace('conflict')).not.toHaveProperty('Page');
});

// Both classes are called `Page`, so anything stored by the short name alone would mix them up.
// The provider keeps its names on `this`, which shows whether each class has instances of its own.
test('two classes with the same name in different packages each get their own resource providers', () => {
  const waiting: AnyFunction[] = [];
  const fetched: string[] = [];
  define({
    $classpath: 'provided.Provider',
    $prototype: {
      setResources(this: Record<string, unknown>, names: string[]) {
        this.names = names;
      },
      fetchData(this: Record<string, unknown>, callback: AnyFunction, caller: string) {
        fetched.push(`${this.names} for ${caller}`);
        // The answer is held back, so that the test decides when and in which order the providers
        // finish.
        waiting.push(() => callback(caller));
      },
    },
  });
  const complete: string[] = [];
  for (const name of ['one', 'two']) {
    define({
      $classpath: `provided.${name}.Page`,
      $resources: {
        first: { provider: 'provided.Provider', resources: [`${name} first`] },
        last: { provider: 'provided.Provider', resources: [`${name} last`] },
      },
      $onload: () => complete.push(name),
    });
  }
  // The latest request is answered first. Answering 'two last' adds the request 'two first', which
  // is taken next, so `two` is complete before `one` continues.
  while (waiting.length > 0) waiting.pop()?.();
  // The resources of a class are requested one after the other, starting with the last. The next
  // request is made only after the previous answer.
  expect(fetched).toEqual(['one last for Page', 'two last for Page', 'two first for Page', 'one first for Page']);
  expect(complete).toEqual(['two', 'one']);
});

// The second definition has the same classpath and only a title. The merge goes into the nested
// `login` object, so `help` survives.
test('resources of another language replace the texts they contain and keep the others', () => {
  Vanto.resourcesDefinition({ $classpath: 'texts.Res', $resources: { login: { title: 'Log in', help: 'Help' } } });
  Vanto.resourcesDefinition({ $classpath: 'texts.Res', $resources: { login: { title: 'Connexion' } } });
  expect(getClass('texts.Res').login).toEqual({ title: 'Connexion', help: 'Help' });
});

test('listeners of one event run before listeners of all events, can be limited to one call, and can be removed during an event', () => {
  define({ $classpath: 'events.Source', $events: { ring: 'rings', stop: 'stops' } });
  const source = new (getClass('events.Source'))() as unknown as vanto.core.JsObject;
  // Nothing has been registered on the source yet, and in this state even an undeclared event name
  // is ignored silently. After listeners have existed, the same call logs an error, as checked
  // further down.
  source.$raiseEvent('unknown');
  expect(takeErrors()).toEqual([]);

  const heard: string[] = [];
  const scope = { name: 'scope' };
  const hear = (text: string) => (event: { name: string }) => heard.push(`${text} ${event.name}`);
  const late = hear('late');
  source.$on({ '*': hear('any'), unheard: hear('never'), scope });
  source.$on({
    // This listener changes the list while it is being worked through: it removes a listener that
    // is still to come and adds a new one.
    ring: () => {
      heard.push('first ring');
      source.$removeListeners({ ring: late, scope });
      source.$on({ ring: { fn: hear('added') }, scope });
    },
    scope,
  });
  source.$on({ ring: late, scope });
  // The listener raises its own event again, which would never end if it were removed only after
  // its call.
  source.$onOnce({ stop: () => source.$raiseEvent('stop'), scope });
  source.$on({ ring: hear('no scope') });
  expect(takeErrors()).toEqual(['undeclared event name: unheard', expect.stringMatching(/^scope property is/)]);

  source.$raiseEvent('ring');
  // `late` is missing because it was removed before its turn, and 'added' because a listener added
  // during an event waits for the next one. The listener for all events was registered first but
  // still runs last.
  expect(heard).toEqual(['first ring', 'any ring']);
  heard.length = 0;
  source.$raiseEvent({ name: 'stop' });
  // The nested event and the outer one each reach the listener for all events once.
  expect(heard).toEqual(['any stop', 'any stop']);
  const named = { hear: hear('named'), other: hear('other') };
  source.$on({ ring: 'hear', scope: named });
  source.$on({ ring: 'other', scope: named });
  // Both listeners share the event and the scope, so the method name has to decide which one goes.
  source.$removeListeners({ ring: 'hear', scope: named });
  heard.length = 0;
  source.$raiseEvent('ring');
  expect(heard).toContain('other ring');
  expect(heard).not.toContain('named ring');
  heard.length = 0;
  source.$unregisterListeners();
  source.$raiseEvent('unknown');
  expect(takeErrors()).toEqual([expect.stringMatching(/unknown/)]);
  source.$dispose();
  source.$raiseEvent('ring');
  expect(heard).toEqual([]);
});

// By default, the result comes first and `args` second, even if undefined. With `apply`, the array
// is spread into separate arguments. `resIndex` sets the position of the result: -1 leaves it out,
// and 5, beyond the end, appends it after the single undefined argument.
test.each<[object, unknown[]]>([
  [{}, ['result', undefined]],
  [{ args: 'a' }, ['result', 'a']],
  [{ args: 'a', resIndex: -1 }, ['a']],
  [{ args: ['a', 'b'], apply: true }, ['result', 'a', 'b']],
  [{ args: ['a', 'b'], apply: true, resIndex: 1 }, ['a', 'result', 'b']],
  [{ resIndex: 5 }, [undefined, 'result']],
])('a callback defined with %o receives the arguments %o', (record, expected) => {
  const { Log } = vanto.core;
  expect(Log.$callback({ fn: (...args: unknown[]) => args, ...record }, 'result')).toEqual(expected);
  // A method name that the scope lacks gives undefined and a log entry naming both classes;
  // nothing is thrown.
  expect(Log.$callback({ fn: 'missing', scope: Log, ...record }, 'result')).toBe(undefined);
  expect(takeErrors()).toEqual([expect.stringMatching(/calling class: vanto.core.Log\ncalled class: vanto.core.Log/)]);
});

// `$callbackParam: 1` says that the second argument of `work` is its callback, matching the final
// 1 in `$call` below.
test('interceptors observe a call from start to end and can change its results', () => {
  Vanto.interfaceDefinition({
    $classpath: 'intercepted.IWorker',
    $interface: { work: { $type: 'Function', $callbackParam: 1 } },
  });
  define({
    $classpath: 'intercepted.Worker',
    $implements: ['intercepted.IWorker'],
    $prototype: {
      work(this: vanto.core.JsObject, value: number, callback: AnyFunction) {
        if (value < 0) throw new Error('negative');
        this.$callback(callback, value * 2);
        return value;
      },
    },
  });
  const worker = new (getClass('intercepted.Worker'))() as unknown as vanto.core.JsObject;
  const path = 'intercepted.IWorker';
  const steps: string[] = [];
  // Besides recording the steps, this interceptor clears an exception and supplies a return value,
  // which turns a failed call into a successful one.
  const watch = (name: string) => (info: { step: string; exception?: unknown; returnValue: unknown }) => {
    steps.push(`${name} ${info.step}`);
    if (info.exception) {
      info.exception = undefined;
      info.returnValue = 'mended';
    }
  };
  const outer = watch('outer');
  worker.$addInterceptor(path, outer);
  // An interceptor object has methods named after the intercepted method and the step, here `work`
  // and its callback.
  worker.$addInterceptor(path, { onWorkCallback: (info: { callbackResult: number }) => info.callbackResult++ });
  const results: unknown[] = [];
  const call = (value: number): unknown =>
    worker.$call(path, 'work', [value, (result: unknown) => results.push(result)], 1);
  expect(call(4)).toBe(4);
  // `work` passes 4 * 2 = 8 to its callback, and the interceptor raises it to 9 on the way. The
  // return value 4 is not affected.
  expect(results).toEqual([9]);
  expect(steps).toEqual(['outer CallBegin', 'outer Callback', 'outer CallEnd']);
  expect(call(-1)).toBe('mended');
  worker.$removeInterceptors(path, null, outer);
  const scope = { watch: watch('named') };
  worker.$addInterceptor(path, { fn: 'watch', scope });
  worker.$removeInterceptors(path, scope, 'watch');
  // Both interceptors that mend exceptions are gone now, one removed by its function and the other
  // by scope and method name. If either were left, the call would return 'mended' and not throw.
  expect(() => call(-1)).toThrow('negative');
});

// The `var` must become a property of the global object, which would not happen in a function's
// scope. `evalContext` is set only during the evaluation and is null again afterwards.
test('evaluated code runs in the global scope and can return values through evalContext', () => {
  const context: Record<string, unknown> = {};
  Vanto.eval('var evaluatedHere = 1; Vanto.evalContext.result = 2;', 'a/B.js', context);
  expect([Vanto.$global.evaluatedHere, context.result, Vanto.evalContext]).toEqual([1, 2, null]);
  expect(() => Vanto.eval('throw new Error("boom")')).toThrow('boom');
});

// The interface definition creates the top-level package `contracts`, which shows that packages
// added by an application are copied too. The comparison is by identity: both windows share the
// same objects.
test('copyGlobals copies the framework and the top-level packages to another window', () => {
  Vanto.interfaceDefinition({ $classpath: 'contracts.IShared' });
  const other = {} as Record<string, unknown>;
  Vanto.copyGlobals(other as never);
  for (const name of ['Vanto', 'vanto', 'contracts']) expect(other[name]).toBe(Vanto.$global[name]);
});
