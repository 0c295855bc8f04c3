import { members } from '#vanto/global/members';
import type { Application } from './Application';

/**
 * Where the address names the page, the browser's back button does what a phone's does: it closes what lies over the
 * page, asks before a trip plan is left, and never returns to the login.
 */
export const browserBack = members<Application>()({
  _followBrowser(): void {
    const follow = (event: HashChangeEvent): void => {
      // An entry without a number belongs to a page on its way
      if (typeof history.state !== 'number' || history.state === this._historyStep) return;
      event.stopImmediatePropagation();
      this._numberEntry();
      this._onBackButton();
    };
    // Before the page engine hears of it
    addEventListener('hashchange', follow, { capture: true, signal: this._listening.signal });
  },

  /** Gives the page shown the browser's present entry, with a number by which a move away from it is known. */
  _numberEntry(): void {
    this._historyStep++;
    history.replaceState(this._historyStep, '', `#${this.pageEngine?.currentPageId}`);
  },
});
