import { decodePercentEncoding } from '../src/vanto/global/decodePercentEncoding';
import { shell } from './bridge';
import { devicePlugins } from './devicePlugins';
import { raiseEvent, relayBrowserEvents, relayKeyboardVisibility } from './events';
import { enableHttpsToOwnHost } from './ownHost';
import { preloadStartTexts } from './services/resources';

/** The delay before the SQL store is loaded, in milliseconds. By then, the first page should be visible. */
const storeLoadDelay = 10_000;

/**
 * If the page's URL has a query, passes the URL to the application as an opened link. Also removes the query, so that
 * the link isn't opened again after a reload.
 */
function openLinkFromUrl(): void {
  if (!location.search) return;
  const link = decodePercentEncoding(location.href.split('#')[0]);
  history.replaceState(history.state, '', location.pathname + location.hash);
  globalThis.handleOpenURL(link);
}

globalThis.shell = shell;
globalThis.plugins = { ...devicePlugins, ...globalThis.plugins };
relayBrowserEvents();

enableHttpsToOwnHost();
preloadStartTexts();
document.addEventListener('DOMContentLoaded', () => {
  relayKeyboardVisibility();
  // Wait until the page's own listeners for this event have run.
  setTimeout(() => {
    raiseEvent('deviceready');
    openLinkFromUrl();
  });
  // Load the SQL store in advance, because the device may be offline when the store is first used.
  const doNothing = (): void => {};
  setTimeout(() => globalThis.openDatabase?.('KORMEX', '', '', 0).transaction(doNothing, doNothing), storeLoadDelay);
});
