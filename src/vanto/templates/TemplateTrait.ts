import type { Callback, JsObject } from '#types/definitions';
import type { CreatedModule } from './CreatedModule';
import type { TemplateContext } from './engineTypes';
import type { ModuleDescription } from './ModuleDescription';
import type { TemplateConfiguration } from './TemplateConfiguration';

/** What the widgets that show a template inside another one have in common; their classes copy these members. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.TemplateTrait',
  /** What the widgets have of their own. */
  $fields: {} as {
    _cfg: { moduleCtrl?: ModuleDescription | JsObject | null };
    /** What the template is set up with; none after the widget's disposal. */
    _tplcfg: TemplateConfiguration | null;
    _needCreatingModuleCtrl: boolean;
    subTplCtxt: TemplateContext | null;
    /** True while the template is still on its way. */
    isDiffered: boolean;
    _onTplLoad(created: Partial<CreatedModule>, options: { autoDispose?: boolean }): void;
  },
  $prototype: {
    /** Loads the template, and the class of the module controller that is to be made for it. */
    _load(onerror?: () => void): void {
      const classes = this._needCreatingModuleCtrl
        ? ['vanto.templates.ModuleCtrlFactory', (this._cfg.moduleCtrl as ModuleDescription).classpath]
        : [];
      const templates = [(this._tplcfg as TemplateConfiguration).classpath];
      Vanto.load({ classes, templates, oncomplete: { fn: this._onModuleCtrlLoad, scope: this }, onerror });
    },

    /** Goes on with the template's own module controller, which is made where there is only its description. */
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

    /** Called when a template that came late is displayed. */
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

    /** Focuses inside the template, as soon as it is displayed; the callback learns when nothing there takes the focus. */
    focus(ids?: string[] | null, callback?: Callback): boolean {
      if (this.subTplCtxt && !this.isDiffered) return this._focusHelper(ids);
      const focusLate = (): void => {
        if (!this._focusHelper(ids)) this.$callback(callback);
      };
      this.$onOnce({ ElementReady: focusLate, scope: this });
      return true;
    },
  },
});
