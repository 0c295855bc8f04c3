import type { LocaleRecord } from '#types/phone';

/**
 * The booking site that the application uses, and the settings for its requests. Stored in the global variable
 * `JSONData`.
 */
export interface EnvironmentRecord {
  devMode: boolean;
  /** The booking site's code for the language, such as "GB". */
  language: string;
  locale: LocaleRecord | { language: string; country: string };
  /**
   * The highest level of messages that are logged: 0 for errors, 1 for warnings, 2 for information. -1 turns logging
   * off.
   */
  logLevel: number;
  /** The code of the booking site. */
  site: string;
  staticsBaseUrl: string;
  farmUrl: string;
  octx: string;
  /** False if another program, such as a mail client, embeds the application. */
  isApp: boolean;
  protocol: string;
  selectedCommunity?: string | null;
}
