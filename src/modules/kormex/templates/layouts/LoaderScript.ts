import type { PageId } from '#kormex/cfg/PageId';
import { attempt } from '#kormex/js/shared/attempt';
import { createOwnMessage } from '#kormex/js/shared/ownMessages';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';

type LoadingEvent = Extract<ModuleEvent, { name: `${string}.loading` }>;

/** The pages on which the traveller selects the departure or the destination. */
const placeSelectionPages: PageId[] = ['kormex/from', 'kormex/to'];

/**
 * Covers the screen with the loader while the application is busy. Module events with ".loading" in their names show
 * the loader, and most events with ".loaded" or ".display" hide it.
 */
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

    /**
     * Called after the loader has been rendered. Its element is hidden at first, so it is shown here if the application
     * is still busy.
     */
    $displayReady(): void {
      this.data.refreshLoader = {};
      if (kormex.appCtrl.isLoading) this.showLoader();
    },

    showLoader(event?: LoadingEvent): void {
      kormex.appCtrl.isLoading = true;
      this.data.message = event?.messages?.join('<br/>') ?? null;
      // Use the stored screen height. Measuring the page would force a layout while the page is still being rendered.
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
        messages: [createOwnMessage(localizedMessage, 'E')],
      });
    },

    /**
     * Whether the loader's message should say that the device is being located. True on a page where the traveller
     * selects a place, as long as the nearest airport isn't known.
     */
    isLocatingDevice(): boolean {
      return placeSelectionPages.includes(this.moduleCtrl.getCurrentLayout()) && !this.moduleCtrl.getNearestAirport();
    },

    /** Returns the name of the image folder that contains the platform's loading animation. */
    getPlatform(): string {
      return this.moduleCtrl.getPlatformInfo()?.platform?.toLowerCase() === 'android' ? 'android' : 'ios';
    },
  },
});
