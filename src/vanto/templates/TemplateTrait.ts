import type { Callback, JsObject } from '#types/definitions';
import type { CreatedModule } from './CreatedModule';
import type { TemplateContext } from './engineTypes';
import type { ModuleDescription } from './ModuleDescription';
import type { TemplateConfiguration } from './TemplateConfiguration';

/**
 * The common members of all widgets that show an embedded template. The widget classes copy them to their prototypes.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.TemplateTrait',
  /** The members that are used here but defined by each widget class. */
  $fields: {} as {
    _cfg: { moduleCtrl?: ModuleDescription | JsObject | null };
    /** The configuration of the embedded template. Null after the widget has been disposed of. */
    _tplcfg: TemplateConfiguration | null;
    _needCreatingModuleCtrl: boolean;
    subTplCtxt: TemplateContext | null;
    /** True while the embedded template is loading and not yet displayed. */
    isDiffered: boolean;
    _onTplLoad(created: Partial<CreatedModule>, options: { autoDispose?: boolean }): void;
  },
  $prototype: {
    /**
     * Loads the class of the embedded template. If a module controller has to be created for the template, also loads
     * the classes needed for that.
     */
    _loadTemplate(onerror?: () => void): void {
      const classes = this._needCreatingModuleCtrl
        ? ['vanto.templates.ModuleCtrlFactory', (this._cfg.moduleCtrl as ModuleDescription).classpath]
        : [];
      const templates = [(this._tplcfg as TemplateConfiguration).classpath];
      Vanto.load({ classes, templates, oncomplete: { fn: this._onModuleCtrlLoad, scope: this }, onerror });
    },

    /**
     * Called when the classes are loaded. Passes the template's module controller to `_onTplLoad`, and creates the
     * controller first if necessary.
     */
    _onModuleCtrlLoad(): void {
      if (!this._tplcfg) return;
      if (!this._needCreatingModuleCtrl) {
        const moduleCtrl = this._tplcfg.moduleCtrl as CreatedModule['moduleCtrl'];
        this._onTplLoad({ moduleCtrl }, { autoDispose: false });
        return;
      }
      const description = this._cfg.moduleCtrl as ModuleDescription;
      const args = { autoDispose: description.autoDispose };
      const callback = { fn: this._onTplLoad, scope: this, args };
      vanto.templates.ModuleCtrlFactory.createModuleCtrl(description, callback);
    },

    /** Called when the embedded template is displayed, if it was still loading when the widget was rendered. */
    __innerTplReadyCb(): void {
      this.subTplCtxt?.viewReady();
      this.isDiffered = false;
      this.$raiseEvent('ElementReady');
    },

    _focusHelper(ids?: string[] | null): boolean {
      if (!ids?.length) return this.subTplCtxt?.$focusFromParent() ?? false;
      this.subTplCtxt?.$focus(ids);
      return true;
    },

    /**
     * Moves the focus into the embedded template, or waits until the template is displayed. After such a wait, the
     * callback is called if no `ids` are given and the template has no element to focus.
     */
    focus(ids?: string[] | null, callback?: Callback): boolean {
      if (this.subTplCtxt && !this.isDiffered) return this._focusHelper(ids);
      const focusWhenReady = (): void => {
        if (!this._focusHelper(ids)) this.$callback(callback);
      };
      this.$onOnce({ ElementReady: focusWhenReady, scope: this });
      return true;
    },
  },
});
