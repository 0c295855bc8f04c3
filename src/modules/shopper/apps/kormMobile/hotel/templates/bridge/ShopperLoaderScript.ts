import type { PublicController } from '#kormex/controller/Controller';

interface Host {
  moduleCtrl: PublicController;
  svg: unknown;
  staticFolder: string;
}

/** The object that the script of the hotel search provides as `custom.hotel`. */
interface HotelShopper {
  loadShopper(host: Host): void;
}
declare global {
  var custom: { hotel?: HotelShopper } | undefined;
  /** Read by the hotel search. True if the application identifies its pages by the fragment of the URL. */
  var customHspUseHash: boolean | undefined;
}

/**
 * The loading state of the hotel search's script, shared by all pages. After a failure it is "unset" again, so that the
 * next page retries.
 */
let state: 'unset' | 'loading' | 'loaded' = 'unset';

/**
 * The page that was rendered last. The hotel search starts there, because the page that requested the script may be
 * gone by the time the script is loaded.
 */
let host: Host;

/**
 * Whether a URL belongs to the current booking site and is safe to run scripts from. That requires HTTPS, except on
 * localhost.
 */
function isBookingSiteUrl(url: string): boolean {
  try {
    const { protocol, hostname, origin } = new URL(url);
    const isSafe = protocol === 'https:' || hostname === 'localhost';
    return isSafe && origin === new URL(JSONData.farmUrl).origin;
  } catch {
    return false;
  }
}

/** Loads the script of the hotel search from the booking site and starts it in this page. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.shopper.apps.kormMobile.hotel.templates.bridge.ShopperLoaderScript',
  $dependencies: ['modules.shopper.apps.kormMobile.hotel.templates.bridge.ShopperEmbedController'],
  $fields: {} as { svg: unknown },
  $prototype: {
    $displayReady(): void {
      const { moduleCtrl, svg } = this;
      const version = moduleCtrl.getProjectVersion();
      const staticFolder = `${moduleCtrl.getBaseURL()}modules/shopper/pkg-korm-mobile${version}`;
      host = { moduleCtrl, svg, staticFolder };
      if (moduleCtrl.getPageEngineMode?.() === 'hash') globalThis.customHspUseHash = true;
      if (state === 'loaded') this.loadShopper();
      if (state !== 'unset') return;
      state = 'loading';
      this.loadScript(`${staticFolder}/hotelShopper.korm.mobile.full.js`, () => this.loadShopper());
    },

    /**
     * Loads and runs a script from the booking site. Scripts from other sites aren't run, even after a redirect. The
     * callback is called in any case.
     */
    loadScript(address: string, callback: () => void): void {
      if (!isBookingSiteUrl(address)) {
        callback();
        return;
      }
      const request = new XMLHttpRequest();
      request.onloadend = () => {
        try {
          if (request.status === 200 && isBookingSiteUrl(request.responseURL))
            Vanto.eval(request.responseText, address);
        } catch (error) {
          console.error(error);
        }
        callback();
      };
      request.open('GET', address);
      request.send();
    },

    loadShopper(): void {
      const shopper = globalThis.custom?.hotel;
      state = shopper ? 'loaded' : 'unset';
      if (shopper) shopper.loadShopper(host);
      else host.moduleCtrl.raiseEvent({ name: 'hotelShopper.initialization.error' });
    },
  },
});
