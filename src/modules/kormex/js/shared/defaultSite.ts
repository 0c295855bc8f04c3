import { setRequestParameters, setSiteAddress } from './bookingSite';

/** Makes the application talk to the default booking site again. */
export function returnToDefaultSite(): void {
  globalThis.JSONData = { ...kormex.defaultTarget };
  setSiteAddress(JSONData.farmUrl);
  setRequestParameters(JSONData.site, JSONData.language);
}
