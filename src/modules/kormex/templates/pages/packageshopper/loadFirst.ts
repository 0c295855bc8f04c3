import type { CarOffer } from '#kormex/records/packages/CarOffer';
import type { Callback } from '#types/definitions';

interface Page {
  moduleCtrl: Pick<modules.kormex.IKormExModuleCtrl, 'packageShopper' | 'raiseEvent'>;
  __isGone?: boolean;
}

/**
 * Sends a request by calling `ask`. After the response, calls `goOn`, unless the traveller has left the page in the
 * meantime.
 */
export function loadFirst(page: Page, ask: (callback: Callback) => void, goOn: () => void): void {
  page.moduleCtrl.raiseEvent('package.loading');
  ask(() => {
    if (!page.__isGone) goOn();
    kormex.appCtrl.getCtrl().raiseEvent('package.loaded');
  });
}

export function loadCarTerms(page: Page, offer: CarOffer, goOn: () => void): void {
  if (offer.termsResult?.terms) goOn();
  else loadFirst(page, (callback) => page.moduleCtrl.packageShopper.getCarRecommendationTerms(offer, callback), goOn);
}
