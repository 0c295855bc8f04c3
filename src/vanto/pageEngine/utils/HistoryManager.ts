import type { Callback } from '#types/definitions';
import type { PageRequest } from '../PageRequest';
import type { NavigationStorage } from '../SiteConfiguration';

/**
 * Records the visible pages in the browser's history. When the user goes back or forward, navigates to the page that
 * was last recorded for the new URL, if there is one.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.pageEngine.utils.HistoryManager',
  $extends: 'vanto.pageEngine.utils.BaseNavigationManager',
  $dependencies: ['vanto.utils.History'],
  $fields: {} as {
    /**
     * The request for a page to which the user went back or forward. No history entry is added for it, because it
     * already has one.
     */
    _historyRequest: PageRequest | null;
  },
  $constructor: function (navigate?: Callback | null, storage?: NavigationStorage) {
    this.$BaseNavigationManager.constructor.call(this, navigate, storage);
    this._historyRequest = null;
    vanto.utils.History.isBackwardCompatible = false;
    vanto.utils.History.$on({ onpopstate: this._onPopState, scope: this });
  },
  $destructor: function () {
    vanto.utils.History.$unregisterListeners(this);
    this.$BaseNavigationManager.$destructor.call(this);
  },
  $prototype: {
    getUrl(): string {
      const url = vanto.utils.History.getUrl();
      return url === Vanto.$window.location.href ? '' : url;
    },

    getTitle(): string {
      return vanto.utils.History.getTitle();
    },

    /**
     * Called when a page is shown. Adds or replaces a history entry, unless the page has no URL or the user has
     * navigated to an existing entry.
     */
    update(request: PageRequest): void {
      const { pageId, url, title, data, replace } = request;
      if (typeof url !== 'string') return;
      this._addToCache(url, String(pageId));
      if (!this._historyRequest || pageId !== this._historyRequest.pageId)
        vanto.utils.History[replace ? 'replaceState' : 'pushState'](data, title, url);
      this._historyRequest = null;
    },

    _onPopState(): void {
      const pageId = this.getPageId();
      if (!pageId || !this._navigate) return;
      this._historyRequest = { pageId, url: this.getUrl(), title: this.getTitle() };
      this.$callback(this._navigate, this._historyRequest);
    },
  },
});
