/*
 * Checks the type predicates against a table of values, and the class test against a framework
 * object. Every predicate is applied to each value, so a row fails both when an expected predicate
 * rejects the value and when an unexpected one accepts it.
 */
import { beforeAll, expect, test } from 'vitest';
import { startFramework } from '#test/framework';

beforeAll(() => startFramework());

test('the methods of `vanto.utils.Type` distinguish the types of values', () => {
  const { Type } = vanto.utils;
  const frameworkObject = new vanto.core.log.DefaultAppender();
  // The accepted names are collected in the order of this list and the next one, so each row must
  // name its predicates in the same order.
  const tests = ['isArray', 'isString', 'isNumber', 'isBoolean', 'isDate', 'isRegExp', 'isFunction'] as const;
  const more = ['isObject', 'isHTMLElement', 'isContainer', 'isCallback'] as const;
  // Boxed strings and numbers count as their types, but a boxed boolean does not. A text node and
  // the window pass `isHTMLElement`. A record is a callback only if `fn` is a function or names
  // one in `scope`, so "run" with a null scope is refused.
  const rows: [string, unknown, string[]][] = [
    ['nothing', undefined, []],
    ['null', null, []],
    ['list', [], ['isArray', 'isContainer']],
    ['text', '', ['isString']],
    ['text object', new String('a'), ['isString']],
    ['not a number', Number.NaN, ['isNumber']],
    ['number object', new Number(0), ['isNumber']],
    ['boolean', false, ['isBoolean']],
    ['boolean object', new Boolean(true), []],
    ['date', new Date(), ['isDate']],
    ['pattern', /a/, ['isRegExp']],
    ['function', () => {}, ['isFunction', 'isCallback']],
    ['record', { fn: 'missing' }, ['isObject', 'isContainer']],
    ['record with a function', { fn: () => {} }, ['isObject', 'isContainer', 'isCallback']],
    ['record with a method name', { fn: 'run', scope: { run() {} } }, ['isObject', 'isContainer', 'isCallback']],
    ['record with an unknown method name', { fn: 'run', scope: null }, ['isObject', 'isContainer']],
    ['record without prototype', Object.create(null), ['isObject', 'isContainer']],
    ['framework object', frameworkObject, ['isObject']],
    ['element', document.createElement('form'), ['isHTMLElement']],
    ['text node', document.createTextNode(''), ['isHTMLElement']],
    ['window', window, ['isHTMLElement']],
  ];
  for (const [name, value, expected] of rows) {
    const accepted = [...tests, ...more].filter((kind) => Type[kind](value));
    // The name of the row is the message of the check, which tells the rows apart when this single
    // test fails.
    expect(accepted, name).toEqual(expected);
  }
});

test('isInstanceOf accepts instances of a class and of its subclasses', () => {
  const { Type } = vanto.utils;
  const appender = new vanto.core.log.DefaultAppender();
  expect(Type.isInstanceOf(appender, 'vanto.core.log.DefaultAppender')).toBe(true);
  expect(Type.isInstanceOf(appender, 'vanto.core.JsObject')).toBe(true);
  expect(Type.isInstanceOf({}, 'vanto.core.JsObject')).toBe(false);
  // A class name that is not known gives false instead of an error. The cast is needed because the
  // type accepts only known names.
  expect(Type.isInstanceOf(appender, 'not.built.Class' as 'vanto.core.JsObject')).toBe(false);
});
