import { listConditionCards } from '#kormex/js/fares/conditionCards';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import type { PurchaseConditionCardData } from '#kormex/records/fares/PurchaseConditionCardData';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { SelectedProduct } from '#kormex/records/packages/PackageSelection';
import { hideLayer, showLayer } from './layers';

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.packageshopper.FlightPurchaseConditionsScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    data: {
      selectedProduct: SelectedProduct;
      /** Becomes true when new conditions have been loaded, which refreshes the section that shows them. */
      bPurchaseConditionsAvailable?: boolean;
    };
  },
  $prototype: {
    $dataReady(): void {
      this.data.bPurchaseConditionsAvailable = false;
    },

    getConditionCards(): PurchaseConditionCardData[] {
      const index = this.data.selectedProduct.recommendation?.index;
      return listConditionCards(this.moduleRes.res.purchaseCondition.label, 'PackageShopper', index);
    },

    onModuleEvent({ name }: ModuleEvent): void {
      if (name === 'purchaseConditions.miniRulesAvailable.loaded') {
        vanto.utils.Json.setValue(this.data, 'bPurchaseConditionsAvailable', true);
        showLayer('flightPurchaseLayer');
      } else if (name === 'purchaseConditions.standardPurchaseConditionsError') {
        this._hideConditions();
      }
    },
    closeFlightPurchasePopUp(event: TapEvent): void {
      stop(event);
      this._hideConditions();
    },
    /**
     * Hides the layer with the conditions. Resets the flag, so that the section is refreshed when the next conditions
     * have been loaded.
     */
    _hideConditions(): void {
      this.data.bPurchaseConditionsAvailable = false;
      hideLayer('flightPurchaseLayer');
    },
  },
});
