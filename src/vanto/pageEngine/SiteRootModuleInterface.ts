import { declareMethods } from '../global/declareMethods';

// An interface is used here because a type alias would be circular: `SiteRootModule` itself implements the interface
// below.
interface Module extends vanto.pageEngine.SiteRootModule {}

/** The methods and events of the root module that layout templates can use. */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.pageEngine.SiteRootModuleInterface',
  $extends: 'vanto.templates.IModuleCtrl',
  $events: {
    pageReady: 'A page is shown.',
  },
  $interface: {
    loadModules: { $type: 'Function', $callbackParam: 2, $signature: {} as Module['loadModules'] },
    ...declareMethods<Module>()(
      'getPageModule',
      'navigate',
      'unloadAllModules',
      'unloadCommonModules',
      'unloadPageModules',
    ),
  },
});
