/** What a part of the trip plan is given; parts add fields of their own. */
export interface PartData {
  cardCollapsed?: boolean;
}

/** Opens and closes a part of the trip plan. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.summaryConfirmation.SummaryPartScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as { data: PartData },
  $prototype: {
    /** The second is the same in another currency. */
    findPrices(): string[] {
      return [];
    },
    /** "Hotel: Kong Arthur", for whoever deletes it. */
    describe(): string {
      return '';
    },
    isDeleteIconVisibleForElement(): boolean {
      return true;
    },
    deleteElement(): void {},

    /** The content stays as it is, out of sight. */
    onHeaderClick(): void {
      const { data } = this;
      vanto.utils.Json.setValue(data, 'cardCollapsed', !data.cardCollapsed);
      jQuery(`#${this.$getId('content')}`).toggle(!data.cardCollapsed);
      this.moduleCtrl.raiseEvent('refresh.Iscroller');
    },
  },
});
