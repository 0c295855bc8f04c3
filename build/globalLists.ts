import { siteLanguages } from '../src/resources/languages';

/**
 * Maps locales to the language tags with which `Intl.DisplayNames` finds the names of the languages. For locales that
 * are not listed, the first two letters are enough.
 */
const languageTags: Record<string, string> = {
  ar_ma: 'ar',
  pt_br: 'pt-BR',
  en_gb: 'en-GB',
  en_us: 'en-US',
  zh_cn: 'zh-Hans',
  zh_tw: 'zh-Hant',
};

const currencies = `
AED AFN ALL AMD AOA ARS AUD AWG AZN BAM BBD BDT BHD BIF BMD BND BOB BRL BSD BTN BWP BYN BZD CAD CDF CHF CLP CNY
COP CRC CUP CVE CZK DJF DKK DOP DZD EGP ERN ETB EUR FJD FKP GBP GEL GHS GIP GMD GNF GTQ GYD HKD HNL HTG HUF IDR
ILS INR IQD IRR ISK JMD JOD JPY KES KGS KHR KMF KPW KRW KWD KYD KZT LAK LBP LKR LRD LSL LYD MAD MDL MGA MKD MMK
MNT MOP MRU MUR MVR MWK MXN MYR MZN NAD NGN NIO NOK NPR NZD OMR PAB PEN PGK PHP PKR PLN PYG QAR RON RSD RUB RWF
SAR SBD SCR SDG SEK SGD SHP SLE SOS SRD SSP STN SVC SYP SZL THB TJS TMT TND TOP TRY TTD TWD TZS UAH UGX USD UYU
UZS VED VES VND VUV WST XAF XCD XCG XOF XPF YER ZAR ZMW ZWG
`;

/** Creates the lists of languages and currencies, with their names in the language of `locale`. */
export function createGlobalLists(locale: string): { LANGUAGE_ISO: string[][]; LANG_CURRENCY_DESCRIPTION: string[][] } {
  const languageNames = new Intl.DisplayNames(locale, { type: 'language', languageDisplay: 'standard' });
  const currencyNames = new Intl.DisplayNames(locale, { type: 'currency' });
  const capitalise = (name = ''): string => name.charAt(0).toLocaleUpperCase(locale) + name.slice(1);
  return {
    LANGUAGE_ISO: Object.entries(siteLanguages).map(([code, site]) => {
      const name = languageNames.of(languageTags[site] ?? site.slice(0, 2));
      return [code, capitalise(name), 'Y', site, 'UTF-8'];
    }),
    LANG_CURRENCY_DESCRIPTION: currencies
      .trim()
      .split(/\s+/)
      .map((code) => [code, capitalise(currencyNames.of(code))]),
  };
}
