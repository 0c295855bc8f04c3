/*
 * Searches twice, first on the `#airRail` tab and then, after going back, on the `#air` tab, and
 * books the second result up to its details page. The second search sets its departure by hand and
 * picks an entry marked "(W)" in both lists.
 */
import { testScenario } from './testScenario';

testScenario('webFares', async ({ page, go, logIn, selectArrival, pressBack, waitForPage }) => {
  await logIn('AWHITFIELD', 'kormex/search');
  await page.tap('#airRail');
  await selectArrival('ams');
  await page.selectOption('#tripReason', { index: 1 });
  await go('kormex/outbound', () => page.tap('.footerLayout button'));
  await pressBack();
  await waitForPage('kormex/search');
  await page.tap('#air');
  await selectArrival('ams');
  await page.tap('#sharedSearchPanel .OnerowInput >> nth=0');
  await waitForPage('kormex/from');
  await page.locator('#writtenLocation').pressSequentially('lgw');
  await page.tap('#wrapper .OnerowInput:has-text("LGW")');
  await waitForPage('kormex/search');
  await page.tap('.footerLayout button');
  // The order matters: the choice in the outbound list leads to the inbound one, and the choice
  // there fills the selection that is confirmed next.
  for (const list of ['kormex/outbound', 'kormex/inbound']) {
    await waitForPage(list);
    await page.tap('[data-index]:has-text("(W)")');
    await page.tap('.sliderContentAlignSub .cardButtons button:last-child');
  }
  await go('kormex/summary', () => page.tap('#mySelectionDetailsTab .cardButtons button:last-child'));
  await go('kormex/tripFinish', () => page.tap('#summaryConfirmButton'));
  await page.fill('#CCSecurityCode', '737');
  await page.tap('#rightArrow button');
  await go('kormex/webBookingDetails', () => page.tap('#confirmButton button'));
});
