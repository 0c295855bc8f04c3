import type {
  AnyFunction,
  Callback,
  DefinitionRecord,
  EventMap,
  LoaderType,
  ResourceProviderSpec,
} from '#types/definitions';
import { createCheckedConstructor, createCheckedDestructor, getMemoryStatistics } from './memoryCheck';
import { checkClasspath, splitClasspath } from './names';

interface ClassManager {
  loadClassDependencies(
    classpath: string,
    dependencies: Partial<Record<LoaderType, string[]>>,
    build: Callback,
  ): boolean | undefined;
  notifyClassLoad(classpath: string): void;
  notifyClassLoadError(classpath: string): void;
}

interface ResourceProvider {
  __refName: string;
  setHandler(handler: string): void;
  setResources(resources: unknown): void;
  fetchData(callback: Callback, caller: string): void;
  $dispose(): void;
}

type ClassPrototype = Record<string, unknown> & {
  $events: EventMap;
  $interfaces?: Record<string, unknown>;
  $resources?: Record<string, unknown>;
  $texts?: Record<string, unknown>;
};

type ClassRef = { classDefinition: DefinitionRecord } & Record<string, unknown>;

interface ClassBuild {
  definition: DefinitionRecord;
  table: ClassPrototype;
  classRef: ClassRef;
  providers: ResourceProvider[];
}

/**
 * Classes that aren't complete yet, because their resource providers may still be fetching data. The keys are class
 * paths.
 */
const unfinishedBuilds = new Map<string, ClassBuild>();

let manager: ClassManager | null = null;

/** Returns the class manager. Null until the class `vanto.core.ClassMgr` has been built. */
export function getClassManager(): ClassManager | null {
  return manager;
}

export function isProviderSpec(entry: string | ResourceProviderSpec): entry is ResourceProviderSpec {
  return typeof entry === 'object' && !!entry?.provider;
}

export function mergeEvents(target: EventMap, source: EventMap | undefined, classpath: string): boolean {
  let hasEvents = false;
  for (const name of Object.keys(source ?? {})) {
    hasEvents = true;
    if (Object.hasOwn(target, name)) Vanto.$logError(Vanto.REDECLARED_EVENT, [name, classpath]);
    else target[name] = (source as EventMap)[name];
  }
  return hasEvents;
}

function findParentDefinition(definition: DefinitionRecord): DefinitionRecord | null {
  const { $classpath: classpath, $extends: parentPath } = definition;
  if (!checkClasspath(parentPath, 'parentClass')) return null;
  const parent = Vanto.getClassRef(parentPath) as ClassRef | undefined;
  let message = '';
  if (!parent) message = Vanto.BASE_CLASS_UNDEFINED;
  else if (!parent.classDefinition) message = Vanto.WRONG_BASE_CLASS;
  else if (parent.classDefinition.$singleton) message = Vanto.CANNOT_EXTEND_SINGLETON;
  if (message) Vanto.$logError(message, [classpath, parentPath]);
  return message ? null : (parent as ClassRef).classDefinition;
}

/**
 * Copies members to a function. Simple assignments would fail for names such as `name`, which is a read-only property
 * of functions, so the members are defined as properties.
 */
function copyMembersToFunction(members: object | null | undefined, target: object): void {
  Object.defineProperties(target, Object.getOwnPropertyDescriptors(members ?? {}));
}

/** Copies the class's own members to its prototype, except `$init`, which runs when the class is complete. */
function copyPrototypeMembers(definition: DefinitionRecord, table: ClassPrototype): void {
  if (typeof definition.$prototype === 'function') {
    const createMembers = definition.$prototype;
    const members = createMembers();
    if (!members) Vanto.$logError(Vanto.FUNCTION_PROTOTYPE_RETURN_NULL, [definition.$classpath]);
    copyMembersToFunction(members, createMembers);
    Object.assign(table, members);
  } else {
    Object.assign(table, definition.$prototype);
  }
  if (Object.hasOwn(table, '$init')) delete table.$init;
}

function addResources(
  definition: DefinitionRecord,
  parent: DefinitionRecord | null,
  table: ClassPrototype,
): ResourceProvider[] {
  const providers: ResourceProvider[] = [];
  const inheritedResources = (parent?.$noargConstructor?.prototype as ClassPrototype | undefined)?.$resources ?? {};
  for (const [name, entry] of Object.entries(definition.$resources ?? {})) {
    if (name in table && !(name in inheritedResources)) {
      Vanto.$logError(Vanto.RESOURCES_HANDLE_CONFLICT, [name, definition.$classpath]);
    } else if (isProviderSpec(entry)) {
      const provider = Vanto.getClassInstance(entry.provider) as ResourceProvider;
      provider.__refName = name;
      table[name] = provider;
      providers.push(provider);
    } else {
      table[name] = Vanto.getClassRef(entry);
    }
  }
  return providers;
}

function addTextTemplates(definition: DefinitionRecord, parent: DefinitionRecord | null, table: ClassPrototype): void {
  const inheritedTexts = (parent?.$noargConstructor?.prototype as ClassPrototype | undefined)?.$texts ?? {};
  for (const [name, classpath] of Object.entries(definition.$texts ?? {})) {
    if (name in table && !(name in inheritedTexts)) {
      Vanto.$logError(Vanto.TEXT_TEMPLATE_HANDLE_CONFLICT, [name, definition.$classpath]);
    } else {
      table[name] = Vanto.getClassRef(classpath);
    }
  }
}

function applyInterfaces(definition: DefinitionRecord, table: ClassPrototype): boolean {
  const { $implements: interfaces, $classpath: classpath } = definition;
  if (!interfaces) return true;
  if (!Array.isArray(interfaces)) {
    Vanto.$logError(Vanto.INVALID_INTERFACES, [classpath]);
    return false;
  }
  return interfaces.every((path) => vanto.core.Interfaces.applyInterface(path, table as never));
}

/** Creates the prototype of a class and its resource providers. Returns null if the class cannot be built. */
function createPrototype(
  definition: DefinitionRecord,
): { table: ClassPrototype; providers: ResourceProvider[] } | null {
  const parent = definition.$extends ? findParentDefinition(definition) : null;
  if (definition.$extends && !parent) return null;
  const parentTable = parent?.$noargConstructor?.prototype as ClassPrototype | undefined;
  const table = (parentTable ? Object.create(parentTable) : {}) as ClassPrototype;
  table.$classpath = definition.$classpath;
  table.$class = definition.$class;
  table.$package = definition.$package;
  for (const map of ['$resources', '$texts'] as const) {
    if (table[map] || definition[map]) table[map] = { ...table[map], ...definition[map] };
  }
  if (definition.$css) table.$css = definition.$css;
  copyPrototypeMembers(definition, table);
  const providers = addResources(definition, parent, table);
  addTextTemplates(definition, parent, table);
  Object.assign(table, definition.$statics);

  table.$events = { ...parentTable?.$events };
  if (!applyInterfaces(definition, table)) return null;
  table.$interfaces ??= {};
  mergeEvents(table.$events, definition.$events, definition.$classpath);

  if (Vanto.memCheckMode) table.$destructor = createCheckedDestructor(definition);
  else if (definition.$destructor) table.$destructor = definition.$destructor;

  const accessor = `$${definition.$class}`;
  if (accessor in table) {
    Vanto.$logError(Vanto.DUPLICATE_CLASSNAME, [definition.$class as string]);
    return null;
  }
  table[accessor] = table;
  const classFunction = Vanto.memCheckMode
    ? createCheckedConstructor(definition)
    : (definition.$constructor as AnyFunction);
  classFunction.prototype = table;
  if (parentTable) Object.assign(classFunction, { superclass: parentTable });
  table.$constructor = classFunction;
  table.constructor = classFunction;
  (definition.$noargConstructor as AnyFunction).prototype = table;
  return { table, providers };
}

/**
 * Runs a step of building a class. If the step throws, marks the class as failed, so that nothing keeps waiting for it.
 */
function runBuildStep(classpath: string, step: () => void): void {
  try {
    step();
  } catch (error) {
    unfinishedBuilds.delete(classpath);
    manager?.notifyClassLoadError(classpath);
    throw error;
  }
}

export function loadClass(classpath: string): void {
  runBuildStep(classpath, () => buildClass(classpath));
}

function buildClass(classpath: string): void {
  if (!checkClasspath(classpath, 'loadClass')) return;
  const definition = Vanto.$classDefinitions[classpath];
  if (!definition) {
    Vanto.$logError(Vanto.INVALID_DEFCLASSPATH, [classpath]);
    return;
  }
  const { packageName, className } = splitClasspath(classpath);
  const createdPrototype = createPrototype(definition);
  if (!createdPrototype) {
    manager?.notifyClassLoadError(classpath);
    return;
  }
  const { table, providers } = createdPrototype;
  const classFunction = table.constructor as (new () => ClassRef) & ClassRef;
  let classRef: ClassRef = classFunction;
  if (definition.$singleton) classRef = new classFunction();
  else copyMembersToFunction(definition.$statics, classFunction);
  Vanto.cleanGetClassRefCache(classpath);
  (Vanto.nspace(packageName) as Record<string, unknown>)[className] = classRef;
  classRef.classDefinition = definition;
  Vanto.$classes.push(classRef);

  const build: ClassBuild = { definition, table, classRef, providers: [] };
  for (const provider of providers) {
    const spec = definition.$resources?.[provider.__refName];
    if (!spec || !isProviderSpec(spec)) continue;
    if (spec.handler !== undefined) provider.setHandler(spec.handler);
    if (spec.resources !== undefined) provider.setResources(spec.resources);
    if (spec.onLoad) provider.fetchData({ fn: spec.onLoad, scope: table }, className);
    else build.providers.push(provider);
  }
  unfinishedBuilds.set(classpath, build);
  finishBuild(build);
}

/** Fetches the data of the remaining providers one after the other, then completes the class. */
function finishBuild(build: ClassBuild): void {
  const { definition, table, classRef } = build;
  // A provider may call back again after the class has been completed.
  if (unfinishedBuilds.get(definition.$classpath) !== build) return;
  const provider = build.providers.pop();
  if (provider) {
    provider.fetchData(
      () => runBuildStep(definition.$classpath, () => finishBuild(build)),
      definition.$class as string,
    );
    return;
  }
  const init = (definition.$prototype as { $init?: AnyFunction } | undefined)?.$init;
  init?.call(definition.$prototype, table, definition);
  definition.$onload?.call(table, classRef);
  unfinishedBuilds.delete(definition.$classpath);
  if (manager) manager.notifyClassLoad(definition.$classpath);
  else if (definition.$classpath === 'vanto.core.ClassMgr') manager = classRef as unknown as ClassManager;
}

/** Continues building an unfinished class. `name` is its class path, or only the last part of it. */
export function loadSyncProviders(name: string): void {
  const build =
    unfinishedBuilds.get(name) ?? [...unfinishedBuilds.values()].find((other) => other.definition.$class === name);
  if (build) finishBuild(build);
}

function disposeClass(target: unknown): void {
  const classRef = (typeof target === 'string' ? Vanto.getClassRef(target) : target) as ClassRef | undefined;
  const definition = classRef?.classDefinition ?? (classRef?.interfaceDefinition as DefinitionRecord | undefined);
  if (!classRef || !definition?.$classpath) return;
  const { packageName, className } = splitClasspath(definition.$classpath);
  const namespace = Vanto.nspace(packageName);
  if (!namespace || namespace[className] !== classRef) return;

  const table = (
    definition.$singleton ? classRef : (classRef as { prototype?: ClassPrototype }).prototype
  ) as ClassPrototype;
  if (definition.$singleton) (classRef as unknown as { $dispose(): void }).$dispose();
  definition.$onunload?.call(definition.$noargConstructor?.prototype, classRef);
  for (const [name, entry] of Object.entries(definition.$resources ?? {})) {
    if (!isProviderSpec(entry)) continue;
    // This member is normally a resource provider. If its name was already in use, it is something else, such as a
    // method, and has no `$dispose`.
    (table[name] as Partial<ResourceProvider> | null)?.$dispose?.();
    table[name] = null;
  }
  delete namespace[className];
  delete Vanto.$classDefinitions[definition.$classpath];
  const index = Vanto.$classes.indexOf(classRef);
  if (index >= 0) Vanto.$classes.splice(index, 1);
}

/** Removes a class. Without an argument, removes all classes and then the global `Vanto` object. */
export function dispose(target?: unknown): unknown {
  if (target !== undefined) return disposeClass(target);
  const getStatistics = Vanto.memCheckMode ? getMemoryStatistics : null;
  for (const classRef of [...Vanto.$classes].reverse()) disposeClass(classRef);
  const result = getStatistics?.();
  (Vanto.$global as { Vanto?: unknown }).Vanto = undefined;
  return result;
}
