import { findSearchPage } from '#kormex/js/page/returnToSearch';
import { actionRules } from '#kormex/records/actions/actionRules';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { Answer } from './answers';

/** A step that the traveller has taken while there was no session. It continues after the next login. */
export interface Step {
  /** The server action that the step sends. */
  action: ActionName;
  /** Carries out the step after the login. */
  again(): void;
  /** Called instead of `again` if no new session begins. */
  end(answer: Answer): void;
}

/** How long a step waits for the trip list that is loaded after a login, in milliseconds. */
const patience = 10_000;

/**
 * Whether the step changes something on the booking site. If such a step can't be sent, the traveller must be informed.
 */
export const isDeed = ({ action }: Step): boolean => !!actionRules[action].changes;

/** Stores the steps that the traveller takes while there is no session, and continues them after the next login. */
export const waitingSteps = members<Controller>()({
  /** Stores a step until the next login, and starts the login if none is in progress. */
  __waitForLogin(step: Step): void {
    this.__waitingSteps.push(step);
    this.__limitWait();
    if (this.__isLoginOrLogoutPending()) this.__showLoginLoader();
    else if (this.__staysOnPage()) this.__autoLoginProcess();
    else this.sessionExpired();
  },
  /**
   * Limits how long the stored steps wait for the first page after a login. If the trip list for this page takes too
   * long, the steps continue without it.
   */
  __limitWait(): void {
    this.__startTimer('firstPage', patience, () => {
      if (this.__waitingSteps.length === 0) return;
      const list = this.__requests.find(({ bringsFirstPage }) => bringsFirstPage);
      if (!list) {
        this.__limitWait();
        return;
      }
      // Use a new request queue, so that later requests don't have to wait for the trip list.
      this.__leaveQueue();
      this.__drop([list], 'busy');
    });
  },
  /**
   * Opens the search form. If the session has ended, logs in first, since the form sends requests while the traveller
   * types.
   */
  openSearchForm(): void {
    const open = (): void => kormex.appCtrl.load(findSearchPage(this));
    const again = (): void => {
      open();
      // Load the trip list, as usual after a login.
      this.__requestFirstTrips(this.__getPnrsListCallback, { category: 'PLANNED', alreadyLoadedSearchPage: true });
    };
    if (this.__needsLogin()) this.__waitForLogin({ action: 'autoComplete', again, end() {} });
    else open();
  },
  __takeSteps(): void {
    const steps = this.__waitingSteps;
    this.__waitingSteps = [];
    // Use a new request queue, so that these steps don't have to wait for the requests of the first page after the
    // login.
    if (steps.length > 0) this.__leaveQueue();
    for (const step of steps) step.again();
  },
  /**
   * Discards the stored steps when no new session begins. If one of them was meant to change something, tells the
   * traveller that it wasn't sent.
   */
  __dropSteps(dropped: 'session' | 'offline' = 'session'): void {
    const steps = this.__waitingSteps;
    this.__waitingSteps = [];
    for (const step of steps) step.end({ dropped });
    if (!steps.some(isDeed)) return;
    const { NotSent } = this.getResourceSet().res.application.label;
    this.raiseEvent({ name: 'error.display', messages: this.createError('xxx', 'E', NotSent) });
  },

  /** Whether the current page stays open when the next session begins. */
  __staysOnPage(): boolean {
    const { outlivesSession } = kormex.appCtrl.getPageTraits(this.getCurrentLayout());
    return this.__isLeftAlone() || (!!outlivesSession && this.__waitingSteps.length > 0);
  },
});
