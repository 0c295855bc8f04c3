import { attempt } from '#kormex/js/shared/attempt';

/** How the low-cost flights are paid, on a trip that has others too. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.WebfareMOPCardScript',
  $prototype: {
    $dataReady(): void {
      attempt('webfareMOPCardScript', '$dataReady', () => {
        const { isAir, isLowCost } = this.data.dataModel.tripType;
        this._takeDefaults(isAir);
        if (isLowCost) this._startWebfare();
      });
    },
  },
});
