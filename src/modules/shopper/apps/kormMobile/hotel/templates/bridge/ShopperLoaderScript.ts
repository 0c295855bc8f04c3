import type { InstanceOf } from '../../../../../../../../types/definitions';

interface Controller extends InstanceOf<'modules.kormex.IKormExModuleCtrl'> {}

/** What the hotel shopper's script puts in place. */
interface HotelShopper {
  loadShopper(host: { moduleCtrl: Controller; svg: unknown; staticFolder: string }): void;
}
declare global {
  var custom: { hotel?: HotelShopper } | undefined;
  /** Tells the shopper that pages change by the fragment of the address. */
  var customHspUseHash: boolean | undefined;
}

/** For the whole run: the script is fetched until it has come once. */
let state: 'unset' | 'loading' | 'loaded' = 'unset';

/** Whether the address is one of the activated booking site, over HTTPS. */
function isOfBookingSite(address: string): boolean {
  try {
    const { protocol, origin } = new URL(address);
    return protocol === 'https:' && origin === new URL(JSONData.farmUrl).origin;
  } catch {
    return false;
  }
}

/** Fetches the hotel shopper from the booking site and starts it in this page. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.shopper.apps.kormMobile.hotel.templates.bridge.ShopperLoaderScript',
  $dependencies: ['modules.shopper.apps.kormMobile.hotel.templates.bridge.ShopperEmbedController'],
  $fields: {} as { moduleCtrl: Controller; svg: unknown; staticFolder: string },
  $prototype: {
    $displayReady(): void {
      const { moduleCtrl } = this;
      const version = moduleCtrl.getProjectVersion();
      this.staticFolder = `${moduleCtrl.getBaseURL()}modules/shopper/pkg-korm-mobile${version}`;
      if (moduleCtrl.getPageEngineMode() === 'hash') globalThis.customHspUseHash = true;
      if (state === 'loaded') this.loadShopper();
      if (state !== 'unset') return;
      state = 'loading';
      this.loadScript(`${this.staticFolder}/hotelShopper.korm.mobile.full.js`, () => this.loadShopper());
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
      const { moduleCtrl, svg, staticFolder } = this;
      const shopper = globalThis.custom?.hotel;
      state = shopper ? 'loaded' : 'unset';
      if (shopper) shopper.loadShopper({ moduleCtrl, svg, staticFolder });
      else moduleCtrl.raiseEvent({ name: 'hotelShopper.initialization.error' });
    },
  },
});
