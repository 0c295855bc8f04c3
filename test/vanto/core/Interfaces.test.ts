/*
 * Tests what callers can do with an object through the wrapper that `$interface` returns for one
 * of its interfaces. The set-up starts the framework once and registers the `sample` interfaces
 * and `sample.Boat`, which the tests share, while the boats are made in each test. Calls go from
 * the wrapper to the boat, and events come back from the boat to the listeners of the wrapper.
 * Reported errors gather in a list that `takeErrors` returns and empties, so each assertion on it
 * covers only what was reported since the previous one.
 */
import { beforeAll, expect, test } from 'vitest';
import { startFramework, takeErrors } from '#test/framework';

// biome-ignore lint/suspicious/noExplicitAny: the classes of this file are made at run time
type Loose = any;

/**
 * The cast turns off type checking of the record, so the last test can pass malformed definitions.
 */
const define = (record: object): unknown => Vanto.classDefinition(record as Loose);
const defineInterface = (record: object): unknown => Vanto.interfaceDefinition(record as Loose);
const make = (classpath: string): Loose => Vanto.getClassInstance(classpath);

beforeAll(async () => {
  await startFramework();
  defineInterface({
    $classpath: 'sample.IPlain',
    $interface: { getName() {}, settings: 'Object' },
  });
  // `$callbackParam` counts from zero: 1 is the second argument of `sail`, its callback.
  // Interceptors depend on it to see the callback result.
  defineInterface({
    $classpath: 'sample.IBoat',
    $extends: 'sample.IPlain',
    $events: { sailed: 'left the port' },
    $interface: {
      sail: { $type: 'Function', $callbackParam: 1 },
      crew: [],
      tender: { $type: 'Interface', $classpath: 'sample.IPlain' },
      // This member and the next two are refused: a reserved name, a name that is not an
      // identifier, and a type that interfaces do not accept. The rest of the interface stays
      // usable.
      toString() {},
      'not a name': 'Function',
      strange: 'Number',
    },
  });
  defineInterface({ $classpath: 'sample.IOther' });
  define({
    $classpath: 'sample.Boat',
    $implements: ['sample.IBoat', 'sample.IOther'],
    $events: { sunk: '' },
    // `make` passes no arguments, so its boats have an undefined tender. The first test calls the
    // constructor itself to pass one.
    $constructor: function (this: Loose, tender?: object) {
      this.crew = ['Ann'];
      this.tender = tender;
    },
    $prototype: {
      secret: 1,
      settings: {},
      getName: () => 'boat',
      // Raises `sailed` before it runs the callback, and returns what the callback returns:
      // 'Brest' with a callback that puts `to ` in front gives 'to Brest'.
      sail(this: Loose, port: string, callback: object) {
        this.$raiseEvent('sailed');
        return this.$callback(callback, port);
      },
    },
  });
  // Also empties the list, so that these three errors do not show up in the first test.
  expect(takeErrors()).toEqual(['toString', 'not a name', 'strange'].map((name) => expect.stringContaining(name)));
});

test('a wrapper has only the members of its interfaces', () => {
  const tender = make('sample.Boat');
  const boat = new (Vanto.getClassRef('sample.Boat') as Loose)(tender);
  const wrapper = boat.$interface('sample.IBoat');
  // An object has one wrapper for each interface: asking again returns the same one, not a copy.
  expect(boat.$interface('sample.IBoat')).toBe(wrapper);
  expect([wrapper.getName(), wrapper.sail('Brest', (port: string) => `to ${port}`)]).toEqual(['boat', 'to Brest']);
  // `tender` is declared with an interface type, so the wrapper returns the tender's own wrapper
  // instead of the bare object.
  expect([wrapper.settings, wrapper.crew, wrapper.tender]).toEqual([
    boat.settings,
    boat.crew,
    tender.$interface('sample.IPlain'),
  ]);
  // `secret` exists on the boat but no interface declares it. The other two were refused during
  // the set-up.
  expect([wrapper.secret, wrapper['not a name'], wrapper.strange]).toEqual([undefined, undefined, undefined]);
  expect(String(wrapper)).toBe('[sample.IBoat]');
  expect(Object.values(wrapper)).not.toContain(boat);

  // A wrapper also gives the interfaces that its own interface extends, but not the others of the
  // object: `sample.IOther` is refused here although the boat implements it. The error then names
  // the interface as the type, not the class.
  expect(wrapper.$interface('sample.IPlain')).toBe(boat.$interface('sample.IPlain'));
  expect(wrapper.$interface('sample.IOther')).toBeNull();
  expect(boat.$interface('sample.IMissing')).toBeNull();
  expect(takeErrors()).toEqual([
    "The 'sample.IOther' interface is not supported on this object (of type 'sample.IBoat').",
    "The 'sample.IMissing' interface is not supported on this object (of type 'sample.Boat').",
  ]);
});

test('listeners of a wrapper receive the events of its interface, with the wrapper as the source', () => {
  const boat = make('sample.Boat');
  const wrapper = boat.$interface('sample.IBoat');
  const scope = {};
  const heard: unknown[] = [];
  const listen = (event: { name: string; src: unknown }): unknown => heard.push(event.name, event.src);
  wrapper.$on({ '*': listen, scope });
  boat.$on({ sailed: listen, scope });
  // Only the class declares `sunk`, so even the `*` listener of the wrapper does not hear it.
  boat.$raiseEvent('sunk');
  wrapper.sail('Brest');
  // One event reaches both listeners. The one on the boat is called first, although it was added
  // last, and each gets as source the object that it was registered on.
  expect(heard).toEqual(['sailed', boat, 'sailed', wrapper]);
  // Removes only the listeners added through the wrapper. The one on the boat has the same scope
  // and must stay, which the next event shows.
  wrapper.$unregisterListeners(scope);
  wrapper.sail('Brest');
  expect(heard.slice(4)).toEqual(['sailed', boat]);

  const plain = boat.$interface('sample.IPlain');
  plain.$on({ sailed: listen, scope });
  expect(takeErrors()).toEqual([]);
});

test('a wrapper has no effect after its object is disposed, until it is linked to another object', () => {
  const [old, replacement] = [make('sample.Boat'), make('sample.Boat')];
  // Replaced on this instance only, so that the result tells which boat answered.
  replacement.getName = () => 'new boat';
  const wrapper = old.$interface('sample.IBoat');
  old.$dispose();
  wrapper.$unregisterListeners({});
  expect(takeErrors()).toEqual([]);
  // After disposal, a method returns undefined and reports an error, while a property is null
  // without any error. The message names `sample.IPlain` because `getName` is declared there.
  expect([wrapper.getName(), wrapper.crew]).toEqual([undefined, null]);
  expect(takeErrors()).toEqual(["'getName' of interface 'sample.IPlain' was called after its object was disposed."]);

  const second = replacement.$interface('sample.IBoat');
  vanto.core.Interfaces.linkItfWrappers(wrapper, second);
  const late = make('sample.Boat');
  // A third wrapper is linked to `second` and its boat is then disposed. This must not cut the
  // link between `wrapper` and `second`.
  vanto.core.Interfaces.linkItfWrappers(late.$interface('sample.IBoat'), second);
  late.$dispose();
  expect([wrapper.getName(), wrapper.crew]).toEqual(['new boat', replacement.crew]);
  replacement.$dispose();
  // Only `second` is linked again, yet `wrapper` follows it to the new boat, because links form a
  // chain.
  vanto.core.Interfaces.linkItfWrappers(second, make('sample.Boat').$interface('sample.IBoat'));
  expect([wrapper.getName(), second.getName()]).toEqual(['boat', 'boat']);
});

test('interceptors are notified of calls made through a wrapper, and can change the callback result', () => {
  const boat = make('sample.Boat');
  const steps: string[] = [];
  boat.$addInterceptor('sample.IBoat', {
    onSailCallBegin: (info: { args: unknown[] }) => void steps.push(`begin ${info.args[0]}`),
    // Runs before the caller's callback and replaces the value passed to it: the callback gets
    // 'Nantes' instead of 'Brest', so `sail` returns 'to Nantes'.
    onSailCallback: (info: { callbackResult: unknown }) => {
      info.callbackResult = 'Nantes';
    },
    onSailCallEnd: (info: { returnValue: unknown }) => void steps.push(`end ${info.returnValue}`),
  });
  expect(boat.$interface('sample.IBoat').sail('Brest', (port: string) => `to ${port}`)).toBe('to Nantes');
  expect(steps).toEqual(['begin Brest', 'end to Nantes']);
  // A direct call on the boat does not go through the interceptor, so the callback gets the
  // original port.
  expect(boat.sail('Brest', (port: string) => `to ${port}`)).toBe('to Brest');
});

test('reports invalid interface definitions, and classes that do not implement their interfaces', () => {
  defineInterface({ $classpath: 'sample.IBad', $interface: { $on() {}, x: 'Number', 'a b': [] } });
  define({ $classpath: 'sample.Lazy', $implements: ['sample.IPlain'] });
  define({ $classpath: 'sample.Wrong', $implements: ['sample.Boat'] });
  define({
    $classpath: 'sample.Loud',
    $extends: 'sample.Boat',
    $implements: ['sample.IPlain'],
    $events: { sailed: '' },
  });
  // Refused members and a redeclared event are reported, but the interface and the class still
  // load. A missing method, or a class listed in `$implements` where an interface is needed, makes
  // the whole class fail.
  expect(Vanto.getClassRef('sample.IBad')).toBeDefined();
  expect(Vanto.getClassRef('sample.Loud')).toBeDefined();
  expect([Vanto.getClassRef('sample.Lazy'), Vanto.getClassRef('sample.Wrong')]).toEqual([undefined, undefined]);
  expect(takeErrors()).toEqual([
    "The 'sample.IBad' interface has a '$on' member, which does not respect the constraints on interface member names. This member will be ignored.",
    "Invalid definition for the 'x' member on the 'sample.IBad' interface. This member will be ignored.",
    "The 'sample.IBad' interface has a 'a b' member, which does not respect the constraints on interface member names. This member will be ignored.",
    "Class 'sample.Lazy' has no implementation of method 'getName', required by interface 'sample.IPlain'.",
    "Interface 'sample.Boat' declared in the $implements section of class 'sample.Wrong' was not properly defined through Vanto.interfaceDefinition.",
    'Redeclared event name: sailed in sample.Loud',
  ]);
});
