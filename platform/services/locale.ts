/**
 * Returns the language and region of the browser. If no language is set, some browsers report "C", which is invalid and
 * therefore replaced. `maximize` is slow, so it is called only if the region is missing.
 */
function getBrowserLocale(): Intl.Locale {
  try {
    const locale = new Intl.Locale(navigator.language);
    return locale.region ? locale : locale.maximize();
  } catch {
    return new Intl.Locale('en-GB');
  }
}

export const locale = {
  get(): { country: string; language: string; displayName: string } {
    const { language, region = '' } = getBrowserLocale();
    return { country: region, language, displayName: `${language}_${region}` };
  },
};
