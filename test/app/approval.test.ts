/*
 * Follows an approver from the list of trips through the decision to the result, and checks both
 * the page and the trip kept by the sample booking site. The first test passes a trip on to
 * another approver and tries the back button on the way. The other two approve a trip while the
 * connection fails, once after the result has arrived and once before it. In each case the trip
 * has to be gone from the list afterwards.
 */
import { expect, test } from 'vitest';
import { expectErrors } from '../errors';
import { createTestApplication } from './application';
import { findAccessibilityProblems } from './findAccessibilityProblems';
import { describeResponseVariants, describeTransports } from './variants';

const application = createTestApplication();

describeResponseVariants(application, () => {
  test('an approver can view a flight and pass the trip on to another approver, which removes it from the list', async () => {
    const { page, site, waitForPage, pressBack } = application;
    const isShown = (selector: string): Promise<boolean> => page.isVisible(selector);
    await application.logInAs('TRIEDEL');
    expect(await findAccessibilityProblems(page)).toEqual([]);
    await page.tap('.card:has-text("G6MB4X")');
    await waitForPage('kormex/approval');
    await page.selectOption('#approveSelection_ID', 'APPROVE_2');
    await page.selectOption('#multiApprover_ID', 'NHADDAD');
    // The ampersand is deliberate: the site receives this remark as "RandD", as the last
    // expectation shows.
    await page.fill('#textArea_ID', 'R&D pays for the car');
    expect(await findAccessibilityProblems(page)).toEqual([]);

    await page.tap('.card:has-text("Boston > Amsterdam")');
    await waitForPage('kormex/segmentDetails');
    // The trip of a colleague must not be stored on the phone.
    await page.evaluate("kormex.appCtrl.getCtrl().callOffPnrDtlSelect('G6MB4X')");
    await application.waitForStore();
    // Calling for the details of this trip would have found them if opening the flight had stored
    // them. The store has finished by now, so null means that there is nothing to read.
    expect(await page.evaluate('kormex.appCtrl.getCtrl().getofflinePnrDtl()')).toBeNull();
    await page.tap('.headerMenuButton');
    await waitForPage('kormex/approval');
    await page.tap('#buttonID');
    expect(await findAccessibilityProblems(page)).toEqual([]);
    // Back closes only the question and its overlay and sends no decision, so the same button can
    // open it again below.
    await pressBack();
    expect([await isShown('#validation'), await isShown('#overlay')]).toEqual([false, false]);
    await page.tap('#buttonID');
    await page.tap('#confirmId');
    await page.locator('#confirmed').waitFor();
    // Once the decision is made, back must not close the result. The status text is still there,
    // and only the button leads to the list.
    await pressBack();
    expect(await page.innerText('#statusMsg')).toBe('Trip Approved');
    await page.tap('#confirmed button');
    await waitForPage('kormex/approverPnrsList');
    expect(await isShown('text=G6MB4X')).toBe(false);

    const trip = site.trips.find(({ recordLocator }) => recordLocator === 'G6MB4X');
    // Compares just the listed properties. The trip stays pending, because the first approver has
    // handed it to the next instead of confirming it.
    expect(trip).toMatchObject({
      status: 'Pending approval',
      approval: {
        selectedApprover: 'NHADDAD',
        decisions: [{ approver: 'TRIEDEL', remarks: 'RandD pays for the car' }],
      },
    });
  });
});

describeTransports(application, () => {
  test('an approver who goes offline before closing the result gets the trip list when the network returns', async () => {
    const { page, waitForPage } = application;
    await application.logInAs('MFELD');
    await page.tap('.card:has-text("W2NF7B")');
    await waitForPage('kormex/approval');
    await page.selectOption('#approveSelection_ID', 'APPROVE');
    await page.tap('#buttonID');
    await page.tap('#confirmId');
    await page.locator('#confirmed').waitFor();
    // A browser has to download the SQL store, so wait for it before going offline.
    await application.waitForStore();
    await page.context().setOffline(true);
    // The banner shows that the application has noticed the lost connection. Closing the result
    // earlier could still load the list from the network.
    await page.getByRole('button', { name: 'No data connection' }).waitFor();
    await page.tap('#confirmed button');
    await waitForPage('kormex/approverPnrsList');
    expect(await page.isVisible('#overlay')).toBe(false);
    // The approver opened the trip from a loaded list, yet the list is now shown as not loaded, so
    // an outdated one that still contains the trip can't appear.
    expect(await page.innerText('#wrapper li')).toBe('The trips have not been loaded yet');
    await page.context().setOffline(false);
    await page.waitForSelector('.card');
    expect(await page.isVisible('text=W2NF7B')).toBe(false);
  });
});

test('when the response to an approval is lost, the approver returns to an updated list without the trip', async () => {
  const { page, site, waitForPage } = application;
  // Has to come before the failure, since an error that isn't expected closes the page at once.
  expectErrors('ERR_');
  await application.logInAs('MFELD');
  await page.tap('.card:has-text("W2NF7B")');
  await waitForPage('kormex/approval');
  await page.selectOption('#approveSelection_ID', 'APPROVE');
  await application.setFault('lost?action=approve');
  await page.tap('#buttonID');
  await page.tap('#confirmId');
  await page.waitForSelector('.errorDialog:has-text("still in your list")');
  await application.closeMessage();
  await waitForPage('kormex/approverPnrsList');
  // The site has carried out the approval although its response never arrived. The list must
  // therefore come from the site again and not from what the phone knew before.
  expect(site.trips.find(({ recordLocator }) => recordLocator === 'W2NF7B')?.status).toBe('Confirmed');
  expect(await page.isVisible('text=W2NF7B')).toBe(false);
  expect(await page.isVisible('#overlay')).toBe(false);
});
