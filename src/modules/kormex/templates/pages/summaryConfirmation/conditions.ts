/** The selector of the layer with the fare conditions, on the trip plan page. */
const layerSelector = '#validation, .overlay';

export const showConditions = (): unknown => jQuery(layerSelector).show();
export const hideConditions = (): unknown => jQuery(layerSelector).hide();

/** Refreshes the layer, so that it shows the fare rules that were loaded last. All its sections are collapsed again. */
export function refreshConditions(): void {
  vanto.utils.Json.setValue(kormex, 'refreshPurcCond', !kormex.refreshPurcCond);
}
