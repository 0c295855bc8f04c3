import type { PublicController } from '#kormex/controller/Controller';

/** Says that the demo can't do it; otherwise answers false. */
export function refuseInDemo(moduleCtrl: PublicController): boolean {
  if (!kormex.appCtrl.isDemoMode()) return false;
  const localizedMessage = moduleCtrl.getResourceSet().res.search.label.DemoMode;
  moduleCtrl.raiseEvent({ name: 'error.display', messages: [{ localizedMessage, code: 'xxx' }] });
  return true;
}
