/*
 * Drives the touch scroller of the page with real touch and mouse input, and reads back its
 * position and events. One page serves all tests; before each of them, createScroller puts a new
 * list and scroller into it. The drag functions leave the finger or button down, so a test can
 * check the state during a drag and must then release it. Positions are zero at the top and
 * negative further down.
 */
import type { CDPSession } from 'playwright-core';
import { beforeAll, beforeEach, expect, test } from 'vitest';
import type { Scroller, ScrollerOptions } from '#types/phone';
import { createTestPhone } from './phone';

/**
 * These two are globals of the page, set by createScroller. They can be used only inside functions
 * that run in the page.
 */
declare const scroller: Scroller;
declare const scrollerEvents: string[];

const phone = createTestPhone();
let finger: CDPSession;

beforeAll(async () => {
  await phone.open();
  finger = await phone.context.newCDPSession(phone.page);
});

/**
 * Without y, no touch points are sent, which is what the end of a touch requires. The finger stays
 * at x = 100, so drags are vertical.
 */
async function touch(type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel', y?: number): Promise<void> {
  await finger.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: 100, y }] });
  // During a scroll, the browser confirms a touch before the page has received its event.
  await phone.page.evaluate(() => new Promise(requestAnimationFrame));
}

/** Drags a finger over the screen and leaves it there. */
async function drag(from: number, to: number): Promise<void> {
  await touch('touchStart', from);
  // Ten equal steps make this a gradual movement: from 280 to 80, the finger stops at 260, 240 and
  // so on down to 80.
  for (let step = 1; step <= 10; step++) await touch('touchMove', from + ((to - from) * step) / 10);
}

/** Creates a scroller for a list that is 1000 pixels high, of which 300 pixels are visible. */
function createScroller(options: ScrollerOptions = {}): Promise<void> {
  return phone.page.evaluate((scrollerOptions) => {
    // The page isn't reloaded between tests, so the list of the previous one has to go first.
    // Otherwise the ID would occur twice.
    document.querySelector('#list')?.remove();
    const row = '<p style="height: 40px; margin: 0">Trip</p>';
    const frame = `<div id="list" style="height: 300px; overflow: hidden"><div>${row.repeat(25)}</div></div>`;
    document.body.insertAdjacentHTML('afterbegin', frame);
    const steps: string[] = [];
    const created = new TouchScroller('list', {
      ...scrollerOptions,
      beforeStart: (event) => {
        event.preventDefault();
        steps.push(`start ${(event.target as Element).localName}`);
      },
      move() {
        // Pulling the content more than 5 pixels past its top marks the scroll as a refresh. The
        // end handler reports and clears the mark, so the next scroll starts without it.
        if (this.y > 5) this.callForFse = true;
      },
      end() {
        steps.push(this.callForFse ? 'refresh' : 'end');
        this.callForFse = false;
      },
    });
    Object.assign(globalThis, { scroller: created, scrollerEvents: steps });
  }, options);
}

const readState = () => phone.page.evaluate(() => ({ y: Math.round(scroller.y), scrollerEvents: [...scrollerEvents] }));
const top = () => phone.page.evaluate(() => document.querySelector('#list p')?.getBoundingClientRect().top ?? 0);

beforeEach(() => createScroller());

test('the content follows the finger and stops at its end', async () => {
  // The lowest position is the visible height minus the content height: 300 - 25 * 40 = -700.
  expect(await phone.page.evaluate(() => scroller.maxScrollY)).toBe(-700);
  await drag(280, 80);
  // A finger that rests on the screen doesn't end the scroll.
  await phone.page.waitForTimeout(400);
  const { y, scrollerEvents } = await readState();
  expect(y).toBeLessThan(-150);
  expect(scrollerEvents).toEqual(['start p']);
  await touch('touchEnd');
  await expect.poll(readState).toMatchObject({ scrollerEvents: ['start p', 'end'] });

  // A target beyond the end is limited to -700. The last argument of the second call makes the
  // distance relative: -700 + 100 = -600.
  await phone.page.evaluate(() => scroller.scrollTo(0, -5000));
  expect((await readState()).y).toBe(-700);
  await phone.page.evaluate(() => scroller.scrollTo(0, 100, 0, true));
  expect((await readState()).y).toBe(-600);
});

test('pulling the content past its top moves it half as far as the finger, then it springs back and refreshes once', async () => {
  const initialTop = await top();
  await drag(50, 250);
  // The finger moves 200 pixels down from the top of the list, so the content follows by 100.
  expect((await readState()).y).toBe(100);
  expect(await top()).toBeCloseTo(initialTop + 100);
  await touch('touchEnd');
  // The content springs back over time. Only when it is at its old place is the list of events
  // complete enough to show a single refresh.
  await expect.poll(top).toBe(initialTop);
  expect(await readState()).toEqual({ y: 0, scrollerEvents: ['start p', 'refresh'] });
});

test('pulling down on a scrolled box inside the list scrolls the box, not the list', async () => {
  await phone.page.evaluate(() => {
    const box = '<div id="box" style="height: 280px; overflow: auto"><div style="height: 2000px"></div></div>';
    document.querySelector('#list > div')?.insertAdjacentHTML('afterbegin', box);
    // The box starts in the middle of its content, so it has room to scroll in the direction of
    // the pull.
    document.querySelector('#box')?.scrollTo(0, 1000);
  });
  await drag(50, 250);
  expect((await readState()).y).toBe(0);
  await touch('touchEnd');
  // The pull of 200 pixels takes the box from 1000 towards 800. The limit of 900 leaves room for
  // movement that is not scrolled.
  await expect.poll(() => phone.page.evaluate("document.querySelector('#box').scrollTop")).toBeLessThan(900);
});

test('an area can scroll sideways if the page sets its overflow style', async () => {
  const readOverflow = (overflow: string) =>
    phone.page.evaluate((value) => {
      const list = document.querySelector('#list') as HTMLElement;
      list.style.overflow = value;
      return getComputedStyle(list).overflow;
    }, overflow);
  // An empty value removes the inline style of the list, which shows the overflow that applies
  // while a scroller is attached.
  expect(await readOverflow('')).toBe('hidden auto');
  // The page's horizontal value is used, but the vertical one stays "auto" even though the page
  // asks for "hidden".
  expect(await readOverflow('auto hidden')).toBe('auto');
});

test('the strip above the content appears when it is pulled down, and stays until the page hides it', async () => {
  await createScroller({ topOffset: 40 });
  const hidden = await top();
  // With a top offset, the resting position is -40 rather than 0, which keeps the first 40 pixels
  // out of view.
  expect(await phone.page.evaluate(() => [scroller.y, scroller.minScrollY])).toEqual([-40, -40]);
  await drag(50, 250);
  // The minimum changes while the finger is still down. On release, the content then settles at 0
  // instead of -40, so its top is 40 pixels lower than before.
  await phone.page.evaluate(() => {
    scroller.minScrollY = 0;
  });
  await touch('touchEnd');
  await expect.poll(top).toBe(hidden + 40);
  // Restoring the minimum and calling refresh moves the strip out of view again.
  await phone.page.evaluate(() => {
    scroller.minScrollY = -40;
    scroller.refresh();
  });
  await expect.poll(top).toBe(hidden);
});

test('a replaced list keeps its scroll position, and destroying the scroller restores the list and ends the events', async () => {
  await phone.page.evaluate(() => scroller.scrollTo(0, -200));
  // Waiting for the end event ensures that this scroll is over before the list is replaced.
  await expect.poll(readState).toMatchObject({ scrollerEvents: ['end'] });
  const redrawn = await phone.page.evaluate(() => {
    const list = document.querySelector('#list') as HTMLElement;
    // A clone has neither the listeners nor the scroll position of its original, so refresh must
    // find the new element by its ID and restore both.
    list.replaceWith(list.cloneNode(true));
    scroller.refresh();
    return scroller.y;
  });
  expect(redrawn).toBe(-200);
  await phone.page.evaluate(() => {
    scroller.destroy();
    // Clearing the log after destroy means that any event found at the end comes from the drag
    // below.
    scrollerEvents.length = 0;
  });
  await drag(50, 250);
  await touch('touchEnd');
  const overflow = () => getComputedStyle(document.querySelector('#list') as Element).overflow;
  // The inline "hidden" of the list applies again, without the vertical "auto" that the scroller
  // added.
  expect(await phone.page.evaluate(overflow)).toBe('hidden');
  expect((await readState()).scrollerEvents).toEqual([]);
});

/** Drags the mouse over the screen and leaves its button pressed. */
async function dragMouse(from: number, to: number): Promise<void> {
  await phone.page.mouse.move(100, from);
  await phone.page.mouse.down();
  await phone.page.mouse.move(100, to, { steps: 10 });
}

test('dragging the mouse scrolls like a finger, and only a press that hardly moves is a click', async () => {
  const { mouse } = phone.page;
  // Clicks go into the same log as the scroller's events, so the test also sees their order.
  await phone.page.evaluate(() =>
    document.querySelector('#list')?.addEventListener('click', () => scrollerEvents.push('click')),
  );
  const initialTop = await top();
  await dragMouse(50, 250);
  expect((await readState()).y).toBe(100);
  await mouse.up();
  await expect.poll(top).toBe(initialTop);
  expect((await readState()).scrollerEvents).toEqual(['start p', 'refresh']);

  // The mouse may leave the list during the drag.
  await dragMouse(280, 2);
  await mouse.up();
  // The mouse moves from 280 to 2, and the full distance counts: 2 - 280 = -278. Neither drag has
  // added a click.
  await expect.poll(readState).toEqual({ y: -278, scrollerEvents: ['start p', 'refresh', 'start p', 'end'] });
  await mouse.move(100, 200);
  await dragMouse(100, 105);
  await mouse.up();
  // A movement of 5 pixels leaves the position as it was and raises no end event, but the
  // browser's click gets through.
  expect(await readState()).toEqual({
    y: -278,
    scrollerEvents: ['start p', 'refresh', 'start p', 'end', 'start p', 'click'],
  });
  // The drags crossed the text of the rows, which a browser would normally select.
  expect(await phone.page.evaluate(() => String(getSelection()))).toBe('');
});

// The value of "scrolled" is the expected scrollTop of the box. Dragging from 250 to 50 moves the
// scrollable box by 200 pixels, while the other two have nothing to scroll.
test.for([
  { name: 'a field', markup: '<textarea id="box" style="height: 280px; width: 300px"></textarea>', scrolled: 0 },
  { name: 'a slider', markup: '<div id="box" style="height: 280px; touch-action: none"></div>', scrolled: 0 },
  {
    name: 'a box that scrolls',
    markup: '<div id="box" style="height: 280px; overflow: auto"><hr style="height: 900px"></div>',
    scrolled: 200,
  },
])('dragging the mouse in $name does not scroll the list', async ({ markup, scrolled }) => {
  await phone.page.evaluate(
    (box) => document.querySelector('#list > div')?.insertAdjacentHTML('afterbegin', box),
    markup,
  );
  await dragMouse(250, 50);
  await phone.page.mouse.up();
  expect((await readState()).y).toBe(0);
  expect(await phone.page.evaluate("document.querySelector('#box').scrollTop")).toBe(scrolled);
});
