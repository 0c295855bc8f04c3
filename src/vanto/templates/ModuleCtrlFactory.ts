import type { Callback, InterfaceBase } from '#types/definitions';
import type { CreatedModule } from './CreatedModule';
import type { LoadedSubModules } from './LoadedSubModules';
import type { ModuleDescription } from './ModuleDescription';
import type { ModuleController, PublicModule } from './moduleTypes';
import type { SubModuleDefinition } from './SubModuleDefinition';

/**
 * The data that the factory stores for each existing module controller. Only this file and the template contexts can
 * access it.
 */
interface ModuleRecord {
  moduleCtrlPrivate: ModuleController;
  moduleCtrl: PublicModule;
  /** The parent and the definition of a sub-module. Null for a controller without a parent. */
  subModuleInfos: SubModuleInfos | null;
  /** The sub-modules, in the order in which their creation was completed. */
  subModules: ModuleController[];
  isDisposing: boolean;
}

interface SubModuleInfos {
  parentModule: ModuleRecord;
  /**
   * Whether this is a custom module: a sub-module that the application's settings add to all controllers of the
   * parent's class.
   */
  customModule: boolean;
  subModuleDesc: SubModuleDefinition;
}

interface Creation {
  description: ModuleDescription;
  skipInit?: boolean;
  subModuleInfos: SubModuleInfos | null;
  /**
   * The class paths of the controllers that wait for this custom module to be created. A custom module that is already
   * in this list is rejected, since its creation would never end.
   */
  waitingClasspaths: string[];
  onCreated(createdModule: CreatedModule): void;
  isFinished?: boolean;
  record?: ModuleRecord;
}

interface SubModuleLoad {
  parentModule: ModuleRecord;
  definitions: readonly (SubModuleDefinition | string)[];
  customModule: boolean;
  waitingClasspaths: string[];
  onLoaded(loaded: LoadedSubModules): void;
}

type Holder = Record<string | number, unknown>;
type MessageKey = Extract<keyof vanto.templates.ModuleCtrlFactory, Uppercase<string>>;

const customPrefix = 'custom:';
const moduleRecords: Record<string, ModuleRecord> = Object.create(null);
let isPrivateAccessGranted = false;

function logError(message: MessageKey, parameters: unknown[], exception?: unknown): void {
  const { ModuleCtrlFactory } = vanto.templates;
  ModuleCtrlFactory.$logError(ModuleCtrlFactory[message], parameters, exception);
}

const getClasspath = (object: unknown): string => (object as InterfaceBase | null | undefined)?.$classpath ?? '';

const getModuleRecordKey = (moduleCtrl?: object | null): string =>
  (moduleCtrl as { __$moduleCtrlId?: string } | null | undefined)?.__$moduleCtrlId ?? '';

/** Returns the record that belongs to a controller or to its public wrapper. Logs an error if there is none. */
function findModuleRecord(moduleCtrl?: object | null): ModuleRecord | null {
  const record = moduleRecords[getModuleRecordKey(moduleCtrl)];
  if (!record) logError('MODULECTRL_BYPASSED_FACTORY', [getClasspath(moduleCtrl)]);
  return record ?? null;
}

/**
 * Like `findModuleRecord`, but accepts only the controller itself. Logs an error if `moduleCtrl` is a public wrapper.
 */
function findRecordOfPrivateController(moduleCtrl: object, operation: string): ModuleRecord | null {
  const record = findModuleRecord(moduleCtrl);
  if (!record || record.moduleCtrlPrivate === moduleCtrl) return record;
  logError('EXPECTING_MODULECTRL_PRIVATE', [operation, getClasspath(moduleCtrl)]);
  return null;
}

function finishCreation(creation: Creation, createdModule: CreatedModule): void {
  if (creation.isFinished) return;
  creation.isFinished = true;
  creation.onCreated(createdModule);
}

/**
 * Runs one step in the creation of a controller. If the step throws an exception, the creation fails, unless its result
 * has already been reported.
 */
function runCreationStep(creation: Creation, step: () => void): void {
  try {
    step();
  } catch (exception) {
    logError('EXCEPTION_CREATING_MODULECTRL', [creation.description.classpath], exception);
    if (!creation.isFinished) creation.record?.moduleCtrlPrivate.$dispose();
    finishCreation(creation, { error: true });
  }
}

function create(creation: Creation): void {
  Vanto.load({
    classes: [creation.description.classpath],
    oncomplete: () => runCreationStep(creation, () => constructController(creation)),
    onerror: () => finishCreation(creation, { error: true }),
  });
}

function constructController(creation: Creation): void {
  const { description, subModuleInfos, waitingClasspaths } = creation;
  const { classpath, constructorArgs } = description;
  const Controller = Vanto.getClassRef(classpath) as new (args?: unknown) => ModuleController;
  const { $ModuleCtrl, $hasFlowCtrl } = (Controller.prototype ?? {}) as {
    $ModuleCtrl?: object;
    $hasFlowCtrl?: unknown;
  };
  const isModuleController = getClasspath($ModuleCtrl) === 'vanto.templates.ModuleCtrl';
  if (!isModuleController || $hasFlowCtrl) {
    // A module controller can require a flow controller (`$hasFlowCtrl`). The framework doesn't support flow
    // controllers, so such a module controller can't be created.
    if (isModuleController) logError('INVALID_FLOW_CTRL', [$hasFlowCtrl === true ? `${classpath}Flow` : $hasFlowCtrl]);
    else logError('INVALID_MODULE_CTRL', [classpath]);
    finishCreation(creation, { error: true });
    return;
  }
  const moduleCtrlPrivate = new Controller(constructorArgs);
  const moduleCtrl = moduleCtrlPrivate.$publicInterface();
  const record = { moduleCtrlPrivate, moduleCtrl, subModuleInfos, subModules: [], isDisposing: false };
  const __$moduleCtrlId = vanto.core.Interfaces.generateKey(moduleRecords);
  Object.assign(moduleCtrl, { __$moduleCtrlId });
  Object.assign(moduleCtrlPrivate, { __$moduleCtrlId });
  moduleRecords[__$moduleCtrlId] = record;
  creation.record = record;
  loadSubModules({
    parentModule: record,
    definitions: vanto.core.environment.Customizations.getCustomModules(classpath),
    customModule: true,
    waitingClasspaths: [...waitingClasspaths, classpath],
    onLoaded: () => runCreationStep(creation, () => initialize(creation, record)),
  });
}

function initialize(creation: Creation, record: ModuleRecord): void {
  const { moduleCtrl, moduleCtrlPrivate, subModuleInfos } = record;
  if (subModuleInfos) {
    const parent = subModuleInfos.parentModule.moduleCtrlPrivate;
    if (!subModuleInfos.customModule) {
      const args = { smRef: subModuleInfos.subModuleDesc.refpath };
      moduleCtrl.$on({
        '*': { fn: 'onSubModuleEvent', args },
        beforeDispose: { fn: parent.__onSubModuleDispose, args },
        scope: parent,
      });
    }
    if (parent._session) moduleCtrl.setSession(parent._session);
  }
  const reportSuccess = (): void => finishCreation(creation, { error: false, moduleCtrlPrivate, moduleCtrl });
  if (creation.skipInit) reportSuccess();
  else moduleCtrl.init(creation.description.initArgs ?? {}, reportSuccess);
}

/** Checks the definition of a sub-module. Returns the name of an error message, or null if the definition is valid. */
function findDefinitionError(
  definition: SubModuleDefinition,
  { customModule, waitingClasspaths }: SubModuleLoad,
): MessageKey | null {
  // Leave `constructorArgs` out of the check, since the validator's type definition doesn't have that property.
  const { constructorArgs, ...definitionToCheck } = definition;
  if (!vanto.core.JsonValidator.check(definitionToCheck, 'vanto.templates.CfgBeans.SubModuleDefinition'))
    return 'INVALID_SM_DEF';
  if (!customModule) return null;
  if (!definition.refpath.startsWith(customPrefix)) return 'INVALID_CUSTOM_MODULE_REFPATH';
  return waitingClasspaths.includes(definition.classpath) ? 'CUSTOM_MODULES_INFINITE_RECURSION' : null;
}

/**
 * Creates the sub-modules in parallel. Calls `load.onLoaded` once, when all of them have been created or have failed.
 */
function loadSubModules(load: SubModuleLoad): void {
  const { parentModule, definitions, customModule, waitingClasspaths } = load;
  const loadedSubModules: LoadedSubModules = { subModules: new Array(definitions.length), errors: 0 };
  let pendingCount = definitions.length;
  if (pendingCount === 0) load.onLoaded(loadedSubModules);
  for (const [index, entry] of definitions.entries()) {
    const subModuleDesc = typeof entry === 'string' ? { classpath: entry, refpath: customPrefix + entry } : entry;
    const subModuleInfos = { parentModule, customModule, subModuleDesc };
    const onSubModuleCreated = (
      { moduleCtrl, moduleCtrlPrivate }: CreatedModule,
      message: MessageKey = 'SM_CREATION_FAILED',
    ): void => {
      try {
        if (moduleCtrl && !parentModule.isDisposing) {
          loadedSubModules.subModules[index] = moduleCtrl;
          addSubModuleToParent(findModuleRecord(moduleCtrl) as ModuleRecord, subModuleInfos);
        } else {
          moduleCtrlPrivate?.$dispose();
          loadedSubModules.errors++;
          logError(message, getSubModuleMessageArguments(parentModule, subModuleDesc));
        }
      } finally {
        pendingCount--;
        if (pendingCount === 0) load.onLoaded(loadedSubModules);
      }
    };
    const errorKey = findDefinitionError(subModuleDesc, load);
    if (errorKey) onSubModuleCreated({ error: true }, errorKey);
    else create({ description: subModuleDesc, subModuleInfos, waitingClasspaths, onCreated: onSubModuleCreated });
  }
}

function getSubModuleMessageArguments(
  parentModule: ModuleRecord,
  { refpath, classpath }: SubModuleDefinition,
): string[] {
  return [refpath, classpath, parentModule.moduleCtrlPrivate.$classpath];
}

interface SubModuleReference {
  container: Holder;
  key: string | number;
  value: unknown;
}

/**
 * Returns the places where a parent controller stores a sub-module: in the controller itself, in its public wrapper and
 * in its data. Custom modules aren't stored in the controller itself. Modules whose path starts with "_" are stored
 * only there.
 */
function getSubModuleReferences(
  { moduleCtrl }: ModuleRecord,
  subModuleInfos: SubModuleInfos,
  data: object | null,
): SubModuleReference[] {
  const { parentModule, customModule, subModuleDesc } = subModuleInfos;
  const { refpath, arrayIndex } = subModuleDesc;
  const path = customModule ? [refpath] : refpath.split('.');
  const keys = arrayIndex === undefined ? path : [...path, arrayIndex];
  const resolveReference = (holder: object, value: unknown): SubModuleReference => {
    let container = holder as Holder;
    for (let index = 0; index < keys.length - 1; index++) {
      container[keys[index]] ??= index === path.length - 1 ? [] : {};
      container = container[keys[index]] as Holder;
    }
    return { container, key: keys[keys.length - 1], value };
  };
  const parent = parentModule.moduleCtrlPrivate;
  const references = customModule ? [] : [resolveReference(parent, moduleCtrl)];
  if (!refpath.startsWith('_'))
    references.push(resolveReference(parentModule.moduleCtrl, moduleCtrl), resolveReference(parent.getData(), data));
  return references;
}

function addSubModuleToParent(record: ModuleRecord, subModuleInfos: SubModuleInfos): void {
  const { parentModule, subModuleDesc } = subModuleInfos;
  const references = getSubModuleReferences(record, subModuleInfos, record.moduleCtrlPrivate.getData());
  if (references.some(({ container, key }) => container[key] != null)) {
    logError('SUBMODULE_REFPATH_ALREADY_USED', getSubModuleMessageArguments(parentModule, subModuleDesc));
  }
  for (const { container, key, value } of references) container[key] = value;
  parentModule.subModules.push(record.moduleCtrlPrivate);
}

function removeSubModuleFromParent(record: ModuleRecord, subModuleInfos: SubModuleInfos): void {
  vanto.utils.Array.remove(subModuleInfos.parentModule.subModules, record.moduleCtrlPrivate);
  const references = getSubModuleReferences(record, subModuleInfos, null);
  // Keep the entries in the parent if another module has been stored under the same path in the meantime.
  if (references[0].container[references[0].key] !== record.moduleCtrl) return;
  for (const { container, key } of references) container[key] = null;
}

/** Creates module controllers and keeps track of them. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.ModuleCtrlFactory',
  $singleton: true,
  $dependencies: ['vanto.core.environment.Customizations', 'vanto.templates.CfgBeans', 'vanto.templates.ObjectLoading'],
  $statics: {
    INVALID_SM_DEF:
      'Sub-module load failure: invalid module definition:\nreference: %1,\nclasspath: %2,\nparent class: %3',
    INVALID_CUSTOM_MODULE_REFPATH:
      'Error : invalid custom module refpath.\nrefpath: %1\nmodule class: %2\nparent class: %3',
    CUSTOM_MODULES_INFINITE_RECURSION:
      'Error: custom modules infinite recursion detected.\nrefpath: %1\nmodule class: %2\nparent class: %3',
    SM_CREATION_FAILED: 'Sub-module creation failed:\nmodule name: %1,\nmodule class: %2\nparent class: %3',
    MODULECTRL_BYPASSED_FACTORY:
      'Error : module controller is already disposed or was not created using the module controller factory.\nmodule class: %1.',
    INVALID_MODULE_CTRL: 'Error: %1 is not a module controller.',
    INVALID_FLOW_CTRL: 'Error: %1 is not a flow controller.',
    EXPECTING_MODULECTRL_PRIVATE:
      'Error: %1 expected the whole module controller and only an interface was provided.\nmodule class: %2',
    EXCEPTION_CREATING_MODULECTRL:
      'Error: an exception occurred during the process of module controller creation.\nmodule class: %1',
    SUBMODULE_REFPATH_ALREADY_USED:
      'Sub-module refpath is already used (the existing path was replaced).\nrefpath: %1\nmodule class: %2\nparent class: %3',
    EXCEPTION_SUBMODULE_DISPOSE:
      'An exception occurred while disposing a sub-module.\nparent module class: %1\nchild module class: %2',
    RELOAD_ONLY_FOR_SUBMODULES:
      'The module reload feature is only available for sub-modules, and not for root modules.\nmodule class: %1',
    DISPOSE_NOT_SUBMODULE:
      'Error: disposeSubModule was called with a parameter which is not a sub-module of the current module.\nparent module class: %1\nclass of the parameter: %2',
  },
  $prototype: {
    /** Creates a controller without a parent. The callback receives a `CreatedModule`. */
    createModuleCtrl(description: ModuleDescription, callback: Callback, skipInit?: boolean): void {
      const onCreated = (createdModule: CreatedModule): unknown => this.$callback(callback, createdModule);
      create({ description, skipInit, subModuleInfos: null, waitingClasspaths: [], onCreated });
    },

    isModuleCtrlReloadable(moduleCtrl?: object | null): boolean {
      const record = moduleRecords[getModuleRecordKey(moduleCtrl)];
      return !!record?.subModuleInfos && record.moduleCtrlPrivate === moduleCtrl;
    },

    /** Replaces a sub-module with a new instance, after downloading its class again. */
    reloadModuleCtrl(moduleCtrl: ModuleController, callback?: Callback): void {
      const record = findRecordOfPrivateController(moduleCtrl, 'reloadModuleCtrl');
      if (!record) return;
      const { $classpath, $publicInterfaceName } = moduleCtrl;
      if (!record.subModuleInfos) {
        logError('RELOAD_ONLY_FOR_SUBMODULES', [$classpath]);
        return;
      }
      const { subModuleDesc, ...infos } = record.subModuleInfos;
      const notifier = new vanto.templates.ObjectLoading();
      moduleCtrl.__$reloadingObject = notifier;
      moduleCtrl.$dispose();
      vanto.core.ClassMgr.unloadClass($classpath, true);
      // Don't unload the base interface, which all controllers share.
      if ($publicInterfaceName !== 'vanto.templates.IModuleCtrl') {
        vanto.core.ClassMgr.unloadClass($publicInterfaceName, true);
      }
      const onLoaded = ({ subModules: [replacement] }: LoadedSubModules): void => {
        if (replacement) vanto.core.Interfaces.linkItfWrappers(record.moduleCtrl, replacement);
        notifier.notifyObjectLoaded(replacement);
        notifier.$dispose();
        this.$callback(callback);
      };
      loadSubModules({ ...infos, definitions: [subModuleDesc], waitingClasspaths: [], onLoaded });
    },

    /**
     * The first call returns `findModuleRecord`, which provides access to private controllers. Later calls return
     * undefined, so that only the template engine, which calls this method first, has that access.
     */
    __getModulePrivateInfoMethod(): typeof findModuleRecord | undefined {
      if (isPrivateAccessGranted) return;
      isPrivateAccessGranted = true;
      return findModuleRecord;
    },

    __loadSubModules(parent: ModuleController, definitions: SubModuleDefinition[], callback: Callback): void {
      const onLoaded = (loaded: LoadedSubModules): unknown => this.$callback(callback, loaded);
      const parentModule = findRecordOfPrivateController(parent, 'loadSubModules');
      if (parentModule)
        loadSubModules({ parentModule, definitions, customModule: false, waitingClasspaths: [], onLoaded });
      else onLoaded({ subModules: [], errors: definitions.length, error: true });
    },

    __disposeSubModule(parent: ModuleController, subModule?: object | null): void {
      const record = findModuleRecord(subModule);
      if (record?.subModuleInfos?.parentModule.moduleCtrlPrivate === parent) record.moduleCtrlPrivate.$dispose();
      else logError('DISPOSE_NOT_SUBMODULE', [getClasspath(parent), getClasspath(subModule)]);
    },

    /**
     * Called when a controller is being disposed of. Disposes of its sub-modules, and removes the controller from its
     * parent unless the parent is being disposed of, too.
     */
    __notifyModuleCtrlDisposed(moduleCtrl: ModuleController): void {
      const record = findRecordOfPrivateController(moduleCtrl, 'notifyModuleCtrlDisposed');
      if (!record) return;
      const { subModuleInfos, subModules } = record;
      record.isDisposing = true;
      if (subModuleInfos && !subModuleInfos.parentModule.isDisposing) removeSubModuleFromParent(record, subModuleInfos);
      for (const subModule of [...subModules].reverse()) {
        try {
          subModule.$dispose();
        } catch (exception) {
          logError('EXCEPTION_SUBMODULE_DISPOSE', [moduleCtrl.$classpath, subModule.$classpath], exception);
        }
      }
      delete moduleRecords[getModuleRecordKey(moduleCtrl)];
    },
  },
});
