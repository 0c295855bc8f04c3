import type { Callback, CallbackRecord, EventObject } from '#types/definitions';
import type { DownloadMap } from './DownloadMap';
import type { FileReadyEvent } from './FileReadyEvent';

type Leaf = DownloadMap[string] | undefined;

function isLevel(node: Leaf): node is DownloadMap {
  return vanto.utils.Type.isObject(node) && !vanto.utils.Type.isCallback(node);
}

/** Follows the names through the map; a missing name leads to the entry that `otherwise` names. */
function findLeaf(map: DownloadMap, names: string[], otherwise: (level: DownloadMap, isLast: boolean) => string): Leaf {
  let node: Leaf = map;
  for (const [index, name] of names.entries()) {
    if (!isLevel(node)) break;
    if (!Object.hasOwn(node, name) || !node[name]) return node[otherwise(node, index === names.length - 1)];
    node = node[name];
  }
  return node;
}

/** Finds the file that holds a logical path, downloads each file once and keeps the texts that arrive. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.DownloadMgr',
  $singleton: true,
  $dependencies: ['vanto.core.Cache', 'vanto.utils.Type', 'vanto.utils.Json'],
  $fields: {} as {
    _urlMap: DownloadMap;
    _rootMap: DownloadMap;
    /** Addresses that are never taken from a cache of the platform. */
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

    /** The address of a logical path; with `noMap` that of the file's own path, whatever bundle the map names. */
    resolveURL(logicalPath: string, noMap?: boolean): string {
      if (/^\w+:\/\/./.test(logicalPath)) return logicalPath;
      const names = logicalPath.slice(0, Math.max(logicalPath.lastIndexOf('.'), 0)).split('/');
      const file = noMap
        ? undefined
        : findLeaf(this._urlMap, names, (level, isLast) => (isLast && level['*'] ? '*' : '**'));
      const root = findLeaf(this._rootMap, names, () => '*');
      return this._read(root, logicalPath, Vanto.rootFolderPath) + this._read(file, logicalPath, logicalPath);
    },

    _read(leaf: Leaf, logicalPath: string, otherwise: string): string {
      if (typeof leaf === 'string') return leaf;
      if (!leaf || isLevel(leaf)) return otherwise;
      return (this.$callback(leaf as Callback, logicalPath) as string | undefined) ?? otherwise;
    },

    /** Calls back once the file is there or has failed; inside this call when that is known. */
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
        const address = Cache.getItem('urls', url, true);
        if (address.status === Cache.STATUS_AVAILABLE) {
          this.$callback(callback, { ...event, url, downloadFailed: true });
          return;
        }
        if (!address.loader) {
          address.loader = new vanto.core.FileLoader(url);
          address.status = Cache.STATUS_LOADING;
          address.loader.$on({ complete: this._onComplete, scope: this });
        }
        file.url = url;
        file.loader = address.loader;
        file.status = Cache.STATUS_LOADING;
      }
      file.loader.addLogicalPath(logicalPath);
      file.loader.$on({ fileReady: callback });
      file.loader.loadFile();
    },

    /** Lets go of a file loader; an entry that was cleared meanwhile may have another one. */
    _onComplete(event: EventObject): void {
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
     * Takes over files that a script of the page holds, by their logical paths: texts, and classes as functions. What
     * is missing from `bundles` then needs no request.
     */
    addFiles(files: Record<string, string | (() => void)>, bundles: string[]): void {
      for (const [logicalPath, content] of Object.entries(files)) {
        const isText = typeof content === 'string';
        this.loadFileContent(logicalPath, isText ? content : null);
        if (!isText) vanto.core.Cache.getItem('files', logicalPath, true).run = content;
      }
      for (const path of bundles) {
        vanto.core.Cache.getItem('urls', Vanto.rootFolderPath + path, true).status = vanto.core.Cache.STATUS_AVAILABLE;
      }
    },

    /** Forgets a file and the address it came from, so that the next request downloads it again. */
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

    /** The files named in the map, a "/" put in front, that begin with one of the prefixes. */
    getPackages(prefixes: string | string[]): string[] {
      const packages = new Set<string>();
      const collect = (level: DownloadMap): void => {
        for (const node of Object.values(level)) {
          if (typeof node === 'string') packages.add(`/${node}`);
          else if (isLevel(node)) collect(node);
        }
      };
      collect(this._urlMap);
      return [...packages].filter((path) => [prefixes].flat().some((prefix) => path.startsWith(prefix)));
    },

    /** Downloads the source of a template. */
    loadTplFileContent(classpath: string, callback: Callback): void {
      const logicalPath = `${vanto.core.ClassMgr.getBaseLogicalPath(classpath)}.tpl`;
      const answer = ({ downloadFailed }: FileReadyEvent): void => {
        const content = this.getFileContent(logicalPath);
        this.$callback(callback, downloadFailed ? { content, downloadFailed } : { content });
      };
      this.loadFile(logicalPath, { fn: answer, scope: this });
    },
  },
});
