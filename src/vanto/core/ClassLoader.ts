import type { Callback, EventObject, LoaderType } from '#types/definitions';
import type { GeneratedClass } from './GeneratedClass';

interface ClassGenerator {
  parseTemplate(text: string, allDependencies: boolean, callback: Callback, context: object): void;
  parseTemplateFromTree(
    tree: unknown,
    allDependencies: boolean,
    callback: Callback,
    context: object,
    debug: boolean,
  ): void;
}

/** The type of any class loader. It is an interface so that the class can refer to its own type. */
interface Loader extends vanto.core.ClassLoader {}

/**
 * Loads a class: downloads and runs its file, loads its dependencies, then builds it. A loader without a class path
 * only loads a group of other classes, which are its dependencies.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.ClassLoader',
  $events: {
    classReady: { description: 'The class is built', properties: { refClasspath: 'Its class path' } },
    classError: { description: 'The class cannot be loaded', properties: { refClasspath: 'Its class path' } },
    complete: { description: 'Raised after classReady or classError', properties: { refClasspath: 'The class path' } },
  },
  $statics: {
    CLASS_LOAD_FAILURE: 'Load of class %1 failed',
    CLASS_LOAD_ERROR: 'Class definition for %1 cannot be loaded.',
    CLASS_LOAD_MISSING_REFCLASSPATH:
      'ClassLoader.loadClassDefinition() cannot be called if no reference classpath is defined.',
    MISSING_CLASS_DEFINITION:
      "Error: the definition of class '%2' was not found in logical path '%1' - please check the classpath defined in this file.",
    TEMPLATE_EVAL_ERROR: '',
    TEMPLATE_DEBUG_EVAL_ERROR: '',
  },
  $fields: {} as {
    _refClasspath: string | undefined;
    _refLogicalPath: string;
    /** The URL to load the file from, if it isn't the usual one for `_refLogicalPath`. */
    _fullLogicalPath: string | undefined;
    /** Builds the class. Called once all dependencies have been loaded. */
    callback: Callback | null;
    /** The loaders of the classes that this loader is still waiting for. */
    _dependencies: Set<Loader>;
    _hasFailedDependency: boolean;
    _isAwaited: boolean;
    _downloadStarted: boolean;
    _isDefinitionCalled: boolean;
    /** Whether the class's own file is running. */
    _isDefinitionRunning: boolean;
    /** Whether loading the dependencies is postponed until the current script has ended. */
    _areDependenciesPostponed: boolean;
    handleError: boolean;
  },
  $constructor: function (classpath?: string, type?: LoaderType) {
    this._refClasspath = classpath;
    this._refLogicalPath = classpath ? vanto.core.ClassMgr.getBaseLogicalPath(classpath) : '';
    if (type) this._refLogicalPath += vanto.core.Cache.EXTENSION_MAP[type];
    this.callback = null;
    this._dependencies = new Set();
    this._hasFailedDependency = false;
    this._isAwaited = false;
    this._downloadStarted = false;
    this._isDefinitionCalled = false;
    this._isDefinitionRunning = false;
    this._areDependenciesPostponed = false;
    this.handleError = true;
  },
  $destructor: function () {
    this._areDependenciesPostponed = false;
    this._dependencies.clear();
    this.callback = null;
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** The name of the class that compiles this type of file, such as `TplClassGenerator`. Set by subclasses. */
    _generatorName: '',

    getRefLogicalPath(): string {
      return this._refLogicalPath;
    },

    /** Downloads the file of the class. If the class definition has already run, only the dependencies are loaded. */
    loadClassDefinition(): void {
      if (!this._refClasspath) {
        this.$logError(this.CLASS_LOAD_MISSING_REFCLASSPATH);
        return;
      }
      if (this._isDefinitionCalled) this._loadPostponedDependencies();
      if (this._downloadStarted || this._isDefinitionCalled) return;
      this._downloadStarted = true;
      this._loadFile();
    },

    _loadFile(): void {
      vanto.core.Cache.getItem('classes', this._refClasspath as string, true).file = this._refLogicalPath;
      const callback = { fn: this._onClassDefinitionReceive, scope: this };
      vanto.core.DownloadMgr.loadFile(this._refLogicalPath, callback, { fullLogicalPath: this._fullLogicalPath });
    },

    _onClassDefinitionReceive(): void {
      if (this._isDefinitionCalled) return;
      const text = vanto.core.DownloadMgr.getFileContent(this._refLogicalPath);
      const run = vanto.core.Cache.getItem('files', this._refLogicalPath)?.run;
      if (!text && !run) {
        this._reportLoadFailure(this.CLASS_LOAD_ERROR);
        return;
      }
      try {
        if (run) this._runClassDefinition(run, this._refLogicalPath);
        else this._loadClass(text as string, this._refLogicalPath);
      } catch (error) {
        this._reportLoadFailure(this.CLASS_LOAD_FAILURE, error);
      }
    },

    /** Marks the class as failed, and logs the reason unless `handleError` is false. */
    _reportLoadFailure(message: string, error?: unknown): void {
      const classpath = this._refClasspath as string;
      if (this.handleError) this.$logError(message, [classpath], error);
      vanto.core.ClassMgr.notifyClassLoadError(classpath);
    },

    /** Creates the class from the text of its file. The loader for each type of class overrides this method. */
    _loadClass(_text: string, _logicalPath: string): void {
      this.$assert('_loadClass', false);
    },

    _runClassDefinition(source: string | (() => void), logicalPath: string): void {
      this._isDefinitionRunning = true;
      try {
        if (typeof source === 'string') Vanto.eval(source, logicalPath);
        else source();
      } finally {
        this._isDefinitionRunning = false;
      }
      this._checkDefinitionCalled(logicalPath);
      this._loadPostponedDependencies();
    },

    _checkDefinitionCalled(logicalPath: string): void {
      if (this._isDefinitionCalled) return;
      const classpath = this._refClasspath as string;
      this.$logError(this.MISSING_CLASS_DEFINITION, [logicalPath, classpath]);
      vanto.core.ClassMgr.notifyClassLoadError(classpath);
    },

    /** Runs the text if it is a compiled class. Any other text is compiled first. */
    _loadClassAndGenerate(text: string, logicalPath: string, additionalClasses: string[] = []): void {
      if (/^\s*Vanto\.classDefinition\(/.test(text.replace(/^\s*\/\*[\s\S]*?\*\//, ''))) {
        this._onClassGenerated({ classDef: text }, logicalPath);
        return;
      }
      const generatorPath = `vanto.templates.${this._generatorName}`;
      Vanto.load({
        classes: [generatorPath, ...additionalClasses],
        oncomplete: () => this._generateClass(text, logicalPath),
        onerror: () => this._reportLoadFailure(this.CLASS_LOAD_FAILURE),
      });
    },

    _getClassGenerator(): ClassGenerator {
      return Vanto.getClassRef(`vanto.templates.${this._generatorName}`) as ClassGenerator;
    },

    _generateClass(text: string, logicalPath: string): void {
      const callback = { fn: this._onClassGenerated, scope: this, args: logicalPath };
      try {
        this._getClassGenerator().parseTemplate(text, false, callback, { file_classpath: logicalPath });
      } catch (error) {
        this._reportLoadFailure(this.CLASS_LOAD_FAILURE, error);
      }
    },

    _onClassGenerated(generatedClass: GeneratedClass, logicalPath: string): void {
      try {
        this._runClassDefinition(generatedClass.classDef ?? '', logicalPath);
      } catch (error) {
        this._onEvaluationError(generatedClass, logicalPath, error);
      }
    },

    /**
     * Handles an exception in the code of a compiled template or style sheet. In debug mode, first generates the code
     * again, in a form that reports which expression fails. If that isn't possible or fails, too, logs the error and
     * marks the class as failed.
     */
    _onEvaluationError({ tree, debug }: GeneratedClass, logicalPath: string, error: unknown): void {
      const classpath = this._refClasspath as string;
      let failure = error;
      let message = this.TEMPLATE_EVAL_ERROR;
      if (tree && !debug && Vanto.debug) {
        message = this.TEMPLATE_DEBUG_EVAL_ERROR;
        this.$logWarn(message, [classpath], error);
        const callback = { fn: this._onClassGenerated, scope: this, args: logicalPath };
        try {
          this._getClassGenerator().parseTemplateFromTree(tree, false, callback, { file_classpath: logicalPath }, true);
          return;
        } catch (debugFailure) {
          failure = debugFailure;
        }
      }
      this.$logError(message, [classpath], failure);
      vanto.core.ClassMgr.notifyClassLoadError(classpath);
    },

    /** Adds classes to wait for. `list` is false if one of them cannot be loaded. */
    addDependencies(list: string[] | false, type: LoaderType): void {
      if (!list) {
        this._hasFailedDependency = true;
        return;
      }
      const { Cache, ClassMgr } = vanto.core;
      for (const classpath of list) {
        const loader = ClassMgr.getClassLoader(classpath, type);
        if (!loader) {
          if (Cache.getItem('classes', classpath)?.status === Cache.STATUS_ERROR) this._hasFailedDependency = true;
          continue;
        }
        loader.handleError = this.handleError;
        if (this._dependencies.has(loader)) continue;
        this._dependencies.add(loader);
        loader._isAwaited = true;
        loader.$on({ classReady: this._onDependencyComplete, classError: this._onDependencyComplete, scope: this });
      }
    },

    /** Loads the dependencies after the running script has ended, because the script may define some of them itself. */
    postponeDependencies(): void {
      this._areDependenciesPostponed = true;
      if (!this._isDefinitionRunning) {
        Vanto.getClassRef('vanto.core.Timer')?.addCallback({ fn: this._loadPostponedDependencies, scope: this });
      }
    },

    _loadPostponedDependencies(): void {
      if (!this._areDependenciesPostponed) return;
      this._areDependenciesPostponed = false;
      this.loadDependencies();
    },

    loadDependencies(): void {
      if (this._dependencies.size === 0) this._onAllDependenciesComplete();
      for (const loader of this._dependencies) loader.loadClassDefinition();
    },

    _onDependencyComplete(event: EventObject): void {
      if (!this._dependencies.delete(event.src as Loader)) return;
      if (event.name === 'classError') this._hasFailedDependency = true;
      if (this._dependencies.size === 0) this._onAllDependenciesComplete();
    },

    _onAllDependenciesComplete(): void {
      this._areDependenciesPostponed = false;
      if (this._refClasspath) {
        if (this._hasFailedDependency) vanto.core.ClassMgr.notifyClassLoadError(this._refClasspath);
        else this.$callback(this.callback);
      } else if (this._hasFailedDependency) {
        this.notifyLoadError();
      } else {
        this.notifyLoadComplete();
      }
    },

    /**
     * Detects circular dependencies. Searches the classes that this class waits for, directly or indirectly, for one
     * that in turn waits for this class. Returns the class path of the class found, or null if there is none.
     */
    getCircular(): string | null {
      if (!this._isAwaited) return null;
      const seen = new Set<object>();
      const findDependentClass = (loader: Loader): string | null => {
        for (const dependency of loader._dependencies) {
          if ((dependency as object) === this) return loader._refClasspath as string;
          if (seen.has(dependency)) continue;
          seen.add(dependency);
          const found = findDependentClass(dependency);
          if (found) return found;
        }
        return null;
      };
      return findDependentClass(this as unknown as Loader);
    },

    notifyClassDefinitionCalled(): void {
      this._isDefinitionCalled = true;
    },

    notifyLoadComplete(): void {
      this._isDefinitionCalled = true;
      this._raiseEndEvents('classReady');
    },

    notifyLoadError(): void {
      this._isDefinitionCalled = true;
      this._raiseEndEvents('classError');
    },

    _raiseEndEvents(event: 'classReady' | 'classError'): void {
      this.$raiseEvent({ name: event, refClasspath: this._refClasspath });
      this.$raiseEvent({ name: 'complete', refClasspath: this._refClasspath });
    },
  },
});
