/** The summary page's layer with the conditions of a fare. */
const layer = '#validation, .overlay';

export const showConditions = (): unknown => jQuery(layer).show();
export const hideConditions = (): unknown => jQuery(layer).hide();

/** Draws what lies in it anew: folded, and with the rules that came last. */
export function redrawConditions(): void {
  vanto.utils.Json.setValue(kormex, 'refreshPurcCond', !kormex.refreshPurcCond);
}
