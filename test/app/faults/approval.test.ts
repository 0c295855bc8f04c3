/*
 * Walks an approver from the list through the approval of one trip and back to the list. `go` may
 * run a step several times, so `approve` first finds out which page it starts on, and then makes
 * both selections anew.
 */
import { testScenario } from './testScenario';

testScenario('approval', async ({ page, go, logIn, openMenuEntry, waitForPage }) => {
  await logIn('TRIEDEL', 'kormex/approverPnrsList');
  await go('.card:has-text("G6MB4X")', () => openMenuEntry('#home-review-lk'));
  const openTrip = (): Promise<void> => page.tap('.card:has-text("G6MB4X")');
  await go('kormex/approval', openTrip);
  const approve = async (): Promise<void> => {
    // After a failure, the trip list may be shown instead of the trip.
    if (!(await page.isVisible('#buttonID'))) await openTrip();
    await waitForPage('kormex/approval');
    await page.selectOption('#approveSelection_ID', 'APPROVE_2');
    await page.selectOption('#multiApprover_ID', 'NHADDAD');
    await page.tap('#buttonID');
    await page.tap('#confirmId');
  };
  await go('#confirmed button', approve);
  await go('kormex/approverPnrsList', () => page.tap('#confirmed button'));
});
