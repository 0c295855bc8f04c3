import type { Callback } from '#types/definitions';
import { members } from '../global/members';
import type { DisposeEvent } from './DisposeEvent';
import type { TemplateContext } from './engineTypes';
import type { TemplateConfiguration } from './TemplateConfiguration';

interface Controller {
  getData(): object;
}

/** How a template on the screen is replaced by a new one from a fresh class or controller. */
export const contextReload = members<TemplateContext>()({
  /** Shows the template anew from a fresh download of its class, or from the given source. */
  $reload(source?: string | null, callback?: Callback): void {
    if (!this.getContainerDiv()) {
      this.$logError(`Could not reload template: ${this.tplClasspath}`);
      return;
    }
    const cfg = this._getReloadCfg();
    const { classpath } = cfg;
    if (source) {
      const keepSource = (): void => {
        const { Cache } = vanto.core;
        const file = Cache.getItem('files', `${classpath.replaceAll('.', '/')}.tpl`, true);
        Object.assign(file, { status: Cache.STATUS_AVAILABLE, value: source });
      };
      vanto.templates.TemplateManager.$onOnce({ unloadTemplate: keepSource, scope: this });
    }
    Object.assign(cfg, { reload: true, reloadByPassCache: true });
    this.$dispose();
    this._callLoadTemplate(cfg, callback);
  },

  /** What loads this template again in its own place; the objects it owns are no longer disposed with it. */
  _getReloadCfg(): TemplateConfiguration {
    const cfg = this._cfg as TemplateConfiguration;
    const { origClasspath, classpath, width, height, printOptions, div, data, args } = cfg;
    cfg.toDispose = [];
    return {
      classpath: origClasspath || classpath,
      width,
      height,
      printOptions,
      // Other templates may stand beside one that a widget shows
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
    const finish = ({ success, tplCtxt }: { success: boolean; tplCtxt: TemplateContext | null }): void => {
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
    Vanto.loadTemplate(cfg, { fn: finish, scope: this });
  },

  /** The template goes with its controller, and comes back with the one that takes its place. */
  __onModuleDispose({ reloadingObject }: DisposeEvent): void {
    const cfg = this._getReloadCfg();
    const controller = cfg.moduleCtrl as Controller | null;
    const showsItsData = !!reloadingObject && cfg.data === controller?.getData();
    this.$dispose();
    const show = ({ object }: { object?: Controller }): void => {
      cfg.moduleCtrl = object;
      if (showsItsData) cfg.data = object?.getData();
      this._callLoadTemplate(cfg);
    };
    reloadingObject?.$on({ objectLoaded: show, scope: this });
  },
});
