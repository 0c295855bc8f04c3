/** Shows a layer with the conditions of a product. The page below can't be scrolled until the layer is hidden. */
export function showLayer(id: string): void {
  jQuery(`#${id}`).show();
  jQuery('#mainPage').removeClass('scrollStyleApp');
}

export function hideLayer(id: string): void {
  jQuery(`#${id}`).hide();
  jQuery('#mainPage').addClass('scrollStyleApp');
}
