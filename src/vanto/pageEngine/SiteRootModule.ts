import type { Callback, EventObject } from '#types/definitions';
import type { LoadedSubModules } from '../templates/LoadedSubModules';
import type { PublicModule } from '../templates/moduleTypes';
import type { ChangeRecord } from '../utils/ChangeRecord';
import type { DataListener } from '../utils/DataListener';
import { getCommonModuleName } from './getCommonModuleName';
import type { PageModule } from './PageModule';
import type { PageRequest } from './PageRequest';
import type { SharedData } from './SiteConfiguration';
import type { SiteData } from './SiteData';

// An interface is used here because a type alias would be circular: the page engine refers to `SiteRootModule`.
interface Engine extends vanto.pageEngine.PageEngineInterface {}

/** Connects a value in a module's data with a value in the site's data, so that they stay equal. */
interface Binding {
  /** The record or list in the module's data that contains the value. */
  container: Record<string | number, unknown>;
  property: string | number;
  /** The path of the value in the site's data. */
  path: string;
  listener: DataListener;
}

/**
 * A module to load. `refpath` is its full path. `owner` is the id of the page that it belongs to, or null if all pages
 * can use it.
 */
interface RequestedModule extends PageModule {
  refpath: string;
  owner: string | null;
}

/** Owns the modules of the site and the data that its pages share. */
export default Vanto.classDefinition({
  $classpath: 'vanto.pageEngine.SiteRootModule',
  $extends: 'vanto.templates.ModuleCtrl',
  $implements: ['vanto.pageEngine.SiteRootModuleInterface'],
  $dependencies: ['vanto.pageEngine.utils.PageEngineUtils', 'vanto.utils.Path', 'vanto.utils.Type'],
  $statics: {
    $publicInterfaceName: 'vanto.pageEngine.SiteRootModuleInterface',
  },
  $fields: {} as {
    _data: { storage: SiteData };
    getData(): { storage: SiteData };
    _pageEngine: Engine;
    _storageListener: DataListener;
    /**
     * The paths of the loaded modules, by the id of the page that they belong to. Modules that all pages can use are
     * stored under the key null.
     */
    _loadedPaths: Map<string | null, string[]>;
    /** The callbacks that wait for a module to be loaded, by the path of the module. */
    _loadCallbacks: Record<string, (() => void)[]>;
    /** The connections between each module's data and the site's data, by the path of the module. */
    _bindings: Record<string, Binding[]>;
  },
  $constructor: function () {
    this._enableMethodEvents = false;
    this.$ModuleCtrl.constructor.call(this);
    this._loadedPaths = new Map();
    this._loadCallbacks = {};
    this._bindings = {};
    this._storageListener = { fn: this._copySiteDataToModules, scope: this };
  },
  $destructor: function () {
    this.json.removeListener(this._data, 'storage', this._storageListener, true);
    this.unloadAllModules();
    this.$ModuleCtrl.$destructor.call(this);
  },
  $prototype: {
    init({ appData, pageEngine }: { appData: SharedData; pageEngine: Engine }, callback: Callback): void {
      this._data = { storage: { appData, pageData: {} } };
      this.json.addListener(this._data, 'storage', this._storageListener, false, true);
      this._pageEngine = pageEngine;
      this.$callback(callback, true);
    },

    onSubModuleEvent(event: EventObject): void {
      if (event.name === 'navigate') this._pageEngine.navigate(event.page as PageRequest);
    },

    navigate(request: PageRequest, callback?: Callback): void {
      this._pageEngine.navigate(request, callback);
    },

    /** Returns the module that a placeholder of the page refers to, if it is loaded. */
    getPageModule(pageId: string, reference: string): PublicModule | null | undefined {
      const name = getCommonModuleName(reference);
      const refpath = this.buildModuleRefpath(name ?? reference, name !== null, pageId);
      return this._findModule(refpath) as PublicModule | null | undefined;
    },

    buildModuleRefpath(reference: string, isCommon: boolean, pageId?: string | null): string {
      return isCommon ? `commonModules.${reference}` : `pageModules.${pageId}.${reference}`;
    },

    /**
     * Loads the modules that aren't loaded yet, then calls back. Also waits for modules that an earlier call is still
     * loading.
     */
    loadModules(
      pageId: string | null,
      { page = [], common = [] }: { page?: readonly PageModule[]; common?: readonly PageModule[] },
      callback?: Callback,
    ): void {
      const missing: RequestedModule[] = [];
      let pendingCount = 1;
      const callBackIfComplete = (): void => {
        pendingCount--;
        if (pendingCount === 0) this.$callback(callback);
      };
      const requested = [
        ...page.map((description) => ({ description, owner: pageId })),
        ...common.map((description) => ({ description, owner: null })),
      ];
      for (const { description, owner } of requested) {
        const refpath = this.buildModuleRefpath(String(description.refpath), owner === null, owner);
        if (this._loadCallbacks[refpath]) {
          pendingCount++;
          this._loadCallbacks[refpath].push(callBackIfComplete);
        } else if (!this._findModule(refpath)) {
          this._loadCallbacks[refpath] = [];
          missing.push({ ...this.json.copy(description), refpath, owner });
        }
      }
      const onModulesLoaded = ({ subModules }: LoadedSubModules): void => {
        const modules = missing.filter((_module, index) => subModules[index]);
        for (const { owner, refpath } of modules) {
          this._loadedPaths.set(owner, [...(this._loadedPaths.get(owner) ?? []), refpath]);
        }
        this.connectBindings({ modules });
        for (const { refpath } of missing) {
          const loadCallbacks = this._loadCallbacks[refpath];
          delete this._loadCallbacks[refpath];
          for (const onLoaded of loadCallbacks) onLoaded();
        }
        callBackIfComplete();
      };
      const definitions = missing.map(({ classpath, initArgs, refpath }) => {
        return { classpath, refpath, initArgs: { ...initArgs, pageEngine: this._pageEngine } };
      });
      this.loadSubModules(definitions, { fn: onModulesLoaded, scope: this });
    },

    unloadCommonModules(): void {
      this._unloadModules(null);
    },

    unloadPageModules(pageId: string): void {
      this._unloadModules(pageId);
    },

    unloadAllModules(): void {
      this._unloadModules(null);
      for (const pageId of [...this._loadedPaths.keys()]) this._unloadModules(pageId);
    },

    _unloadModules(pageId: string | null): void {
      const paths = this._loadedPaths.get(pageId) ?? [];
      this._loadedPaths.delete(pageId);
      this.disconnectBindings(paths);
      for (const path of paths) this.disposeSubModule(this._findModule(path) as PublicModule | null);
    },

    _findModule(refpath: string): unknown {
      // Don't use `vanto.utils.Path` here. It can't parse some of the characters that page ids and module names can
      // contain, such as "/".
      return refpath
        .split('.')
        .reduce<unknown>((value, name) => (value as Record<string, unknown> | null)?.[name], this);
    },

    /**
     * Connects data of the modules with data of the site, as specified by the `bind` property of each module. Then
     * copies the current values from the site to the modules.
     */
    connectBindings({ modules, callback }: { modules: readonly PageModule[]; callback?: Callback }): void {
      for (const { refpath = '', bind = {} } of modules) {
        const data = (this._findModule(refpath) as PublicModule).getData();
        this._bindings[refpath] = Object.entries(bind).flatMap(([property, target]) => {
          const [, name, path] = /^(appData|pageData|pageInfo):(.*)$/.exec(target) ?? [];
          return name ? (this._createBinding(data, property, `${name}.${path}`) ?? []) : [];
        });
      }
      this._copySiteDataToModules();
      this.$callback(callback);
    },

    /** Disconnects the data of the given modules, or of all modules, from the site's data. */
    disconnectBindings(refpaths?: readonly string[]): void {
      for (const refpath of refpaths ?? Object.keys(this._bindings)) {
        for (const { container, property, listener } of this._bindings[refpath] ?? []) {
          this.json.removeListener(container, property, listener, true);
        }
        delete this._bindings[refpath];
      }
    },

    _createBinding(moduleData: object, property: string, path: string): Binding | null {
      const { Path } = vanto.utils;
      if (!vanto.pageEngine.utils.PageEngineUtils.resolvePath(property, moduleData))
        Path.setValue(moduleData, property, null);
      const location = Path.describe(moduleData, property);
      if (!this.$assert('bind', location)) return null;
      const { container, property: key } = location as Pick<Binding, 'container' | 'property'>;
      const binding: Binding = {
        container,
        property: key,
        path,
        listener: { fn: this._onModuleDataChange, scope: this },
      };
      binding.listener.args = binding;
      this.json.addListener(container, key, binding.listener, false, true);
      return binding;
    },

    /** Sets each bound value in the modules' data to its current value in the site's data. */
    _copySiteDataToModules(): void {
      for (const { container, property, path, listener } of Object.values(this._bindings).flat()) {
        const value = vanto.pageEngine.utils.PageEngineUtils.resolvePath(path, this._data.storage);
        this.json.setValue(container, property, value, listener);
      }
    },

    /**
     * Copies a changed value from a module's data to the site's data. Creates the records and lists on the value's path
     * that don't exist yet.
     */
    _onModuleDataChange(_change: ChangeRecord, { container, property, path }: Binding): void {
      const keys = vanto.utils.Path.parse(path);
      const isContainer = (value: unknown): boolean => vanto.utils.Type.isContainer(value);
      let siteContainer = this._data.storage as unknown as Binding['container'];
      while (keys.length > 1 && isContainer(siteContainer[keys[0]]))
        siteContainer = siteContainer[keys.shift() as string] as typeof siteContainer;
      const [key, ...missingKeys] = keys;
      const wrapInContainer = (value: unknown, name: string | number): unknown =>
        Object.assign(typeof name === 'number' ? [] : {}, { [name]: value });
      this.json.setValue(siteContainer, key, missingKeys.reduceRight(wrapInContainer, container[property]));
    },
  },
});
