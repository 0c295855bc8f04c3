import { setRequestParameters, setSiteAddress } from '#kormex/js/shared/bookingSite';
import type { EnvironmentRecord } from '../EnvironmentRecord';

function createEnvironment(address: string, site: string, language: string): EnvironmentRecord {
  const isApp = !kormex.additionalFlow;
  // Inside another program, requests must use the protocol that the page was loaded with.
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

/** Creates the environment that is restored when the application returns to the default booking site. */
export function createDefaultTarget(): void {
  kormex.defaultTarget = createEnvironment(defaultURL, defaultSite, defaultLanguage);
}

/** Selects the booking site that receives the application's requests. */
export function setAppEnvironment(address: string, site: string, language: string): void {
  globalThis.JSONData = createEnvironment(address, site, language);
  setSiteAddress(JSONData.farmUrl, { primaryLanguage: language, region: locale.country ?? undefined });
  const addParameters = (): void => setRequestParameters(site, language);
  Vanto.load({ classes: ['vanto.modules.RequestMgr'], oncomplete: addParameters });
}
