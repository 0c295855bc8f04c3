import type { SiteParameters } from '#kormex/records/SiteParameters';

/** Whether the traveller must know what an airline charges for a card before the flights are booked. */
export const hasCardFees = (site: SiteParameters | null | undefined): boolean =>
  ['TRUE', 'true', '1'].includes(String(site?.SITE_OB_FEE_ACTIVATION));
