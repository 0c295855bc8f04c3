/*
 * Books a trip that needs approval and follows it through the application: confirmation, mail,
 * trip list, and finally the approver's decision. The traveller and the approver use the same
 * browser page one after the other, while the trip itself stays in the sample booking site. Its
 * record locator, read after the booking, identifies it in all later steps.
 */
import { expect, test } from 'vitest';
import { createTestApplication } from './application';
import { findAccessibilityProblems } from './findAccessibilityProblems';
import { describeResponseVariants } from './variants';

const application = createTestApplication();

describeResponseVariants(application, () => {
  test('a booked trip appears on the confirmation and in the trip list, and can be shared by mail and approved', async () => {
    const { page, site, waitForPage } = application;
    // Replaces the value set before each test, so that this traveller starts with the search. It
    // has to be set before the login.
    site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
    await application.logInAs('AWHITFIELD');
    await application.searchFor('nice');
    await application.selectFlights('Out of policy');
    await waitForPage('kormex/justification');
    expect(await findAccessibilityProblems(page)).toEqual([]);
    await application.enterJustification();
    await waitForPage('kormex/summary');
    await application.acceptPlan();
    await waitForPage('kormex/tripFinish');
    await page.tap('#rightArrow button');
    // The name contains markup on purpose. The confirmation must show it literally, while a name
    // inserted as HTML would lose its tags.
    await page.fill('#tripName', 'Lock & <i>weir</i>');
    await page.tap('#confirmButton button');

    await waitForPage('kormex/tripConfirmation');
    expect(await findAccessibilityProblems(page)).toEqual([]);
    expect(await page.innerText('.tripStatus')).toContain('Pending approval');
    expect(await page.isVisible('.notBooked')).toBe(false);
    // A new trip is added at the end of the site's list. Without any trip, the locator would be
    // empty and the header wouldn't match.
    const { recordLocator = '' } = site.trips.at(-1) ?? {};
    expect(await page.innerText('.tripHeader')).toBe(`${recordLocator}\u00a0-\u00a0Lock & <i>weir</i>`);
    await application.pressBack();

    await page.tap('.tripActions button:last-child');
    await page.tap('.tripOption:has-text("Share Trip")');
    await waitForPage('kormex/composeMail');
    await page.fill('#kormex-to-userId', 'office@nordhaven.example.com');
    await page.tap('.footerLayout button');
    await application.closeMessage();
    await waitForPage('kormex/tripConfirmation');

    await page.tap('.footerLayout button');
    await waitForPage('kormex/pnrsList');
    await page.tap(`.card:has-text("${recordLocator}")`);
    await waitForPage('kormex/pnr');

    // Removes what the application has stored for the traveller before the approver logs in.
    await page.evaluate('localStorage.clear()');
    await application.logInAs('MFELD');
    await page.tap(`.card:has-text("${recordLocator}")`);
    await waitForPage('kormex/approval');
    await page.selectOption('#approveSelection_ID', { index: 1 });
    await page.tap('#buttonID');
    await page.tap('#confirmId');
    await page.tap('#confirmed button');
    await waitForPage('kormex/approverPnrsList');
    // The booked trip is still the last one, and the decision has changed its status from pending
    // to confirmed.
    expect(site.trips.at(-1)).toMatchObject({ recordLocator, status: 'Confirmed' });
  });
});
