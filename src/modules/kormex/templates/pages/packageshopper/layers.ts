/** Shows the conditions of a product over the result page, which keeps still meanwhile. */
export function showLayer(id: string): void {
  jQuery(`#${id}`).show();
  jQuery('#mainPage').removeClass('scrollStyleApp');
}

export function hideLayer(id: string): void {
  jQuery(`#${id}`).hide();
  jQuery('#mainPage').addClass('scrollStyleApp');
}
