import type { ScrollOwner } from '#kormex/js/application/scrollAreas';
import { refreshScroller } from '#kormex/js/page/scroller';
import type { ActivationData } from '#kormex/records/ActivationData';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';

const scrollArea = 'loginWrapper';

/** The traveller's account on this device, and what is known of the device. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.SettingsScript',
  $fields: {} as ScrollOwner,
  $destructor: function () {
    kormex.appCtrl.destroyIscroll(this);
  },
  $prototype: {
    $afterRefresh(): void {
      refreshScroller(this, scrollArea);
    },
    onModuleEvent({ name }: ModuleEvent): void {
      if (name === 'refresh.Iscroller') refreshScroller(this, scrollArea);
    },

    /** Nothing in a demo, and for somebody who is not logged in. */
    findOwnActivation(): ActivationData | null {
      if (kormex.appCtrl.isDemoMode() || !this.moduleCtrl.getUser()) return null;
      return this.moduleCtrl.getActivationDataFromLocalStorage();
    },
  },
});
