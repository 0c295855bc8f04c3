import { describe, expect, test } from 'vitest';
import { type Application, useApplication } from './application';

/** Checks that the parts follow each other from the top of the screen to its bottom, and gives their heights. */
async function expectColumn({ page }: Application, selectors: string[]): Promise<number[]> {
  const heights = [];
  let bottom = 0;
  for (const selector of selectors) {
    const { y = Number.NaN, height = 0 } = (await page.locator(selector).boundingBox()) ?? {};
    expect(Math.abs(y - bottom), selector).toBeLessThan(1);
    bottom = y + height;
    heights.push(height);
  }
  expect(bottom).toBeCloseTo(page.viewportSize()?.height ?? 0, 0);
  return heights;
}

describe.each([
  ['upright', { viewport: { width: 320, height: 568 } }],
  ['sideways', { viewport: { width: 844, height: 390 }, userAgent: 'Mozilla/5.0 (Linux; Android 14) Mobile' }],
])('on a phone held %s', (_way, options) => {
  const application = useApplication(options);
  const header = '#pagecontent header';

  test('the banner pushes the page down, and the scroll area takes what is left', async () => {
    const { page } = application;
    await application.start();
    await expectColumn(application, [header, '#loginWrapper', '.footerLayout']);
    await application.logInAs('AWHITFIELD');
    await application.waitForStore();
    await page.context().setOffline(true);
    const list = ['.tab', '#pullToRefresh', '#loginWrapper', '#upcomingTripsId > :last-child'];
    const heights = await expectColumn(application, [header, '.overlayBackground', ...list]);
    expect(heights[4]).toBeGreaterThan(170);
    await page.tap('.overlayBackground');
    await expectColumn(application, [header, ...list]);
  });
});

describe('on an upright tablet', () => {
  const application = useApplication({ viewport: { width: 800, height: 500 }, screen: { width: 800, height: 1280 } });

  test('the letters keep their size while the keyboard takes most of the view', async () => {
    await application.start();
    expect(await application.page.evaluate('getComputedStyle(document.body).fontSize')).toBe('22px');
  });
});
