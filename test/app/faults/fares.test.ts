/*
 * Walks through the extras of a fare: fare families, baggage, fare details and purchase
 * conditions, and then discards the plan. A second part repeats a shorter search with another
 * destination, only to discard the plan three more times. Steps go through `go`, which repeats
 * them after a failure, and pages that the back button leaves get a third argument that opens them
 * again.
 */
import { policies } from '#site/data/policies';
import { testScenario } from './testScenario';

testScenario('fares', async ({ page, go, logIn, selectArrival, pressBack, waitForPage }) => {
  // Allow any price. Otherwise, which fares are within the policy would depend on the date.
  policies.KESTMAIN.maxPriceFactor = Number.POSITIVE_INFINITY;
  await logIn('EBRANDT', 'kormex/search');
  await selectArrival('jfk');
  await page.selectOption('#tripReason', { index: 1 });
  await go('kormex/outbound', () => page.tap('.footerLayout button'));
  const card = '.sliderContentAlignSub';
  await page.tap('[data-index]');
  await go('#fareFamilyPopup', () => page.tap(`${card} .fareFamilyLink`));
  // Closes the pop-up, so that the next link on the same card can be tapped.
  await pressBack();
  await go('#popup .ancillaryTitle', () => page.tap(`${card} .ancillaryBaggage`));
  await pressBack();
  await go('kormex/inbound', () => page.tap(`${card} .cardButtons button:last-child`));
  await page.tap('[data-index]');
  await go('#fareDetails .modal', () => page.tap(`${card} .cardButtons button:last-child`));
  await page.tap('#fareDetailsTabHeader');
  await go('kormex/summary', () => page.tap('.moreOptionFooter [role=button]'));

  const openBags = (): Promise<void> => page.tap('[aria-label="Add bags"]');
  await go('kormex/additionalBaggage', openBags);
  // The button that adds the bags to the trip is enabled only after a bag has been chosen. If the
  // traveller goes back to the summary, `openBags` returns to this page.
  await go('#addTrip_ID:enabled', () => page.tap('.buttonAdd >> nth=0'), openBags);
  await go('kormex/summary', () => page.tap('#addTrip_ID'));
  // The button for adding bags serves as the sign that the deletion has succeeded. The last Delete
  // button on the page is the one tapped.
  await go('[aria-label="Add bags"]', async () => {
    await page.tap('[aria-label^=Delete] >> nth=-1');
    await page.tap('.popupYesNoQuestionYesBtn');
  });
  const openConditions = (): Promise<void> => page.tap('.sumPurchaseCondition >> nth=0');
  await openConditions();
  // Matches only collapsed cards, so a repeated try opens the first card that is still closed
  // instead of collapsing the one opened before.
  const openCard = (): Promise<void> => page.tap('.planConditions [aria-expanded=false] >> nth=0');
  await go('.planConditions .ruleText', openCard, openConditions);
  await page.tap('.planConditions .buttonOk');
  const discardPlan = async (): Promise<void> => {
    await pressBack();
    await page.tap('.popupYesNoQuestionYesBtn');
  };
  await go('kormex/search', discardPlan);

  await selectArrival('lhr');
  // The application discards the trip plan whatever the booking site responds, so each round tests only one of the
  // faulty responses.
  for (let drops = 0; drops < 3; drops++) {
    // The reason is selected again in each round, whereas the arrival is chosen once before the
    // loop and has to outlast the discarded plans.
    await page.selectOption('#tripReason', { index: 1 });
    await go('kormex/classicsearch', () => page.tap('.footerLayout button'));
    await page.tap('.slideToggler >> nth=0');
    await page.tap('.slideContent .priceButton >> nth=0');
    await waitForPage('kormex/classicsearchdetailspage');
    await go('kormex/summary', () => page.tap('.footerLayout button'));
    // Ends the round on the search page, where the next one begins.
    await go('kormex/search', discardPlan);
  }
});
