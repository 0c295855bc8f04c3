import type { Callback, CallbackRecord, EventObject } from '#types/definitions';
import type { DownloadMap } from './DownloadMap';
import type { FileReadyEvent } from './FileReadyEvent';

type MapEntry = DownloadMap[string] | undefined;

function isNestedMap(node: MapEntry): node is DownloadMap {
  return vanto.utils.Type.isObject(node) && !vanto.utils.Type.isCallback(node);
}

/**
 * Looks up a path in a nested map, one name per level. If a name is missing, returns the entry for another key of that
 * level, such as "*". The function `getFallbackKey` selects this key.
 */
function findMapEntry(
  map: DownloadMap,
  names: string[],
  getFallbackKey: (level: DownloadMap, isLast: boolean) => string,
): MapEntry {
  let node: MapEntry = map;
  for (const [index, name] of names.entries()) {
    if (!isNestedMap(node)) break;
    if (!Object.hasOwn(node, name) || !node[name]) return node[getFallbackKey(node, index === names.length - 1)];
    node = node[name];
  }
  return node;
}

/**
 * Downloads files, such as "vanto/core/Log.js", and caches their texts. If a file is part of a bundle, downloads the
 * bundle and caches all files in it.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.DownloadMgr',
  $singleton: true,
  $dependencies: ['vanto.core.Cache', 'vanto.utils.Type', 'vanto.utils.Json'],
  $fields: {} as {
    _urlMap: DownloadMap;
    _rootMap: DownloadMap;
    /** URLs that are requested with a timestamp, to bypass the browser's cache. */
    _timestamped: Set<string>;
  },
  $constructor: function () {
    this._urlMap = {};
    this._rootMap = {};
    this._timestamped = new Set();
  },
  $prototype: {
    updateUrlMap(map: DownloadMap): void {
      vanto.utils.Json.inject(map, this._urlMap, true);
    },

    updateRootMap(map: DownloadMap): void {
      vanto.utils.Json.inject(map, this._rootMap, true);
    },

    /**
     * Returns the URL to download a file from. This can be the URL of a bundle that contains the file, unless `noMap`
     * is set.
     */
    resolveURL(logicalPath: string, noMap?: boolean): string {
      if (/^\w+:\/\/./.test(logicalPath)) return logicalPath;
      const names = logicalPath.slice(0, Math.max(logicalPath.lastIndexOf('.'), 0)).split('/');
      const fileEntry = noMap
        ? undefined
        : findMapEntry(this._urlMap, names, (level, isLast) => (isLast && level['*'] ? '*' : '**'));
      const rootEntry = findMapEntry(this._rootMap, names, () => '*');
      return (
        this._resolveMapEntry(rootEntry, logicalPath, Vanto.rootFolderPath) +
        this._resolveMapEntry(fileEntry, logicalPath, logicalPath)
      );
    },

    _resolveMapEntry(entry: MapEntry, logicalPath: string, fallback: string): string {
      if (typeof entry === 'string') return entry;
      if (!entry || isNestedMap(entry)) return fallback;
      return (this.$callback(entry as Callback, logicalPath) as string | undefined) ?? fallback;
    },

    /**
     * Loads a file, and calls the callback when the file has been loaded or has failed to load. If the result is
     * already known, calls the callback immediately.
     */
    loadFile(logicalPath: string, callback: CallbackRecord, options?: { fullLogicalPath?: string }): void {
      if (!this.$assert('loadFile', callback.fn && callback.scope)) return;
      const { Cache } = vanto.core;
      const event: FileReadyEvent = { name: 'fileReady', logicalPaths: [logicalPath], url: null };
      const file = Cache.getItem('files', logicalPath, true);
      if (file.status === Cache.STATUS_AVAILABLE || file.status === Cache.STATUS_ERROR) {
        this.$callback(callback, event);
        return;
      }
      if (!file.loader) {
        const url = options?.fullLogicalPath ?? this.resolveURL(logicalPath);
        const urlItem = Cache.getItem('urls', url, true);
        if (urlItem.status === Cache.STATUS_AVAILABLE) {
          this.$callback(callback, { ...event, url, downloadFailed: true });
          return;
        }
        if (!urlItem.loader) {
          urlItem.loader = new vanto.core.FileLoader(url);
          urlItem.status = Cache.STATUS_LOADING;
          urlItem.loader.$on({ complete: this._onLoaderComplete, scope: this });
        }
        file.url = url;
        file.loader = urlItem.loader;
        file.status = Cache.STATUS_LOADING;
      }
      file.loader.addLogicalPath(logicalPath);
      file.loader.$on({ fileReady: callback });
      file.loader.loadFile();
    },

    /**
     * Removes a finished file loader from the cache. A file that was cleared from the cache during the download may
     * already have a new loader, which stays.
     */
    _onLoaderComplete(event: EventObject): void {
      const loader = event.src as vanto.core.FileLoader;
      const { Cache } = vanto.core;
      const items = loader.getLogicalPaths().map((path) => Cache.getItem('files', path));
      for (const item of [...items, Cache.getItem('urls', loader.getURL())]) {
        if (item?.loader === loader) item.loader = null;
      }
      loader.$dispose();
    },

    getFileContent(logicalPath: string): string | null {
      const file = vanto.core.Cache.getItem('files', logicalPath);
      return file?.status === vanto.core.Cache.STATUS_AVAILABLE ? file.value : null;
    },

    loadFileContent(logicalPath: string, content: string | null, hasError?: boolean): void {
      const file = vanto.core.Cache.getItem('files', logicalPath, true);
      if (!hasError) file.value = content;
      file.status = hasError ? vanto.core.Cache.STATUS_ERROR : vanto.core.Cache.STATUS_AVAILABLE;
    },

    /**
     * Stores files that came with the page, so that they needn't be downloaded: texts as strings, classes as functions.
     * Marks the `bundlePaths` as downloaded, so that they aren't requested.
     */
    addPreloadedFiles(files: Record<string, string | (() => void)>, bundlePaths: string[]): void {
      for (const [logicalPath, content] of Object.entries(files)) {
        const isText = typeof content === 'string';
        this.loadFileContent(logicalPath, isText ? content : null);
        if (!isText) vanto.core.Cache.getItem('files', logicalPath, true).run = content;
      }
      for (const path of bundlePaths) {
        vanto.core.Cache.getItem('urls', Vanto.rootFolderPath + path, true).status = vanto.core.Cache.STATUS_AVAILABLE;
      }
    },

    /** Clears a file and its URL from the cache, so that the next request downloads the file again. */
    clearFile(logicalPath: string, timestampNextTime?: boolean): void {
      const { files, urls } = vanto.core.Cache.content;
      const url = files?.[logicalPath]?.url ?? this.resolveURL(logicalPath);
      delete files?.[logicalPath];
      delete urls?.[url];
      if (timestampNextTime) this.enableURLTimestamp(url);
    },

    enableURLTimestamp(url: string, enable?: boolean): void {
      if (enable === false) this._timestamped.delete(url);
      else this._timestamped.add(url);
    },

    getURLWithTimestamp(url: string, force?: boolean): string {
      if (!force && !this._timestamped.has(url)) return url;
      return `${url}${url.includes('?') ? '&' : '?'}timestamp=${Date.now()}`;
    },

    /**
     * Returns all bundle paths that start with one of the prefixes. Paths and prefixes start with "/", as in
     * "/modules/application.js".
     */
    getPackages(prefixes: string | string[]): string[] {
      const packages = new Set<string>();
      const collectPackages = (level: DownloadMap): void => {
        for (const node of Object.values(level)) {
          if (typeof node === 'string') packages.add(`/${node}`);
          else if (isNestedMap(node)) collectPackages(node);
        }
      };
      collectPackages(this._urlMap);
      return [...packages].filter((path) => [prefixes].flat().some((prefix) => path.startsWith(prefix)));
    },

    loadTplFileContent(classpath: string, callback: Callback): void {
      const logicalPath = `${vanto.core.ClassMgr.getBaseLogicalPath(classpath)}.tpl`;
      const onFileReady = ({ downloadFailed }: FileReadyEvent): void => {
        const content = this.getFileContent(logicalPath);
        this.$callback(callback, downloadFailed ? { content, downloadFailed } : { content });
      };
      this.loadFile(logicalPath, { fn: onFileReady, scope: this });
    },
  },
});
