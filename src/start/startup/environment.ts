import { setRequestParameters, setSiteAddress } from '#kormex/js/shared/bookingSite';
import type { EnvironmentRecord } from '../EnvironmentRecord';

function createEnvironment(address: string, site: string, language: string): EnvironmentRecord {
  const isApp = !kormex.additionalFlow;
  // A page of the web can ask its site in no other way than it came
  const protocol = isApp ? 'https' : location.protocol.slice(0, -1);
  const farmUrl = `${protocol}://${address.replace(/\/+$/, '')}`;
  return {
    devMode: false,
    language,
    locale,
    logLevel: globalThis.developmentLogLevel ?? -1,
    site,
    staticsBaseUrl: `${farmUrl}/`,
    farmUrl,
    octx: 'MOBILE',
    isApp,
    protocol,
  };
}

/** The environment that a reset goes back to. */
export function createDefaultTarget(): void {
  kormex.defaultTarget = createEnvironment(defaultURL, defaultSite, defaultLanguage);
}

/** Sends the application's requests to a booking site from now on. */
export function setAppEnvironment(address: string, site: string, language: string): void {
  globalThis.JSONData = createEnvironment(address, site, language);
  setSiteAddress(JSONData.farmUrl, { primaryLanguage: language, region: locale.country ?? undefined });
  const addParameters = (): void => setRequestParameters(site, language);
  Vanto.load({ classes: ['vanto.modules.RequestMgr'], oncomplete: addParameters });
}
