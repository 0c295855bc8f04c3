import { siteLanguages } from '#resources/languages';
import type { LocaleRecord } from '#types/phone';

/** Languages and locales that use the text folder of another language. */
const sharedTextFolders: Record<string, string | undefined> = { nb: 'no', nn: 'no', zh_hk: 'tw', zh_mo: 'tw' };

/**
 * Returns the name of the folder with the texts in the phone's language. If there is none, returns the English folder.
 */
export function getTextFolderForLocale({ language, country }: Pick<LocaleRecord, 'language' | 'country'>): string {
  const languageCode = language?.toLowerCase() ?? '';
  const locale = `${languageCode}_${country?.toLowerCase()}`;
  const languageEntries = Object.entries(siteLanguages);
  const matchingEntry =
    languageEntries.find(([, name]) => name === locale) ??
    languageEntries.find(([, name]) => name.startsWith(`${languageCode}_`));
  return sharedTextFolders[locale] ?? sharedTextFolders[languageCode] ?? matchingEntry?.[0].toLowerCase() ?? 'gb';
}
