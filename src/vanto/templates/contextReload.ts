import type { Callback } from '#types/definitions';
import { defineMembers } from '../global/defineMembers';
import type { DisposeEvent } from './DisposeEvent';
import type { TemplateContext } from './engineTypes';
import type { TemplateConfiguration } from './TemplateConfiguration';

interface Controller {
  getData(): object;
}

/** The methods that replace a visible template when its class or its controller is reloaded. */
export const contextReload = defineMembers<TemplateContext>()({
  /**
   * Loads the template's class again, from `source` or else by a new download, and replaces the visible template by a
   * new instance.
   */
  $reload(source?: string | null, callback?: Callback): void {
    if (!this.getContainerDiv()) {
      this.$logError(`Could not reload template: ${this.tplClasspath}`);
      return;
    }
    const cfg = this._getReloadCfg();
    const { classpath } = cfg;
    if (source) {
      const cacheSource = (): void => {
        const { Cache } = vanto.core;
        const file = Cache.getItem('files', `${classpath.replaceAll('.', '/')}.tpl`, true);
        Object.assign(file, { status: Cache.STATUS_AVAILABLE, value: source });
      };
      vanto.templates.TemplateManager.$onOnce({ unloadTemplate: cacheSource, scope: this });
    }
    Object.assign(cfg, { reload: true, reloadByPassCache: true });
    this.$dispose();
    this._callLoadTemplate(cfg, callback);
  },

  /**
   * Returns the configuration that loads this template again in the same place. Also empties `toDispose`, so that the
   * objects in it aren't disposed of together with this template.
   */
  _getReloadCfg(): TemplateConfiguration {
    const cfg = this._cfg as TemplateConfiguration;
    const { origClasspath, classpath, width, height, printOptions, div, data, args } = cfg;
    cfg.toDispose = [];
    return {
      classpath: origClasspath || classpath,
      width,
      height,
      printOptions,
      // If a widget shows the template, reload it into the widget's own element, since `div` may contain other
      // templates, too.
      div: this.host?._domElt ?? div,
      data,
      moduleCtrl: this.moduleCtrlPrivate,
      provideContext: true,
      args,
    };
  },

  _callLoadTemplate(cfg: TemplateConfiguration, callback?: Callback): void {
    const { host, parent } = this;
    if (!vanto.utils.Dom.isInDom(cfg.div as HTMLElement)) {
      this.$callback(callback);
      return;
    }
    const onLoaded = ({ success, tplCtxt }: { success: boolean; tplCtxt: TemplateContext | null }): void => {
      if (success && tplCtxt && host) {
        const { TemplateCtxtManager } = vanto.templates;
        TemplateCtxtManager.remove(tplCtxt);
        (tplCtxt._cfg as TemplateConfiguration).isRootTemplate = false;
        TemplateCtxtManager.add(tplCtxt);
        Object.assign(tplCtxt, { host, parent });
        host.subTplCtxt = tplCtxt;
      }
      this.$callback(callback);
    };
    Vanto.loadTemplate(cfg, { fn: onLoaded, scope: this });
  },

  /**
   * Called before the template's controller is disposed of. Disposes of the template as well. If the controller is
   * being reloaded, loads the template again with the new controller.
   */
  __onModuleDispose({ reloadingObject }: DisposeEvent): void {
    const cfg = this._getReloadCfg();
    const controller = cfg.moduleCtrl as Controller | null;
    const usesControllerData = !!reloadingObject && cfg.data === controller?.getData();
    this.$dispose();
    const showReloadedTemplate = ({ object }: { object?: Controller }): void => {
      cfg.moduleCtrl = object;
      if (usesControllerData) cfg.data = object?.getData();
      this._callLoadTemplate(cfg);
    };
    reloadingObject?.$on({ objectLoaded: showReloadedTemplate, scope: this });
  },
});
