/** Some browsers without a language call it "C". */
function findLocale(): Intl.Locale {
  try {
    return new Intl.Locale(navigator.language).maximize();
  } catch {
    return new Intl.Locale('en-GB');
  }
}

export const locale = {
  get(): { country: string; language: string; displayName: string } {
    const { language, region = '' } = findLocale();
    return { country: region, language, displayName: `${language}_${region}` };
  },
};
