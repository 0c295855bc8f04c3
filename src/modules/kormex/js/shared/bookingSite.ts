import type { EnvironmentRecord } from '#start/EnvironmentRecord';

interface FrameworkLanguage {
  primaryLanguage: string;
  region?: string;
}

/** Sends the server actions to a booking site from now on; the address begins with "https://". */
export function setSiteAddress(address: string, language?: FrameworkLanguage): void {
  const implementation = 'modules.kormex.KormExPatternURLCreationImpl';
  const args = [`${address}/korm/qvb/\${moduleName}/\${actionName}`];
  // A cookie tells the site which session it is
  const urlService = { implementation, args, withCredentials: true };
  vanto.core.AppEnvironment.setEnvironment({ ...(language && { language }), urlService });
}

/** What every server action says of its sender from now on. */
export function setRequestParameters(site: string, language: string): void {
  const { RequestMgr } = vanto.modules;
  RequestMgr.addParam('SITE', site);
  RequestMgr.addParam('LANGUAGE', language);
  RequestMgr.addParam('OCTX', JSONData.octx);
}

/** Sends the server actions where that environment says, from now on. */
export function followEnvironment({ farmUrl, site, language }: EnvironmentRecord = JSONData): void {
  setSiteAddress(farmUrl);
  setRequestParameters(site, language);
}

/** The phone's own language, as far as it is known. */
export function findPhoneLanguage(): FrameworkLanguage | undefined {
  const { language, country } = locale;
  return language ? { primaryLanguage: language, region: country?.toUpperCase() } : undefined;
}
