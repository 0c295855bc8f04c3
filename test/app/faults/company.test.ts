/*
 * Books a flight for a company traveller, including the project and activity codes, a custom
 * field, the checkout form, a justification and the page about fees. Each `go` names the page or
 * element that proves a step successful, and repeats the step until it appears. Choices that send
 * the traveller to an intermediate page are kept as functions, because they are needed again when
 * that page has to be reopened.
 */
import { policies } from '#site/data/policies';
import { testScenario } from './testScenario';

testScenario(
  'company',
  async ({
    page,
    go,
    logIn,
    selectTravelDates,
    searchForSuggestion,
    searchAndSelectArrival,
    fillCheckoutForm,
    tapTwice,
    waitForPage,
  }) => {
    // Allow any price. Otherwise, which fares are within the policy would depend on the date.
    policies.KESTMAIN.maxPriceFactor = Number.POSITIVE_INFINITY;
    await logIn('EBRANDT', 'kormex/search');
    await searchAndSelectArrival('lhr');
    await selectTravelDates('kormex/search');
    await page.selectOption('#tripReason', { index: 1 });
    await go('kormex/classicsearch', () => page.tap('.footerLayout button'));
    const selectOffer = (): Promise<void> => page.tap('article:has-text("KLM") .buttonCurrency');
    await selectOffer();
    await waitForPage('kormex/classicsearchdetailspage');
    // Going back from the details leads to the list of offers, so `selectOffer` is needed to
    // return before the button can be tapped again.
    await go('kormex/summary', () => page.tap('.footerLayout button'), selectOffer);
    await page.tap('.conditionsToAccept .onoffswitch');
    await go('kormex/engagementCode', () => page.tap('#summaryConfirmButton'));
    const openCodes = (): Promise<void> => page.tap('#projectCode');
    await openCodes();
    await waitForPage('kormex/engagement');
    await searchForSuggestion('.codeRow', '#engagementText', 'europe', openCodes);
    await go('kormex/engagementCode', () => page.tap('.codeRow'));
    await go('#popup .codeRow', () => page.tap('#activityCode'));
    await page.tap('#popup .codeRow');
    await go('kormex/tripFinish', () => page.tap('#engagementConfirmButton'));
    await fillCheckoutForm('4012888888881881');
    const openField = (): Promise<void> => page.tap('#customField_5');
    await openField();
    await waitForPage('kormex/customField');
    await searchForSuggestion('.customFieldValue', '#customFieldText', 'delta', openField);
    await page.tap('.customFieldValue');
    await waitForPage('kormex/tripFinish');
    const confirm = '.footerLayout button:has-text("Confirm")';
    await go('kormex/justification', () => page.tap(confirm));
    await page.selectOption('#reason', { index: 1 });
    await page.fill('textarea', 'Weir');
    // A failure can lead back to the checkout form, where the button is "Confirm" instead of "Continue".
    await go('kormex/ObFeesDetails', () => page.tap(`.footerLayout button:has-text("Continue"), ${confirm}`));
    // Taps twice because an impatient traveller must not cause a second booking: one run of a step
    // may send at most one booking request.
    await go('kormex/tripConfirmation', () => tapTwice('#obFeesConfirmButton'));
  },
);
