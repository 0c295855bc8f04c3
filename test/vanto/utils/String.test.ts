/*
 * Runs the string helpers from one table, in which each row names a method, its parameters and the
 * expected result. The helpers need only the started framework, so no class is loaded separately.
 */
import { beforeAll, expect, test } from 'vitest';
import { startFramework } from '#test/framework';

beforeAll(() => startFramework());

/**
 * `classDefinition` is a key of the same object but not an operation to call, so the table must
 * not name it.
 */
type Operation = Exclude<keyof typeof vanto.utils.String, 'classDefinition'>;

// Some rows need a closer look. `%12` with twelve values gives the twelfth, "l", not the first
// followed by a 2. A quote counts as escaped after an odd number of backslashes: three escape it,
// two do not. `chunk` counts from the end unless its last parameter is true, and the last size of
// a list repeats: [3, 2] cuts "1234567" into 567, 34 and 12, listed in text order.
test.each<[Operation, unknown[], unknown]>([
  ['substitute', ['%1 and %2', 'a'], 'a and %2'],
  ['substitute', ['%1 and %2 %0', [0]], '0 and %2 %0'],
  ['substitute', ['%12', [...'abcdefghijkl']], 'l'],
  ['substitute', ['%1', ['$&%1']], '$&%1'],
  ['trim', [' \r\n a b\t'], 'a b'],
  ['isEscaped', ['\\\\\\"', 3], true],
  ['isEscaped', ['\\\\"', 2], false],
  ['isEscaped', ['"', 0], false],
  ['indexOfNotEscaped', ['\\" \\\\"', '"'], 5],
  ['indexOfNotEscaped', ['"\\"', '"', 1], -1],
  ['escapeHTML', ['<a&lt;>\'"/'], '&lt;a&amp;lt;&gt;\'"/'],
  ['escapeHTMLAttr', ['<\'">'], '<&#x27;&quot;>'],
  ['escapeForHTML', ['<a/b\'"&'], '&lt;a&#x2F;b&#x27;&quot;&amp;'],
  ['escapeForHTML', ['a/b"', { text: false, attr: true }], 'a/b&quot;'],
  ['escapeForHTML', ['a/b"', { text: true }], 'a&#x2F;b"'],
  ['escapeForHTML', ['<"', false], '<"'],
  ['stripAccents', ['ÉtéÀ Çáñ'], 'etea Çáñ'],
  ['nextWhiteSpace', ['ab cd ', 3, 6], 5],
  ['nextWhiteSpace', ['ab cd ', 3, 5], -1],
  ['nextWhiteSpace', ['a1b2', 2, 4, /\d/g], 3],
  ['stringify', ['a"\\\r\nb\nc\rd'], '"a\\"\\\\\\nb\\nc\\rd"'],
  ['endsWith', ['abc', 'abcd'], false],
  ['endsWith', ['abc', ''], true],
  ['encodeForQuotedHTMLAttribute', [undefined], ''],
  ['encodeForQuotedHTMLAttribute', ['"<"'], '&quot;<&quot;'],
  ['capitalize', ['éa B'], 'Éa B'],
  ['pad', [7, 3, '0', true], '007'],
  ['pad', ['7', 3, ' '], '7  '],
  ['pad', ['1234', 3, '0'], '1234'],
  ['crop', ['1.500', 2, '0'], '1.5'],
  ['crop', ['000', 1, '0'], '0'],
  ['crop', ['0012', 1, '0', true], '12'],
  ['chunk', ['1234567', 3], ['1', '234', '567']],
  ['chunk', ['1234567', 3, true], ['123', '456', '7']],
  ['chunk', ['1234567', [3, 2]], ['12', '34', '567']],
  ['chunk', ['1234567', [3, 2], true], ['123', '45', '67']],
  ['chunk', ['123', [3, 2]], ['123']],
  ['chunk', ['123', 0], ['123']],
  ['chunk', ['123', 1], ['1', '2', '3']],
  ['chunk', ['', 3], ['']],
  ['chunk', [12, 3], null],
  ['camelToDashed', ['CssClass'], 'css-class'],
  ['dashedToCamel', ['background-color-1'], 'backgroundColor-1'],
])('%s with the parameters %j returns %j', (operation, parameters, result) => {
  // The methods have different signatures, so the call goes through a general function type.
  // `apply` then keeps the helper object as `this`.
  const call = vanto.utils.String[operation] as unknown as (...values: unknown[]) => unknown;
  expect(call.apply(vanto.utils.String, parameters)).toEqual(result);
});
