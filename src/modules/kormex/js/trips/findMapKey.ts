import type { PublicController } from '#kormex/controller/Controller';

/** The site's own key of the map service, or the application's. */
export const findMapKey = (moduleCtrl: PublicController): string =>
  moduleCtrl.getSiteParameters()?.SITE_MOB_BING_MAPS_KEY || mapKey;
