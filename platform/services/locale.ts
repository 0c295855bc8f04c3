export const locale = {
  get(): { country: string; language: string; displayName: string } {
    const { language, region = '' } = new Intl.Locale(navigator.language).maximize();
    return { country: region, language, displayName: `${language}_${region}` };
  },
};
