/**
 * Runs non-urgent work when the browser is idle. If the browser doesn't support `requestIdleCallback`, the work runs
 * after a second.
 */
export function whenIdle(work: () => void): void {
  if ('requestIdleCallback' in globalThis) requestIdleCallback(work);
  else setTimeout(work, 1000);
}
