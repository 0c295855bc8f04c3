/**
 * The language codes that booking sites use, each with its locale. The texts of the languages are in the folders next
 * to this file.
 */
export const siteLanguages = {
  AR: 'ar_ma',
  BR: 'pt_br',
  CN: 'zh_cn',
  CS: 'cs_cz',
  DE: 'de_de',
  DK: 'da_dk',
  ES: 'es_es',
  FI: 'fi_fi',
  FR: 'fr_fr',
  GB: 'en_gb',
  IT: 'it_it',
  JA: 'ja_jp',
  NL: 'nl_nl',
  NO: 'no_no',
  PL: 'pl_pl',
  RU: 'ru_ru',
  SE: 'sv_se',
  TW: 'zh_tw',
  US: 'en_us',
};

/**
 * The text folders in the package, each with its base language. Texts that a folder lacks are taken from the base
 * language. If that is an empty string, they are taken from English.
 */
export const textFolders: Record<string, string> = {
  ...Object.fromEntries(Object.keys(siteLanguages).map((code) => [code.toLowerCase(), ''])),
  en: '',
  us: 'en',
  gb: 'en',
  en_GB: 'en',
  // After a login, texts are requested from a folder that is named after the country of the locale. So Arabic, Czech
  // and Japanese need a second folder, named after a country.
  sa: 'ar',
  cz: 'cs',
  jp: 'ja',
};
