/*
 * Tests how repeaters and views turn lists and maps from the data into markup, and how a repeater
 * redraws when that data changes. Every test registers a template, loads it and compares the
 * resulting text. Changes go through `vanto.utils.Json`, which notifies the bindings, and the page
 * is read right after the call, so the refresh has to be synchronous. The log is emptied through
 * `takeErrors` in each test, so an unexpected error fails it too.
 */
import { beforeAll, expect, test } from 'vitest';
import { startFramework, takeErrors } from '#test/framework';
import { defineTemplate, show } from './screen';

beforeAll(() => startFramework());

/**
 * The `\${` escapes let an expression reach the template engine as text instead of being evaluated
 * here by TypeScript.
 */
const source = `{Template {$classpath: "test.Rows"}}
{macro main()}
  {repeater {
    id: "list", type: "ul", macro: "row", content: data.rows, bindRefreshTo: [{inside: data.rows}]
  }/}
  {repeater {
    type: "ol", loopType: "map", content: data.map, bindRefreshTo: [{inside: data.map}],
    childSections: {id: "row", type: "li", macro: "cell"}
  }/}
  {createView view on data.rows/}
  {repeater {type: "p", macro: "cell", content: view}/}
  {foreach item inView view}<i>\${item}</i>{/foreach}
{/macro}
{macro row(item, key)}<li>\${key + 1}\${item}</li>{/macro}
{macro cell(item)}\${item}{/macro}
{/Template}`;

test('repeaters and views show every item, and repeaters follow changes of their list or map', async () => {
  const div = document.body.appendChild(document.createElement('div'));
  // The map has three keys but shows two items: 'vanto:x' has the framework's prefix, so its value
  // 2 is absent from the expected ['1', '3'].
  const data = { rows: ['a', 'b'], map: { x: 1, 'vanto:x': 2, y: 3 } };
  vanto.core.DownloadMgr.loadFileContent('test/Rows.tpl', source);
  const result = await new Promise((resolve) => {
    Vanto.loadTemplate({ classpath: 'test.Rows', div, data }, { fn: resolve, scope: div });
  });
  expect([result, takeErrors()]).toMatchObject([{ success: true }, []]);
  const texts = (selector: string): string[] =>
    [...div.querySelectorAll(selector)].map((item) => item.textContent ?? '');
  expect([texts('ul li'), texts('ol li'), texts('i'), texts('p')]).toEqual([
    ['1a', '2b'],
    ['1', '3'],
    ['a', 'b'],
    ['ab'],
  ]);

  // Kept to prove that adding to `rows` leaves the `ol` alone, as that repeater is bound to
  // `data.map`. Finding the same element afterwards means that it was not redrawn.
  const untouched = div.querySelector('ol li');
  vanto.utils.Json.add(data.rows, 'c');
  expect(texts('ul li')).toEqual(['1a', '2b', '3c']);
  expect(div.querySelector('ol li')).toBe(untouched);
  vanto.utils.Json.setValue(data.map, 'x', 4);
  expect([texts('ol li'), takeErrors()]).toEqual([['4', '3'], []]);
});

test('a repeater shows the new list after its list has been replaced in the data that it is bound to', async () => {
  // The first binding listens on the `answer` object that exists at rendering time, the other two
  // on `data`. Once `answer` itself is replaced, the first repeater therefore stays at 'bc' while
  // the others show 'd'.
  const bindings = ["{inside: data.answer, to: 'rows'}", "{inside: data, to: 'answer'}", '{inside: data}'];
  const repeaters = bindings.map(
    (binding) => `{repeater {macro: 'row', content: data.answer.rows, bindRefreshTo: [${binding}]}/}`,
  );
  defineTemplate('test.Filtered', `{macro main()}${repeaters.join('')}{/macro}{macro row(item)}\${item}{/macro}`);
  const rows = ['a', 'b'];
  const data = { all: rows, answer: { rows } };
  const { div } = await show('test.Filtered', { data });
  const texts = (): (string | null)[] => [...div.querySelectorAll('span')].map(({ textContent }) => textContent);
  const { Json } = vanto.utils;
  Json.setValue(data.answer, 'rows', ['b']);
  expect(texts()).toEqual(['b', 'b', 'b']);
  Json.add(data.answer.rows, 'c');
  expect(texts()).toEqual(['bc', 'bc', 'bc']);
  Json.setValue(data, 'answer', { rows: ['d'] });
  expect(texts()).toEqual(['bc', 'd', 'd']);
  expect(takeErrors()).toEqual([]);
});

test('if several properties contain the same list, a repeater follows the one that its content refers to', async () => {
  const names = ['all', 'shown', 'last'];
  const repeaters = names.map(
    (name) => `{repeater {macro: 'row', content: data.${name}, bindRefreshTo: [{inside: data}]}/}`,
  );
  defineTemplate('test.Chosen', `{macro main()}${repeaters.join('|')}{/macro}{macro row(item)}\${item}{/macro}`);
  // One array under three names: replacing `shown` has to change the middle repeater only, giving
  // 'ab|b|ab', although `data` still holds the old list twice.
  const rows = ['a', 'b'];
  const data = { all: rows, shown: rows, last: rows };
  const { div } = await show('test.Chosen', { data });
  vanto.utils.Json.setValue(data, 'shown', ['b']);
  expect(div.textContent).toBe('ab|b|ab');
  vanto.utils.Json.setValue(data, 'last', ['c']);
  expect([div.textContent, takeErrors()]).toEqual(['ab|b|c', []]);
});

test('a repeater without content renders an empty element, and the next markup is outside of it', async () => {
  const div = document.body.appendChild(document.createElement('div'));
  vanto.core.DownloadMgr.loadFileContent(
    'test/Empty.tpl',
    `{Template {$classpath: "test.Empty"}}
      {macro main()}{repeater {type: "ul", macro: "main", content: data.absent}/}<p>after</p>{/macro}
    {/Template}`,
  );
  await new Promise((fn) => Vanto.loadTemplate({ classpath: 'test.Empty', div, data: {} }, { fn, scope: div }));
  // `ul:empty + p` matches only if the list has no child nodes and the paragraph is its sibling
  // rather than its content.
  expect([div.querySelector('ul:empty + p')?.textContent, takeErrors()]).toEqual(['after', []]);
});
