/*
 * Books a package from login to confirmation, opening the first conditions link and accepting the
 * conditions on the way.
 */
import { testScenario } from './testScenario';

testScenario('packages', async ({ page, go, logIn, searchAndSelectArrival, tapTwice }) => {
  await logIn('DOKAFOR', 'kormex/packageshoppersearch');
  await searchAndSelectArrival('ord', 'kormex/packageshoppersearch');
  await page.selectOption('#tripReason', { index: 1 });
  // Kept in a constant because the conditions step also passes it, as the step that opened its
  // starting page.
  const search = (): Promise<void> => page.tap('.footerLayout button');
  await go('kormex/packageshopper', search);
  await go('.miniRules', () => page.tap('.link:has-text("conditions") >> nth=0'), search);
  await page.tap('.footerButton:visible');
  await page.tap('.conditionsToAccept .onoffswitch');
  await go('kormex/tripConfirmation', () => tapTwice('.buttonEnabled'));
});
