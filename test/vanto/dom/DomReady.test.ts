/*
 * Checks that `vanto.dom.DomReady` calls back at once in a loaded document, and otherwise when
 * loading ends. The second test simulates a loading document by overriding `readyState`.
 */
import { beforeAll, expect, test } from 'vitest';
import { startFramework } from '#test/framework';

beforeAll(() => startFramework());

type DomReady = typeof vanto.dom.DomReady;

test('calls back immediately if the document is already loaded', () => {
  const called: unknown[] = [];
  vanto.dom.DomReady.$on({ ready: () => called.push('listener'), scope: {} });
  Vanto.onDomReady((result: unknown) => called.push(result));
  expect(called).toEqual(['listener', undefined]);
});

test('calls each callback once, in order, when the document is loaded', () => {
  let state = 'loading';
  // The document's own property hides the inherited one. It has to be configurable, or it could
  // not be deleted afterwards.
  Object.defineProperty(document, 'readyState', { configurable: true, get: () => state });
  try {
    // The shared instance is already ready, so a new one is needed.
    const domReady = new (vanto.dom.DomReady.constructor as new () => DomReady)();
    const called: unknown[] = [];
    const note = (event: { name?: string } | undefined, args: unknown): unknown => called.push([event?.name, args]);
    domReady.onReady({ fn: note, args: 1 });
    domReady.onReady({ fn: note, args: 2 });
    expect([called, domReady.isReady]).toEqual([[], false]);
    state = 'interactive';
    document.dispatchEvent(new Event('DOMContentLoaded'));
    // This second signal must not run the callbacks again.
    window.dispatchEvent(new Event('load'));
    // Registered too late for the event, this callback runs at once and receives no event.
    domReady.onReady({ fn: note, args: 3 });
    expect(called).toEqual([
      ['ready', 1],
      ['ready', 2],
      [undefined, 3],
    ]);
  } finally {
    Reflect.deleteProperty(document, 'readyState');
  }
});
