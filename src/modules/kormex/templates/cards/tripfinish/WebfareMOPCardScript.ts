import { attempt } from '#kormex/js/shared/attempt';

/** Lets the traveller select how to pay for the low-cost flights of a trip that also has other flights. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.WebfareMOPCardScript',
  $prototype: {
    $dataReady(): void {
      attempt('webfareMOPCardScript', '$dataReady', () => {
        this._applyDefaultPayments();
        if (this.data.dataModel.tripType.isLowCost) this._selectDefaultWebfarePayment();
      });
    },
  },
});
