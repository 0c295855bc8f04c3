import type { Callback } from '#types/definitions';
import type { PageRequest } from '../PageRequest';
import type { NavigationStorage } from '../SiteConfiguration';

/** Gives each page its entry in the browser's history, and shows the page of the entry that the user moves to. */
export default Vanto.classDefinition({
  $classpath: 'vanto.pageEngine.utils.HistoryManager',
  $extends: 'vanto.pageEngine.utils.BaseNavigationManager',
  $dependencies: ['vanto.utils.History'],
  $fields: {} as {
    /** What was asked for because the user moved; the page has its entry already. */
    _move: PageRequest | null;
  },
  $constructor: function (navigate?: Callback | null, storage?: NavigationStorage) {
    this.$BaseNavigationManager.constructor.call(this, navigate, storage);
    this._move = null;
    vanto.utils.History.isBackwardCompatible = false;
    vanto.utils.History.$on({ onpopstate: this._onMove, scope: this });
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

    /** Notes the page that is shown now. */
    update(request: PageRequest): void {
      const { pageId, url, title, data, replace } = request;
      if (typeof url !== 'string') return;
      this._addEntry(url, String(pageId));
      if (request !== this._move) vanto.utils.History[replace ? 'replaceState' : 'pushState'](data, title, url);
      this._move = null;
    },

    _onMove(): void {
      const pageId = this.getPageId();
      if (!pageId || !this._navigate) return;
      this._move = { pageId, url: this.getUrl(), title: this.getTitle() };
      this.$callback(this._navigate, this._move);
    },
  },
});
