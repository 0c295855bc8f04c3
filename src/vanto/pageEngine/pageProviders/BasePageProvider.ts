/*
 * Fetches JSON records by path and hands them over through success and failure callbacks. Both
 * public loaders go through `_loadJson`, then pass the record through a hook that subclasses can
 * replace. A page request is resolved to a page id with the help of `_urlMap`, which fills up as
 * pages are requested and loaded, so a URL can be resolved here only once a request or a
 * definition has tied it to an id.
 */
import type { FileReadyEvent } from '#vanto/core/FileReadyEvent';
import type { PageDefinition } from '../PageDefinition';
import type { PageRequest } from '../PageRequest';
import type { SiteConfiguration } from '../SiteConfiguration';
import type { PageProviderConfiguration } from './PageProviderConfiguration';
import type { ProviderCallbacks } from './ProviderCallbacks';

/**
 * Missing text and malformed text both end as null: `String(null)` is "null", which is valid JSON
 * for null.
 */
function parse(text: string | null): unknown {
  try {
    return JSON.parse(String(text));
  } catch {
    return null;
  }
}

/** Loads the site configuration and the page definitions from JSON files. */
export default Vanto.classDefinition({
  $classpath: 'vanto.pageEngine.pageProviders.BasePageProvider',
  $implements: ['vanto.pageEngine.pageProviders.PageProviderInterface'],
  $dependencies: ['vanto.core.DownloadMgr'],
  $fields: {} as {
    _config: PageProviderConfiguration;
    _urlMap: { pageIdToUrl: Record<string, string>; urlToPageId: Record<string, string> };
  },
  $constructor: function (configuration: PageProviderConfiguration) {
    this.$JsObject.constructor.call(this);
    configuration.cache ??= true;
    this._config = configuration;
    // The maps have no prototype, so a URL or page id such as "constructor" can't match an
    // inherited member.
    this._urlMap = { pageIdToUrl: Object.create(null), urlToPageId: Object.create(null) };
  },
  $prototype: {
    loadSiteConfig({ onsuccess, onfailure }: ProviderCallbacks): void {
      this._loadJson(this._config.siteConfigLocation, onfailure, (site) => {
        this.$callback(onsuccess, this.processSiteConfig(site as SiteConfiguration));
      });
    },

    loadPageDefinition(pageRequest: PageRequest | null | undefined, { onsuccess, onfailure }: ProviderCallbacks): void {
      const request = pageRequest ?? {};
      // An id wins over a URL, and the home page is the last resort. The result is written back to
      // the caller's request object.
      const pageId = request.pageId || this._findPageIdByUrl(request.url) || this._config.homePageId;
      request.pageId = pageId;
      this._storePageUrl(request);
      const file = `${this._config.pageBaseLocation}${pageId}.json`;
      if (!this._config.cache) vanto.core.DownloadMgr.clearFile(file, true);
      this._loadJson(file, onfailure, (page) => {
        const definition = page as PageDefinition;
        // The definition's own URL has to be stored before the next line replaces it. Both URLs
        // then lead to the page.
        this._storePageUrl(definition);
        // For page "news", requested by id only and with no URL stored for it, this gives "/news".
        definition.url = request.url || this._urlMap.pageIdToUrl[pageId] || `/${pageId}`;
        this._storePageUrl(definition);
        this.$callback(onsuccess, this.processPageDefinition(definition));
      });
    },

    /** Subclasses can override the following two methods to adapt the loaded records. */
    processSiteConfig(site: SiteConfiguration): SiteConfiguration {
      return site;
    },
    processPageDefinition(definition: PageDefinition): PageDefinition {
      return definition;
    },

    _findPageIdByUrl(url?: string | null): string | undefined {
      const { urlToPageId } = this._urlMap;
      return url ? (urlToPageId[url] ?? urlToPageId[`${url}/`] ?? urlToPageId[url.replace(/\/$/, '')]) : undefined;
    },

    /** Stores the URL of a page, so that the page can be found by its URL, with or without a "/" at the end. */
    _storePageUrl({ pageId, url }: PageRequest): void {
      if (!pageId || !url) return;
      this._urlMap.pageIdToUrl[pageId] = url;
      this._urlMap.urlToPageId[url] = pageId;
      this._urlMap.urlToPageId[url.replace(/\/$/, '')] = pageId;
    },

    _loadJson(path: string, onfailure: ProviderCallbacks['onfailure'], onLoad: (json: unknown) => void): void {
      const onFileReady = ({ downloadFailed }: FileReadyEvent): void => {
        const json = downloadFailed ? null : parse(vanto.core.DownloadMgr.getFileContent(path));
        // A file that contains just `null`, `false`, `0` or `""` also counts as a failure.
        if (json) onLoad(json);
        else this.$callback(onfailure);
      };
      vanto.core.DownloadMgr.loadFile(path, { fn: onFileReady, scope: this });
    },
  },
});
