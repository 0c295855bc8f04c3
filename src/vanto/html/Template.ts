import type { InstanceOf } from '#types/definitions';
import type { CreatedModule } from '../templates/CreatedModule';
import type { MarkupWriter, TemplateContext } from '../templates/engineTypes';
import type { TemplateConfiguration } from '../templates/TemplateConfiguration';
import type { TemplateWidgetConfiguration } from './TemplateWidgetConfiguration';

type TemplateTraitMembers = Pick<
  InstanceOf<'vanto.templates.TemplateTrait'>,
  '_loadTemplate' | '_onModuleCtrlLoad' | '__innerTplReadyCb' | '_focusHelper' | 'focus'
>;

/**
 * Fills in the defaults of a configuration, and returns whether it is valid. The class path is required even if
 * validation is disabled.
 */
function normalize(json: { classpath?: string } | null | undefined, beanName: string): boolean {
  return vanto.core.JsonValidator.normalize({ json, beanName }) && !!json?.classpath;
}

/**
 * A widget that shows a template inside another one. If the class of the inner template isn't loaded yet, the widget
 * loads it first and shows the template afterwards.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.html.Template',
  $extends: 'vanto.widgetLibs.BaseWidget',
  $dependencies: [
    'vanto.core.JsonValidator',
    'vanto.core.environment.Customizations',
    'vanto.html.beans.TemplateCfg',
    'vanto.templates.TemplateCtxt',
    'vanto.templates.TemplateTrait',
    'vanto.utils.Dom',
    'vanto.utils.Html',
  ],
  $events: {
    ElementReady: 'The template is displayed. Raised only if it was still loading when the widget was rendered.',
  },
  $statics: {
    ERROR_SUBTEMPLATE: '#ERROR IN SUBTEMPLATE#',
  },
  $fields: {} as TemplateTraitMembers & {
    _cfg: TemplateWidgetConfiguration;
    _isValid: boolean;
    _needCreatingModuleCtrl: boolean;
    _domId: string;
    _domElt: HTMLElement | null;
    /** The configuration of the inner template. Null after the widget has been disposed of. */
    _tplcfg: TemplateConfiguration | null;
    /**
     * The context that renders the inner template. Null if the template couldn't be initialised, and after the widget
     * has been disposed of.
     */
    subTplCtxt: TemplateContext | null;
    _isInitialized: boolean;
    isDiffered: boolean;
    /**
     * CSS class names for the widget's element, separated by spaces. The rules of the inner template's style sheets
     * apply only inside elements with these classes.
     */
    _cssPrefixes: string;
  },
  $constructor: function (cfg: TemplateWidgetConfiguration, context: TemplateContext, lineNumber: number): void {
    this.$BaseWidget.constructor.call(this, cfg, context, lineNumber);
    const moduleCtrl = cfg.moduleCtrl as { getData?: unknown; classpath?: string } | null | undefined;
    this._needCreatingModuleCtrl = !!moduleCtrl && !moduleCtrl.getData;
    this._isValid =
      normalize(cfg, 'vanto.html.beans.TemplateCfg.Properties') &&
      (!this._needCreatingModuleCtrl || normalize(moduleCtrl, 'vanto.templates.CfgBeans.InitModuleCtrl'));
    this._domId = cfg.id ? context.$getId(cfg.id) : this._createDynamicId();
    this._domElt = null;
    const classpath = vanto.core.environment.Customizations.getTemplateCP(cfg.classpath);
    this._tplcfg = { classpath, args: cfg.args, id: this._domId, moduleCtrl };
    this.subTplCtxt = new vanto.templates.TemplateCtxt();
    this._isInitialized = false;
    this.isDiffered = false;
    this._cssPrefixes = '';
  },
  $destructor: function (): void {
    this._domElt = null;
    this.subTplCtxt?.$dispose();
    this.subTplCtxt = null;
    this._tplcfg = null;
    this.$BaseWidget.$destructor.call(this);
  },
  $prototype: {
    $init(table: object): void {
      Object.assign(table, { ...vanto.templates.TemplateTrait.prototype, ...table });
    },

    getId(): string | undefined {
      return this._cfg.id;
    },

    writeMarkup(writer: MarkupWriter): void {
      if (!this._isValid) return;
      this._loadTemplate();
      const context = this.subTplCtxt;
      if (!context) {
        writer.write(`<div>${this.ERROR_SUBTEMPLATE}</div>`);
        return;
      }
      const { type, attributes } = this._cfg;
      const attributeList = attributes ? vanto.utils.Html.buildAttributeList(attributes) : '';
      writer.write(`<${type} id="${this._domId}"${attributeList}>`);
      if (this._isInitialized) {
        this._cssPrefixes = context.getCSSClassNames(true);
        writer.write(context.getMarkup());
      } else {
        this.isDiffered = true;
      }
      writer.write(`</${type}>`);
    },

    initWidget(): void {
      if (!this._isValid) return;
      this._domElt = vanto.utils.Dom.getElementById(this._domId);
      if (!this._domElt || !this.subTplCtxt?._cfg) return;
      if (this.isDiffered) {
        this._showDeferredTemplate(this.subTplCtxt, this._domElt);
        return;
      }
      this._addCssPrefixes(this._domElt);
      this.subTplCtxt.linkToPreviousMarkup(this._domElt);
      this.subTplCtxt?.viewReady();
    },

    /**
     * Called when the class of the inner template is loaded and any new module controller for it has been created or
     * has failed. Initialises the template and, if the widget's element is already on the page, shows the template
     * there.
     */
    _onTplLoad(created: Partial<CreatedModule>, { autoDispose }: { autoDispose?: boolean }): void {
      const { moduleCtrl, moduleCtrlPrivate } = created;
      const cfg = this._tplcfg;
      const context = this.subTplCtxt;
      const ownedControllers = autoDispose && moduleCtrlPrivate ? [moduleCtrlPrivate] : [];
      if (!cfg || !context) {
        for (const controller of ownedControllers) controller.$dispose();
        return;
      }
      Object.assign(cfg, { tplDiv: this._domElt, data: this._cfg.data, moduleCtrl, toDispose: ownedControllers });
      if (!moduleCtrl) cfg.context = this._context;
      context.parent = this._context;
      context.host = this;
      if (created.error || !context.initTemplate(cfg)) {
        context.$dispose();
        this.subTplCtxt = null;
        return;
      }
      this._isInitialized = true;
      context.dataReady();
      if (this._domElt && context._cfg) this._showDeferredTemplate(context, this._domElt);
    },

    _showDeferredTemplate(context: TemplateContext, element: HTMLElement): void {
      context.setElement(element);
      this._cssPrefixes = context.getCSSClassNames(true);
      this._addCssPrefixes(element);
      context.$onOnce({ Ready: this.__innerTplReadyCb, scope: this });
      context.$refresh();
    },

    _addCssPrefixes(element: HTMLElement): void {
      if (this._cssPrefixes) element.classList.add(...this._cssPrefixes.split(' '));
    },
  },
});
