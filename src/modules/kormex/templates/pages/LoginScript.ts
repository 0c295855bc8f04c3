import {
  activationFieldId,
  fillActivationField,
  passwordFieldId,
  userFieldId,
} from '#kormex/controller/account/loginFields';
import { getFieldValue } from '#kormex/js/page/getFieldValue';
import { hasAutomaticLogin } from '#kormex/js/page/hasAutomaticLogin';
import { isOffline } from '#kormex/js/page/isOffline';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { attempt } from '#kormex/js/shared/attempt';
import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';

/** How long the explanation of the activation code takes to slide open or closed, in milliseconds. */
const slideDuration = 600;

/** Activates the application and logs the traveller in. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.LoginScript',
  $dependencies: ['vanto.utils.Json'],
  $prototype: {
    $dataReady(): void {
      const { moduleCtrl } = this;
      this.data.activationData = true;
      if (hasAutomaticLogin()) moduleCtrl.setActivationDataFromLocalStorage(true);
      if (isOffline()) moduleCtrl.callOfflineSelect();
      else if (moduleCtrl.getUser()) moduleCtrl.logout(false);
    },

    $displayReady(): void {
      kormex.appCtrl.animateCards();
      if (operatingSystem.android) this._addFocusListeners();
      const removeSplashScreen = (): void => kormex.appCtrl.removeSplashScreenAfterDelay();
      if (hasAutomaticLogin()) this.moduleCtrl.chooseLoginMethod(null, { fn: removeSplashScreen, executeAfter: true });
      else if (!JSONData.isApp) removeSplashScreen();
      // Refreshing a section replaces the element `.slideToggler`, so attach its listener again.
      jQuery('.slideToggler').off('click').on('click', this._toggleExplanation.bind(this));
      fillActivationField();
    },

    $viewReady(): void {
      this.moduleCtrl.tracePageView(createTrackingRecord('MOB_Login'));
    },

    /**
     * Returns the id of the element that needs a scroller. Returns null on Android, where the browser scrolls the page.
     */
    getScrollAreaId(): string | null {
      return operatingSystem.android ? null : 'loginWrapper';
    },

    onModuleEvent({ name }: ModuleEvent): void {
      attempt('LoginScript', 'onModuleEvent', () => {
        if (name === 'hideActivation') vanto.utils.Json.setValue(this.data, 'activationData', false);
        // A logout doesn't render this page again if it is already open. So if the traveller has opened an activation
        // link, fill in its code here.
        else if (name === 'logout.loaded') fillActivationField();
      });
    },

    /**
     * Android keeps its keyboard open as long as any field counts as focused. So when a text field loses the focus,
     * removes the focus from all fields. Also updates the scroll area when a field gets the focus.
     */
    _addFocusListeners(): void {
      const fields = jQuery('#loginWrapper input').off('.login');
      fields.on('focus.login', () => this.moduleCtrl.raiseEvent({ name: 'refresh.Iscroller' }));
      fields.filter('[type=text]').on('blur.login', () => {
        for (const field of fields) field.blur();
      });
    },

    _toggleExplanation(event: TapEvent): void {
      stop(event);
      jQuery('.slideContent').slideToggle('slow');
      this.$wait(slideDuration, () => this.moduleCtrl.raiseEvent({ name: 'refresh.Iscroller' }));
    },

    /**
     * Logs the traveller in. If the traveller has entered a new activation code, activates the application first. The
     * login that follows uses the same user id and password. If a required field is empty, shows an error instead.
     */
    onLoginFormSubmit(event: TapEvent): void {
      stop(event);
      const { moduleCtrl } = this;
      for (const id of [userFieldId, passwordFieldId, activationFieldId]) jQuery(`#${id}`).removeError();
      const code = getFieldValue(activationFieldId).trim();
      const [loginName, password] = [getFieldValue(userFieldId), getFieldValue(passwordFieldId)];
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
