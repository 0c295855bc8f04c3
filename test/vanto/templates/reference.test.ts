/// <reference types="vite/client" />
import { beforeAll, expect, test } from 'vitest';
import { startFramework, takeErrors } from '#test/framework';
import reference from '../../../docs/templates.md?raw';
import { defineTemplate, show, store } from './screen';

/**
 * Maps the word that opens a code block to the ending of the file it stands for. A block whose
 * word is not listed gets no file name, and `beforeAll` skips it.
 */
const fileNames = { Template: '.tpl', Library: '.tml', CSSTemplate: '.tpl.css', Vanto: '.js' };

/**
 * Returns just the groups of each match, without the whole match. `matchAll` throws unless the
 * pattern has the flag `g`.
 */
const findAll = (pattern: RegExp): string[][] => [...reference.matchAll(pattern)].map(([, ...groups]) => groups);

/**
 * The parentheses make an opening brace start an object literal instead of a block. Evaluating the
 * text again for each template keeps one from seeing changes that another made to its data.
 */
const createData = (): object => Vanto.eval(`(${findAll(/^const data = ([\s\S]+?);$/gm)[0][0]})`) as object;

/**
 * Parsing and serialising gives both sides of a comparison the same notation; `<br/>`, for
 * instance, becomes `<br>`.
 */
function normaliseMarkup(markup: string): string {
  const element = document.createElement('div');
  element.innerHTML = markup;
  return element.innerHTML.trim();
}

/**
 * Stores the templates, scripts and style sheets in docs/templates.md, so that the framework can load them. Omits the
 * style sheet library, because only the build can compile it.
 */
beforeAll(async () => {
  await startFramework();
  // The groups are the whole text, its first word and its class path. A block that starts with
  // `{Template {` and has the class path `packing.Bag` is stored as `packing/Bag.tpl`. Excluding
  // backticks keeps a match from running into the next block.
  for (const [text, kind, classpath] of findAll(/^```\w*\n(\{?(\w+)[^`]+?\$classpath: ["']([\w.]+)[^`]+)^```$/gm)) {
    const fileName = fileNames[kind as keyof typeof fileNames];
    if (fileName) store({ [classpath.replaceAll('.', '/') + fileName]: text });
  }
});

test('the templates in the reference work', async () => {
  const { div } = await show('packing.Bag', { data: createData() });
  const readItems = (): (string | null)[] => [...div.querySelectorAll('li')].map(({ textContent }) => textContent);
  expect(readItems()).toEqual(['Shirts', 'Shoes', '3 kg']);
  expect(getComputedStyle(div.querySelector('li') as Element).color).toBe('rgb(46, 125, 50)');
  div.querySelector('button')?.click();
  expect(readItems()).toEqual(['Shirts', 'Shoes', 'Book', 'too heavy']);

  const small = await show('packing.SmallBag', { data: createData() });
  expect(small.div.querySelector('ul')?.textContent).toMatch(/^\s*Shirts: 2 kg\s+Shoes: 1 kg\s+too heavy\s*$/);
  expect(takeErrors()).toEqual([]);
});

test.each([
  ['statements', /^\|[^|]+\| `([^`]+)` *\| `([^`]+)` *\|$/gm],
  ['modifiers', /^(\$\{.+\}) {2,}(.+)$/gm],
])('the examples of %s write what the reference says', async (topic, pattern) => {
  const examples = findAll(pattern);
  // Without this check, a pattern that matches nothing would compare two empty lists and pass.
  expect(examples).not.toEqual([]);
  const written: string[][] = [];
  for (const [index, [example]] of examples.entries()) {
    const classpath = `${topic}.Example${index}`;
    defineTemplate(classpath, `{macro main()}${example}{/macro}`, ', $extends: "packing.Bag"');
    const { div } = await show(classpath, { data: createData() });
    written.push([example, normaliseMarkup(div.firstElementChild?.innerHTML ?? '')]);
  }
  expect(written).toEqual(examples.map(([example, result]) => [example, normaliseMarkup(result)]));
  expect(takeErrors()).toEqual([]);
});
