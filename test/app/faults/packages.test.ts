import { testRoad } from './stubborn';

testRoad('packages', async ({ page, go, logIn, findArrival, tapTwice }) => {
  await logIn('DOKAFOR', 'kormex/packageshoppersearch');
  await findArrival('ord', 'kormex/packageshoppersearch');
  await page.selectOption('#tripReason', { index: 1 });
  await go('kormex/packageshopper', () => page.tap('.footerLayout button'));
  await go('.miniRules', () => page.tap('.link:has-text("conditions") >> nth=0'));
  await page.tap('.footerButton:visible');
  await page.tap('.conditionsToAccept .onoffswitch');
  await go('kormex/tripConfirmation', () => tapTwice('.buttonEnabled'));
});
