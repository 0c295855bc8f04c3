import { defineMembers } from '#vanto/global/defineMembers';
import type { Application } from './Application';

/**
 * Makes the browser's back button work like the phone's back button. For example, it closes an open pop-up before it
 * leaves the page. Used only if the URL contains the page ID.
 */
export const browserBack = defineMembers<Application>()({
  _listenForBrowserBack(): void {
    const onHashChange = (event: HashChangeEvent): void => {
      // Ignore the entry of the visible page. Also ignore an entry without a number, because it belongs to a page that
      // is still loading.
      if (typeof history.state !== 'number' || history.state === this._historyEntryNumber) return;
      event.stopImmediatePropagation();
      this._numberHistoryEntry();
      this._onBackButton();
    };
    // Capture the event, so that this listener runs before the page engine's own listener.
    addEventListener('hashchange', onHashChange, { capture: true, signal: this._abortController.signal });
  },

  /**
   * Numbers the browser's current history entry, and adds the ID of the visible page to the URL. The number shows later
   * whether the browser has moved to another entry.
   */
  _numberHistoryEntry(): void {
    this._historyEntryNumber++;
    history.replaceState(this._historyEntryNumber, '', `#${this.pageEngine?.currentPageId}`);
  },
});
