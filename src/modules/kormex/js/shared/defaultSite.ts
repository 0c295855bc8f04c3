import { setRequestParameters, setSiteAddress } from './bookingSite';

/** Makes the application talk to the default booking site again. */
export function returnToDefaultSite(): void {
  globalThis.JSONData = { ...kormex.defaultTarget };
  setSiteAddress(JSONData.farmUrl);
  setRequestParameters(JSONData.site, JSONData.language);
}

type Account = Pick<modules.kormex.IKormExModuleCtrl, 'saveActivationData' | 'setActivationDataFromLocalStorage'>;

/** The device belongs to no traveller's site any more. */
export function forgetActivation(controller: Account): void {
  controller.saveActivationData();
  controller.setActivationDataFromLocalStorage(false);
  returnToDefaultSite();
}
