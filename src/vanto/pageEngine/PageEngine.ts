import type { Callback } from '#types/definitions';
import type { BeanError } from '../core/BeanError';
import type { CreatedModule } from '../templates/CreatedModule';
import type { ContentProcessor } from './ContentProcessor';
import { contents } from './contents';
import type { PageAnimation, PageDefinition } from './PageDefinition';
import type { PageRequest } from './PageRequest';
import type { SiteConfiguration } from './SiteConfiguration';
import type { SiteData } from './SiteData';
import type { StartConfiguration } from './StartConfiguration';

/** A page that is being loaded or that is already shown. */
interface PageLoad {
  request: PageRequest;
  callback: Callback | null | undefined;
  /** The browser's URL when the page was requested, as the navigation manager returned it. */
  address: string | null;
  definition: PageDefinition;
  reader: vanto.pageEngine.utils.PageConfigHelper;
  /** The style sheets that were added to the document for the page. */
  css: string[];
  /**
   * Whether everything that is needed to render the page is loaded. Lazy contents, which are loaded later, don't count.
   */
  isReady: boolean;
  /** Whether the lazy contents are loaded, too. */
  isComplete: boolean;
}

/** Shows the pages of a site, one at a time, in an element of the document. */
export default Vanto.classDefinition({
  $classpath: 'vanto.pageEngine.PageEngine',
  $implements: ['vanto.embed.IContentProvider', 'vanto.pageEngine.PageEngineInterface'],
  $dependencies: [
    'vanto.embed.PlaceholderManager',
    'vanto.pageEngine.CfgBeans',
    'vanto.pageEngine.SiteRootModule',
    'vanto.pageEngine.utils.PageConfigHelper',
    'vanto.pageEngine.utils.PageEngineUtils',
    'vanto.pageEngine.utils.SiteConfigHelper',
    'vanto.templates.ModuleCtrlFactory',
    'vanto.utils.CSSLoader',
    'vanto.utils.Json',
    // `Vanto.loadTemplate` needs the following classes and the style sheet in `$css`. They are loaded with the page
    // engine, so that a template whose own class is already loaded can be shown synchronously.
    'vanto.templates.CSSMgr',
    'vanto.templates.CfgBeans',
    'vanto.templates.Layout',
    'vanto.templates.TemplateCtxt',
    'vanto.templates.TemplateManager',
    'vanto.utils.Dom',
  ],
  $css: ['vanto.templates.GlobalStyle'],
  $statics: {
    SITE_CONFIG_NOT_AVAILABLE: 'Unable to retrieve the site configuration',
    INVALID_SITE_CONFIGURATION: 'The configuration object of the application is not valid',
    PAGE_NOT_AVAILABLE: 'Unable to retrieve page %1',
    INVALID_PAGE_DEFINITION: 'The page definition does not match the bean vanto.pageEngine.CfgBeans.PageDefinition',
    MISSING_DEPENDENCIES: 'Unable to download Page Engine dependencies',
  },
  $fields: {} as {
    /** The id of the visible page. */
    currentPageId: string | null;
    _startConfiguration: StartConfiguration;
    _site: vanto.pageEngine.utils.SiteConfigHelper;
    _rootModule: vanto.pageEngine.SiteRootModule;
    _data: SiteData;
    _processors: Record<string, ContentProcessor>;
    _navigationManager: vanto.pageEngine.utils.HistoryManager | vanto.pageEngine.utils.HashManager | null;
    _animations: vanto.pageEngine.utils.AnimationsManager | null;
    /**
     * The elements in which pages are shown. A site with page animations has two: one for the old and one for the new
     * page.
     */
    _containers: HTMLElement[];
    /** The index in `_containers` of the element that contains the visible page. */
    _currentContainerIndex: number;
    /** The page that was requested last, until its rendering starts. Null if no requested page is waiting. */
    _nextPage: PageLoad | null;
    _currentPage: PageLoad | null;
    _isRendering: boolean;
    /** The style sheets of previous pages that are still in the document. */
    _formerCss: string[];
    /**
     * The module controllers that the templates of the visible page use. They are stored as public wrappers, which is
     * what the templates receive.
     */
    _modulesInPage: object[];
  },
  $constructor: function () {
    this.$JsObject.constructor.call(this);
    this.currentPageId = null;
    this._navigationManager = null;
    this._animations = null;
    this._containers = [];
    this._currentContainerIndex = 0;
    this._nextPage = null;
    this._currentPage = null;
    this._isRendering = false;
    this._formerCss = [];
    this._modulesInPage = [];
  },
  $destructor: function () {
    vanto.embed.PlaceholderManager.unregister(this);
    this._startConfiguration?.pageProvider.$unregisterListeners(this);
    this._navigationManager?.$dispose();
    const page = this._currentPage;
    this._currentPage = null;
    for (const container of this._containers) Vanto.disposeTemplate(container);
    if (this._currentContainerIndex === 1) this._exchangeContainers();
    this._animations?.$dispose();
    this._containers[1]?.remove();
    this._discardNextPage();
    if (page) this._releasePage(page);
    vanto.utils.CSSLoader.remove([...this._formerCss, ...(this._site?.getSiteCss() ?? [])]);
    this._site?.$dispose();
    this._rootModule?.$dispose();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    ...contents,

    /** Loads the site configuration from the page provider, then shows the page for the current URL. */
    start(configuration: StartConfiguration): void {
      const { pageProvider } = configuration;
      this._startConfiguration = configuration;
      vanto.embed.PlaceholderManager.register(this);
      pageProvider.$on({ pageDefinitionChange: this._onDefinitionChange, scope: this });
      pageProvider.loadSiteConfig({
        onsuccess: { fn: this._createSite, scope: this },
        onfailure: { fn: () => this._reportError(this.SITE_CONFIG_NOT_AVAILABLE), scope: this },
      });
    },

    _createSite(site: SiteConfiguration): void {
      if (!this.isConfigValid(site, 'vanto.pageEngine.CfgBeans.Site', this.INVALID_SITE_CONFIGURATION)) return;
      this._site = new vanto.pageEngine.utils.SiteConfigHelper(site);
      const appData = this._site.getAppData();
      appData.menus ??= {};
      const onRootModuleCreated = ({ moduleCtrlPrivate }: CreatedModule): void => {
        this._rootModule = moduleCtrlPrivate as vanto.pageEngine.SiteRootModule;
        this._data = this._rootModule.getData().storage;
        this._loadSite(site);
      };
      const initArgs = { appData, pageEngine: this.$interface('vanto.pageEngine.PageEngineInterface') };
      const description = { classpath: 'vanto.pageEngine.SiteRootModule', initArgs };
      vanto.templates.ModuleCtrlFactory.createModuleCtrl(description, { fn: onRootModuleCreated, scope: this });
    },

    _loadSite(site: SiteConfiguration): void {
      const utils = vanto.pageEngine.utils.PageEngineUtils;
      vanto.utils.CSSLoader.add(this._site.getSiteCss());
      const commonModules = this._site.getCommonModulesDescription({ priority: 1 });
      const classes = this._site.getListOfContentProcessors();
      utils.addIfMissing(this._site.getNavigationManagerClass(), classes);
      if (site.animations) utils.addIfMissing('vanto.pageEngine.utils.AnimationsManager', classes);
      utils.wiseConcat(classes, utils.extractPropertyFromArrayElements(commonModules, 'classpath'));
      const showFirstPage = { fn: () => this._showFirstPage(site), scope: this };
      Vanto.load({
        classes,
        oncomplete: () => this._rootModule.loadModules(null, { common: commonModules }, showFirstPage),
        onerror: () => this._reportError(this.MISSING_DEPENDENCIES),
      });
    },

    _showFirstPage({ animations, storage }: SiteConfiguration): void {
      this._processors = this._site.getContentProcessorInstances();
      const container = this._site.getRootDiv();
      this._containers = [container];
      if (animations) {
        this._animations = new vanto.pageEngine.utils.AnimationsManager();
        this._containers.push(this._animations.createHiddenDiv(container));
      }
      this._navigationManager = this._site.getNavigationManager({ fn: 'navigate', scope: this }, storage);
      const url = this._navigationManager?.getUrl() ?? null;
      const pageId = this._navigationManager?.getPageId() ?? null;
      this.navigate({ url, pageId, replace: true }, this._startConfiguration.oncomplete);
    },

    /**
     * Shows a page, then calls back. Another page that is still loading is usually discarded, and its callback is then
     * never called.
     */
    navigate(request: PageRequest, callback?: Callback | null): void {
      const { pageId, url, forceReload } = request;
      const address = this._navigationManager?.getUrl() ?? null;
      if (pageId && pageId === this.currentPageId && !forceReload) {
        // When a page is shown, the page engine can change the hash of the browser's URL. The browser reports this
        // change, which causes another request for the visible page. That request must not discard a page that was
        // requested in the meantime.
        const isNextPageDiscarded = !!this._nextPage && this._nextPage.address !== url;
        if (isNextPageDiscarded) this._discardNextPage();
        this._navigationManager?.update(request);
        vanto.utils.Json.setValue(this._data, 'pageInfo', request);
        // The discarded page will never raise `pageReady`. Raise the event here for code that waits for a page.
        if (isNextPageDiscarded) this.$raiseEvent({ name: 'pageReady', pageId });
        this.$callback(callback);
        return;
      }
      this._discardNextPage();
      const pageLoad = { request, callback, address, css: [], isReady: false, isComplete: false } as Partial<PageLoad>;
      this._nextPage = pageLoad as PageLoad;
      this._startConfiguration.pageProvider.loadPageDefinition(request, {
        onsuccess: {
          fn: (definition: PageDefinition) => this._loadPage(pageLoad as PageLoad, definition),
          scope: this,
        },
        onfailure: {
          fn: () => this._onLoadError(pageLoad as PageLoad, this.PAGE_NOT_AVAILABLE, request.pageId),
          scope: this,
        },
      });
    },

    _loadPage(pageLoad: PageLoad, definition: PageDefinition): void {
      if (pageLoad !== this._nextPage) return;
      const beanName = 'vanto.pageEngine.CfgBeans.PageDefinition';
      if (!this.isConfigValid(definition, beanName, this.INVALID_PAGE_DEFINITION)) {
        if (pageLoad === this._nextPage) this._discardNextPage();
        this.$callback(pageLoad.callback);
        return;
      }
      pageLoad.definition = definition;
      pageLoad.reader = new vanto.pageEngine.utils.PageConfigHelper(definition);
      const menus = this._data.appData.menus as Record<string, object>;
      for (const [name, menu] of Object.entries(pageLoad.reader.getMenus() ?? {})) {
        vanto.utils.Json.setValue(menus, name, menu);
      }
      this._loadPageDependencies(pageLoad, false, () => {
        pageLoad.isReady = true;
        this._renderNextPage();
      });
    },

    /**
     * Loads what is needed to show a page or, if `isLazy` is true, its lazy contents. Doesn't call back if loading
     * fails, or if the page has been discarded or replaced in the meantime.
     */
    _loadPageDependencies(pageLoad: PageLoad, isLazy: boolean, callback: () => void): void {
      const { definition, reader } = pageLoad;
      const utils = vanto.pageEngine.utils.PageEngineUtils;
      const { templates, classes, modules, css } = reader.getPageDependencies(isLazy);
      const commonModules = this._site.getCommonModulesDescription({ priority: 2, refpaths: modules.common });
      const pageModules = reader.getPageModulesDescriptions(modules.page);
      utils.wiseConcat(classes, utils.extractPropertyFromArrayElements(commonModules, 'classpath'));
      vanto.utils.CSSLoader.add(css);
      pageLoad.css.push(...css);
      const isStillNeeded = (): boolean => pageLoad === this._nextPage || pageLoad === this._currentPage;
      const continueIfNeeded = (): void => {
        if (isStillNeeded()) callback();
      };
      Vanto.load({
        templates,
        classes,
        oncomplete: () => {
          if (isStillNeeded())
            this._rootModule.loadModules(
              definition.pageId,
              { page: pageModules, common: commonModules },
              { fn: continueIfNeeded, scope: this },
            );
        },
        onerror: () => this._onLoadError(pageLoad, this.MISSING_DEPENDENCIES),
      });
    },

    /**
     * Renders the requested page if it is loaded. If another page is being rendered, the requested page is rendered
     * right after it.
     */
    _renderNextPage(): void {
      const pageLoad = this._nextPage;
      if (!pageLoad?.isReady || this._isRendering) return;
      this._isRendering = true;
      this._nextPage = null;
      try {
        this._renderPage(pageLoad);
      } finally {
        this._isRendering = false;
      }
      this._renderNextPage();
    },

    _renderPage(pageLoad: PageLoad): void {
      const { request, definition } = pageLoad;
      const { pageId, url, title, animation, pageComposition } = definition;
      this.$raiseEvent({ name: 'beforePageTransition', from: this.currentPageId, to: pageId });
      if (this._currentPage) this._releasePage(this._currentPage);
      this._currentPage = pageLoad;
      this.currentPageId = pageId;
      Object.assign(request, { url, pageId, title });
      vanto.utils.Json.setValue(this._data, 'pageData', pageComposition.pageData as object);
      vanto.utils.Json.setValue(this._data, 'pageInfo', request);
      this._modulesInPage = [];

      const leavingContainer = this._containers[this._currentContainerIndex];
      const otherContainer = this._containers[1 - this._currentContainerIndex];
      // If the animation between the two previous pages hasn't finished, the other element still contains a page.
      // Remove that page.
      if (otherContainer) Vanto.disposeTemplate(otherContainer);
      if (animation && otherContainer) this._exchangeContainers();
      else Vanto.disposeTemplate(leavingContainer);
      const div = this._containers[this._currentContainerIndex];
      const onRendered = (): void => {
        if (pageLoad !== this._currentPage) return;
        this._navigationManager?.update(request);
        if (div === leavingContainer) this._onPageShown(pageLoad);
        else this._animateTransition(pageLoad, leavingContainer, div);
      };
      const moduleCtrl = this._rootModule.$publicInterface();
      Vanto.loadTemplate({ classpath: pageComposition.template, div, moduleCtrl }, { fn: onRendered, scope: this });
    },

    /**
     * Swaps the two elements in which pages are shown: hides the current element and shows the other one in its place.
     */
    _exchangeContainers(): void {
      const leavingContainer = this._containers[this._currentContainerIndex];
      this._currentContainerIndex = 1 - this._currentContainerIndex;
      this._animations?.swapVisibleElement(this._containers[this._currentContainerIndex], leavingContainer);
    },

    /** Plays the animation that brings in the new page, then removes the old page. */
    _animateTransition(pageLoad: PageLoad, leavingContainer: HTMLElement, enteringContainer: HTMLElement): void {
      const onAnimationEnd = (): void => {
        if (pageLoad !== this._currentPage) return;
        Vanto.disposeTemplate(leavingContainer);
        this._onPageShown(pageLoad);
      };
      this._animations?.$onOnce({ animationend: onAnimationEnd, scope: this });
      this._animations?.startPageTransition(
        enteringContainer,
        leavingContainer,
        pageLoad.definition.animation as PageAnimation,
      );
    },

    _onPageShown(pageLoad: PageLoad): void {
      vanto.utils.CSSLoader.remove(this._formerCss.splice(0));
      this.$raiseEvent({ name: 'pageReady', pageId: pageLoad.definition.pageId });
      this.$callback(pageLoad.callback);
      if (pageLoad !== this._currentPage) return;
      this._loadPageDependencies(pageLoad, true, () => {
        pageLoad.isComplete = true;
        this.$raiseEvent({ name: 'contentChange', contentPaths: pageLoad.reader.getLazyPlaceholdersIds() });
      });
    },

    _onDefinitionChange({ pageId }: { pageId: string }): void {
      if (pageId !== this.currentPageId) return;
      this._rootModule.unloadPageModules(pageId);
      this.navigate({ pageId, url: this._navigationManager?.getUrl() ?? null, forceReload: true, replace: true });
    },

    getData(): SiteData {
      return this._data;
    },

    getPageProvider(): StartConfiguration['pageProvider'] {
      return this._startConfiguration.pageProvider;
    },

    /**
     * Fills in the defaults of a configuration and returns whether it is valid. If it is invalid, reports the given
     * message.
     */
    isConfigValid(json: object, beanName: string, message: string): boolean {
      try {
        return vanto.core.JsonValidator.normalize({ json, beanName }, true);
      } catch (error) {
        const { errors } = error as { errors: BeanError[] };
        vanto.pageEngine.utils.PageEngineUtils.logMultipleErrors(message, errors, this);
        this.$callback(this._startConfiguration.onerror, message);
        return false;
      }
    },

    /** Discards the requested page if its rendering hasn't started yet. */
    _discardNextPage(): void {
      const pageLoad = this._nextPage;
      this._nextPage = null;
      if (!pageLoad) return;
      vanto.utils.CSSLoader.remove(pageLoad.css);
      pageLoad.reader?.$dispose();
    },

    /** Releases the visible page. Its style sheets stay in the document until the next page is ready. */
    _releasePage({ css, reader }: PageLoad): void {
      this._formerCss.push(...css);
      reader.$dispose();
    },

    /**
     * Reports that a page or its lazy contents can't be loaded, unless the page has been discarded or replaced in the
     * meantime.
     */
    _onLoadError(pageLoad: PageLoad, message: string, pageId?: string | null): void {
      if (pageLoad === this._nextPage) this._discardNextPage();
      else if (pageLoad !== this._currentPage) return;
      this._reportError(message, pageId);
    },

    _reportError(message: string, pageId?: string | null): void {
      this.$logError(message, pageId);
      this.$callback(this._startConfiguration.onerror, message);
    },
  },
});
