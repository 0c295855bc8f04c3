import type { PublicController } from '#kormex/controller/Controller';
import { createOfflineMessages } from '#kormex/js/shared/offlineMessages';

/** Says that nothing can be sent without a network; otherwise answers false. */
export function refuseOffline(moduleCtrl: Pick<PublicController, 'getResourceSet' | 'raiseEvent'>): boolean {
  if (kormex.appCtrl.isOnline()) return false;
  moduleCtrl.raiseEvent({ name: 'error.display', messages: createOfflineMessages(moduleCtrl.getResourceSet().res) });
  return true;
}
