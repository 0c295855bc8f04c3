import { testRoad } from './stubborn';

testRoad('deletion', async ({ page, go, logIn, openMenuEntry, setFault }) => {
  await logIn('AWHITFIELD', 'kormex/search');
  await setFault('elsewhere');
  await go('#upcomingTripsId .card', () => openMenuEntry('#home-mytrips-lk'));
  await go('.disclaimer', () => openMenuEntry('#home-mytrips-lk'));
  const openTrip = (name: string) => () => page.tap(`#upcomingTripsId .card:has-text("${name}")`);
  const removeBy = (button: string) => async () => {
    await page.tap(button);
    await page.tap('.popupYesNoQuestionYesBtn');
  };
  const openReview = openTrip('Harbour terminal review');
  await go('kormex/pnr', openReview);
  await go('kormex/pnrsList', removeBy('button:has-text("Delete Trip")'), openReview);
  const openWorkshop = openTrip('Canal museum workshop');
  await go('kormex/pnr', openWorkshop);
  await go('kormex/summary', removeBy('[aria-label=Delete]'), openWorkshop);
});
