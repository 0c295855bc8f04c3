import type { Callback } from '#types/definitions';
import type { IORequest } from './IORequest';

export interface FilterDescriptor {
  classpath: string;
  /** Argument of the filter's constructor. */
  initArgs?: unknown;
}

type Filter = string | vanto.core.IOFilter | FilterDescriptor;

interface FilterEntry {
  /** Null once the entry is removed. */
  filterClasspath: string | null;
  /** Missing when the filter was given as an instance. */
  initArgs?: unknown;
  obj: vanto.core.IOFilter | null;
  /** The class cannot be had; requests no longer wait for it. */
  failed?: boolean;
}

/** The filters that see every request before its transport, in order, and every answer before its caller, in reverse. */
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
    /** In order of addition; null while there is none. */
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
    /** Adds a filter by class path, as an instance or as a descriptor; true when it was added. */
    addFilter(filter: Filter): boolean {
      const entry = this._createEntry(filter);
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
      return !!this._findEntry(filter, this.INVALID_PARAMETER_FOR_ISFILTERPRESENT);
    },

    /** Removes the first matching filter and disposes it. */
    removeFilter(filter: Filter): boolean {
      const entry = this._findEntry(filter, this.INVALID_PARAMETER_FOR_REMOVEFILTER);
      if (!entry) return false;
      const others = (this._filters ?? []).filter((candidate) => candidate !== entry);
      this._filters = others.length ? others : null;
      entry.obj?.$dispose();
      // Passes under way and class loads in progress see that the entry is gone
      entry.obj = null;
      entry.filterClasspath = null;
      return true;
    },

    callFiltersOnRequest(request: IORequest, continuation: Callback): void {
      this._runPass(request, continuation, false);
    },

    callFiltersOnResponse(request: IORequest, continuation: Callback): void {
      this._runPass(request, continuation, true);
    },

    _createEntry(filter: Filter): FilterEntry | null {
      if (vanto.utils.Type.isString(filter)) return { filterClasspath: filter, initArgs: null, obj: null };
      if (vanto.utils.Type.isInstanceOf(filter, 'vanto.core.IOFilter')) {
        const instance = filter as vanto.core.IOFilter;
        return { filterClasspath: instance.$classpath, obj: instance };
      }
      const { classpath, initArgs } = (filter ?? {}) as FilterDescriptor;
      return classpath ? { filterClasspath: classpath, initArgs, obj: null } : null;
    },

    _findEntry(filter: Filter, invalidMessage: string): FilterEntry | undefined {
      const wanted = this._createEntry(filter);
      if (!wanted) this.$logError(invalidMessage);
      const isDescriptor = !wanted?.obj && typeof filter !== 'string';
      return this._filters?.find((entry) => {
        if (wanted?.obj) return entry.obj === wanted.obj;
        if (entry.filterClasspath !== wanted?.filterClasspath) return false;
        return !isDescriptor || ('initArgs' in entry && entry.initArgs === wanted.initArgs);
      });
    },

    _runPass(request: IORequest, continuation: Callback, isResponse: boolean): void {
      const entries = this._filters;
      if (!entries) {
        this.$callback(continuation);
        return;
      }
      const run = (): void => this._callFilters(entries, request, continuation, isResponse);
      // The files of the filter classes themselves cannot wait for the filters
      if (request.sender?.classpath === 'vanto.core.FileLoader') run();
      else this._createFilters(entries, run);
    },

    /** Creates the missing filters, one after the other, then goes on; a filter that cannot be had is left out. */
    _createFilters(entries: FilterEntry[], next: () => void): void {
      const entry = entries.find(({ filterClasspath, obj, failed }) => filterClasspath && !obj && !failed);
      if (!entry) {
        next();
        return;
      }
      const classpath = entry.filterClasspath as string;
      const create = (): void => {
        // Removed, or created for another request, in the meantime
        if (entry.filterClasspath && !entry.obj) {
          const filter = this.$callback(() => Vanto.getClassInstance(classpath, entry.initArgs));
          entry.obj = (filter as vanto.core.IOFilter | undefined) ?? null;
          entry.failed = !filter;
        }
        this._createFilters(entries, next);
      };
      Vanto.load({ classes: [classpath], oncomplete: create, onerror: create });
    },

    _callFilters(entries: FilterEntry[], request: IORequest, continuation: Callback, isResponse: boolean): void {
      request.delay = 0;
      if (isResponse) for (const entry of [...entries].reverse()) entry.obj?.__onResponse(request);
      else for (const entry of entries) entry.obj?.__onRequest(request);
      const { delay } = request;
      const proceed = (): void => {
        delete request.delay;
        this.$callback(continuation);
      };
      if (delay > 0) vanto.core.Timer.addCallback({ fn: proceed, scope: this, delay });
      else proceed();
    },
  },
});
