import { expect, test } from 'vitest';
import { useApplication } from './application';
import { findBarriers } from './findBarriers';

const application = useApplication();

test('an approver looks at a flight, sends the trip on, and finds the list without it', async () => {
  const { page, site, waitForPage, pressBack } = application;
  const isShown = (selector: string): Promise<boolean> => page.isVisible(selector);
  await application.logInAs('TRIEDEL');
  expect(await findBarriers(page)).toEqual([]);
  await page.tap('.card:has-text("G6MB4X")');
  await waitForPage('kormex/approval');
  await page.selectOption('#approveSelection_ID', 'APPROVE_2');
  await page.selectOption('#multiApprover_ID', 'NHADDAD');
  await page.fill('#textArea_ID', 'R&D pays for the car');
  expect(await findBarriers(page)).toEqual([]);

  await page.tap('.card:has-text("Boston > Amsterdam")');
  await waitForPage('kormex/segmentDetails');
  await page.tap('.headerMenuButton');
  await waitForPage('kormex/approval');
  await page.tap('#buttonID');
  expect(await findBarriers(page)).toEqual([]);
  await pressBack();
  expect([await isShown('#validation'), await isShown('#overlay')]).toEqual([false, false]);
  await page.tap('#buttonID');
  await page.tap('#confirmId');
  await page.locator('#confirmed').waitFor();
  await pressBack();
  expect(await page.innerText('#statusMsg')).toBe('Trip Approved');
  await page.tap('#confirmed button');
  await waitForPage('kormex/approverPnrsList');
  expect(await isShown('text=G6MB4X')).toBe(false);

  const trip = site.trips.find(({ recordLocator }) => recordLocator === 'G6MB4X');
  expect(trip).toMatchObject({
    status: 'Pending approval',
    approval: { chosen: 'NHADDAD', decisions: [{ approver: 'TRIEDEL', remarks: 'RandD pays for the car' }] },
  });
});
