/*
 * Runs the text modifiers of templates through callModifier, the entry point that looks them up by
 * name. One table covers results, and a second test the calls that only log an error.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';

beforeAll(async () => {
  await startFramework();
  await load('vanto.templates.Modifiers', 'vanto.utils.Date');
});

const call = (name: string, ...values: unknown[]): unknown => vanto.templates.Modifiers.callModifier(name, values);

// The first value is the text to modify, the others are parameters. The modifier default replaces
// only undefined, while empty also replaces 0 and blank text. A third parameter of default names a
// modifier for the replacement. In pad, true puts the filling in front, so 7 with width 3 becomes
// 007. With highlight, paris is matched in full although the shorter par comes first in the search
// text.
test.each<[name: string, values: unknown[], result: unknown]>([
  ['eat', [5], ''],
  ['escape', ['<a href="b">&'], '&lt;a href="b"&gt;&amp;'],
  ['escape', [null], 'null'],
  ['escapeForHTML', ["it's </b>"], 'it&#x27;s &lt;&#x2F;b&gt;'],
  ['escapeforhtml', ["'/", { attr: true }], '&#x27;/'],
  ['escapeforhtml', [null], null],
  ['escapeforhtml', [0], '0'],
  ['escapeforhtml', [['<b>', ['"']]], '&lt;b&gt;,&quot;'],
  ['escapeforhtml', [{ length: '<b>', replace: '<b>' }], '[object Object]'],
  ['capitalize', ['nice'], 'NICE'],
  ['default', ['', '-'], ''],
  ['default', [0, '-'], 0],
  ['default', [undefined, '<i>', 'escape'], '&lt;i&gt;'],
  ['empty', [' \n', '-'], '-'],
  ['empty', [0, '-'], '-'],
  ['empty', ['a', '-'], 'a'],
  ['pad', [7, 3, true, '0'], '007'],
  ['pad', [7, 3], '7&nbsp;&nbsp;'],
  ['pad', ['long', 3], 'long'],
  ['dateformat', [new Date(2014, 9, 7), 'yyyy'], '2014'],
  ['starthighlight', ['Über uns', 'uB'], '<strong>Üb</strong>er uns'],
  ['starthighlight', ['Paris', 'ris'], 'Paris'],
  ['starthighlight', ['Paris', undefined], 'Paris'],
  ['highlightfromnewword', ['New York', 'yo'], 'New <strong>Yo</strong>rk'],
  ['highlightfromnewword', ['New York', 'or'], 'New York'],
  ['highlightfromnewword', ['New York', undefined], 'New York'],
  ['highlightfromnewword', ['Évry Essonne', 'evry'], 'Évry Essonne'],
  ['highlightfromnewword', ['Gate 5', 5], 'Gate 5'],
  [
    'highlight',
    ['Paris (CDG) parc', 'par paris (cdg'],
    '<strong>Paris</strong> <strong>(CDG</strong>) <strong>par</strong>c',
  ],
  ['highlight', ['Aa-aa b', 'aa'], '<strong>Aa</strong>-<strong>Aa</strong> b'],
  ['highlight', ['a.b', '.'], 'a<strong>.</strong>b'],
])('the modifier %s with the parameters %j returns %j', (name, values, result) => {
  expect(call(name, ...values)).toBe(result);
});

test('an unknown modifier or an invalid date logs an error and returns undefined', () => {
  const results = [
    call('trim', 'a'),
    call('toString', 'a'),
    call('timeformat', '2014-10-07', 'yyyy'),
    call('dateformat', undefined, 'yyyy'),
  ];
  expect(results).toEqual([undefined, undefined, undefined, undefined]);
  expect(takeErrors()).toEqual([
    'Unknown modifier trim.',
    'Unknown modifier toString.',
    'Entry 2014-10-07 is not a date.',
    'Entry undefined is not a date.',
  ]);
});
