import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core';
import { recordError } from './errors';
import { launchOptions } from './launchOptions';

/**
 * The time limit for actions on a page, in milliseconds. It is shorter than the time limit of a test, so that a failure
 * names the action that didn't finish.
 */
const actionTimeout = 60_000;

export const launchBrowser = (...args: string[]): Promise<Browser> =>
  chromium.launch({ ...launchOptions, args: [...launchOptions.args, ...args] });

/** Opens a page with its own cookies and storage. By default, its errors count as errors of the running test. */
export async function openPage(
  browser: Browser,
  options?: BrowserContextOptions,
  onError: (error: string) => void = recordError,
): Promise<Page> {
  const context = await browser.newContext(options);
  context.setDefaultTimeout(actionTimeout);
  context.on('weberror', (failure) => onError(failure.error().stack || String(failure.error())));
  context.on('console', (message) => {
    // Tests that go offline cause this error on purpose.
    if (message.text().includes('ERR_INTERNET_DISCONNECTED')) return;
    // Usage events are sent by requesting an image, usually through a service worker. The request can fail if the
    // worker isn't active yet, and failures in the worker are reported without a reason.
    if (/ERR_FAILED|ERR_SSL/.test(message.text()) && message.location().url.includes('__utm.gif')) return;
    // The application logs its errors as plain lines that start with "ERROR::". For a failed download, the browser
    // reports the address only in the location of the message.
    if (message.text().startsWith('ERROR::')) onError(message.text());
    else if (message.type() === 'error') onError(`${message.text()} (${message.location().url})`);
  });
  // Show empty map tiles, so that no test sends requests to other machines.
  const tile = '<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256"/>';
  await context.route('https://tile.openstreetmap.org/**', (route) =>
    route.fulfill({ contentType: 'image/svg+xml', body: tile }),
  );
  await context.addInitScript('developmentLogLevel = 0');
  return context.newPage();
}
