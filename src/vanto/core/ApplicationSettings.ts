import type { CurrencyFormats } from '../utils/environment/CurrencyFormats';
import type { DateFormats } from '../utils/environment/DateFormats';
import type { DecimalFormatSymbols } from '../utils/environment/DecimalFormatSymbols';
import type { TimeFormats } from '../utils/environment/TimeFormats';

/** The settings of the framework. They are managed by subclasses of `EnvironmentBase`, which fill in the defaults. */
export interface ApplicationSettings {
  appSettings: { devMode: boolean; debug: boolean };
  language: { primaryLanguage: string; region?: string };
  dateFormats: DateFormats;
  timeFormats: TimeFormats;
  /** The first day of the week: 0 for Sunday, 1 for Monday, up to 6 for Saturday. */
  firstDayOfWeek: number;
  decimalFormatSymbols: DecimalFormatSymbols;
  currencyFormats: CurrencyFormats;
  [setting: string]: unknown;
}

/** Settings as callers pass them: any setting, and any field of a setting, can be missing. */
export type PartialSettings = {
  [K in keyof ApplicationSettings]?: ApplicationSettings[K] extends object
    ? Partial<ApplicationSettings[K]>
    : ApplicationSettings[K];
};
