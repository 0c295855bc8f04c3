/** Enables or disables a button whose look depends on the classes `enabledButton` and `disabledButton`. */
export function setButtonEnabled(selector: string, isEnabled: boolean): void {
  jQuery(selector)
    .toggleClass('enabledButton', isEnabled)
    .toggleClass('disabledButton', !isEnabled)
    .prop('disabled', !isEnabled);
}
