import type { PageId } from '#kormex/cfg/PageId';
import { findAll, isShown } from '#kormex/js/access/elements';
import { rootPages } from '#kormex/js/shared/rootPages';
import { members } from '#vanto/global/members';
import type { Application } from './Application';

/** Messages whose dialog does more than close, so that only its own buttons may close it. */
const lastingMessages = '4649 117201 150060 117223 117230 117222 4002 sessionTout 150058 5694 tripCancel'.split(' ');
const lastingOnApproval = ['15524', '4622'];

/** What the phone's back button does: it closes what lies over the page, else leaves the page. */
export const backButton = members<Application>()({
  _onBackButton(): void {
    const controller = this._controller;
    if (!controller || this.isLoading || document.querySelector('.errorDialog')) return;
    const page = controller.getCurrentLayout();
    const { errorDialogOpen, messages, popupYesNoQuestionOpen } = controller.getData();
    if (errorDialogOpen && messages) {
      if (!this._isLasting(String(messages[0]?.code), page)) controller.raiseEvent({ name: 'close.message' });
    } else if (popupYesNoQuestionOpen) {
      // Until that is answered, nobody knows what is planned
      if (!controller.getControllerData('openChange')) controller.raiseEvent({ name: 'close.message' });
    } else if (!findAll('#confirmed').some(isShown)) {
      // Who has just booked is not asked whether to leave, nor is who has a mail client around the page
      const asks = page !== 'kormex/tripConfirmation' && !this.bIsOutlookContext;
      controller.handleBack(asks && rootPages.includes(page));
    }
  },

  _isLasting(code: string, page: PageId): boolean {
    if (code === '117200') return !!this._controller?.getActivationData();
    return lastingMessages.includes(code) || (page === 'kormex/approval' && lastingOnApproval.includes(code));
  },
});
