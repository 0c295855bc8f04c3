/*
 * Checks how values are written as JSON text and read back. The serializer has two ways of
 * writing: its own, tested with a table of values and options, and one chosen by the constructor
 * argument `true`, which uses `JSON.stringify`. The last group covers the reader, which accepts
 * dates written as `new Date(...)` but is otherwise strict.
 */
import { beforeAll, describe, expect, test } from 'vitest';
import { startFramework } from '#test/framework';

const joinLines = (...lines: string[]): string => lines.join('\n');

beforeAll(() => startFramework());

describe('without JSON.stringify', () => {
  const withoutMetadata = { keepMetadata: false };
  class Point {
    x = 1;
  }
  // Some results differ from plain JSON. "\r\n" becomes "\n", a tab stays as it is in a value but
  // is escaped in a key, and NaN is written unquoted. At the depth limit a placeholder such as
  // {...} appears, but the reversible form gives null, because such a text could not be read back.
  test.each([
    ['strings', 'a\r\nb\rc\n"\\\t', withoutMetadata, '"a\\nb\\rc\\n\\"\\\\\t"'],
    ['numbers', [1e21, 1e-7, -0, Number.NaN, 0.1], withoutMetadata, '[1e+21,1e-7,0,NaN,0.1]'],
    [
      'values without a JSON form',
      [undefined, () => 1, null, document.body, new Point()],
      withoutMetadata,
      getSerializedOddValues(),
    ],
    ['metadata', { a: 1, 'vanto:x': 2, 'b:c': 3 }, withoutMetadata, '{"a":1,"b:c":3}'],
    ['an empty object with indentation', {}, { ...withoutMetadata, indent: '  ' }, joinLines('{', '', '}')],
    ['keys without quotes', { abc: 1, '1a': 2, 'a-b': 3 }, { escapeKeyNames: false }, '{abc:1,"1a":2,"a-b":3}'],
    ['unusual keys', { 'a"\u2028\t\u00ad': 1 }, withoutMetadata, '{"a\\"\\u2028\\t\\u00ad":1}'],
    ['a form body', { 'a b': 'é &"\ud83d\t' }, { encodeParameters: true }, '{"a b":"%C3%A9%20%26%5C%22%EF%BF%BD%5Ct"}'],
    ['the depth limit', { a: {}, b: [[]] }, { maxDepth: 1 }, '{"a":{...},"b":[...]}'],
    ['the depth limit of the reversible form', { a: {} }, { maxDepth: 1, reversible: true }, null],
    ['reversible values', [new Date(5), /a"/g], { reversible: true }, '[new Date(5),/a"/g]'],
  ])('writes %s', (_name, value, options, text) => {
    // The options are copied because `serialize` adds missing entries to the record it gets, and
    // several rows share one record.
    expect(new vanto.utils.json.JsonSerializer().serialize(value, { ...options })).toBe(text);
  });

  // A function declaration is available before its line is reached, so the table above can already
  // call it.
  function getSerializedOddValues(): string {
    return '["[undefined]","[function]",null,"[object]",{"x":1}]';
  }

  test('indents lists and non-empty records like JSON.stringify', () => {
    // The record holds an empty list but no empty record, because the serializer writes that one
    // over several lines, unlike `JSON.stringify`.
    const value = { a: 1, b: [true, null, { c: [] }] };
    const text = new vanto.utils.json.JsonSerializer().serialize(value, { indent: '  ', keepMetadata: false });
    expect(text).toBe(JSON.stringify(value, null, 2));
  });
});

describe('with JSON.stringify', () => {
  const serializer = () => new vanto.utils.json.JsonSerializer(true);

  test('replaces functions and regular expressions with text', () => {
    const value = { list: [1, { run() {}, find: /a/i }], none: undefined, tab: '\t' };
    // As in plain JSON, a key whose value is undefined is left out.
    expect(serializer().serialize(value)).toBe('{"list":[1,{"run":"[function]","find":"/a/i"}],"tab":"\\t"}');
  });

  test('writes dates as "new Date(...)" while the class that formats them is not loaded', () => {
    expect(serializer().serialize({ a: [new Date(5)] })).toBe('{"a":[new Date(5)]}');
  });

  test('returns null for a value that contains itself, even if it also contains a date', () => {
    const value: Record<string, unknown> = { at: new Date() };
    // The value contains itself through a list, not directly.
    value.self = [value];
    expect(serializer().serialize(value)).toBeNull();
  });

  test('adds the missing options to the given record', () => {
    const options = { indent: ' ' };
    expect(serializer().serialize([1], options)).toBe('[\n 1\n]');
    expect(options).toMatchObject({ indent: ' ', maxDepth: 100, keepMetadata: true });
  });
});

describe('parse', () => {
  const parse = (text: string): unknown => new vanto.utils.json.JsonSerializer().parse(text);

  test('reads what the serializer writes with the option "reversible"', () => {
    // The key and the first text contain quotes and something that looks like a date; both must
    // come back as text. The list adds a date before 1970 and an invalid one.
    const value = { 'date"': 'new Date(1) "\t\\', at: [new Date(-1500), new Date(Number.NaN)], lines: 'a\rb\nc' };
    const text = new vanto.utils.json.JsonSerializer().serialize(value, { reversible: true, keepMetadata: false });
    expect(parse(text as string)).toEqual(value);
  });

  test('reads "new Date()" as the current time', () => {
    expect(Math.abs((parse('new Date()') as Date).getTime() - Date.now())).toBeLessThan(1000);
  });

  // Each text breaks one rule, for example a key without quotes, a raw line break in a string, a
  // number with a leading zero, or a date used as a key. NaN is refused although the serializer
  // can write it.
  test.each(['{a:1}', '"a\nb"', '"\\\t"', '[NaN]', 'new Date(01)', 'new Date(x)', '{new Date(1):1}', ''])(
    'throws an error for the invalid text %j',
    (text) => {
      expect(() => parse(text)).toThrow('vanto.utils.json.JsonSerializer.parse');
    },
  );
});
