/** Some browsers without a language call it "C". A missing region takes long to find. */
function findLocale(): Intl.Locale {
  try {
    const locale = new Intl.Locale(navigator.language);
    return locale.region ? locale : locale.maximize();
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
