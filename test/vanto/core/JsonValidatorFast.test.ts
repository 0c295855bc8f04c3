/*
 * Tests the validator when the framework starts without debug mode, where values are completed but
 * not checked. The framework is started once with `debug: false`, and the same helpers as in the
 * debug tests declare the beans and process the values. The last test covers a package that cannot
 * be loaded at all.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import { declareBeans, normalize } from './beans';

beforeAll(() => startFramework({ debug: false }));

test('without debug mode, default values are filled in and nothing is checked', () => {
  const reset = (): string => 'reset';
  const beans = declareBeans({
    Page: {
      $type: 'json:Object',
      $properties: {
        id: { $type: 'json:String', $mandatory: true },
        size: { $type: 'Size', $default: { height: 2 } },
        since: { $type: 'json:Date', $default: new Date(5) },
        filter: { $type: 'json:RegExp', $default: /x/g },
        onreset: { $type: 'json:FunctionRef', $default: reset },
        parts: { $type: 'json:Array', $contentType: { $type: 'Page' } },
        byName: { $type: 'json:Map', $contentType: { $type: 'Size' } },
        inner: { $type: 'Size' },
      },
    },
    Size: { $type: 'json:Object', $properties: { width: { $type: 'json:Integer', $default: 1 } } },
    FullSize: { $type: 'Size', $default: {} },
    Name: { $type: 'json:String', $default: 'x' },
  });
  // The defaults of all kinds that a page receives. The date, the expression and the function must
  // arrive as such and not as plain records.
  const defaults = { size: { width: 1, height: 2 }, since: new Date(5), filter: /x/g, onreset: reset };
  // Breaks several rules without any report: the page has no mandatory `id`, the one in `parts` is
  // a number, and `unknown` is not declared. The null entry of the map stays null because `Size`
  // has no default.
  const page = { parts: [{ id: 5 }], byName: { a: {}, b: null }, inner: {}, unknown: 1 };
  expect(normalize(page, `${beans}.Page`)).toEqual({
    ...defaults,
    parts: [{ ...defaults, id: 5 }],
    byName: { a: { width: 1 }, b: null },
    inner: { width: 1 },
    unknown: 1,
  });

  // Each call must complete its own copy of the default `{}`. With a shared one, a change to the
  // first result would show up in the second.
  const [first, second] = [normalize(null, `${beans}.FullSize`), normalize(null, `${beans}.FullSize`)];
  expect(first).toEqual({ width: 1 });
  expect(second).not.toBe(first);
  expect(normalize(null, `${beans}.Size`)).toBeNull();
  // Unlike the object default of `FullSize`, the text default 'x' is not applied to a null passed
  // directly.
  expect(normalize(null, `${beans}.Name`)).toBeNull();
  // True although the mandatory `id` is missing, so a positive answer proves nothing in this mode.
  expect(vanto.core.JsonValidator.check({}, `${beans}.Page`)).toBe(true);
  expect(takeErrors()).toEqual([]);
});

test('loading a malformed bean package fails', async () => {
  const $dependencies = ['vanto.utils.Math'];
  // This call does not throw for the null bean. The failure appears only when the package is
  // loaded.
  Vanto.beanDefinitions({ $package: 'sample.Malformed', $dependencies, $beans: { Nothing: null } });
  await expect(load('sample.Malformed')).rejects.toThrow('Load of class sample.Malformed failed');
});
