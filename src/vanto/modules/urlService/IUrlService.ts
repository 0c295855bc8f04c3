import type { RequestDetails } from '../RequestDetails';
import type { ServiceSpec } from '../RequestObject';

/** Creates the URLs for requests to the server. */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.modules.urlService.IUrlService',
  $interface: {
    createActionUrl: {
      $type: 'Function',
      $signature: {} as (moduleName: string, actionName?: string, sessionId?: string) => string | RequestDetails,
    },
    createServiceUrl: {
      $type: 'Function',
      $signature: {} as (moduleName: string, serviceSpec: ServiceSpec, sessionId?: string) => string | RequestDetails,
    },
    /** Returns the URL of a resource file on the server. */
    createI18nUrl: {
      $type: 'Function',
      $signature: {} as (moduleName: string, sessionId?: string, locale?: string) => string,
    },
  },
});
