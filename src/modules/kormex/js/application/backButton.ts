import { findTraits } from '#kormex/cfg/pageTraits';
import { findAll, isShown } from '#kormex/js/access/elements';
import { members } from '#vanto/global/members';
import type { Application } from './Application';

/** What the phone's back button does: it closes what lies over the page, else leaves the page. */
export const backButton = members<Application>()({
  _onBackButton(): void {
    const controller = this._controller;
    // A message is closed by its own button, which may do more
    if (!controller || this.isLoading || document.querySelector('.errorDialog')) return;
    const page = controller.getCurrentLayout();
    if (controller.getData().popupYesNoQuestionOpen) {
      // Until that is answered, nobody knows what is planned
      if (!controller.getControllerData('openChange')) controller.raiseEvent({ name: 'close.message' });
    } else if (!findAll('#confirmed').some(isShown)) {
      // Who has just booked is not asked whether to leave, nor is who has a mail client around the page
      const asks = page !== 'kormex/tripConfirmation' && !this.bIsOutlookContext;
      controller.handleBack(asks && !!findTraits(page).isRoot);
    }
  },
});
