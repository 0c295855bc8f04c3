import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core';
import { noteError } from './errors';
import { launchOptions } from './launchOptions';

/** In milliseconds; less than a test has, so that a failure names what was waited for. */
const patience = 100_000;

export const launchBrowser = (...args: string[]): Promise<Browser> =>
  chromium.launch({ ...launchOptions, args: [...launchOptions.args, ...args] });

/** A page with cookies and storage of its own. Its errors are the running test's. */
export async function openPage(
  browser: Browser,
  options?: BrowserContextOptions,
  onError: (error: string) => void = noteError,
): Promise<Page> {
  const context = await browser.newContext(options);
  context.setDefaultTimeout(patience);
  context.on('weberror', (failure) => onError(failure.error().stack || String(failure.error())));
  context.on('console', (message) => {
    // A test that takes the network away means that
    if (message.text().includes('ERR_INTERNET_DISCONNECTED')) return;
    // Views are counted through a worker, which may not be there yet, and names no reason
    if (/ERR_FAILED|ERR_SSL/.test(message.text()) && message.location().url.includes('__utm.gif')) return;
    // The application prints its errors as plain lines; the browser names a failed download only beside its text
    if (message.text().startsWith('ERROR::')) onError(message.text());
    else if (message.type() === 'error') onError(`${message.text()} (${message.location().url})`);
  });
  // Maps have plain ground: no test leaves the machine
  const tile = '<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256"/>';
  await context.route('https://tile.openstreetmap.org/**', (route) =>
    route.fulfill({ contentType: 'image/svg+xml', body: tile }),
  );
  await context.addInitScript('developmentLogLevel = 0');
  return context.newPage();
}
