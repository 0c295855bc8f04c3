import type { PublicController } from '#kormex/controller/Controller';
import { createOwnMessage } from '#kormex/js/shared/ownMessages';

/** In demo mode, shows a message that the feature isn't available, and returns true. Otherwise returns false. */
export function warnIfDemoMode(moduleCtrl: PublicController): boolean {
  if (!kormex.appCtrl.isDemoMode()) return false;
  const localizedMessage = moduleCtrl.getResourceSet().res.search.label.DemoMode;
  moduleCtrl.raiseEvent({ name: 'error.display', messages: [createOwnMessage(localizedMessage)] });
  return true;
}
