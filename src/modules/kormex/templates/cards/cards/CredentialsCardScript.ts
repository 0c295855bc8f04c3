/*
 * Switches the device to another person's login from a form that slides open. Submitted values are
 * checked first, and a failed check shows an error state that later falls back to `editionState`.
 * Valid values lead to a logout, whose callback saves the new login name and starts the login. The
 * template follows `loginCredentials` in the data, while the sliding switch keeps its state only
 * in the page.
 */
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { setRequestParameters } from '#kormex/js/shared/bookingSite';
import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import type { ActivationData } from '#kormex/records/ActivationData';
import type { TemplateScope } from '#types/definitions';

type CardState = 'editionState' | 'wrongInputsState' | 'sameUserState';

/**
 * Times in milliseconds: `slideDuration` for opening or closing the login fields, `errorDuration` for showing an error
 * message.
 */
const slideDuration = 600;
const errorDuration = 5000;

/** Lets another person log in on this device. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.CredentialsCardScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    data: TemplateScope<'modules.kormex.templates.cards.CardLayout'>['data'] & { loginCredentials?: CardState };
  },
  $prototype: {
    $dataReady(): void {
      this.bean = this.data.bean;
      this.config = this.data.config;
      this.data.loginCredentials = 'editionState';
    },

    /** Opens or closes the login fields. */
    toggleClick(): void {
      // The visible half of the switch tells the state: while the inactive half is shown, the
      // fields are closed and this tap opens them.
      const isOpening = jQuery('.onoffswitch-inactive').css('display') !== 'none';
      const width = jQuery('.onoffswitch').width() ?? 0;
      // With a switch 80 pixels wide, the knob moves to 40 when opening and back to 0 when
      // closing, and both halves get a margin of 78.
      jQuery('.onoffswitch-switch').css('left', isOpening ? width / 2 : 0);
      jQuery('.onoffswitch-active').toggle(isOpening);
      jQuery('.onoffswitch-inactive').toggle(!isOpening);
      jQuery('.onoffswitch-active, .onoffswitch-inactive').css('margin-left', width - 2);
      if (isOpening) jQuery('.slideContent').slideDown();
      else jQuery('.slideContent').slideUp();
      // jQuery slides for 400 ms by default, so after 600 ms the height is final and the scroll
      // area can be updated.
      this.$wait(slideDuration, () => this._refreshScroller());
    },
    _refreshScroller(): void {
      this.moduleCtrl.raiseEvent({ name: 'refresh.Iscroller' });
    },

    onFormSubmit(event: TapEvent): void {
      stop(event);
    },

    onModifyCredentialsClick(_event: TapEvent, isDiscarded: boolean): void {
      if (!isDiscarded) return;
      // This toggles rather than closes, so it counts on the fields being open when the input is
      // discarded.
      this.toggleClick();
      for (const id of ['userId', 'password']) jQuery(`#${id}`).val('').removeError();
      this._setCardState('editionState');
    },

    onUpdateCredentialsClick(): void {
      const form = jQuery('#kormex-settings form');
      if (!form.check([])) {
        this._refreshScroller();
        return;
      }
      // Empty values are caught before the comparison with the current user, which is exact and
      // therefore case-sensitive.
      const { userId, password } = form.serializeObject() as Record<string, string>;
      if (!userId || !password) this._showErrorState('wrongInputsState');
      else if (userId === this.moduleCtrl.getUser()?.userId) this._showErrorState('sameUserState');
      else this._changeUser(userId, password);
    },

    _setCardState(state: CardState): void {
      vanto.utils.Json.setValue(this.data, 'loginCredentials', state);
    },
    _showErrorState(state: CardState): void {
      this._setCardState(state);
      this.$wait(errorDuration, () => this._setCardState('editionState'));
    },

    /**
     * Logs out, then logs in as the other person. This turns off automatic login, as the booking site has to check the
     * new password first.
     */
    _changeUser(loginName: string, password: string): void {
      const { moduleCtrl } = this;
      moduleCtrl.tracePageView(createTrackingRecord('MOB_Login_ChangeCredentials'));
      moduleCtrl.logout(false, () => {
        const activation = moduleCtrl.getActivationDataFromLocalStorage() as ActivationData;
        // The password is stored empty. The one entered is passed on only in the login call below.
        moduleCtrl.saveActivationData({ ...activation, ssoStatus: 'N', loginName, password: '' });
        moduleCtrl.setActivationDataFromLocalStorage(false);
        setRequestParameters(JSONData.site, JSONData.language);
        moduleCtrl.chooseLoginMethod({ loginName, password });
      });
    },
  },
});
