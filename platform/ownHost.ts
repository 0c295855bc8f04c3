import { folder } from './folder';

async function startWorker(): Promise<void> {
  const { serviceWorker } = navigator;
  if (serviceWorker.controller) return;
  const { active } = await serviceWorker.register(new URL('own-host-worker.js', folder));
  active?.postMessage('claim');
}

/** Where a request has to go while no worker looks after it. */
function reach<Address>(address: Address): Address | string {
  const isOwn = String(address).startsWith(`https://${location.host}/`);
  return isOwn && !navigator.serviceWorker?.controller ? String(address).replace('https:', 'http:') : address;
}

/** A browser may refuse service workers: requests then get through all the same, images don't. */
function redirectRequests(): void {
  const { fetch } = globalThis;
  globalThis.fetch = (address, options) => fetch(reach(address), options);
  const { open } = XMLHttpRequest.prototype;
  XMLHttpRequest.prototype.open = function (method: string, address: string | URL, ...rest: unknown[]) {
    Reflect.apply(open, this, [method, reach(address), ...rest]);
  };
}

/** Makes a local server without certificate answer its https addresses too, see ownHostWorker.ts. */
export function secureOwnHost(): void {
  if (location.protocol !== 'http:') return;
  redirectRequests();
  // Only pictures need it; the first page, which is drawn by then, has none
  addEventListener('load', () => setTimeout(() => startWorker().catch(() => {})));
}
