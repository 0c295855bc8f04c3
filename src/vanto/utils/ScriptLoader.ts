import type { Callback } from '#types/definitions';

/** Loads scripts into the page. A script that has been loaded or is still loading isn't added again. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.ScriptLoader',
  $singleton: true,
  $fields: {} as {
    /** The script elements by URL; null after the script has run. */
    _scripts: Map<string, HTMLScriptElement | null>;
  },
  $constructor: function (): void {
    this._scripts = new Map();
  },
  $prototype: {
    /** Loads scripts, and calls back when all of them have run. If one of them fails, the callback is never called. */
    load(urls: string | readonly string[], callback?: Callback): void {
      let pendingCount = 1;
      const callBackWhenLoaded = (): void => {
        pendingCount--;
        if (pendingCount === 0) this.$callback(callback);
      };
      for (const url of new Set(typeof urls === 'string' ? [urls] : urls)) {
        const script = this._scripts.has(url) ? this._scripts.get(url) : this._addScriptElement(url);
        if (!script) continue;
        pendingCount++;
        script.addEventListener('load', callBackWhenLoaded);
      }
      callBackWhenLoaded();
    },

    _addScriptElement(url: string): HTMLScriptElement {
      const { document } = Vanto.$frameworkWindow as Window;
      const script = document.createElement('script');
      script.type = 'text/javascript';
      // Run the scripts in the order in which they were added, not in the order in which they arrive.
      script.async = false;
      script.src = url;
      script.addEventListener('load', () => this._scripts.set(url, null));
      script.addEventListener('error', () => {
        this._scripts.delete(url);
        script.remove();
      });
      this._scripts.set(url, script);
      document.head.append(script);
      return script;
    },
  },
});
