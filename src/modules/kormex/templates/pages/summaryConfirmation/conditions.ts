/** The selector of the layer with the fare conditions, on the trip plan page. */
const layerSelector = '#validation, .overlay';

export const showPurchaseConditions = (): unknown => jQuery(layerSelector).show();
export const hidePurchaseConditions = (): unknown => jQuery(layerSelector).hide();

/** Refreshes the layer, so that it shows the fare rules that were loaded last. All its sections are collapsed again. */
export function refreshPurchaseConditions(): void {
  vanto.utils.Json.setValue(kormex, 'refreshPurcCond', !kormex.refreshPurcCond);
}
