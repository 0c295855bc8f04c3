import type { Callback } from '#types/definitions';
import { members } from '../global/members';
import type { DisposeEvent } from './DisposeEvent';
import type { TemplateContext } from './engineTypes';
import type { TemplateConfiguration } from './TemplateConfiguration';
import type { Widget } from './Widget';

interface Controller {
  getData(): object;
}

/** How a template on the screen is replaced by a new one from a fresh class or controller. */
export const contextReload = members<TemplateContext>()({
  /** Shows the template anew from a fresh download of its class, or from the given source. */
  $reload(source?: string | null, callback?: Callback): void {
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
    if (Vanto.disposeTemplate(cfg.div as HTMLElement)) this._callLoadTemplate(cfg, callback);
    else this.$logError(`Could not reload template: ${classpath}`);
  },

  /** What loads this template again; the objects it owns are no longer disposed with it. */
  _getReloadCfg(): TemplateConfiguration {
    const cfg = this._cfg as TemplateConfiguration;
    const { origClasspath, classpath, width, height, printOptions, div, data, args } = cfg;
    cfg.toDispose = [];
    return {
      classpath: origClasspath || classpath,
      width,
      height,
      printOptions,
      div,
      data,
      moduleCtrl: this.moduleCtrlPrivate,
      provideContext: true,
      args,
    };
  },

  _callLoadTemplate(cfg: TemplateConfiguration, callback?: Callback): void {
    const div = cfg.div as (HTMLElement & { __widget?: Widget }) | null;
    if (!div || !vanto.utils.Dom.isInDom(div)) {
      this.$callback(callback);
      return;
    }
    const host = div.__widget;
    const finish = ({ success, tplCtxt }: { success: boolean; tplCtxt: TemplateContext | null }): void => {
      if (success && tplCtxt && host) {
        const { TemplateCtxtManager } = vanto.templates;
        TemplateCtxtManager.remove(tplCtxt);
        (tplCtxt._cfg as TemplateConfiguration).isRootTemplate = false;
        TemplateCtxtManager.add(tplCtxt);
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
