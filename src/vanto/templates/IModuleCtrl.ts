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
      description: 'The controller goes.',
      properties: { reloadingObject: 'Tells when another one has taken its place; nothing when none will.' },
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
