import { activationFieldId, passwordFieldId, userFieldId } from '#kormex/controller/account/loginFields';
import { getImageUrl } from '#kormex/js/helpers/images';
import { getFieldValue } from '#kormex/js/page/getFieldValue';
import { hasAutomaticLogin } from '#kormex/js/page/hasAutomaticLogin';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { parseJson } from '#kormex/js/shared/shapes';
import { isActivationData } from '#kormex/js/shared/storedActivation';
import type { ActivationData } from '#kormex/records/ActivationData';
import { automaticLoginKey } from '#kormex/records/activationFields';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import { type ButtonState, credentialFields, fieldStates, fields, getField } from './fieldStates';

/**
 * Delays in milliseconds: `splashScreen` until the splash screen is removed, `paste` until pasted text is read, and
 * `submission` until the form can be submitted again.
 */
const delays = { splashScreen: 500, paste: 200, submission: 50 };

/** The last known value of each field, to detect changes. */
type SeenValues = Record<'activationCodeValue' | 'userIdValue' | 'passwordValue', string>;

/** Returns the activation data that the mail client has stored, or null if there is no valid data. */
function readStoredActivation(): ActivationData | null {
  const text = String(kormex.additionalFlow?.activationData ?? '');
  return parseJson(text.replaceAll("\\'", "'"), isActivationData);
}

const readActivationCode = (): string => getFieldValue(activationFieldId).trim();

/**
 * The login page inside a mail client. It activates the application, logs the traveller in, and shows the progress on
 * the fields.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.outlook.LoginScript',
  $dependencies: ['vanto.DomEvent'],
  $fields: {} as SeenValues & { assignmentTagLength: number; showInputsSvgs: boolean; processingAction?: boolean },
  $prototype: {
    ...fieldStates,
    getImageUrl,

    $dataReady(): void {
      const seen: SeenValues = { activationCodeValue: '', userIdValue: '', passwordValue: '' };
      Object.assign(this, seen, { assignmentTagLength: 10, showInputsSvgs: true });
      const { moduleCtrl } = this;
      if (kormex.appCtrl.getIsOutlookContext()) {
        const activation = readStoredActivation();
        localStorage.setObject(automaticLoginKey, !!activation);
        moduleCtrl.saveActivationData(activation);
      }
      if (hasAutomaticLogin()) moduleCtrl.setActivationDataFromLocalStorage(true);
      if (moduleCtrl.getUser()) moduleCtrl.logout(false);
    },

    $displayReady(): void {
      const removeSplashScreen = (delay?: number): void =>
        kormex.appCtrl.removeSplashScreenAfterDelay(delay || delays.splashScreen);
      if (hasAutomaticLogin()) this.moduleCtrl.chooseLoginMethod(null, { fn: removeSplashScreen, executeAfter: true });
      else if (!JSONData.isApp) removeSplashScreen();
    },

    onModuleEvent(event: ModuleEvent): void {
      switch (event.name) {
        case 'login.ui.setInputNeutral':
          this.setInputNeutral(event.messages);
          break;
        case 'login.ui.setInputLoading':
          this.setInputState(event.messages, 'loading');
          break;
        case 'login.ui.setInputValid':
          this.setInputState(event.messages, 'valid');
          // If the controller has filled in the activation code, hide the buttons for signing up and for the demo.
          this._toggleSignUpAndDemoButtons();
          break;
        case 'login.ui.setInputInvalid':
          this.setInputState(event.messages, 'invalid');
          break;
        case 'login.ui.unsetLoginButtonProcessing':
          this.unsetLoginButtonProcessing(event.messages as ButtonState);
          // Enable the sign-in button if the fields are still filled in from an earlier attempt.
          if (this.isCredentialFormOpen()) this.checkEnableLoginButton();
          // An error message may be closing at this moment. Wait until it has closed before focusing the user ID field.
          this.$wait(0, () => this._restoreFocus(userFieldId));
          break;
        case 'login.error.ui.display':
          this.resetLoadingFields();
          this._showErrors(event.messages);
          break;
        case 'error.display':
          // When the error message closes, it returns the focus to the current field. So focus the field that was
          // waiting for the response.
          this._restoreFocus(this.resetLoadingFields());
          break;
        case 'hideActivation':
          // A login has failed. If the traveller has to enter the password, `chooseLoginMethod` shows the fields for
          // it.
          if (this.moduleCtrl.isActivationDataValid()) this.moduleCtrl.chooseLoginMethod();
          break;
      }
    },

    /**
     * Returns the focus to a field that lost it when the form was sent. Does nothing while the traveller is typing in
     * the mail client or in another field.
     */
    _restoreFocus(id?: string): void {
      if (id && document.hasFocus() && !document.activeElement?.matches('input')) getField(id).trigger('focus');
    },

    _showErrors(messages: ServerMessage[]): void {
      for (const { code, localizedMessage, fieldRef } of messages) {
        const lastField = this.isCredentialFormOpen() ? passwordFieldId : activationFieldId;
        const id = fields.find((field) => field === fieldRef) ?? lastField;
        if (id !== activationFieldId) jQuery('#login-formContainer').addClass('visibleContent');
        getField(id).addError(code, localizedMessage, true);
        this.disableLoginButton();
        this.setInputState(id, 'invalid');
        this._restoreFocus(id);
        if (id !== passwordFieldId) continue;
        getField(userFieldId).addError(code, '', true);
        this.setInputState(userFieldId, 'invalid');
      }
    },

    /**
     * Whether the typed code needs no activation: it is either the current activation code or the fixed code for a
     * login without an activation.
     */
    _isKnownActivationCode(code: string): boolean {
      if (code.length !== this.assignmentTagLength) return false;
      return code === this.moduleCtrl.getCurrentActivationCode() || code === globalThis.fixedAssignmentTag;
    },

    /** Shows the buttons for signing up and for the demo only while no activation code is entered. */
    _toggleSignUpAndDemoButtons(): void {
      jQuery('#signUpButton, #demoButton').toggle(!readActivationCode());
    },

    onFieldFocus(_event: TapEvent, id: string): void {
      getField(id).closest('.inputLine').addClass('inputLineFocused');
    },
    onFieldBlur(_event: TapEvent, id: string): void {
      getField(id).closest('.inputLine').removeClass('inputLineFocused');
    },
    onFieldPaste(event: TapEvent, id: string): void {
      this.$wait(delays.paste, () => this.onFieldKeyPress(event, id));
    },
    onFieldKeyPress(_event: TapEvent, id: string): void {
      const name = `${id.replace('kormex-login-', '')}Value` as keyof SeenValues;
      const value = getFieldValue(id);
      if (value === this[name]) return;
      this[name] = value;
      if (id === activationFieldId) this.onAssignmentTagKeyPress();
      else this.onCredentialsFieldKeyPress();
    },

    onAssignmentTagKeyPress(): void {
      this.removeFieldState(activationFieldId);
      this._toggleSignUpAndDemoButtons();
      const isKnown = this._isKnownActivationCode(readActivationCode());
      jQuery('#login-formContainer').toggleClass('visibleContent', isKnown);
      if (isKnown) this.setInputState(activationFieldId, 'valid');
      this.checkEnableLoginButton();
    },
    onCredentialsFieldKeyPress(): void {
      for (const id of credentialFields) this.removeFieldState(id);
      this.checkEnableLoginButton();
    },

    /** Sends a new activation code once it is complete, without a tap on the sign-in button. */
    onAssignmentTagChange(): void {
      const code = readActivationCode();
      if (code.length !== this.assignmentTagLength || this._isKnownActivationCode(code)) return;
      this.resetCredentialsFields();
      this.onLoginFormSubmit();
    },
    resetCredentialsFields(): void {
      for (const id of credentialFields) {
        getField(id).val('');
        this.removeFieldState(id);
      }
    },

    /**
     * Submits the form when Enter is pressed. Listens for keydown and not keyup, because the keyup may belong to a key
     * press that has just closed a dialog.
     */
    testLoginFormSubmit(event: vanto.DomEvent): void {
      if (event.keyCode === vanto.DomEvent.KC_ENTER) this.onLoginFormSubmit(event);
    },

    onLoginFormSubmit(event?: TapEvent): void {
      if (event) stop(event);
      const isIdle = !jQuery('#signInButton').is('.loginButtonDisabled, .loginButtonProcessing');
      if (this.processingAction || !isIdle) return;
      this.processingAction = true;
      this.$wait(delays.submission, () => {
        this.processingAction = false;
      });
      if (operatingSystem.iphone) {
        (document.activeElement as HTMLElement | null)?.blur();
        window.focus();
      }
      this._activateOrLogIn(readActivationCode(), getFieldValue(userFieldId), getFieldValue(passwordFieldId));
    },

    _activateOrLogIn(code: string, loginName: string, password: string): void {
      const { moduleCtrl } = this;
      const hasNoLoginData = !code && !loginName && !password && !moduleCtrl.isActivationDataValid();
      const isActivation = hasNoLoginData || (!!code && !this._isKnownActivationCode(code));
      if (!isActivation && !this.isCredentialFormOpen()) {
        // The application is already activated, and the fields for the credentials are hidden. So log in without
        // credentials.
        moduleCtrl.chooseLoginMethod();
        return;
      }
      const form = isActivation ? '#assignment-formContainer' : '#login-formContainer';
      if (!jQuery(form).check([], true)) this.disableLoginButton();
      else if (isActivation) moduleCtrl.startActivationProcess(code);
      else moduleCtrl.chooseLoginMethod({ loginName, password });
    },

    onSignupClick(event: TapEvent): void {
      stop(event);
      this._toggleSignUpPage(true);
    },
    onSignupCloseClick(event: TapEvent): void {
      stop(event);
      this._toggleSignUpPage(false);
    },
    _toggleSignUpPage(isShown: boolean): void {
      jQuery('#loginPageContent').toggleClass('invisibleContent', isShown);
      jQuery('#signupPageContent').toggleClass('visibleContent', isShown);
      jQuery(isShown ? '.closeSignup' : '#signUpButton').trigger('focus');
    },

    onDemoClick(event: TapEvent): void {
      stop(event);
      const { moduleCtrl } = this;
      moduleCtrl.raiseEvent({ name: 'login.loading' });
      kormex.appCtrl.setDemoMode(true);
      moduleCtrl.chooseLoginMethod();
    },
  },
});
