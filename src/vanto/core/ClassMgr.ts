import type { Callback, EventObject, LoaderType } from '#types/definitions';

type LoaderClass = new (classpath: string, type?: LoaderType) => vanto.core.ClassLoader;

/** Tracks which classes are loaded, loading or failed, and creates the loaders of classes. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.ClassMgr',
  $singleton: true,
  $events: {
    classComplete: { description: 'A class is loaded or has failed', properties: { refClasspath: 'Its class path' } },
  },
  $statics: {
    MISSING_CLASS_LOADER: 'The class loader of type %1 needed to load class %2 is missing. Make sure it is packaged.',
    CIRCULAR_DEPENDENCY: 'Class %1 and %2 have circular dependency',
  },
  $prototype: {
    _classTypes: {
      JS: 'vanto.core.JsClassLoader',
      TPL: 'vanto.core.TplClassLoader',
      RES: 'vanto.core.ResClassLoader',
      CSS: 'vanto.core.CSSClassLoader',
      TML: 'vanto.core.TmlClassLoader',
      CML: 'vanto.core.CmlClassLoader',
      TXT: 'vanto.core.TxtClassLoader',
    } satisfies Record<LoaderType, string>,

    getBaseLogicalPath(classpath: string): string {
      return classpath.replaceAll('.', '/');
    },

    /**
     * Returns the loader of a class that has not been loaded yet. Null if the class is available or has failed to load.
     */
    getClassLoader(classpath: string, type?: LoaderType): vanto.core.ClassLoader | null {
      const { Cache } = vanto.core;
      const item = Cache.getItem('classes', classpath, true);
      if (item.status === Cache.STATUS_AVAILABLE || item.status === Cache.STATUS_ERROR) return null;
      if (!item.loader) {
        const loaderPath: string = type ? this._classTypes[type] : 'vanto.core.ClassLoader';
        const Loader = Vanto.getClassRef(loaderPath) as LoaderClass | undefined;
        if (!Loader) {
          this.$logError(this.MISSING_CLASS_LOADER, [type ?? '', classpath]);
          item.status = Cache.STATUS_ERROR;
          return null;
        }
        item.loader = new Loader(classpath, type);
        item.loader.$on({ complete: this._onLoaderComplete, scope: this });
        item.content = type ?? item.content;
      }
      item.status = Cache.STATUS_LOADING;
      return item.loader;
    },

    _onLoaderComplete(event: EventObject): void {
      (event.src as vanto.core.ClassLoader).$dispose();
      this.$raiseEvent({ name: 'classComplete', refClasspath: event.refClasspath });
    },

    /** Stores the final status of a class, and returns the loader that was loading it. */
    _setFinalStatus(classpath: string, status: number): vanto.core.ClassLoader | null | undefined {
      const item = vanto.core.Cache.getItem('classes', classpath, true);
      const { loader } = item;
      item.status = status;
      item.loader = null;
      return loader;
    },

    /**
     * Returns those classes in the list that still have to be loaded. Null if all of them are available, false if one
     * of them has an invalid class path or has failed to load.
     */
    filterMissingDependencies(list: readonly string[] | undefined, type?: LoaderType): string[] | null | false {
      const { Cache } = vanto.core;
      const missing: string[] = [];
      for (const classpath of list ?? []) {
        if (!classpath || typeof classpath !== 'string') {
          this.$logError(Vanto.NULL_CLASSPATH);
          return false;
        }
        const item = Cache.getItem('classes', classpath, true);
        if (item.status === Cache.STATUS_ERROR) return false;
        // The class may exist already, for example from a script of the page. With the type `RES`, it is loaded
        // nevertheless, to get its texts in the current language.
        if (item.status === Cache.STATUS_NEW && type !== 'RES' && Vanto.getClassRef(classpath)) {
          item.status = Cache.STATUS_AVAILABLE;
        }
        if (item.status !== Cache.STATUS_AVAILABLE) missing.push(classpath);
      }
      return missing.length > 0 ? missing : null;
    },

    /**
     * Called when a class definition runs. Returns true if the class can be built now, false if `build` will be called
     * once the dependencies have been loaded, and undefined if a circular dependency makes the class fail.
     */
    loadClassDependencies(
      classpath: string,
      dependencies: Partial<Record<LoaderType, readonly string[]>> | null,
      build: Callback,
    ): boolean | undefined {
      const { Cache } = vanto.core;
      let loader = this.getClassLoader(classpath);
      if (!loader) {
        Cache.getItem('classes', classpath, true).status = Cache.STATUS_NEW;
        loader = this.getClassLoader(classpath) as vanto.core.ClassLoader;
      }
      loader.notifyClassDefinitionCalled();
      loader.callback = build;
      let isReadyToBuild = true;
      for (const [type, list] of Object.entries(dependencies ?? {})) {
        const missing = this.filterMissingDependencies(list);
        if (missing === null) continue;
        loader.addDependencies(missing, type as LoaderType);
        isReadyToBuild = false;
      }
      if (isReadyToBuild) return true;
      const circularDependency = loader.getCircular();
      if (circularDependency) {
        this.$logError(this.CIRCULAR_DEPENDENCY, [classpath, circularDependency]);
        this.notifyClassLoadError(classpath);
        return;
      }
      loader.postponeDependencies();
      return false;
    },

    notifyClassLoad(classpath: string): void {
      this._setFinalStatus(classpath, vanto.core.Cache.STATUS_AVAILABLE)?.notifyLoadComplete();
      const css = Vanto.$classDefinitions[classpath]?.$css;
      if (!css) return;
      const register = (): void => vanto.templates.CSSMgr.registerDependencies(classpath, css);
      Vanto.load({ classes: ['vanto.templates.CSSMgr'], oncomplete: register });
    },

    notifyClassLoadError(classpath: string): void {
      this._setFinalStatus(classpath, vanto.core.Cache.STATUS_ERROR)?.notifyLoadError();
    },

    /**
     * Removes a class and clears its file from the cache, so that the next request loads both again. Does nothing while
     * the class is loading.
     */
    unloadClass(classpath: string, timestampNextTime?: boolean): void {
      const { Cache } = vanto.core;
      if (Cache.getItem('classes', classpath)?.loader) return;
      const css = Vanto.getClassRef(classpath) ? Vanto.$classDefinitions[classpath]?.$css : null;
      const cssManager = Vanto.getClassRef('vanto.templates.CSSMgr');
      if (css) cssManager?.unregisterDependencies(classpath, css, true, timestampNextTime);
      Vanto.dispose(classpath);
      Vanto.cleanGetClassRefCache(classpath);
      this._clearClassFromCache(classpath, timestampNextTime);
    },

    /** Clears a class and its file from the cache, without removing the class itself. */
    _clearClassFromCache(classpath: string, timestampNextTime?: boolean): void {
      const { Cache, DownloadMgr } = vanto.core;
      const file = Cache.getFilename(classpath);
      if (file) DownloadMgr.clearFile(file, timestampNextTime);
      delete Cache.content.classes?.[classpath];
    },

    /** Resets all classes and files that couldn't be loaded, so that the next request tries again. */
    unloadFailedClasses(): void {
      const { Cache, DownloadMgr } = vanto.core;
      const { classes = {}, files = {} } = Cache.content;
      for (const [classpath, { status, content }] of Object.entries(classes)) {
        if (status !== Cache.STATUS_ERROR) continue;
        // A class of type `RES` contains translated texts. Keep the class, because its texts in the previous language
        // may still be in use, and clear only the cache.
        if (content === 'RES') this._clearClassFromCache(classpath);
        else this.unloadClass(classpath);
      }
      // Translated texts may have been requested in several languages, with one file for each. So clear all files that
      // failed.
      for (const [logicalPath, { status }] of Object.entries(files)) {
        if (status === Cache.STATUS_ERROR) DownloadMgr.clearFile(logicalPath);
      }
    },

    /**
     * Clears the classes of this type from the cache, except those that are still loading. Removes the classes
     * themselves only if `dispose` is set.
     */
    unloadClassesByType(type: LoaderType, dispose?: boolean): void {
      const classes = vanto.core.Cache.content.classes ?? {};
      for (const [classpath, item] of Object.entries(classes)) {
        if (item.content !== type || item.loader) continue;
        if (dispose) this.unloadClass(classpath, true);
        else delete classes[classpath];
      }
    },
  },
});
