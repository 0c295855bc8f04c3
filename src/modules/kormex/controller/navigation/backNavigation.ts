import { setPullStripBusy } from '#kormex/js/page/pullStrip';
import { askYesNoQuestion } from '#kormex/js/page/yesNoQuestions';
import { createOwnMessage } from '#kormex/js/shared/ownMessages';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller, PublicController } from '../Controller';
import { backSteps } from './backSteps';

/** Handles back navigation, asks before the application is closed, and reacts to changes of the network connection. */
export const backNavigation = defineMembers<Controller>()({
  /**
   * Goes back by one step. If there is no page to go back to and `isRoot` is true, asks whether to leave the
   * application.
   */
  handleBack(isRoot = false): void {
    globalThis.plugins?.nativeControls?.hideKeyboard();
    const wrapper = this.$publicInterface() as modules.kormex.IKormExModuleCtrl;
    const page = this.getCurrentLayout();
    if (wrapper.disableBackButton) {
      if (!operatingSystem.iphone || page !== 'kormex/summary') return;
      wrapper.disableBackButton = false;
    }
    const step = backSteps.find(
      ({ pages, condition }) => (!pages || pages.includes(page)) && (!condition || condition(this)),
    );
    if (step) {
      step.run(this);
    } else if (!this.enableBack()) {
      if (isRoot) this.exitConfirmation();
    } else if (!this.isDialogOpen()) {
      kormex.appCtrl.transitionBackward = true;
      this.mailGoBack();
    }
  },

  /** Whether the traveller can go back from the current page. */
  enableBack(): boolean {
    const page = this.getCurrentLayout();
    const { disableBackButton } = this.$publicInterface() as modules.kormex.IKormExModuleCtrl;
    return !kormex.appCtrl.getPageTraits(page).isRoot && !(page === 'kormex/additionalBaggage' && disableBackButton);
  },

  /** Goes back by one page in the history. */
  mailGoBack(): void {
    const { appCtrl } = kormex;
    if (appCtrl.getIsOutlookContext()) {
      appCtrl.flowHistory.pop();
      const previousStep = appCtrl.flowHistory.at(-1);
      if (!previousStep) return;
      appCtrl.isGoingBack = true;
      location.hash = previousStep.state.pageId;
    } else {
      history.back();
    }
  },

  exitConfirmation(): void {
    if (kormex.appCtrl.getIsMenuDisplayed()) {
      this.toggleMenu();
      return;
    }
    if (document.querySelector('.errorDialog')) return;
    const { ExitConfirmMsg } = this.getResourceSet().res.application.label;
    askYesNoQuestion(this.$publicInterface() as PublicController, ExitConfirmMsg, () => {
      this._trackAction('MOB_Exit');
      this.logout(!!globalThis.plugins?.application);
    });
  },

  changeOnlineStatus(isOnline: boolean): void {
    setPullStripBusy(false);
    const { loginState, user } = this.data;
    if (isOnline && loginState === 'due') {
      if (user) this.__renewSession();
      else this.chooseLoginMethod();
    }
    const pageID = this.getCurrentLayout().replace('/', '-');
    this.raiseEvent({ name: 'mainRefresh', pageID });
    if (isOnline) {
      this.__askAboutUncertainChange();
      this.raiseEvent({ name: pageID === 'kormex-login' ? 'online.login' : 'online.pnrlist', pageID });
      return;
    }
    if (pageID === 'kormex-login') {
      this.raiseEvent({ name: 'offline.login', pageID });
    } else {
      this.raiseEvent({ name: 'offline.pnrlist', pageID });
      this.callOfflineSelect();
    }
    this.__endRequestsWhenOffline();
    // Both events can hide the loader. Don't raise them while a booking is pending, as its response may still arrive.
    if (!this.hasPendingRequests()) {
      this.raiseEvent({ name: 'login.loaded' });
      const localizedMessage = this.getResourceSet().res.application.label.NotConnected;
      this.raiseEvent({ name: 'error.display', messages: [createOwnMessage(localizedMessage)], data: 'hide' });
    }
    this.callOfflineSelect();
  },
});
