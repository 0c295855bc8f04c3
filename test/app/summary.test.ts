/*
 * Follows one trip plan from the search to the checkout form and back, and checks accessibility on
 * the plan page and in each dialog opened from it. Each dialog is closed before the next step,
 * since the later taps need the page beneath.
 */
import { expect, test } from 'vitest';
import { createTestApplication } from './application';
import { findAccessibilityProblems } from './findAccessibilityProblems';
import { describeResponseVariants } from './variants';

/**
 * Auckland is at least twelve hours ahead of UTC, so for much of the day the two calendar dates
 * differ.
 */
const application = createTestApplication({ timezoneId: 'Pacific/Auckland' });

describeResponseVariants(application, () => {
  test('the trip plan page shows the conditions and the policy, and the plan must be accepted again after going back from the checkout form', async () => {
    const { page, site } = application;
    // Must be set before the login, because `logInAs` reads it to decide that the search form is
    // the first page.
    site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
    await application.logInAs('AWHITFIELD');
    await application.searchFor('cdg');
    await application.selectFlights('In policy');
    await application.waitForPage('kormex/summary');
    expect(await findAccessibilityProblems(page)).toEqual([]);

    await page.tap('.sumPurchaseCondition');
    await page.waitForSelector('.planConditions .miniRules');
    expect(await findAccessibilityProblems(page)).toEqual([]);
    await page.tap('.planConditions .buttonOk');
    await page.tap('.policyText');
    expect(await findAccessibilityProblems(page)).toEqual([]);
    await page.tap('.buttonOk:visible');

    await application.acceptPlan();
    await application.waitForPage('kormex/tripFinish');
    await page.tap('.headerMenuButton');
    await application.waitForPage('kormex/summary');
    expect(await page.isDisabled('#summaryConfirmButton')).toBe(true);
  });
});
