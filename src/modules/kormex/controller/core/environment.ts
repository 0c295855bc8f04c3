import { isRecord } from '#kormex/js/shared/shapes';
import { listEnabledProducts } from '#kormex/js/trips/additions';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';

/**
 * Provides the settings of the booking site: what it sells and allows, its URLs, and the language and session used in
 * requests.
 */
export const environment = defineMembers<Controller>()({
  /** Returns the booking site's settings for this traveller, or null before the first login. */
  getSiteParameters(): SiteParameters | null {
    return sessionStorage.getObject('siteParameters', isRecord);
  },
  getIsPackageShopperEnabled(): boolean {
    const setting = this.getSiteParameters()?.SITE_MOB_FDISPLAY_PSBOOK ?? '';
    return setting === '' ? kormex.appCtrl.getIsOutlookContext() : setting === true;
  },
  isBookingFuncAvailable(): boolean {
    const site = this.getSiteParameters() as SiteParameters;
    if (site.SITE_MOB_FDISPLAY_PSBOOK === true) return true;
    return site.SITE_MOB_FDISPLAY_SVBOOK !== false && listEnabledProducts(site).length > 0;
  },

  getFarmUrl(): string {
    return JSONData.farmUrl;
  },
  getBaseURL(): string {
    return JSONData.staticsBaseUrl;
  },
  getSiteCode(): string {
    return JSONData.selectedCommunity || JSONData.site;
  },
  getLanguage(): string {
    return this.data.user?.preferredLanguage || JSONData.language;
  },
  getPreferredLanguage(): string {
    return this.data.user?.preferredLanguage || 'GB';
  },
  getSessionId(): string | null {
    return this.jsessionid || this._session?.id || null;
  },
  getCurrentSkinProperties(): modules.kormex.js.AppSkinProperties['skinObject'] {
    return this.appSkinProperties.skinObject;
  },
});
