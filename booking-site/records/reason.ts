import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { TripReason } from '#kormex/records/search/SearchParameters';

/** Why a trip is made. The site's first reason counts where nobody was asked, as for a hotel alone. */
export const findReason = (code: string | undefined, { tripReasons }: SiteParameters): TripReason | undefined =>
  tripReasons?.find((reason) => reason.code === code) ?? tripReasons?.[0];
