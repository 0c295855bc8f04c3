import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core';
import { requireChromium } from '../build/chromium';

/** In milliseconds; less than a test has, so that a failure names what was waited for. */
const patience = 100_000;

export const launchBrowser = (...args: string[]): Promise<Browser> =>
  chromium.launch({ executablePath: requireChromium(), args });

/** A page with cookies and storage of its own. */
export async function openPage(browser: Browser, options?: BrowserContextOptions): Promise<Page> {
  const context = await browser.newContext(options);
  context.setDefaultTimeout(patience);
  return context.newPage();
}
