/*
 * Wraps a loaded site configuration and answers questions about it: which element holds the pages,
 * which style sheets, modules and processors the site names, and how it navigates. Plain getters
 * read straight from the configuration, while the processor and navigation methods also turn
 * classpaths into objects. Nothing here loads those classes, so they have to be available before
 * the objects are requested. Processors created here are disposed of with the helper, but a
 * navigation manager belongs to whoever asked for it.
 */
import type { Callback, JsObject } from '#types/definitions';
import type { CommonModule } from '../CommonModule';
import type { ContentProcessor } from '../ContentProcessor';
import type { NavigationStorage, SharedData, SiteConfiguration } from '../SiteConfiguration';

const navigationManagers = {
  history: 'vanto.pageEngine.utils.HistoryManager',
  hash: 'vanto.pageEngine.utils.HashManager',
} as const;

/** Reads the site configuration, and creates the content processors and the navigation manager that it specifies. */
export default Vanto.classDefinition({
  $classpath: 'vanto.pageEngine.utils.SiteConfigHelper',
  $dependencies: ['vanto.pageEngine.utils.PageEngineUtils'],
  $statics: {
    CONTAINER_ID_CANT_BE_BODY_ID: "The 'containerId' page engine config entry must not be the id of BODY element",
    MISSING_PROCESS_METHOD: 'The processContent method is not implemented',
  },
  $fields: {} as {
    _site: SiteConfiguration;
    /** The content processors that were created here and have to be disposed of. Singletons aren't included. */
    _createdProcessors: JsObject[];
  },
  $constructor: function (site: SiteConfiguration) {
    this.$JsObject.constructor.call(this);
    this._site = site;
    this._createdProcessors = [];
    // This changes the caller's configuration, as no copy is made: the record under "menu" gets
    // `refpath: 'menu'`.
    vanto.pageEngine.utils.PageEngineUtils.addKeyAsProperty(site.commonModules, 'refpath');
  },
  $destructor: function () {
    this.disposeContentProcessorsInstances();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** Returns the element in which pages are shown. Creates it if the document doesn't contain it. */
    getRootDiv(): HTMLElement {
      const { document } = Vanto.$window;
      const { containerId } = this._site;
      // The body has to be checked first, because `getElementById` would return it like any other
      // element. After logging the error, the body still serves as the container.
      if (document.body.id === containerId) {
        this.$logError(this.CONTAINER_ID_CANT_BE_BODY_ID);
        return document.body;
      }
      const existingElement = document.getElementById(containerId);
      if (existingElement) return existingElement;
      const container = document.createElement('div');
      container.id = containerId;
      document.body.append(container);
      return container;
    },

    getRootDivId(): string {
      return this._site.containerId;
    },

    getAppData(): SharedData {
      return this._site.appData;
    },

    getSiteCss(): string[] {
      return this._site.css ?? [];
    },

    getListOfContentProcessors(): string[] {
      return Object.values(this._site.contentProcessors);
    },

    /** Creates the content processors, and returns them by content type. */
    getContentProcessorInstances(): Record<string, ContentProcessor> {
      const processors: Record<string, ContentProcessor> = {};
      for (const [contentType, classpath] of Object.entries(this._site.contentProcessors)) {
        // A classpath can lead to a constructor or to a singleton object. Only a constructor is
        // called with `new`, so each call of this method creates fresh instances of those classes.
        const classRef = Vanto.getClassRef(classpath) as (new () => JsObject) | JsObject;
        const isClass = typeof classRef === 'function';
        const processor = (isClass ? new classRef() : classRef) as JsObject & Partial<ContentProcessor>;
        // Recorded before the check below, so that an instance without `processContent` is
        // disposed of too.
        if (isClass) this._createdProcessors.push(processor);
        if (processor.processContent) processors[contentType] = processor as ContentProcessor & JsObject;
        else this.$logError(this.MISSING_PROCESS_METHOD, [classpath]);
      }
      return processors;
    },

    disposeContentProcessorsInstances(): void {
      // `splice(0)` empties the list while handing over its items, so a later call, such as the
      // one in the destructor, doesn't dispose of them twice.
      for (const processor of this._createdProcessors.splice(0)) processor.$dispose();
    },

    /**
     * Returns the descriptions of the modules that all pages can use. The filter can select them by priority and by
     * name.
     */
    getCommonModulesDescription(filter: { priority?: number; refpaths?: readonly string[] } = {}): CommonModule[] {
      const { commonModules } = this._site;
      const { priority, refpaths = Object.keys(commonModules) } = filter;
      // Unknown names are skipped, and the order of `refpaths` is kept. An empty list selects
      // nothing; only an omitted one selects all modules.
      const modules = refpaths.flatMap((reference) => commonModules[reference] ?? []);
      // A priority of 0 counts as no filter. With `menu` at 1 and `footer` at 2, `{ priority: 2 }`
      // returns just `footer`.
      return priority ? modules.filter((module) => module.priority === priority) : modules;
    },

    getNavigationManagerClass(): (typeof navigationManagers)['history' | 'hash'] | null {
      const { navigation } = this._site;
      return navigation ? navigationManagers[navigation] : null;
    },

    getNavigationManager(
      navigate: Callback,
      storage?: NavigationStorage,
    ): vanto.pageEngine.utils.HistoryManager | vanto.pageEngine.utils.HashManager | null {
      const classpath = this.getNavigationManagerClass();
      const Manager = classpath && Vanto.getClassRef(classpath);
      // The manager starts listening for URL changes in its constructor, so the caller has to
      // dispose of it to stop that.
      return Manager ? new Manager(navigate, storage) : null;
    },
  },
});
