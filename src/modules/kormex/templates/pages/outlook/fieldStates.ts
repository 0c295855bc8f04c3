/*
 * Shows the login progress through CSS classes, indicators and the readonly property of the
 * inputs, and keeps no copy of that state elsewhere. The login page spreads these members into its
 * own prototype, so `this` is that page and its `moduleCtrl` is available here. A readonly input
 * marks a field that is waiting for a response: `setInputState` sets the mark and
 * `resetLoadingFields` later reads it back to find what to release. The button changes along with
 * the fields.
 */
import { activationFieldId, passwordFieldId, userFieldId } from '#kormex/controller/account/loginFields';
import { getFieldValue } from '#kormex/js/page/getFieldValue';
import { defineMembers } from '#vanto/global/defineMembers';

interface LoginPage extends modules.kormex.templates.pages.outlook.LoginScript {}

export type FieldState = 'loading' | 'valid' | 'invalid';

const buttonStates = ['loginButtonEnabled', 'loginButtonDisabled', 'loginButtonProcessing'] as const;
export type ButtonState = (typeof buttonStates)[number];

export const credentialFields = [userFieldId, passwordFieldId];
export const fields = [activationFieldId, ...credentialFields];

export const getField = (id: string): JQuery => jQuery(`#${id}`);
const getFieldLine = (id: string): JQuery => getField(id).closest('.inputLine');
const getFieldIndicators = (id: string): JQuery => getFieldLine(id).find('.indicator');

/** Shows the progress of the login on the fields and on the sign-in button. */
export const fieldStates = defineMembers<LoginPage>()({
  // Starts from neutral, so a field never shows two states at once. For 'invalid' the button only
  // loses its processing class, so a button that was disabled beforehand stays disabled.
  setInputState(id: string, state: FieldState): void {
    this.setInputNeutral(id);
    if (state === 'loading') {
      getField(id).prop('readonly', true);
      this.setLoginButtonProcessing();
    } else {
      getFieldLine(id).addClass(state === 'valid' ? 'valid' : 'error');
      if (state === 'invalid') this.unsetLoginButtonProcessing();
    }
    getFieldIndicators(id).filter(`#${id}_iv_${state}`).show();
  },

  setInputNeutral(id: string): void {
    getField(id).prop('readonly', false);
    getFieldIndicators(id).hide();
    getFieldLine(id).removeClass('valid error');
  },

  removeFieldState(id: string): void {
    this.setInputNeutral(id);
    getField(id).removeError();
  },

  /**
   * Resets the fields that were waiting for a failed request, so that the traveller can try again. Returns the id of
   * the last visible one.
   */
  resetLoadingFields(): string | undefined {
    // Collect the ids before the loop below, because `setInputNeutral` clears the readonly
    // property that identifies them.
    const loadingFields = fields.filter((id) => getField(id).prop('readonly'));
    for (const id of loadingFields) this.setInputNeutral(id);
    if (jQuery('#signInButton').is('.loginButtonProcessing')) this.checkEnableLoginButton();
    return loadingFields.findLast((id) => getField(id).is(':visible'));
  },

  isCredentialFormOpen: (): boolean => jQuery('#login-formContainer').is('.visibleContent'),

  checkEnableLoginButton(): void {
    // With the credential form open, both fields need a value and no error; one empty field is
    // enough to disable the button. With it closed, either a typed code or activation data that is
    // still valid will do.
    const isReady = this.isCredentialFormOpen()
      ? credentialFields.every((id) => getFieldValue(id) && !getField(id).hasError())
      : getFieldValue(activationFieldId) || this.moduleCtrl.isActivationDataValid();
    if (isReady) this.enableLoginButton();
    else this.disableLoginButton();
  },

  enableLoginButton(): void {
    this._setLoginButtonState('loginButtonEnabled');
  },
  disableLoginButton(): void {
    this._setLoginButtonState('loginButtonDisabled');
  },
  setLoginButtonProcessing(): void {
    this._setLoginButtonState('loginButtonProcessing');
  },
  unsetLoginButtonProcessing(state?: ButtonState): void {
    if (state) this._setLoginButtonState(state);
    else jQuery('#signInButton').removeClass('loginButtonProcessing');
  },
  _setLoginButtonState(state: ButtonState): void {
    // Removes all three classes first, so the button carries exactly one of them afterwards.
    jQuery('#signInButton')
      .removeClass([...buttonStates])
      .addClass(state)
      .attr('aria-disabled', String(state !== 'loginButtonEnabled'));
  },
});
