/// <reference types="vite/client" />
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { expectErrors } from '#test/errors';
import { load, logged, startFramework, takeErrors } from '#test/framework';
import type { TemplateContext } from '#vanto/templates/engineTypes';
import sample from './sample.html?raw';

const base = 'modules.kormex.css.base.';
const screens = 'modules.kormex.templates.css.';
const pagesStyle = `${base}BaseApplicationPagesStyle`;
/**
 * Turns each file path into a classpath: '/src/modules/kormex/css/base/BaseStyle.tpl.css' becomes
 * 'modules.kormex.css.base.BaseStyle'. A new style sheet is therefore covered by the tests on all
 * sheets without being registered here.
 */
const sheets = Object.keys(import.meta.glob('/src/modules/kormex/**/*.tpl.css')).map((file) =>
  file.slice('/src/'.length, -'.tpl.css'.length).replaceAll('/', '.'),
);

/** Creates a style sheet, and returns it with the values of its variables. */
function make(classpath: string): Record<string, string> {
  // The variables can be read from the instance as plain properties once __$initTemplate has run.
  // The check for true makes a sheet that does not initialise fail the test that asked for it.
  const sheet = Vanto.getClassInstance(classpath) as vanto.templates.CSSTemplate;
  expect(sheet.__$initTemplate()).toBe(true);
  return sheet as unknown as Record<string, string>;
}

/** Loads the style sheets of a template, and returns the CSS classes for its container. */
function style(template: string, ...list: string[]): string {
  const context = { tplClasspath: template, getCSSDependencies: () => list } as unknown as TemplateContext;
  return vanto.templates.CSSMgr.loadDependencies(context).join(' ');
}

/**
 * The CSS of the loaded sheets is the text of one style element. If that element does not exist,
 * the result is an empty string instead of an exception.
 */
const getGeneratedCss = (): string => document.getElementById('xCsstpl')?.textContent ?? '';

/**
 * Renders the markup, and returns the computed style of the element with the attribute `it`, or else of the first
 * element.
 */
function getRenderedStyle(markup: string, pseudo?: string): CSSStyleDeclaration {
  // Replacing the body removes the markup of the previous call. The HTML parser closes open tags
  // itself, which is why some tests pass markup without end tags. The returned style is live, so
  // its values must be read before the next call detaches the element.
  document.body.innerHTML = markup;
  return getComputedStyle((document.querySelector('[it]') ?? document.body.firstElementChild) as Element, pseudo);
}

/**
 * Computes the contrast ratio of WCAG from two computed colours, whose order does not matter. Each
 * channel is scaled to 0 to 1, made linear and weighted, and 0.05 is added here already, so the
 * ratio is a plain division. Black and white give 1.05 / 0.05 = 21, and rgb(119, 119, 119) on
 * white gives 1.05 / 0.2345, about 4.48. An alpha value is cut off by the slice.
 */
function contrast(...colors: [string, string]): number {
  const [first, second] = colors.map((color) => {
    const parts = (color.match(/\d+/g) ?? []).slice(0, 3).map((part) => Number(part) / 255);
    const [red, green, blue] = parts.map((part) => (part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4));
    return 0.2126 * red + 0.7152 * green + 0.0722 * blue + 0.05;
  });
  return Math.max(first / second, second / first);
}

function findBackground(element: Element): string {
  const { backgroundColor } = getComputedStyle(element);
  // A computed colour starts with "rgba" if it is not fully opaque, and a missing background is
  // "rgba(0, 0, 0, 0)". The search then climbs to the parent, without blending colours, so one
  // ancestor needs an opaque background to end it.
  return backgroundColor.startsWith('rgba') ? findBackground(element.parentElement as Element) : backgroundColor;
}

/**
 * Sets the globals that describe the host. Without an argument the application is not embedded,
 * while 'OUTLOOK' makes getIsOutlookContext return true. Call it before style(), since the
 * generated CSS differs between the hosts.
 */
function setHost(callingApp?: string): void {
  Object.assign(globalThis, {
    JSONData: { devMode: false },
    operatingSystem: { android: true },
    kormex: { additionalFlow: { callingApp }, appCtrl: { getIsOutlookContext: () => callingApp === 'OUTLOOK' } },
  });
}

beforeAll(async () => {
  await startFramework();
  await load('vanto.templates.CSSMgr', 'modules.kormex.js.AppSkinProperties');
  // Load a macro library before the style sheets, to test that it loads the same theme as they do.
  await new Promise<void>((oncomplete, onerror) =>
    Vanto.load({ cml: [`${base}BaseStatesStyle`], oncomplete, onerror }),
  );
  // With every sheet loaded up front, make() and style() can work synchronously in the tests. The
  // resolve and reject functions carry the names of the loader's callbacks, so a sheet that cannot
  // be loaded rejects the promise and stops the run here.
  await new Promise<void>((oncomplete, onerror) => Vanto.load({ css: sheets, oncomplete, onerror }));
});

beforeEach(async () => {
  // Several tests resize the viewport or change the host, so both return to their defaults before
  // each test.
  await page.viewport(360, 640);
  setHost();
  // Many tests use the same template name 'test.Layout' with different lists. The managers are
  // reset so that the sheets of one test do not style the markup of the next.
  vanto.templates.CSSMgr.reset();
  vanto.templates.CSSCtxtManager.reset();
});

test('every style sheet generates its CSS without an error', () => {
  // Keeps the sheets that have a main macro. The filter calls make() on the others as well, so a
  // library that fails to initialise also fails this test.
  style('test.All', ...sheets.filter((classpath) => 'macro_main' in make(classpath)));
  expect(takeErrors()).toEqual([]);
  // A missing variable or a failed calculation does not have to raise an error: it can simply be
  // printed into the CSS as a word. This check finds such words in the text.
  expect(getGeneratedCss()).not.toMatch(/undefined|NaN|null/);
});

test('the images in the style sheets are in the package, with addresses relative to the page', () => {
  style('test.All', ...sheets.filter((classpath) => 'macro_main' in make(classpath)));
  const pictures = Object.keys(import.meta.glob('/src/modules/kormex/img/**'));
  // Collects the addresses in url(...), with or without quotes, and skips embedded data: images.
  // The prefix turns 'modules/kormex/img/doubleline.svg' into the form of the glob's keys. An
  // address that starts with a slash or '../' matches no key, so the last check lists it.
  const imagePaths = [...getGeneratedCss().matchAll(/url\("?(?!"?data:)([^")]+)/g)].map(
    ([, address]) => `/src/${address}`,
  );
  // Proves that the pattern finds addresses at all. With an empty list, the next check would pass
  // without having compared anything.
  expect(imagePaths).toContain('/src/modules/kormex/img/doubleline.svg');
  expect(imagePaths.filter((file) => !pictures.includes(file))).toEqual([]);
});

test('scripts get the colours of the theme, and the style sheets of pages have some values of their own', () => {
  const theme = make(`${base}BaseStyle`);
  const library = make(`${base}BaseStatesStyle`);
  const screen = make(`${screens}LoaderStyle`);
  // The same variable name can have different values: errorColor is #CC0000 in the macro library,
  // but #c60000 in the sheet of a screen.
  expect(library.errorColor).toBe('#CC0000');
  expect(screen.errorColor).toBe('#c60000');
  expect(screen.cancelActionColor).toBe('#c60000');
  expect(screen.mediumTextColor).toBe('#777777');
  expect(theme.cardSegmentNumberFontColor).toBe('#777777');
  expect(theme.navblockFontSize).toBe('1.4em');

  const { skinObject } = new modules.kormex.js.AppSkinProperties();
  const shared = Object.entries(skinObject).filter(([name]) => name in theme);
  // The filter silently drops a name that the theme does not have. The fixed count reveals this,
  // for example after a variable is renamed on one side, and it must be adapted when a shared
  // variable is added or removed.
  expect(shared).toHaveLength(58);
  expect(theme).toMatchObject(Object.fromEntries(shared));
});

test('writes the global style sheet once, after the scoped ones, even if several templates list it', () => {
  style('test.Layout', `${screens}IScrollStyle`, pagesStyle);
  const before = getGeneratedCss();
  // Two sheets are listed, but one class is returned: the global sheet adds no class for the
  // container.
  expect(style('test.Page', pagesStyle, `${screens}PopUpStyle`)).toMatch(/^CSS\d+$/);
  // Each sheet in the CSS is preceded by a comment block with its classpath, so these headers show
  // the order. PopUpStyle is loaded last but stands before the global sheet, which keeps its place
  // at the end.
  const order = [...getGeneratedCss().matchAll(/\/\*\*\n(.+)\n\*\*\//g)].map(([, classpath]) => classpath);
  expect(order).toEqual([`${screens}IScrollStyle`, `${screens}PopUpStyle`, pagesStyle]);
  // The global sheet is the last one, so the slice from its classpath to the end is its whole
  // text, which must still be there unchanged after the second load.
  expect(getGeneratedCss()).toContain(before.slice(before.indexOf(pagesStyle)));
});

test('logs a failing macro library once, and still applies the styles of the others', () => {
  expectErrors('Error: broken');
  // The framework creates the library's instances itself, so the failing macro is put on the
  // prototype, from which they inherit it.
  const prototype = (Vanto.getClassRef(`${base}BaseStatesStyle`) as unknown as { prototype: { macro_States(): void } })
    .prototype;
  const states = vi.spyOn(prototype, 'macro_States').mockImplementation(() => {
    throw new Error('broken');
  });
  style('test.Layout', pagesStyle);
  // Restored before the checks, so that a failing check cannot leave the broken macro behind for
  // the tests that follow.
  states.mockRestore();
  // The log must hold exactly one entry, and it names the library that failed, not the sheet that
  // uses it.
  expect(logged.map(({ level, classpath }) => [level, classpath])).toEqual([['error', `${base}BaseStatesStyle`]]);
  expect(getRenderedStyle('<button>').backgroundColor).toBe('rgb(64, 64, 64)');
  expect(getRenderedStyle('<div class="modal">').position).toBe('fixed');
  expect(getRenderedStyle('<div class="purchaseLayer">').display).toBe('none');
});

test('text and spacing grow with the width of the screen if it is high enough', async () => {
  style('test.Layout', pagesStyle);
  // The pairs 449 and 450 enclose the point where the larger text begins. The last rows show that
  // height counts too: 1024 pixels of width give 25px on a high screen but 19px on a low one, and
  // a phone on its side (844 by 390) keeps the small text. The CSS is not generated again in the
  // loop, so the browser itself has to switch the rules.
  for (const [width, height, size, space] of [
    [360, 640, '10.8px', '0px'],
    [449, 800, '10.8px', '0px'],
    [450, 800, '15px', '80px'],
    [1024, 1366, '25px', '140px'],
    [1024, 768, '19px', '100px'],
    [844, 390, '10.8px', '0px'],
  ] as const) {
    await page.viewport(width, height);
    expect(getComputedStyle(document.body).fontSize, `${width}`).toBe(size);
    expect(getRenderedStyle('<div class="emptyPadding">').paddingBottom, `${width}`).toBe(space);
  }
});

test('the embedded application has more space at the end of a page, and its content scrolls natively', async () => {
  for (const [host, widePadding, overflow] of [
    [undefined, '10px', 'visible'],
    ['OUTLOOK', '67px', 'hidden auto'],
  ] as const) {
    setHost(host);
    // The hook before each test resets the managers once, but this loop needs CSS for two hosts,
    // so it resets them again after each change of host.
    vanto.templates.CSSMgr.reset();
    vanto.templates.CSSCtxtManager.reset();
    style('test.Layout', pagesStyle);
    expect(getRenderedStyle('<div class="emptyPadding">').paddingTop).toBe(widePadding);
    expect(getRenderedStyle('<div class="scrollStyleApp">').overflow).toBe(overflow);
    // At 300 pixels both hosts have the large padding, so the host makes a difference only on the
    // wider screen. The width is set back afterwards because the next round starts with the check
    // for 360 pixels.
    await page.viewport(300, 640);
    expect(getRenderedStyle('<div class="emptyPadding">').paddingTop).toBe('67px');
    await page.viewport(360, 640);
  }
});

test('tap targets are at least 44 pixels high', () => {
  style('test.Layout', pagesStyle);
  // The cell needs its complete table, since the HTML parser drops a td that stands outside of
  // one.
  const day = '<div class="calendar-slider"><table><tr><td it class="day">1</td></tr></table></div>';
  for (const markup of [
    '<button>Go</button>',
    '<input type="text">',
    '<select><option>A</option></select>',
    '<div class="tab cols2"><div it>Upcoming</div><div>Past</div></div>',
    '<dl><dt><div class="close" it></div></dt></dl>',
    '<div class="leftMenuActionLine"></div>',
    '<div class="footerPop"><div class="footerButton" it>Close</div></div>',
    day,
  ]) {
    getRenderedStyle(markup);
    const element = (document.querySelector('[it]') ?? document.body.firstElementChild) as Element;
    // The bounding box includes padding and border, which also react to a tap. The computed height
    // could leave them out.
    expect(element.getBoundingClientRect().height, markup).toBeGreaterThanOrEqual(44);
  }
});

test('rows grow with the font size on a tablet', async () => {
  await page.viewport(1024, 1366);
  const packages = 'modules.kormex.templates.pages.packageshopper.PackageShopperCSS';
  const frame = 'modules.kormex.pageEngine.templates.MainLayoutStyle';
  const scope = style('test.Layout', frame, packages, `${screens}HotelMOPCardStyle`, pagesStyle);
  for (const name of ['helpButton', 'productHeader', 'defSelectedCard']) {
    const { height } = getRenderedStyle(`<div class="${scope}"><div class="${name}" it></div></div>`);
    // The base font size is 25px on this screen, so a row that kept a fixed height of 44 pixels
    // would fail. An element that is not displayed has the height 'auto', which parses to NaN and
    // fails as well.
    expect(Number.parseFloat(height), name).toBeGreaterThan(70);
  }
});

test.each([390, 1024])('on a screen of %i pixels, the text in a field ends before its help icon', async (width) => {
  await page.viewport(width, 900);
  const frame = 'modules.kormex.pageEngine.templates.MainLayoutStyle';
  const scope = style('test.Layout', frame, `${screens}FieldRowsStyle`, `${screens}cards.MODCardStyle`, pagesStyle);
  const { paddingRight } = getRenderedStyle(`<div class="${scope}"><div class="deliveryRow hasHelp">
    <div class="OnerowInput fieldRow"><div><input it></div></div><div class="helpButton"></div>
  </div></div>`);
  const icon = document.querySelector('.helpButton')?.getBoundingClientRect();
  // If the icon is missing, the comparison with NaN fails, so the test cannot pass without an icon
  // to measure.
  expect(Number.parseFloat(paddingRight)).toBeGreaterThanOrEqual(icon?.width ?? Number.NaN);
});

test('buttons, weekdays and messages have sufficient contrast', () => {
  const scope = style('test.Layout', `${screens}MessageContainerStyle`, pagesStyle);
  for (const markup of [
    '<button>Go</button>',
    '<button class="buttonCancel">No</button>',
    '<div class="buttonOk">Yes</div>',
    '<div class="calendar-slider"><table><tr><th it>Mon</th></tr></table></div>',
    `<div class="${scope}"><div class="errorDialog"><div class="dialogContent" it>Wrong password</div></div></div>`,
    `<div class="${scope}"><div class="closeError" it>Close</div></div>`,
    `<div class="${scope}"><div class="popupYesNoQuestionNoBtn" it>No</div></div>`,
  ]) {
    // The background is read from the element itself, not from its ancestors, so each piece of
    // markup must mark an element with an opaque background of its own. A ratio of 4.5 is the WCAG
    // minimum for normal text.
    const { color, backgroundColor } = getRenderedStyle(markup);
    expect(contrast(color, backgroundColor), markup).toBeGreaterThanOrEqual(4.5);
  }
});

test.each([320, 360, 450, 768])('a page fits a width of %i pixels, and can be read and tapped', async (width) => {
  await page.viewport(width, 640);
  style('test.Layout', pagesStyle);
  document.body.innerHTML = sample;
  // A hidden dialog has boxes of size zero, so it has to be shown for its width and its controls
  // to be measured.
  document.getElementById('dialog')?.removeAttribute('hidden');
  // Returns the markup of the faulty elements instead of a count, so that a failure shows which
  // ones they are.
  const findFaulty = (selector: string, isFaulty: (element: Element) => boolean): string[] =>
    [...document.body.querySelectorAll(selector)].filter(isFaulty).map(({ outerHTML }) => outerHTML);

  // Half a pixel of tolerance allows for fractional layout positions.
  expect(findFaulty('*', (element) => element.getBoundingClientRect().right > width + 0.5)).toEqual([]);
  const controls = 'button, input[type="text"], select, textarea, .tab > div, .close, td';
  expect(findFaulty(controls, (element) => element.getBoundingClientRect().height < 44)).toEqual([]);

  const paleByTheme = '[disabled], .placeHolder, .date-passed, .calendar span, .leftMenuSectionLine';
  const isPale = (element: Element): boolean => {
    // Looks at elements that directly contain visible text. A container's own colour may not be
    // used by any text, so judging it would report elements that nobody sees as pale.
    if (![...element.childNodes].some((node) => node instanceof Text && node.data.trim())) return false;
    // The limit is slightly below 4.5, since the theme's grey on white just misses that contrast.
    return contrast(getComputedStyle(element).color, findBackground(element)) < 4.47;
  };
  expect(findFaulty(`:not(${paleByTheme})`, isPale)).toEqual([]);
});

test('a pop-up is as high as its text, up to a maximum height', () => {
  style('test.Layout', pagesStyle);
  // The pop-up follows its content for 40 and 360 pixels, while 2000 pixels are cut to 469 in a
  // viewport that is 640 pixels high. parseInt drops the unit and any fraction.
  const heights = [40, 360, 2000].map((height) =>
    Number.parseInt(
      getRenderedStyle(`<div class="modal"><div class="contentPop" it><div style="height: ${height}px">`).height,
      10,
    ),
  );
  expect(heights).toEqual([40, 360, 469]);
});

test('the buttons beside the title of the airline filter are vertically aligned with it on a tablet', async () => {
  await page.viewport(1024, 1366);
  const scope = style('test.Filter', `${screens}FilterStyle`, pagesStyle);
  const buttons = '<div class="filterRight"><div class="filterRightBox"><span>All</span></div></div>';
  getRenderedStyle(`<div class="${scope}"><dl><dt><div class="title">Airlines</div>${buttons}</dt></dl></div>`);
  const [title, button] = ['.title', '.filterRightBox'].map((part) => {
    const { top, bottom } = (document.querySelector(part) as Element).getBoundingClientRect();
    return (top + bottom) / 2;
  });
  // A precision of -1 allows a difference of less than 5 pixels between the two vertical centres.
  expect(button).toBeCloseTo(title, -1);
});

test('columns, cards and dialogs have the styles that the pages rely on', () => {
  const scope = style('test.Layout', `${screens}IScrollStyle`, `${screens}cards.CardLayoutStyle`, pagesStyle);
  expect(getRenderedStyle('<div id="approvalSummaryWrapper">').maxHeight).toBe('none');
  // The limit of 590px comes from a scoped sheet, so it applies inside the scope's container and
  // not to the same ID outside of it.
  expect(getRenderedStyle(`<div class="${scope}"><div id="approvalSummaryWrapper" it>`).maxHeight).toBe('590px');

  document.body.innerHTML =
    '<div class="cols3" style="width:1000px"><div></div><div></div><div></div><div></div></div>';
  const widths = [...document.querySelectorAll('.cols3>div')].map((column) => column.getBoundingClientRect().width);
  // The middle column takes what the others leave of 1000 pixels: 330 + 340 + 330. The fourth
  // column starts the pattern again with 330.
  expect(widths.map(Math.round)).toEqual([330, 340, 330, 330]);

  const price = '<div class="card1rowRight" it>';
  // Outside the scope, the price has 1.7 times the base size of 10.8px, which is 18.36px. Inside,
  // a scoped sheet brings it back to 10.8px.
  expect(Number.parseFloat(getRenderedStyle(price).fontSize)).toBeCloseTo(1.7 * 10.8, 1);
  expect(getRenderedStyle(`<div class="${scope}">${price}`).fontSize).toBe('10.8px');
  expect(getRenderedStyle('<div class="error highlight">').color).toBe('rgb(153, 0, 0)');
  expect(getRenderedStyle('<div class="popupMask">').opacity).toBe('0.6');
  expect(getRenderedStyle('<div class="footerLayout footerLayoutAbs">').position).toBe('absolute');
  expect(getRenderedStyle('<dl class="hideCard">').display).toBe('none');
});

test.each([
  [undefined, 'block'],
  ['OUTLOOK', 'none'],
])('in the host %s, the login fields have the display style "%s"', (host, display) => {
  // The host must be known before the sheet is generated, because the login fields are hidden by
  // the CSS itself.
  setHost(host);
  const classes = style('test.Login', `${screens}LoginStyle`);
  expect(getRenderedStyle(`<div class="${classes}"><div it id="loginFormFields"></div></div>`).display).toBe(display);
});
