import { activationCode } from '#site/data/travellers';
import { testScenario } from './testScenario';

testScenario('deletion', async ({ page, go, logIn, openMenuEntry, setFault, submitLogin, waitForPage }) => {
  await logIn('AWHITFIELD', 'kormex/search');
  await setFault('elsewhere');
  // After a faulty response to the login, the login page is shown again.
  await go('.disclaimer', async () =>
    (await page.isVisible('#login-formContainer'))
      ? submitLogin({ activationCode })
      : openMenuEntry('#home-mytrips-lk'),
  );
  const openTrip = (name: string) => () => page.tap(`#upcomingTripsId .card:has-text("${name}")`);
  const removeBy = (button: string) => async () => {
    await page.tap(button);
    await page.tap('.popupYesNoQuestionYesBtn');
  };
  const openReview = openTrip('Harbour terminal review');
  await go('kormex/pnr', openReview);
  await go('#upcomingTripsId:not(:has-text("Harbour terminal review"))', async () => {
    // After a failure, the trip list may be shown instead of the trip.
    if (await page.isVisible('#upcomingTripsId')) await openReview();
    await waitForPage('kormex/pnr');
    await removeBy('button:has-text("Delete Trip")')();
  });
  const openWorkshop = openTrip('Canal museum workshop');
  await go('kormex/pnr', openWorkshop);
  await go('kormex/summary', removeBy('[aria-label^=Delete]'), openWorkshop);
});
