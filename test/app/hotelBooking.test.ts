import type { Route } from 'playwright-core';
import { expect, test } from 'vitest';
import { expectErrors } from '../errors';
import { useApplication } from './application';
import { findBarriers } from './findBarriers';
import { describeSites } from './variants';

const application = useApplication();

describeSites(application, () => {
  test('a hotel is found on its tab and becomes a plan, from which its conditions can be read', async () => {
    const { page } = application;
    await application.logInAs('EBRANDT');
    await page.tap('#hotel');
    await page.fill('[name=city]', 'zür');
    await page.tap('[data-city="0"]');
    expect(await findBarriers(page)).toEqual([]);
    await page.tap('.footerLayout button');
    await application.waitForPage('kormex/hotel/multi');
    expect(await findBarriers(page)).toEqual([]);
    await page.tap('[data-hotel]:has-text("Norrgate")');
    await application.waitForPage('kormex/hotel/single');
    expect(await findBarriers(page)).toEqual([]);
    await page.tap('[data-room="0"]');
    await application.waitForPage('kormex/summary');
    expect(await page.innerText('.companyName')).toBe('Norrgate Zurich Central');

    await page.tap('.hotelConditions button');
    await application.waitForPage('kormex/hotel/rateDetails');
    await page.waitForSelector('.hspTerms:has-text("Queen room")');
    expect(await findBarriers(page)).toEqual([]);
    await page.tap('.headerMenuButton');
    await application.waitForPage('kormex/summary');
  });

  test('a proposal that comes late leaves the field alone in which the traveller has begun', async () => {
    const { page } = application;
    const asked = new Promise<Route>((resolve) => {
      void page.context().route('**/start?', resolve);
    });
    await application.logInAs('EBRANDT');
    await page.tap('#hotel');
    await page.focus('[name=city]');
    await (await asked).continue();
    await page.waitForFunction('document.querySelector("[name=persistedData]").value');
    await page.keyboard.type('zür');
    await page.waitForSelector('[data-city="0"]');
  });
});

test('a hotel search that has failed to load is loaded again by its tab and by "Search"', async () => {
  const { page } = application;
  expectErrors('status of 503');
  let failures = 2;
  await page
    .context()
    .route('**/hotelShopper.korm.mobile.full.js', (route) =>
      failures-- > 0 ? route.fulfill({ status: 503 }) : route.fallback(),
    );
  await application.logInAs('EBRANDT');
  await page.tap('#hotel');
  await application.closeMessage();
  await page.tap('#hotel');
  await application.closeMessage();
  await page.tap('.footerLayout button');
  await page.fill('[name=city]', 'zür');
  await page.tap('[data-city="0"]');
  await page.tap('.footerLayout button');
  await application.waitForPage('kormex/hotel/multi');
});
