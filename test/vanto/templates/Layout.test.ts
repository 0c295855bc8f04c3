/*
 * Checks how sizes are derived from the viewport and how resize events reach listeners and
 * registered containers. The first tests call the calculations directly; the later ones change the
 * real browser viewport and wait for the layout to react. The layout is a single shared object, so
 * listeners and global settings are removed again at the end of a test.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { load, startFramework, takeErrors } from '#test/framework';

type SizeObject = typeof vanto.templates.Layout._rootWidth;
let layout: typeof vanto.templates.Layout;
let scrollbar: number;

beforeAll(async () => {
  await page.viewport(800, 600);
  await startFramework();
  await load('vanto.templates.Layout');
  layout = vanto.templates.Layout;
  scrollbar = layout.getScrollbarsWidth();
});
// Vitest runs the returned function after the test, so a test has to take the errors it provokes,
// or it fails.
beforeEach(() => () => expect(takeErrors()).toEqual([]));

test('a size follows the viewport between its minimum and its maximum', () => {
  // The default of 1024 applies only when the argument is left out; an explicit null reaches the
  // layout as an unknown viewport.
  const getValue = (constraints: object, viewport: number | null = 1024): number | undefined => {
    const size: SizeObject = {};
    layout.setSOViewport(size, viewport);
    layout.setSOSizeCfg(size, constraints);
    return size.value;
  };
  expect(getValue({})).toBeUndefined();
  expect(getValue({ value: 600 })).toBe(600);
  expect(getValue({ value: 600 }, null)).toBe(600);
  expect(getValue({ min: 500 }, null)).toBeUndefined();
  expect(getValue({ min: 500, scrollbar: true })).toBe(1024 - scrollbar);
  // The viewport of 1024 is cut to the maximum of 900, and 320 is raised to the minimum of 500. If
  // the two limits contradict each other, the minimum wins.
  expect(getValue({ min: 500, max: 900 })).toBe(900);
  expect(getValue({ min: 500 }, 320)).toBe(500);
  expect(getValue({ min: 1200, max: 400 })).toBe(1200);
  expect(takeErrors()).toEqual(['Error while setting size configuration: min (1200) > max (400).']);
  // In this mode the minimum is used although the viewport is larger. The setting is global and
  // has to be reset.
  Vanto.minSizeMode = true;
  expect(getValue({ min: 500 })).toBe(500);
  Vanto.minSizeMode = false;
});

test('a relative size grows with the size of the container', () => {
  // Adds half of the growth beyond the minimum: 100 + 0.5 * (1001 - 500) = 350.5, cut to 350.
  // Without a factor the whole growth counts, 601, which the last argument limits to 320.
  expect(layout.getSODim({ min: 500, value: 1001 }, 100, 0.5)).toBe(350);
  expect(layout.getSODim({ min: 500, value: 1001 }, 100, null, 320)).toBe(320);
  expect(layout.getSODim({ value: 1001 }, 100)).toBe(100);
  expect(takeErrors()).toEqual(['vdim or hdim cannot be used if container has no minimum size.']);
});

test('setDivSize sets the size of an element and updates its overflow class', () => {
  const div = document.createElement('div');
  div.className = 'card xOverflowHidden wide';
  // A height of 0 sets no style, so only the width appears. The old overflow class is replaced,
  // and the other classes stay.
  layout.setDivSize(div, 300, 0);
  expect([div.className, div.style.cssText]).toEqual(['card wide xOverflowAuto', 'width: 300px;']);
  layout.setDivSize(div, null, 40, 'hidden');
  expect([div.className, div.style.height]).toEqual(['card wide xOverflowHidden', '40px']);
  layout.setDivSize(div, null, null);
  expect(div.className).toBe('card wide');
});

test('several resize events in a row raise one event, and none if the viewport has kept its size', async () => {
  const resized = vi.fn();
  expect(vanto.utils.VantoWindow.isWindowUsed()).toBe(false);
  layout.$on({ viewportResized: resized, scope: window });
  expect(vanto.utils.VantoWindow.isWindowUsed()).toBe(true);
  const container = document.body.appendChild(document.createElement('div'));
  layout.setRootDim({ width: { min: 400 } });
  layout.registerAutoresize(container, { min: 100, incrementFactor: 0.5 }, 50);

  // The viewport hasn't changed, so this event must not be passed on; the wait gives a delayed one
  // time to show up.
  window.dispatchEvent(new Event('resize'));
  await new Promise((resolve) => setTimeout(resolve, 80));
  expect(resized).not.toHaveBeenCalled();

  await page.viewport(500, 600);
  for (let count = 0; count < 4; count++) window.dispatchEvent(new Event('resize'));
  await vi.waitFor(() => expect(resized).toHaveBeenCalled());
  await new Promise((resolve) => setTimeout(resolve, 80));
  expect(resized.mock.calls.map(([event]) => event.viewportNewSize)).toEqual([{ width: 500, height: 600 }]);
  expect(layout.viewportSize).toEqual({ width: 500, height: 600 });
  // The root width is 500 with a minimum of 400, so the container gets 100 + 0.5 * (500 - 400) =
  // 150. Its height is fixed.
  expect([container.style.width, container.style.height]).toEqual(['150px', '50px']);

  window.dispatchEvent(new PageTransitionEvent('pagehide'));
  expect(vanto.utils.VantoWindow.isWindowUsed()).toBe(false);
  layout.registerAutoresize(container, 100, 50);
  layout.unregisterAutoresize(container);
  // The viewport listener still keeps the window in use after the container is gone.
  expect(vanto.utils.VantoWindow.isWindowUsed()).toBe(true);
  layout.$unregisterListeners(window);
  expect(vanto.utils.VantoWindow.isWindowUsed()).toBe(false);
  expect(vanto.utils.Event.getListeners(window, 'resize')).toBeNull();
});

test('a resize is reported even if the viewport had changed before anything was listening', async () => {
  const { width, height } = layout.viewportSize;
  await page.viewport(width + 200, height);
  const resized = vi.fn();
  layout.$on({ viewportResized: resized, scope: window });
  // Adding a listener must refresh the stored size. With the old one, the return to the first
  // width below would look like no change and raise no event.
  expect(layout.viewportSize).toEqual({ width: width + 200, height });
  await page.viewport(width, height);
  await vi.waitFor(() => expect(resized).toHaveBeenCalledOnce());
  layout.$unregisterListeners(window);
});
