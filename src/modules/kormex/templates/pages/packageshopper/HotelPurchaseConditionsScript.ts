/*
 * Feeds the layer with a hotel's conditions, which are nested sections, and closes that layer on a
 * tap.
 */
import { stop, type TapEvent } from '#kormex/js/page/taps';
import type { HotelConditionSection, HotelOffer } from '#kormex/records/packages/HotelOffer';
import type { SelectedProduct } from '#kormex/records/packages/PackageSelection';
import { hideLayer } from './layers';

/**
 * Searches the nested elements too, so a section without a name or description still counts if
 * something deeper has text.
 */
const hasText = ({ name, description, elements }: HotelConditionSection): boolean =>
  !!name || !!description || !!elements?.some(hasText);

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.packageshopper.HotelPurchaseConditionsScript',
  $fields: {} as {
    data: { selectedProduct: SelectedProduct };
    offer: HotelOffer;
    macro_sections(list: HotelConditionSection[] | null | undefined, level: number): void;
  },
  $prototype: {
    $dataReady(): void {
      // The offer is read once here, so a later change of the selected recommendation does not
      // reach this script by itself.
      this.offer = this.data.selectedProduct.recommendation as HotelOffer;
    },
    hasText,
    getConditionSections(): HotelConditionSection[] {
      return this.offer.conditionsResult?.conditions?.sections ?? [];
    },
    closeHotelPurchasePopUp(event: TapEvent): void {
      stop(event);
      hideLayer('hotelPurchaseLayer');
    },
  },
});
