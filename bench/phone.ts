import type { Browser, Page } from 'playwright-core';

/** Opens an empty page that emulates a phone. */
export async function openPhone(browser: Browser, height = 700): Promise<Page> {
  const context = await browser.newContext({ viewport: { width: 390, height }, hasTouch: true, isMobile: true });
  // Functions compiled by tsx call `__name`, so it must exist in the page before they can run there.
  await context.addInitScript('globalThis.__name = (work) => work');
  return context.newPage();
}
