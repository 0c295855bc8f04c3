import type { PageRow } from './FlowCfg';

/** Returns the class path of a page's template. */
export const getPageTemplate = ([, , template, , explicitTemplate]: PageRow): string =>
  explicitTemplate || `modules.kormex.templates.pages.${template}`;

/** Maps title keys from `FlowCfg` to the resource keys of the title texts, where the two differ. */
const titleResourceKeys: Record<string, string> = {
  ObFeesDetails: 'PageTitle',
  WebBookingDetails: 'flightDetails',
  PnrsList: 'MyTrips',
};

export const getTitleResourceKey = (key: string): string => titleResourceKeys[key] ?? key;
