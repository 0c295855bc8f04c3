import { operationsOf } from '../global/operationsOf';

// Resolved late, so that the module can name this as its interface
interface Module extends vanto.pageEngine.SiteRootModule {}

/** What layout templates may do with the root module. */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.pageEngine.SiteRootModuleInterface',
  $extends: 'vanto.templates.IModuleCtrl',
  $events: {
    pageReady: 'A page is shown.',
  },
  $interface: {
    loadModules: { $type: 'Function', $callbackParam: 2, $signature: {} as Module['loadModules'] },
    ...operationsOf<Module>()(
      'getPageModule',
      'navigate',
      'unloadAllModules',
      'unloadCommonModules',
      'unloadPageModules',
    ),
  },
});
