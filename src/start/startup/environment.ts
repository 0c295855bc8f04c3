import type { EnvironmentRecord } from '../EnvironmentRecord';

const octx = 'MOBILE';

function createEnvironment(address: string, site: string, language: string): EnvironmentRecord {
  const farmUrl = `https://${address}`;
  return {
    devMode: false,
    language,
    locale,
    logLevel: -1,
    site,
    staticsBaseUrl: farmUrl,
    farmUrl,
    octx,
    isApp: true,
    protocol: 'https',
  };
}

/** The environment that a reset goes back to. */
export function createDefaultTarget(): void {
  kormex.defaultTarget = createEnvironment(defaultURL, defaultSite, defaultLanguage);
}

/** Sends the application's requests to a booking site from now on. */
export function setAppEnvironment(address: string, site: string, language: string): void {
  globalThis.JSONData = createEnvironment(address, site, language);
  vanto.core.AppEnvironment.setEnvironment({
    language: { primaryLanguage: language, region: locale.country ?? undefined },
    urlService: {
      implementation: 'modules.kormex.KormExPatternURLCreationImpl',
      args: [`https://${address}/korm/qvb/\${moduleName}/\${actionName}`],
    },
  });
  const addParameters = (): void => {
    for (const [name, value] of Object.entries({ SITE: site, LANGUAGE: language, OCTX: octx })) {
      vanto.modules.RequestMgr.addParam(name, value);
    }
  };
  Vanto.load({ classes: ['vanto.modules.RequestMgr'], oncomplete: addParameters });
}
