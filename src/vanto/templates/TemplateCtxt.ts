import type { AnyFunction, Callback, CallbackRecord } from '#types/definitions';
import { contextElements, type SizeObject } from './contextElements';
import { contextMarkup } from './contextMarkup';
import { contextReload } from './contextReload';
import { contextSections } from './contextSections';
import { contextSetup } from './contextSetup';
import type { MarkupWriter, Section, TemplateContext } from './engineTypes';
import { getGlobalStyleClasspaths } from './globalStyles';
import type { Macro } from './Macro';
import type { ModuleController, PublicModule } from './moduleTypes';
import type { RefreshConfiguration } from './RefreshConfiguration';
import type { TemplateConfiguration } from './TemplateConfiguration';
import type { Widget } from './Widget';

const hookErrors = {
  $dataReady: 'DATA_READY_EXCEPTION',
  $viewReady: 'VIEW_READY_EXCEPTION',
  $displayReady: 'DISPLAY_READY_EXCEPTION',
  $beforeRefresh: 'BEFORE_REFRESH_EXCEPTION',
  $afterRefresh: 'AFTER_REFRESH_EXCEPTION',
} as const;

/** A displayed instance of a template class, with its data, its controller and its sections. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.TemplateCtxt',
  $extends: 'vanto.templates.BaseCtxt',
  $implements: ['vanto.templates.ITemplate', 'vanto.templates.ITemplateCtxt'],
  $dependencies: [
    'vanto.core.JsonValidator',
    'vanto.templates.CSSMgr',
    'vanto.templates.CfgBeans',
    'vanto.templates.DomElementWrapper',
    'vanto.templates.Layout',
    'vanto.templates.MarkupWriter',
    'vanto.templates.RefreshManager',
    'vanto.templates.TemplateCtxtManager',
    'vanto.templates.TemplateManager',
    'vanto.templates.View',
    'vanto.utils.Delegate',
    'vanto.utils.Dom',
    'vanto.utils.DomOverlay',
    'vanto.utils.Json',
    'vanto.utils.String',
  ],
  $events: {
    Ready: 'The markup of the template and of all templates inside it is in the page.',
  },
  $statics: {
    MISSING_MODULE_CTRL_FACTORY:
      'Template %1 cannot be initialized without vanto.templates.ModuleCtrlFactory, make sure it is loaded',
    DATA_READY_EXCEPTION: 'Error in template %1: an exception happened in $dataReady.',
    VIEW_READY_EXCEPTION: 'Error in template %1: an exception happened in $viewReady.',
    DISPLAY_READY_EXCEPTION: 'Error in template %1: an exception happened in $displayReady.',
    BEFORE_REFRESH_EXCEPTION: 'Error in template %1: an exception happened in $beforeRefresh.',
    AFTER_REFRESH_EXCEPTION: 'Error in template %1: an exception happened in $afterRefresh.',
    TEMPLATE_NOT_READY_FOR_REFRESH:
      "Error in template '%1': the $refresh method was called, but the template is not yet ready to be refreshed.",
    ALREADY_REFRESHING:
      '$refresh was called while another refresh is happening on the same template (%1). This is not allowed. Please check bindings.',
    INVALID_STATE_FOR_REFRESH:
      "Error in template '%1': calling $refresh while the template is being refreshed is not allowed.",
    FOCUS_FAILURE:
      "Focus failure: widget/element with id '%1' in '%2' does not exist or it is not yet ready for focus.",
    TEMPLATE_EXCEPTION_REMOVING_LISTENERS: "Error in template '%1' while removing module or flow listeners.",
    GET_DOM_ID_DEPRECATED:
      'The TemplateCtxt.getDomId() method became private. You should probably use $getId() instead.',
    WIDGET_LIBRARY_NOT_FOUND: "Error in template '%2': widget library '%1' was not found.",
    VAR_NULL_OR_UNDEFINED: 'Template %2 \nLine %1: expression is null or undefined.',
    SECTION_MACRO_MISUSED:
      'Template %1 \nline %2: section statement must either be a container or have a non-null macro property.',
    SECTION_MISSING_ID: 'Template %1 \nline %2: A section used as a container must have an id.',
    SECTION_BINDING_ERROR_SINGLE_VAR:
      'line %1: Cannot bind section to single variable except data. Binding must be something like container.parameter',
    BINDREFRESHTO_STATEMENT_DEPRECATED:
      'Template %1 \nline %2: the {bindRefreshTo} statement is deprecated; use the bindRefreshTo property of {section} instead.',
    SECTION_OUTPUT_NOT_FOUND: "Error while refreshing template '%1': output section '%2' was not found.",
    DEPRECATED_FILTER_SECTION: "Template %1 : '%2' is deprecated. Please use 'section' with the section id",
  },
  $fields: {} as {
    _cfg: TemplateConfiguration | null;
    /** The markup writer. Null unless the template is being rendered. */
    _out: MarkupWriter | null;
    _mainSection: Section | null;
    _noopDelegateId: string | null;
    _id: string;
    _prefixIds: Map<string, number>;
    tplClasspath: string;
    /** The context of the enclosing template. */
    parent?: TemplateContext | null;
    /** The widget in the enclosing template that shows this template. */
    host?: Widget;
    /** Called if the template is disposed of before it has been rendered for the first time. */
    onDispose?: () => void;

    data: object | null;
    /** A record that contains `data`, for sections that are bound to `data` as a whole. */
    __dataGround: { data: object | null } | null;
    moduleCtrl: PublicModule | null;
    moduleCtrlPrivate: ModuleController | null;
    moduleRes: Record<string, unknown> | null;
    __moduleListeners: Record<string, CallbackRecord>;
    _persistentStorage: Record<string | number, unknown> | null;

    _refreshing: boolean;
    _ready: boolean;
    /** The widgets from the latest rendering whose content is still loading. */
    _differed: Widget[] | null;
    _focusedWidgetPath: string[];
    _width: SizeObject;
    _height: SizeObject;

    /**
     * The element wrappers that template scripts have received. They are disposed of when the template is refreshed or
     * removed.
     */
    __wrappers: vanto.templates.DomElementWrapper[];
    __loadingOverlays: number[];
    __loadingOverlaysSection: Map<string, number[]>;
    _cssClasses: string[] | null;
    _globalCssDepsLoaded: boolean;
  },
  $constructor: function (): void {
    this.$BaseCtxt.constructor.call(this);
    this._out = null;
    this._mainSection = null;
    this._noopDelegateId = null;
    this._prefixIds = new Map();
    this.data = null;
    this.__dataGround = null;
    this.moduleCtrl = null;
    this.moduleCtrlPrivate = null;
    this.moduleRes = null;
    this.__moduleListeners = {};
    this._persistentStorage = null;
    this._refreshing = false;
    this._ready = false;
    this._differed = null;
    this._focusedWidgetPath = [];
    this._width = {};
    this._height = {};
    this.__wrappers = [];
    this.__loadingOverlays = [];
    this.__loadingOverlaysSection = new Map();
    this._cssClasses = null;
    this._globalCssDepsLoaded = false;
  },
  $destructor: function (): void {
    vanto.templates.TemplateCtxtManager.remove(this);
    this.__releaseStyles();
    if (this.__dataGround) vanto.utils.Json.setValue(this.__dataGround, 'data', null);
    this.__dataGround = null;
    this.__disposeLoadingOverlays(null);
    this.__disposeWrappers();
    this.__disposeTemplate();
    this._mainSection?.$dispose();
    this._mainSection = null;
    if (this._noopDelegateId) vanto.utils.Delegate.remove(this._noopDelegateId);
    // Clear the id, since this destructor can run twice: first when the controller is disposed of, and then when the
    // widget that shows the template is disposed of.
    this._noopDelegateId = null;
    this.__releaseConfiguration();
    this.data = null;
    this.moduleRes = null;
    this.moduleCtrl = null;
    this.moduleCtrlPrivate = null;
    this.$BaseCtxt.$destructor.call(this);
    const { onDispose } = this;
    this.onDispose = undefined;
    onDispose?.();
  },
  $prototype: {
    ...contextMarkup,
    ...contextElements,
    ...contextSections,
    ...contextReload,
    ...contextSetup,

    // These members are part of the template interfaces. They are always null, since the framework has no flow
    // controllers.
    flowCtrl: null,
    flowCtrlPrivate: null,

    /** Calls a hook of the template or its script, if it is defined. */
    __runHook(name: keyof typeof hookErrors, configuration?: RefreshConfiguration): void {
      const template = this._tpl;
      try {
        (template?.[name] as AnyFunction | undefined)?.call(template, configuration);
      } catch (error) {
        this.$logError(this[hookErrors[name]], [this.tplClasspath], error);
      }
    },

    dataReady(): void {
      this.__runHook('$dataReady');
    },

    viewReady(): void {
      this.__runHook('$viewReady');
    },

    displayReady(): void {
      this.__runHook('$displayReady');
    },

    beforeRefresh(configuration?: RefreshConfiguration): void {
      this.__runHook('$beforeRefresh', configuration);
    },

    afterRefresh(configuration?: RefreshConfiguration): void {
      this.__runHook('$afterRefresh', configuration);
    },

    /**
     * Refreshes the template or one of its sections. If refreshes are suspended, this happens when they are resumed.
     */
    $refresh(configuration?: RefreshConfiguration): void {
      const cfg = this._cfg;
      if (!cfg) return;
      const { CSSMgr, RefreshManager } = vanto.templates;
      // While the refresh manager runs postponed refreshes, its `stop` method has no effect. So check here whether this
      // template is already being refreshed, and postpone the new refresh if it is.
      const isAlreadyRefreshing = RefreshManager.isResuming() && (this._refreshing || this._out);
      if (RefreshManager.isStopped() || isAlreadyRefreshing) {
        this.__queueRefresh(configuration);
        return;
      }
      if (!cfg.tplDiv) {
        this.$logError(this.TEMPLATE_NOT_READY_FOR_REFRESH, [this.tplClasspath]);
        return;
      }
      if (this._refreshing) this.$logError(this.ALREADY_REFRESHING, [this.tplClasspath]);
      const request = { json: configuration ?? {}, beanName: 'vanto.templates.CfgBeans.RefreshCfg' };
      vanto.core.JsonValidator.normalize(request);
      this._refreshing = true;
      RefreshManager.stop();
      let section: Section | null;
      try {
        CSSMgr.stop();
        try {
          this.beforeRefresh(request.json);
          // Stop if the `$beforeRefresh` hook has opened another page, which disposes of this template.
          if (!this._cfg) return;
          const { filterSection, outputSection, section: id, macro } = request.json;
          section = this.getRefreshedSection({ filterSection, outputSection, section: id, macro });
          this.__disposeLoadingOverlays(section?.id ?? null);
          if (section && !section.id) this.__disposeWrappers();
        } finally {
          CSSMgr.resume();
        }
        if (section) this.insertSection(section);
      } finally {
        this._refreshing = false;
        RefreshManager.resume();
      }
      if (!section) return;
      this.afterRefresh(request.json);
      this.$raiseEvent({ name: 'SectionRefreshed', sectionID: section.id });
    },

    __queueRefresh(configuration?: RefreshConfiguration): void {
      const id = configuration?.section || configuration?.outputSection || configuration?.filterSection;
      const section = id && this._mainSection?.getSectionById(id);
      if (section) section.notifyRefreshPlanned(configuration);
      else vanto.templates.RefreshManager.queue({ fn: this.$refresh, args: configuration, scope: this }, this);
    },

    /**
     * Returns the delegate id of an event handler that does nothing. All sections without event handlers share it,
     * since a table can have such a section in each row.
     */
    getNoopDelegateId(): string {
      this._noopDelegateId ??= vanto.utils.Delegate.add({ fn: Vanto.empty, scope: this });
      return this._noopDelegateId;
    },

    /**
     * Renders this template inside another one. The returned markup becomes part of the enclosing template's markup.
     */
    getMarkup(macro?: Macro, filterSection?: string): string {
      const writerCallback = { fn: this._callMacro, args: macro, scope: this };
      this._mainSection = this.createSection(writerCallback, { filterSection, ownIdMap: true });
      return this._mainSection?.html ?? '';
    },

    /** Sets the element that shows this template inside the enclosing template. */
    setElement(element: HTMLElement): void {
      Object.assign(this._cfg as TemplateConfiguration, { tplDiv: element, div: element.parentElement });
      this.__attachTemplateInfo(element);
    },

    /**
     * Called when the markup returned by `getMarkup` is in the page. Connects this template to the element that
     * contains the markup.
     */
    linkToPreviousMarkup(element: HTMLElement): void {
      if (!this._mainSection) return;
      this.setElement(element);
      this.insertSection(this._mainSection, true);
      this.afterRefresh();
      this.$raiseEvent({ name: 'SectionRefreshed', sectionID: null });
    },

    /** Loads the template's style sheets, and returns the class names for its container. */
    getCSSClassNames(onlyPrefixes?: boolean): string {
      const { CSSMgr } = vanto.templates;
      if (!this._cssClasses) {
        if (this._cfg?.isRootTemplate) {
          CSSMgr.loadWidgetDependencies('vanto.templates.Template', getGlobalStyleClasspaths());
          this._globalCssDepsLoaded = true;
        }
        this._cssClasses = CSSMgr.loadDependencies(this);
      }
      if (onlyPrefixes) return this._cssClasses.join(' ');
      const classNames = ['xTplContent', ...this._cssClasses].join(' ');
      return vanto.core.TplClassLoader.addPrintOptions(classNames, this._cfg?.printOptions);
    },

    getCSSDependencies(): string[] {
      return this._tpl?.$css ?? [];
    },

    isReady(): boolean {
      return this._ready;
    },

    getContainerDiv(): HTMLElement | null {
      return this._cfg?.div ?? null;
    },

    getOriginalId(): string | undefined {
      return this._cfg?.originalId;
    },

    /**
     * Returns a record for values that are kept when the template is reloaded. This works only if the template has
     * data, because the record is stored there.
     */
    getPersistentStorage(): Record<string | number, unknown> {
      if (!this._persistentStorage) {
        const data = this.data as Record<string, Record<string, unknown>> | null;
        const key = `${Vanto.FRAMEWORK_PREFIX}persist::${this.tplClasspath}`;
        if (data) data[key] ??= {};
        this._persistentStorage = data?.[key] ?? {};
      }
      return this._persistentStorage;
    },

    evalCallback(callback: Callback, argument?: unknown, message?: string): unknown {
      return this._tpl?.$callback(callback, argument, message);
    },

    /**
     * Called when a loading overlay has been added to or removed from the template or one of its sections. Records the
     * visible overlays, so that a refresh can remove them.
     */
    registerProcessingIndicator(show: boolean, overlay: number, sectionId?: string): void {
      if (!this.$assert(1200, overlay !== null && overlay !== undefined)) return;
      const existingOverlays = sectionId
        ? (this.__loadingOverlaysSection.get(sectionId) ?? [])
        : this.__loadingOverlays;
      const overlays = existingOverlays.filter((other) => other !== overlay);
      if (show) overlays.push(overlay);
      if (sectionId) this.__loadingOverlaysSection.set(sectionId, overlays);
      else this.__loadingOverlays = overlays;
    },

    refreshProcessingIndicator(): void {
      this._mainSection?.refreshProcessingIndicator(true);
    },

    /**
     * Removes the loading overlays of the template and of the given section, or of all sections if `sectionId` is null.
     */
    __disposeLoadingOverlays(sectionId: string | null): void {
      const overlaysBySection = this.__loadingOverlaysSection;
      if (this.__loadingOverlays.length === 0 && overlaysBySection.size === 0) return;
      const sectionIds = sectionId ? [sectionId] : [...overlaysBySection.keys()];
      const overlays = [...this.__loadingOverlays, ...sectionIds.flatMap((id) => overlaysBySection.get(id) ?? [])];
      if (overlays.length > 0) vanto.utils.DomOverlay.disposeOverlays(overlays);
      this.__loadingOverlays = [];
      for (const id of sectionIds) overlaysBySection.delete(id);
    },

    __disposeWrappers(): void {
      const wrappers = this.__wrappers;
      this.__wrappers = [];
      for (const wrapper of wrappers) wrapper.$dispose();
    },

    __releaseStyles(): void {
      const { CSSMgr } = vanto.templates;
      if (this._cssClasses) CSSMgr.unloadDependencies(this);
      if (this._globalCssDepsLoaded)
        CSSMgr.unloadWidgetDependencies('vanto.templates.Template', getGlobalStyleClasspaths());
      this._cssClasses = null;
      this._globalCssDepsLoaded = false;
    },
  },
});
