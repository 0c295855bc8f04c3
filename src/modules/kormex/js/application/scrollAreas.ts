import { findTraits } from '#kormex/cfg/pageTraits';
import type { Scroller, ScrollStart } from '#types/phone';
import { members } from '#vanto/global/members';
import { findAll, isShown } from '../access/elements';
import { markPullStrip } from '../page/pullStrip';
import type { Application } from './Application';

/** A page script that has a scroll area. */
export interface ScrollOwner {
  id?: string;
  myScroll?: Scroller | null;
  /** The page may clear it to take the creation back. */
  isCreatingIscroll?: boolean;
  creationTimer?: number;
  /** Where the combined results stood when they last came to rest. */
  lastOffset?: number;
}

/** How long a page gets to draw itself before its scroll area is made, in milliseconds. */
const creationDelay = 500;

/** A pull counts from so many pixels on. */
const pullDistance = 5;

const fadeTime = 200;

const scrollToTop = (isShown: boolean): void => {
  // A scroll tells of itself many times
  jQuery('#scrollToTop').stop(true, true)[isShown ? 'fadeIn' : 'fadeOut'](fadeTime);
};

const findTop = (id: string): number => jQuery(`#${id}`).offset()?.top ?? 0;

/** Form fields keep what a touch does to them. */
function beforeScroll(event: ScrollStart): void {
  const target = event.target as Node | null;
  const element = target instanceof Element ? target : target?.parentElement;
  if (!element?.matches('select, input, textarea')) event.preventDefault();
}

/** The scroll areas of the pages, and what a pull at their top does. */
export const scrollAreas = members<Application>()({
  /** Makes the scroll area of a page a little later, once. */
  createIscroll(scope: ScrollOwner, wrapperId: string, callback?: () => void): void {
    if (this.bIsOutlookContext || scope.myScroll || scope.isCreatingIscroll) return;
    const application = this;
    const isCombined = scope.id === 'classicSearch';
    const create = (): void => {
      if (!scope.isCreatingIscroll) return;
      scope.myScroll = new TouchScroller(wrapperId, {
        beforeStart: beforeScroll,
        move() {
          if (isCombined) scrollToTop(!!scope.lastOffset && scope.lastOffset < findTop('wrapper'));
          else application._followPull(this);
        },
        end() {
          if (isCombined) {
            scope.lastOffset = findTop('wrapper');
            if (scope.lastOffset > 0 && scope.lastOffset < 100) scrollToTop(false);
          } else {
            application._endPull(this);
          }
        },
      });
      scope.isCreatingIscroll = false;
      callback?.();
    };
    scope.isCreatingIscroll = true;
    // A creation that was taken back may have been for another element
    clearTimeout(scope.creationTimer);
    scope.creationTimer = window.setTimeout(create, creationDelay);
  },

  destroyIscroll(scope: ScrollOwner): void {
    if (this.bIsOutlookContext) return;
    scope.isCreatingIscroll = false;
    scope.myScroll?.destroy();
    scope.myScroll = null;
  },

  isIscrollrequired(_wrapperId: string): boolean {
    return true;
  },

  /** Shows that letting go will ask for the flight status. */
  _followPull(scroller: Scroller): void {
    const canAsk = findAll('#pullToRefresh').some(isShown) && this._controller?.scrollDownAvailable();
    if (!canAsk || !this.isOnline()) return;
    const isArmed = scroller.y > pullDistance;
    // A pull that is taken back asks for nothing, so no answer would end its spinner
    if (isArmed !== !!scroller.callForFse) markPullStrip(isArmed);
    scroller.callForFse = isArmed;
    if (isArmed) scroller.minScrollY = 0;
  },

  _endPull(scroller: Scroller): void {
    if (!scroller.callForFse || !document.getElementById('pullToRefresh')) return;
    const controller = this._controller;
    const request = controller && findTraits(controller.getCurrentLayout()).statusRequest;
    if (request) controller[request]();
    scroller.callForFse = false;
  },

  /** Where the combined results have a box of their own, they show the way back to its top while they are scrolled up. */
  handleDocumentListeners(): void {
    const follow = ({ target }: Event): void => {
      if (!(target instanceof Element) || target.id !== 'mainTable') return;
      const position = target.scrollTop;
      if (position !== this.last_scroll || position <= 15) scrollToTop(position > 15 && position < this.last_scroll);
      this.last_scroll = position;
    };
    document.addEventListener('scroll', follow, { capture: true, signal: this._listening.signal });
  },
});
