import type { PublicController } from '#kormex/controller/Controller';
import type { LocationBean } from '#kormex/records/LocationBean';
import { readDegrees } from '#kormex/records/readDegrees';

interface MapPoint {
  latitude?: number | null;
  longitude?: number | null;
}

/** Returns the coordinates of a place in a trip, or an empty record if the booking site has maps turned off. */
export function getMapCoordinates(moduleCtrl: PublicController, location?: LocationBean | null): MapPoint {
  if (moduleCtrl.getSiteParameters()?.SITE_MOB_BING_MAPS !== true) return {};
  return { latitude: readDegrees(location?.latitude), longitude: readDegrees(location?.longitude) };
}
