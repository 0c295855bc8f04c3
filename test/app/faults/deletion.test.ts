import { testRoad } from './stubborn';

testRoad('deletion', async ({ page, go, logIn, openMenuEntry }) => {
  await logIn('AWHITFIELD', 'kormex/search');
  await go('.disclaimer', () => openMenuEntry('#home-mytrips-lk'));
  await go('kormex/pnr', () => page.tap('#upcomingTripsId .card:has-text("Harbour terminal review")'));
  await go('kormex/pnrsList', async () => {
    await page.tap('button:has-text("Delete Trip")');
    await page.tap('.popupYesNoQuestionYesBtn');
  });
  await go('kormex/pnr', () => page.tap('#upcomingTripsId .card:has-text("Canal museum workshop")'));
  await go('kormex/summary', async () => {
    await page.tap('[aria-label=Delete]');
    await page.tap('.popupYesNoQuestionYesBtn');
  });
});
