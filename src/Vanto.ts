import type { AnyFunction, LoadDescription } from '../types/definitions';
import type { VantoGlobal } from '../types/vanto';
import { dispose, loadClass, loadSyncProviders, mergeEvents } from './vanto/global/building';
import {
  classDefinition,
  interfaceDefinition,
  resourcesDefinition,
  tplScriptDefinition,
} from './vanto/global/definitions';
import { messages } from './vanto/global/messages';
import { checkJsVarName, cleanGetClassRefCache, getClassRef, isJsReservedWord, nspace } from './vanto/global/names';

/** An entry of `Vanto.$classes`: a class, an interface or a package of beans (schemas for JSON data). */
interface ClassEntry {
  $classpath: string;
  classDefinition?: ClassEntry;
  interfaceDefinition?: ClassEntry;
}

/**
 * Returns the folder that the paths of class files are relative to: the folder of the page's last script, without a
 * final "vanto/". If that leaves an empty path, returns the folder of the page.
 */
function findRootFolder(page: Window): string {
  const scripts = page.document.getElementsByTagName('script');
  const address = scripts[scripts.length - 1]?.getAttribute('src') ?? '';
  const { protocol, host, pathname } = page.location;
  const folder = /^(|.*\/)vanto\/[^/]+$/.exec(address)?.[1] ?? address.slice(0, address.lastIndexOf('/') + 1);
  const rootFolder = folder || `${protocol}//${host}/${pathname.slice(1, pathname.lastIndexOf('/') + 1)}`;
  return rootFolder === '/' ? `${protocol}//${host}/` : rootFolder;
}

// Runs code in the global scope. A direct call to `eval` would give the code access to the variables of this file.
// biome-ignore lint/security/noGlobalEval: it runs the class files that have been loaded
const runGlobally = globalThis.eval;

const globalScope = globalThis as { Vanto?: Partial<VantoGlobal> };
globalScope.Vanto ??= {};
const preset = globalScope.Vanto;
const page = preset.$frameworkWindow ?? (typeof window === 'undefined' ? null : window);
const logNothing = (): string => '';

Object.assign(preset, messages, {
  $classpath: 'Vanto',
  version: '0.1.0',
  startTime: Date.now(),
  $global: globalThis,
  $frameworkWindow: page,
  $window: preset.$window ?? page,
  rootFolderPath: preset.rootFolderPath ?? (page ? findRootFolder(page) : ''),
  debug: preset.debug === true,
  memCheckMode: preset.memCheckMode === true,
  minSizeMode: preset.minSizeMode === true,
  enableProfiling: preset.enableProfiling === true,
  domain: preset.domain ?? null,
  FRAMEWORK_PREFIX: preset.FRAMEWORK_PREFIX ?? 'vanto:',
  FRAMEWORK_RESOURCES: preset.FRAMEWORK_RESOURCES ?? 'vanto/resources/',
  $classDefinitions: {},
  $classes: [],
  __undisposedObjects: {},
  evalContext: null,

  $logDebug: logNothing,
  $logInfo: logNothing,
  $logWarn: logNothing,
  $logError: logNothing,

  classDefinition,
  interfaceDefinition,
  tplScriptDefinition,
  resourcesDefinition,
  beanDefinitions(record: object): void {
    if (record) vanto.core.JsonValidator.beanDefinitions(record as never);
    else Vanto.$logError(messages.NULL_CLASSPATH);
  },
  loadClass,
  loadSyncProviders,
  __mergeEvents: mergeEvents,
  dispose,
  nspace,
  getClassRef,
  cleanGetClassRefCache,
  isJsReservedWord,
  checkJsVarName,

  getClassInstance(classpath: string, argument?: unknown): unknown {
    const classRef = getClassRef(classpath) as (new (argument?: unknown) => unknown) | undefined;
    if (typeof classRef === 'function') return new classRef(argument);
    Vanto.$logError(messages.INSTANCE_OF_UNKNOWN_CLASS, [classpath]);
  },

  copyObject(source: object | null | undefined, destination: object): void {
    Object.assign(destination, source);
  },

  load(description: LoadDescription): void {
    new vanto.core.MultiLoader(description ?? {}).load();
  },

  loadTemplate(configuration: object, callback?: never): void {
    vanto.core.TplClassLoader.loadTemplate((configuration ?? {}) as never, callback as never);
  },

  disposeTemplate(element: Element | string): boolean | undefined {
    return vanto.core.TplClassLoader.disposeTemplate(element as never);
  },

  setRootDim(dimensions: object): void {
    const apply = (): void => {
      (getClassRef('vanto.templates.Layout') as { setRootDim(dimensions: object): void }).setRootDim(dimensions);
    };
    Vanto.load({ classes: ['vanto.templates.Layout'], oncomplete: apply });
  },

  onDomReady(callback: never): void {
    vanto.dom.DomReady.onReady(callback);
  },

  activateTestMode(): void {
    Vanto.testMode = true;
    for (const template of [...(Vanto.rootTemplates ?? [])]) template.$refresh();
  },

  /** Copies `Vanto` and the root namespaces of all classes, such as `modules`, to another window. */
  copyGlobals(other: Window): void {
    const target = other as unknown as Record<string, unknown>;
    target.Vanto = Vanto;
    for (const entry of Vanto.$classes as ClassEntry[]) {
      const [first] = (entry.classDefinition ?? entry.interfaceDefinition ?? entry).$classpath.split('.');
      target[first] = Vanto.$global[first];
    }
  },

  eval(text: string, logicalPath?: string, context?: Record<string, unknown>): unknown {
    const previousContext = Vanto.evalContext;
    Vanto.evalContext = context ?? null;
    try {
      return runGlobally(logicalPath ? `${text}\n//# sourceURL=${Vanto.rootFolderPath}${logicalPath}` : text);
    } finally {
      Vanto.evalContext = previousContext;
    }
  },

  empty(): void {},
  returnTrue: () => true,
  returnFalse: () => false,
  returnNull: () => null,
} satisfies Record<string, unknown> & { load: AnyFunction });
