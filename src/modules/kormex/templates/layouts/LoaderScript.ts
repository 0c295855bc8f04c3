import type { PageId } from '#kormex/cfg/PageId';
import { attempt } from '#kormex/js/shared/attempt';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';

type LoadingEvent = Extract<ModuleEvent, { name: `${string}.loading` }>;

/** Pages where the traveller picks a place. */
const pickers: PageId[] = ['kormex/from', 'kormex/to'];

/** Covers the screen while the application waits; the names of the module events say when. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.layouts.LoaderScript',
  $dependencies: ['vanto.utils.Json'],
  $prototype: {
    onModuleEvent(event: ModuleEvent): void {
      attempt('LoaderScript', 'onModuleEvent', () => {
        const { name } = event;
        const isLogin = name === 'login.loaded';
        if (isLogin && this.moduleCtrl.getSessionExpiredBoolean()) this.hideLoader();
        if (name.includes('.loading')) {
          this.showLoader(event as LoadingEvent);
          vanto.utils.Json.setValue(this.data, 'refreshLoader', []);
        } else if (!isLogin && /\.loaded|\.display/.test(name)) {
          if (name.includes('.display')) kormex.appCtrl.endAutomaticLogin();
          this.hideLoader();
        }
        if (kormex.appCtrl.hotelShopperLoaded === 'yes') return;
        if (name === 'hotelShopper.loaded' || name === 'hotelShopper.initialization.success') this._onShopperReady();
        else if (name === 'hotelShopper.initialization.error') this._onShopperFailure();
      });
    },

    /** Texts shown by a loading event are gone when the overlay is drawn for another reason. */
    $displayReady(): void {
      this.data.refreshLoader = {};
      if (kormex.appCtrl.isLoading) this.showLoader();
    },

    showLoader(event?: LoadingEvent): void {
      kormex.appCtrl.isLoading = true;
      this.data.message = event?.messages?.join('<br/>') ?? null;
      // Reading the width of the page would have it laid out while it is still being drawn
      const size = { height: `${kormex.screenHeight}px`, width: '100vw' };
      Object.assign(document.getElementById('loader')?.style ?? {}, size, { display: 'block' });
    },

    hideLoader(): void {
      document.getElementById('loader')?.style.setProperty('display', 'none');
      kormex.appCtrl.isLoading = false;
    },

    _onShopperReady(): void {
      this.hideLoader();
      kormex.appCtrl.hotelShopperLoaded = 'yes';
      this.$wait(500, () => this.moduleCtrl.raiseEvent({ name: 'refresh.Iscroller' }));
    },

    _onShopperFailure(): void {
      kormex.appCtrl.hotelShopperLoaded = 'fail';
      const localizedMessage = this.moduleCtrl.getResourceSet().res.modules.label.ShopperLoadErrorMsg;
      this.moduleCtrl.raiseEvent({
        name: 'error.display',
        messages: [{ localizedMessage, code: 'xxx', type: 'E' }],
      });
    },

    /** Whether the traveller's place is being looked for. */
    isLocating(): boolean {
      return pickers.includes(this.moduleCtrl.getCurrentLayout()) && !this.moduleCtrl.getNearestAirport();
    },

    /** The folder of the spinner. */
    getPlatform(): string {
      return this.moduleCtrl.getPlatformInfo()?.platform?.toLowerCase() === 'android' ? 'android' : 'ios';
    },
  },
});
