/**
 * Does what the traveller doesn't wait for once the page is on the screen. A browser that can't tell when it is idle gets
 * a second.
 */
export function whenIdle(work: () => void): void {
  if ('requestIdleCallback' in globalThis) requestIdleCallback(work);
  else setTimeout(work, 1000);
}
