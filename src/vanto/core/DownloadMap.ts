import type { AnyFunction, CallbackRecord } from '#types/definitions';

/**
 * Maps the path of each class file to the file to download, usually a bundle. For example,
 * `{ vanto: { core: { Log: 'core.js' } } }` means that "vanto/core/Log.js" is in "core.js".
 *
 * The key "*" matches all other files of a folder, and "**" also those in its subfolders. In the map of root folders
 * (`updateRootMap`), "*" includes the subfolders, too.
 */
export interface DownloadMap {
  [name: string]: string | AnyFunction | CallbackRecord | DownloadMap;
}
