/*
 * Checks how incomplete skin data is completed: values are inherited between states and classes,
 * gaps are filled with defaults, and mistakes are logged. Normalising works on the given object
 * and marks it, so that a second call leaves it alone. No skin script is loaded here, which the
 * last test depends on, because it looks at what happens when a widget finds no skin. Errors and
 * warnings are checked separately, since only some mistakes count as errors.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { load, logged, startFramework, takeErrors } from '#test/framework';
import type { SkinClasses, SkinObject } from '#vanto/widgets/SkinRecords';

beforeAll(async () => {
  await startFramework();
  await load('vanto.widgets.VantoSkinNormalization');
});
beforeEach(() => {
  logged.length = 0;
});

const warnings = (): string[] => logged.filter(({ level }) => level === 'warn').map(({ message }) => message);
/**
 * The result is null for a widget that has no skin, which the cast hides from the callers.
 */
const normalize = (widget: string, skinClasses?: SkinClasses): SkinClasses =>
  vanto.widgets.VantoSkinNormalization.normalizeWidget(widget, skinClasses) as SkinClasses;

test('a state inherits from the same state of the standard class, then from the normal states, then from the defaults', () => {
  const { std, important } = normalize('Button', {
    std: {
      sprType: 4,
      states: {
        normal: { sprWidth: 17, frame: { sprHeight: 25, color: 'black' } },
        msover: { frame: { color: 'blue' } },
      },
    },
    important: {
      label: { fontWeight: 'bold' },
      states: { normal: { frame: { color: 'red', spcLeft: 8 } }, msdown: { sprIdx: 1 } },
    },
  });
  const { normal, msover, msdown } = important.states ?? {};
  // The standard class sets `sprType` 4 outside its frame, and `important` inherits it. It selects
  // the frame type and ends up inside the frame.
  expect(important).toMatchObject({ label: { fontWeight: 'bold' }, frame: { frameType: 'FixedHeight', sprType: 4 } });
  // Each value has another origin: "blue" is from the standard `msover` and beats the red of the
  // class's own normal state, 8 is from that normal state, 17 and 25 are from the standard normal
  // state, and the spacing of 2 is a default.
  expect(msover.frame).toMatchObject({ color: 'blue', spcLeft: 8, sprWidth: 17, sprHeight: 25, sprSpacing: 2 });
  // The standard class has no `msdown`, so this state equals the normal state of its own class
  // apart from the index it sets itself.
  expect(msdown).toEqual({ frame: { ...normal.frame, sprIdx: 1 } });
  expect(normal.frame).toMatchObject({ color: 'red', sprWidth: 17, skipLeftBorder: false });
  expect(std).toMatchObject({ label: { fontWeight: 'normal' }, simpleHTML: false });
  expect(std.states?.normal).toEqual({ frame: expect.objectContaining({ sprWidth: 17 }) });
  // The type has moved into the frame and is gone from the class. The standard `msdown` was not
  // given at all and takes its black from the normal state.
  expect([std.sprType, std.states?.msdown.frame?.color, warnings()]).toEqual([undefined, 'black', []]);
});

// The rows show the order of precedence: `simpleHTML` beats a named frame type, a named type beats
// `sprType`, and without any of them the frame is simple.
test.each([
  [{}, 'Simple'],
  [{ frame: { frameType: 'Table' }, sprType: 4 }, 'Table'],
  [{ frame: { sprType: 3 } }, 'Table'],
  [{ frame: { frameType: 'Table' }, simpleHTML: true }, 'SimpleHTML'],
])('the skin class %o has a frame of the type %s', (std, type) => {
  expect(normalize('Button', { std }).std.frame?.frameType).toBe(type);
});

test('an unknown frame type or widget logs an error, and a missing standard class or unknown fields log a warning', () => {
  // The unknown number is kept in the frame, but the frame falls back to the simple type.
  expect(normalize('Button', { std: { sprType: 9 } }).std.frame).toEqual({ frameType: 'Simple', sprType: 9 });
  expect(takeErrors()).toEqual(['Frame type 9 is not valid in widget Button, skin class std.']);
  expect([normalize('Widget'), takeErrors()]).toEqual([null, ['Skinnable class Widget is not valid']]);

  // There is no standard class, so one is added behind the existing keys. The key starting with
  // "vanto:" is not treated as a skin class, and the unknown colour is reported but kept.
  const link = normalize('Link', { other: { color: 'red' }, 'vanto:note': {} });
  expect([link.other, Object.keys(link)]).toEqual([
    { color: 'red', states: { hover: {}, focus: {}, normal: {} } },
    ['other', 'vanto:note', 'std', 'vanto:skinNormalized'],
  ]);
  expect(warnings()).toEqual([
    expect.stringContaining('no skin configuration for skin class std of widget Link'),
    expect.stringMatching(/^Error while normalizing widget Link:\n In skin class other:\n {2}Property 'color'/),
  ]);
  // The mark set by the first call makes the second return the same object without further work.
  expect(normalize('Link', link)).toBe(link);
});

test('an icon set inherits nothing from the standard set', () => {
  const { small } = normalize('Icon', { std: { spriteURL: 'std.gif', iconWidth: 16 }, small: { iconWidth: 8 } });
  expect(small).toMatchObject({ iconWidth: 8, content: {}, biDimensional: false });
  // With the inheritance used for other widgets, the URL of the standard set would appear here. An
  // icon position only makes sense with the image of its own set.
  expect(small.spriteURL).toBeUndefined();
});

test('normalizeSkin completes a whole skin, and does nothing when it is called again', () => {
  const { VantoSkinNormalization } = vanto.widgets;
  const marked = { std: {}, 'vanto:skinNormalized': true };
  const skin: SkinObject = { Link: marked, Unknown: {}, 'vanto:container': {}, widgets: { font: { size: 11 } } };
  expect(VantoSkinNormalization.normalizeSkin(skin)).toBe(skin);
  // Only `Unknown` is reported: the "vanto:" key is not looked up as a widget, and neither is
  // `widgets`, which holds general settings.
  expect(takeErrors()).toEqual(['Skinnable class Unknown is not valid']);
  expect(skin).toMatchObject({
    Link: { std: {} },
    Unknown: null,
    widgets: { font: { size: 11 }, anchor: { states: { hover: {} } } },
    general: {
      imagesRoot: 'css/',
      font: {},
      overlay: { backgroundColor: '#ddd', opacity: 100, borderTopLeftRadius: 0 },
      dialogMask: { opacity: 40 },
    },
  });
  // The skin as a whole is marked by now, so the call returns early, with undefined instead of the
  // skin.
  expect(VantoSkinNormalization.normalizeSkin(skin)).toBeUndefined();
  // A value of the wrong type is logged as a warning and does not throw.
  VantoSkinNormalization.normalizeGeneral({ overlay: { opacity: 'much' } }, 'PageGeneralCfg');
  expect(warnings()).toEqual([
    expect.stringMatching(/^Error while normalizing general skin properties:\n Invalid type/),
  ]);
});

test('on a page without a skin, loading a widget logs an error, and the default values are used', async () => {
  await load('vanto.widgets.Widget');
  // The errors are taken here so that the last check can show that reading the defaults adds no
  // new ones.
  expect(takeErrors()).toEqual([expect.stringContaining('There is no skin available')]);
  const { VantoSkinInterface } = vanto.widgets;
  expect(VantoSkinInterface.getGeneral()).toMatchObject({ imagesRoot: 'css/' });
  expect([VantoSkinInterface.checkSkinClassExists('Button', 'std'), takeErrors()]).toEqual([true, []]);
});
