/*
 * Sorts the requested classes by loader type, asks `ClassMgr` which are still missing, and passes
 * those to one `ClassLoader`. Its events lead to `oncomplete` or `onerror`, and its `complete`
 * event releases the loader. When there is nothing to load, the callback runs inside `load`
 * itself, so callers must be ready for it before `load` returns.
 */
import type { LoadDescription, LoaderType } from '#types/definitions';

type EndCallback = LoadDescription['oncomplete'] | LoadDescription['onerror'];

const types = {
  classes: 'JS',
  templates: 'TPL',
  resources: 'RES',
  css: 'CSS',
  tml: 'TML',
  txt: 'TXT',
  cml: 'CML',
} as const satisfies Partial<Record<keyof LoadDescription, LoaderType>>;

/**
 * Loads classes of any type together, then calls back. Calls back immediately if all classes are available, or if one
 * of them has failed to load before.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.MultiLoader',
  $dependencies: ['vanto.core.ClassLoader', 'vanto.core.ClassMgr'],
  $statics: {
    MULTILOADER_CB1_ERROR: 'Error detected while executing synchronous callback on MultiLoader.',
    MULTILOADER_CB2_ERROR: 'Error detected while executing callback on MultiLoader.',
  },
  $fields: {} as { _description: LoadDescription; _autoDispose: boolean },
  $constructor: function (description: LoadDescription, autoDispose?: boolean) {
    this._description = description;
    // Only an explicit `false` keeps the object alive after loading; leaving the argument out
    // means it disposes of itself.
    this._autoDispose = autoDispose !== false;
  },
  $prototype: {
    load(): void {
      const { oncomplete, onerror } = this._description;
      const missing: [LoaderType, string[]][] = [];
      let hasFailed = false;
      for (const [name, type] of Object.entries(types)) {
        const list = vanto.core.ClassMgr.filterMissingDependencies(this._description[name as keyof typeof types], type);
        // A list means classes to load, while `false` marks an earlier failure. One such failure
        // is enough to skip loading the other types.
        if (list) missing.push([type, list]);
        else if (list === false) hasFailed = true;
      }
      if (hasFailed || missing.length === 0) {
        this._runEndCallback(hasFailed ? onerror : oncomplete, this.MULTILOADER_CB1_ERROR);
        this._autoDisposeIfEnabled();
        return;
      }
      const loader = new vanto.core.ClassLoader();
      loader.handleError = !(onerror as { override?: boolean } | undefined)?.override;
      // The listeners are attached before `loadDependencies` so that they miss none of its events.
      loader.$on({
        classReady: () => this._runEndCallback(oncomplete, this.MULTILOADER_CB2_ERROR),
        classError: () => this._runEndCallback(onerror, this.MULTILOADER_CB2_ERROR),
        complete: () => {
          loader.$dispose();
          this._autoDisposeIfEnabled();
        },
        scope: this,
      });
      for (const [type, list] of missing) loader.addDependencies(list, type);
      loader.loadDependencies();
    },

    _runEndCallback(callback: EndCallback, errorMessage: string): void {
      if (!callback) return;
      const record = this.$normCallback.call(Vanto as never, callback);
      // The spread sets `resIndex` on a copy, leaving the normalised record unchanged.
      this.$callback({ ...record, resIndex: -1 }, undefined, errorMessage);
    },

    _autoDisposeIfEnabled(): void {
      if (this._autoDispose) this.$dispose();
    },
  },
});
