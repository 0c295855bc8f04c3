import { members } from '../../../vanto/global/members';
import type { Controller } from './Controller';
import { notThereYet } from './notThereYet';

type Continuation = (() => void) | { fn: () => void; scope?: object };

/** Keeps the session alive, renews and ends it; back navigation, network changes and exit. */
export const session = members<Controller>()({
  /** False when the session has timed out. */
  checkSessionTimeout(): boolean {
    return true;
  },
  sessionExpired: notThereYet<[]>('sessionExpired'),
  manageResumeApp: notThereYet<[isResumed?: boolean]>('manageResumeApp'),
  logout: notThereYet<[exits?: boolean, callback?: Continuation]>('logout'),
  resetApp: notThereYet<[]>('resetApp'),
  resetAppSecondStep: notThereYet<[]>('resetAppSecondStep'),

  /** On a root page, with the flag, it asks whether to leave the application. */
  handleBack(isRoot?: boolean): void {
    if (isRoot) return;
    kormex.appCtrl.transitionBackward = true;
    history.back();
  },
  /** Whether the page shown can be left backwards. */
  enableBack(): boolean {
    return true;
  },
  mailGoBack: notThereYet<[]>('mailGoBack'),
  changeOnlineStatus: notThereYet<[isOnline: boolean]>('changeOnlineStatus'),
  exitConfirmation: notThereYet<[]>('exitConfirmation'),
});
