import { activationField, fillActivationField, passwordField, userField } from '#kormex/controller/account/loginFields';
import { isAutomatic } from '#kormex/js/page/isAutomatic';
import { isOffline } from '#kormex/js/page/isOffline';
import { readField } from '#kormex/js/page/readField';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { describeUse } from '#kormex/js/shared/describeUse';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';

/** How long the explanation takes to slide, in milliseconds. */
const slideTime = 600;

/** Activates the application, and logs the traveller in. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.LoginScript',
  $dependencies: ['vanto.utils.Json'],
  $prototype: {
    $dataReady(): void {
      const { moduleCtrl } = this;
      this.data.activationData = true;
      if (isAutomatic()) moduleCtrl.setActivationDataFromLocalStorage(true);
      if (isOffline()) moduleCtrl.callOfflineSelect();
      else if (moduleCtrl.getUser()) moduleCtrl.logout(false);
    },

    $displayReady(): void {
      kormex.appCtrl.animateCards();
      if (operatingSystem.android) this._followFocus();
      const removeSplashScreen = (): void => kormex.appCtrl.removeSplashScreenSoon();
      if (isAutomatic()) this.moduleCtrl.chooseLoginMethod(null, { fn: removeSplashScreen, executeAfter: true });
      else if (!JSONData.isApp) removeSplashScreen();
      // A redrawn section has brought a new one
      jQuery('.slideToggler').off('click').on('click', this._toggleExplanation.bind(this));
      fillActivationField();
    },

    $viewReady(): void {
      this.moduleCtrl.tracePageView(describeUse('MOB_Login'));
    },

    /** Android's web view scrolls the page itself. */
    findScrollArea(): string | null {
      return operatingSystem.android ? null : 'loginWrapper';
    },

    onModuleEvent({ name }: ModuleEvent): void {
      if (name === 'hideActivation') vanto.utils.Json.setValue(this.data, 'activationData', false);
      // A login that was still under way has ended on this page
      else if (name === 'logout.loaded') fillActivationField();
    },

    /** Android keeps its keyboard open while any field believes that it has the focus. */
    _followFocus(): void {
      const fields = jQuery('#loginWrapper input').off('.login');
      fields.on('focus.login', () => this.moduleCtrl.raiseEvent({ name: 'refresh.Iscroller' }));
      fields.filter('[type=text]').on('blur.login', () => {
        for (const field of fields) field.blur();
      });
    },

    _toggleExplanation(event: TapEvent): void {
      stop(event);
      jQuery('.slideContent').slideToggle('slow');
      this.$wait(slideTime, () => this.moduleCtrl.raiseEvent({ name: 'refresh.Iscroller' }));
    },

    /** A new activation code comes first; the login that follows it takes the same credentials. */
    onLoginFormSubmit(event: TapEvent): void {
      stop(event);
      const { moduleCtrl } = this;
      for (const id of [userField, passwordField, activationField]) jQuery(`#${id}`).removeError();
      const code = readField(activationField).trim();
      const [loginName, password] = [readField(userField), readField(passwordField)];
      const isEmpty = !loginName && !password;
      const currentCode = moduleCtrl.getActivationData()?.activationCode ?? moduleCtrl.getCurrentActivationCode();
      if (code ? code !== currentCode : isEmpty && !moduleCtrl.isActivationDataValid()) {
        if (jQuery('#assignment-formContainer').check([])) moduleCtrl.startActivationProcess(code);
      } else if (isEmpty) {
        // The login by the activation has failed; who came by single sign-on has no password to type
        moduleCtrl.chooseLoginMethod();
      } else if (jQuery('#login-formContainer').check([])) {
        moduleCtrl.chooseLoginMethod({ loginName, password });
      }
    },
  },
});
