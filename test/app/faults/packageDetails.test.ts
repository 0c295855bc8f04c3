/*
 * Opens details from the package results one after another: car terms, hotel conditions, flight
 * conditions. The first two go through `goOften` with a step that closes them again, so the next
 * one starts from the results. The flight layer comes last and stays open.
 */
import { testScenario } from './testScenario';

testScenario(
  'packageDetails',
  async ({ page, site, go, goOften, logIn, searchAndSelectArrival, pressBack, waitForPage }) => {
    site.parameters.ORINPACK.SITE_ENABLE_MINI_RULES = false;
    await logIn('DOKAFOR', 'kormex/packageshoppersearch');
    await searchAndSelectArrival('ord', 'kormex/packageshoppersearch');
    await page.selectOption('#tripReason', { index: 1 });
    await go('kormex/packageshopper', () => page.tap('.footerLayout button'));

    const openCar = async (): Promise<void> => {
      await page.tap('.displayDetailsCursor >> nth=2');
      await waitForPage('kormex/displayCarDetails');
      // Only a folded section matches. If the terms are already open, a tap would fold them.
      const folded = '.foldHeader[aria-expanded=false]:has-text("Terms")';
      if (await page.isVisible(folded)) await page.tap(folded);
    };
    await goOften('.visibleDiv', openCar, async () => {
      await page.tap('.foldHeader:has-text("Terms")');
      await pressBack();
      await waitForPage('kormex/packageshopper');
    });
    await goOften(
      '#hotelPurchaseLayer .modal',
      () => page.tap('.link:has-text("conditions") >> nth=1'),
      () => page.tap('#hotelPurchaseLayer .footerButton'),
    );
    // A card whose conditions failed to load doesn't request them again, so each try opens the next card.
    await go('#flightPurchaseLayer .ruleText', async () => {
      // On a retry the layer may still be open. The tap below then finds the next card, because an
      // opened one no longer has `aria-expanded=false`.
      if (!(await page.isVisible('#flightPurchaseLayer'))) await page.tap('.link:has-text("conditions") >> nth=0');
      await page.tap('#flightPurchaseLayer [aria-expanded=false] >> nth=0');
    });
  },
);
