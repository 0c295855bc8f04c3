import { decode } from '../src/vanto/global/decode';
import { shell } from './bridge';
import { devicePlugins } from './devicePlugins';
import { raise, relayEvents } from './events';
import { folder } from './folder';

/** How long the start waits for its service worker, in milliseconds. */
const patience = 2000;

/** Waits until the page's own host answers https addresses too, see ownHostWorker.ts. */
async function secureOwnHost(): Promise<void> {
  const { serviceWorker } = navigator;
  if (location.protocol !== 'http:' || !serviceWorker) return;
  const script = new URL('own-host-worker.js', folder);
  // Registering again would wait for the browser's own look for an update, which may take seconds
  if (serviceWorker.controller?.scriptURL === script.href) return;
  const isControlled = new Promise((resolve) => {
    serviceWorker.addEventListener('controllerchange', resolve);
    setTimeout(resolve, patience);
  });
  const { active } = await serviceWorker.register(script);
  if (serviceWorker.controller) return;
  active?.postMessage('claim');
  await isControlled;
}

/** An address with a query is an opened link; it is handed over once. */
function openLink(): void {
  if (!location.search) return;
  const link = decode(location.href);
  history.replaceState(history.state, '', location.pathname + location.hash);
  globalThis.handleOpenURL(link);
}

globalThis.shell = shell;
globalThis.plugins = { ...devicePlugins, ...globalThis.plugins };
relayEvents();

const ownHostSecured = secureOwnHost().catch(() => {});
document.addEventListener('DOMContentLoaded', async () => {
  await ownHostSecured;
  // The page's own listeners have run by then
  setTimeout(() => {
    raise('deviceready');
    openLink();
  });
});
