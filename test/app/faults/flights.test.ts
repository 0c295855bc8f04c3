/*
 * Walks a flight booking from login to confirmation. Each `go` names a page or an element whose
 * appearance shows that its step has worked. A step may run again after a failure, so
 * `selectPrice` and `book` first look at what is visible.
 */
import { testScenario } from './testScenario';

testScenario('flights', async ({ page, go, logIn, searchAndSelectArrival, tapTwice, acceptPlan }) => {
  await logIn('AWHITFIELD', 'kormex/search');
  await searchAndSelectArrival('nice');
  await page.selectOption('#tripReason', { index: 1 });
  const search = (): Promise<void> => page.tap('.footerLayout button');
  await go('kormex/outbound', search);
  const select = '.sliderContentAlignSub .cardButtons button:last-child';
  const selectPrice = async (): Promise<void> => {
    // After a failure, the card may still be open, and another tap would close it.
    await page.waitForFunction('jQuery.timers.length === 0');
    // If the card is still open, its button is visible and the tap on the card is skipped.
    if (!(await page.isVisible(select))) await page.tap('[data-index]:has([aria-label="Out of policy"])');
    await page.tap(select);
  };
  // The last argument, `search`, is the step that opened the page this one starts from. In the
  // next call, `selectPrice` has both roles.
  await go('kormex/inbound', selectPrice, search);
  await go('#fareDetails .modal', selectPrice, selectPrice);
  await go('kormex/justification', () => page.tap('#mySelectionDetailsTab .cardButtons button:last-child'));
  await page.selectOption('#reason', { index: 1 });
  await go('kormex/summary', () => page.tap('.footerLayout button'));
  await go('.planConditions .miniRules', () => page.tap('.sumPurchaseCondition'));
  await page.tap('.planConditions .buttonOk');
  await page.tap('.conditionsToAccept .onoffswitch');
  await go('kormex/tripFinish', () => page.tap('#summaryConfirmButton'));
  const book = async (): Promise<void> => {
    // Without this check, a run that starts with the arrow hidden would wait for it until the tap
    // times out.
    if (await page.isVisible('#rightArrow button')) await page.tap('#rightArrow button');
    await page.fill('#tripName', 'Lock');
    await tapTwice('#confirmButton button');
  };
  await go('kormex/tripConfirmation', book, acceptPlan);
});
