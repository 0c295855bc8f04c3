import type { PublicController } from '#kormex/controller/Controller';

interface Host {
  moduleCtrl: PublicController;
  svg: unknown;
  staticFolder: string;
}

/** What the hotel shopper's script puts in place. */
interface HotelShopper {
  loadShopper(host: Host): void;
}
declare global {
  var custom: { hotel?: HotelShopper } | undefined;
  /** Tells the shopper that pages change by the fragment of the address. */
  var customHspUseHash: boolean | undefined;
}

/** State of the hotel shopper's script for the whole run: it is fetched until it has come once. */
let state: 'unset' | 'loading' | 'loaded' = 'unset';

/** The page shown last; the one that fetched the script may be gone when that comes. */
let host: Host;

/** Whether the address is one of the activated booking site, and nobody can change its answer on the way. */
function isOfBookingSite(address: string): boolean {
  try {
    const { protocol, hostname, origin } = new URL(address);
    const isSafe = protocol === 'https:' || hostname === 'localhost';
    return isSafe && origin === new URL(JSONData.farmUrl).origin;
  } catch {
    return false;
  }
}

/** Fetches the hotel shopper from the booking site and starts it in this page. */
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
      if (moduleCtrl.getPageEngineMode() === 'hash') globalThis.customHspUseHash = true;
      if (state === 'loaded') this.loadShopper();
      if (state !== 'unset') return;
      state = 'loading';
      this.loadScript(`${staticFolder}/hotelShopper.korm.mobile.full.js`, () => this.loadShopper());
    },

    /** Runs a script of the booking site, also after redirects; calls back in any case. */
    loadScript(address: string, callback: () => void): void {
      if (!isOfBookingSite(address)) {
        callback();
        return;
      }
      const request = new XMLHttpRequest();
      request.onloadend = () => {
        try {
          if (request.status === 200 && isOfBookingSite(request.responseURL)) Vanto.eval(request.responseText, address);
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
