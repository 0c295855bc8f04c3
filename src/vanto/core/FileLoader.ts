import type { FileItem } from './CacheItem';
import type { IOResponse } from './IOResponse';

/**
 * Matches the start of a bundle: an optional comment, a line with "MULTI-PART", then the line that separates the files.
 * The separator is captured with its line breaks.
 */
const bundleStart = /^(?:\/\*(?:(?!\*\/)[\s\S])*\*\/\s*\n)?\/\/\*\*\*MULTI-PART(\r?\n[^\r\n]+\r?\n)/;

/** Downloads a URL, which contains either a single file or a bundle of files, and stores the files. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.FileLoader',
  $dependencies: ['vanto.core.DownloadMgr'],
  $events: {
    fileReady: {
      description: 'The download has ended',
      properties: {
        logicalPaths: 'The requested logical paths',
        url: 'The address',
        downloadFailed: 'True if none of these files could be loaded',
      },
    },
    complete: 'Raised after fileReady, when the loader is no longer needed',
  },
  $statics: {
    MULTIPART_ERROR: 'Error in multipart structure of %1, part %2',
    LPNOTFOUND_MULTIPART: 'The expected logical path %1 was not found in multipart %2',
    EXPECTED_MULTIPART: 'The expected multipart structure was not found in %1.',
  },
  $fields: {} as {
    _url: string;
    _urlItem: FileItem;
    _logicalPaths: Set<string>;
    _isProcessing: boolean;
  },
  $constructor: function (url: string) {
    this._url = url;
    this._urlItem = vanto.core.Cache.getItem('urls', url, true);
    this._logicalPaths = new Set();
    this._isProcessing = false;
  },
  $prototype: {
    /** Registers a file that this download is expected to contain. Returns false if the file is already registered. */
    addLogicalPath(logicalPath: string): boolean {
      if (this._logicalPaths.has(logicalPath)) return false;
      this._logicalPaths.add(logicalPath);
      return true;
    },

    getLogicalPaths(): string[] {
      return [...this._logicalPaths];
    },

    getURL(): string {
      return this._url;
    },

    loadFile(): void {
      if (this._isProcessing) return;
      this._isProcessing = true;
      vanto.core.IO.asyncRequest({
        sender: { classpath: 'vanto.core.FileLoader', logicalPaths: this.getLogicalPaths() },
        url: vanto.core.DownloadMgr.getURLWithTimestamp(this._url),
        expectedResponseType: 'text',
        callback: { fn: this._onResponse, onerror: this._onResponse, scope: this },
      });
    },

    _onResponse(response: IOResponse): void {
      const isDownloaded =
        response.status === 200 && this._storeFiles(response.responseText ?? '', response.url ?? this._url);
      // Mark the URL as downloaded before calling the listeners. If a listener requests a file that this download
      // didn't contain, the request then fails at once instead of downloading the URL again.
      this._urlItem.status = vanto.core.Cache.STATUS_AVAILABLE;
      const logicalPaths = this.getLogicalPaths();
      if (!isDownloaded) for (const path of logicalPaths) vanto.core.DownloadMgr.loadFileContent(path, null, true);
      this.$raiseEvent({ name: 'fileReady', logicalPaths, url: this._url, downloadFailed: !isDownloaded });
      this._isProcessing = false;
      this.$raiseEvent('complete');
    },

    /** Stores the downloaded text. Returns false if it contains none of the requested files. */
    _storeFiles(text: string, url: string): boolean {
      const separator = bundleStart.exec(text)?.[1];
      if (separator) return this._storeBundle(text.split(separator), url);
      const [logicalPath, ...otherPaths] = this._logicalPaths;
      if (otherPaths.length > 0) {
        this.$logError(this.EXPECTED_MULTIPART, [url]);
        return false;
      }
      vanto.core.DownloadMgr.loadFileContent(logicalPath, text);
      return true;
    },

    /**
     * Stores the files of a bundle. After the header, each file consists of two parts: the line with its logical path,
     * and its text. Returns false if none of the requested files was found.
     */
    _storeBundle(parts: string[], url: string): boolean {
      const missingPaths = new Set(this._logicalPaths);
      for (let index = 1; index < parts.length; index += 2) {
        const logicalPath = /^\/\/LOGICAL-PATH:(\S+)$/.exec(parts[index])?.[1];
        const content = parts[index + 1];
        if (logicalPath && content !== undefined) {
          vanto.core.DownloadMgr.loadFileContent(logicalPath, content);
          missingPaths.delete(logicalPath);
        } else {
          this.$logError(this.MULTIPART_ERROR, [url, (index + 1) / 2]);
        }
      }
      for (const logicalPath of missingPaths) {
        this.$logError(this.LPNOTFOUND_MULTIPART, [logicalPath, url]);
        vanto.core.DownloadMgr.loadFileContent(logicalPath, null, true);
      }
      return missingPaths.size < this._logicalPaths.size;
    },
  },
});
