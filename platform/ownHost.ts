import { folder } from './folder';

async function startServiceWorker(): Promise<void> {
  const { serviceWorker } = navigator;
  if (serviceWorker.controller) return;
  const { active } = await serviceWorker.register(new URL('own-host-worker.js', folder));
  active?.postMessage('claim');
}

/**
 * Returns the URL for a request. Until the service worker controls the page, https requests to the page's own host have
 * to use http.
 */
function getReachableAddress<Address>(address: Address): Address | string {
  const isOnOwnHost = String(address).startsWith(`https://${location.host}/`);
  return isOnOwnHost && !navigator.serviceWorker?.controller ? String(address).replace('https:', 'http:') : address;
}

/**
 * Redirects requests to http where necessary, so that they also work in a browser that refuses service workers. Images
 * can't be redirected in this way, so those of the booking site don't load in such a browser.
 */
function redirectRequests(): void {
  const { fetch } = globalThis;
  globalThis.fetch = (address, options) => fetch(getReachableAddress(address), options);
  const { open } = XMLHttpRequest.prototype;
  XMLHttpRequest.prototype.open = function (method: string, address: string | URL, ...rest: unknown[]) {
    Reflect.apply(open, this, [method, getReachableAddress(address), ...rest]);
  };
}

/** Makes https requests to a local server work even if the server has no trusted certificate. See ownHostWorker.ts. */
export function enableHttpsToOwnHost(): void {
  if (location.protocol !== 'http:') return;
  redirectRequests();
  // Only images need the service worker, and the first page has none. So start the worker after the page has loaded.
  addEventListener('load', () => setTimeout(() => startServiceWorker().catch(() => {})));
}
