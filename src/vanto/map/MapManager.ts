import type { Callback } from '#types/definitions';
import type { MapConfiguration, MapProvider } from './MapProvider';

interface MapRequest extends MapConfiguration {
  provider: string;
  afterCreate?: Callback;
}

interface MapRecord {
  status: 'loading' | 'ready';
  provider: string;
  domElement: HTMLElement;
  map?: unknown;
  wrapper?: vanto.templates.DomElementWrapper;
}

interface ProviderRecord {
  /** The provider, or its class path until the provider is first used. */
  source: string | MapProvider;
  /** Whether the map manager created the provider and therefore has to dispose of it. */
  isCreatedByManager?: boolean;
}

function isMapProvider(object: unknown): object is MapProvider {
  return ['load', 'getMap', 'disposeMap'].every(
    (name) => typeof (object as Record<string, unknown> | null)?.[name] === 'function',
  );
}

/** Creates, stores and destroys maps. The maps themselves come from providers, one for each map service. */
export default Vanto.classDefinition({
  $classpath: 'vanto.map.MapManager',
  $singleton: true,
  $dependencies: ['vanto.core.JsonValidator', 'vanto.map.CfgBeans', 'vanto.templates.DomElementWrapper'],
  $events: {
    mapReady: { description: 'A map is ready.', properties: { mapId: 'Its id' } },
    mapDestroy: { description: 'A map is destroyed.', properties: { mapId: 'Its id' } },
  },
  $statics: {
    DUPLICATED_MAP_ID: 'A map with id %1 already exists.',
    DUPLICATED_PROVIDER: 'Provider %1 exists already',
    INVALID_PROVIDER: 'Provider %1 is not valid',
    INEXISTENT_PROVIDER: 'Provider %1 cannot be found',
  },
  $fields: {} as { _maps: Map<string, MapRecord>; _providers: Map<string, ProviderRecord> },
  $constructor: function (): void {
    this._maps = new Map();
    this._providers = new Map();
  },
  $destructor: function (): void {
    for (const name of [...this._providers.keys()]) this.removeProvider(name);
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    createMap(request: MapRequest): void {
      const isValid = vanto.core.JsonValidator.normalize({
        json: request,
        beanName: 'vanto.map.CfgBeans.CreateMapCfg',
      });
      const { id, domElement, initArgs, provider, afterCreate } = request;
      if (isValid && this._maps.has(id)) this.$logError(this.DUPLICATED_MAP_ID, [id]);
      if (!isValid || this._maps.has(id)) {
        this.$callback(afterCreate, null);
        return;
      }
      const record: MapRecord = { status: 'loading', provider, domElement };
      this._maps.set(id, record);
      if (!this.hasProvider(provider)) this.addProvider(provider, provider);
      const create = (mapProvider: MapProvider | null): void => {
        if (!mapProvider) this._maps.delete(id);
        // Don't create the map if its provider can't be used, or if the map was destroyed while the map service was
        // loading.
        if (!mapProvider || this._maps.get(id) !== record) {
          this.$callback(afterCreate, null);
          return;
        }
        record.map = mapProvider.getMap({ id, domElement, initArgs });
        record.status = 'ready';
        this.$callback(afterCreate, record.map);
        this.$raiseEvent({ name: 'mapReady', mapId: id });
      };
      this._loadProvider(provider, (mapProvider) => {
        if (mapProvider) mapProvider.load({ fn: () => create(mapProvider), scope: this });
        else create(null);
      });
    },

    /**
     * Passes the provider with the given name to `callback`, or null if the provider can't be used. Loads the
     * provider's class first if necessary.
     */
    _loadProvider(name: string, callback: (provider: MapProvider | null) => void): void {
      const record = this._providers.get(name);
      if (!record) {
        callback(null);
        return;
      }
      const { source } = record;
      if (typeof source !== 'string') {
        callback(source);
        return;
      }
      const onClassLoaded = (): void => {
        if (record.source === source) {
          const classRef = Vanto.getClassRef(source) as MapProvider | (new () => MapProvider);
          record.isCreatedByManager = typeof classRef === 'function';
          const provider = typeof classRef === 'function' ? new classRef() : classRef;
          if (!isMapProvider(provider)) {
            this.$logError(this.INVALID_PROVIDER, [name]);
            if (record.isCreatedByManager) (provider as MapProvider).$dispose?.();
            callback(null);
            return;
          }
          record.source = provider;
        }
        callback(record.source as MapProvider);
      };
      const onLoadError = (): void => {
        this.$logError(this.INEXISTENT_PROVIDER, [name]);
        callback(null);
      };
      Vanto.load({ classes: [source], oncomplete: onClassLoaded, onerror: { fn: onLoadError, override: true } });
    },

    getMap(id: string): unknown {
      return this._maps.get(id)?.map ?? null;
    },

    getMapDom(id: string): vanto.templates.DomElementWrapper | null {
      const record = this._maps.get(id);
      if (!record) return null;
      record.wrapper ??= new vanto.templates.DomElementWrapper(record.domElement);
      return record.wrapper;
    },

    getMapStatus(id: string): MapRecord['status'] | null {
      return this._maps.get(id)?.status ?? null;
    },

    destroyMap(id: string): void {
      const record = this._maps.get(id);
      if (!record) return;
      this._maps.delete(id);
      const provider = this._providers.get(record.provider)?.source;
      if (record.status === 'ready') (provider as MapProvider).disposeMap(record.map);
      record.wrapper?.$dispose();
      this.$raiseEvent({ name: 'mapDestroy', mapId: id });
    },

    /** Destroys all maps, or only those of the given provider. */
    destroyAllMaps(provider?: string): void {
      for (const [id, record] of [...this._maps]) {
        if (!provider || record.provider === provider) this.destroyMap(id);
      }
    },

    addProvider(name: string, provider: string | MapProvider): void {
      if (this.hasProvider(name)) this.$logError(this.DUPLICATED_PROVIDER, [name]);
      else if (typeof provider !== 'string' && !isMapProvider(provider)) this.$logError(this.INVALID_PROVIDER, [name]);
      else this._providers.set(name, { source: provider });
    },

    /** Removes a provider and destroys its maps. */
    removeProvider(name: string): void {
      const record = this._providers.get(name);
      if (!record) return;
      this.destroyAllMaps(name);
      this._providers.delete(name);
      if (record.isCreatedByManager) (record.source as MapProvider).$dispose?.();
    },

    hasProvider(name: string): boolean {
      return this._providers.has(name);
    },
  },
});
