/*
 * Checks the conversion between pixels and CSS units in both directions. The element has a font
 * size of 16 px; its parent is 200 by 80 px with a font size of 10 px, and the expected numbers
 * follow from these.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework } from '#test/framework';

let element: HTMLElement;

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.css.Units');
  document.body.innerHTML = `
    <div style="width: 200px; height: 80px; font-size: 10px"><div id="e" style="font-size: 16px"></div></div>`;
  element = document.getElementById('e') as HTMLElement;
  vanto.utils.css.Units.getDpi();
});

test('getUnit returns the unit of a value, "px" if it has none, and null for opacity', () => {
  const { Units } = vanto.utils.css;
  const units = [' 12PX ', '1.5em', '7', 7, '50%'].map((value) => Units.getUnit(value, 'width'));
  expect(units).toEqual(['px', 'em', 'px', 'px', '%']);
  expect(Units.getUnit('1px', 'opacity')).toBeNull();
});

// The property decides what a relative unit refers to. 25% is 50 px for `marginTop` (parent width
// 200) but 20 px for `top` (parent height 80). For `fontSize`, em and % use the parent's 10 px,
// for `lineHeight` the element's own 16 px.
test.each([
  ['in', 48, 'width', 0.5],
  ['cm', 96, 'width', 2.54],
  ['pt', 16, 'height', 12],
  ['pc', 96, 'left', 6],
  ['px', 1.234, 'left', 1.234],
  ['em', 24, 'width', 1.5],
  ['ex', 24, 'width', 3],
  ['em', 24, 'fontSize', 2.4],
  ['%', 50, 'marginTop', 25],
  ['%', 20, 'top', 25],
  ['%', 15, 'fontSize', 150],
  ['%', 24, 'lineHeight', 150],
])('converts to %s from %s pixels of the property %s, and back', (unit, pixels, property, value) => {
  const { Units } = vanto.utils.css;
  expect(Units.convertFromPixels(unit, pixels, element, property)).toBe(value);
  expect(Units.convertToPixels(`${value}${unit}`, element, property)).toBeCloseTo(pixels, 1);
});

test('properties that concern both axes use the average of their resolutions', () => {
  const { Units } = vanto.utils.css;
  const resolution = Units.getDpi();
  const { y } = resolution;
  // The conversion reads this same object, so the changed value takes effect at once: (96 + 100) /
  // 2 is 98. It must be restored afterwards.
  resolution.y = 100;
  expect(Units.convertToPixels('1in', element, 'borderWidth')).toBe(98);
  resolution.y = y;
});
