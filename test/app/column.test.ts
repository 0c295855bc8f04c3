/*
 * Measures the layout of the application on screens of different shapes. `expectNoGapsBetween`
 * compares the edges of stacked elements, and the first group uses it before, during and after the
 * offline banner. The other groups check the width of the open menu when the phone is rotated, and
 * the font size on a tablet whose view is shortened by the keyboard.
 */
import { describe, expect, test } from 'vitest';
import { type Application, createTestApplication } from './application';

/** Checks that the elements fill the screen from top to bottom, without gaps or overlaps. */
async function expectNoGapsBetween({ page }: Application, selectors: string[]): Promise<void> {
  // The second element is the one to wait for: after going offline it is the banner, which appears
  // with a delay.
  await page.waitForSelector(selectors[1]);
  // Measure all elements in one call, because the offline banner is rendered again at every event.
  const gaps = await page.evaluate((parts) => {
    const boxes = parts.map((part) => document.querySelector(part)?.getBoundingClientRect());
    const bottoms = [0, ...boxes.map((box) => box?.bottom ?? Number.NaN)];
    const tops = [...boxes.map((box) => box?.top ?? Number.NaN), innerHeight];
    // Compares the top of each element with the bottom of the one before it, so the selectors must
    // be in order from top to bottom. With boxes at 0–50, 50–500 and 500–568 on a screen 568 high,
    // both lists are [0, 50, 500, 568] and all gaps are 0. Differences of less than a pixel are
    // rounded down to 0, and a missing element gives NaN, which fails the test.
    return tops.map((top, index) => Math.floor(Math.abs(top - bottoms[index])));
  }, selectors);
  expect(gaps).toEqual([0, ...selectors.map(() => 0)]);
}

describe.each([
  ['upright', { viewport: { width: 320, height: 568 } }],
  ['sideways', { viewport: { width: 844, height: 390 }, userAgent: 'Mozilla/5.0 (Linux; Android 14) Mobile' }],
])('on a phone held %s', (_orientation, options) => {
  const application = createTestApplication(options);
  const header = '#pagecontent header';

  test('the offline banner pushes the page down, and the scroll area fills the remaining height', async () => {
    const { page } = application;
    await application.start();
    await expectNoGapsBetween(application, [header, '#loginWrapper', '.footerLayout']);
    await application.logInAs('AWHITFIELD');
    await application.waitForStore();
    const list = ['.tab', '#pullToRefresh', '#loginWrapper', '#upcomingTripsId > :last-child'];
    await expectNoGapsBetween(application, [header, ...list]);
    await page.context().setOffline(true);
    await expectNoGapsBetween(application, [header, '.overlayBackground', ...list]);
    // A scroll area squeezed to almost nothing would also leave no gaps, so its height is checked
    // separately.
    expect((await page.locator('#loginWrapper').boundingBox())?.height).toBeGreaterThan(170);
    // Reading the stored trip list makes the banner appear again, so wait for that before closing the banner.
    await application.waitForStore();
    await page.tap('.overlayBackground');
    await page.waitForSelector('.overlayBackground', { state: 'hidden' });
    await expectNoGapsBetween(application, [header, ...list]);
  });
});

describe('on a phone that is rotated', () => {
  const application = createTestApplication({ viewport: { width: 844, height: 390 } });

  test('the open menu leaves part of the page visible, and a tap there closes the menu', async () => {
    const { page } = application;
    await application.logInAs('SLINDGREN');
    await application.openMenu();
    // The page moves aside by three quarters of the width: 633 of 844 pixels, and 300 of 400 after
    // the rotation.
    await page.waitForFunction('document.getElementById("pagecontent").offsetLeft === 633');
    await page.setViewportSize({ width: 400, height: 844 });
    await page.waitForFunction('document.getElementById("pagecontent").offsetLeft === 300');
    // The page is visible from 300 to 400 pixels, so a tap at 380 hits it and not the menu.
    await page.touchscreen.tap(380, 400);
    await page.waitForFunction('document.getElementById("pagecontent").offsetLeft === 0');
  });
});

describe('on an upright tablet', () => {
  // The view is wider than it is high, but the screen is upright. A font size based on the shape
  // of the view alone would take the tablet for one held sideways.
  const application = createTestApplication({
    viewport: { width: 800, height: 500 },
    screen: { width: 800, height: 1280 },
  });

  test('the font size stays the same while the keyboard covers most of the view', async () => {
    await application.start();
    expect(await application.page.evaluate('getComputedStyle(document.body).fontSize')).toBe('22px');
  });
});
