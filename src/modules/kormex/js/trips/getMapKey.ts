import type { PublicController } from '#kormex/controller/Controller';

/** Returns the booking site's own key for the map service, or the application's key if the site has none. */
export const getMapKey = (moduleCtrl: PublicController): string =>
  moduleCtrl.getSiteParameters()?.SITE_MOB_BING_MAPS_KEY || mapKey;
