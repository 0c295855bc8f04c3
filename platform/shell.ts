import { decode } from '../src/vanto/global/decode';
import { shell } from './bridge';
import { devicePlugins } from './devicePlugins';
import { raise, relayEvents } from './events';
import { secureOwnHost } from './ownHost';

/** An address with a query is an opened link; it is handed over once. */
function openLink(): void {
  if (!location.search) return;
  const link = decode(location.href.split('#')[0]);
  history.replaceState(history.state, '', location.pathname + location.hash);
  globalThis.handleOpenURL(link);
}

globalThis.shell = shell;
globalThis.plugins = { ...devicePlugins, ...globalThis.plugins };
relayEvents();

secureOwnHost();
document.addEventListener('DOMContentLoaded', () => {
  // The page's own listeners have run by then
  setTimeout(() => {
    raise('deviceready');
    openLink();
  });
});
