/** The data that all cards of the trip plan have in common, whether they show flights, trains, bags or a hotel. */
export interface PartData {
  cardCollapsed?: boolean;
}

/** The base script for the cards of the trip plan, such as the card of a hotel. Each card can be collapsed. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.summaryConfirmation.SummaryPartScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as { data: PartData },
  $prototype: {
    /**
     * Returns the price to show on the card and, if there is one, the same price in a second currency. Derived scripts
     * override this method.
     */
    getPrices(): string[] {
      return [];
    },
    /** Describes what the delete button removes, such as "Hotel: Kong Arthur". Derived scripts override this method. */
    describe(): string {
      return '';
    },
    isDeleteIconVisibleForElement(): boolean {
      return true;
    },
    deleteElement(): void {},

    /** Collapses or expands the card. The content of a collapsed card is hidden, not removed. */
    onHeaderClick(): void {
      const { data } = this;
      vanto.utils.Json.setValue(data, 'cardCollapsed', !data.cardCollapsed);
      jQuery(`#${this.$getId('content')}`).toggle(!data.cardCollapsed);
      this.moduleCtrl.raiseEvent('refresh.Iscroller');
    },
  },
});
