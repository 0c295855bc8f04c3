/*
 * Checks how widgets read the skin: its parts, its icons, its background styles and the preloading
 * of its images. Most tests use the default skin, which is loaded once and shared, and both the
 * getters and the icon test add parts to it, so a later test sees those additions. Warnings are
 * read from the log, which is emptied before each test, while errors are taken out separately.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { addScript, load, logged, startFramework, takeErrors } from '#test/framework';
import type { SkinObject } from '#vanto/widgets/SkinRecords';

let skin: { skinName: string; skinObject: SkinObject };

beforeAll(async () => {
  await startFramework();
  // The script that defines the skin runs first, so that the skin is there when the class that
  // reads it is loaded.
  await addScript('/source/css/vtdefskin.js');
  await load('vanto.widgets.VantoSkinInterface');
  skin = Vanto.getClassRef('vanto.widgets.VantoSkin' as string) as typeof skin;
});
beforeEach(() => {
  logged.length = 0;
});

const warnings = (): string[] => logged.filter(({ level }) => level === 'warn').map(({ message }) => message);

/** Copies a part of a skin, without the marks of the parts that have already been normalised. */
const unmark = (part: unknown): SkinObject =>
  JSON.parse(JSON.stringify(part, (key, value) => (key === 'vanto:skinNormalized' ? undefined : value)));

test('the default skin is complete: normalising it changes nothing and logs no warnings', () => {
  // Marked parts would be skipped, so the marks are removed to make the normalisation really work
  // through the copy. It sets them again, which is why the result can equal the marked original.
  const copy = unmark(skin.skinObject);
  vanto.widgets.VantoSkinNormalization.normalizeSkin(copy);
  expect([copy, warnings(), takeErrors()]).toEqual([skin.skinObject, [], []]);
});

test('the getters return the parts of the skin, and create a missing part only once', () => {
  const { VantoSkinInterface } = vanto.widgets;
  const { skinObject } = skin;
  expect(VantoSkinInterface.getGeneral()).toBe(skinObject.general);
  expect(VantoSkinInterface.getWidgetGeneral()).toBe(skinObject.widgets);
  expect(VantoSkinInterface.getSkinObject('Button', 'important')).toMatchObject({ label: { fontWeight: 'bold' } });
  expect([VantoSkinInterface.getSkinName(), warnings()]).toEqual(['vtdefskin', []]);

  const { std } = skinObject.Button as { std: object };
  // Every object inherits a `toString`, so a plain property lookup would find a function. The name
  // has to count as missing, which gives the standard class and a warning.
  expect(VantoSkinInterface.getSkinObject('Button', 'toString')).toBe(std);
  // With `true` as the third argument, a missing class gives null and no warning; the list below
  // still has a single entry.
  expect(VantoSkinInterface.getSkinObject('Button', 'none', true)).toBeNull();
  expect(warnings()).toEqual([expect.stringContaining('skin class toString of widget Button')]);
  expect(['important', 'none'].map((name) => VantoSkinInterface.checkSkinClassExists('Button', name))).toEqual([
    true,
    false,
  ]);

  const made = VantoSkinInterface.getSkinClasses('MultiAutoComplete');
  expect(made?.std).toMatchObject({ optionsColor: '#333', frame: { frameType: 'Simple' } });
  // Creating the missing part logged the second warning. Asking for it again returns the stored
  // part, so the number stays at 2.
  expect([VantoSkinInterface.getSkinClasses('MultiAutoComplete'), warnings().length]).toEqual([made, 2]);
  expect(VantoSkinInterface.getSkinObject('Widget')).toBeUndefined();
  expect(takeErrors()).toEqual(['Skinnable class Widget is not valid']);
});

test('getIcon finds an icon by its set and its name', () => {
  const { VantoSkinInterface } = vanto.widgets;
  // The new set takes over the measures of the standard set, where an icon occupies 18 pixels. In
  // two dimensions "2_1" means column 2 and row 1, so "table:seat" is found at 2 × 18 = 36 from
  // the left and 1 × 18 = 18 from the top.
  (skin.skinObject.Icon as Record<string, object>).table = {
    ...(skin.skinObject.Icon as Record<string, object>).std,
    biDimensional: true,
    content: { seat: '2_1' },
  };
  const placeOf = (reference: string): unknown => {
    const icon = VantoSkinInterface.getIcon(...(reference.split(':') as [string, string]));
    // A result of false is passed on as it is, so an unknown icon can be told from one at position
    // 0.
    return icon && [icon.iconLeft, icon.iconTop, icon.cssClass];
  };
  expect(
    ['std:close', 'std:amn_air', 'checkBoxes:rb_normal', 'sortIndicator:si_ascending', 'table:seat'].map(placeOf),
  ).toEqual([
    [432, 0, 'xICNstd'],
    [0, 0, 'xICNstd'],
    [176, 0, 'xICNcheckBoxes'],
    [30, 0, 'xICNsortIndicator'],
    [36, 18, 'xICNtable'],
  ]);
  expect(['std:none', 'std:toString', 'none:close'].map(placeOf)).toEqual([false, false, false]);

  // Collects the strings in the skin that refer to an icon of these two sets. A match includes its
  // quotation marks, which `JSON.parse` removes before the lookup.
  const references = new Set(JSON.stringify(skin.skinObject).match(/"(std|dropdown):\w+"/g));
  expect([...references].filter((reference) => !placeOf(JSON.parse(reference)))).toEqual([]);
  // Without this, an expression that matches nothing would let the previous check pass.
  expect(references.size).toBeGreaterThan(10);
});

test('backgroundMacro writes a background with the full URL of its image', () => {
  const { VantoSkinInterface } = vanto.widgets;
  // An empty image leaves out the `url` part altogether.
  expect(VantoSkinInterface.backgroundMacro('red', '', 'repeat-x')).toBe('background: red repeat-x;');
  expect(VantoSkinInterface.backgroundMacro('red', 'DATA:x', 'repeat-x')).toContain('url(DATA:x) repeat-x;');
  // A relative path is completed with the folder of the skins, whereas the data URL above is used
  // unchanged. A PNG image also gets a GIF twin in a property with a leading underscore, which
  // only old versions of Internet Explorer read.
  expect(VantoSkinInterface.backgroundMacro('transparent', 'vtdefskin/sprites/list.png', 'no-repeat')).toBe(
    'background: transparent url(/source/css/vtdefskin/sprites/list.png) no-repeat;' +
      '_background-image: url(/source/css/vtdefskin/sprites/list.gif) !important;',
  );
});

test('preloadSkinImages loads all images of a skin, each of them once', () => {
  const { VantoSkinInterface } = vanto.widgets;
  // The image "a.gif" appears under two different keys in two widgets but is expected once. The
  // entries `bare` and `none` make sure that a class without images, or without any content, does
  // not stop the search.
  const element = VantoSkinInterface.preloadSkinImages({
    general: { imagesRoot: 'none' },
    widgets: { font: { size: 1 } },
    Div: {
      'vanto:skinNormalized': true,
      std: { states: { normal: { frameIcon: 'a.gif', frame: { spriteURLv: 'b.gif' } } } },
      bare: {},
      none: null,
    },
    Gauge: { std: { spriteUrl: 'a.gif' } },
    'vanto:skinNormalized': true,
  });
  // The expression keeps only the end of each URL, such as "a.gif", so the folder does not matter.
  const names = [...element.children].map((image) => /\w\.gif/.exec((image as HTMLElement).style.backgroundImage)?.[0]);
  expect([element.parentElement, names, takeErrors()]).toEqual([document.body, ['a.gif', 'b.gif'], []]);
  // The images were attached to the body of the page, so they are removed by hand.
  element.remove();
});
