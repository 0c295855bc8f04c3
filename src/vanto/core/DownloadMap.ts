import type { AnyFunction, CallbackRecord } from '#types/definitions';

/**
 * Where files lie, by the names of their logical path: a path, an operation that gives it for a logical path, or the
 * map of the next level. "*" stands for any file of a package, "**" for anything in the package or below.
 */
export interface DownloadMap {
  [name: string]: string | AnyFunction | CallbackRecord | DownloadMap;
}
