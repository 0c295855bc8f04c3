import type { AnyFunction } from '#types/definitions';
import { defineMembers } from '../global/defineMembers';
import type { TemplateObject } from './BaseCtxt';
import type { SizeConstraints } from './contextElements';
import type { TemplateContext } from './engineTypes';
import type { PublicModule } from './moduleTypes';
import type { TemplateConfiguration } from './TemplateConfiguration';

/**
 * The function that finds the private controller behind its public wrapper. The controller factory returns this
 * function only once, so it has to be stored.
 */
type FindModuleRecord = NonNullable<ReturnType<vanto.templates.ModuleCtrlFactory['__getModulePrivateInfoMethod']>>;

/**
 * The properties that are copied from a template context to its template object. `copiedMethods` lists the methods to
 * copy.
 */
const copiedProperties = ['data', 'moduleCtrl', 'flowCtrl', 'moduleRes'] as const;
const copiedMethods = [
  '$refresh',
  '$getChild',
  '$getElementById',
  '$focus',
  '$hdim',
  '$vdim',
  'getContainerScroll',
  'setContainerScroll',
  '__$writeId',
  '__$processWidgetMarkup',
  '__$beginContainerWidget',
  '$getId',
  '__$endContainerWidget',
  '__$statementOnEvent',
  '__$statementRepeater',
  '__$createView',
  '__$beginSection',
  '__$endSection',
  '__$bindAutoRefresh',
  '$setFocusedWidget',
  '$getFocusedWidget',
] as const;

/** The number for the next generated context id. */
let nextId = 0;

let findModuleRecord: FindModuleRecord | null = null;

/**
 * The methods that create the template object of a context, connect it to its data and controller, and dispose of it.
 */
export const contextSetup = defineMembers<TemplateContext>()({
  /**
   * Creates the template object and connects it to its data and controller. Returns false if the template can't be
   * shown.
   */
  initTemplate(configuration: TemplateConfiguration): boolean {
    const request = { json: configuration, beanName: 'vanto.templates.CfgBeans.InitTemplateCfg' };
    if (!vanto.core.JsonValidator.normalize(request)) return false;
    const cfg = request.json;
    const { classpath } = cfg;
    this._cfg = cfg;
    this._id = cfg.id || `tpl${nextId++}`;
    this.tplClasspath = classpath;
    const template = this.__createTemplate(classpath);
    if (!template) return false;
    cfg.macro = this.checkMacro(cfg.macro ?? { name: 'main', args: cfg.args });
    if (!this.__setDataAndController(cfg)) return false;
    vanto.templates.TemplateCtxtManager.add(this);
    if (this.data) this.__dataGround = { data: this.data };
    this.__copyMembersToTemplate(template);
    this.__listenToController(template);
    const { Layout } = vanto.templates;
    this.$setViewportWidth(Layout.realWidth(cfg.width));
    this.$setViewportHeight(Layout.realHeight(cfg.height));
    this.$setSizeCfg(template.__$width as SizeConstraints, template.__$height as SizeConstraints);
    this.__attachTemplateInfo(cfg.tplDiv);
    const initialized = template.__$initTemplate();
    this.__loadLibs(template.__$macrolibs, 'macrolibs');
    return initialized;
  },

  /**
   * Sets the template's data and module controller. If the configuration contains no controller, the parent template
   * provides the missing values. Returns false if the controller factory doesn't know the controller.
   */
  __setDataAndController(cfg: TemplateConfiguration): boolean {
    const parent = cfg.moduleCtrl ? null : cfg.context;
    this.data = cfg.data ?? parent?.data ?? null;
    this.moduleCtrl = (cfg.moduleCtrl ?? parent?.moduleCtrl ?? null) as PublicModule | null;
    if (this.moduleCtrl) {
      const factory = Vanto.getClassRef('vanto.templates.ModuleCtrlFactory');
      if (!factory) {
        this.$logError(this.MISSING_MODULE_CTRL_FACTORY, [cfg.classpath]);
      } else {
        findModuleRecord ??= factory.__getModulePrivateInfoMethod() as FindModuleRecord;
        if (!this.__setPrivateController(this.moduleCtrl, !!cfg.context)) return false;
      }
    }
    cfg.data = this.data;
    cfg.moduleCtrl = this.moduleCtrl;
    return true;
  },

  /**
   * Finds the private controller behind its public wrapper. If a parent template contains this template and `this.data`
   * belongs to a sub-module, uses the sub-module's controller instead.
   */
  __setPrivateController(moduleCtrl: PublicModule, hasParentContext: boolean): boolean {
    const findRecord = findModuleRecord as FindModuleRecord;
    let record = findRecord(moduleCtrl);
    if (record && this.data && hasParentContext) {
      const owningModule = record.moduleCtrlPrivate.getSubModuleCtrl(this.data);
      if (owningModule !== record.moduleCtrl) record = findRecord(owningModule);
    }
    if (!record) return false;
    this.moduleCtrl = record.moduleCtrl;
    this.moduleCtrlPrivate = record.moduleCtrlPrivate;
    this.moduleRes = record.moduleCtrlPrivate.getResourceSet();
    this.data ??= record.moduleCtrlPrivate.getData();
    return true;
  },

  /** Copies members of this context to the template object, where macros and template scripts can use them. */
  __copyMembersToTemplate(template: TemplateObject): void {
    for (const name of copiedProperties) template[name] = this[name];
    for (const name of copiedMethods) template[name] = (this[name] as AnyFunction).bind(this);
    const context = this;
    template.__$write = function (this: TemplateObject, value: unknown, line?: number): void {
      context.__$write(value, line, this.$classpath);
    };
  },

  __listenToController(template: TemplateObject): void {
    this.__moduleListeners = {
      '*': { fn: template.onModuleEvent as AnyFunction, scope: template },
      beforeDispose: { fn: this.__onModuleDispose, scope: this },
    };
    this.moduleCtrl?.$on(this.__moduleListeners);
  },

  __attachTemplateInfo(element: HTMLElement | null | undefined): void {
    if (!element) return;
    element.setAttribute('_template', this.tplClasspath);
    const templateInfo = {
      __template: this._tpl,
      // In debug mode, expose the private controller for inspection.
      __moduleCtrl: (Vanto.debug && this.moduleCtrlPrivate) || this.moduleCtrl,
      __data: this.data,
    };
    Object.assign(element, templateInfo);
  },

  __disposeTemplate(): void {
    const template = this._tpl;
    if (!template) return;
    try {
      for (const [event, listener] of Object.entries(this.__moduleListeners)) {
        this.moduleCtrl?.$removeListeners({ [event]: { ...listener, firstOnly: true } });
      }
    } catch (error) {
      this.$logError(this.TEMPLATE_EXCEPTION_REMOVING_LISTENERS, [this.tplClasspath], error);
    }
    try {
      template.$dispose();
    } catch (error) {
      this.$logError(this.TEMPLATE_DESTR_ERROR, [this.tplClasspath], error);
    }
    for (const name of [...copiedProperties, ...copiedMethods, '__$write']) delete template[name];
    this._tpl = null;
  },

  __releaseConfiguration(): void {
    const cfg = this._cfg;
    this._cfg = null;
    if (!cfg) return;
    const { tplDiv, div, width, height, toDispose = [] } = cfg;
    if (tplDiv) {
      tplDiv.removeAttribute('_template');
      tplDiv.removeAttribute(vanto.utils.Delegate.delegateExpando);
      Object.assign(tplDiv, { __template: null, __moduleCtrl: null, __data: null });
    }
    if (div) {
      if (typeof width === 'object' || typeof height === 'object') vanto.templates.Layout.unregisterAutoresize(div);
      // For a root template, clear the whole `div`. For any other template, clear only its own element `tplDiv`, since
      // `div` may contain other templates, too.
      vanto.utils.Dom.replaceHTML(cfg.isRootTemplate ? div : (tplDiv ?? div), '');
    }
    cfg.tplDiv = cfg.div = cfg.data = cfg.macro = null;
    for (const object of [...toDispose].reverse()) object.$dispose();
    cfg.toDispose = [];
  },
});
