/**
 * Runs non-urgent work when the browser is idle. If the browser doesn't support `requestIdleCallback`, the work runs
 * after a second.
 */
export function runWhenIdle(callback: () => void): void {
  if ('requestIdleCallback' in globalThis) requestIdleCallback(callback);
  else setTimeout(callback, 1000);
}
