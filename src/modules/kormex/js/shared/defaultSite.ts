import { applyEnvironment } from './bookingSite';

/** Whether requests go to the default booking site, as they do before the activation. */
export const isOnDefaultSite = (): boolean => JSONData.site === defaultSite;

/** Directs all further requests to the default booking site. */
export function returnToDefaultSite(): void {
  globalThis.JSONData = { ...kormex.defaultTarget };
  applyEnvironment();
}

type ActivationController = Pick<
  modules.kormex.IKormExModuleCtrl,
  'saveActivationData' | 'setActivationDataFromLocalStorage' | 'setCurrentActivationCode'
>;

/** Removes the stored activation, so that the next start of the application doesn't log in automatically. */
export function clearStoredActivation(controller: ActivationController): void {
  controller.saveActivationData();
  controller.setActivationDataFromLocalStorage(false);
  // The login page ignores an activation code that equals the current one. Clear the current code, so that the
  // traveller can enter the same code again.
  controller.setCurrentActivationCode(null);
}

/** Removes the stored activation and returns to the default booking site. */
export function resetActivation(controller: ActivationController): void {
  clearStoredActivation(controller);
  returnToDefaultSite();
}
