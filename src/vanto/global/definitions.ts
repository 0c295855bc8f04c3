import type { AnyFunction, DefinitionRecord, EventMap, LoaderType } from '#types/definitions';
import { getClassManager, isProviderSpec } from './building';
import { checkClasspath, splitClasspath } from './names';

const rootClass = 'vanto.core.JsObject';

/**
 * Returns the class paths that must be loaded before the class can be built, by file type. Null if the file type of the
 * parent class is invalid.
 */
function getDependenciesByType(record: DefinitionRecord): Partial<Record<LoaderType, string[]>> | null {
  const resources = Object.values(record.$resources ?? {});
  const dependenciesByType: Record<LoaderType, string[]> = {
    TPL: [...(record.$templates ?? [])],
    CSS: [...(record.$css ?? [])],
    TML: [...(record.$macrolibs ?? [])],
    CML: [...(record.$csslibs ?? [])],
    TXT: Object.values(record.$texts ?? {}),
    RES: resources.filter((entry): entry is string => !isProviderSpec(entry)),
    JS: [
      ...(record.$dependencies ?? []),
      ...(Array.isArray(record.$implements) ? record.$implements : []),
      ...resources.filter(isProviderSpec).map((entry) => entry.provider),
    ],
  };
  if (record.$extends && record.$extends !== rootClass) {
    const list = dependenciesByType[(record.$extendsType ?? 'JS') as LoaderType];
    if (!list || record.$extendsType === 'RES') {
      Vanto.$logError(Vanto.INVALID_EXTENDSTYPE, [record.$class as string]);
      return null;
    }
    list.push(record.$extends);
  }
  for (const type of Object.keys(dependenciesByType) as LoaderType[]) {
    if (dependenciesByType[type].length === 0) delete (dependenciesByType as Partial<typeof dependenciesByType>)[type];
  }
  return dependenciesByType;
}

export function classDefinition(record: DefinitionRecord): void {
  if (!record?.$classpath && !(record?.$class && record.$package)) {
    Vanto.$logError(Vanto.NULL_CLASSPATH);
    return;
  }
  if (record.$classpath) {
    const { packageName, className } = splitClasspath(record.$classpath);
    if ((record.$class && record.$class !== className) || (record.$package && record.$package !== packageName)) {
      Vanto.$logError(Vanto.INCOHERENT_CLASSPATH);
      return;
    }
    record.$class = className;
    record.$package = packageName;
  } else {
    record.$classpath = `${record.$package}.${record.$class}`;
  }
  const classpath = record.$classpath;
  if (!checkClasspath(classpath, 'classDefinition')) return;

  record.$events ??= {};
  record.$noargConstructor = () => {};
  if (classpath === rootClass) {
    record.$extends = undefined;
  } else if (!String(record.$extends ?? '').trim()) {
    record.$extends = rootClass;
  }
  if (!record.$constructor) {
    const accessor = record.$extends && `$${splitClasspath(record.$extends).className}`;
    record.$constructor = function (this: Record<string, { constructor: AnyFunction }>, ...args: unknown[]) {
      if (accessor) this[accessor].constructor.apply(this, args);
    };
  }
  Vanto.$classDefinitions[classpath] = record;

  const manager = getClassManager();
  if (manager) {
    const dependencies = getDependenciesByType(record);
    if (!dependencies) return;
    const build = { fn: Vanto.loadClass, scope: Vanto, args: classpath, resIndex: -1 };
    if (!manager.loadClassDependencies(classpath, dependencies, build)) return;
  }
  Vanto.loadClass(classpath);
}

export function interfaceDefinition(record: { $classpath: string; $extends?: string; $events?: EventMap }): void {
  if (!checkClasspath(record?.$classpath, 'interfaceDefinition')) return;
  record.$events ??= {};
  const manager = getClassManager();
  if (manager) {
    const build = { fn: 'loadInterface', scope: vanto.core.Interfaces, args: record, resIndex: -1 };
    const dependencies = record.$extends ? { JS: [record.$extends] } : {};
    if (!manager.loadClassDependencies(record.$classpath, dependencies, build)) return;
  }
  vanto.core.Interfaces.loadInterface(record as never);
}

export function tplScriptDefinition(record: DefinitionRecord): void {
  const { $classpath, $dependencies, $resources, $statics, $texts, $prototype } = record ?? {};
  classDefinition({
    $classpath,
    $dependencies,
    $resources,
    $statics,
    $texts,
    $prototype,
    $constructor: function (this: { $logError(message: string): void }) {
      this.$logError(Vanto.TPLSCRIPT_INSTANTIATED_DIRECTLY);
    },
    $onload(classRef: { tplScriptDefinition: DefinitionRecord }) {
      classRef.tplScriptDefinition = record;
    },
  });
}

type Texts = Record<string, unknown>;

export function resourcesDefinition(record: { $classpath: string; $resources: Texts }): void {
  const existingClass = Vanto.getClassRef(record?.$classpath) as
    | (Texts & { classDefinition?: DefinitionRecord })
    | undefined;
  // The path may also hold a namespace, which has no definition.
  if (!existingClass?.classDefinition) {
    classDefinition({
      $classpath: record?.$classpath,
      $singleton: true,
      $constructor: function () {},
      $prototype: record?.$resources,
    });
    return;
  }
  const members = existingClass.classDefinition.$prototype as Texts;
  vanto.utils.Json.inject(record.$resources, members, true);
  Object.assign(existingClass, members);
  getClassManager()?.notifyClassLoad(record.$classpath);
}
