import { followEnvironment } from './bookingSite';

/** Whether requests go to the default site: before the activation, and in the demo. */
export const isOnDefaultSite = (): boolean => JSONData.site === defaultSite;

/** Makes the application talk to the default booking site again. */
export function returnToDefaultSite(): void {
  globalThis.JSONData = { ...kormex.defaultTarget };
  followEnvironment();
}

type Account = Pick<
  modules.kormex.IKormExModuleCtrl,
  'saveActivationData' | 'setActivationDataFromLocalStorage' | 'setCurrentActivationCode'
>;

/** The next start logs nobody in. */
export function dropActivation(controller: Account): void {
  controller.saveActivationData();
  controller.setActivationDataFromLocalStorage(false);
  // The login page would not send the same code again
  controller.setCurrentActivationCode(null);
}

/** The device belongs to no traveller's site any more. */
export function forgetActivation(controller: Account): void {
  dropActivation(controller);
  returnToDefaultSite();
}
