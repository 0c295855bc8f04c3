import { declareMethods } from '../global/declareMethods';

// An interface is used here because a type alias would be circular: `PageEngine` itself implements the interface below.
interface Engine extends vanto.pageEngine.PageEngine {}

/** The methods and events of the page engine that the modules of a site can use. */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.pageEngine.PageEngineInterface',
  $events: {
    pageReady: { description: 'A page is shown.', properties: { pageId: 'Its id' } },
    beforePageTransition: {
      description: 'Another page is about to be shown.',
      properties: { from: 'Id of the current page, or null if there is none', to: 'Id of the next page' },
    },
  },
  $interface: {
    navigate: { $type: 'Function', $callbackParam: 1, $signature: {} as Engine['navigate'] },
    ...declareMethods<Engine>()('getData', 'getPageProvider', 'isModuleInPage'),
  },
});
