import { decode } from '../src/vanto/global/decode';
import { shell } from './bridge';
import { devicePlugins } from './devicePlugins';
import { raise, relayEvents, relayKeyboard } from './events';
import { secureOwnHost } from './ownHost';
import { readAhead } from './services/resources';

/** By then the first page stands, in milliseconds. */
const storeDelay = 10_000;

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
readAhead();
document.addEventListener('DOMContentLoaded', () => {
  relayKeyboard();
  // The page's own listeners have run by then
  setTimeout(() => {
    raise('deviceready');
    openLink();
  });
  // Without a network the SQL store could not be fetched when it is first used
  const ignore = (): void => {};
  setTimeout(() => globalThis.openDatabase?.('KORMEX', '', '', 0).transaction(ignore, ignore), storeDelay);
});
