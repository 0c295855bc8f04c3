import type { CreatedModule } from '#vanto/templates/CreatedModule';
import type { ModuleDescription } from '#vanto/templates/ModuleDescription';

// biome-ignore lint/suspicious/noExplicitAny: these classes are created at run time
export type Loose = any;

/**
 * Defines the controller class "sample.NAME" with a public interface of its own. `record` adds to the definition of the
 * class, and `interfaceRecord` to that of the interface.
 */
export function defineController(name: string, record: object = {}, interfaceRecord: object = {}): void {
  const path = `sample.I${name}`;
  Vanto.interfaceDefinition({ $classpath: path, $extends: 'vanto.templates.IModuleCtrl', ...interfaceRecord } as Loose);
  Vanto.classDefinition({
    $classpath: `sample.${name}`,
    $extends: 'vanto.templates.ModuleCtrl',
    $implements: [path],
    $statics: { $publicInterfaceName: path },
    $constructor: function (this: Loose, args?: { events?: unknown }) {
      this._enableMethodEvents = args && 'events' in args ? args.events : false;
      this.$ModuleCtrl.constructor.call(this);
    },
    ...record,
  } as Loose);
}

export function create(classpath: string, description: Partial<ModuleDescription> = {}): Promise<Loose> {
  return new Promise((resolve) => {
    const finish = (created: CreatedModule): void => resolve(created);
    vanto.templates.ModuleCtrlFactory.createModuleCtrl({ classpath, ...description }, finish);
  });
}

/**
 * Whether `wanted` can be reached from the given values through their properties and prototypes. Ignores the properties
 * that the framework adds to data.
 */
export function isReachable(wanted: unknown, from: unknown[]): boolean {
  const seen = new Set<unknown>(from);
  for (const value of seen) {
    if (value === wanted) return true;
    if (value === null || !['object', 'function'].includes(typeof value)) continue;
    seen.add(Object.getPrototypeOf(value));
    for (const [name, property] of Object.entries(Object.getOwnPropertyDescriptors(value))) {
      if (!name.startsWith(Vanto.FRAMEWORK_PREFIX)) seen.add(property.value);
    }
  }
  return false;
}
