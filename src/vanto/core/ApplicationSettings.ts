import type { CurrencyFormats } from '../utils/environment/CurrencyFormats';
import type { DateFormats } from '../utils/environment/DateFormats';
import type { DecimalFormatSymbols } from '../utils/environment/DecimalFormatSymbols';
import type { TimeFormats } from '../utils/environment/TimeFormats';

/** The settings of the framework; each belongs to one environment class, which fills in its defaults. */
export interface ApplicationSettings {
  appSettings: { devMode: boolean; debug: boolean };
  language: { primaryLanguage: string; region?: string };
  dateFormats: DateFormats;
  timeFormats: TimeFormats;
  /** 0 is Sunday, 1 Monday, 6 Saturday. */
  firstDayOfWeek: number;
  decimalFormatSymbols: DecimalFormatSymbols;
  currencyFormats: CurrencyFormats;
  [setting: string]: unknown;
}

/** Settings as callers give them; what they leave out gets its default. */
export type GivenSettings = {
  [K in keyof ApplicationSettings]?: ApplicationSettings[K] extends object
    ? Partial<ApplicationSettings[K]>
    : ApplicationSettings[K];
};
