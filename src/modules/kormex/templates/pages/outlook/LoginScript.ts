import { activationField, passwordField, userField } from '#kormex/controller/account/loginFields';
import { findImage } from '#kormex/js/helpers/images';
import { isAutomatic } from '#kormex/js/page/isAutomatic';
import { readField } from '#kormex/js/page/readField';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { readJson } from '#kormex/js/shared/shapes';
import { isActivation } from '#kormex/js/shared/storedActivation';
import type { ActivationData } from '#kormex/records/ActivationData';
import { automaticLogin } from '#kormex/records/activationFields';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import { type ButtonState, credentialFields, fieldStates, fields, findField } from './fieldStates';

/** In milliseconds. */
const times = { splashScreen: 500, paste: 200, submission: 50 };

/** The last values seen, by the name of the field. */
type SeenValues = Record<'activationCodeValue' | 'userIdValue' | 'passwordValue', string>;

/** The activation that the host keeps, if any. */
function readHostActivation(): ActivationData | null {
  const text = String(kormex.additionalFlow?.activationData ?? '');
  return readJson(text.replaceAll("\\'", "'"), isActivation);
}

const readTag = (): string => readField(activationField).trim();

/** Activates the application inside a mail client and logs the traveller in, with the progress shown on the fields. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.outlook.LoginScript',
  $dependencies: ['vanto.DomEvent'],
  $fields: {} as SeenValues & { assignmentTagLength: number; showInputsSvgs: boolean; processingAction?: boolean },
  $prototype: {
    ...fieldStates,
    findImage,

    $dataReady(): void {
      const seen: SeenValues = { activationCodeValue: '', userIdValue: '', passwordValue: '' };
      Object.assign(this, seen, { assignmentTagLength: 10, showInputsSvgs: true });
      const { moduleCtrl } = this;
      if (kormex.appCtrl.getIsOutlookContext()) {
        const activation = readHostActivation();
        localStorage.setObject(automaticLogin, !!activation);
        moduleCtrl.saveActivationData(activation);
      }
      if (isAutomatic()) moduleCtrl.setActivationDataFromLocalStorage(true);
      if (moduleCtrl.getUser()) moduleCtrl.logout(false);
    },

    $displayReady(): void {
      const fn = (delay?: number): void => kormex.appCtrl.removeSplashScreenSoon(delay || times.splashScreen);
      if (isAutomatic()) this.moduleCtrl.chooseLoginMethod(null, { fn, executeAfter: true });
      else if (!JSONData.isApp) fn();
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
          // The controller may have filled in the tag
          this._showOtherWays();
          break;
        case 'login.ui.setInputInvalid':
          this.setInputState(event.messages, 'invalid');
          break;
        case 'login.ui.unsetLoginButtonProcessing':
          this.unsetLoginButtonProcessing(event.messages as ButtonState);
          // The fields may be filled from an earlier try
          if (this.isCredentialFormOpen()) this.checkEnableLoginButton();
          // A message that has led here is closed first
          this.$wait(0, () => this._returnFocus(userField));
          break;
        case 'login.error.ui.display':
          this.endLoading();
          this._showErrors(event.messages);
          break;
        case 'error.display':
          // The message then gives it back to the field
          this._returnFocus(this.endLoading());
          break;
        case 'hideActivation':
          // The device no longer logs in by itself: the password is needed once more
          if (this.moduleCtrl.isActivationDataValid()) this.moduleCtrl.chooseLoginMethod();
          break;
      }
    },

    /** Sending takes the focus from its field. While somebody writes in the mail client, it stays there. */
    _returnFocus(id?: string): void {
      if (id && document.hasFocus() && !document.activeElement?.matches('input')) findField(id).trigger('focus');
    },

    _showErrors(messages: ServerMessage[]): void {
      for (const { code, localizedMessage, fieldRef } of messages) {
        const lastField = this.isCredentialFormOpen() ? passwordField : activationField;
        const id = fields.find((field) => field === fieldRef) ?? lastField;
        if (id !== activationField) jQuery('#login-formContainer').addClass('visibleContent');
        findField(id).addError(code, localizedMessage, true);
        this.disableLoginButton();
        this.setInputState(id, 'invalid');
        this._returnFocus(id);
        if (id !== passwordField) continue;
        findField(userField).addError(code, '', true);
        this.setInputState(userField, 'invalid');
      }
    },

    /** The current activation code, or the one that stands for the site already set. */
    _isKnownTag(tag: string): boolean {
      if (tag.length !== this.assignmentTagLength) return false;
      return tag === this.moduleCtrl.getCurrentActivationCode() || tag === globalThis.fixedAssignmentTag;
    },

    /** Who has typed a tag wants no demo. */
    _showOtherWays(): void {
      jQuery('#signUpButton, #demoButton').toggle(!readTag());
    },

    onFieldFocus(_event: TapEvent, id: string): void {
      findField(id).closest('.inputLine').addClass('inputLineFocused');
    },
    onFieldBlur(_event: TapEvent, id: string): void {
      findField(id).closest('.inputLine').removeClass('inputLineFocused');
    },
    onFieldPaste(event: TapEvent, id: string): void {
      this.$wait(times.paste, () => this.onFieldKeyPress(event, id));
    },
    onFieldKeyPress(_event: TapEvent, id: string): void {
      const name = `${id.replace('kormex-login-', '')}Value` as keyof SeenValues;
      const value = readField(id);
      if (value === this[name]) return;
      this[name] = value;
      if (id === activationField) this.onAssignmentTagKeyPress();
      else this.onCredentialsFieldKeyPress();
    },

    onAssignmentTagKeyPress(): void {
      this.removeFieldState(activationField);
      this._showOtherWays();
      const isKnown = this._isKnownTag(readTag());
      jQuery('#login-formContainer').toggleClass('visibleContent', isKnown);
      if (isKnown) this.setInputState(activationField, 'valid');
      this.checkEnableLoginButton();
    },
    onCredentialsFieldKeyPress(): void {
      for (const id of credentialFields) this.removeFieldState(id);
      this.checkEnableLoginButton();
    },

    /** A complete new tag is sent at once. */
    onAssignmentTagChange(): void {
      const tag = readTag();
      if (tag.length !== this.assignmentTagLength || this._isKnownTag(tag)) return;
      this.resetCredentialsFields();
      this.onLoginFormSubmit();
    },
    resetCredentialsFields(): void {
      for (const id of credentialFields) {
        findField(id).val('');
        this.removeFieldState(id);
      }
    },

    /** On key-down: the key-up of Enter may come from a dialog that it has closed. */
    testLoginFormSubmit(event: vanto.DomEvent): void {
      if (event.keyCode === vanto.DomEvent.KC_ENTER) this.onLoginFormSubmit(event);
    },

    onLoginFormSubmit(event?: TapEvent): void {
      if (event) stop(event);
      const isIdle = !jQuery('#signInButton').is('.loginButtonDisabled, .loginButtonProcessing');
      if (this.processingAction || !isIdle) return;
      this.processingAction = true;
      this.$wait(times.submission, () => {
        this.processingAction = false;
      });
      if (operatingSystem.iphone) {
        (document.activeElement as HTMLElement | null)?.blur();
        window.focus();
      }
      this._submit(readTag(), readField(userField), readField(passwordField));
    },

    _submit(tag: string, loginName: string, password: string): void {
      const { moduleCtrl } = this;
      const hasNothing = !tag && !loginName && !password && !moduleCtrl.isActivationDataValid();
      const isActivation = hasNothing || (!!tag && !this._isKnownTag(tag));
      if (!isActivation && !this.isCredentialFormOpen()) {
        // The activation went well, at this start or an earlier one, and the login by it failed
        moduleCtrl.chooseLoginMethod();
        return;
      }
      const form = isActivation ? '#assignment-formContainer' : '#login-formContainer';
      if (!jQuery(form).check([], true)) this.disableLoginButton();
      else if (isActivation) moduleCtrl.startActivationProcess(tag);
      else moduleCtrl.chooseLoginMethod({ loginName, password });
    },

    onSignupClick(event: TapEvent): void {
      stop(event);
      this._showSignup(true);
    },
    onSignupCloseClick(event: TapEvent): void {
      stop(event);
      this._showSignup(false);
    },
    _showSignup(isShown: boolean): void {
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
