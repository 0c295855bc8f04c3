import { operationsOf } from '../global/operationsOf';

// Resolved late, so that the engine can implement this
interface Engine extends vanto.pageEngine.PageEngine {}

/** What the modules of a site may do with the page engine. */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.pageEngine.PageEngineInterface',
  $events: {
    pageReady: { description: 'A page is shown.', properties: { pageId: 'Its id' } },
    beforePageTransition: {
      description: 'Another page is about to be shown.',
      properties: { from: 'Id of the present page; null for none', to: 'Id of the next page' },
    },
  },
  $interface: {
    navigate: { $type: 'Function', $callbackParam: 1, $signature: {} as Engine['navigate'] },
    ...operationsOf<Engine>()('getData', 'getPageProvider', 'isModuleInPage'),
  },
});
