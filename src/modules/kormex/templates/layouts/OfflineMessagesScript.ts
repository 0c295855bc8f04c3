import { isOffline } from '#kormex/js/page/isOffline';
import { attempt } from '#kormex/js/shared/attempt';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';

/**
 * Shows a banner while the device is offline. The traveller can dismiss the banner, but the next page shows it again.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.layouts.OfflineMessagesScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as { _isInPage?: boolean },
  $prototype: {
    isOffline,

    $dataReady(): void {
      this.data.hidemsg = false;
    },

    $displayReady(): void {
      this._isInPage = true;
      const isShown = !this.data.hidemsg && this.$getElementById('offlinemsg');
      if (isShown && operatingSystem.iphone && kormex.autoLogin) this.hideIphoneSplashScreen();
    },

    onBannerClick(): void {
      attempt('OfflineMessagesScript', 'onBannerClick', () => vanto.utils.Json.setValue(this.data, 'hidemsg', true));
    },

    /**
     * Refreshes the banner, so that it is shown only while the device is offline. The event "mainRefresh" also brings
     * back a banner that the traveller has dismissed.
     */
    onModuleEvent({ name }: ModuleEvent): void {
      if (!JSONData.isApp || !name || !this._isInPage) return;
      attempt('OfflineMessagesScript', 'onModuleEvent', () => {
        if (name === 'mainRefresh') vanto.utils.Json.setValue(this.data, 'hidemsg', false);
        this.$refresh();
      });
    },

    /** Hides the splash screen, which covers the banner, and ends the automatic login, which can't succeed offline. */
    hideIphoneSplashScreen(): void {
      attempt('OfflineMessagesScript', 'hideIphoneSplashScreen', () => {
        globalThis.plugins?.splashScreen?.hide();
        kormex.autoLogin = false;
      });
    },
  },
});
