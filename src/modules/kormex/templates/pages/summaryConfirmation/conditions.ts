/** The selector of the layer with the fare conditions, on the trip plan page. */
const layer = '#validation, .overlay';

export const showConditions = (): unknown => jQuery(layer).show();
export const hideConditions = (): unknown => jQuery(layer).hide();

/** Refreshes the layer, so that it shows the fare rules that were loaded last. All its sections are collapsed again. */
export function redrawConditions(): void {
  vanto.utils.Json.setValue(kormex, 'refreshPurcCond', !kormex.refreshPurcCond);
}
