import type { RequestDetails } from '../RequestDetails';
import type { ServiceSpec } from '../RequestObject';

/** Turns server actions into addresses. */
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
    /** The address of a resource file of the server. */
    createI18nUrl: {
      $type: 'Function',
      $signature: {} as (moduleName: string, sessionId?: string, locale?: string) => string,
    },
  },
});
