import { findSearchPage } from '#kormex/js/page/returnToSearch';
import { actionRules } from '#kormex/records/actions/actionRules';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { Answer } from './answers';

/** What the traveller has asked for, while there is no session. */
export interface Step {
  /** What it asks the site. */
  action: ActionName;
  /** Takes it once there is one. */
  again(): void;
  /** None has followed. */
  end(answer: Answer): void;
}

/** How long a step waits for the trips of the first page, in milliseconds. */
const patience = 10_000;

/** What is not done unless it is sent. A page that doesn't open tells that itself. */
export const isDeed = ({ action }: Step): boolean => !!actionRules[action].changes;

/** Keeps steps that need nothing of the last session until there is the next one. */
export const waitingSteps = members<Controller>()({
  /** What was searched and planned is gone then; only who has none of that on the screen hears nothing of it. */
  __waitForLogin(step: Step): void {
    this.__steps.push(step);
    this.__limitWait();
    if (this.__isLoggingIn()) this.__showLoginLoader();
    else if (this.__staysOnPage()) this.__autoLoginProcess();
    else this.sessionExpired();
  },
  /** A step waits for the login, but goes on without the trips of the first page, as where they can't be had. */
  __limitWait(): void {
    this.__wait('firstPage', patience, () => {
      if (this.__steps.length === 0) return;
      const list = this.__requests.find(({ bringsFirstPage }) => bringsFirstPage);
      if (!list) {
        this.__limitWait();
        return;
      }
      // What the first page asks by itself must not stand behind it
      this.__leaveQueue();
      this.__drop([list], 'busy');
    });
  },
  /** The form asks the site with each letter that is typed. */
  openSearchForm(): void {
    const open = (): void => kormex.appCtrl.load(findSearchPage(this));
    const again = (): void => {
      open();
      // As after every login
      this.__getFirstTrips(this.__getPnrsListCallback, { category: 'PLANNED', alreadyLoadedSearchPage: true });
    };
    if (this.__needsLogin()) this.__waitForLogin({ action: 'autoComplete', again, end() {} });
    else open();
  },
  __takeSteps(): void {
    const steps = this.__steps;
    this.__steps = [];
    // What they ask must not stand behind what the first page asks by itself
    if (steps.length > 0) this.__leaveQueue();
    for (const step of steps) step.again();
  },
  /** Nobody waits for ever, and who wanted to change something knows that it was not done. */
  __dropSteps(dropped: 'session' | 'offline' = 'session'): void {
    const steps = this.__steps;
    this.__steps = [];
    for (const step of steps) step.end({ dropped });
    if (!steps.some(isDeed)) return;
    const { NotSent } = this.getResourceSet().res.application.label;
    this.raiseEvent({ name: 'error.display', messages: this.createError('xxx', 'E', NotSent) });
  },

  /** Whether the page shown stays when the next session begins. */
  __staysOnPage(): boolean {
    const { outlivesSession } = kormex.appCtrl.findTraits(this.getCurrentLayout());
    return this.__isLeftAlone() || (!!outlivesSession && this.__steps.length > 0);
  },
});
