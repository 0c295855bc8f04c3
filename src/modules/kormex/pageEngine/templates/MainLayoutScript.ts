import type { PublicController } from '#kormex/controller/Controller';
import { attempt } from '#kormex/js/shared/attempt';
import type { EventObject } from '#types/definitions';

/** The frame of every page: side menu, header, overlays and the page itself. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.pageEngine.templates.MainLayoutScript',
  $fields: {} as {
    data: { storage: { pageData: { myId: string } } };
    moduleCtrl: { commonModules: { kormex: PublicController } };
  },
  $prototype: {
    /** Everything else finds the main module controller where the first layout puts it. */
    $dataReady(): void {
      attempt('MainLayoutScript', '$dataReady', () => {
        // The common sheet comes before any page asks for it: its own style element is then never written anew
        vanto.templates.CSSCtxtManager.getContext('modules.kormex.css.base.BaseApplicationPagesStyle', {});
        const { appCtrl } = kormex;
        appCtrl._controller ??= this.moduleCtrl.commonModules.kormex;
        const controller = appCtrl._controller;
        // The language of the texts: the traveller's own may have none
        document.documentElement.lang = controller.getResourceSet().res.access.label.LanguageTag;
        const isLogin = /login/i.test(controller.getCurrentLayout());
        // A page that `load` leads to gets its address from the page engine
        if (appCtrl._updatingLayout || !isLogin || controller.getUser() || appCtrl.isDemoMode()) return;
        appCtrl.load(appCtrl.loginPage);
        history.replaceState(history.state, '', `#${appCtrl.loginPage}`);
      });
    },

    $displayReady(): void {
      kormex.appCtrl.logInfo('MainLayoutScript::Entering $viewReady function');
    },

    onModuleEvent({ name, pageID }: EventObject): void {
      attempt('MainLayoutScript', 'onModuleEvent', () => {
        const { myId } = this.data.storage.pageData;
        const controller = kormex.appCtrl.getCtrl();
        if (name === 'page.refresh') {
          if (!controller.checkSessionTimeout()) controller.sessionExpired();
          else if (pageID === myId) this.$refresh();
        } else if (name === 'online.status.changed' && document.getElementById(myId)?.offsetParent) {
          this.$refresh();
        }
      });
    },

    /** The frame is drawn with its menu closed. */
    $beforeRefresh(): void {
      kormex.appCtrl.setIsMenuDisplayed(false);
    },

    $afterRefresh(): void {
      scrollTo(0, 0);
    },

    _toggleMenu(): void {
      kormex.appCtrl.getCtrl().toggleMenu();
    },
  },
});
