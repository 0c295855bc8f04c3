/**
 * Keeps one link element in the page head for each pair of path and media, and counts its users.
 * `add` raises the count and `remove` lowers it, so each `add` needs a matching `remove` with the
 * same path and media. `removeAll` ignores the counts and also runs on disposal.
 */
const defaultMedia = 'all';

interface LinkedStyleSheet {
  /** How many times the style sheet has been added and not yet removed. */
  count: number;
  tag: HTMLLinkElement;
}

/** Links style sheets to the page. A style sheet that is added several times for the same media is linked only once. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.CSSLoader',
  $singleton: true,
  $dependencies: ['vanto.core.DownloadMgr', 'vanto.utils.IdManager'],
  $statics: {
    TAG_PREFIX: 'xCss',
    DEFAULT_MEDIA: defaultMedia,
  },
  $fields: {} as { _styleSheets: Map<string, LinkedStyleSheet>; _idManager: vanto.utils.IdManager },
  $constructor: function () {
    this.$JsObject.constructor.call(this);
    this._styleSheets = new Map();
    this._idManager = new vanto.utils.IdManager(this.TAG_PREFIX);
  },
  $destructor: function () {
    this.removeAll();
    this._idManager.$dispose();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    add(paths: string | readonly string[], media = defaultMedia): HTMLLinkElement[] {
      return [paths].flat().map((path) => {
        const key = `${path}_${media}`;
        // The link element is created only if the key is new. Adding one path for 'all' and for
        // 'print' creates two links.
        const styleSheet = this._styleSheets.get(key) ?? { count: 0, tag: this._addLinkElement(path, media) };
        styleSheet.count++;
        this._styleSheets.set(key, styleSheet);
        return styleSheet.tag;
      });
    },

    remove(paths: string | readonly string[], media = defaultMedia): void {
      for (const path of [paths].flat()) {
        const key = `${path}_${media}`;
        const styleSheet = this._styleSheets.get(key);
        // After two calls to `add`, the first `remove` lowers the count from 2 to 1 and keeps the
        // link, and the second reaches 0 and removes it. Unknown keys are skipped.
        if (!styleSheet || --styleSheet.count > 0) continue;
        styleSheet.tag.remove();
        this._styleSheets.delete(key);
      }
    },

    removeAll(): void {
      for (const { tag } of this._styleSheets.values()) tag.remove();
      this._styleSheets.clear();
    },

    _addLinkElement(path: string, media: string): HTMLLinkElement {
      const { document } = Vanto.$window;
      const href = vanto.core.DownloadMgr.resolveURL(path);
      const attributes = { id: this._idManager.getId(), type: 'text/css', media, rel: 'stylesheet', href };
      const linkElement = Object.assign(document.createElement('link'), attributes);
      document.head.append(linkElement);
      return linkElement;
    },
  },
});
