/*
 * Picks what the privacy page shows, either the site's own statement or a built-in template
 * matched to the current language, and opens a statement's address on a tap.
 */
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { getSafeAddress, openAddress } from '#kormex/js/shared/addresses';
import type { PrivacyStatementInfo } from '#kormex/records/SiteParameters';
import { siteLanguages } from '#resources/languages';
import type { TemplatePath } from '#types/definitions';

/**
 * Distributes over all template paths, so a path ending in ".PrivacyStatementJA" yields "JA" and
 * unrelated paths drop out. A key of `siteLanguages` without such a template therefore fails type
 * checking in `getStatementClasspath`.
 */
type Language<Path = TemplatePath> = Path extends `${string}.PrivacyStatement${infer Code}` ? Code : never;

const languages = Object.keys(siteLanguages) as (keyof typeof siteLanguages)[];
const languageAliases: Record<string, Language> = { JP: 'JA' };

/** Shows the privacy statement of the traveller's site, or the general statement if the site has none. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.PrivacyScript',
  $prototype: {
    getSiteStatement(): PrivacyStatementInfo | null {
      const statement = this.moduleCtrl.getSiteParameters()?.privacyStatementInfo;
      if (!statement) return null;
      const url = getSafeAddress(statement.PRIVACY_STATEMENT_URL) ?? undefined;
      // Tests the checked address, so a statement with only a rejected address counts as none and
      // gives null.
      const hasContent = statement.PRIVACY_STATEMENT_TITLE || statement.PRIVACY_STATEMENT_TEXT || url;
      return hasContent ? { ...statement, PRIVACY_STATEMENT_URL: url } : null;
    },

    getStatementClasspath(): TemplatePath {
      const code = this.moduleCtrl.getLanguage();
      // An exact match wins, then an alias, then "GB": "JP", if not a key itself, gives
      // "PrivacyStatementJA".
      const language: Language = languages.find((known) => known === code) ?? languageAliases[code] ?? 'GB';
      return `modules.kormex.templates.pages.privacyStatements.PrivacyStatement${language}`;
    },

    openStatement(event: TapEvent, address: string): void {
      stop(event);
      openAddress(address);
    },
  },
});
