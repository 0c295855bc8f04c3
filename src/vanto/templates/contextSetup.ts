import type { AnyFunction } from '#types/definitions';
import { members } from '../global/members';
import type { TemplateObject } from './BaseCtxt';
import type { SizeConstraints } from './contextElements';
import type { TemplateContext } from './engineTypes';
import type { PublicModule } from './moduleTypes';
import type { TemplateConfiguration } from './TemplateConfiguration';

/** The way from a controller to its record, which the factory hands out once. */
type FindController = NonNullable<ReturnType<vanto.templates.ModuleCtrlFactory['__getModulePrivateInfoMethod']>>;

/** What a template object receives from its context as its own members. */
const dataMembers = ['data', 'moduleCtrl', 'flowCtrl', 'moduleRes'] as const;
const operations = [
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

/** Number of the next context without an id of its own. */
let nextId = 0;

let findController: FindController | null = null;

/** How a context makes its template object, gives it data and a controller, and lets go of them. */
export const contextSetup = members<TemplateContext>()({
  /** Creates the template object and gives it its data and controller; false when it cannot be shown. */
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
    if (!this.__bindController(cfg)) return false;
    vanto.templates.TemplateCtxtManager.add(this);
    if (this.data) this.__dataGround = { data: this.data };
    this.__equipTemplate(template);
    this.__listenToController(template);
    const { Layout } = vanto.templates;
    this.$setViewportWidth(Layout.realWidth(cfg.width));
    this.$setViewportHeight(Layout.realHeight(cfg.height));
    this.$setSizeCfg(template.__$width as SizeConstraints, template.__$height as SizeConstraints);
    this.__markElement(cfg.tplDiv);
    const initialized = template.__$initTemplate();
    this.__loadLibs(template.__$macrolibs, 'macrolibs');
    return initialized;
  },

  /** Takes over the template's data and the controller that owns them; false for a controller the factory does not know. */
  __bindController(cfg: TemplateConfiguration): boolean {
    const parent = cfg.moduleCtrl ? null : cfg.context;
    this.data = cfg.data ?? parent?.data ?? null;
    this.moduleCtrl = (cfg.moduleCtrl ?? parent?.moduleCtrl ?? null) as PublicModule | null;
    if (this.moduleCtrl) {
      const factory = Vanto.getClassRef('vanto.templates.ModuleCtrlFactory');
      if (!factory) {
        this.$logError(this.MISSING_MODULE_CTRL_FACTORY, [cfg.classpath]);
      } else {
        findController ??= factory.__getModulePrivateInfoMethod() as FindController;
        if (!this.__findPrivateController(this.moduleCtrl, !!cfg.context)) return false;
      }
    }
    cfg.data = this.data;
    cfg.moduleCtrl = this.moduleCtrl;
    return true;
  },

  /** Finds the controller behind the wrapper; inside another template, the sub-module that owns the data comes first. */
  __findPrivateController(moduleCtrl: PublicModule, isInside: boolean): boolean {
    const find = findController as FindController;
    let record = find(moduleCtrl);
    if (record && this.data && isInside) {
      const owner = record.moduleCtrlPrivate.getSubModuleCtrl(this.data);
      if (owner !== record.moduleCtrl) record = find(owner);
    }
    if (!record) return false;
    this.moduleCtrl = record.moduleCtrl;
    this.moduleCtrlPrivate = record.moduleCtrlPrivate;
    this.moduleRes = record.moduleCtrlPrivate.getResourceSet();
    this.data ??= record.moduleCtrlPrivate.getData();
    return true;
  },

  /** Gives the template object what its macros and script use of this context. */
  __equipTemplate(template: TemplateObject): void {
    for (const name of dataMembers) template[name] = this[name];
    for (const name of operations) template[name] = (this[name] as AnyFunction).bind(this);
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

  __markElement(element: HTMLElement | null | undefined): void {
    if (!element) return;
    element.setAttribute('_template', this.tplClasspath);
    const marks = {
      __template: this._tpl,
      // The controller itself is for those who debug
      __moduleCtrl: (Vanto.debug && this.moduleCtrlPrivate) || this.moduleCtrl,
      __data: this.data,
    };
    Object.assign(element, marks);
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
    for (const name of [...dataMembers, ...operations, '__$write']) delete template[name];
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
      // Other templates may stand beside one that is not a root
      vanto.utils.Dom.replaceHTML(cfg.isRootTemplate ? div : (tplDiv ?? div), '');
    }
    cfg.tplDiv = cfg.div = cfg.data = cfg.macro = null;
    for (const object of [...toDispose].reverse()) object.$dispose();
    cfg.toDispose = [];
  },
});
