/*
 * Calls the icon macros of a template library and checks the graphics they write, either as inline
 * SVG or as canvases for old Android web views. The library's output function is replaced, so
 * markup collects in `written`, and tests put it into the page themselves. Browser data has to be
 * set before `createLibrary`, as the tests of old web views do. Canvases are painted later and not
 * during the macro call, so those tests wait for pixels.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { icons } from '#kormex/templates/lib/icons';
import { startFramework, takeErrors } from '#test/framework';

type Library = modules.kormex.templates.lib.SvgResourcesScript;
/**
 * `ico_stops_empty2` is left out because it takes two numbers, while the macros called through
 * this type get a size name.
 */
type IconMacro = `macro_${Exclude<keyof typeof icons, 'ico_stops_empty2'>}`;

const libraryPath = 'modules.kormex.templates.lib.SvgResources';
const logInfo = vi.fn();
let written = '';

beforeAll(async () => {
  // The global object exists before the framework and the library are loaded, so the log function
  // is there for them from the start.
  Object.assign(globalThis, { kormex: { appCtrl: { logInfo } } });
  await startFramework();
  const classes = ['modules.kormex.templates.lib.CanvasRenderer'];
  // Turns the two callbacks into a promise: `oncomplete` resolves it, and `onerror` rejects it and
  // makes the setup fail.
  await new Promise((oncomplete, onerror) => Vanto.load({ tml: [libraryPath], classes, oncomplete, onerror }));
});

beforeEach(() => {
  written = '';
  logInfo.mockClear();
  document.body.innerHTML = '';
});

afterEach(() => {
  vi.unstubAllGlobals();
  // These properties are assigned to a shared object, which `unstubAllGlobals` does not restore,
  // so they are reset by hand.
  Object.assign(vanto.core.Browser, { isAndroid: false, osVersion: '' });
});

function createLibrary(): Library {
  const library = Vanto.getClassInstance(libraryPath) as Library;
  // Appends to `written` instead of the page. The text builds up over several macro calls until
  // `show` or a test clears it.
  library.__$write = (text) => {
    written += text;
  };
  expect(library.__$initTemplate()).toBe(true);
  return library;
}

/** Inserts the output of `write` into an element with a fill colour and a font size, and returns the graphic. */
function show(write: () => void): SVGSVGElement {
  written = '';
  write();
  // With a font size of 10px, 1em is 10 pixels. The unusual fill colour makes it recognisable
  // whether a shape inherits its colour.
  document.body.innerHTML = `<div style="font-size: 10px; fill: rgb(1, 2, 3)">${written}</div>`;
  return document.querySelector('svg') as SVGSVGElement;
}

/**
 * Computed styles give colours as rgb() however they were written, one entry per path or text in
 * document order.
 */
const fills = (svg: SVGSVGElement): string[] =>
  [...svg.querySelectorAll('path, text')].map((shape) => getComputedStyle(shape).fill);

test('the SVG element has the width and height of the named size', () => {
  const library = createLibrary();
  library.macro_newSvg('normal');
  expect(written).toBe(
    '<svg version="1.1" xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" x="0px" y="0px" width="2.8em" height="2.8em" viewBox="0 0 500 500" enable-background="new 0 0 500 500" xml:space="preserve" aria-hidden="true"></svg>',
  );
  // A numeric size is divided by ten, so '25' gives 2.5em. An unknown or missing size gives no
  // width attribute at all.
  for (const [size, width] of [
    ['xxsmall', '1em'],
    ['25', '2.5em'],
    ['xlarge', '6em'],
    ['huge', null],
    [undefined, null],
  ] as const) {
    expect(show(() => library.macro_arrow_up(size)).getAttribute('width')).toBe(width);
  }
  // Here the first number is the width in em. A zero leaves the height out too, although the
  // second number is 3.
  expect(show(() => library.macro_ico_stops_empty2(3, 2)).getAttribute('width')).toBe('3em');
  expect(show(() => library.macro_ico_stops_empty2(0, 3)).hasAttribute('height')).toBe(false);
});

test('every icon is well-formed and stays within its view box', () => {
  const library = createLibrary();
  const drawings = new Set<string>();
  // `for...in` also visits inherited members, so macros defined on the prototype are included. The
  // pattern below skips helpers such as `macro_newSvg`.
  for (const member in library) {
    if (!/^macro_(ico|Ico|[a-z]+_|star|loading|expandArrow|collapseArrow)/.test(member)) continue;
    const svg = show(() => library[member as IconMacro]('normal', 'red'));
    // XML parsing is stricter than HTML parsing: an unclosed tag or unquoted attribute yields a
    // `parsererror` element.
    expect(new DOMParser().parseFromString(written, 'image/svg+xml').querySelector('parsererror'), member).toBeNull();
    const { x, y, width, height } = svg.getBBox();
    const box = svg.viewBox.baseVal;
    // The larger of the two ratios must exceed 0.3, so in a view box of 500 units an icon needs a
    // side of more than 150.
    expect(Math.max(width / box.width, height / box.height), member).toBeGreaterThan(0.3);
    // The smallest distance to the four edges may be slightly negative: -1 passes, -2 fails. The
    // soft check lets the loop continue, so one run reports each icon that sticks out.
    expect.soft(Math.min(x, y, box.width - x - width, box.height - y - height), member).toBeGreaterThan(-2);
    drawings.add(svg.innerHTML);
  }
  // Equal drawings count once in the set. The minimum also catches a pattern that matches too few
  // macros, for which the loop would pass without testing much.
  expect(drawings.size).toBeGreaterThan(100);
});

test('icons inherit the fill colour unless they have their own', () => {
  const library = createLibrary();
  const inherited = 'rgb(1, 2, 3)';
  const grey = 'rgb(120, 120, 120)';
  for (const [icon, expected] of [
    ['ico_air', [inherited]],
    ['IcoFacilityBAR', [grey]],
    ['IcoAwardHotel', [grey]],
    ['ico_add_air_withbg', [inherited, 'rgb(255, 255, 255)']],
    ['policy_out', ['rgb(215, 0, 0)', 'rgb(255, 255, 255)']],
    ['star_prefered_not', [inherited, 'rgb(192, 32, 38)']],
    ['ico_calendar_empty_New', [inherited, 'rgb(51, 51, 51)']],
  ] as const) {
    // Two expected colours mean two shapes, so this also checks how many shapes the icon has.
    expect(fills(show(() => library[`macro_${icon}`]('small'))), icon).toEqual(expected);
  }
  // The hexadecimal pairs ef, 40 and 45 are 239, 64 and 69.
  expect(fills(show(() => library.macro_ico_error_message('normal', '#ef4045')))).toEqual(['rgb(239, 64, 69)']);
});

test('some icons have root attributes of their own, regardless of the size', () => {
  const library = createLibrary();
  // The values after the name follow the order of the attribute list below: width, height, view
  // box, class. Null means that the attribute is absent.
  for (const [icon, ...expected] of [
    ['ico_back', null, null, '0 0 500 500', null],
    ['ico_contact_info', '500px', '500px', '0 0 500 500', null],
    ['ico_air_trip_finish', '50', '50', '0 0 500 500', null],
    ['ico_sliderUp', '100%', '24px', '0 0 24 24', null],
    ['ico_more_options_plus', null, null, '0 0 24 24', 'expansionIcon'],
  ] as const) {
    const svg = show(() => library[`macro_${icon}`]('large'));
    const found = ['width', 'height', 'viewBox', 'class'].map((name) => svg.getAttribute(name));
    expect(found, icon).toEqual(expected);
  }
});

test('shows texts from the caller as text, not as markup', () => {
  const library = createLibrary();
  const svg = show(() => library.macro_ico_bag_allowance_icon('small', '<b>2</b> & "3"'));
  expect(svg.textContent).toBe('<b>2</b> & "3"');
  // Zero is a valid text and must not be dropped like a missing one.
  expect(show(() => library.macro_ico_calendar_empty_New('small', 0)).textContent).toBe('0');
  expect(show(() => library.macro_ico_info_message('small', '"><script>')).querySelector('script')).toBeNull();
});

test('logs the error of a failing icon instead of throwing it', () => {
  const library = createLibrary();
  // The output function throws in the middle of the macro, and the call below still has to return
  // normally.
  library.__$write = () => {
    throw new Error('closed');
  };
  library.macro_ico_air('small');
  expect(takeErrors()).toEqual([expect.stringContaining("Uncaught exception in macro 'ico_air'")]);
});

// The version matters on Android alone: 4.2.3 is too old and 4.4 is new enough, while another
// system with version 2.3 still gets inline SVG.
test.for([
  [true, '2.3.6', false],
  [true, '4.2.3', false],
  [true, '4.4', true],
  [false, '2.3', true],
] as const)('decides whether to use inline SVG (Android: %s, version: %s): %s', ([isAndroid, osVersion, expected]) => {
  Object.assign(vanto.core.Browser, { isAndroid, osVersion });
  expect(createLibrary().isSvgCapable).toBe(expected);
});

test('old web views get canvases, which are painted once the page shows them', async () => {
  Object.assign(vanto.core.Browser, { isAndroid: true, osVersion: '2.3.6' });
  // With a ratio of 1, a canvas has as many pixels as its size on the page, which gives the 28 and
  // 20 expected below.
  vi.stubGlobal('devicePixelRatio', 1);
  const library = createLibrary();
  library.macro_ico_more('normal');
  library.macro_ico_sliderUp('small', 'rgb(255, 0, 0)');
  library.macro_ico_tag();
  // The three canvases are waiting at this point. Nothing has been painted or logged, because they
  // are not in the page yet.
  expect(library.contextList).toHaveLength(3);
  expect(logInfo).not.toHaveBeenCalled();
  document.body.innerHTML = `<div style="fill: rgb(0, 0, 255)">${written}</div>`;

  const canvases = [...document.querySelectorAll('canvas')];
  expect(canvases.map(({ width, height }) => [width, height])).toEqual([
    [28, 28],
    [20, 20],
    [28, 28],
  ]);
  // Reads one pixel in the middle column, 8 pixels from the top, as red, green, blue and alpha.
  const middle = (canvas: HTMLCanvasElement): number[] => [
    ...(canvas.getContext('2d') as CanvasRenderingContext2D).getImageData(canvas.width / 2, 8, 1, 1).data,
  ];
  await vi.waitFor(() => expect(middle(canvases[0])).toEqual([0, 0, 255, 255]));
  await vi.waitFor(() => expect(middle(canvases[1])[0]).toBe(255));
  const painted = logInfo.mock.calls.map(([text]) => /ico_[a-zA-Z]+/.exec(text)?.[0]);
  // The log shows that the icons are painted in the reverse of the order in which they were
  // written.
  expect(painted).toEqual(['ico_tag', 'ico_sliderUp', 'ico_more']);

  written = '';
  library.macro_ico_more('normal');
  // The markup stays out of the page for 50 ms, so painting must not be given up when the canvas
  // cannot be found at first. An alpha of 255 then shows that it was painted.
  await new Promise((resolve) => setTimeout(resolve, 50));
  document.body.innerHTML = written;
  await vi.waitFor(() => expect(middle(document.querySelector('canvas') as HTMLCanvasElement)[3]).toBe(255));
});

test('a canvas has the colours of the style sheets and the resolution of the screen', async () => {
  Object.assign(vanto.core.Browser, { isAndroid: true, osVersion: '2.3.6' });
  vi.stubGlobal('devicePixelRatio', 3);
  const library = createLibrary();
  library.macro_ico_more('normal');
  library.macro_ico_policy_tick('small');
  // The page may be removed before its icons are painted.
  library.macro_ico_air('small');
  // Disposing the library before its canvases are in the page must not cancel the painting.
  library.$dispose();
  // The rule applies to paths inside an svg, so a green canvas shows that such rules are taken
  // into account. The last check makes sure that no svg element is left in the page.
  document.body.innerHTML = `<style>.button svg path { fill: #0f0 }</style><div class="button">${written}</div>`;
  const [plus, tick, gone] = document.querySelectorAll('canvas');
  // One canvas is missing when painting starts, and the other two have to be painted nevertheless.
  gone.remove();

  const pixel = (canvas: HTMLCanvasElement, x: number, y: number): number[] => [
    ...(canvas.getContext('2d') as CanvasRenderingContext2D).getImageData(x, y, 1, 1).data,
  ];
  await vi.waitFor(() => expect(pixel(plus, 42, 80)).toEqual([0, 255, 0, 255]));
  // At a ratio of 3, the canvas has 28 × 3 = 84 pixels across but still takes up 28 on the page.
  expect([plus.width, plus.clientWidth, plus.clientHeight]).toEqual([84, 28, 28]);
  await vi.waitFor(() => expect(pixel(tick, 30, 58)[2]).toBeGreaterThan(140));
  expect(document.querySelector('svg')).toBeNull();
});
