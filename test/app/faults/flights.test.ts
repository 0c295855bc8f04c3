import { testRoad } from './stubborn';

testRoad('flights', async ({ page, go, logIn, tapTwice, takePrice, waitForPage }) => {
  await logIn('AWHITFIELD', 'kormex/search');
  await page.tap('#sharedSearchPanel .OnerowInput >> nth=1');
  await waitForPage('kormex/to');
  await go('#wrapper .OnerowInput', async () => {
    await page.fill('#writtenLocation', 'nic');
    await page.press('#writtenLocation', 'e');
  });
  await page.tap('#wrapper .OnerowInput');
  await waitForPage('kormex/search');
  await page.selectOption('#tripReason', { index: 1 });
  await go('kormex/outbound', () => page.tap('.footerLayout button'));
  await go('kormex/inbound', () => takePrice('Out of policy'));
  await go('#fareDetails .modal', () => takePrice('Out of policy'));
  await go('kormex/justification', () => page.tap('#mySelectionDetailsTab .cardButtons button:last-child'));
  await page.selectOption('#reason', { index: 1 });
  await go('kormex/summary', () => page.tap('.footerLayout button'));
  await go('.planConditions .miniRules', () => page.tap('.sumPurchaseCondition'));
  await page.tap('.planConditions [aria-label=Close]');
  await page.tap('.conditionsToAccept .onoffswitch');
  await go('kormex/tripFinish', () => page.tap('#summaryConfirmButton'));
  await page.tap('#rightArrow button');
  await page.fill('#tripName', 'Lock');
  await go('kormex/tripConfirmation', () => tapTwice('#confirmButton button'));
});
