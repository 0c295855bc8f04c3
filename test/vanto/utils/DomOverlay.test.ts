/*
 * Checks the overlays that cover page elements, both those managed by DomOverlay and the Overlay
 * and CloneOverlay classes used directly. Before a test, the body is rebuilt and scrolled so that
 * element e lies 100 pixels below the top of the viewport. Positions are compared as viewport
 * boxes, and the cleanup requires that no logged error is left.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';

const get = (id: string): HTMLElement => document.getElementById(id) as HTMLElement;
/**
 * Browsers raise the scroll event some time after scrollTo returns, so it is early enough to start
 * listening after that call.
 */
const waitForScroll = (): Promise<unknown> =>
  new Promise((resolve) => addEventListener('scroll', resolve, { once: true }));

function box(element: HTMLElement): number[] {
  const { x, y, width, height } = element.getBoundingClientRect();
  return [x, y, width, height];
}

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.DomOverlay', 'vanto.utils.overlay.CloneOverlay');
  document.body.style.margin = '0';
});

beforeEach(() => {
  document.body.innerHTML = `<div style="height: 600px"></div>
    <div id="e" style="width: 80px; height: 40px"></div><div id="f" style="height: 10px; z-index: 20010"></div>
    <div style="height: 3000px"></div>`;
  scrollTo(0, 500);
  return () => {
    scrollTo(0, 0);
    expect(takeErrors()).toEqual([]);
  };
});

test('a loading overlay follows its element while the page scrolls', async () => {
  const { DomOverlay } = vanto.utils;
  const number = DomOverlay.create(get('e'), 'first') as number;
  const overlay = get(`xOverlay${number}`);
  expect(box(overlay)).toEqual(box(get('e')));
  expect(box(overlay)).toEqual([0, 100, 80, 40]);
  // A second call for the same element returns the existing number and keeps the first text.
  expect(DomOverlay.create(get('e'), 'second')).toBe(number);
  expect(overlay.textContent).toBe('first');

  scrollTo(0, 620);
  await waitForScroll();
  // The element now reaches from -20 to 20, and the overlay covers just the visible 20 pixels.
  expect(box(overlay)).toEqual([0, 0, 80, 20]);
  scrollTo(0, 700);
  await waitForScroll();
  // Once its element has left the viewport, the overlay is hidden but kept, so it can reappear at
  // 50 below.
  expect(overlay.style.display).toBe('none');
  scrollTo(0, 550);
  await waitForScroll();
  expect(box(overlay)).toEqual([0, 50, 80, 40]);
  expect([DomOverlay.detachFrom(get('e')), DomOverlay.detachFrom(get('e'))]).toEqual([number, undefined]);
  expect(overlay.isConnected).toBe(false);
});

test('overlays lie above their elements, and the window is released with the last overlay', () => {
  const { DomOverlay, VantoWindow } = vanto.utils;
  const numbers = [get('e'), get('f'), document.body].map((element) => DomOverlay.create(element) as number);
  expect(numbers).toEqual([numbers[0], numbers[0] + 1, numbers[0] + 2]);
  // The z-index is 20000 unless the element has its own: 20010 leads to 20011.
  expect(numbers.map((number) => get(`xOverlay${number}`).style.zIndex)).toEqual(['20000', '20011', '20000']);
  expect(DomOverlay.create(document.body)).toBeUndefined();
  DomOverlay.disposeOverlays(numbers.slice(0, 2));
  expect(VantoWindow.isWindowUsed()).toBe(true);
  // For the body, detachFrom returns no number, even though it removes the overlay and so releases
  // the window.
  expect(DomOverlay.detachFrom(document.body)).toBeUndefined();
  expect(VantoWindow.isWindowUsed()).toBe(false);
  expect(document.querySelectorAll('.xLDI')).toHaveLength(0);
});

test('a plain overlay covers exactly its element on a scrolled page, even if the overlay has a border', () => {
  const overlay = new vanto.utils.overlay.Overlay(get('e'), { id: 'x', className: 'c', type: 'section' });
  const element = get('xOverlayx');
  expect([element.tagName, element.className]).toEqual(['SECTION', 'c']);
  element.style.border = '2px solid';
  // The measured box includes the new border, so refresh has to allow for it.
  overlay.refresh();
  expect(box(element)).toEqual(box(get('e')));
  overlay.$dispose();
  expect(element.isConnected).toBe(false);
});

test('a clone overlay is a copy of its element, and is added at the end of the same parent', () => {
  get('e').textContent = 'copied';
  // An opacity of 0 must not be mistaken for a missing value.
  const overlay = new vanto.utils.overlay.CloneOverlay(get('e'), { opacity: 0 });
  expect([overlay.overlay.textContent, overlay.overlay.style.opacity]).toEqual(['copied', '0']);
  expect(overlay.overlay).toBe(document.body.lastElementChild);
  overlay.$dispose();
});
