import { declareMethods } from '../global/declareMethods';
import type { ModuleController } from './moduleTypes';

/** The public interface of all module controllers. The interface of each controller extends it. */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.templates.IModuleCtrl',
  $events: {
    methodCallBegin: { description: 'A method is called.', properties: { method: 'Its name' } },
    methodCallEnd: { description: 'The method has returned.', properties: { method: 'Its name' } },
    methodCallback: { description: 'The method calls its callback.', properties: { method: 'Its name' } },
    beforeDispose: {
      description: 'The controller is about to be disposed of.',
      properties: {
        reloadingObject: 'Raises objectLoaded when the controller has been reloaded. Null if it is not being reloaded.',
      },
    },
  },
  $interface: {
    init: { $type: 'Function', $callbackParam: 1, $signature: {} as ModuleController['init'] },
    ...declareMethods<ModuleController>()(
      'getData',
      'setData',
      'getResourceSet',
      'getSubModuleCtrl',
      'registerListener',
      'unregisterListeners',
      'setSession',
    ),
  },
});
