/*
 * Checks when a touch or a mouse click becomes a tap, what cancels it, and how it relates to the
 * browser's own click. Most tests send input through the browser with `touch` and `mouse`; the
 * last one dispatches events itself to control their time stamps. Listeners on two nested elements
 * record the tap events in `heard`, so the order of its entries also shows how an event
 * propagates. A test can replace `onTapEvent` to act while such an event is being handled.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import { defineTemplate, show } from '../templates/screen';
import { dispatchTouchEvent, mouse, prepareScreen, touch } from './fingers';

let heard: string[];
let onTapEvent: (event: vanto.DomEvent) => void;

beforeAll(async () => {
  await prepareScreen();
  await startFramework();
  await load('vanto.touch.Tap');
});

beforeEach(() => {
  heard = [];
  onTapEvent = () => {};
  // The outer element is tall enough for the page to scroll. The inner one has a fixed position,
  // so that it covers the same 200 by 200 pixels of the screen after scrolling.
  document.body.innerHTML = `
    <div id="outer" style="height: 3000px">
      <button id="inner" style="position: fixed; left: 0; top: 0; width: 200px; height: 200px"></button>
    </div>`;
  for (const id of ['outer', 'inner']) {
    const element = document.getElementById(id) as HTMLElement;
    const fn = (event: vanto.DomEvent): void => {
      // Raw events are ignored, and so are those of other recognisers, such as `singletapstart`.
      if (!event.type.startsWith('tap')) return;
      heard.push(`${event.type} ${id}`);
      onTapEvent(event);
    };
    vanto.utils.Delegate.addExpando(element, vanto.utils.Delegate.add({ fn }));
  }
  return () => {
    vanto.utils.Delegate.reset();
    scrollTo(0, 0);
    expect(takeErrors()).toEqual([]);
  };
});

async function tapAt(x: number): Promise<void> {
  // Forgets earlier events, so that a test can compare `heard` with the events of this tap alone.
  heard = [];
  await touch('touchStart', [x, 50]);
  await touch('touchEnd');
}

/**
 * Events bubble, so each type is heard on the inner element first: 'tapstart' and 'tap' give
 * 'tapstart inner', 'tapstart outer', 'tap inner', 'tap outer'.
 */
const forBothElements = (...types: string[]): string[] => types.flatMap((type) => [`${type} inner`, `${type} outer`]);

test('a template that listens to taps loads the tap recogniser', async () => {
  const taps: unknown[] = [];
  Object.assign(globalThis, {
    note: ({ target, detail }: vanto.DomEvent) => taps.push([target.tagName, detail.startX]),
  });
  defineTemplate('page.Button', '{macro main()}<h1 {on tap {fn: note}/}><b>Search</b></h1>{/macro}');
  document.body.textContent = '';
  const { div } = await show('page.Button');
  // `beforeAll` has already loaded the recogniser, so a working tap alone would not prove that the
  // template asks for it.
  expect(Vanto.$classDefinitions['page.Button'].$dependencies).toContain('vanto.touch.Tap');
  const { x, y } = (div.querySelector('b') as HTMLElement).getBoundingClientRect();
  await touch('touchStart', [x + 5, y + 5]);
  await touch('touchEnd');
  expect(taps).toEqual([['B', x + 5]]);
  Vanto.disposeTemplate(div);
});

test.each([
  [8, 'tap'],
  [12, 'tapcancel'],
  [40, 'tapcancel'],
])('a touch that moves by %i pixels ends with the event "%s"', async (drift, end) => {
  await touch('touchStart', [50, 150]);
  // The finger covers the distance in two halves, so a drift of 12 pixels passes 6 before it
  // reaches 12.
  for (const part of [0.5, 1]) await touch('touchMove', [50, 150 - drift * part]);
  await touch('touchEnd');
  expect(heard).toEqual(forBothElements('tapstart', end));
});

test('a second finger cancels the tap', async () => {
  await touch('touchStart', [50, 50]);
  // The second finger alone raises nothing; the cancellation comes with the next movement.
  await touch('touchStart', [50, 50], [150, 50]);
  expect(heard).toEqual(forBothElements('tapstart'));
  await touch('touchMove', [50, 50], [150, 150]);
  expect(heard).toEqual(forBothElements('tapstart', 'tapcancel'));
  await touch('touchEnd');
  expect(heard).toEqual(forBothElements('tapstart', 'tapcancel'));
});

test('a tap listener can prevent the click of the browser and stop the propagation of the tap', async () => {
  const clicked: number[] = [];
  const inner = document.getElementById('inner') as HTMLElement;
  inner.onclick = ({ clientX }) => clicked.push(clientX);
  // The argument `true` also stops the propagation, which is why 'tap outer' is missing below.
  onTapEvent = (event) => event.type === 'tap' && event.preventDefault(true);
  await tapAt(50);
  expect(heard).toEqual([...forBothElements('tapstart'), 'tap inner']);
  onTapEvent = () => {};
  await tapAt(150);
  // Clicks may arrive after the touch has been confirmed. The click of the second tap shows that
  // the first one had its chance, and the list proves that it produced none.
  await vi.waitFor(() => expect(clicked).toEqual([150]));
});

test.each<[string, (inner: HTMLElement) => void, string[]]>([
  ['removes its element clicks nothing', (inner) => inner.remove(), ['later']],
  ['covers its element clicks nothing', (inner) => Object.assign(inner.style, { zIndex: '-2' }), ['later']],
  [
    'only changes the content of its element clicks the element',
    (inner) => inner.append('pressed'),
    ['inner', 'later'],
  ],
])('the browser only clicks what is still under the finger: a tap that %s', async (_title, change, expected) => {
  // The empty paragraph is 100 pixels wide because of its padding and covers 250 to 350, where the
  // tap at 300 lands. Its click marks the point by which a click from the first tap would have
  // been recorded.
  const later = '<p id="later" style="position: fixed; left: 250px; top: 0; margin: 0; padding: 50px"></p>';
  document.body.insertAdjacentHTML('beforeend', later);
  const clicked: string[] = [];
  document.body.onclick = ({ target }) => clicked.push((target as Element).id);
  const inner = document.getElementById('inner') as HTMLElement;
  onTapEvent = ({ type, target }) => type === 'tap' && target === inner && change(inner);
  await tapAt(50);
  await tapAt(300);
  await vi.waitFor(() => expect(clicked).toEqual(expected));
});

test('a tap is raised during the touchend event, with its position and duration', async () => {
  const steps: unknown[] = [];
  const before = Date.now();
  let detail: object = {};
  onTapEvent = (event) => {
    if (event.type !== 'tap') return;
    // Real time passes here, so the duration can only be checked against an upper limit.
    detail = { ...event.detail, time: event.duration <= Date.now() - before };
    steps.push('tap');
  };
  document.addEventListener('touchend', () => steps.push('document'), { once: true });
  await touch('touchStart', [50, 60]);
  await touch('touchEnd');
  // The tap reaches both elements before the `touchend` event gets to the listener on the
  // document.
  expect(steps).toEqual(['tap', 'tap', 'document']);
  expect(detail).toEqual({ startX: 50, startY: 60, currentX: 50, currentY: 60, time: true });
});

test('a tap is recognised even if the page is still scrolling under the finger', async () => {
  await touch('touchStart', [50, 50]);
  // The finger rests on the screen while the page moves by 60 pixels beneath it. Measured on the
  // page, that would be far more than the drift that cancels a tap.
  scrollBy(0, 60);
  await touch('touchEnd');
  expect(heard).toEqual(forBothElements('tapstart', 'tap'));
});

test('a tap is recognised after a scroll, a cancelled touch or the removal of the touched element', async () => {
  await touch('touchStart', [50, 180]);
  for (const y of [150, 120, 90]) await touch('touchMove', [50, y]);
  await touch('touchEnd');
  await vi.waitFor(() => expect(scrollY).toBeGreaterThan(0));
  await tapAt(50);
  expect(heard).toEqual(forBothElements('tapstart', 'tap'));

  await touch('touchStart', [50, 180]);
  await touch('touchCancel');
  // The first four entries are from the tap before, as `heard` was last emptied by `tapAt`.
  await vi.waitFor(() => expect(heard.slice(4)).toEqual(forBothElements('tapstart', 'tapcancel')));
  await tapAt(50);
  expect(heard).toEqual(forBothElements('tapstart', 'tap'));

  const inner = document.getElementById('inner') as HTMLElement;
  const copy = inner.cloneNode(true);
  await touch('touchStart', [50, 180]);
  // The browser sends `touchend` to the element on which the touch began. That element has left
  // the document, so the event can't bubble up to it, and the next touch must work although this
  // one never ended there.
  inner.replaceWith(copy);
  await touch('touchEnd');
  await tapAt(50);
  expect(heard.slice(-4)).toEqual(forBothElements('tapstart', 'tap'));
});

test('a mouse click raises the tap events once', async () => {
  await mouse('mousePressed', 50, 50);
  await mouse('mouseReleased', 50, 50);
  expect(heard).toEqual(forBothElements('tapstart', 'tap'));
  heard = [];
  await mouse('mousePressed', 50, 50);
  await mouse('mouseMoved', 50, 61);
  await mouse('mouseReleased', 50, 61);
  expect(heard).toEqual(forBothElements('tapstart', 'tapcancel'));
});

test('each of several quick clicks is a tap, even if the recogniser for single taps is loaded', async () => {
  await load('vanto.touch.SingleTap');
  for (const _click of [1, 2, 3]) {
    await mouse('mousePressed', 50, 50);
    await mouse('mouseReleased', 50, 50);
  }
  expect(heard).toEqual([1, 2, 3].flatMap(() => forBothElements('tapstart', 'tap')));
});

test.each(['right', 'middle'] as const)('the %s mouse button does not raise tap events', async (button) => {
  // Keeps the browser from opening its context menu.
  document.body.oncontextmenu = () => false;
  await mouse('mousePressed', 50, 50, button);
  await mouse('mouseReleased', 50, 50, button);
  expect(heard).toEqual([]);
});

// `after` counts from the end of the touch, not from the previous press, and `taps` includes the
// tap of the touch itself. A press 2 pixels away after 300 ms is taken for an echo of the touch;
// one 100 pixels away, or one after 5000 ms, counts. The echo is swallowed once, so a second press
// at 600 ms taps.
test.for([
  { name: 'the press that follows a touch is no second tap', presses: [{ x: 52, after: 300 }], taps: 1 },
  {
    name: 'the press after that one taps',
    presses: [
      { x: 52, after: 300 },
      { x: 52, after: 600 },
    ],
    taps: 2,
  },
  { name: 'a press elsewhere taps', presses: [{ x: 150, after: 300 }], taps: 2 },
  { name: 'a press much later taps', presses: [{ x: 52, after: 5000 }], taps: 2 },
])('if the browser does not report which mouse events it emulates for touches, $name', ({ presses, taps }) => {
  const button = document.getElementById('inner') as HTMLElement;
  dispatchTouchEvent(button, 'touchstart', [[50, 50]]);
  const { timeStamp } = dispatchTouchEvent(button, 'touchend', [], [[50, 50]]);
  for (const { x, after } of presses) {
    for (const type of ['mousemove', 'mousedown', 'mouseup']) {
      const event = new MouseEvent(type, { bubbles: true, clientX: x, clientY: 50 });
      // `timeStamp` is read-only, so a property on the event itself hides the inherited one. This
      // simulates seconds of delay without waiting.
      button.dispatchEvent(Object.defineProperty(event, 'timeStamp', { value: timeStamp + after }));
    }
  }
  expect(heard.filter((step) => step === 'tap inner')).toHaveLength(taps);
});
