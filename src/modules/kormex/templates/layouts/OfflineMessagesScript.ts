import { isOffline } from '#kormex/js/page/isOffline';
import { attempt } from '#kormex/js/shared/attempt';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';

/** Tells the traveller that the phone has no connection, until a tap or the next page. */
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

    /** The banner comes and goes with the connection; each change of that brings back one tapped away. */
    onModuleEvent({ name }: ModuleEvent): void {
      if (!JSONData.isApp || !name || !this._isInPage) return;
      attempt('OfflineMessagesScript', 'onModuleEvent', () => {
        if (name === 'mainRefresh') vanto.utils.Json.setValue(this.data, 'hidemsg', false);
        this.$refresh();
      });
    },

    /** Uncovers the banner; the automatic login would have come to nothing. */
    hideIphoneSplashScreen(): void {
      attempt('OfflineMessagesScript', 'hideIphoneSplashScreen', () => {
        globalThis.plugins?.splashScreen?.hide();
        kormex.autoLogin = false;
      });
    },
  },
});
