/** Every folder of packaged texts, and the folder whose texts stand in where it has none of its own. */
export const languages: Record<string, string> = {
  ...Object.fromEntries(
    'ar cs de es fi fr it ja nl no pl ru br cn dk se tw us gb'.split(' ').map((key) => [key, 'en']),
  ),
  en_GB: 'en',
  en: '',
  sa: 'ar',
  cz: 'cs',
  jp: 'ja',
};
