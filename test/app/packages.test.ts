/*
 * Takes a traveller through the package search, the exchange of a flight and the booking, with
 * accessibility checks on three pages along the way. describeResponseVariants wraps the journey,
 * so it must not depend on one form of response. Each tap that opens a page is followed by a wait
 * for that page, because the next selectors belong to it.
 */
import { expect, test } from 'vitest';
import { createTestApplication } from './application';
import { findAccessibilityProblems } from './findAccessibilityProblems';
import { describeResponseVariants } from './variants';

const application = createTestApplication();

describeResponseVariants(application, () => {
  test('a traveller can find a package, change its flight, and book it only once with a double tap', async () => {
    const { page } = application;
    await application.logInAs('DOKAFOR');
    await application.selectArrival('ord', 'kormex/packageshoppersearch');
    expect(await findAccessibilityProblems(page)).toEqual([]);
    await application.selectTravelDates();
    await page.selectOption('#tripReason', { index: 1 });
    await page.tap('.footerLayout button');

    await application.waitForPage('kormex/packageshopper');
    expect(await findAccessibilityProblems(page)).toEqual([]);
    await page.tap('.productLinks .link');
    await application.waitForPage('kormex/changeelement');
    expect(await findAccessibilityProblems(page)).toEqual([]);
    // The price is read before the tap, which leaves this page. page.tap takes the first match, so
    // both lines are about the first offer.
    const price = await page.locator('.productContainer .productPrice').first().textContent();
    await page.tap('.buttonSelect');
    await application.waitForPage('kormex/packageshopper');
    expect(await page.locator('.productPrice').first().textContent()).toBe(price);

    await page.tap('.conditionsToAccept .onoffswitch');
    await application.tapTwice('.buttonEnabled');
    await application.waitForPage('kormex/tripConfirmation');
    expect(await page.isVisible('.notBooked')).toBe(false);
    await page.tap('.footerLayout button');
    await application.waitForPage('kormex/pnrsList');
    const booked = page.locator('#central-page :text("New York > Chicago")');
    // count() doesn't wait, so the first match must have appeared before it. A second booking from
    // the double tap would make the count 2.
    await booked.first().waitFor();
    expect(await booked.count()).toBe(1);
  });
});
