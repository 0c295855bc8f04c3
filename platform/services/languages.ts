/** Every folder of packaged texts, and the folder whose texts it holds, or has where it lacks its own. */
export const languages: Record<string, string> = {
  ...Object.fromEntries('ar cs de en es fi fr it ja nl no pl ru br cn dk se tw'.split(' ').map((key) => [key, ''])),
  us: 'en',
  gb: 'en',
  en_GB: 'en',
  sa: 'ar',
  cz: 'cs',
  jp: 'ja',
};
