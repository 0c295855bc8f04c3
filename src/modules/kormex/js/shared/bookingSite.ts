import type { EnvironmentRecord } from '#start/EnvironmentRecord';

interface FrameworkLanguage {
  primaryLanguage: string;
  region?: string;
}

/**
 * Sets the address of the booking site that receives the server actions. It includes the protocol, such as "https://".
 */
export function setSiteAddress(address: string, language?: FrameworkLanguage): void {
  const implementation = 'modules.kormex.KormExPatternURLCreationImpl';
  const args = [`${address}/korm/qvb/\${moduleName}/\${actionName}`];
  // The booking site identifies the session by a cookie, so requests must include credentials.
  const urlService = { implementation, args, withCredentials: true };
  vanto.core.AppEnvironment.setEnvironment({ ...(language && { language }), urlService });
}

/** Sets the parameters that are sent with every server action. */
export function setRequestParameters(site: string, language: string): void {
  const { RequestMgr } = vanto.modules;
  RequestMgr.addParam('SITE', site);
  RequestMgr.addParam('LANGUAGE', language);
  RequestMgr.addParam('OCTX', JSONData.octx);
}

/** Sets the address and the parameters for server actions to those of the given environment. */
export function applyEnvironment({ farmUrl, site, language }: EnvironmentRecord = JSONData): void {
  setSiteAddress(farmUrl);
  setRequestParameters(site, language);
}

/** Returns the phone's own language, or undefined if it isn't known. */
export function getPhoneLanguage(): FrameworkLanguage | undefined {
  const { language, country } = locale;
  return language ? { primaryLanguage: language, region: country?.toUpperCase() } : undefined;
}
