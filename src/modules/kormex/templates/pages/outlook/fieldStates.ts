import { activationFieldId, passwordFieldId, userFieldId } from '#kormex/controller/account/loginFields';
import { readField } from '#kormex/js/page/readField';
import { members } from '#vanto/global/members';

interface LoginPage extends modules.kormex.templates.pages.outlook.LoginScript {}

export type FieldState = 'loading' | 'valid' | 'invalid';

const buttonStates = ['loginButtonEnabled', 'loginButtonDisabled', 'loginButtonProcessing'] as const;
export type ButtonState = (typeof buttonStates)[number];

export const credentialFields = [userFieldId, passwordFieldId];
export const fields = [activationFieldId, ...credentialFields];

export const findField = (id: string): JQuery => jQuery(`#${id}`);
const findLine = (id: string): JQuery => findField(id).closest('.inputLine');
const findIndicators = (id: string): JQuery => findLine(id).find('.indicator');

/** Shows the progress of the login on the fields and on the sign-in button. */
export const fieldStates = members<LoginPage>()({
  setInputState(id: string, state: FieldState): void {
    this.setInputNeutral(id);
    if (state === 'loading') {
      findField(id).prop('readonly', true);
      this.setLoginButtonProcessing();
    } else {
      findLine(id).addClass(state === 'valid' ? 'valid' : 'error');
      if (state === 'invalid') this.unsetLoginButtonProcessing();
    }
    findIndicators(id).filter(`#${id}_iv_${state}`).show();
  },

  setInputNeutral(id: string): void {
    findField(id).prop('readonly', false);
    findIndicators(id).hide();
    findLine(id).removeClass('valid error');
  },

  removeFieldState(id: string): void {
    this.setInputNeutral(id);
    findField(id).removeError();
  },

  /**
   * Resets the fields that were waiting for a failed request, so that the traveller can try again. Returns the id of
   * the last visible one.
   */
  endLoading(): string | undefined {
    const waiting = fields.filter((id) => findField(id).prop('readonly'));
    for (const id of waiting) this.setInputNeutral(id);
    if (jQuery('#signInButton').is('.loginButtonProcessing')) this.checkEnableLoginButton();
    return waiting.findLast((id) => findField(id).is(':visible'));
  },

  isCredentialFormOpen: (): boolean => jQuery('#login-formContainer').is('.visibleContent'),

  checkEnableLoginButton(): void {
    const isReady = this.isCredentialFormOpen()
      ? credentialFields.every((id) => readField(id) && !findField(id).hasError())
      : readField(activationFieldId) || this.moduleCtrl.isActivationDataValid();
    if (isReady) this.enableLoginButton();
    else this.disableLoginButton();
  },

  enableLoginButton(): void {
    this._setButton('loginButtonEnabled');
  },
  disableLoginButton(): void {
    this._setButton('loginButtonDisabled');
  },
  setLoginButtonProcessing(): void {
    this._setButton('loginButtonProcessing');
  },
  unsetLoginButtonProcessing(state?: ButtonState): void {
    if (state) this._setButton(state);
    else jQuery('#signInButton').removeClass('loginButtonProcessing');
  },
  _setButton(state: ButtonState): void {
    jQuery('#signInButton')
      .removeClass([...buttonStates])
      .addClass(state)
      .attr('aria-disabled', String(state !== 'loginButtonEnabled'));
  },
});
