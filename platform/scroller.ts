import type { Scroller, ScrollerOptions } from '../types/phone';
import { type DragHandler, enableMouseDrag, type Point } from './mouseDrag';

const sheet = new CSSStyleSheet();
// `overflow-y` is marked as important because pages set their own `overflow` while the keyboard is open. Unless the
// scroller is horizontal, pages can override `overflow-x`, so that a page with a wide table can scroll sideways, too.
sheet.replaceSync(`
:where(.touchScroller) { overflow-x: hidden; }
.touchScroller { overflow-y: auto !important; overscroll-behavior: none; -webkit-overflow-scrolling: touch; }
.touchScroller.horizontal { overflow-x: auto !important; overscroll-behavior-y: auto; }
.touchScroller.dragged * { cursor: grabbing; }
.touchScroller.withoutBars { scrollbar-width: none; }
.touchScroller.withoutBars::-webkit-scrollbar { display: none; }
`);
document.adoptedStyleSheets = [...document.adoptedStyleSheets, sheet];

/** A scroll has ended if there was no scroll event for this time, in milliseconds. */
const scrollEndDelay = 150;

/** Whether the touched element, or one around it up to the frame, is scrolled down and can therefore scroll up. */
function isInScrolledElement(target: EventTarget | null, frame: Element): boolean {
  if (!(target instanceof Element)) return false;
  return target.scrollTop > 0 || (target !== frame && isInScrolledElement(target.parentElement, frame));
}

/**
 * Scrolls with the browser's own scrolling. In addition, unless the scroller is horizontal, the content can be pulled
 * down past its top, with a finger or the mouse.
 */
export class TouchScroller implements Scroller {
  minScrollY: number;
  callForFse?: boolean;
  private frame: HTMLElement = document.createElement('div');
  private listeners = new AbortController();
  private readonly topOffset: number;
  /** How far the content is pulled down from its normal position, in pixels. */
  private pullDistance = 0;
  private lastScrollTop = 0;

  constructor(
    private readonly element: HTMLElement | string,
    private readonly options: ScrollerOptions = {},
  ) {
    this.topOffset = options.topOffset ?? 0;
    this.minScrollY = -this.topOffset;
    this.attach();
  }

  get y(): number {
    return this.pullDistance - this.topOffset - this.frame.scrollTop;
  }

  get maxScrollY(): number {
    return -this.topOffset - (this.frame.scrollHeight - this.frame.clientHeight);
  }

  refresh(): void {
    this.attach();
    this.options.refresh?.call(this);
    this.pull(this.minScrollY + this.topOffset, true);
  }

  scrollTo(x: number, y: number, time = 0, relative = false): void {
    const target = { left: -x, top: -y, behavior: time > 0 ? 'smooth' : 'instant' } as const;
    if (relative) this.frame.scrollBy(target);
    else this.frame.scrollTo({ ...target, top: target.top - this.topOffset });
  }

  destroy(): void {
    this.listeners.abort();
    this.frame.classList.remove('touchScroller', 'horizontal', 'withoutBars', 'dragged');
    this.pull(0);
    this.content?.style.removeProperty('margin-top');
  }

  private get content(): HTMLElement | null {
    return this.frame.firstElementChild as HTMLElement | null;
  }

  /** Attaches the scroller to its element. After the page has been rendered again, this may be a new element. */
  private attach(): void {
    const frame = typeof this.element === 'string' ? document.getElementById(this.element) : this.element;
    if (!frame) return;
    if (this.topOffset) (frame.firstElementChild as HTMLElement).style.marginTop = `${-this.topOffset}px`;
    if (frame === this.frame) return;
    this.listeners.abort();
    this.listeners = new AbortController();
    this.frame = frame;
    frame.classList.add('touchScroller');
    frame.classList.toggle('horizontal', this.options.horizontal === true);
    frame.classList.toggle('withoutBars', this.options.bars === false);
    // Restore the scroll position of the previous element if it was scrolled. Otherwise, keep the position that the
    // page may have set.
    if (this.lastScrollTop) frame.scrollTop = this.lastScrollTop;
    this.listen();
  }

  private listen(): void {
    const { frame, options } = this;
    const { signal } = this.listeners;
    let start: Point | null = null;
    let isPulling = false;
    let initialPullDistance = 0;
    let isTouched = false;
    let isScrolling = false;
    let timer: ReturnType<typeof setTimeout>;
    signal.addEventListener('abort', () => clearTimeout(timer));

    /** Reports the end of a scroll when the content has stopped moving and no finger touches it. */
    const scheduleScrollEnd = (): void => {
      clearTimeout(timer);
      timer = setTimeout(() => {
        if (isTouched) return;
        isScrolling = false;
        options.end?.call(this);
      }, scrollEndDelay);
    };

    const dragHandler: DragHandler = {
      press: (target, point) => {
        start = options.horizontal ? null : point;
        isTouched = true;
        isPulling = false;
        initialPullDistance = this.pullDistance;
        // `preventDefault` does nothing, because cancelling the real touch event would disable the browser's scrolling.
        options.beforeStart?.call(this, { target, preventDefault() {} });
      },
      pull: (target, { clientX, clientY }) => {
        if (!start) return false;
        const down = clientY - start.clientY;
        if (!isPulling && (isInScrolledElement(target, frame) || down <= Math.abs(clientX - start.clientX))) {
          // From now on, this touch scrolls the content and can't pull it down.
          start = null;
          return false;
        }
        isPulling = true;
        this.pull(initialPullDistance + Math.max(down, 0) / 2);
        options.move?.call(this);
        return true;
      },
      release: (isCancelled) => {
        isTouched = false;
        if (isScrolling) scheduleScrollEnd();
        if (!isPulling) return;
        isPulling = false;
        if (isCancelled) {
          this.pull(0);
          options.move?.call(this);
        }
        options.end?.call(this);
        this.pull(this.minScrollY + this.topOffset, true);
      },
    };
    enableMouseDrag(frame, dragHandler, signal);

    const onTouchMove = (event: TouchEvent): void => {
      // If the event can't be cancelled, the browser has started to scroll, and this touch can no longer pull the
      // content down.
      if (!isPulling && !event.cancelable) start = null;
      if (dragHandler.pull(event.target, event.touches[0])) event.preventDefault();
    };
    const onTouchEnd = ({ type, touches }: TouchEvent): void => {
      dragHandler.release(type === 'touchcancel');
      isTouched = [...touches].some(({ target }) => frame.contains(target as Node));
    };
    frame.addEventListener('touchstart', ({ target, touches }) => dragHandler.press(target, touches[0]), {
      signal,
      passive: true,
    });
    frame.addEventListener('touchmove', onTouchMove, { signal, passive: false });
    frame.addEventListener('touchend', onTouchEnd, { signal });
    frame.addEventListener('touchcancel', onTouchEnd, { signal });

    frame.addEventListener(
      'scroll',
      () => {
        this.lastScrollTop = frame.scrollTop;
        options.move?.call(this);
        isScrolling = true;
        scheduleScrollEnd();
      },
      { signal, passive: true },
    );
  }

  private pull(distance: number, smoothly = false): void {
    this.pullDistance = distance;
    if (!this.content) return;
    this.content.style.transition = smoothly ? 'transform 0.25s ease-out' : '';
    this.content.style.transform = distance > 0 ? `translateY(${distance}px)` : '';
  }
}
