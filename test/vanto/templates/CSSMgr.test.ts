/*
 * Checks how style templates are limited to the element of their template and written into shared
 * style elements. The first tests cover the prefixing of selectors, as plain text and in the
 * browser; the others show several templates and read the resulting style element to check order,
 * reuse and number of writes. Classes and style sheets are registered under dotted names before
 * the templates that use them are shown.
 */
import { beforeAll, expect, test } from 'vitest';
import { logged, startFramework, takeErrors } from '#test/framework';
import { scopeSelectors } from '#vanto/templates/scopeSelectors';
import { defineTemplate, show, store } from './screen';

beforeAll(() => startFramework());

function defineStyle(classpath: string, content: string, parameters = ''): void {
  const source = `{CSSTemplate { $classpath: '${classpath}' ${parameters} }}{macro main()}${content}{/macro}{/CSSTemplate}`;
  // The source is stored under the path made from the dotted name, so `look.Moving` becomes
  // `look/Moving.tpl.css`.
  store({ [`${classpath.replaceAll('.', '/')}.tpl.css`]: source });
}

const textOf = (name: string): string => document.getElementById(`xCss${name}`)?.textContent ?? '';

test.each([
  ['no rule at all', 'no rule at all', 0],
  ['.a, .b {x}\n@media print {\n.c {y} }', '.P .a, .P .b {x}\n@media print {\n.P .c {y}\n }\n', 3],
  ['@media print { .c {y} body, td {z} } .d {}', '@media print {\n.P .c {y}\n.P body, .P td {z}\n }\n.P .d {}\n', 4],
  ['@font-face { src: x } .a {}', '@font-face { src: x }\n.P .a {}\n', 1],
  ['@keyframes turn { from {a} 50%, to {b} } .a {}', '@keyframes turn {\nfrom {a}\n50%, to {b}\n }\n.P .a {}\n', 1],
  ['.a:not(.b, .c) {x}', '.P .a:not(.b, .c) {x}\n', 1],
  [`[a="b, }"] {content: '\\'{'} .c {y}`, `.P [a="b, }"] {content: '\\'{'}\n.P .c {y}\n`, 2],
])('scopeSelectors adds the prefix to the selectors of %j', (text, scoped, selectors) => {
  expect(scopeSelectors(text, '.P')).toEqual({ text: scoped, selectors });
});

test('the styles of a template apply only inside its element, and its animations run there', async () => {
  defineStyle(
    'look.Moving',
    '.box { color: rgb(1, 2, 3); animation: grow 1s; } @keyframes grow { from { width: 1px; } to { width: 2px; } }',
  );
  defineTemplate('look.Page', '{macro main()}<p class="box">a</p>{/macro}', ", $css: ['look.Moving']");
  const { div } = await show('look.Page');
  const outside = document.body.appendChild(document.createElement('p'));
  outside.className = 'box';
  const colourOf = (element: Element | null): string => getComputedStyle(element as Element).color;
  expect([colourOf(div.querySelector('p')), colourOf(outside)]).toEqual(['rgb(1, 2, 3)', 'rgb(0, 0, 0)']);
  // The animation runs only if the name of its keyframes was left unchanged.
  expect(div.querySelector('p')?.getAnimations()).toHaveLength(1);
  expect(takeErrors()).toEqual([]);
  Vanto.disposeTemplate(div);
});

test('each style sheet is written once, in the order of first use, and unscoped ones are last', async () => {
  defineStyle('look.First', '.first {}');
  defineStyle('look.Second', '.second {}');
  defineStyle('look.Global', 'body {}', ', $prefix: false');
  defineTemplate('look.One', '{macro main()}{/macro}', ", $css: ['look.Second', 'look.Global']");
  defineTemplate('look.Two', '{macro main()}{/macro}', ", $css: ['look.First', 'look.Second']");
  const one = await show('look.One');
  const two = await show('look.Two');
  // Without an argument, the list starts with another class before the generated ones, so it is
  // skipped here.
  const [, second] = one.context.getCSSClassNames().split(' ');
  expect(two.context.getCSSClassNames(true).split(' ')).toEqual([expect.stringMatching(/^CSS\d+$/), second]);
  const lines = textOf('tpl').split('\n');
  // `look.Second` was used first. `look.Global` was used before `look.First`, but its rules have
  // no prefix and go last.
  const places = ['look.Second', 'look.First', 'look.Global'].map((classpath) => lines.indexOf(classpath));
  expect(places).toEqual([...places].sort((a, b) => a - b));
  expect(lines.filter((line) => line === 'look.Second')).toHaveLength(1);
  expect(lines).toContain('body {}');
  expect(textOf('wgt')).toContain('.xTplContent {}');

  Vanto.disposeTemplate(one.div);
  Vanto.disposeTemplate(two.div);
  defineStyle('look.Third', '.third {}');
  defineTemplate('look.Three', '{macro main()}{/macro}', ", $css: ['look.Third']");
  const three = await show('look.Three');
  // The sheets of the two disposed templates are dropped with the next writing, so only the new
  // one is left.
  expect(textOf('tpl').match(/^look\.\w+$/gm)).toEqual(['look.Third']);
  // The sheet gets the same class again after having been dropped. The unscoped sheet contributes
  // no class, so this is the only one.
  expect((await show('look.One')).context.getCSSClassNames(true)).toBe(second);
  Vanto.disposeTemplate(three.div);
  expect(takeErrors()).toEqual([]);
});

test('the styles of a template and of the template that it embeds are written in one step', async () => {
  defineStyle('look.Outside', '.outside {}');
  defineStyle('look.Inside', '.inside {}');
  defineTemplate('look.Inner', '{macro main()}{/macro}', ", $css: ['look.Inside']");
  const content = "{macro main()}{@html:Template { classpath: 'look.Inner' }/}{/macro}";
  defineTemplate(
    'look.Outer',
    content,
    ", $css: ['look.Outside'], $templates: ['look.Inner'], $wlibs: { html: 'vanto.html.HtmlLibrary' }",
  );
  const writings: MutationRecord[] = [];
  const observer = new MutationObserver((records) => writings.push(...records));
  // Replacing the text of the style element changes its child nodes, so each writing gives one
  // record.
  observer.observe(document.getElementById('xCsstpl') as HTMLElement, { childList: true });
  const { div } = await show('look.Outer');
  expect(textOf('tpl').match(/^look\.(Out|In)side$/gm)).toEqual(['look.Outside', 'look.Inside']);
  // A single record shows that the sheets of the outer and the embedded template were loaded
  // before anything was written.
  expect(writings).toHaveLength(1);
  observer.disconnect();
  Vanto.disposeTemplate(div);
  expect(takeErrors()).toEqual([]);
});

test('writing more than 4000 selectors at once logs a warning', () => {
  const { CSSMgr } = vanto.templates;
  const load = (classpath: string, count: number): void => {
    // The class is defined directly instead of from template text, so the number of selectors is
    // simply how often `.a {}` is repeated.
    Vanto.classDefinition({
      $classpath: classpath,
      $extends: 'vanto.templates.CSSTemplate',
      $prototype: {
        __$prefix: true,
        __$initTemplate: () => true,
        macro_main(this: vanto.templates.CSSTemplate): void {
          this.__$write('.a {}'.repeat(count));
        },
      },
    });
    CSSMgr.loadClassPathDependencies('look.User', [classpath], {});
  };
  // Exactly 4000 selectors are still accepted without a message, and one more gives the warning.
  load('look.Many', 4000);
  expect(logged).toEqual([]);
  load('look.TooMany', 4001);
  expect(logged.map(({ message }) => message)).toEqual([CSSMgr.CSSTEMPLATE_MAX_SELECTORS_REACHED]);
});
