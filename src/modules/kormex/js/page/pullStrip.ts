/**
 * Shows a spinner in the strip above a list, or the strip's text if `isBusy` is false. The spinner means that the
 * flight status is being requested, or will be when the traveller releases the list.
 */
export function setPullStripBusy(isBusy: boolean): void {
  const strip = jQuery('#pullToRefresh');
  strip.find('#pullDownLabel, #pullTextLabel').toggle(!isBusy);
  strip.find('#spinner').css('display', isBusy ? 'block' : 'none');
}
