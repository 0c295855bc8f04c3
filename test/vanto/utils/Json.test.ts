/*
 * Specifies how `vanto.utils.Json` changes plain records and lists and tells listeners about it.
 * Many tests attach listeners made by `listener`, change data through `Json`, and compare
 * `recordedChanges`, which collects the changes in call order and is emptied before each test. In
 * the expected changes, 0 stands for a replaced value, 1 for a new key, 2 for a deleted key and 3
 * for a spliced list. Listeners are stored in the data itself under metadata keys, so copying and
 * merging are also tested for leaving them out.
 */
import { beforeAll, beforeEach, describe, expect, test } from 'vitest';
import { startFramework, takeErrors } from '#test/framework';
import type { ChangeRecord } from '#vanto/utils/ChangeRecord';
import type { DataListener } from '#vanto/utils/DataListener';

type Data = Record<string, unknown>;

let recordedChanges: [string, ChangeRecord][] = [];

/** Creates a listener that records each change together with the given name. */
function listener(name: string): DataListener {
  // The change is copied, so the record keeps what the listener saw at that moment. `args` is
  // handed back as the second parameter and serves as the name.
  return { fn: (change, args) => recordedChanges.push([args, { ...change }]), scope: {}, args: name };
}

const names = (): string[] => recordedChanges.map(([name]) => name);

beforeAll(() => startFramework());
beforeEach(() => {
  recordedChanges = [];
});

describe('a changed value', () => {
  test('is reported once to each listener, unless the value is the same as before', () => {
    const { Json } = vanto.utils;
    const holder: Data = { a: 1 };
    const general = listener('general');
    Json.addListener(holder, general);
    // A `null` key means the same as no key, so this adds the same listener a second time; it must
    // still be called once per change.
    Json.addListener(holder, null, general);
    Json.addListener(holder, 'a', listener('a'));
    expect(Json.setValue(holder, 'a', 1)).toBe(1);
    Json.deleteKey(holder, 'none');
    expect(recordedChanges).toEqual([]);

    Json.setValue(holder, 'a', 2);
    // The key `b` was absent, so this counts as a new key although its old and new values are both
    // undefined. The deletion below names `general` as the listener to leave out, so only `a`
    // hears of it.
    Json.setValue(holder, 'b', undefined);
    Json.deleteKey(holder, 'a', general);
    expect(recordedChanges).toEqual([
      ['a', { change: 0, dataHolder: holder, dataName: 'a', newValue: 2, oldValue: 1 }],
      ['general', { change: 0, dataHolder: holder, dataName: 'a', newValue: 2, oldValue: 1 }],
      ['general', { change: 1, dataHolder: holder, dataName: 'b', newValue: undefined, oldValue: undefined }],
      ['a', { change: 2, dataHolder: holder, dataName: 'a', oldValue: 2 }],
    ]);
  });

  test('is reported in a fixed order to the listeners that existed at that time, even if one throws an exception', () => {
    const { Json } = vanto.utils;
    const data: Data = { inner: { a: 1 } };
    const inner = data.inner as Data;
    const failing: DataListener = {
      fn() {
        // `last` is removed while the change is being reported, yet it is still called, because
        // the listeners were fixed when reporting began. It is declared further down, which works
        // because this function runs later.
        Json.removeListener(inner, last);
        throw new Error('broken');
      },
    };
    const last = listener('plain');
    Json.addListener(inner, listener('recursive'), false, true);
    Json.addListener(inner, failing);
    Json.addListener(inner, last);
    Json.addListener(inner, 'a', listener('a'));
    Json.addListener(inner, 'a', listener('recursive a'), false, true);
    Json.addListener(data, 'inner', listener('above, inner'), false, true);
    Json.addListener(data, listener('above'), false, true);
    Json.addListener(data, listener('above, plain'));
    Json.setValue(inner, 'a', 2);
    // Listeners of the key come first, then those of the holder, then those of the parent;
    // recursive ones precede plain ones for the same target. `above, plain` is missing because a
    // plain listener does not hear of changes below its own record.
    expect(names()).toEqual(['recursive a', 'a', 'recursive', 'plain', 'above, inner', 'above']);
    expect(takeErrors()).toHaveLength(1);
  });

  test('is rejected if the holder is not a record or a list', () => {
    const { Json } = vanto.utils;
    for (const holder of [null, 'text', new Date(), document.body, Json]) Json.setValue(holder as Data, 'a', 1);
    expect(takeErrors()).toEqual(Array(5).fill(Json.NOT_OF_SPECIFIED_DH_TYPE));
    expect(() => Json.deleteKey(document.body, 'a', null, true)).toThrow(
      expect.objectContaining({ code: Json.NOT_OF_SPECIFIED_DH_TYPE }),
    );
  });
});

describe('a recursive listener', () => {
  test('is called for changes several levels below, but no longer for those in a branch that was replaced', () => {
    const { Json } = vanto.utils;
    const trip = { price: 1, stops: ['LHR'] };
    const data: { trips: { first?: unknown } } = { trips: { first: trip } };
    Json.addListener(data, listener('data'), false, true);
    Json.setValue(trip, 'price', 2);
    Json.add(trip.stops, 'CDG');
    const replacement = { price: 3 };
    Json.setValue(data.trips, 'first', replacement);
    expect(recordedChanges.map(([, change]) => change)).toEqual([
      { change: 0, dataHolder: trip, dataName: 'price', newValue: 2, oldValue: 1 },
      { change: 3, dataHolder: trip.stops, index: 1, removed: [], added: ['CDG'] },
      { change: 0, dataHolder: data.trips, dataName: 'first', newValue: replacement, oldValue: trip },
    ]);

    recordedChanges = [];
    Json.setValue(trip, 'price', 4);
    Json.add(trip.stops, 'ORY');
    expect(recordedChanges).toEqual([]);
    // The replacement is watched from the moment it is inserted: its change gives 0 and its
    // deletion 2, while the last change, made after the deletion, is no longer reported.
    Json.setValue(replacement, 'price', 4);
    Json.deleteKey(data.trips, 'first');
    Json.setValue(replacement, 'price', 5);
    expect(recordedChanges.map(([, change]) => change.change)).toEqual([0, 2]);
  });

  test('is called once for a change in a record that its parent contains twice and that contains itself', () => {
    const { Json } = vanto.utils;
    const shared: Data = { a: 1 };
    // This cycle would make a search for parents endless if visited records were not recognized,
    // and the two paths through `left` and `right` would report the change twice.
    shared.self = shared;
    const middle = { left: shared, right: shared };
    Json.addListener({ middle }, listener('top'), false, true);
    Json.addListener(middle, listener('middle'), false, true);
    Json.setValue(shared, 'a', 2);
    expect(names()).toEqual(['middle', 'top']);
    expect(Object.keys(shared)).toEqual(['a', 'self', Json.OBJECT_PARENT_PROPERTY]);
  });

  test('at a list index is called for changes of the element that is now at that index', () => {
    const { Json } = vanto.utils;
    const [a, b, c] = [{ x: 0 }, { x: 0 }, { x: 0 }];
    const list = [a, b, a];
    Json.addListener(list, 2, listener('at 2'), false, true);
    // The list becomes c, c, b, a, so index 2 now holds `b`. After the removal at 0 it is c, b, a,
    // and index 2 holds `a`. The records are cleared each time because the splice itself also
    // reports a change at that index.
    Json.splice(list, 0, 1, c, c);
    recordedChanges = [];
    Json.setValue(b, 'x', 1);
    expect(names()).toEqual(['at 2']);
    Json.removeAt(list, 0);
    recordedChanges = [];
    Json.setValue(b, 'x', 2);
    expect(recordedChanges).toEqual([]);
    Json.setValue(a, 'x', 2);
    expect(names()).toEqual(['at 2']);
  });
});

describe('splice', () => {
  const { stringify } = JSON;
  // Each row gives the `splice` arguments and the expected calls as JSON text. A start of -1
  // counts from the end, 9 is limited to the length 3, and a count of 5 at index 2 removes just
  // `c`. Removing `a` shifts the rest: index 0 goes from a to b, index 1 from b to c, and index 2
  // is deleted.
  test.each<[string, [number, number, ...string[]], ...string[]]>([
    ['a replaced last element', [-1, 1, 'd'], '[2,0,"d","c"]', '[null,3,2,["c"],["d"]]'],
    ['a removed last element', [2, 5], '[2,2,null,"c"]', '[null,3,2,["c"],[]]'],
    ['an element at the end', [9, 0, 'd'], '[3,0,"d",null]', '[null,3,3,[],["d"]]'],
    ['a removed first element', [0, 1], '[0,0,"b","a"]', '[1,0,"c","b"]', '[2,2,null,"c"]', '[null,3,0,["a"],[]]'],
    ['nothing replaced', [1, 0]],
  ])(
    'calls the listeners of each changed index, then those of the list: %s',
    (_name, [start, count, ...added], ...expected) => {
      const { Json } = vanto.utils;
      const list = ['a', 'b', 'c'];
      for (const index of [0, 1, 2, 3]) Json.addListener(list, index, listener('index'));
      Json.addListener(list, listener('list'));
      Json.splice(list, start, count, ...added);
      // `stringify` writes undefined inside an array as `null`, so a deleted index shows `null` as
      // its new value.
      const seen = recordedChanges.map(([, { change, dataName, newValue, oldValue, index, removed, added: put }]) =>
        stringify(change === 3 ? [null, change, index, removed, put] : [dataName, change, newValue, oldValue]),
      );
      expect(seen).toEqual(expected);
    },
  );

  test('logs an error and returns null if its parameters are invalid', () => {
    const { Json } = vanto.utils;
    const list = [1];
    expect([Json.splice(list, 0, -1), Json.splice({} as never, 0, 1), Json.splice(list, 'x' as never, 1)]).toEqual(
      Array(3).fill(null),
    );
    expect(takeErrors()).toEqual(Array(3).fill('Invalid splice parameters.'));
  });
});

test('removing the last listener also removes the key under which it was stored', () => {
  const { Json } = vanto.utils;
  const holder: Data = {};
  const first = listener('first');
  Json.addListener(holder, 'a', first);
  expect(Object.keys(holder)).toEqual(['vanto:listener_a']);
  Json.removeListener(holder, listener('other'));
  Json.removeListener(holder, 'a', first);
  expect(holder).toEqual({});
});

test('getValue returns the default for a missing holder or key, and for the index 0', () => {
  const { Json } = vanto.utils;
  // A stored `null` is a value and wins over the default, whereas `toString` is merely inherited
  // and counts as missing.
  expect(Json.getValue({ a: null }, 'a', 5)).toBeNull();
  expect(Json.getValue({} as Data, 'toString', 5)).toBe(5);
  expect(Json.getValue(null as Data | null, 'a', 5)).toBe(5);
  expect(Json.getValue(['x'], 0, 'default')).toBe('default');
});

test('copy omits all metadata by default, and removeMetadata only that of the framework', () => {
  const { Json } = vanto.utils;
  const at = new Date(5);
  const source = { at, 'a:b': 1, list: [{ 'a:b': 2 }] };
  Json.addListener(source, listener('source'), false, true);
  expect(Json.copy(source)).toEqual({ at, list: [{}] });
  expect(Json.copy(source).at).not.toBe(at);
  // The array limits the copy to the named keys, so `at` is absent, and the final `true` keeps
  // keys with a colon.
  expect(Json.copy(source, false, ['list', 'a:b'], true)).toEqual({ 'a:b': 1, list: source.list });
  expect(Json.removeMetadata(source)).toEqual({ at, 'a:b': 1, list: [{ 'a:b': 2 }] });
  expect(Json.convertToJsonString(source)).toBeNull();
  expect(Json.convertToJsonString(source.list, { keepMetadata: false })).toBe('[{"a:b":2}]');
});

describe('inject', () => {
  test('merges records and lists, and calls the listeners', () => {
    const { Json } = vanto.utils;
    const kept = { x: 1, deep: { y: 1 } };
    // `kept` appears twice in the target, so `z`, merged into it through `list[0]`, also shows up
    // under `kept`. In the list, 1 replaces 0, the record replaces `[1]` because a record and a
    // list are not merged, and 4 is appended.
    const target: Data = { kept, list: [kept, 0, [1]], plain: 'a' };
    Json.addListener(kept, listener('kept'));
    const source = { kept: { x: 2, deep: 'text' }, list: [{ z: 3 }, 1, { a: 1 }, 4], plain: [] };
    expect(Json.inject(source, target, true)).toBe(true);
    expect(Json.removeMetadata(target)).toEqual({
      kept: { x: 2, deep: 'text', z: 3 },
      list: [{ x: 2, deep: 'text', z: 3 }, 1, { a: 1 }, 4],
      plain: [],
    });
    expect(target.kept).toBe(kept);
    expect(recordedChanges.map(([, { dataName }]) => dataName)).toEqual(['x', 'deep', 'z']);

    // Without the third argument, nested records are replaced and not merged, while top-level
    // lists are joined: [1] and [2] give [1, 2]. A record cannot be injected into a list, hence
    // `false`.
    Json.inject({ kept: { only: 1 } }, target);
    expect(target.kept).toEqual({ only: 1 });
    const list = [1];
    expect([Json.inject([2], list), Json.inject({}, list)]).toEqual([true, false]);
    expect(list).toEqual([1, 2]);
  });

  test('cannot change the prototype that all objects share', () => {
    const { Json } = vanto.utils;
    // `JSON.parse` creates an own key called `__proto__`, which an object literal would not; a
    // careless merge would follow it to the shared prototype.
    Json.inject(JSON.parse('{"__proto__":{"polluted":1},"constructor":{"prototype":{"polluted":1}}}'), {}, true);
    expect(({} as Data).polluted).toBeUndefined();
  });

  test('does not transfer the listeners of the source to the target', () => {
    const { Json } = vanto.utils;
    const [source, target] = [{ a: { x: 1 } }, { a: { x: 0 } }];
    Json.addListener(source, listener('source'), false, true);
    Json.addListener(target, listener('target'), false, true);
    Json.inject(source, target, true);
    expect(names()).toEqual(['target']);
    // If the listener metadata had been copied along, this change would reach `source` as well.
    Json.setValue(target.a, 'x', 2);
    expect(names()).toEqual(['target', 'target']);
  });
});

// The container may have more elements or keys than the subset, and a subset key with a colon is
// ignored. `equals` must be false for each pair, which shows that the two methods differ.
test.each<[boolean, unknown, unknown]>([
  [true, [1, 2, 3], [1, 2]],
  [false, [1], [1, 2]],
  [true, { a: { b: [new Date(1)] }, c: 1 }, { a: { b: [new Date(1)] }, 'x:y': 5 }],
  [false, { 0: 1 }, [1]],
])('contains returns %s for %j and %j', (result, container, subset) => {
  expect(vanto.utils.Json.contains(container, subset)).toBe(result);
  expect(vanto.utils.Json.equals(container, subset)).toBe(false);
});

test('load accepts only strict JSON', () => {
  const { Json } = vanto.utils;
  expect([Json.load('null'), Json.load('[1]')]).toEqual([null, [1]]);
  expect(takeErrors()).toEqual([]);
  // `new Date(1)` is valid JavaScript but not JSON. The second argument names the context, by
  // class path for a framework object, and the third replaces the message, with `%1` filled by the
  // context.
  expect([Json.load('new Date(1)', Json), Json.load('{', 'x', 'Broken: %1')]).toEqual([null, null]);
  expect(takeErrors()).toEqual([
    'An error occured while loading an invalid JSON content:\ncontext: vanto.utils.Json\nJSON content:\nnew Date(1)',
    'Broken: x',
  ]);
});

test('convertToJsonString uses the given serializer, and logs an error if it is invalid', () => {
  const { Json } = vanto.utils;
  expect(Json.convertToJsonString(1, null, { serialize: (value) => `<${value}>` })).toBe('<1>');
  expect(Json.convertToJsonString(1, null, {} as never)).toBeNull();
  expect(takeErrors()).toEqual([Json.INVALID_JSON_SERIALIZER_INSTANCE]);
});
