import { attempt } from '#kormex/js/shared/attempt';

/** How the low-cost flights are paid, on a trip that has others too. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.WebfareMOPCardScript',
  $prototype: {
    $dataReady(): void {
      attempt('webfareMOPCardScript', '$dataReady', () => {
        this._takeDefaults();
        if (this.data.dataModel.tripType.isLowCost) this._startWebfare();
      });
    },
  },
});
