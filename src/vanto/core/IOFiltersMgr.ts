import type { Callback } from '#types/definitions';
import type { IORequest } from './IORequest';

export interface FilterDescriptor {
  classpath: string;
  /** The argument for the filter's constructor. */
  initArgs?: unknown;
}

type Filter = string | vanto.core.IOFilter | FilterDescriptor;

interface FilterEntry {
  /** The class path of the filter. Null once the entry has been removed. */
  filterClasspath: string | null;
  /** The argument for the filter's constructor. Missing if the filter was added as an instance. */
  initArgs?: unknown;
  obj: vanto.core.IOFilter | null;
  /** True if the filter could not be loaded or created. Requests then no longer wait for it. */
  failed?: boolean;
}

/**
 * Runs the filters, which can change, answer or delay HTTP requests. Requests pass through the filters in the order in
 * which the filters were added, and responses in reverse order.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.IOFiltersMgr',
  $singleton: true,
  $dependencies: ['vanto.core.Timer', 'vanto.utils.Type'],
  $statics: {
    INVALID_PARAMETER_FOR_ADDFILTER: 'Invalid parameter for addFilter.',
    INVALID_PARAMETER_FOR_ISFILTERPRESENT: 'Invalid parameter for isFilterPresent.',
    INVALID_PARAMETER_FOR_REMOVEFILTER: 'Invalid parameter for removeFilter.',
    FILTER_INSTANCE_ALREADY_PRESENT: 'The same instance of the filter was already added to the list of filters.',
  },
  $fields: {} as {
    /** The filters in the order in which they were added. Null if there are none. */
    _filters: FilterEntry[] | null;
  },
  $constructor: function () {
    this._filters = null;
  },
  $destructor: function () {
    for (const entry of this._filters ?? []) entry.obj?.$dispose();
    this._filters = null;
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** Adds a filter, given as a class path, an instance or a descriptor. Returns whether it was added. */
    addFilter(filter: Filter): boolean {
      const entry = this._createFilterEntry(filter);
      if (!entry) {
        this.$logError(this.INVALID_PARAMETER_FOR_ADDFILTER);
        return false;
      }
      if (entry.obj && this.isFilterPresent(entry.obj)) {
        this.$logError(this.FILTER_INSTANCE_ALREADY_PRESENT);
        return false;
      }
      this._filters = [...(this._filters ?? []), entry];
      return true;
    },

    isFilterPresent(filter: Filter): boolean {
      return !!this._findFilterEntry(filter, this.INVALID_PARAMETER_FOR_ISFILTERPRESENT);
    },

    /** Removes the first matching filter and disposes of it, even if the caller created it. */
    removeFilter(filter: Filter): boolean {
      const entry = this._findFilterEntry(filter, this.INVALID_PARAMETER_FOR_REMOVEFILTER);
      if (!entry) return false;
      const others = (this._filters ?? []).filter((candidate) => candidate !== entry);
      this._filters = others.length ? others : null;
      entry.obj?.$dispose();
      // Requests in progress may still refer to this entry. Clear its fields, so that they skip the removed filter.
      entry.obj = null;
      entry.filterClasspath = null;
      return true;
    },

    callFiltersOnRequest(request: IORequest, continuation: Callback): void {
      this._createAndCallFilters(request, continuation, false);
    },

    callFiltersOnResponse(request: IORequest, continuation: Callback): void {
      this._createAndCallFilters(request, continuation, true);
    },

    _createFilterEntry(filter: Filter): FilterEntry | null {
      if (vanto.utils.Type.isString(filter)) return { filterClasspath: filter, initArgs: null, obj: null };
      if (vanto.utils.Type.isInstanceOf(filter, 'vanto.core.IOFilter')) {
        const instance = filter as vanto.core.IOFilter;
        return { filterClasspath: instance.$classpath, obj: instance };
      }
      const { classpath, initArgs } = (filter ?? {}) as FilterDescriptor;
      return classpath ? { filterClasspath: classpath, initArgs, obj: null } : null;
    },

    _findFilterEntry(filter: Filter, invalidMessage: string): FilterEntry | undefined {
      const wantedEntry = this._createFilterEntry(filter);
      if (!wantedEntry) this.$logError(invalidMessage);
      const isDescriptor = !wantedEntry?.obj && typeof filter !== 'string';
      return this._filters?.find((entry) => {
        if (wantedEntry?.obj) return entry.obj === wantedEntry.obj;
        if (entry.filterClasspath !== wantedEntry?.filterClasspath) return false;
        return !isDescriptor || ('initArgs' in entry && entry.initArgs === wantedEntry.initArgs);
      });
    },

    _createAndCallFilters(request: IORequest, continuation: Callback, isResponse: boolean): void {
      const entries = this._filters;
      if (!entries) {
        this.$callback(continuation);
        return;
      }
      const callFilters = (): void => this._callFilters(entries, request, continuation, isResponse);
      // Don't create missing filters for a request of the file loader. The request may be loading the class of such a
      // filter, and would then wait for itself.
      if (request.sender?.classpath === 'vanto.core.FileLoader') callFilters();
      else this._createMissingFilters(entries, callFilters);
    },

    /**
     * Creates the missing filters one after the other, then calls `onCreated`. Skips filters that cannot be created.
     */
    _createMissingFilters(entries: FilterEntry[], onCreated: () => void): void {
      const entry = entries.find(({ filterClasspath, obj, failed }) => filterClasspath && !obj && !failed);
      if (!entry) {
        onCreated();
        return;
      }
      const classpath = entry.filterClasspath as string;
      const createFilter = (): void => {
        // While the class was loading, the entry may have been removed, or another request may have created its filter.
        if (entry.filterClasspath && !entry.obj) {
          const filter = this.$callback(() => Vanto.getClassInstance(classpath, entry.initArgs));
          entry.obj = (filter as vanto.core.IOFilter | undefined) ?? null;
          entry.failed = !filter;
        }
        this._createMissingFilters(entries, onCreated);
      };
      Vanto.load({ classes: [classpath], oncomplete: createFilter, onerror: createFilter });
    },

    _callFilters(entries: FilterEntry[], request: IORequest, continuation: Callback, isResponse: boolean): void {
      request.delay = 0;
      if (isResponse) for (const entry of [...entries].reverse()) entry.obj?.__onResponse(request);
      else for (const entry of entries) entry.obj?.__onRequest(request);
      const { delay } = request;
      const runContinuation = (): void => {
        delete request.delay;
        this.$callback(continuation);
      };
      if (delay > 0) vanto.core.Timer.addCallback({ fn: runContinuation, scope: this, delay });
      else runContinuation();
    },
  },
});
