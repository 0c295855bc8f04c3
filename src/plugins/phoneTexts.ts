import { siteLanguages } from '#resources/languages';
import type { LocaleRecord } from '#types/phone';

/** Languages and regions that read the texts of others. */
const otherFolders: Record<string, string | undefined> = { nb: 'no', nn: 'no', zh_hk: 'tw', zh_mo: 'tw' };

/** The folder of the texts in the phone's language; the English one when there are none. */
export function findPhoneTexts({ language, country }: Pick<LocaleRecord, 'language' | 'country'>): string {
  const code = language?.toLowerCase() ?? '';
  const locale = `${code}_${country?.toLowerCase()}`;
  const rows = Object.entries(siteLanguages);
  const row = rows.find(([, name]) => name === locale) ?? rows.find(([, name]) => name.startsWith(`${code}_`));
  return otherFolders[locale] ?? otherFolders[code] ?? row?.[0].toLowerCase() ?? 'gb';
}
