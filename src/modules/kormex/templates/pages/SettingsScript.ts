import type { EventObject, InstanceOf } from '../../../../../types/definitions';
import type { Scroller } from '../../../../../types/phone';
import type { ActivationData } from '../../ActivationData';

interface Controller extends InstanceOf<'modules.kormex.IKormExModuleCtrl'> {}

/** The traveller's account on this device, and what is known of the device. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.SettingsScript',
  $fields: {} as {
    moduleCtrl: Controller;
    myScroll: Scroller | null;
    isCreatingIscroll: boolean;
  },
  $constructor: function () {
    this.myScroll = null;
  },
  $destructor: function () {
    kormex.appCtrl.destroyIscroll(this);
  },
  $prototype: {
    $viewReady(): void {
      this._refreshScroller();
    },
    $afterRefresh(): void {
      this._refreshScroller();
    },
    onModuleEvent({ name }: EventObject): void {
      if (name === 'refresh.Iscroller') this._refreshScroller();
    },
    _refreshScroller(): void {
      if (this.myScroll) this.myScroll.refresh();
      else kormex.appCtrl.createIscroll(this, 'loginWrapper');
    },

    /** Nothing in a demo, and for somebody who is not logged in. */
    findOwnActivation(): ActivationData | null {
      if (kormex.appCtrl.isDemoMode() || !this.moduleCtrl.getUser()) return null;
      return this.moduleCtrl.getActivationDataFromLocalStorage();
    },
  },
});
