import type { Callback, EventObject, LoaderType } from '#types/definitions';

type LoaderClass = new (classpath: string, type?: LoaderType) => vanto.core.ClassLoader;

/** Knows the state of every class and gives each class that is being loaded its one loader. */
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

    /** The loader of a class that is not there yet; null when it is, or when it has failed. */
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

    /** Records how the load of a class ended and answers the loader that was at work. */
    _endLoad(classpath: string, status: number): vanto.core.ClassLoader | null | undefined {
      const item = vanto.core.Cache.getItem('classes', classpath, true);
      const { loader } = item;
      item.status = status;
      item.loader = null;
      return loader;
    },

    /** Those classes of the list that must be loaded or waited for; null when there is none, false when one failed. */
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
        // A class that came with a script of the page; resources asked for by name are read again in today's language
        if (item.status === Cache.STATUS_NEW && type !== 'RES' && Vanto.getClassRef(classpath)) {
          item.status = Cache.STATUS_AVAILABLE;
        }
        if (item.status !== Cache.STATUS_AVAILABLE) missing.push(classpath);
      }
      return missing.length > 0 ? missing : null;
    },

    /**
     * Called when a definition runs: true when the class can be built now, false when `build` will be called once its
     * dependencies are there, nothing when it has failed.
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
      let isComplete = true;
      for (const [type, list] of Object.entries(dependencies ?? {})) {
        const missing = this.filterMissingDependencies(list);
        if (missing === null) continue;
        loader.addDependencies(missing, type as LoaderType);
        isComplete = false;
      }
      if (isComplete) return true;
      const circular = loader.getCircular();
      if (circular) {
        this.$logError(this.CIRCULAR_DEPENDENCY, [classpath, circular]);
        this.notifyClassLoadError(classpath);
        return;
      }
      loader.holdDependencies();
      return false;
    },

    notifyClassLoad(classpath: string): void {
      this._endLoad(classpath, vanto.core.Cache.STATUS_AVAILABLE)?.notifyLoadComplete();
      const css = Vanto.$classDefinitions[classpath]?.$css;
      if (!css) return;
      const register = (): void => vanto.templates.CSSMgr.registerDependencies(classpath, css);
      Vanto.load({ classes: ['vanto.templates.CSSMgr'], oncomplete: register });
    },

    notifyClassLoadError(classpath: string): void {
      this._endLoad(classpath, vanto.core.Cache.STATUS_ERROR)?.notifyLoadError();
    },

    /** Forgets a class and its file; the next request loads both again. A class on its way is left to arrive. */
    unloadClass(classpath: string, timestampNextTime?: boolean): void {
      const { Cache } = vanto.core;
      if (Cache.getItem('classes', classpath)?.loader) return;
      const css = Vanto.getClassRef(classpath) ? Vanto.$classDefinitions[classpath]?.$css : null;
      const styles = Vanto.getClassRef('vanto.templates.CSSMgr');
      if (css) styles?.unregisterDependencies(classpath, css, true, timestampNextTime);
      Vanto.dispose(classpath);
      Vanto.cleanGetClassRefCache(classpath);
      this._forget(classpath, timestampNextTime);
    },

    /** Makes the next request load the class and its file again; the present class stays in use. */
    _forget(classpath: string, timestampNextTime?: boolean): void {
      const { Cache, DownloadMgr } = vanto.core;
      const file = Cache.getFilename(classpath);
      if (file) DownloadMgr.clearFile(file, timestampNextTime);
      delete Cache.content.classes?.[classpath];
    },

    /** Forgets what has failed to load, so that the next request tries again. */
    unloadFailedClasses(): void {
      const { Cache, DownloadMgr } = vanto.core;
      const { classes = {}, files = {} } = Cache.content;
      for (const [classpath, { status, content }] of Object.entries(classes)) {
        if (status !== Cache.STATUS_ERROR) continue;
        // The texts of the language before are still in use
        if (content === 'RES') this._forget(classpath);
        else this.unloadClass(classpath);
      }
      // A resource class has asked for a file of each locale, one after the other
      for (const [logicalPath, { status }] of Object.entries(files)) {
        if (status === Cache.STATUS_ERROR) DownloadMgr.clearFile(logicalPath);
      }
    },

    /** Makes every class of that kind be loaded again when it is next asked for; the present ones stay in use. */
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
