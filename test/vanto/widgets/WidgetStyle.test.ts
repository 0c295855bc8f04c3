/*
 * Checks the CSS that widget style sheets generate from the skin. getWidgetRules stores a small
 * template for one widget and hands its class path to write, which loads it, lets the browser
 * parse the generated text and returns the rules as a map. The tests compare declarations as the
 * browser serializes them, so colors appear as rgb values. The skin object is shared and not
 * restored, so a skin entry replaced by one test stays replaced for the tests after it.
 */
import { beforeAll, expect, test } from 'vitest';
import { addScript, load, startFramework, takeErrors } from '#test/framework';
import type { SkinClasses } from '#vanto/widgets/SkinRecords';
import { store } from '../templates/screen';

/**
 * Gives each generated sheet its own class path, Style1, Style2 and so on, so no sheet meets the
 * context of an earlier one.
 */
let sheets = 0;

beforeAll(async () => {
  await startFramework();
  await addScript('/source/css/vtdefskin.js');
  await load('vanto.templates.CSSCtxtManager', 'vanto.widgets.VantoSkinInterface');
});

/** Loads a style sheet, and returns its CSS rules by their selectors. */
async function write(classpath: string): Promise<Map<string, string>> {
  await new Promise<void>((resolve, reject) => {
    // The errors are collected when loading fails, not when the handler is created, so the
    // rejection carries the messages logged during the load.
    const onerror = (): void => reject(new Error(takeErrors().join('\n')));
    Vanto.load({ css: [classpath], oncomplete: () => resolve(), onerror });
  });
  const style = document.createElement('style');
  style.textContent = vanto.templates.CSSCtxtManager.getContext(classpath, { isWidget: true }).getText();
  document.head.append(style);
  // The rules are copied to an array while the element is still in the document, because a
  // detached style element has no sheet.
  const rules = [...(style.sheet as CSSStyleSheet).cssRules] as CSSStyleRule[];
  style.remove();
  // If two rules have the same selector, the later one replaces the earlier one, so the size of
  // the map counts distinct selectors, not rules.
  return new Map(rules.map((rule) => [rule.selectorText, rule.style.cssText]));
}

/**
 * Returns the CSS rules that the style sheet of a widget contains. `skinClasses` replaces the widget's classes in the
 * skin.
 */
async function getWidgetRules(
  widget: string,
  {
    skinClasses,
    useFrame = true,
    macros = '',
  }: { skinClasses?: SkinClasses; useFrame?: boolean; macros?: string } = {},
): Promise<Map<string, string>> {
  const { skinObject } = Vanto.getClassRef('vanto.widgets.VantoSkin' as string) as { skinObject: object };
  // Replaces the whole entry of the widget instead of merging into it. This has to happen before
  // write, which generates the text from the skin.
  if (skinClasses) Object.assign(skinObject, { [widget]: skinClasses });
  const name = `Style${++sheets}`;
  store({
    [`sample/${name}.tpl.css`]: `{CSSTemplate { $classpath: 'sample.${name}', $extends: 'vanto.widgets.WidgetStyle' }}
      {var skinnableClassName = "${widget}"/}{var useFrame = ${useFrame}/}${macros}{/CSSTemplate}`,
  });
  return write(`sample.${name}`);
}

test('a frame with a fixed height takes its parts from the row of its state in the images', async () => {
  const rules = await getWidgetRules('Button');
  // All three background parts use the vertical offset -27px, so they show the same row. Part e
  // starts at -8px, exactly where the 8px wide part b ends.
  expect(rules.get('.xButton_std_msdown_m')).toBe('height: 25px; background-position: 0px -27px;');
  expect(rules.get('.xButton_std_msdown_b')).toBe('width: 8px; height: 25px; background-position: 0px -27px;');
  expect(rules.get('.xButton_std_msdown_e')).toBe('width: 9px; height: 25px; background-position: -8px -27px;');
  expect(rules.get('.xButton_std_msdown_c')).toBe('margin: 7px 0px 3px; color: rgb(0, 0, 0);');
  expect(rules.get('.xButton_std_msdown_bkgA')).toContain('/source/css/vtdefskin/sprites/buttonEdges_1-4-2.gif');
  // Two skin classes have 6 states with 7 rules each. The third class has no rules, because the browser draws its
  // buttons.
  expect(rules.size).toBe(84);

  const inputs = await getWidgetRules('AutoComplete');
  expect(inputs.has('.xAutoComplete_std_normal_e')).toBe(true);
  expect(inputs.get('.xAutoComplete_underlineError_mandatoryError_m')).toContain('-198px');
  expect((await getWidgetRules('SelectBox')).has('.xSelectBox_std_normal_e')).toBe(false);
  expect(takeErrors()).toEqual([]);
});

test('a frame with corners takes its parts from the rows of two images and the columns of a third one', async () => {
  // The expected numbers fit a step of the sprite size plus 2px. Sprite 1 starts at column 36 + 2
  // = 38, and its right side at 38 + 11 = 49 with a width of 36 - 11 = 25. The bottom corner
  // starts at row 53 + 2 + 31 = 86 with a height of 53 - 31 = 22.
  const frame = { sprIdx: 1, sprWidth: 36, sprHeight: 53, spcLeft: 11, spcTop: 31 };
  const rules = await getWidgetRules('Div', { skinClasses: { std: { sprType: 3, states: { normal: { frame } } } } });
  const part = (name: string): string | undefined => rules.get(`.xDiv_std_normal_${name}`);
  expect([part('rs'), part('brc'), part('ls')]).toEqual([
    'width: 25px; background-position: -49px 0px;',
    'width: 25px; height: 22px; background-position: -11px -86px;',
    'width: 11px; background-position: -38px 0px;',
  ]);
  expect(takeErrors()).toEqual([]);
});

test('each border of a simple frame has its own width or the common one', async () => {
  // The left border of 0 must win over the common size of 1, so 0 counts as a value here. Paddings
  // that are not given become 0.
  const frame = { borderSize: 1, borderLeft: 0, border: 'solid', borderColor: 'red', paddingTop: 3 };
  const rules = await getWidgetRules('Div', { skinClasses: { std: { states: { normal: { frame } } } } });
  const element = document.body.appendChild(document.createElement('p'));
  // Copying the declarations to an element lets the test read single borders, however the sheet
  // combines them into shorthands.
  element.style.cssText = rules.get('.xDiv_std_normal_frame') as string;
  expect([element.style.borderTop, element.style.borderLeftWidth, element.style.padding]).toEqual([
    '1px solid red',
    '0px',
    '3px 0px 0px',
  ]);
  element.remove();
});

test('a style sheet can add rules for skin classes and states, and omit those for frames', async () => {
  // The escaped dollar signs leave these expressions to the CSS template, which evaluates them for
  // each info record.
  const macros = `{macro writeSkinClass(info)}.\${info.skinClassName} { color: \${info.skinClass.iconprefix}; }{/macro}
    {macro writeState(info)}.\${cssPrefix(info)} { color: \${info.state.color}; }{/macro}`;
  const skinClasses = { std: { iconprefix: 'red', states: { normal: { color: 'blue' } } } };
  const rules = await getWidgetRules('CheckBox', { skinClasses, useFrame: false, macros });
  expect([rules.get('.std'), rules.get('.xCheckBox_std_normal_'), rules.size]).toEqual([
    'color: red;',
    'color: blue;',
    9,
  ]);
  // A widget without a skin entry does not make write reject. The sheet is empty, and only the
  // logged errors show the problem.
  expect((await getWidgetRules('Widget')).size).toBe(0);
  expect(takeErrors()).toEqual([
    'Skinnable class Widget is not valid',
    expect.stringContaining('cannot iterate over a null or undefined variable'),
  ]);
});

test('the styles that all widgets share follow the skin and the settings', async () => {
  const { general } = (Vanto.getClassRef('vanto.widgets.VantoSkin' as string) as { skinObject: { general: object } })
    .skinObject;
  Object.assign(general, { dialogMask: { backgroundColor: 'black', opacity: 0 }, loadingOverlay: {} });
  const rules = await write('vanto.widgets.GlobalStyle');
  // An opacity of 0 does not make the mask transparent, but results in 0.4. The overlay has no
  // opacity in the skin, and its rule gets none.
  expect(rules.get('.xDialogMask')).toContain('opacity: 0.4;');
  expect(rules.get('.xLDI')).not.toContain('opacity');
  expect(rules.get('.xWidget')).toBe('position: relative; display: inline-block; vertical-align: middle;');
  expect(rules.get('.xWidget a:hover')).toBe('color: rgb(99, 101, 255); text-decoration: underline;');

  vanto.core.AppEnvironment.updateEnvironment({ widgetSettings: { middleAlignment: false } });
  // Both calls of write use the same class path here, so the context with the old alignment has to
  // go before the sheet is generated again.
  vanto.templates.CSSCtxtManager.disposeContext('vanto.widgets.GlobalStyle');
  const others = await write('vanto.widgets.GlobalStyle');
  expect(others.get('.xWidget')).toBe('position: relative; display: inline-block;');
  expect(others.get('.xFixedHeightFrame_bme')).toContain('vertical-align: top');
  expect(takeErrors()).toEqual([]);
});
