import type { Callback, CallbackRecord } from '#types/definitions';
import { remember } from '../utils/remember';
import type { Binding } from './Binding';
import { addClassNames, flattenAttributes, selectPresent } from './boundAttributes';
import type { MarkupWriter, Section, SectionWrapper, TemplateContext } from './engineTypes';
import type { MacroRecord } from './Macro';
import type { RefreshConfiguration } from './RefreshConfiguration';
import type { HtmlAttributes, SectionConfiguration } from './SectionConfiguration';
import { type BindingListener, type Holder, sectionBindings } from './sectionBindings';
import { type Item, sectionContent } from './sectionContent';

const idPattern = /^[\w\-:.]+\+?$/;

const beanNameOf = remember((className: string) => `vanto.templates.CfgBeans.${className}Cfg`);

/** Hands out the DOM ids of sections without a name. */
let domIds: vanto.utils.IdManager;

/** A part of a template that has an element of its own, follows the data model and can be redrawn alone. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.Section',
  $dependencies: [
    'vanto.core.JsonValidator',
    'vanto.templates.CfgBeans',
    'vanto.templates.DomElementWrapper',
    'vanto.templates.DomEventWrapper',
    'vanto.templates.NavigationManager',
    'vanto.templates.SectionWrapper',
    'vanto.utils.Callback',
    'vanto.utils.Delegate',
    'vanto.utils.Dom',
    'vanto.utils.Html',
    'vanto.utils.IdManager',
    'vanto.utils.Json',
  ],
  $events: {
    beforeRemoveContent: 'The content is about to be disposed.',
    afterRemoveContent: 'The content has been disposed.',
  },
  $statics: {
    INVALID_CONFIGURATION: "Error in template '%1': invalid configuration for section id '%2'.",
    INVALID_SECTION_ID: "Error in template '%1': invalid section id '%2'.",
    SECTION_ALREADY_EXISTS: "Error in template '%1': section uses already used id '%2'.",
    WIDGET_ID_NOT_UNIQUE: 'The %1 widget with id %2 does not have a unique id',
    SECTION_BINDING_ERROR: 'Section binding failed. Inside: %1, to: %2. Section id: %3, template: %4.',
    MISSING_TO_BINDING: "Invalid Binding Configuration: 'to' is mandatory",
    INVALID_TO_BINDING: "Invalid Binding Configuration: 'to' must be a Boolean value or null",
    WIDGETCALL_ERROR: "Error in '%2' for widget '%1'.",
    SECTION_CALLBACK_ERROR: "The callback function raised an exception. Template: '%1'\nSection: '%2'\nEvent: '%3' ",
  },
  $fields: {} as {
    tplCtxt: TemplateContext;
    /** Absent while the section belongs to no template tree. */
    idMap: Map<string, Item> | null;
    parent: Section | null;
    _content: Item[];
    isRoot: boolean;
    cfgOk: boolean;
    _cfg: SectionConfiguration | null;
    /** Marks the section's element for events; sections that handle none share the mark of their template. */
    delegateId: string;
    _ownsDelegate: boolean;
    id: string | null;
    domType: string | null;
    _domId: string | null;
    /** Whether the DOM id comes from the pool. */
    _takesDomId: boolean;
    macro: MacroRecord | null;
    /** Whether the present content is live in the page. */
    _initWidgetsDone: boolean;
    _removingContent: boolean;
    _bindings: BindingListener[] | null;
    /** Where the section notes that it is busy. */
    _processing: Binding | null;
    processingLabel: string;
  },
  $onload: () => {
    domIds = new vanto.utils.IdManager('s');
  },
  $onunload: () => {
    domIds.$dispose();
  },
  $constructor: function (
    tplCtxt: TemplateContext,
    cfg: SectionConfiguration | null,
    options?: { isRoot?: boolean; ownIdMap?: boolean },
  ): void {
    this.tplCtxt = tplCtxt;
    this.idMap = options?.ownIdMap ? new Map() : null;
    this.parent = null;
    this._content = [];
    this.isRoot = !!options?.isRoot;
    this._cfg = cfg;
    this.id = null;
    this.domType = null;
    this._domId = null;
    this._takesDomId = false;
    this.macro = null;
    this._initWidgetsDone = false;
    this._removingContent = false;
    this._bindings = null;
    this._processing = null;
    this.processingLabel = '';
    this._ownsDelegate = !!(cfg?.on || cfg?.keyMap || cfg?.tableNav !== undefined);
    this.delegateId = this._ownsDelegate
      ? vanto.utils.Delegate.add({ fn: this.__onDomEvent, scope: this })
      : tplCtxt.getIdleDelegate();
    this.cfgOk = this.isRoot;
    try {
      this.cfgOk ||= this.__configure(cfg as SectionConfiguration);
    } catch (error) {
      // Only in debug mode has the configuration been checked
      this.$logError(this.INVALID_CONFIGURATION, [tplCtxt.tplClasspath, cfg?.id], error);
    }
  },
  $destructor: function (): void {
    if (this.delegateIds || this.delegateCallbacks) this.removeDelegateIdsAndCallbacks();
    if (this._ownsDelegate) vanto.utils.Delegate.remove(this.delegateId);
    const { id, idMap, parent } = this;
    if (this.isRoot) idMap?.clear();
    this.removeContent();
    if (id && idMap?.size && idMap.get(id) === this) idMap.delete(id);
    this.idMap = null;
    if (parent && !parent._removingContent) parent.removeSubSection(this);
    this.parent = null;
    for (const listener of this._bindings ?? []) {
      const { inside, to, recursive } = listener.args;
      vanto.utils.Json.removeListener(inside, to, listener, recursive);
    }
    this._processing = null;
    this.wrapper?.$dispose();
    if (this._takesDomId) domIds.releaseId(this._domId);
    if (this._refreshMgrInfo) this._refreshMgrInfo = null;
    this._cfg = null;
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    ...sectionContent,
    ...sectionBindings,

    // Templates have sections by the thousand: what most of them never need stands here and not in each

    /** Tells sections from widget entries. */
    type: 0 as const,
    /** The markup, from the writing until it is in the page. */
    html: null as string | null,
    /** What wrote the present content, unless the section's own statement did. */
    contentWriter: null as Callback | null,
    _domElt: null as HTMLElement | null,
    wrapper: null as SectionWrapper | null,
    attributes: null as HtmlAttributes | null,
    /** What the element carries of them when they follow the data model. */
    _boundAttributes: null as Map<string, string> | null,
    cssClass: undefined as string | undefined,
    keyMap: undefined as SectionConfiguration['keyMap'],
    tableNav: undefined as SectionConfiguration['tableNav'],
    /** What the event statements directly inside the section registered. */
    delegateIds: null as string[] | null,
    delegateCallbacks: null as vanto.utils.Callback[] | null,
    _on: null as Record<string, CallbackRecord> | null,
    _listenersStopped: false as boolean,
    _writingProcessing: false as boolean,
    /** The refresh that the refresh manager holds back. */
    _refreshMgrInfo: null as RefreshConfiguration | null,

    /** Takes over the configuration; false when it is refused. */
    __configure(cfg: SectionConfiguration): boolean {
      const { tplCtxt } = this;
      const { tplClasspath } = tplCtxt;
      for (const event in cfg.on) {
        if (!cfg.on[event]) continue;
        this._on ??= {};
        this._on[event] = this.$normCallback(cfg.on[event]);
      }
      const followsProcessing = !!cfg.bindProcessingTo;
      for (const name of ['id', 'cssClass'] as const) {
        if (typeof cfg[name] === 'number') cfg[name] = String(cfg[name]);
      }
      const beanName = beanNameOf(this.$class);
      if (!vanto.core.JsonValidator.normalize({ json: cfg, beanName })) {
        this.$logError(this.INVALID_CONFIGURATION, [tplClasspath, cfg.id as string]);
        return false;
      }
      let { id } = cfg;
      if (id) {
        if (!idPattern.test(id)) {
          this.$logError(this.INVALID_SECTION_ID, [tplClasspath, id]);
          return false;
        }
        if (id.endsWith('+')) {
          this._domId = Vanto.testMode ? tplCtxt.$getAutoId(id) : null;
          cfg.id = id = null;
        } else {
          this._domId = tplCtxt.$getId(id);
        }
      }
      if (!this._domId) {
        this._domId = domIds.getId();
        this._takesDomId = true;
      }
      this.id = id || `_gen_${this._domId}`;
      this.domType = cfg.type as string;
      this.processingLabel = cfg.processingLabel as string;
      if (cfg.macro) this.macro = tplCtxt.checkMacro(cfg.macro);
      if (cfg.cssClass) this.cssClass = cfg.cssClass;
      if (cfg.keyMap) this.keyMap = cfg.keyMap;
      if (cfg.tableNav !== undefined) this.tableNav = cfg.tableNav;
      for (const binding of cfg.bindRefreshTo as Binding[]) this.registerBinding(binding);
      // Without a binding of its own the section notes its state in a record that nobody else has
      if (followsProcessing) this.registerProcessing(cfg.bindProcessingTo);
      else this._processing = cfg.bindProcessingTo as Binding;
      if (cfg.attributes) this.attributes = cfg.attributes;
      const bound = cfg.bind?.attributes;
      if (bound) {
        this.attributes = selectPresent((bound.inside as Holder)[bound.to as string] as HtmlAttributes);
        this._boundAttributes = flattenAttributes(addClassNames(this.attributes, cfg.cssClass));
        this.registerBinding(bound, this.__onAttributesChange);
      }
      return true;
    },

    writeBegin(writer: MarkupWriter): void {
      if (!this.domType) return;
      const attributes = vanto.utils.Html.buildAttributeList(addClassNames(this.attributes, this.cssClass));
      const delegate = vanto.utils.Delegate.getMarkup(this.delegateId);
      writer.write(`<${this.domType}${attributes} id="${this._domId}" ${delegate}>`);
    },

    writeContent(writer: MarkupWriter): void {
      if (this.macro) writer.callMacro(this.macro);
    },

    writeEnd(writer: MarkupWriter): void {
      if (this.domType) writer.write(`</${this.domType}>`);
    },

    /** Handles an event from inside the section's element; false keeps it from the sections around. */
    __onDomEvent(event: vanto.DomEvent): unknown {
      vanto.templates.NavigationManager.handleNavigation(this.keyMap, this.tableNav, event);
      const record = this._on?.[event.type];
      if (!record) return;
      const callback = new vanto.utils.Callback(record);
      const wrapper = new vanto.templates.DomEventWrapper(event);
      try {
        return callback.call(wrapper);
      } catch (error) {
        this.$logError(this.SECTION_CALLBACK_ERROR, [this.tplCtxt.tplClasspath, this.id, event.type], error);
      } finally {
        wrapper.$dispose();
        callback.$dispose();
      }
    },

    /** Keeps what an event statement inside the section registered. */
    addDelegate(id: string | null, callback?: vanto.utils.Callback): void {
      if (id) {
        this.delegateIds ??= [];
        this.delegateIds.push(id);
      }
      if (callback) {
        this.delegateCallbacks ??= [];
        this.delegateCallbacks.push(callback);
      }
    },

    removeDelegateIdsAndCallbacks(): void {
      for (const id of this.delegateIds ?? []) vanto.utils.Delegate.remove(id);
      for (const callback of this.delegateCallbacks ?? []) callback.$dispose();
      if (this.delegateIds) this.delegateIds = null;
      if (this.delegateCallbacks) this.delegateCallbacks = null;
    },

    copyConfigurationTo(section: Section): void {
      section.id = this.id;
      section.domType = this.domType;
      section.tableNav = this.tableNav;
      section.keyMap = this.keyMap;
      section.macro = this.macro;
    },

    /** Completes a refresh of this section with what writes its content. */
    beforeRefresh(configuration: RefreshConfiguration): void {
      this._domElt = null;
      const { macro, writerCallback } = configuration;
      if (!this.macro) {
        if (macro || writerCallback) return;
        // The content of a container comes with that of the section around it
        let around = this.parent as Section;
        while (!around.macro && !around.contentWriter) around = around.parent as Section;
        configuration.writerCallback = around.contentWriter ?? { fn: around.writeContent, scope: around };
        configuration.filterSection ??= this.id as string;
        return;
      }
      if (!macro) configuration.macro = this.macro;
      else if (typeof macro === 'object' && !macro.name) {
        const { name, scope, args } = this.macro;
        Object.assign(macro, { name, scope, args: macro.args ?? args });
      }
    },

    /** Keeps a refresh until the refresh manager runs it; of several the last counts. */
    notifyRefreshPlanned(configuration: RefreshConfiguration): void {
      if (!this._refreshMgrInfo) {
        vanto.templates.RefreshManager.queue({ fn: this.__runPlannedRefresh, scope: this }, this);
      }
      this._refreshMgrInfo = configuration;
    },

    __runPlannedRefresh(): void {
      const configuration = this._refreshMgrInfo;
      if (!configuration) return;
      this._refreshMgrInfo = null;
      this.tplCtxt.$refresh(configuration);
    },

    getDom(): HTMLElement | null {
      this._domElt ??= this._domId ? vanto.utils.Dom.getElementById(this._domId) : null;
      return this._domElt;
    },

    setDom(element: HTMLElement): void {
      this._domElt = element;
    },

    getWrapper(): SectionWrapper | null {
      const element = this.getDom();
      if (!this.wrapper && element) this.wrapper = new vanto.templates.SectionWrapper(element, this);
      return this.wrapper;
    },
  },
});
