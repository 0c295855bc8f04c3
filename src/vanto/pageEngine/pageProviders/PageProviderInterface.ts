import type { PageRequest } from '../PageRequest';
import type { ProviderCallbacks } from './ProviderCallbacks';

/** Provides the configuration of a site and the definitions of its pages. */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.pageEngine.pageProviders.PageProviderInterface',
  $events: {
    pageDefinitionChange: {
      description: 'The definition of a page has changed.',
      properties: { pageId: 'The id of that page' },
    },
  },
  $interface: {
    loadSiteConfig: { $type: 'Function', $signature: {} as (callbacks: ProviderCallbacks) => void },
    loadPageDefinition: {
      $type: 'Function',
      $signature: {} as (request: PageRequest, callbacks: ProviderCallbacks) => void,
    },
  },
});
