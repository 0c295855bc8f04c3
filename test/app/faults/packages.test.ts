import { testRoad } from './stubborn';

testRoad('packages', async ({ page, go, logIn, tapTwice, waitForPage }) => {
  await logIn('DOKAFOR', 'kormex/packageshoppersearch');
  await page.tap('#sharedSearchPanel .OnerowInput >> nth=1');
  await waitForPage('kormex/to');
  await go('#wrapper .OnerowInput', async () => {
    await page.fill('#writtenLocation', 'or');
    await page.press('#writtenLocation', 'd');
  });
  await page.tap('#wrapper .OnerowInput');
  await waitForPage('kormex/packageshoppersearch');
  await page.selectOption('#tripReason', { index: 1 });
  await go('kormex/packageshopper', () => page.tap('.footerLayout button'));
  await go('.miniRules', () => page.tap('.link:has-text("conditions") >> nth=0'));
  await page.tap('.footerButton:visible');
  await page.tap('.conditionsToAccept .onoffswitch');
  await go('kormex/tripConfirmation', () => tapTwice('.buttonEnabled'));
});
