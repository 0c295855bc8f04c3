/** Shows in the strip above a list that the flight status is being asked for, or that a pull does so. */
export function markPullStrip(isBusy: boolean): void {
  const strip = jQuery('#pullToRefresh');
  strip.find('#pullDownLabel, #pullTextLabel').toggle(!isBusy);
  strip.find('#spinner').css('display', isBusy ? 'block' : 'none');
}
