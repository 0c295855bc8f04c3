/*
 * Books a flight with a card fee and checks that a double tap can't book it twice. `goToCheckout`
 * walks through search, summary and project selection up to the checkout form, and the test goes
 * on from there to the fee page. The booking is then made to fail, so that the number of requests
 * sent can be compared before and after a second attempt.
 */
import { expect, test } from 'vitest';
import { policies } from '#site/data/policies';
import { engagementCode } from '#site/data/projects';
import { expectErrors } from '../errors';
import { createTestApplication } from './application';
import { findAccessibilityProblems } from './findAccessibilityProblems';
import { describeTransports } from './variants';

const application = createTestApplication();
const cardNumber = '4012888888881881';

// Allow any price. Otherwise, which fares are within the policy would depend on the date.
policies.KESTMAIN.maxPriceFactor = Number.POSITIVE_INFINITY;

/**
 * Logs in as Elena Brandt, selects a flight of an airline that charges a card fee, selects the project that pays for
 * the trip, and continues to the checkout form.
 */
async function goToCheckout(): Promise<void> {
  const { page } = application;
  await application.logInAs('EBRANDT');
  await application.searchFor('lhr');
  await application.waitForPage('kormex/classicsearch');
  await page.tap('article:has-text("KLM") .buttonCurrency');
  await application.waitForPage('kormex/classicsearchdetailspage');
  await page.tap('.footerLayout button');
  await application.waitForPage('kormex/summary');
  await application.acceptPlan();

  await application.waitForPage('kormex/engagementCode');
  expect(await findAccessibilityProblems(page)).toEqual([]);
  await page.tap('#projectCode');
  await application.waitForPage('kormex/engagement');
  await page.fill('#engagementText', engagementCode);
  // The matching codes appear only after the text has been entered, so wait for a row before
  // tapping it.
  await page.waitForSelector('.codeRow');
  expect(await findAccessibilityProblems(page)).toEqual([]);
  await page.tap('.codeRow');
  await application.waitForPage('kormex/engagementCode');
  // The activity codes can arrive after the page is shown. Tapping the field before the controller
  // has them could open an empty list.
  await page.waitForFunction('kormex.appCtrl.getCtrl().getActivityCodes()');
  await page.tap('#activityCode');
  expect(await findAccessibilityProblems(page)).toEqual([]);
  await page.tap('#popup .codeRow');
  await page.tap('#engagementConfirmButton');
  await application.waitForPage('kormex/tripFinish');
}

describeTransports(application, () => {
  test('accepting the card fee with a double tap sends one booking request, and accepting it again after a failure sends another', async () => {
    const { page } = application;
    expectErrors('status of 500');
    await goToCheckout();
    await application.fillCheckoutForm(cardNumber);
    await page.tap('.footerLayout button:has-text("Confirm")');
    await application.waitForPage('kormex/ObFeesDetails');
    expect(await findAccessibilityProblems(page)).toEqual([]);

    // The fault is never reset, so both attempts below fail and the fee page stays usable for the
    // second one.
    await application.setFault('error?action=checkout');
    await application.tapTwice('#obFeesConfirmButton');
    await page.waitForSelector('.errorDialog:has-text("trip list")');
    // Counts the requests sent, not the bookings made, so a failed attempt counts too.
    const countBookings = (): number => application.listSentActions().filter((action) => action === 'checkout').length;
    expect(countBookings()).toBe(1);
    // A failed booking must not leave the card number in the browser's storage.
    expect(await page.evaluate('JSON.stringify([localStorage, sessionStorage])')).not.toContain(cardNumber);

    // The message has to be closed first. Otherwise the wait below would find the old one and
    // count before the second response.
    await application.closeMessage();
    await page.tap('#obFeesConfirmButton');
    await page.waitForSelector('.errorDialog:has-text("trip list")');
    expect(countBookings()).toBe(2);
  });
});
