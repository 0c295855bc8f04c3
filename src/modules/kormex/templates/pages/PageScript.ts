import type { ScrollOwner } from '#kormex/js/application/scrollAreas';

/** Looks after a page's scroll area: makes it, measures it after every redraw and on "refresh.Iscroller", ends it. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.PageScript',
  $fields: {} as ScrollOwner & { __isGone?: boolean },
  $constructor: function () {
    // Of a hook only the most derived runs; this way a page writes its own without calling one here
    const { $afterRefresh, onModuleEvent } = this;
    this.$afterRefresh = (configuration) => {
      $afterRefresh?.call(this, configuration);
      this.refreshScroller();
    };
    this.onModuleEvent = (event) => {
      onModuleEvent.call(this, event);
      if (event.name === 'refresh.Iscroller') this.renewScroller();
    };
  },
  $destructor: function () {
    this.__isGone = true;
    kormex.appCtrl.destroyIscroll(this);
  },
  $prototype: {
    /** Id of the element that scrolls; null for a page that needs no scroller. */
    findScrollArea(): string | null {
      return 'loginWrapper';
    },

    /** Measures the scroll area again, or has it made. */
    refreshScroller(): void {
      // The page's own hook may have led to another page
      const area = !this.__isGone && this.findScrollArea();
      if (!area) return;
      if (!this.myScroll) kormex.appCtrl.createIscroll(this, area);
      else if (!this.isCreatingIscroll) this.myScroll.refresh();
    },

    /** Measures the scroll area again, but the first one after the start is made once more. */
    renewScroller(): void {
      const { appCtrl } = kormex;
      if (appCtrl.forceIscrollCreation && this.findScrollArea()) {
        appCtrl.forceIscrollCreation = false;
        appCtrl.destroyIscroll(this);
      }
      this.refreshScroller();
    },
  },
});
