import type { PageRow } from './FlowCfg';

/** Class path of the template that draws a page. */
export const findPageTemplate = ([, , template, , explicitTemplate]: PageRow): string =>
  explicitTemplate || `modules.kormex.templates.pages.${template}`;

/** Titles that stand under another key of their section. */
const labelKeys: Record<string, string> = {
  ObFeesDetails: 'PageTitle',
  WebBookingDetails: 'flightDetails',
  PnrsList: 'MyTrips',
};

export const findTitleKey = (key: string): string => labelKeys[key] ?? key;
