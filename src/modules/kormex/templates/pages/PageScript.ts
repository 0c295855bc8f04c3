import type { ScrollOwner } from '#kormex/js/application/scrollAreas';

/**
 * Manages the scroll area of a page: creates it, measures it after every refresh and on the event "refresh.Iscroller",
 * and destroys it with the page.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.PageScript',
  $fields: {} as ScrollOwner & { __isGone?: boolean },
  $constructor: function () {
    // Wrap the page's own hooks. This way, the scroll area is updated even if a page overrides a hook without calling
    // the base version.
    const { $afterRefresh, onModuleEvent } = this;
    this.$afterRefresh = (configuration) => {
      $afterRefresh?.call(this, configuration);
      this.refreshScroller();
    };
    this.onModuleEvent = (event) => {
      onModuleEvent.call(this, event);
      if (event.name === 'refresh.Iscroller') this.refreshOrRecreateScroller();
    };
  },
  $destructor: function () {
    this.__isGone = true;
    kormex.appCtrl.destroyIscroll(this);
  },
  $prototype: {
    /**
     * Returns the id of the element that a `TouchScroller` makes scrollable, or null if the page doesn't need one.
     * Pages can override this method.
     */
    getScrollAreaId(): string | null {
      return 'loginWrapper';
    },

    /** Measures the scroll area again, or creates it if it doesn't exist yet. */
    refreshScroller(): void {
      // If the page's own hook has opened another page, this page is gone and needs no scroll area.
      const areaId = !this.__isGone && this.getScrollAreaId();
      if (!areaId) return;
      if (!this.myScroll) kormex.appCtrl.createIscroll(this, areaId);
      else if (!this.isCreatingIscroll) this.myScroll.refresh();
    },

    /**
     * Measures the scroll area again. Recreates it instead if `forceIscrollCreation` is set, which happens when the
     * application starts.
     */
    refreshOrRecreateScroller(): void {
      const { appCtrl } = kormex;
      if (appCtrl.forceIscrollCreation && this.getScrollAreaId()) {
        appCtrl.forceIscrollCreation = false;
        appCtrl.destroyIscroll(this);
      }
      this.refreshScroller();
    },
  },
});
