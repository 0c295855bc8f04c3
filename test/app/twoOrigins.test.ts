import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { acceptHttps } from '#build/https';
import { serve } from '#build/server';
import { findTraveller } from '#site/data/travellers';
import { readPackage } from '../package';
import { useApplication } from './application';
import { openMailClient, signIn } from './mailClient';

const application = useApplication({ ignoreHTTPSErrors: true });

/** The booking site's host; to a browser it is another site than that of the package. */
let host: string;
let close = (): void => {};

beforeAll(async () => {
  const server = await serve(0, (request, response) => application.site.handle(request, response));
  acceptHttps(server);
  host = `127.0.0.1:${(server.address() as AddressInfo).port}`;
  close = () => {
    server.closeAllConnections();
    server.close();
  };
});
afterAll(() => close());

beforeEach(async () => {
  application.site.origins.push(new URL(application.address).origin);
  const settings = await readPackage('settings.js');
  const body = `${settings}; defaultURL = '${host}/'`;
  await application.page
    .context()
    .route('**/settings.js', (route) => route.fulfill({ contentType: 'text/javascript', body }));
});

test('a package is found and booked', async () => {
  const { page } = application;
  await application.logInAs('DOKAFOR');
  await application.chooseArrival('ord', 'kormex/packageshoppersearch');
  await application.chooseStay();
  await page.selectOption('#tripReason', { index: 1 });
  await page.tap('.footerLayout button');
  await application.waitForPage('kormex/packageshopper');
  await page.tap('.conditionsToAccept .onoffswitch');
  await page.tap('.buttonEnabled');
  await application.waitForPage('kormex/tripConfirmation');
});

test('flights and a hotel', async () => {
  const { page, site } = application;
  site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
  await application.logInAs('AWHITFIELD');
  await application.planFlights();
  await page.tap('#rightArrow button');
  await page.tap('#confirmButton button');
  await application.waitForPage('kormex/tripConfirmation');
  await page.tap('.footerLayout button');
  await application.waitForPage('kormex/pnrsList');
  await application.addHotelTo('Nice', 'nice');
});

test('embedded', async () => {
  await application.page.setViewportSize({ width: 1300, height: 800 });
  application.site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
  const pane = await openMailClient(application);
  await signIn(pane, findTraveller('AWHITFIELD').activationCode);
  await pane.waitForPage('kormex/search');
  await pane.planFlights();
  await pane.page.tap('#rightArrow button');
  await pane.page.tap('#confirmButton button');
  await pane.waitForPage('kormex/tripConfirmation');
  expect(1).toBe(1);
});
