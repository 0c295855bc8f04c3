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

/** A page on its way to the screen, and then the one shown. */
interface PageLoad {
  request: PageRequest;
  callback: Callback | null | undefined;
  /** The browser's address at the time of the request. */
  address: string | null;
  definition: PageDefinition;
  reader: vanto.pageEngine.utils.PageConfigHelper;
  /** The style sheets added for the page. */
  css: string[];
  /** Whether everything is there that the page needs to be drawn. */
  isReady: boolean;
  /** Whether its lazy contents are there, too. */
  isComplete: boolean;
}

/** Shows the pages of a site, one after the other, in an element of the document. */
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
    // With these and the style sheet, a loaded template is shown before the call that asks for it returns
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
    /** Id of the page shown. */
    currentPageId: string | null;
    _start: StartConfiguration;
    _site: vanto.pageEngine.utils.SiteConfigHelper;
    _rootModule: vanto.pageEngine.SiteRootModule;
    _data: SiteData;
    _processors: Record<string, ContentProcessor>;
    _navigationManager: vanto.pageEngine.utils.HistoryManager | vanto.pageEngine.utils.HashManager | null;
    _animations: vanto.pageEngine.utils.AnimationsManager | null;
    /** The element that receives the pages; an animated site has a second one, and they take turns. */
    _containers: HTMLElement[];
    /** Index of the one with the page shown. */
    _current: number;
    /** What was asked for last, until it is drawn. */
    _next: PageLoad | null;
    _page: PageLoad | null;
    _isDrawing: boolean;
    /** Style sheets of former pages that are still linked. */
    _formerCss: string[];
    /** Public wrappers of the modules that the page's templates were given. */
    _modulesInPage: object[];
  },
  $constructor: function () {
    this.$JsObject.constructor.call(this);
    this.currentPageId = null;
    this._navigationManager = null;
    this._animations = null;
    this._containers = [];
    this._current = 0;
    this._next = null;
    this._page = null;
    this._isDrawing = false;
    this._formerCss = [];
    this._modulesInPage = [];
  },
  $destructor: function () {
    vanto.embed.PlaceholderManager.unregister(this);
    this._start?.pageProvider.$unregisterListeners(this);
    this._navigationManager?.$dispose();
    const page = this._page;
    this._page = null;
    for (const container of this._containers) Vanto.disposeTemplate(container);
    if (this._current === 1) this._exchangeContainers();
    this._animations?.$dispose();
    this._containers[1]?.remove();
    this._dropNext();
    if (page) this._leave(page);
    vanto.utils.CSSLoader.remove([...this._formerCss, ...(this._site?.getSiteCss() ?? [])]);
    this._site?.$dispose();
    this._rootModule?.$dispose();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    ...contents,

    /** Opens the site that the page provider knows, with the page of the present address. */
    start(configuration: StartConfiguration): void {
      const { pageProvider } = configuration;
      this._start = configuration;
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
      const load = ({ moduleCtrlPrivate }: CreatedModule): void => {
        this._rootModule = moduleCtrlPrivate as vanto.pageEngine.SiteRootModule;
        this._data = this._rootModule.getData().storage;
        this._loadSite(site);
      };
      const initArgs = { appData, pageEngine: this.$interface('vanto.pageEngine.PageEngineInterface') };
      const description = { classpath: 'vanto.pageEngine.SiteRootModule', initArgs };
      vanto.templates.ModuleCtrlFactory.createModuleCtrl(description, { fn: load, scope: this });
    },

    _loadSite(site: SiteConfiguration): void {
      const utils = vanto.pageEngine.utils.PageEngineUtils;
      vanto.utils.CSSLoader.add(this._site.getSiteCss());
      const common = this._site.getCommonModulesDescription({ priority: 1 });
      const classes = this._site.getListOfContentProcessors();
      utils.addIfMissing(this._site.getNavigationManagerClass(), classes);
      if (site.animations) utils.addIfMissing('vanto.pageEngine.utils.AnimationsManager', classes);
      utils.wiseConcat(classes, utils.extractPropertyFromArrayElements(common, 'classpath'));
      const open = { fn: () => this._openSite(site), scope: this };
      Vanto.load({
        classes,
        oncomplete: () => this._rootModule.loadModules(null, { common }, open),
        onerror: () => this._reportError(this.MISSING_DEPENDENCIES),
      });
    },

    _openSite({ animations, storage }: SiteConfiguration): void {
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
      this.navigate({ url, pageId, replace: true }, this._start.oncomplete);
    },

    /**
     * Shows a page and then calls back. Only the latest request counts: what an older one still loads is given up, and
     * its caller hears nothing.
     */
    navigate(request: PageRequest, callback?: Callback | null): void {
      const { pageId, url, forceReload } = request;
      const address = this._navigationManager?.getUrl() ?? null;
      if (pageId && pageId === this.currentPageId && !forceReload) {
        // The browser tells of the address that the page itself has written; that request takes nothing back
        const isGivenUp = !!this._next && this._next.address !== url;
        if (isGivenUp) this._dropNext();
        this._navigationManager?.update(request);
        vanto.utils.Json.setValue(this._data, 'pageInfo', request);
        // Who waits for the page given up would wait for ever
        if (isGivenUp) this.$raiseEvent({ name: 'pageReady', pageId });
        this.$callback(callback);
        return;
      }
      this._dropNext();
      const load = { request, callback, address, css: [], isReady: false, isComplete: false } as Partial<PageLoad>;
      this._next = load as PageLoad;
      this._start.pageProvider.loadPageDefinition(request, {
        onsuccess: { fn: (definition: PageDefinition) => this._loadPage(load as PageLoad, definition), scope: this },
        onfailure: { fn: () => this._fail(load as PageLoad, this.PAGE_NOT_AVAILABLE, request.pageId), scope: this },
      });
    },

    _loadPage(load: PageLoad, definition: PageDefinition): void {
      if (load !== this._next) return;
      const beanName = 'vanto.pageEngine.CfgBeans.PageDefinition';
      if (!this.isConfigValid(definition, beanName, this.INVALID_PAGE_DEFINITION)) {
        if (load === this._next) this._dropNext();
        this.$callback(load.callback);
        return;
      }
      load.definition = definition;
      load.reader = new vanto.pageEngine.utils.PageConfigHelper(definition);
      const menus = this._data.appData.menus as Record<string, object>;
      for (const [name, menu] of Object.entries(load.reader.getMenus() ?? {})) {
        vanto.utils.Json.setValue(menus, name, menu);
      }
      this._loadDependencies(load, false, () => {
        load.isReady = true;
        this._draw();
      });
    },

    /** Loads what a page needs first or, after that, its lazy part; ends silently when the page is not wanted anymore. */
    _loadDependencies(load: PageLoad, isLazy: boolean, callback: () => void): void {
      const { definition, reader } = load;
      const utils = vanto.pageEngine.utils.PageEngineUtils;
      const { templates, classes, modules, css } = reader.getPageDependencies(isLazy);
      const common = this._site.getCommonModulesDescription({ priority: 2, refpaths: modules.common });
      const page = reader.getPageModulesDescriptions(modules.page);
      utils.wiseConcat(classes, utils.extractPropertyFromArrayElements(common, 'classpath'));
      vanto.utils.CSSLoader.add(css);
      load.css.push(...css);
      const isWanted = (): boolean => load === this._next || load === this._page;
      const goOn = (): void => {
        if (isWanted()) callback();
      };
      Vanto.load({
        templates,
        classes,
        oncomplete: () => {
          if (isWanted()) this._rootModule.loadModules(definition.pageId, { page, common }, { fn: goOn, scope: this });
        },
        onerror: () => this._fail(load, this.MISSING_DEPENDENCIES),
      });
    },

    /** Draws the next page once it is ready; one that gets ready while another is being drawn comes right after it. */
    _draw(): void {
      const load = this._next;
      if (!load?.isReady || this._isDrawing) return;
      this._isDrawing = true;
      this._next = null;
      try {
        this._show(load);
      } finally {
        this._isDrawing = false;
      }
      this._draw();
    },

    _show(load: PageLoad): void {
      const { request, definition } = load;
      const { pageId, url, title, animation, pageComposition } = definition;
      this.$raiseEvent({ name: 'beforePageTransition', from: this.currentPageId, to: pageId });
      if (this._page) this._leave(this._page);
      this._page = load;
      this.currentPageId = pageId;
      Object.assign(request, { url, pageId, title });
      vanto.utils.Json.setValue(this._data, 'pageData', pageComposition.pageData as object);
      vanto.utils.Json.setValue(this._data, 'pageInfo', request);
      this._modulesInPage = [];

      const leaving = this._containers[this._current];
      const other = this._containers[1 - this._current];
      // The page before may not have left yet
      if (other) Vanto.disposeTemplate(other);
      if (animation && other) this._exchangeContainers();
      else Vanto.disposeTemplate(leaving);
      const div = this._containers[this._current];
      const onDrawn = (): void => {
        if (load !== this._page) return;
        this._navigationManager?.update(request);
        if (div === leaving) this._finish(load);
        else this._animate(load, leaving, div);
      };
      const moduleCtrl = this._rootModule.$publicInterface();
      Vanto.loadTemplate({ classpath: pageComposition.template, div, moduleCtrl }, { fn: onDrawn, scope: this });
    },

    /** Shows the other element in the place of the present one. */
    _exchangeContainers(): void {
      const leaving = this._containers[this._current];
      this._current = 1 - this._current;
      this._animations?.exchange(this._containers[this._current], leaving);
    },

    /** Lets the new page take the place of the old one, each in its own element. */
    _animate(load: PageLoad, leaving: HTMLElement, entering: HTMLElement): void {
      const end = (): void => {
        if (load !== this._page) return;
        Vanto.disposeTemplate(leaving);
        this._finish(load);
      };
      this._animations?.$onOnce({ animationend: end, scope: this });
      this._animations?.startPageTransition(entering, leaving, load.definition.animation as PageAnimation);
    },

    _finish(load: PageLoad): void {
      vanto.utils.CSSLoader.remove(this._formerCss.splice(0));
      this.$raiseEvent({ name: 'pageReady', pageId: load.definition.pageId });
      this.$callback(load.callback);
      if (load !== this._page) return;
      this._loadDependencies(load, true, () => {
        load.isComplete = true;
        this.$raiseEvent({ name: 'contentChange', contentPaths: load.reader.getLazyPlaceholdersIds() });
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
      return this._start.pageProvider;
    },

    /** Completes a record by the defaults of its bean; when it is not valid, reports that. */
    isConfigValid(json: object, beanName: string, message: string): boolean {
      try {
        return vanto.core.JsonValidator.normalize({ json, beanName }, true);
      } catch (error) {
        const { errors } = error as { errors: BeanError[] };
        vanto.pageEngine.utils.PageEngineUtils.logMultipleErrors(message, errors, this);
        this.$callback(this._start.onerror, message);
        return false;
      }
    },

    /** Gives up the page that is on its way. */
    _dropNext(): void {
      const load = this._next;
      this._next = null;
      if (!load) return;
      vanto.utils.CSSLoader.remove(load.css);
      load.reader?.$dispose();
    },

    /** Lets go of the page shown; its style sheets stay until the next one is there. */
    _leave({ css, reader }: PageLoad): void {
      this._formerCss.push(...css);
      reader.$dispose();
    },

    /** Reports why a page does not come, unless another one was asked for since. */
    _fail(load: PageLoad, message: string, pageId?: string | null): void {
      if (load === this._next) this._dropNext();
      else if (load !== this._page) return;
      this._reportError(message, pageId);
    },

    _reportError(message: string, pageId?: string | null): void {
      this.$logError(message, pageId);
      this.$callback(this._start.onerror, message);
    },
  },
});
