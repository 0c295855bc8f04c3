import { getSearchPage } from '#kormex/js/page/returnToSearch';
import { createOwnMessage } from '#kormex/js/shared/ownMessages';
import { actionRules } from '#kormex/records/actions/actionRules';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import type { ActionResponse } from './responses';

/** A step that the traveller has taken while there was no session. It continues after the next login. */
export interface WaitingStep {
  /** The server action that the step sends. */
  action: ActionName;
  /** Carries out the step after the login. */
  runAfterLogin(): void;
  /** Called instead of `runAfterLogin` if no new session begins. */
  end(response: ActionResponse): void;
}

/** How long a step waits for the trip list that is loaded after a login, in milliseconds. */
const firstPageTimeout = 10_000;

/**
 * Whether the step changes something on the booking site. If such a step can't be sent, the traveller must be informed.
 */
export const isChangeStep = ({ action }: WaitingStep): boolean => !!actionRules[action].changes;

/** Stores the steps that the traveller takes while there is no session, and continues them after the next login. */
export const waitingSteps = defineMembers<Controller>()({
  /** Stores a step until the next login, and starts the login if none is in progress. */
  __waitForLogin(step: WaitingStep): void {
    this.__waitingSteps.push(step);
    this.__limitWaitForFirstPage();
    if (this.__isLoginOrLogoutPending()) this.__showLoginLoader();
    else if (this.__canStayOnPage()) this.__autoLoginProcess();
    else this.sessionExpired();
  },
  /**
   * Limits how long the stored steps wait for the first page after a login. If the trip list for this page takes too
   * long, the steps continue without it.
   */
  __limitWaitForFirstPage(): void {
    this.__startTimer('firstPage', firstPageTimeout, () => {
      if (this.__waitingSteps.length === 0) return;
      const firstPageRequest = this.__requests.find(({ isNeededForFirstPage }) => isNeededForFirstPage);
      if (!firstPageRequest) {
        this.__limitWaitForFirstPage();
        return;
      }
      // Use a new request queue, so that later requests don't have to wait for the trip list.
      this.__startNewRequestQueue();
      this.__endWithoutResponse([firstPageRequest], 'busy');
    });
  },
  /**
   * Opens the search form. If the session has ended, logs in first, since the form sends requests while the traveller
   * types.
   */
  openSearchForm(): void {
    const open = (): void => kormex.appCtrl.load(getSearchPage(this));
    const runAfterLogin = (): void => {
      open();
      // Load the trip list, as usual after a login.
      this.__requestFirstTrips(this.__getPnrsListCallback, { category: 'PLANNED', alreadyLoadedSearchPage: true });
    };
    if (this.__needsLogin()) this.__waitForLogin({ action: 'autoComplete', runAfterLogin, end() {} });
    else open();
  },
  __runWaitingSteps(): void {
    const steps = this.__waitingSteps;
    this.__waitingSteps = [];
    // Use a new request queue, so that these steps don't have to wait for the requests of the first page after the
    // login.
    if (steps.length > 0) this.__startNewRequestQueue();
    for (const step of steps) step.runAfterLogin();
  },
  /**
   * Discards the stored steps when no new session begins. If one of them was meant to change something, tells the
   * traveller that it wasn't sent.
   */
  __discardWaitingSteps(noResponseReason: 'session' | 'offline' = 'session'): void {
    const steps = this.__waitingSteps;
    this.__waitingSteps = [];
    for (const step of steps) step.end({ noResponseReason });
    if (!steps.some(isChangeStep)) return;
    const { NotSent } = this.getResourceSet().res.application.label;
    this.raiseEvent({ name: 'error.display', messages: [createOwnMessage(NotSent, 'E')] });
  },

  /** Whether the current page stays open when the next session begins. */
  __canStayOnPage(): boolean {
    const { outlivesSession } = kormex.appCtrl.getPageTraits(this.getCurrentLayout());
    return this.__shouldKeepPageOpen() || (!!outlivesSession && this.__waitingSteps.length > 0);
  },
});
