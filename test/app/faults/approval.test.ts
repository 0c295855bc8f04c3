import { testRoad } from './stubborn';

testRoad('approval', async ({ page, go, logIn, openMenuEntry }) => {
  await logIn('TRIEDEL', 'kormex/approverPnrsList');
  await go('.card:has-text("G6MB4X")', () => openMenuEntry('#home-review-lk'));
  await go('kormex/approval', () => page.tap('.card:has-text("G6MB4X")'));
  await page.selectOption('#approveSelection_ID', 'APPROVE_2');
  await page.selectOption('#multiApprover_ID', 'NHADDAD');
  await go('#confirmed button', async () => {
    await page.tap('#buttonID');
    await page.tap('#confirmId');
  });
  await go('kormex/approverPnrsList', () => page.tap('#confirmed button'));
});
