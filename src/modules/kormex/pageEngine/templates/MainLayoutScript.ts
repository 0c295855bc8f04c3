import type { PublicController } from '#kormex/controller/Controller';
import { attempt } from '#kormex/js/shared/attempt';
import type { EventObject } from '#types/definitions';

/** The frame of every page. It contains the side menu, the header, the overlays and the page itself. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.pageEngine.templates.MainLayoutScript',
  $fields: {} as {
    data: { storage: { pageData: { myId: string } } };
    moduleCtrl: { commonModules: { kormex: PublicController } };
  },
  $prototype: {
    /**
     * When the first page is created, stores the main module controller in `kormex.appCtrl`, so that other code can
     * access it there.
     */
    $dataReady(): void {
      attempt('MainLayoutScript', '$dataReady', () => {
        // Create the common style sheet before a page requests it. It then gets a style element of its own, which isn't
        // rewritten when a page adds its style sheets.
        vanto.templates.CSSCtxtManager.getContext('modules.kormex.css.base.BaseApplicationPagesStyle', {});
        const { appCtrl } = kormex;
        appCtrl._controller ??= this.moduleCtrl.commonModules.kormex;
        const controller = appCtrl._controller;
        // Set the page's language to that of the loaded texts. The traveller's own language may have no texts.
        document.documentElement.lang = controller.getResourceSet().res.access.label.LanguageTag;
        const isLogin = /login/i.test(controller.getCurrentLayout());
        // If `load` is opening this page (`_updatingLayout`), the page engine updates the URL, so there is nothing to
        // do here.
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

    /** The frame is always rendered with the menu closed, so reset the state of the menu. */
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
