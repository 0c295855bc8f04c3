import type { LoaderType } from '#types/definitions';

/** What is known about a class, a logical file or an address. */
export interface CacheItem {
  /** One of the `STATUS_` constants of `vanto.core.Cache`. */
  status: number;
  /** The text of a file that is there. */
  value: string | null;
}

export interface ClassItem extends CacheItem {
  /** At work while the class is loading. */
  loader?: vanto.core.ClassLoader | null;
  /** How the class was loaded; absent when its definition came unasked. */
  content?: LoaderType;
  /** The logical path last asked for; that of a resource class names a locale. */
  file?: string;
}

export interface FileItem extends CacheItem {
  /** Runs the file, when it came as a function in a script of the page. */
  run?: () => void;
  /** Where it was asked for. */
  url?: string;
  /** At work while the file, or all that its address holds, is downloaded. */
  loader?: vanto.core.FileLoader | null;
}

export interface CacheContent {
  classes: ClassItem;
  /** By logical path. */
  files: FileItem;
  /** By resolved address. */
  urls: FileItem;
}
