import type { LocaleRecord } from '#types/phone';

/** The booking site that the application talks to, and how; kept in the global `JSONData`. */
export interface EnvironmentRecord {
  devMode: boolean;
  /** The booking site's code of the language ("GB"). */
  language: string;
  locale: LocaleRecord | { language: string; country: string };
  /** -1 nothing, 0 errors, 1 warnings, 2 information. */
  logLevel: number;
  /** Site code. */
  site: string;
  staticsBaseUrl: string;
  farmUrl: string;
  octx: string;
  /** Runs in a phone's shell. */
  isApp: boolean;
  protocol: string;
  selectedCommunity?: string | null;
}
