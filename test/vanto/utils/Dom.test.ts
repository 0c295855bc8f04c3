/*
 * Runs the helper methods of vanto.utils.Dom against real browser layout: walking through
 * elements, changing markup, measuring and scrolling. One framework start serves the whole run; a
 * test that needs markup puts it into the body with show and looks up elements by id with get. The
 * cleanup scrolls back to the origin, empties the body and requires that no logged error is left,
 * so a test that provokes errors has to collect them with takeErrors itself. Expected coordinates
 * follow from the pixel sizes in the markup.
 */
import { beforeAll, beforeEach, describe, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';

const get = (id: string): HTMLElement => document.getElementById(id) as HTMLElement;

function show(markup: string): void {
  document.body.innerHTML = markup;
}

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.Dom', 'vanto.utils.Delegate');
  // The expected coordinates count from the corner of the page, and the browser's default body
  // margin would shift them.
  document.body.style.margin = '0';
});

// The outer function does nothing but return the inner one, which Vitest runs as the cleanup after
// the test.
beforeEach(() => () => {
  scrollTo(0, 0);
  document.body.innerHTML = '';
  expect(takeErrors()).toEqual([]);
});

test('the methods for children and siblings skip texts and comments', () => {
  const { Dom } = vanto.utils;
  show('<ul id="list">text<li id="a"></li> <li id="b"></li><!-- --><li id="c"></li>text</ul>');
  const list = get('list');
  expect([0, 2, 3].map((index) => Dom.getDomElementChild(list, index)?.id)).toEqual(['a', 'c', undefined]);
  // With true as the third argument, the index counts from the end, so 0 gives c.
  expect([Dom.getDomElementChild(list, 0, true)?.id, Dom.getDomElementChildReverse(list, 2)?.id]).toEqual(['c', 'a']);
  expect(Dom.getDomElementChild(null, 0)).toBeNull();
  // A count of 0 returns the element itself, and three steps from a lead past c, the last element.
  expect([0, 1, 2, 3].map((count) => Dom.getNextSiblingElement(get('a'), count)?.id)).toEqual([
    'a',
    'b',
    'c',
    undefined,
  ]);
  expect(Dom.getPreviousSiblingElement(get('c'))?.id).toBe('b');
});

test('isAncestor ignores everything above the body, and isInDom returns false for a removed element', () => {
  const { Dom } = vanto.utils;
  show('<p id="p"><b id="b"></b></p>');
  const { body, documentElement } = document;
  const candidates = [get('b'), get('p'), body, documentElement, document];
  // An element counts as its own ancestor, and the body is the highest node accepted.
  expect(candidates.map((node) => Dom.isAncestor(get('b'), node))).toEqual([true, true, true, false, false]);
  // The reference has to be taken before the removal, because get can't find the element
  // afterwards.
  const detached = get('p');
  detached.remove();
  expect([Dom.isInDom(body), Dom.isInDom(detached), Dom.isInDom(null)]).toEqual([true, false, false]);
  expect(Dom.isAncestor(detached.firstChild, detached)).toBe(true);
});

describe('changing the markup', () => {
  test('replaceHTML raises a "contentchange" event for the enclosing delegated handlers', () => {
    const { Delegate, Dom } = vanto.utils;
    const types: string[] = [];
    const id = Delegate.add({ fn: (event: vanto.DomEvent) => types.push(event.type), scope: {} });
    show(`<table ${Delegate.getMarkup(id)}><tbody id="rows"></tbody></table>`);
    expect(Dom.replaceHTML('rows', '<tr><td>1</td></tr>')).toBe(get('rows'));
    // The HTML parser drops a tr outside a table context, so this shows that the markup was parsed
    // as content of the tbody.
    expect(get('rows').firstElementChild?.tagName).toBe('TR');
    expect(types).toEqual(['contentchange']);
    Delegate.remove(id);

    expect(Dom.replaceHTML('none', 'text')).toBeNull();
    // An unknown id gives null and a logged message, which has to be collected here or the cleanup
    // fails.
    expect(takeErrors()).toEqual(["Missing div 'none' in DOM."]);
  });

  test('insertAdjacentHTML and insertAdjacentElement support the same four positions', () => {
    const { Dom } = vanto.utils;
    show('<div><i id="i">-</i></div>');
    // Both calls insert directly at the named edge of the i element. For 'afterBegin', its text
    // '-' becomes '1-' and then '(1)1-', so the later insertion comes first; for 'beforeEnd', '2'
    // and then '(2)' are appended in call order.
    for (const [index, position] of (['beforeBegin', 'afterBegin', 'beforeEnd', 'afterEnd'] as const).entries()) {
      Dom.insertAdjacentHTML(get('i'), position, `<b>${index}</b>`);
      Dom.insertAdjacentElement(get('i'), position, document.createTextNode(`(${index})`));
    }
    expect(document.body.textContent).toBe('0(0)(1)1-2(2)(3)3');
    Dom.insertAdjacentHTML(get('i'), 'beforebegin' as never, 'x');
    Dom.insertAdjacentElement(get('i'), 'inside' as never, document.createElement('b'));
    // Position names are case-sensitive, so 'beforebegin' is refused too. The comparison stops
    // after 28 characters because the messages continue with more text.
    expect(takeErrors().map((message) => message.slice(0, 28))).toEqual([
      'Invalid position beforebegin',
      'Invalid position inside. Exp',
    ]);
  });
});

describe('on a scrolled page', () => {
  test('getGeometry returns a position in the viewport, and fitInViewport one on the page', () => {
    const { Dom } = vanto.utils;
    show(
      '<div style="height: 700px"></div><div id="e" style="width: 50px; height: 20px"></div><div style="height: 5000px">',
    );
    scrollTo(0, 500);
    expect(Dom._getDocumentScroll()).toEqual({ scrollLeft: 0, scrollTop: 500 });
    expect(Dom.getGeometry(get('e'))).toEqual({ x: 0, y: 200, width: 50, height: 20 });
    expect(Dom.getFullPageSize().height).toBe(5720);
    // The body is reported at y 0 although the page is scrolled by 500, unlike the element above,
    // which moves from 700 to 200.
    expect(Dom.getGeometry(document.body)).toMatchObject({ x: 0, y: 0, height: 5720 });

    const size = { width: 10, height: 10 };
    const { height, width } = Dom.getViewportSize();
    // These positions are page coordinates: 499 is one pixel above the visible area, which starts
    // at 500. The next box ends at 490 + height + 10, exactly on the lower edge, and still counts
    // as visible.
    expect(Dom.isInViewport({ top: 499, left: 0 }, size)).toBe(false);
    expect(Dom.isInViewport({ top: 490 + height, left: 0 }, size)).toBe(true);
    expect(Dom.fitInViewport({ top: 0, left: 5000 }, size)).toEqual({ top: 500, left: width - 10 });
    // For a box higher than the viewport the result is 0, not a negative top.
    expect(Dom.fitInViewport({ top: 600, left: 0 }, { width: 10, height: 9000 }).top).toBe(0);
    expect(Dom.fitInside({ x: 0, y: 0 }, Dom.VIEWPORT)).toEqual({ top: 500, left: 0 });
    // The box leaves 11 pixels of height free. Half of that, rounded down to 5, is added to the
    // scroll position 500.
    expect(Dom.centerInViewport({ width, height: height - 11 })).toEqual({ top: 505, left: 0 });
  });
});

// Inside its 5px border the container shows x from 5 to 105. With left at 70 the element starts at
// 75, so 30 of its 50 pixels are visible. At 100 it just touches the edge and gives a record of
// width 0, while one pixel further gives null.
test.each<[string, number, object | null]>([
  ['inside', 10, { x: 15, y: 5, width: 50, height: 20 }],
  ['half outside', 70, { x: 75, y: 5, width: 30, height: 20 }],
  ['at the edge', 100, { x: 105, y: 5, width: 0, height: 20 }],
  ['outside', 101, null],
  ['outside on the other side', -51, null],
])('getGeometry returns the visible part of an element %s of its scroll container', (_name, left, geometry) => {
  show(`<div style="overflow-x: auto; overflow-y: hidden; width: 100px; height: 50px; border: 5px solid">
    <p id="e" style="position: relative; margin: 0; left: ${left}px; width: 50px; height: 20px"></p></div>`);
  expect(vanto.utils.Dom.getGeometry(get('e'))).toEqual(geometry);
});

test('fitInside moves a box into another one, and isInside checks whether it is inside', () => {
  const { Dom } = vanto.utils;
  const container = { x: 0, y: 0, width: 100, height: 100 };
  expect(Dom.fitInside({ x: 90, y: 0, width: 20, height: 10 }, container)).toEqual({ left: 80, top: 0 });
  // A box wider than its container is aligned at the right edge, which gives 100 - 120 = -20.
  expect(Dom.fitInside({ x: 10, y: -5, width: 120, height: 10 }, container)).toEqual({ left: -20, top: 0 });
  // A missing width or height counts as 0, and the far edge still belongs to the container.
  expect(Dom.isInside({ x: 100, y: 100 }, container)).toBe(true);
  expect(Dom.isInside({ x: 99, y: 0, width: 2 }, container)).toBe(false);
});

test('calculatePosition subtracts the scroll positions of the enclosing elements', () => {
  show(`<div><div id="scroller" style="position: relative; margin: 30px; height: 50px; overflow: auto">
    <div style="height: 40px"></div><p id="e" style="margin: 0; height: 200px"></p></div></div>`);
  get('scroller').scrollTop = 15;
  const { Dom } = vanto.utils;
  // The top is 30 for the margin plus 40 for the preceding div, minus the 15 pixels scrolled.
  expect(Dom.calculatePosition(get('e'))).toEqual({ left: 30, top: 55, scrollTop: 15, scrollLeft: 0 });
  expect(Dom.calculatePosition(get('e'), true)).toEqual({ left: 30, top: 55, scrollTop: 15, scrollLeft: 0 });
  expect(Dom.calculatePosition(null)).toBeUndefined();
});

test('getOffset prefers the inline pixel values of an absolutely positioned element', () => {
  show('<p id="e" style="position: absolute; left: 12px; top: 10%; margin: 5px"></p>');
  const { Dom } = vanto.utils;
  // The inline left of 12px is returned without the margin, whereas offsetLeft would be 17. The
  // percentage in top is no pixel value, so offsetTop is used instead.
  expect(Dom.getOffset(get('e'))).toEqual({ left: 12, top: get('e').offsetTop });
});

test('the missing fields of a geometry record default to 0', async () => {
  await load('vanto.utils.DomBeans');
  const json = { x: 5 };
  // The defaults are written into the passed object itself, which is why json is compared
  // afterwards.
  vanto.core.JsonValidator.normalize({ json, beanName: 'vanto.utils.DomBeans.Geometry' });
  expect(json).toEqual({ x: 5, y: 0, width: 0, height: 0 });
});

test('getStyle returns computed styles', () => {
  show(
    '<p id="e" style="float: left; background-position: 10px 20px"></p><p id="f" style="background-position: inherit">',
  );
  const { Dom } = vanto.utils;
  const names = ['float', 'backgroundPositionX', 'backgroundPositionY', 'display'];
  expect(names.map((name) => Dom.getStyle(get('e'), name))).toEqual(['left', '10px', '20px', 'block']);
});

describe('scrolling into view', () => {
  beforeEach(() => {
    show(`<div id="outer" style="height: 100px; overflow: auto; border-top: 3px solid"><div style="height: 300px"></div>
      <div id="inner" style="height: 60px; overflow: auto; border-top: 7px solid"><div style="height: 200px"></div>
      <p id="e" style="margin: 0; height: 20px"></p><div style="height: 200px"></div></div><div style="height: 300px">`);
  });
  const top = (id: string): number => get(id).getBoundingClientRect().top;

  test.each<[boolean | undefined, number]>([
    [true, 0],
    [false, 40],
    [undefined, 40],
  ])('aligns the element in its scroll container, with alignTop set to %s', (alignTop, distance) => {
    vanto.utils.Dom.scrollIntoView(get('e'), alignTop);
    // The 7 is the upper border of the inner element, whose content starts below it. Aligned at
    // the bottom, the element lies at 60 - 20 = 40.
    expect(top('e') - top('inner') - 7).toBe(distance);
    // The outer element scrolls only as far as needed.
    expect(top('e') + 20).toBe(top('outer') + 3 + 100);
  });

  test('does nothing if the element is already visible', () => {
    const { Dom } = vanto.utils;
    Dom.scrollIntoView(get('e'), true);
    const position = top('e');
    // Without alignTop, a visible element has to stay where it is; aligning it again at the bottom
    // would move it by 40 pixels.
    Dom.scrollIntoView(get('e'));
    expect(top('e')).toBe(position);
  });
});
