import type { Logging } from '#types/definitions';
import type { BeanError } from '#vanto/core/BeanError';

export default Vanto.classDefinition({
  $classpath: 'vanto.pageEngine.utils.PageEngineUtils',
  $singleton: true,
  $dependencies: ['vanto.utils.Path'],
  $prototype: {
    /** Appends an item to a list, unless the item is empty or already in the list. */
    addIfMissing<T>(item: T | null | undefined, list: T[]): void {
      if (item && !list.includes(item)) list.push(item);
    },

    wiseConcat<T>(list: T[], items: readonly (T | null | undefined)[]): void {
      for (const item of items) this.addIfMissing(item, list);
    },

    /** Returns the value of the given property for each element of the list. Omits null and undefined. */
    extractPropertyFromArrayElements<T, K extends keyof T>(list: readonly T[], property: K): NonNullable<T[K]>[] {
      return list.map((element) => element[property]).filter((value) => value != null);
    },

    /** For each record in the map, stores its key in the given property of the record. */
    addKeyAsProperty<K extends string>(map: Record<string, { [P in K]?: string }>, property: K): void {
      for (const [key, value] of Object.entries(map)) Object.assign(value, { [property]: key });
    },

    /** Returns the value at a path in the object, or undefined if the path doesn't exist. */
    resolvePath(path: string | readonly string[], object: unknown): unknown {
      try {
        return vanto.utils.Path.resolve(path, object);
      } catch {
        return undefined;
      }
    },

    /** Logs a message, followed by a numbered list of the errors that caused it. */
    logMultipleErrors(message: string, errors: readonly BeanError[], logger: Logging): void {
      logger.$logError(`${message}:`);
      for (const [index, { msgId, msgArgs }] of errors.entries()) {
        logger.$logError(`${index + 1} - ${msgId}`, msgArgs);
      }
    },
  },
});
