import {
  activationFieldId,
  fillActivationField,
  passwordFieldId,
  userFieldId,
} from '#kormex/controller/account/loginFields';
import { isAutomatic } from '#kormex/js/page/isAutomatic';
import { isOffline } from '#kormex/js/page/isOffline';
import { readField } from '#kormex/js/page/readField';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { describeUse } from '#kormex/js/shared/describeUse';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';

/** How long the explanation of the activation code takes to slide open or closed, in milliseconds. */
const slideTime = 600;

/** Activates the application and logs the traveller in. */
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
      // Refreshing a section replaces the element `.slideToggler`, so attach its listener again.
      jQuery('.slideToggler').off('click').on('click', this._toggleExplanation.bind(this));
      fillActivationField();
    },

    $viewReady(): void {
      this.moduleCtrl.tracePageView(describeUse('MOB_Login'));
    },

    /**
     * Returns the id of the element that needs a scroller. Returns null on Android, where the browser scrolls the page.
     */
    findScrollArea(): string | null {
      return operatingSystem.android ? null : 'loginWrapper';
    },

    onModuleEvent({ name }: ModuleEvent): void {
      if (name === 'hideActivation') vanto.utils.Json.setValue(this.data, 'activationData', false);
      // If this page is already open, a logout doesn't render it again. So fill in the activation code from an opened
      // link here.
      else if (name === 'logout.loaded') fillActivationField();
    },

    /**
     * Android keeps its keyboard open as long as any field counts as focused. So when a text field loses the focus,
     * removes the focus from all fields. Also updates the scroll area when a field gets the focus.
     */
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

    /**
     * Activates the application if the traveller has entered a new activation code, and otherwise logs the traveller
     * in. If a required field is empty, shows an error instead.
     */
    onLoginFormSubmit(event: TapEvent): void {
      stop(event);
      const { moduleCtrl } = this;
      for (const id of [userFieldId, passwordFieldId, activationFieldId]) jQuery(`#${id}`).removeError();
      const code = readField(activationFieldId).trim();
      const [loginName, password] = [readField(userFieldId), readField(passwordFieldId)];
      const isEmpty = !loginName && !password;
      const currentCode = moduleCtrl.getActivationData()?.activationCode ?? moduleCtrl.getCurrentActivationCode();
      if (code ? code !== currentCode : isEmpty && !moduleCtrl.isActivationDataValid()) {
        if (jQuery('#assignment-formContainer').check([])) moduleCtrl.startActivationProcess(code);
      } else if (isEmpty) {
        // The application is already activated, so try to log in without credentials. Travellers with single sign-on
        // have no password to enter.
        moduleCtrl.chooseLoginMethod();
      } else if (jQuery('#login-formContainer').check([])) {
        moduleCtrl.chooseLoginMethod({ loginName, password });
      }
    },
  },
});
