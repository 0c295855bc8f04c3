import { expect, test } from 'vitest';
import { useApplication } from './application';
import { findBarriers } from './findBarriers';

const application = useApplication({ timezoneId: 'Pacific/Auckland' });

test('a chosen flight is read through, accepted and finalised', async () => {
  const { page, site } = application;
  site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
  await application.logInAs('AWHITFIELD');
  await application.searchFor('cdg');
  for (const list of ['kormex/outbound', 'kormex/inbound'] as const) {
    await application.waitForPage(list);
    await page.tap('[data-index]:has([aria-label="In policy"])');
    await page.tap('.sliderContentAlignSub .cardButtons button:last-child');
  }
  await page.tap('#mySelectionDetailsTab .cardButtons button:last-child');
  await application.waitForPage('kormex/summary');
  expect(await findBarriers(page)).toEqual([]);

  await page.tap('.sumPurchaseCondition');
  await page.waitForSelector('.planConditions .miniRules');
  expect(await findBarriers(page)).toEqual([]);
  await page.tap('.planConditions [aria-label=Close]');
  await page.tap('.policyText');
  expect(await findBarriers(page)).toEqual([]);
  await page.tap('.buttonOk');

  await page.tap('.conditionsToAccept .onoffswitch');
  await page.tap('#summaryConfirmButton');
  await application.waitForPage('kormex/tripFinish');
  await page.tap('.headerMenuButton');
  await application.waitForPage('kormex/summary');
  expect(await page.isDisabled('#summaryConfirmButton')).toBe(true);
});
