import { getPageTraits } from '#kormex/cfg/pageTraits';
import type { Scroller, ScrollStart } from '#types/phone';
import { defineMembers } from '#vanto/global/defineMembers';
import { findAll, isShown } from '../access/elements';
import { setPullStripBusy } from '../page/pullStrip';
import { attempt } from '../shared/attempt';
import type { Application } from './Application';

/** A page script that has a scroll area. */
export interface ScrollOwner {
  id?: string;
  myScroll?: Scroller | null;
  /** True while the creation of the scroll area is pending. Setting it to false cancels the creation. */
  isCreatingIscroll?: boolean;
  creationTimer?: number;
  /**
   * The position of the search results at the end of the last scroll. Used only on the page where each offer is a whole
   * trip.
   */
  lastOffset?: number;
}

/** The time allowed for rendering a page before its scroll area is created, in milliseconds. */
const creationDelay = 500;

/** How far the page must be pulled down to request the flight status, in pixels. */
const pullDistance = 5;

const fadeTime = 200;

/** Shows or hides the "scroll to top" button. */
const scrollToTop = (isShown: boolean): void => {
  // Scrolling raises many events, so complete the previous animation first.
  jQuery('#scrollToTop').stop(true, true)[isShown ? 'fadeIn' : 'fadeOut'](fadeTime);
};

const getTopOffset = (id: string): number => jQuery(`#${id}`).offset()?.top ?? 0;

/** Prevents the default action of a touch, except on form fields. */
function preventTouchDefault(event: ScrollStart): void {
  const target = event.target as Node | null;
  const element = target instanceof Element ? target : target?.parentElement;
  if (!element?.matches('select, input, textarea')) event.preventDefault();
}

/** Manages the scroll areas of the pages, and requests the flight status when a page is pulled down. */
export const scrollAreas = defineMembers<Application>()({
  /**
   * Creates the scroll area of a page after a short delay, unless it already exists or is about to be created. Does
   * nothing inside a mail client.
   */
  createIscroll(scope: ScrollOwner, wrapperId: string, callback?: () => void): void {
    if (this.bIsOutlookContext || scope.myScroll || scope.isCreatingIscroll) return;
    const application = this;
    const isCombined = scope.id === 'classicSearch';
    const create = (): void => {
      if (!scope.isCreatingIscroll) return;
      scope.isCreatingIscroll = false;
      scope.myScroll = new TouchScroller(wrapperId, {
        beforeStart: preventTouchDefault,
        move() {
          if (isCombined) scrollToTop(!!scope.lastOffset && scope.lastOffset < getTopOffset('wrapper'));
          else application._updatePullState(this);
        },
        end() {
          if (isCombined) {
            scope.lastOffset = getTopOffset('wrapper');
            if (scope.lastOffset > 0 && scope.lastOffset < 100) scrollToTop(false);
          } else {
            application._onPullEnd(this);
          }
        },
      });
      callback?.();
    };
    scope.isCreatingIscroll = true;
    // If an earlier creation was cancelled, its timer may still be running, so stop it.
    clearTimeout(scope.creationTimer);
    scope.creationTimer = window.setTimeout(() => attempt('AppCtrl', 'createIscroll', create), creationDelay);
  },

  destroyIscroll(scope: ScrollOwner): void {
    if (this.bIsOutlookContext) return;
    const { myScroll } = scope;
    scope.isCreatingIscroll = false;
    scope.myScroll = null;
    attempt('AppCtrl', 'destroyIscroll', () => myScroll?.destroy());
  },

  isIscrollrequired(_wrapperId: string): boolean {
    return true;
  },

  /** While the traveller pulls the page down, shows whether releasing it will request the flight status. */
  _updatePullState(scroller: Scroller): void {
    const canRequestStatus = findAll('#pullToRefresh').some(isShown) && this._controller?.scrollDownAvailable();
    if (!canRequestStatus || !this.isOnline()) return;
    const isPulledFarEnough = scroller.y > pullDistance;
    // Show the spinner if releasing the page will request the flight status. Hide it if the traveller has moved back
    // up.
    if (isPulledFarEnough !== !!scroller.callForFse) setPullStripBusy(isPulledFarEnough);
    scroller.callForFse = isPulledFarEnough;
    if (isPulledFarEnough) scroller.minScrollY = 0;
  },

  _onPullEnd(scroller: Scroller): void {
    if (!scroller.callForFse || !document.getElementById('pullToRefresh')) return;
    const controller = this._controller;
    const request = controller && getPageTraits(controller.getCurrentLayout()).flightStatusMethod;
    if (request) controller[request]();
    scroller.callForFse = false;
  },

  /**
   * Shows the "scroll to top" button while the traveller scrolls up in the search results. Used on Android, where the
   * results scroll inside the element `mainTable`.
   */
  handleDocumentListeners(): void {
    const onScroll = ({ target }: Event): void => {
      if (!(target instanceof Element) || target.id !== 'mainTable') return;
      if (this._controller?.getCurrentLayout() !== 'kormex/classicsearch') return;
      const position = target.scrollTop;
      if (position !== this.last_scroll || position <= 15) scrollToTop(position > 15 && position < this.last_scroll);
      this.last_scroll = position;
    };
    document.addEventListener('scroll', onScroll, { capture: true, signal: this._abortController.signal });
  },
});
