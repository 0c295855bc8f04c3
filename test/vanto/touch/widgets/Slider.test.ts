/*
 * Drags and taps single and double sliders, and compares the bound value, which runs from 0 to 1,
 * with the pixel position of the thumbs. `showSlider` puts a slider into the shared `div`, which
 * the lookup helpers search and the cleanup after each test disposes. The expected values are
 * fractions of the thumb's travel, such as 30 / 52.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import { defineTemplate, show } from '#test/vanto/templates/screen';
import { dispatchTouchEvent, mouse, prepareScreen, touch } from '../fingers';

type Data = Record<string, unknown>;

/**
 * This array is not emptied between tests. That works because just the double slider sets
 * `onchange` to `note`.
 */
const changes: unknown[] = [];
let div: HTMLElement;

beforeAll(async () => {
  await prepareScreen();
  await startFramework();
  await load('vanto.touch.widgets.TouchWidgetLib', 'vanto.utils.dragdrop.Drag');
  Object.assign(window, { changes });
});

// Vitest runs the function returned by this hook after the test. The switch test has already
// disposed its template by then, so a second disposal must not log an error.
beforeEach(() => () => {
  Vanto.disposeTemplate(div);
  div.remove();
  expect(takeErrors()).toEqual([]);
});

async function showSlider(name: string, configuration: string, data: Data): Promise<void> {
  // A random classpath gives each call a template class of its own.
  const classpath = `sliders.Test${Math.random().toString(36).slice(2)}`;
  const macros = `{macro main()}{@touch:${name} { ${configuration} } /}{/macro}`;
  const script = 'note() { changes.push(this.data.value); }';
  defineTemplate(classpath, macros, `, $wlibs: { touch: 'vanto.touch.widgets.TouchWidgetLib' }`, script);
  // The parentheses make this an assignment to the outer `div`; without them, the brace would open
  // a block.
  ({ div } = await show(classpath, { data }));
  Object.assign(div.style, { position: 'absolute', left: '20px', top: '40px' });
}

const find = (selector: string): HTMLElement => div.querySelector(selector) as HTMLElement;
/**
 * Positions come from the inline style, so they count from the slider and not from the page.
 * Results follow the order of the document, not that of the selector.
 */
const lefts = (selector: string): number[] =>
  [...div.querySelectorAll<HTMLElement>(selector)].map(({ style }) => Number.parseFloat(style.left));
const widths = (selector: string): number[] =>
  [...div.querySelectorAll<HTMLElement>(selector)].map(({ offsetWidth }) => offsetWidth);
const middle = (element: HTMLElement): [number, number] => {
  const { x, y, width, height } = element.getBoundingClientRect();
  return [x + width / 2, y + height / 2];
};

/**
 * Steps are offsets from the point where the finger went down, not from the previous step: -15,
 * -20 ends 20 pixels to the left.
 */
async function drag(element: HTMLElement, ...steps: number[]): Promise<void> {
  const [x, y] = middle(element);
  await touch('touchStart', [x, y]);
  for (const step of steps) await touch('touchMove', [x + step, y]);
  await touch('touchEnd');
}

test('a switch is toggled by a tap, snaps to 0 or 1 after a drag, and follows its bound value', async () => {
  const data: Data = { switchVal: 0.7 };
  const configuration = `width: 70, toggleSwitch: true, tapToMove: true, bindValue: { inside: data, to: 'switchVal' }`;
  await showSlider('Slider', configuration, data);
  const state = (): unknown[] => [data.switchVal, ...lefts('.sliderButton')];
  const parts = '.touchLibSwitchOn, .touchLibSwitchOff';
  // The initial 0.7 has been rounded to 1 and written back to the data. The thumb stands at 52,
  // which is its full travel at a width of 70.
  expect([...state(), widths(parts), find('.touchLibSlider').textContent?.trim().split(/\s+/)]).toEqual([
    1,
    52,
    [70, 0],
    ['ON', 'OFF'],
  ]);

  const [x, y] = middle(find('.touchLibSlider'));
  await touch('touchStart', [x, y]);
  await touch('touchEnd');
  await vi.waitUntil(() => data.switchVal === 0);
  expect([...state(), widths(parts)]).toEqual([0, 0, [0, 70]]);

  // The thumb now starts at 0, so a move by 30 pixels gives the value 30 / 52, about 0.58.
  // Releasing it there snaps it to 1.
  const [thumbX] = middle(find('.sliderButton'));
  await touch('touchStart', [thumbX, y]);
  for (const step of [15, 30]) await touch('touchMove', [thumbX + step, y]);
  await vi.waitFor(() => expect([...state(), widths(parts)]).toEqual([30 / 52, 30, [48, 40]]));
  await touch('touchEnd');
  expect([...state(), widths(parts)]).toEqual([1, 52, [70, 0]]);
  // From 52, 20 pixels to the left leave 32 / 52, about 0.62, which snaps back to 1. The next drag
  // goes past the left end and gives 0.
  await drag(find('.sliderButton'), -15, -20);
  expect(state()).toEqual([1, 52]);
  await drag(find('.sliderButton'), -15, -90);
  expect(state()).toEqual([0, 0]);

  // Values set from outside are rounded too: 0.5 counts as on, and null as 0.
  vanto.utils.Json.setValue(data, 'switchVal', 0.5);
  expect(state()).toEqual([1, 52]);
  vanto.utils.Json.setValue(data, 'switchVal', null);
  expect(state()).toEqual([0, 0]);
  Vanto.disposeTemplate(div);
  // After the disposal, the bound object holds no property besides its value.
  expect(Object.keys(data)).toEqual(['switchVal']);
});

test('a slider limits its value to the range from 0 to 1, and a tap moves its thumb to the finger', async () => {
  const data: Data = { value: 5 };
  await showSlider('Slider', `tapToMove: true, bind: { value: { inside: data, to: 'value' } }`, data);
  // The full travel is 82 pixels here. The value 0.3 would be 24.6 pixels, and the thumb is placed
  // at 24.
  expect([data.value, lefts('.sliderButton')]).toEqual([1, [82]]);
  vanto.utils.Json.setValue(data, 'value', 0.3);
  expect([data.value, lefts('.sliderButton'), widths('.sliderHighLight')]).toEqual([0.3, [24], [33]]);

  const rail = find('.touchContainer').getBoundingClientRect();
  // The tap centres the thumb on the finger: 50 pixels less 9 for half the thumb is 41, and 41 /
  // 82 is 0.5. The mouse then drags it on by 20 pixels to 61.
  await touch('touchStart', [rail.x + 50, rail.y + 9]);
  await touch('touchEnd');
  await vi.waitUntil(() => data.value === 0.5);
  const [x, y] = middle(find('.sliderButton'));
  await mouse('mousePressed', x, y);
  for (let step = 1; step <= 20; step++) await mouse('mouseMoved', x + step, y);
  await mouse('mouseReleased', x + 20, y);
  expect([data.value, lefts('.sliderButton')]).toEqual([61 / 82, [61]]);
});

test('a slider can be dragged even if every change of its value refreshes the enclosing section', async () => {
  const data: Data = { value: 1 };
  // The slider sits inside a section bound to the same value, so a change during the drag redraws
  // the markup under the finger.
  const macros = `{macro main()}
    {section { id: 'around', macro: 'slider', bindRefreshTo: [{ inside: data, to: 'value' }] } /}{/macro}
    {macro slider()}{@touch:Slider { bind: { value: { inside: data, to: 'value' } } } /}{/macro}`;
  defineTemplate('sliders.Redrawn', macros, `, $wlibs: { touch: 'vanto.touch.widgets.TouchWidgetLib' }`);
  ({ div } = await show('sliders.Redrawn', { data }));
  await drag(find('.sliderButton'), -20, -40);
  expect(data.value).toBe(62 / 82);
});

test('the thumbs of a double slider cannot pass each other, and `onchange` is called at the end of a drag', async () => {
  const data: Data = { value: [0.8, 0.2] };
  await showSlider(
    'DoubleSlider',
    `width: 234, bind: { value: { inside: data, to: 'value' } }, onchange: 'note'`,
    data,
  );
  // The two values have been put in ascending order. The second thumb comes first in the document:
  // it stands at 0.8 × 200 + 15 = 175, and the first one at 0.2 × 200 = 40.
  expect([data.value, lefts('.firstPoint, .secondPoint')]).toEqual([
    [0.2, 0.8],
    [175, 40],
  ]);
  const first = find('.firstPoint');
  const [x, y] = middle(first);
  dispatchTouchEvent(first, 'touchstart', [[x, y]]);
  // A slow finger moves by less than a pixel between two events.
  for (let step = 1; step <= 75; step++) dispatchTouchEvent(first, 'touchmove', [[x + step * 0.4, y]]);
  // 75 steps of 0.4 pixels add up to 30, from 40 to 70. Rounding the steps one by one would lose
  // that distance. `onchange` has not been called, as the finger is still down.
  expect([lefts('.firstPoint'), changes]).toEqual([[70], []]);
  // 200 pixels would carry the first thumb past the second, so it stops at the second one's value,
  // 0.8, which is 160 pixels.
  dispatchTouchEvent(first, 'touchmove', [[x + 200, y]]);
  dispatchTouchEvent(first, 'touchend', [], [[x + 200, y]]);
  expect([data.value, lefts('.firstPoint, .secondPoint')]).toEqual([
    [0.8, 0.8],
    [175, 160],
  ]);
  expect(changes).toEqual([data.value]);
  vanto.utils.Json.setValue(data, 'value', [-1, 0.5]);
  expect([data.value, lefts('.firstPoint, .secondPoint')]).toEqual([
    [0, 0.5],
    [115, 0],
  ]);
});
