import type { Browser, Page } from 'playwright-core';

/** A new phone, which runs functions of these files too. */
export async function openPhone(browser: Browser, height = 700): Promise<Page> {
  const context = await browser.newContext({ viewport: { width: 390, height }, hasTouch: true, isMobile: true });
  // By this, tsx has a function keep its name
  await context.addInitScript('globalThis.__name = (work) => work');
  return context.newPage();
}
