import type { Callback, CallbackRecord } from '#types/definitions';
import type { PageRequest } from '../PageRequest';
import type { NavigationStorage } from '../SiteConfiguration';

/**
 * Stores the URL of the visible page in the hash of the browser's URL. When the hash changes, shows the page that was
 * last shown with the new hash, if any.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.pageEngine.utils.HashManager',
  $extends: 'vanto.pageEngine.utils.BaseNavigationManager',
  $dependencies: ['vanto.utils.HashManager'],
  $fields: {} as { _listener: CallbackRecord },
  $constructor: function (navigate?: Callback | null, storage?: NavigationStorage) {
    this.$BaseNavigationManager.constructor.call(this, navigate, storage);
    this._listener = { fn: this._onHashChange, scope: this };
    vanto.utils.HashManager.addCallback(this._listener);
  },
  $destructor: function () {
    vanto.utils.HashManager.removeCallback(this._listener);
    this.$BaseNavigationManager.$destructor.call(this);
  },
  $prototype: {
    getUrl(): string {
      return vanto.utils.HashManager.getHashString();
    },

    /** Called when a page is shown. Updates the hash and the document's title. */
    update({ pageId, url, title }: PageRequest): void {
      if (typeof url === 'string') {
        this._addToCache(url, String(pageId));
        if (this.getUrl() !== url) vanto.utils.HashManager.setHash(url);
      }
      if (typeof title === 'string') Vanto.$window.document.title = title;
    },

    _onHashChange(): void {
      const pageId = this.getPageId();
      if (pageId) this.$callback(this._navigate, { pageId, url: this.getUrl() });
    },
  },
});
