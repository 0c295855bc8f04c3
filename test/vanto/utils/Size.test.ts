/*
 * Checks how an element's size is measured and kept within limits, using real layout in a browser
 * page. Before each test the page is rebuilt with a floated paragraph that holds a 300 by 50 px
 * span and sits in a parent 100 px wide, so style changes made by one test do not reach the next.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { load, startFramework } from '#test/framework';

let element: HTMLElement;

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.Size');
});

beforeEach(() => {
  document.body.innerHTML = `<div style="width: 100px"><p id="e" style="margin: 0; float: left; overflow-y: hidden">
    <span style="display: inline-block; width: 300px; height: 50px"></span></p><i></i></div>`;
  element = document.getElementById('e') as HTMLElement;
});

test('getFreeSize measures an element outside its parent, then puts it back', () => {
  element.innerHTML = '<span style="display: inline-block; width: 30%; min-width: 10px; height: 50px"></span>';
  element.style.width = '50%';
  const { Size } = vanto.utils;
  expect(Size.getSize(element).width).toBe(50);
  expect(Size.getFreeSize(element).width).toBe(0);
  // The `<i>` follows the element in the initial markup, so finding it here proves that the
  // element went back to its old place. The next check proves that nothing extra stayed in the
  // body.
  expect(element.nextElementSibling?.tagName).toBe('I');
  expect(document.body.children).toHaveLength(1);
});

test('a size within the limits is not changed', () => {
  const { Size } = vanto.utils;
  const style = element.getAttribute('style');
  expect(Size.setContrains(element, { min: 10, max: 500 }, { min: 10 })).toBeNull();
  expect(Size.setContrains(element)).toBeNull();
  expect(element.getAttribute('style')).toBe(style);
});

test('a size beyond the limits is corrected', () => {
  const { Size } = vanto.utils;
  // The second argument limits the width and the third the height; null sets no limit. The width
  // shrinks from 300 to 80.
  expect(Size.setContrains(element, { max: 80 }, null)).toEqual({ width: 80, height: element.offsetHeight });
  const cut = Size.setContrains(element, null, { max: 20 });
  // The width is still 80 because the first call left it in the element's style.
  expect(cut).toEqual({ width: 80, height: 20 });
  expect([element.style.height, element.style.width, element.style.overflowY]).toEqual(['20px', '80px', 'hidden']);
});

test('after a reduction of the height, the returned width is that of the style, without the padding', () => {
  element.style.padding = '0 10px';
  const cut = vanto.utils.Size.setContrains(element, null, { max: 20 });
  // `offsetWidth` would be 20 px larger here, as it includes the padding on both sides.
  expect(cut).toEqual({ width: Number.parseInt(element.style.width, 10), height: 20 });
});

test('on a Mac, reducing the height makes the element wider by the width of the scrollbar', () => {
  vanto.core.Browser.isMac = true;
  const width = element.offsetWidth;
  const room = vanto.templates.Layout.getScrollbarsWidth();
  // With scrollbars that take no room, the next check could not tell a widened element from an
  // unchanged one.
  expect(room).toBeGreaterThan(0);
  expect(vanto.utils.Size.setContrains(element, null, { max: 20 })).toEqual({ width: width + room, height: 20 });
  expect(element.style.paddingRight).toBe('');
  vanto.core.Browser.isMac = false;
});
