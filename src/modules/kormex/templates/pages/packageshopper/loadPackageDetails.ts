import type { CarOffer } from '#kormex/records/packages/CarOffer';
import type { Callback } from '#types/definitions';

interface Page {
  moduleCtrl: Pick<modules.kormex.IKormExModuleCtrl, 'packageShopper' | 'raiseEvent'>;
  __isGone?: boolean;
}

/**
 * Sends a request by calling `sendRequest`. After the response, calls `onLoaded`, unless the traveller has left the
 * page in the meantime.
 */
export function loadPackageDetails(page: Page, sendRequest: (callback: Callback) => void, onLoaded: () => void): void {
  page.moduleCtrl.raiseEvent('package.loading');
  sendRequest(() => {
    if (!page.__isGone) onLoaded();
    kormex.appCtrl.getCtrl().raiseEvent('package.loaded');
  });
}

export function loadCarTerms(page: Page, offer: CarOffer, onLoaded: () => void): void {
  if (offer.termsResult?.terms) onLoaded();
  else
    loadPackageDetails(
      page,
      (callback) => page.moduleCtrl.packageShopper.getCarRecommendationTerms(offer, callback),
      onLoaded,
    );
}
