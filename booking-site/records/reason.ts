import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { TripReason } from '#kormex/records/search/SearchParameters';

/**
 * Finds the reason for a trip by its code. Returns the site's first reason if the traveller wasn't asked for one, for
 * example when booking only a hotel.
 */
export const findTripReason = (code: string | undefined, { tripReasons }: SiteParameters): TripReason | undefined =>
  tripReasons?.find((reason) => reason.code === code) ?? tripReasons?.[0];
