import { beforeEach, expect, test } from 'vitest';
import { useApplication } from './application';
import { describeRoads } from './roads';

const application = useApplication();
const { sent, listActions, openMenuEntry, leaveAlone, seeInPassing } = application;

describeRoads(application, () => {
  beforeEach(() => application.start());

  test('the demo shows sample trips, and nothing leaves for the booking site', async () => {
    const { page } = application;
    sent.length = 0;
    await openMenuEntry('#home-demo-lk');
    await application.waitForPage('kormex/search');
    await openMenuEntry('#home-mytrips-lk');
    await application.waitForPage('kormex/pnrsList');
    await page.waitForSelector('text=Harbour terminal review');
    await leaveAlone(20);
    await page.evaluate("document.dispatchEvent(new Event('resume'))");
    await seeInPassing('kormex.appCtrl.isLoading', () => openMenuEntry('#home-mytrips-lk'));
    await page.waitForSelector('#loader', { state: 'hidden' });
    expect(await page.locator('.errorDialog').count()).toBe(0);
    await openMenuEntry('#home-logout-lk');
    await application.waitForPage('kormex/login');
    expect(listActions()).toEqual([]);
    expect(await page.textContent('#page-title')).not.toContain('Demo');
  });
});
