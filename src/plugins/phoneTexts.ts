import { siteLanguages } from '#resources/languages';
import type { LocaleRecord } from '#types/phone';

/** Languages and locales that use the text folder of another language. */
const sharedTextFolders: Record<string, string | undefined> = { nb: 'no', nn: 'no', zh_hk: 'tw', zh_mo: 'tw' };

/**
 * Returns the name of the folder with the texts in the phone's language. If there is none, returns the English folder.
 */
export function getPhoneTextFolder({ language, country }: Pick<LocaleRecord, 'language' | 'country'>): string {
  const code = language?.toLowerCase() ?? '';
  const locale = `${code}_${country?.toLowerCase()}`;
  const rows = Object.entries(siteLanguages);
  const row = rows.find(([, name]) => name === locale) ?? rows.find(([, name]) => name.startsWith(`${code}_`));
  return sharedTextFolders[locale] ?? sharedTextFolders[code] ?? row?.[0].toLowerCase() ?? 'gb';
}
