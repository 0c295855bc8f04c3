/*
 * Serves the package below a folder of a local HTTPS server that also answers as the booking site,
 * then logs in with a real browser and opens a trip with images.
 */
import type { AddressInfo } from 'node:net';
import { expect, onTestFinished, test } from 'vitest';
import { acceptHttps } from '#build/https';
import { createFileHandler, startLoopbackServer } from '#build/server';
import { activationCode } from '#site/data/travellers';
import { createTestSite } from '../booking-site/testSite';
import { launchBrowser, openPage } from '../browser';
import { readPackage } from '../package';

test('the package starts from a subfolder, also after a reload, and finds its images there', async () => {
  const folder = 'some/folder/';
  // For example, `some/folder/index.html` is read as `index.html`. A path outside the folder
  // yields undefined, so the package can't be loaded from the root by mistake.
  const findFile = createFileHandler((path) =>
    path.startsWith(folder) ? readPackage(path.slice(folder.length)) : undefined,
  );
  const site = createTestSite();
  site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = false;
  // Port 0 lets the system choose a free port, which is read back for the address below.
  const server = await startLoopbackServer(0, site.handle, findFile);
  acceptHttps(server);
  const browser = await launchBrowser();
  onTestFinished(async () => {
    await browser.close();
    server.closeAllConnections();
    server.close();
  });
  const page = await openPage(browser, { ignoreHTTPSErrors: true, hasTouch: true });

  await page.goto(`https://localhost:${(server.address() as AddressInfo).port}/${folder}`);
  await page.waitForSelector('#page-title');
  expect(page.url()).toMatch(/\/some\/folder\/#kormex\/login$/);
  await page.reload();
  await page.fill('#kormex-login-activationCode', activationCode);
  await page.tap('.footerLayout button');
  await page.tap('#upcomingTripsId .cardContent');
  await page.waitForSelector('#wrapper .card img');
  // An image that hasn't loaded has a natural width of 0.
  await page.waitForFunction('[...document.images].every(({ naturalWidth }) => naturalWidth > 0)');
});
