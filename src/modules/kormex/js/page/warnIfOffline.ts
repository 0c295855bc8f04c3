import type { PublicController } from '#kormex/controller/Controller';
import { createOfflineMessages } from '#kormex/js/shared/offlineMessages';

/**
 * If the device is offline, shows a message that the request wasn't sent, and returns true. Otherwise returns false.
 */
export function warnIfOffline(moduleCtrl: Pick<PublicController, 'getResourceSet' | 'raiseEvent'>): boolean {
  if (kormex.appCtrl.isOnline()) return false;
  moduleCtrl.raiseEvent({ name: 'error.display', messages: createOfflineMessages(moduleCtrl.getResourceSet().res) });
  return true;
}
