/** The languages of the booking sites by their codes, each with its locale. Their texts lie in folders beside this file. */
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

/** Every folder of packaged texts, and the folder whose texts it holds, or has where it lacks its own. */
export const textFolders: Record<string, string> = {
  ...Object.fromEntries(Object.keys(siteLanguages).map((code) => [code.toLowerCase(), ''])),
  en: '',
  us: 'en',
  gb: 'en',
  en_GB: 'en',
  // After a login the folder is named by the country of the locale
  sa: 'ar',
  cz: 'cs',
  jp: 'ja',
};
