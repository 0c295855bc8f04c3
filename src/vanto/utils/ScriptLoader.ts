import type { Callback } from '#types/definitions';

/** Adds scripts to the page, each only once. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.ScriptLoader',
  $singleton: true,
  $fields: {} as {
    /** URL to the element that is loading it; null when the script has run. */
    _scripts: Map<string, HTMLScriptElement | null>;
  },
  $constructor: function (): void {
    this._scripts = new Map();
  },
  $prototype: {
    /** Calls back when all scripts have run; never when one of them fails. */
    load(urls: string | readonly string[], callback?: Callback): void {
      let waiting = 1;
      const finish = (): void => {
        waiting--;
        if (waiting === 0) this.$callback(callback);
      };
      for (const url of new Set(typeof urls === 'string' ? [urls] : urls)) {
        const script = this._scripts.has(url) ? this._scripts.get(url) : this._add(url);
        if (!script) continue;
        waiting++;
        script.addEventListener('load', finish);
      }
      finish();
    },

    _add(url: string): HTMLScriptElement {
      const { document } = Vanto.$frameworkWindow as Window;
      const script = document.createElement('script');
      script.type = 'text/javascript';
      // Scripts added by a script would else run in the order of their arrival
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
