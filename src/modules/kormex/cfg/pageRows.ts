import type { PageRow } from './FlowCfg';

/** Returns the class path of a page's template. */
export const findPageTemplate = ([, , template, , explicitTemplate]: PageRow): string =>
  explicitTemplate || `modules.kormex.templates.pages.${template}`;

/** Maps title keys from `FlowCfg` to the resource keys of the title texts, where the two differ. */
const labelKeys: Record<string, string> = {
  ObFeesDetails: 'PageTitle',
  WebBookingDetails: 'flightDetails',
  PnrsList: 'MyTrips',
};

export const findTitleKey = (key: string): string => labelKeys[key] ?? key;
