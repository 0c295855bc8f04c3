import type { Bean, Callback } from '#types/definitions';

/**
 * The base class of resource providers. A provider loads data, such as lists of texts, for a class that names the
 * provider in its `$resources`.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.resources.providers.BaseProvider',
  $statics: {
    /** The loaded data of all providers, by handler and resource name. */
    __data: {} as Record<string, Record<string, unknown> | undefined>,
    __beans: {} as Record<string, Bean | undefined>,
    METHOD_NOT_IMPLEMENTED: "Class '%1' has no implementation of method '%2', required by '%3'.",
    MISSING_RESOURCES: 'This provider was called without specifying resources. Check %1.',
  },
  $fields: {} as {
    /** The key of this provider in the `$resources` of the class that uses it. */
    __refName?: string;
    _handler: string;
    _resources: string[];
    __dataLoaded: boolean;
  },
  $constructor: function () {
    this._handler = '_no_handler_';
    this._resources = [];
    this.__dataLoaded = false;
  },
  $prototype: {
    setHandler(handler?: string | null): void {
      this._handler = handler ?? '';
    },

    setResources(resources?: string[] | null): void {
      this._resources = resources ?? [];
    },

    /**
     * Loads the data that isn't loaded yet or, if `refresh` is true, all data. Then calls back with `caller`. If no
     * resources are specified, only logs an error.
     */
    fetchData(callback?: Callback | null, caller?: string | null, refresh?: boolean): void {
      this.__dataLoaded = false;
      if (this._resources.length === 0) {
        this.$logError(this.MISSING_RESOURCES, [caller]);
        return;
      }
      const loadedData = this.__data[this._handler];
      const names = this._resources.filter((name) => refresh || loadedData?.[name] == null);
      if (names.length > 0) this._downloadResources(callback, caller, names);
      else this.$callback(callback, caller);
    },

    refreshData(callback?: Callback | null): void {
      this.fetchData(callback, null, true);
    },

    /**
     * Subclasses have to override this method so that it loads the data with the given names, stores it with
     * `setJsonData`, and calls back with `caller`.
     */
    _downloadResources(_callback?: Callback | null, _caller?: string | null, _names?: string[]): void {
      const { $classpath } = vanto.resources.providers.BaseProvider.classDefinition;
      this.$logWarn(this.METHOD_NOT_IMPLEMENTED, [this.$classpath, '_downloadResources', $classpath]);
    },

    setJsonData(data: Record<string, unknown>): void {
      this.__data[this._handler] = { ...this.__data[this._handler], ...data };
      this.__dataLoaded = true;
    },

    /** Returns the data of this provider by resource name. */
    getData(): Record<string, unknown> {
      return Object.fromEntries(this._resources.map((name) => [name, this.__data[this._handler]?.[name]]));
    },

    dataLoaded(): boolean {
      return this.__dataLoaded;
    },

    setBean(name: string, bean: Bean): void {
      this.__beans[name] = bean;
    },

    getBean(name: string): Bean | undefined {
      return this.__beans[name];
    },
  },
});
