import type { Bean, Callback } from '#types/definitions';

/** Fetches named sets of data from the server for the class that lists it among its resources. */
export default Vanto.classDefinition({
  $classpath: 'vanto.resources.providers.BaseProvider',
  $statics: {
    /** Handler to resource name to data; shared by all providers. */
    __data: {} as Record<string, Record<string, unknown> | undefined>,
    __beans: {} as Record<string, Bean | undefined>,
    METHOD_NOT_IMPLEMENTED: "Class '%1' has no implementation of method '%2', required by '%3'.",
    MISSING_RESOURCES: 'This provider was called without specifying resources. Check %1.',
  },
  $fields: {} as {
    /** Name under which the class lists the provider. */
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

    /** Calls back, with the caller, once the data is there; `refresh` fetches it anew. */
    fetchData(callback?: Callback | null, caller?: string | null, refresh?: boolean): void {
      this.__dataLoaded = false;
      if (this._resources.length === 0) {
        this.$logError(this.MISSING_RESOURCES, [caller]);
        return;
      }
      const stored = this.__data[this._handler];
      const names = this._resources.filter((name) => refresh || stored?.[name] == null);
      if (names.length > 0) this._downloadResources(callback, caller, names);
      else this.$callback(callback, caller);
    },

    refreshData(callback?: Callback | null): void {
      this.fetchData(callback, null, true);
    },

    /** Fetches the data of these names, stores it with `setJsonData` and calls back with the caller. */
    _downloadResources(_callback?: Callback | null, _caller?: string | null, _names?: string[]): void {
      const { $classpath } = vanto.resources.providers.BaseProvider.classDefinition;
      this.$logWarn(this.METHOD_NOT_IMPLEMENTED, [this.$classpath, '_downloadResources', $classpath]);
    },

    setJsonData(data: Record<string, unknown>): void {
      this.__data[this._handler] = { ...this.__data[this._handler], ...data };
      this.__dataLoaded = true;
    },

    /** The data of this provider's names. */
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
