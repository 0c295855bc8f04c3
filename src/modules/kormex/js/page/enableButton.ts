/** For buttons that show by a class of their own whether they can be used. */
export function enableButton(selector: string, isEnabled: boolean): void {
  jQuery(selector)
    .toggleClass('enabledButton', isEnabled)
    .toggleClass('disabledButton', !isEnabled)
    .prop('disabled', !isEnabled);
}
