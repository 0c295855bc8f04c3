import type { Callback, InstanceOf } from '#types/definitions';
import type { CreatedModule } from '../templates/CreatedModule';
import type { MarkupWriter, TemplateContext } from '../templates/engineTypes';
import type { TemplateConfiguration as ContextConfiguration } from '../templates/TemplateConfiguration';
import type { TemplateConfiguration } from './TemplateConfiguration';

type TemplateTraitMembers = Pick<
  InstanceOf<'vanto.templates.TemplateTrait'>,
  '_loadTemplate' | '_onModuleCtrlLoad' | '__innerTplReadyCb' | '_focusHelper' | 'focus'
>;

/**
 * Embeds a template in another one. If the embedded template has to be loaded first, shows a loading indicator in its
 * place.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.widgets.Template',
  $extends: 'vanto.widgets.container.Container',
  $dependencies: [
    'vanto.core.environment.Customizations',
    'vanto.templates.CfgBeans',
    'vanto.templates.ModuleCtrlFactory',
    'vanto.templates.TemplateCtxt',
    'vanto.templates.TemplateTrait',
    'vanto.utils.Dom',
  ],
  $events: {
    ElementReady: 'The template is displayed completely.',
  },
  $statics: {
    ERROR_SUBTEMPLATE: '#ERROR IN SUBTEMPLATE#',
    ERROR_LOADING: '#ERROR WHILE LOADING TEMPLATE#',
  },
  $fields: {} as TemplateTraitMembers & {
    _cfg: TemplateConfiguration;
    /** The element that contains the embedded template. It is inside the widget's own element. */
    _subTplDiv: HTMLElement | null;
    subTplCtxt: TemplateContext | null;
    _needCreatingModuleCtrl: boolean;
    /**
     * The configuration of the embedded template. Null if the template couldn't be loaded or initialised, and after the
     * widget has been disposed of.
     */
    _tplcfg: ContextConfiguration | null;
    /**
     * Called with `success: true` when the embedded template is displayed, or with `success: false` if it can't be
     * loaded or initialised.
     */
    tplLoadCallback: Callback | null;
  },
  $constructor: function (cfg: TemplateConfiguration, context: TemplateContext, lineNumber: number): void {
    this.$Container.constructor.call(this, cfg, context, lineNumber);
    const { moduleCtrl, defaultTemplate, args, id, width, height, xForceScrollbar, yForceScrollbar } = this._cfg;
    this._directInit = true;
    this._defaultMargin = 0;
    this._subTplDiv = null;
    this.subTplCtxt = null;
    this.tplLoadCallback = null;
    this._needCreatingModuleCtrl = !!moduleCtrl && !('getData' in moduleCtrl);
    if (this._needCreatingModuleCtrl) {
      const beanName = 'vanto.templates.CfgBeans.InitModuleCtrl';
      this._cfgOk = vanto.core.JsonValidator.validateCfg(beanName, moduleCtrl) && this._cfgOk;
    }
    if (width !== -1) this._cssClassNames += xForceScrollbar ? ' xOverflowXScroll' : ' xOverflowXAuto';
    if (height !== -1) this._cssClassNames += yForceScrollbar ? ' xOverflowYScroll' : ' xOverflowYAuto';
    const classpath = vanto.core.environment.Customizations.getTemplateCP(defaultTemplate);
    this._tplcfg = { classpath, args, id: this._domId, originalId: id };
  },
  $destructor: function (): void {
    this.removeDelegation();
    this._subTplDiv = null;
    this.subTplCtxt?.$dispose();
    this.subTplCtxt = null;
    this.tplLoadCallback = null;
    this._discardTemplateConfiguration();
    this.$Container.$destructor.call(this);
  },
  $prototype: {
    $init(table: object): void {
      Object.assign(table, { ...vanto.templates.TemplateTrait.prototype, ...table });
    },

    _checkCfgConsistency(): void {
      const { moduleCtrl, width = -1, height = -1, printOptions, baseTabIndex } = this._cfg;
      Object.assign(this._tplcfg as ContextConfiguration, {
        moduleCtrl: this._needCreatingModuleCtrl ? null : moduleCtrl,
        ...(width > -1 && { width }),
        ...(height > -1 && { height }),
        printOptions,
        baseTabIndex,
      });
    },

    _widgetMarkup(writer: MarkupWriter): void {
      this._loadTemplate(() => this._errorWhileLoadingTemplate());
      const context = this.subTplCtxt;
      if (context) {
        const classNames = context.getCSSClassNames();
        writer.write(`<div class="${classNames}">${context.getMarkup() || this.ERROR_SUBTEMPLATE}</div>`);
      } else if (this._tplcfg) {
        this.isDiffered = true;
        writer.write('<div class="xLDI"></div>');
      } else {
        writer.write(`<div>${this.ERROR_SUBTEMPLATE}</div>`);
      }
    },

    /**
     * Called when the embedded template is loaded. Initialises the template and, if the widget is already on the page,
     * displays it there.
     */
    _onTplLoad({ moduleCtrl, moduleCtrlPrivate }: Partial<CreatedModule>, options: { autoDispose?: boolean }): void {
      const toDispose = options.autoDispose && moduleCtrlPrivate ? [moduleCtrlPrivate] : [];
      const cfg = this._tplcfg;
      if (!cfg) {
        for (const controller of toDispose) controller.$dispose();
        return;
      }
      const { data } = this._cfg;
      const hostProperties = {
        tplDiv: this._subTplDiv,
        div: this._domElt,
        context: this._context,
        isRootTemplate: false,
      };
      Object.assign(cfg, hostProperties, { data, moduleCtrl, toDispose });
      const context = new vanto.templates.TemplateCtxt();
      context.parent = this._context;
      context.host = this;
      if (!context.initTemplate(cfg)) {
        context.$dispose();
        this._errorWhileLoadingTemplate();
        return;
      }
      this.subTplCtxt = context;
      context.dataReady();
      if (this._subTplDiv && context._cfg) this._showDeferredTemplate(context, this._subTplDiv);
    },

    _init(): void {
      const element = vanto.utils.Dom.getDomElementChild(this._domElt, 0) as HTMLElement;
      const context = this.subTplCtxt;
      this._subTplDiv = element;
      if (this.isDiffered) {
        // The embedded template wasn't loaded yet when the widget's markup was written. If it has been loaded since
        // then, show it now. If loading has failed, show an error.
        if (context) this._showDeferredTemplate(context, element);
        else if (!this._tplcfg) this._showLoadingError(element);
        return;
      }
      if (!context) return;
      context.linkToPreviousMarkup(element);
      this.$callback(this.tplLoadCallback, { success: true, templateCtxt: context });
      context.viewReady();
      if (context.isReady()) return;
      this.isDiffered = true;
      context.$on({ Ready: this._onInnerTemplateReady, scope: this });
    },

    /** Called when the embedded template is displayed completely, including content that it had to load itself. */
    _onInnerTemplateReady(): void {
      this.isDiffered = false;
      this.$raiseEvent('ElementReady');
    },

    _showDeferredTemplate(context: TemplateContext, element: HTMLElement): void {
      context.setElement(element);
      element.className = context.getCSSClassNames();
      const notifyLoaded = (): void => {
        this.$callback(this.tplLoadCallback, { success: true, templateCtxt: context });
      };
      context.$onOnce({ Ready: this.__innerTplReadyCb, SectionRefreshed: notifyLoaded, scope: this });
      context.$refresh();
    },

    _errorWhileLoadingTemplate(): void {
      this._discardTemplateConfiguration();
      if (this._subTplDiv) this._showLoadingError(this._subTplDiv);
      this.$callback(this.tplLoadCallback, { success: false });
    },

    /**
     * Shows an error message in place of the template. Raises `ElementReady` so that the enclosing template doesn't
     * wait for the embedded one any longer.
     */
    _showLoadingError(element: HTMLElement): void {
      element.className = 'xTplContent';
      vanto.utils.Dom.replaceHTML(element, this.ERROR_LOADING);
      this.isDiffered = false;
      this.$raiseEvent('ElementReady');
    },

    _discardTemplateConfiguration(): void {
      const controllers = this._tplcfg?.toDispose ?? [];
      this._tplcfg = null;
      for (const controller of controllers) controller.$dispose();
    },

    getDomElt(): HTMLElement | null {
      return this.getDom();
    },
  },
});
