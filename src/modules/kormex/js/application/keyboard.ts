/*
 * Adapts the current page's layout when the phone's keyboard opens, and restores the footer when
 * it closes. Both handlers ask the controller for the current page and do nothing without one.
 * They change some styles at once; timers then raise `refresh.Iscroller` 200 or 300 ms later.
 */
import type { PageId } from '#kormex/cfg/PageId';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Application } from './Application';

/**
 * The pages that hide their footer on every phone while the keyboard is open. The other pages hide theirs, too, except
 * on Android.
 */
const formPages: PageId[] = ['kormex/login', 'kormex/search'];

/**
 * Shifts the element relative to its current `bottom`, so repeated calls add up. A value without a
 * number, such as `auto`, counts as 0: a distance of 1 gives `1px`, and -1 then leads back to
 * `0px`.
 */
function moveBottom(element: JQuery, distance: number): void {
  element.css('bottom', (_index, bottom) => `${(Number.parseFloat(bottom) || 0) + distance}px`);
}

/** Makes room on the page while the phone's keyboard is open. */
export const keyboard = defineMembers<Application>()({
  _onKeyboardShown(): void {
    const page = this._controller?.getCurrentLayout();
    if (!page) return;
    const { android } = operatingSystem;
    const footer = jQuery('.footerLayout');
    const list = jQuery('#loginWrapper');
    if (formPages.includes(page)) {
      footer.hide();
      if (!android) jQuery('.emptyPadding').css('padding-top', '67px');
      setTimeout(() => this._refreshScroller(), 300);
    } else {
      if (page === 'kormex/tripFinish') {
        jQuery('#finishWrapper').css({ overflow: 'visible', zIndex: -999 });
        jQuery('.tabTripFinish').css('padding-bottom', '0em');
      }
      if (!android) footer.hide();
      setTimeout(() => {
        moveBottom(list, 1);
        this._refreshScroller();
      }, 300);
    }
    if (android && page === 'kormex/approval') {
      // An empty value removes the inline `overflow`, so the style sheets apply until the keyboard
      // closes.
      list.css('overflow', '');
      jQuery('#msgContainer').addClass('msgContainer');
    }
  },

  _onKeyboardHidden(): void {
    const page = this._controller?.getCurrentLayout();
    if (!page) return;
    const { android } = operatingSystem;
    const footer = jQuery('.footerLayout');
    const list = jQuery('#loginWrapper');
    if (formPages.includes(page)) {
      if (!android) jQuery('.emptyPadding').css('padding-top', '10px');
      footer.show();
      setTimeout(() => this._refreshScroller(), 300);
    } else {
      setTimeout(() => {
        if (page === 'kormex/approval') moveBottom(list, -1);
        this._refreshScroller();
        footer.show();
      }, 200);
    }
    if (android && page === 'kormex/approval') {
      // Due after the 200 ms timer above, so the list has moved before its overflow is hidden
      // again.
      setTimeout(() => {
        list.css('overflow', 'hidden');
        jQuery('#msgContainer').removeClass('msgContainer');
      }, 300);
    }
  },

  _refreshScroller(): void {
    this._controller?.raiseEvent({ name: 'refresh.Iscroller' });
  },
});
