import type { LoaderType } from '#types/definitions';

/** The cached state of a class, a file or a URL. */
export interface CacheItem {
  /** One of the `STATUS_` constants of `vanto.core.Cache`. */
  status: number;
  /** The text of a file that was loaded as text, otherwise null. */
  value: string | null;
}

export interface ClassItem extends CacheItem {
  /** The loader of the class, set while the class is loading. */
  loader?: vanto.core.ClassLoader | null;
  /** The type of loader that was requested for the class. Missing if the class was defined without being requested. */
  content?: LoaderType;
  /**
   * The path of the file that was requested last. For translated texts, it can contain a locale, as in "Res_fr_FR.js".
   */
  file?: string;
}

export interface FileItem extends CacheItem {
  /** Runs the file. Set if the file came with the page as a function, instead of being downloaded as text. */
  run?: () => void;
  /** The URL that the file was requested from. */
  url?: string;
  /** The loader that downloads the file or URL, set while the download is in progress. */
  loader?: vanto.core.FileLoader | null;
}

export interface CacheContent {
  classes: ClassItem;
  /** The files by logical path, such as "vanto/core/Log.js". */
  files: FileItem;
  /** The downloads by URL. One download can be a bundle that contains many files. */
  urls: FileItem;
}
