import { getPageTraits } from '#kormex/cfg/pageTraits';
import { findAll, isShown } from '#kormex/js/access/elements';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Application } from './Application';

/**
 * Handles the phone's back button. It closes an open pop-up or, if there is none, usually returns to the previous page.
 */
export const backButton = defineMembers<Application>()({
  _onBackButton(): void {
    const controller = this._controller;
    // Ignore the back button while something is loading or a message is open. A message has its own button, which may
    // also run a follow-up action.
    if (!controller || this.isLoading || document.querySelector('.errorDialog')) return;
    const page = controller.getCurrentLayout();
    if (controller.getData().popupYesNoQuestionOpen) {
      // `uncertainChangeRequest` is a change of the trip plan whose response was lost. The traveller must answer the
      // question whether to repeat it, so the back button doesn't close that question.
      if (!controller.getControllerData('uncertainChangeRequest')) controller.raiseEvent({ name: 'close.message' });
    } else if (!findAll('#confirmed').some(isShown)) {
      // On the confirmation page and inside a mail client, don't ask whether to leave the application.
      const mayAskToLeave = page !== 'kormex/tripConfirmation' && !this.bIsOutlookContext;
      controller.handleBack(mayAskToLeave && !!getPageTraits(page).isRoot);
    }
  },
});
