import type { Logging } from '#types/definitions';
import type { BeanError } from '#vanto/core/BeanError';

/** Small operations on lists and paths for the page engine and its configuration. */
export default Vanto.classDefinition({
  $classpath: 'vanto.pageEngine.utils.PageEngineUtils',
  $singleton: true,
  $dependencies: ['vanto.utils.Path'],
  $prototype: {
    /** Appends an item that is set and not in the list yet. */
    addIfMissing<T>(item: T | null | undefined, list: T[]): void {
      if (item && !list.includes(item)) list.push(item);
    },

    wiseConcat<T>(list: T[], items: readonly (T | null | undefined)[]): void {
      for (const item of items) this.addIfMissing(item, list);
    },

    /** The values of one property, where it is set. */
    extractPropertyFromArrayElements<T, K extends keyof T>(list: readonly T[], property: K): NonNullable<T[K]>[] {
      return list.map((element) => element[property]).filter((value) => value != null);
    },

    /** Writes each key of a map into its value. */
    addKeyAsProperty<K extends string>(map: Record<string, { [P in K]?: string }>, property: K): void {
      for (const [key, value] of Object.entries(map)) Object.assign(value, { [property]: key });
    },

    /** The value at a path, given as text or as a list of keys; nothing when the path leads nowhere. */
    resolvePath(path: string | readonly string[], object: unknown): unknown {
      try {
        return vanto.utils.Path.resolve(path, object);
      } catch {
        return undefined;
      }
    },

    /** Logs a message and, numbered, the errors behind it. */
    logMultipleErrors(message: string, errors: readonly BeanError[], logger: Logging): void {
      logger.$logError(`${message}:`);
      for (const [index, { msgId, msgArgs }] of errors.entries()) {
        logger.$logError(`${index + 1} - ${msgId}`, msgArgs);
      }
    },
  },
});
