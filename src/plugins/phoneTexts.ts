import type { LocaleRecord } from '#types/phone';

/** Languages whose texts lie in the folder of their own code. */
const ownFolders = 'ar cs de es fi fr it ja nl no pl ru'.split(' ');

/** The others, by language and country or by language alone. */
const otherFolders: Record<string, string | undefined> = {
  da: 'dk',
  en_US: 'us',
  nb: 'no',
  nn: 'no',
  pt: 'br',
  sv: 'se',
  zh: 'cn',
  zh_HK: 'tw',
  zh_MO: 'tw',
  zh_TW: 'tw',
};

/** The folder of the texts in the phone's language; the English one when there are none. */
export function findPhoneTexts({ language, country }: Pick<LocaleRecord, 'language' | 'country'>): string {
  const code = language?.toLowerCase() ?? '';
  if (ownFolders.includes(code)) return code;
  return otherFolders[`${code}_${country?.toUpperCase()}`] ?? otherFolders[code] ?? 'gb';
}
